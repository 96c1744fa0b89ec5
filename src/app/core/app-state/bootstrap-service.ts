import { Injectable } from '@angular/core';

/**
 * Tells when the app can be used: the organisation is settled, the first settings are applied and the cart is back.
 * Pages load their data only then. The start-up (in the shell) says so, once.
 */
@Injectable({ providedIn: 'root' })
export class BootstrapService {
  private finish!: () => void;
  private readonly finished = new Promise<void>((resolve) => (this.finish = resolve));

  ready(): Promise<void> {
    return this.finished;
  }

  setReady() {
    this.finish();
  }
}
