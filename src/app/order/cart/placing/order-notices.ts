import { inject, Injectable } from '@angular/core';
import { AlertService } from '../../../core/dialogs/alert-service';
import { NavService } from '../../../core/navigation/nav-service';
import type { ApiError } from '../../../core/records/common';
import { VariablesStateService } from '../../../core/texts/variables-state-service';
import { ShownOrderTimeService } from '../../time/shown-order-time-service';
import type { LastOrder } from './online-payment';

/** What the guest reads when an order was held back, or when nobody knows what has become of it. */
@Injectable({ providedIn: 'root' })
export class OrderNotices {
  private readonly alert = inject(AlertService);
  private readonly nav = inject(NavService);
  private readonly texts = inject(VariablesStateService);
  private readonly shownTime = inject(ShownOrderTimeService);

  /** The order can't be had any more at the time that stood on the screen. */
  async tellOtherTime() {
    const time = this.timeInWords();
    if (!time) return this.alert.alert('', this.text('order.noDelivery.text'));
    const message = this.text('order.otherTime.message').replace('{{time}}', time);
    return this.alert.alert(this.text('order.otherTime.header'), message);
  }

  /** The guest has gone on choosing while the order was on its way. */
  async tellItHasChanged() {
    return this.alert.alert(this.text('order.changed.header'), this.text('order.changed.message'));
  }

  async tellOtherTabOrders() {
    return this.alert.alert(this.text('order.otherTab.header'), this.text('order.otherTab.message'));
  }

  /** What the guest has said yes to costs another sum by now, or is an order of before that can't be paid any more. */
  async tellOtherTerms() {
    return this.alert.alert(this.text('order.changed.header'), this.text('order.changed.sumMessage'));
  }

  async tellConnectionFailed() {
    return this.alert.error(this.text('apiHelper.checkConnectionWarning'));
  }

  async tellRefusal(error: unknown, isPromocodeGone: boolean) {
    const message = (error as ApiError).error_description || this.text('global.somethingWentWrong');
    return this.alert.error(this.withPromocode(message, isPromocodeGone));
  }

  /** The order was sent, but the reply got lost: a second one would be a second dinner. */
  async tellItMayHaveArrived(isPromocodeGone = false) {
    const wantsToLook = await this.alert.confirm({
      header: this.text('order.lostReply.header'),
      message: this.withPromocode(this.text('order.lostReply.message'), isPromocodeGone),
      noText: this.text('global.closeLabel'),
      yesText: this.text('order.lostReply.showPurchases'),
    });
    if (wantsToLook) await this.nav.purchaseList();
  }

  /** Whoever orders anew while a payment is open may pay for both orders. */
  async askAboutOrderBefore({ order, state, isOld }: LastOrder): Promise<'pay' | 'new order' | undefined> {
    const { payment_amount } = order;
    // The cart may cost something else by now.
    const sum = payment_amount ? ` ${payment_amount}\u00a0${this.text('global.currencySign')}` : '';
    const pay = { text: this.text('order.openPayment.pay') + sum, handlerValue: 'pay' as const };
    return this.alert.askUser({
      header: this.text(state === 'open' ? 'order.openPayment.header' : 'order.openPayment.unknownHeader'),
      buttons: [
        ...(isOld ? [] : [pay]),
        { text: this.text('order.openPayment.newOrder'), handlerValue: 'new order' },
        { text: this.text('global.cancelLabelVar1'), handlerValue: undefined, role: 'cancel' },
      ],
    });
  }

  /** Without the code the button names another sum, and the guest should know why. */
  private withPromocode(message: string, isGone: boolean): string {
    return isGone ? `${message}<br>${this.text('order.promocodeGone.message')}` : message;
  }

  /** "04.05.2024 в 10:30", or "04.05.2024 c 14:00 до 15:00". */
  private timeInWords(): string {
    const { day, from, till } = this.shownTime.time ?? {};
    const words = till
      ? [day, this.text('shop.order.time.fromPeriod'), from, this.text('shop.order.time.toPeriod'), till]
      : [day, from && this.text('shop.order.time.separator'), from];
    return words.filter(Boolean).join(' ');
  }

  private text(key: string): string {
    return this.texts.getVariable(key);
  }
}
