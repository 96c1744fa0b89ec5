import { inject, Injectable } from '@angular/core';
import type { ApiError } from '../records/common';
import { VariablesStateService } from '../texts/variables-state-service';

export interface ConfirmOptions {
  header?: string;
  message?: string;
  noText?: string;
  /** An empty text leaves this button out. */
  yesText?: string;
}

export interface AskOptions<Value> {
  header: string;
  buttons: { text: string; role?: 'cancel'; cssClass?: string; handlerValue: Value }[];
}

export interface ChooseOptions {
  header?: string;
  message?: string;
  firstText: string;
  secondText: string;
  firstFunction?: () => void;
  secondFunction?: () => void;
  cancelFunction?: () => void;
  firstStyle?: string;
  secondStyle?: string;
  thirdStyle?: string;
}

/**
 * Asks the guest in a dialog that only a button closes. Messages may hold the platform's markup, titles are text.
 * Every answer is a value; a dialog that is taken away settles with nothing.
 */
@Injectable({ providedIn: 'root' })
export class AlertService {
  private readonly variables = inject(VariablesStateService);

  async confirm(options: ConfirmOptions): Promise<boolean | undefined> {
    return undefined;
  }

  async askUser<Value>(options: AskOptions<Value>): Promise<Value | undefined> {
    return undefined;
  }

  /** A button with a function of its own runs it and gives no value. */
  async choose(options: ChooseOptions): Promise<boolean | undefined> {
    return undefined;
  }

  async alert(header: string, message = ''): Promise<true | undefined> {
    return undefined;
  }

  /** Shows what a failed call rejected with, or a text. */
  async error(error: ApiError | string | unknown): Promise<true | undefined> {
    return undefined;
  }

  /** Takes all dialogs away, without running any button. Gives the first one, or nothing when none was open. */
  async removeAllAlerts(): Promise<HTMLElement | undefined> {
    return undefined;
  }
}
