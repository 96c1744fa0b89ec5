import { inject, Injectable } from '@angular/core';
import type { AlertOptions } from '@ionic/angular';
import type { AlertController } from '@ionic/angular/alert-controller';
import { isReplyLost } from '../api/is-reply-lost';
import { plainText } from '../formatting/plain-text';
import type { ApiError } from '../records/common';
import { waitAtMost } from '../requests/guards';
import { Overlays } from '../sheets/overlays';
import { VariablesStateService } from '../texts/variables-state-service';

/** For the dialog's code, before the browser's own dialog asks in its place. */
const patience = 15_000;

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

interface Answer<Value> {
  text: string;
  value: () => Value;
  role?: 'cancel';
  cssClass?: string;
}

/**
 * Asks the guest in a dialog that only a button closes. Messages may hold the platform's markup, titles are text.
 * Every answer is a value; a dialog that is taken away settles with nothing.
 */
@Injectable({ providedIn: 'root' })
export class AlertService {
  private readonly overlays = inject(Overlays);
  private readonly variables = inject(VariablesStateService);
  /** Comes with the first dialog: before that there is none to take away. */
  private dialogs?: AlertController;

  confirm({ header, message, noText, yesText }: ConfirmOptions): Promise<boolean | undefined> {
    const no: Answer<boolean> = {
      text: noText ?? this.variables.getVariable('global.noLabel'),
      value: () => false,
      role: 'cancel',
      cssClass: 'secondary',
    };
    const yes: Answer<boolean> = {
      text: yesText ?? this.variables.getVariable('global.yesLabel'),
      value: () => true,
    };
    return this.ask(titleAndMessage(header, message), yes.text ? [no, yes] : [no]);
  }

  askUser<Value>({ header, buttons }: AskOptions<Value>): Promise<Value | undefined> {
    return this.ask(
      { header, cssClass: 'custom-alert' },
      buttons.map(({ handlerValue, ...button }) => ({ ...button, value: () => handlerValue })),
    );
  }

  /** A button with a function of its own runs it and gives no value. */
  choose(options: ChooseOptions): Promise<boolean | void> {
    const { firstFunction, secondFunction, cancelFunction } = options;
    return this.ask<boolean | void>(
      { ...titleAndMessage(options.header, options.message), cssClass: 'custom-alert' },
      [
        { text: options.firstText, cssClass: options.firstStyle, value: firstFunction ?? (() => false) },
        { text: options.secondText, cssClass: options.secondStyle, value: secondFunction ?? (() => true) },
        {
          text: this.variables.getVariable('global.cancelLabelVar1'),
          role: 'cancel',
          cssClass: options.thirdStyle,
          value: cancelFunction ?? (() => false),
        },
      ],
    );
  }

  alert(header: string, message = ''): Promise<true | undefined> {
    return this.ask({ header, message }, [{ text: 'OK', value: () => true }]);
  }

  /** Shows what a failed call rejected with, or a text. */
  error(error: unknown): Promise<true | undefined> {
    const message = typeof error === 'string' ? error : (error as ApiError | undefined)?.error_description;
    return this.alert(
      this.variables.getVariable('global.errorLabel'),
      message || this.variables.getVariable('global.somethingWentWrong'),
    );
  }

  /** For what must not arrive twice: when nobody has answered, the guest reads `lostReply`, the key of a text. */
  errorOfSending(error: unknown, lostReply: string): Promise<true | undefined> {
    if (!isReplyLost(error) || (error as ApiError).isUnsent) return this.error(error);
    const header = this.variables.getVariable('order.lostReply.header');
    return this.alert(header, this.variables.getVariable(lostReply));
  }

  /** Takes all dialogs away, without running any button. Gives the first one, or nothing when none was open. */
  async removeAllAlerts(): Promise<HTMLIonAlertElement | undefined> {
    const first = await this.dialogs?.getTop();
    for (let dialog = first; dialog; dialog = await this.dialogs?.getTop()) {
      dialog.animated = false;
      await dialog.dismiss();
    }
    return first;
  }

  private async ask<Value>(options: AlertOptions, answers: Answer<Value>[]): Promise<Value | undefined> {
    let given: Value | undefined;
    const code = Promise.all([this.overlays.dialogs(), import('../outside/clean-html')]);
    const [dialogs, html] = (await waitAtMost(patience, code).catch(() => undefined)) ?? [];
    if (!dialogs || !html) return askPlainly(options, answers);
    this.dialogs = dialogs;
    const dialog = await dialogs.create({
      ...options,
      message: html.cleanHtml(options.message),
      backdropDismiss: false,
      buttons: answers.map(({ value, ...button }) => ({
        ...button,
        handler: () => {
          given = value();
        },
      })),
    });
    const dismissal = dialog.onDidDismiss();
    // A sheet may close while the dialog moves out: the last one that holds the page gives it back to screen readers.
    void dialog.onWillDismiss().then(() => Object.assign(dialog, { focusTrap: false }));
    await dialog.present();
    await dismissal;
    return given;
  }
}

/** Without a connection the kit's dialog may be out of reach. The browser's own asks the same. */
function askPlainly<Value>({ header, subHeader, message }: AlertOptions, answers: Answer<Value>[]) {
  const text = [header, subHeader, plainText(String(message ?? ''))].filter(Boolean).join('\n\n');
  const no = answers.find(({ role }) => role === 'cancel');
  const yes = answers.find((answer) => answer !== no);
  if (yes && no) return (window.confirm(text) ? yes : no).value();
  window.alert(text);
  return (yes ?? no)?.value();
}

/** A question without a message stands where the message would. */
function titleAndMessage(header?: string, message?: string): AlertOptions {
  if (!header) return { message };
  return message ? { header, message } : { subHeader: header };
}
