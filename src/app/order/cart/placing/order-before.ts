import { inject, Injectable } from '@angular/core';
import { OnlinePayment, type OrderToPay } from './online-payment';
import { OrderNotices } from './order-notices';
import { OrderOnItsWay } from './order-on-its-way';

/** What becomes of it: it is paid, or to be paid now; or the guest goes no further. */
type Outcome = { next: 'show as paid' | 'pay'; order: OrderToPay } | { next: 'stop' };

/**
 * The order before the one that the guest is about to make: its answer may have got lost, or its money be on the way. Who
 * ordered anew without a look at it might get two dinners, or pay twice.
 */
@Injectable({ providedIn: 'root' })
export class OrderBefore {
  private readonly notices = inject(OrderNotices);
  private readonly onItsWay = inject(OrderOnItsWay);
  private readonly payment = inject(OnlinePayment);

  /** Nothing when the way is free for a new order. */
  async settle(): Promise<Outcome | undefined> {
    if (await this.onItsWay.isUnanswered()) {
      void this.tellReplyIsLost();
      return { next: 'stop' };
    }
    const before = await this.payment.lastOrder();
    if (!before) return undefined;
    if (before.state === 'paid') return { next: 'show as paid', order: before.order };
    if (before.state === 'open' && before.isOld) return undefined;

    const wish = await this.notices.askAboutOrderBefore(before);
    if (!wish) return { next: 'stop' };
    // The money may have come while the guest was thinking.
    const now = await this.payment.lastOrder();
    if (now?.state === 'paid') return { next: 'show as paid', order: now.order };
    if (wish === 'new order') return undefined;
    if (now && !now.isOld) return { next: 'pay', order: now.order };
    // The bank has refused meanwhile, or the phone was put away with the question on it.
    void this.notices.tellOtherTerms();
    return { next: 'stop' };
  }

  /** For the start of the app: an order that was paid just before it was ended. */
  async findPaid(): Promise<OrderToPay | undefined> {
    if (await this.onItsWay.isUnanswered()) await this.tellReplyIsLost();
    const before = await this.payment.lastOrder();
    return before?.state === 'paid' ? before.order : undefined;
  }

  async tellReplyIsLost(isPromocodeGone = false) {
    await this.notices.tellItMayHaveArrived(isPromocodeGone);
    this.onItsWay.forget();
  }
}
