import { DestroyRef, inject } from '@angular/core';
import { DeviceNetworkService } from '../platform/device-network-service';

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
  private isOver = false;

  constructor(run: () => unknown) {
    this.run = run;
    inject(DestroyRef).onDestroy(() => {
      this.isOver = true;
      this.notNeeded();
    });
    // Not the status of requests: one that the platform answers with an error changes it twice, to bad and back.
    const device = inject(DeviceNetworkService);
    device.onChange(async () => {
      if ((await device.isConnected()) && this.timer) this.schedule(0);
    });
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
    if (this.isOver) return;
    this.timer = setTimeout(() => {
      this.timer = undefined;
      this.run();
    }, pause);
  }
}
