import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../../core/api/api-service';
import { NavService } from '../../../core/navigation/nav-service';
import { readJson } from '../../../core/outside/read-json';
import { CLOCK } from '../../../core/platform/clock';
import type { PlaceOrderReply } from '../../../core/records/cart';
import type { Id } from '../../../core/records/common';
import { waitAtMost } from '../../../core/requests/guards';
import { ModalCtrlService } from '../../../core/sheets/modal-ctrl-service';
import { SettingsService } from '../../../core/storage/settings-service';
import type { CartProducts } from '../cart-lines';

const paid = [2, 3];
const open = 1;
const refused = 4;
const questions = 4;
const pause = 1000;
/** After that another question may be answered sooner. */
const patienceWithQuestion = 10_000;
/** Whoever has just paid looks at a button that turns. */
const patience = 25_000;
const hour = 60 * 60_000;

/** An order that waits for its payment. Until the money comes, the guest may have gone on. */
export interface OrderToPay extends PlaceOrderReply {
  /** What lay in the cart when it was sent. */
  ordered?: CartProducts;
  /** The code of the table that it was for; empty for all other orders. */
  table?: string;
  /** When the bank's page was opened for it last. Earlier versions didn't keep that. */
  pageOpenedAt?: number;
  /** The bank's page has said that it is. The platform may hear of it hours later. */
  saysPaid?: boolean;
}

/** An open one may still be paid, and nobody knows of one without a clear answer. */
export type PaymentState = 'paid' | 'refused' | 'open' | 'unknown';

export interface LastOrder {
  order: OrderToPay;
  state: PaymentState;
  /** Nobody waits for these dishes any more: whoever paid for them now would get nothing today. */
  isOld: boolean;
}

/**
 * Lets the guest pay on the bank's page, then asks the platform how it went.
 *
 * The device remembers the order until the bank has had its last word: the app may be ended on the bank's page, an
 * answer be lost, the money come late. `lastOrder` gives such an order later, so that nobody pays twice.
 */
@Injectable({ providedIn: 'root' })
export class OnlinePayment {
  private readonly api = inject(ApiService);
  private readonly clock = inject(CLOCK);
  private readonly nav = inject(NavService);
  private readonly settings = inject(SettingsService);
  private readonly sheets = inject(ModalCtrlService);

  async pay(order: OrderToPay): Promise<PaymentState> {
    const { payment_url = '', payment_id = '' } = order;
    const kept = { ...order, pageOpenedAt: this.clock().getTime() };
    this.keep(kept);
    const { wasShown, saysPaid } = await this.showBankPage(payment_url, payment_id);
    if (saysPaid && (await this.isKept(payment_id))) this.keep({ ...kept, saysPaid });
    const state = stateOf(await waitAtMost(patience, this.statusOf(payment_id, saysPaid)), wasShown);
    if (isLastWord(state) && (await this.isKept(payment_id))) this.forget();
    return state;
  }

  /** The last order that was to be paid, in any tab, if it was left open, and what has become of its payment meanwhile. */
  async lastOrder(): Promise<LastOrder | undefined> {
    const order = await this.stored();
    if (!order?.payment_id) return undefined;
    const status = await this.askStatus(order.payment_id);
    const state = status === open && order.saysPaid ? 'unknown' : stateOf(status);
    if (isLastWord(state) && (await this.isKept(order.payment_id))) this.forget();
    // Before a clock that was set back, the time lies ahead.
    const isOld = Math.abs(this.clock().getTime() - (order.pageOpenedAt ?? 0)) > hour;
    return state === 'refused' ? undefined : { order, state, isOld };
  }

  /** The guest has ordered anew: whatever becomes of the payment before, this cart isn't what it was for. */
  forget() {
    void this.settings.remove('orderBeingPaid');
  }

  private keep(order: OrderToPay) {
    void this.settings.set('orderBeingPaid', JSON.stringify(order));
  }

  /** Meanwhile the guest may pay for another order in another tab. */
  private async isKept(payment_id: Id): Promise<boolean> {
    return (await this.stored())?.payment_id === payment_id;
  }

  private async stored() {
    return readJson<OrderToPay>(await this.settings.latest('orderBeingPaid'));
  }

  private async showBankPage(url: string, paymentId: Id) {
    let wasShown = false;
    let saysPaid = false;
    // Every sheet is asked whether it may close; one that couldn't be opened never is.
    const canDismiss = async () => {
      wasShown = true;
      return this.sheets.getIsCanDismissValue();
    };
    try {
      saysPaid = (await this.nav.openModal('ShopPaymentModal', { url, paymentId }, { canDismiss })) === true;
    } catch (error) {
      console.error("The bank's page failed", error);
    }
    return { wasShown, saysPaid };
  }

  /** The platform may hear of the money later than the guest: until then nobody should be told to pay again. */
  private async statusOf(payment_id: Id, saysPaid: boolean): Promise<number | undefined> {
    for (let question = 1; question <= questions; question++) {
      const status = await waitAtMost(patienceWithQuestion, this.askStatus(payment_id));
      if (status && !(saysPaid && status === open)) return status;
      if (question < questions) await new Promise((resolve) => setTimeout(resolve, pause));
    }
    return undefined;
  }

  private async askStatus(payment_id: Id): Promise<number> {
    try {
      return Number((await this.api.acquiringStatus({ payment_id })).status);
    } catch (error) {
      console.warn('The status of a payment is unknown', error);
      return 0;
    }
  }
}

/**
 * Other codes mean that the bank is still busy with what the guest has entered. Right after its page that counts as paid;
 * later nobody knows.
 */
function stateOf(status: number | undefined, wasPageShown = false): PaymentState {
  if (!status) return 'unknown';
  if (status === open) return 'open';
  if (status === refused) return 'refused';
  return paid.includes(status) || wasPageShown ? 'paid' : 'unknown';
}

const isLastWord = (state: PaymentState) => state === 'paid' || state === 'refused';
