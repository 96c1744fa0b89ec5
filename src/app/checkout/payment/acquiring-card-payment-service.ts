import { inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import type { Id } from '../../core/records/common';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';

const pause = 2500;
/** A page that is done says so within this time, or not at all. */
const timeToSpeak = 4000;
const patience = 30_000;

/** The bank is done with the payment. */
const settled = [2, 3];

/**
 * Watches a payment while the bank's page is open.
 *
 * Once the platform says that the bank is done, the page stays until it has said so itself: whoever closed it in between
 * would be in doubt. A page that says nothing can be closed again after half a minute.
 */
@Injectable({ providedIn: 'root' })
export class AcquiringCardPaymentService {
  private readonly api = inject(ApiService);
  private readonly sheets = inject(ModalCtrlService);
  private readonly silent = signal(false);
  /** The bank is done, and its page doesn't say so. */
  readonly isPageSilent = this.silent.asReadonly();

  private questions?: ReturnType<typeof setInterval>;
  private release?: ReturnType<typeof setTimeout>;
  private silence?: ReturnType<typeof setTimeout>;

  get isSubscriptionActive(): boolean {
    return this.questions !== undefined;
  }

  /** One payment at a time: while a watch runs, no other begins. */
  createSuccessPaymentSubscription(paymentId: Id) {
    if (this.isSubscriptionActive) return;
    const questions = setInterval(async () => {
      const isSettled = await this.isSettled(paymentId);
      // An answer that comes after its page is gone must not lock the next one.
      if (isSettled && questions === this.questions) this.waitForThePage();
    }, pause);
    this.questions = questions;
  }

  /** Lets the page close, too. */
  stopWatchAndUnsubscribe() {
    this.stopAsking();
    clearTimeout(this.release);
    clearTimeout(this.silence);
    this.silent.set(false);
    this.sheets.setIsCanDismissValue(true);
  }

  private waitForThePage() {
    this.stopAsking();
    this.sheets.setIsCanDismissValue(false);
    this.silence = setTimeout(() => this.silent.set(true), timeToSpeak);
    this.release = setTimeout(() => this.sheets.setIsCanDismissValue(true), patience);
  }

  private stopAsking() {
    clearInterval(this.questions);
    this.questions = undefined;
  }

  private async isSettled(payment_id: Id): Promise<boolean> {
    try {
      return settled.includes((await this.api.acquiringStatus({ payment_id })).status);
    } catch (error) {
      console.warn('The status of a payment is unknown', error);
      return false;
    }
  }
}
