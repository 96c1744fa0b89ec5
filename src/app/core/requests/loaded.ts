import { signal } from '@angular/core';
import type { ApiError } from '../records/common';
import { NewestShown } from './guards';

/**
 * Something of the platform's that a screen shows. When loads overlap, an answer counts unless a newer one has been shown;
 * what was shown before stays when none comes, and `failure` says why.
 */
export class Loaded<Value> {
  private readonly loads = new NewestShown();
  private readonly current = signal<Value | undefined>(undefined);
  private readonly lastFailure = signal<ApiError | undefined>(undefined);

  /** Nothing until the first answer. */
  readonly value = this.current.asReadonly();
  /** Until the next try. */
  readonly failure = this.lastFailure.asReadonly();

  /** `stored` gives what the phone knows from an earlier day: it serves until the platform has answered. */
  constructor(
    private readonly request: () => Promise<Value>,
    private readonly stored?: () => Promise<Value | undefined>,
  ) {}

  /** Settles in any case. */
  async load(): Promise<void> {
    const load = this.loads.start();
    this.lastFailure.set(undefined);
    if (!this.current()) void this.showStored(load.isNewest);
    try {
      const value = await this.request();
      if (load.show()) this.show(value);
    } catch (error) {
      if (load.isNewest()) this.lastFailure.set(error as ApiError);
    }
  }

  /** For what came another way, or is to be forgotten. Requests that are under way change nothing then. */
  set(value: Value | undefined) {
    this.loads.start().show();
    this.show(value);
  }

  private show(value: Value | undefined) {
    this.current.set(value);
    this.lastFailure.set(undefined);
  }

  private async showStored(isNewest: () => boolean) {
    try {
      const value = await this.stored?.();
      if (value && !this.current() && isNewest()) this.current.set(value);
    } catch (error) {
      console.warn('What the phone knows could not be read', error);
    }
  }
}
