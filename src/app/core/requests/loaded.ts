import { signal } from '@angular/core';
import type { ApiError } from '../records/common';
import { NewestWins } from './guards';

/**
 * Something of the platform's that a screen shows. The newest answer counts; what was shown before stays when none
 * comes, and `failure` says why.
 */
export class Loaded<Value> {
  private readonly requests = new NewestWins();
  private readonly current = signal<Value | undefined>(undefined);
  private readonly lastFailure = signal<ApiError | undefined>(undefined);

  /** Nothing until the first answer. */
  readonly value = this.current.asReadonly();
  /** Until the next try. */
  readonly failure = this.lastFailure.asReadonly();

  constructor(private readonly request: () => Promise<Value>) {}

  /** Settles in any case. */
  async load(): Promise<void> {
    const isNewest = this.requests.start();
    this.lastFailure.set(undefined);
    try {
      const value = await this.request();
      if (isNewest()) this.set(value);
    } catch (error) {
      if (isNewest()) this.lastFailure.set(error as ApiError);
    }
  }

  /** For what came another way, or is to be forgotten. Requests that are under way change nothing then. */
  set(value: Value | undefined) {
    this.requests.start();
    this.current.set(value);
    this.lastFailure.set(undefined);
  }
}
