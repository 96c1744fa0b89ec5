import { inject } from '@angular/core';
import { filter } from 'rxjs';
import { NetworkStateService } from '../api/network-state-service';

const firstPause = 2_000;
const longestPause = 60_000;

/**
 * For what has to get through in the end: tries again by itself after a failure, soon at first, then more rarely, and at
 * once when the network is back. Made in a service's fields.
 *
 *     private readonly anotherTry = new AnotherTry(() => this.load());
 */
export class AnotherTry {
  private readonly run: () => unknown;
  private timer?: ReturnType<typeof setTimeout>;
  private pause = firstPause;

  constructor(run: () => unknown) {
    this.run = run;
    inject(NetworkStateService)
      .networkStatus()
      .pipe(filter((status) => status !== 'Error' && !!this.timer))
      .subscribe(() => this.schedule(0));
  }

  afterFailure() {
    this.schedule(this.pause);
    this.pause = Math.min(2 * this.pause, longestPause);
  }

  /** It has worked, or nobody waits for it any more. */
  notNeeded() {
    clearTimeout(this.timer);
    this.timer = undefined;
    this.pause = firstPause;
  }

  private schedule(pause: number) {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => {
      this.timer = undefined;
      this.run();
    }, pause);
  }
}
