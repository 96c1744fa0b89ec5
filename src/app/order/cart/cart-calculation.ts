import { computed, inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { isReplyLost } from '../../core/api/is-reply-lost';
import { amountOf } from '../../core/formatting/hundredths';
import { CLOCK } from '../../core/platform/clock';
import type { CalcCartItem, CalcCartReply } from '../../core/records/cart';
import type { ApiError } from '../../core/records/common';
import { AnotherTry } from '../../core/requests/another-try';
import { NewestWins } from '../../core/requests/guards';
import { AuthService } from '../../core/session/auth-service';
import { CartStateService } from '../cart-state/cart-state-service';
import { LastPlace } from '../place/last-place';
import { OrderParamsUserInfoStateService } from '../customer/order-params-user-info-state-service';
import { OrderTimeProposals } from '../time/order-time-proposals';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { StatefullService } from '../state/statefull-service';
import { OrderStateService } from '../table/order-state-service';
import { OrderDateTimeStateService } from '../time/order-date-time-state-service';
import { calculatedProducts } from './calculated-products';
import { CartContents } from './cart-contents';
import { OrderRequests } from './order-requests';

interface Calculation {
  /** Asked when the request goes out. */
  itemsOf: () => CalcCartItem[];
  done?: () => void;
}

interface Answer {
  reply?: CalcCartReply;
  /** Why the platform doesn't calculate this cart. */
  refusal?: string;
}

/**
 * For a buyer the platform decides what the cart costs and what can be ordered. Only the newest answer counts, and
 * only for the cart that was sent.
 *
 * Without an answer the cart keeps its products but can't be ordered. Neither can it while the platform doesn't know
 * yet where the order goes: the sum then lacks what depends on it, and `loading` stays on. In both cases the cart is
 * calculated again by itself; a place that the platform still doesn't know by then counts as no answer.
 */
@Injectable({ providedIn: 'root' })
export class CartCalculation {
  private readonly api = inject(ApiService);
  private readonly clock = inject(CLOCK);
  private readonly auth = inject(AuthService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly statefull = inject(StatefullService);
  private readonly orderTimes = inject(OrderTimeProposals);
  private readonly cartState = inject(CartStateService);
  private readonly customer = inject(OrderParamsUserInfoStateService);
  private readonly dateTime = inject(OrderDateTimeStateService);
  private readonly contents = inject(CartContents);
  private readonly lastPlace = inject(LastPlace);
  private readonly requests = inject(OrderRequests);
  private readonly table = inject(OrderStateService);
  private readonly runs = new NewestWins();
  private readonly anotherTry = new AnotherTry(() => this.calculate(true));
  private readonly failed = signal(false);
  /** The platform gave no sum when it was asked last. */
  readonly hasFailed = this.failed.asReadonly();

  /** The sums of the last calculation hold for the cart, the place and the time that stand on the screen. */
  readonly isSumFinal = computed(
    () =>
      this.cartState.calcedCart.canOrder !== undefined &&
      !this.cartState.loading &&
      !this.lastPlace.isAwaited(),
  );

  private latest: Calculation = { itemsOf: () => [] };

  /** Settles after the first try. `done` runs when the final sum of this very call has been applied. */
  run(itemsOf = () => this.contents.requestItems(), done?: () => void): Promise<void> {
    this.latest = { itemsOf, done };
    this.anotherTry.notNeeded();
    this.cartState.setLoading(this.auth.isLogged());
    return this.calculate();
  }

  /**
   * Whether the platform still takes the cart for the sum on the screen: prices, bonuses and what is sold change while a
   * guest reads. If not, the cart is calculated anew. Nothing without an answer.
   */
  async isStillRight(): Promise<boolean | undefined> {
    const { reply, refusal } = await this.ask(this.contents.requestItems());
    if (!reply && !refusal) return undefined;
    const isOrderable = reply?.canOrder && !reply.errorMessages?.length;
    const { paymentAmount } = this.cartState.calcedCart;
    const isRight = !!isOrderable && amountOf(reply.paymentAmount) === amountOf(paymentAmount);
    if (!isRight) void this.run();
    return isRight;
  }

  /** Without a sign of loading: another try may fail again, and the guest can't do anything about it. */
  private async calculate(isAnotherTry = false): Promise<void> {
    const isNewest = this.runs.start();
    if (!this.auth.isLogged()) return this.cartState.setLoading(false);
    try {
      await this.askAndApply(isNewest, isAnotherTry);
    } catch (error) {
      console.error('The calculation of the cart has failed', error);
      if (!isNewest()) return;
      this.fail();
      this.anotherTry.afterFailure();
    }
  }

  private async askAndApply(isNewest: () => boolean, isAnotherTry: boolean): Promise<void> {
    await this.makeSureOfTime();
    const isPlaceKnown = await this.statefull.settled();
    if (!isNewest()) return;
    const { itemsOf, done } = this.latest;
    const items = itemsOf();
    // Nothing costs nothing, wherever it goes.
    const isFinal = isPlaceKnown || !items.length;
    const sent = this.contents.products;
    // A place that is still unknown at another try is as good as no connection: the guest reads that.
    const isWorthAsking = isFinal || !isAnotherTry;
    const { reply, refusal }: Answer = isWorthAsking ? await this.ask(items) : {};
    if (!isNewest()) return;
    if (this.contents.products !== sent) return this.calculate(isAnotherTry);

    if (reply) this.apply(reply, isFinal);
    else this.fail(refusal);
    if (reply && isFinal) done?.();
    else if (items.length) this.anotherTry.afterFailure();
  }

  /** An app that was left open overnight still holds the time of the evening before. At a table it is always now. */
  private async makeSureOfTime() {
    const { date } = this.dateTime;
    const isAhead = !!date && date > this.clock();
    if (isAhead || this.settings.hide_mobile_app_delivery_time || this.table.getIsMobileOrderActive()) return;
    await this.orderTimes.updateOrderTime();
  }

  private async ask(items: CalcCartItem[]): Promise<Answer> {
    try {
      const reply = await this.api.shopCalcCart(this.requests.calcCart(items));
      // Whoever doesn't say whether the cart can be ordered hasn't calculated it.
      return reply.canOrder == null ? {} : { reply };
    } catch (error) {
      return isReplyLost(error) ? {} : { refusal: (error as ApiError).error_description };
    }
  }

  private fail(refusal?: string) {
    this.failed.set(true);
    this.cartState.setCalcedCart(refusal ? { errorMessages: [refusal] } : {});
    this.cartState.setLoading(false);
  }

  private apply(reply: CalcCartReply, isFinal: boolean) {
    this.failed.set(false);
    const { products } = this.contents;
    // Without lines, unlike an empty list, the cart holds what was sent. Some platforms send them by numbers.
    const calculated = reply.items ? calculatedProducts(Object.values(reply.items), products) : products;
    this.contents.takeCalculated(calculated, isFinal ? reply : { ...reply, canOrder: false }, isFinal);
    if (!this.customer.getName()) this.customer.setName(reply.buyer_name ?? '');
    if (!this.customer.getPhone()) this.customer.setPhone(reply.buyer_phone ?? '');
  }
}
