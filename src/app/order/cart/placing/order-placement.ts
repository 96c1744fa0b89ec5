import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { ApiService } from '../../../core/api/api-service';
import { isReplyLost } from '../../../core/api/is-reply-lost';
import { AlertService } from '../../../core/dialogs/alert-service';
import { readDate } from '../../../core/formatting/dates';
import { NavService } from '../../../core/navigation/nav-service';
import { isPageOfOrder } from '../../../core/navigation/paths';
import type { PlacedOrder, PlaceOrderReply, PlaceOrderRequest } from '../../../core/records/cart';
import type { Id } from '../../../core/records/common';
import { waitAMoment } from '../../../core/requests/guards';
import type { SheetSize } from '../../../core/sheets/sheet-table';
import { CartStateService } from '../../cart-state/cart-state-service';
import { AcquiringCardsStore } from '../../customer/acquiring-cards-store';
import { CartStore } from '../../params/cart-store';
import { OrderChoices, textOf } from '../../params/order-choices';
import { OrderTimeProposals } from '../../time/order-time-proposals';
import { StatefullService } from '../../state/statefull-service';
import { OrderStateService } from '../../table/order-state-service';
import { ShownOrderTimeService } from '../../time/shown-order-time-service';
import { OrderType } from '../../../core/records/order-type';
import { CartAnalytics } from '../cart-analytics';
import { CartCalculation } from '../cart-calculation';
import { CartContents } from '../cart-contents';
import { addedSince, type CartProducts } from '../cart-lines';
import { OrderObstacles, textsOf } from '../order-obstacles';
import { OrderRequests } from '../order-requests';
import { OnlinePayment, type OrderToPay } from './online-payment';
import { OrderBefore } from './order-before';
import { OrderNotices } from './order-notices';
import { OrderOnItsWay } from './order-on-its-way';
import { OtherTabs } from './other-tabs';

/** Who has tapped the button rather waits than reads about a slow connection. */
const patience = 30_000;

const paymentFailed = 'Возникла ошибка при оплате заказа.<br>Попробуйте еще раз.';

/**
 * Makes an order of the cart, or more dishes for the open order of the guest's table.
 *
 * Nothing is sent that the guest hasn't seen: not for another time or another sum than those on the screen, not before
 * the platform knows where the order goes, and nothing that was changed after the tap. The guest reads why, and the cart
 * stays.
 *
 * Once the platform has accepted an order (and, where it is paid online, the payment), the cart is emptied before
 * anything else happens, and nothing that goes wrong afterwards turns into a failure: the guest must not order twice.
 */
@Injectable({ providedIn: 'root' })
export class OrderPlacement {
  private readonly api = inject(ApiService);
  private readonly alert = inject(AlertService);
  private readonly nav = inject(NavService);
  private readonly router = inject(Router);
  private readonly statefull = inject(StatefullService);
  private readonly table = inject(OrderStateService);
  private readonly shownTime = inject(ShownOrderTimeService);
  private readonly cartStore = inject(CartStore);
  private readonly orderTimes = inject(OrderTimeProposals);
  private readonly choices = inject(OrderChoices);
  private readonly cartState = inject(CartStateService);
  private readonly savedCards = inject(AcquiringCardsStore);
  private readonly contents = inject(CartContents);
  private readonly calculation = inject(CartCalculation);
  private readonly obstacles = inject(OrderObstacles);
  private readonly requests = inject(OrderRequests);
  private readonly analytics = inject(CartAnalytics);
  private readonly payment = inject(OnlinePayment);
  private readonly notices = inject(OrderNotices);
  private readonly orderBefore = inject(OrderBefore);
  private readonly onItsWay = inject(OrderOnItsWay);
  private readonly otherTabs = inject(OtherTabs);
  /** What lay in the cart when an order was sent last. */
  private sent?: CartProducts;

  constructor() {
    this.otherTabs.onOrdered(
      () => this.contents.products,
      () => this.contents.clear(true),
    );
  }

  /** True when a new order was placed, and paid where it is paid online. */
  async placeOrder(keepType = false): Promise<boolean> {
    if (this.isHeldBack()) return false;
    this.cartState.setLoadingOrder(true);
    const seen = this.whatIsOrdered();
    try {
      if (!(await this.otherTabs.takeTurn())) {
        return this.stop('another tab orders', () => this.notices.tellOtherTabOrders());
      }
      const before = await this.orderBefore.settle();
      if (before?.next === 'stop') return this.stop('the one before is not settled');
      if (before?.next === 'pay') return await this.processContinuePayment(before.order);
      if (before) return await this.finishPaidAndLeave(before.order);
      return (await this.isAsSeen()) && (await this.place(keepType, seen));
    } finally {
      this.finish();
    }
  }

  /**
   * An order whose payment was left open may have been paid after all: then the cart is emptied, and the guest sees
   * the result. Of one that was never answered the guest reads that it may have arrived.
   */
  async finishPaidOrder(): Promise<void> {
    const paid = await this.orderBefore.findPaid();
    if (paid) await this.finishPaid(paid);
  }

  /** The button shouldn't have let the guest tap it. They read why, unless it passes by itself. */
  private isHeldBack(): boolean {
    const obstacle = this.obstacles.now().find(({ holdsBack }) => holdsBack !== 'nothing');
    if (!obstacle) return false;
    console.warn('The order was held back:', obstacle.name);
    const [text] = textsOf(obstacle);
    if (text) void this.alert.error(text);
    return true;
  }

  /** All that the guest says yes to with their tap. */
  private whatIsOrdered(): string {
    const dishes = this.contents.requestItems();
    const { paymentAmount } = this.cartState.calcedCart;
    const choices = textOf(this.choices.readAgreedTo());
    // By now another café may deliver, with prices of its own.
    const { addressPointId } = this.cartStore;
    const { time } = this.shownTime;
    return JSON.stringify([dishes, choices, addressPointId, time, this.requests.chosenCardId, paymentAmount]);
  }

  /** Whether what would be ordered is what stands on the screen. If not, the guest reads why. */
  private async isAsSeen(): Promise<boolean> {
    const isOtherTime = await this.orderTimes.updateOrderTime();
    if (!isOtherTime && !this.shownTime.isMissing) return true;
    // The sum may depend on the time.
    void this.calculation.run();
    return this.stop('another time', () => this.notices.tellOtherTime());
  }

  private async place(keepType: boolean, seen: string): Promise<boolean> {
    if (this.table.isOrderOfTable && !(await this.nav.openModal('RegDeskSubmitCart'))) return false;
    if (!(await this.isStillAsSeen(seen))) return false;
    this.sent = this.contents.products;
    const orderId = this.table.isOrderOfTable && this.table.getOrderId();
    return orderId ? this.addToOrder(orderId) : this.placeNewOrder(keepType);
  }

  /** Whether the platform will deliver and charge what the guest has said yes to. If not, they read why. */
  private async isStillAsSeen(seen: string): Promise<boolean> {
    this.statefull.repeatPlace();
    const isPlaceKnown = await this.statefull.settled(patience);
    const isSumRight = isPlaceKnown ? await this.calculation.isStillRight() : undefined;
    // A place that was changed there and back looks the same before the platform has heard of it.
    const hasChanged = this.whatIsOrdered() !== seen || !this.statefull.isUpToDate;
    if (isSumRight === undefined) return this.stop('no answer', () => this.notices.tellConnectionFailed());
    if (hasChanged) return this.stop('a changed choice', () => this.notices.tellItHasChanged());
    return isSumRight || this.stop('another sum', () => this.notices.tellOtherTerms());
  }

  /** What the guest reads is gone with the next tap. The console still says it to whoever looks for the reason. */
  private stop(reason: string, tell?: () => unknown): false {
    console.warn('The order was stopped:', reason);
    void tell?.();
    return false;
  }

  private async placeNewOrder(keepType: boolean): Promise<boolean> {
    const request = this.requests.placeOrder(this.contents.requestItems());
    const choices = this.cartStore.cartParams;
    const order = await this.send(request);
    if (!order) return false;

    void quietly(() => this.analytics.orderPlaced(request, order, this.contents.cart, choices));
    if (order.continue_payment) {
      const table = this.table.getQrUrlDesk();
      return this.processContinuePayment({ ...order, ordered: this.sent, table });
    }
    this.payment.forget();
    this.rememberAtTable(order);
    await this.finishOrderProcessing(choices.orderType, order, keepType);
    return true;
  }

  /** A refused order loses its promo code, so the cart is calculated anew before the guest can order again. */
  private async send(request: PlaceOrderRequest): Promise<PlaceOrderReply | undefined> {
    try {
      return await this.onItsWay.until(this.api.shopPlaceOrder(request));
    } catch (error) {
      this.cartState.setPromocode('');
      void this.calculation.run();
      const hadPromocode = !!request.promocodeText;
      if (isReplyLost(error)) this.stop('a lost reply', () => this.orderBefore.tellReplyIsLost(hadPromocode));
      else this.stop('a refusal', () => this.notices.tellRefusal(error, hadPromocode));
      return undefined;
    }
  }

  /** Never counts as a new order. */
  private async addToOrder(order_id: Id): Promise<false> {
    const request = this.requests.placeOrder(this.contents.requestItems());
    const { orderType } = this.cartStore.cartParams;
    const known = await waitAMoment(this.statefull.get());
    // Without an answer it is the type that the platform has just been told.
    const order_type = OrderType.getCodeByValue(known?.type) ?? orderType?.code;
    try {
      await this.onItsWay.until(this.api.shopEditOrder({ ...request, order_id, order_type }));
    } catch (error) {
      if (isReplyLost(error)) return this.stop('a lost reply', () => this.orderBefore.tellReplyIsLost());
      return this.stop('a refusal', () => this.notices.tellRefusal(error, false));
    }
    await this.finishAtTable(true);
    return false;
  }

  private async processContinuePayment(order: OrderToPay): Promise<boolean> {
    // Whoever leaves the bank's page open can go on in another tab, which asks about this order.
    this.otherTabs.endTurn();
    const state = await this.payment.pay(order);
    if (state === 'paid') return this.finishPaidAndLeave(order);
    const isUnknown = state === 'unknown';
    if (isUnknown) return this.stop('an unknown payment', () => this.notices.tellItMayHaveArrived());
    return this.stop('no payment', () => this.alert.error(paymentFailed));
  }

  private async finishPaidAndLeave(order: OrderToPay): Promise<true> {
    await this.finishPaid(order);
    // By then the guest may be on a page to which the result has led.
    if (isPageOfOrder(this.router.url)) await quietly(() => this.nav.main());
    return true;
  }

  private async finishPaid({ ordered, table, ...order }: OrderToPay) {
    const { orderType } = this.cartStore.cartParams;
    if (table === this.table.getQrUrlDesk()) this.rememberAtTable(order);
    this.emptyCart(false, ordered);
    // The guest may have saved one while they paid.
    void this.savedCards.loadAnew();
    void quietly(() => this.analytics.orderPaid(order.order_id));
    await this.showResult(orderType, order, 'medium-height');
  }

  /** Further dishes join the order of the table. One that waits for its payment isn't open for them yet. */
  private rememberAtTable({ order_id }: PlaceOrderReply) {
    if (this.table.getIsMobileOrderActive()) this.table.setOrderId(order_id);
  }

  private async finishOrderProcessing(
    orderType: OrderType | null,
    order: PlaceOrderReply,
    keepType: boolean,
  ) {
    if (this.table.isOrderOfTable) return this.finishAtTable(keepType);
    this.emptyCart(keepType);
    return this.showResult(orderType, order);
  }

  private async finishAtTable(keepType: boolean) {
    this.emptyCart(keepType);
    await quietly(() => this.nav.openModal('RegDeskAcceptedOrder'));
    if (isPageOfOrder(this.router.url)) await quietly(() => this.nav.shop());
  }

  /** What the guest has put into it since the order was sent isn't part of that order. */
  private emptyCart(keepType: boolean, ordered = this.sent ?? this.contents.products) {
    const added = addedSince(ordered, this.contents.products);
    this.sent = undefined;
    this.otherTabs.tellOrdered(ordered);
    this.contents.clear(keepType);
    this.finish();
    if (!Object.keys(added).length) return;
    this.contents.change(added);
    void this.calculation.run();
  }

  /** The guest can order again, here and in other tabs. */
  private finish() {
    this.otherTabs.endTurn();
    this.cartState.setLoadingOrder(false);
  }

  private showResult(orderType: OrderType | null, order: PlaceOrderReply, cssClass?: SheetSize) {
    const { shipping_date } = order;
    const result: PlacedOrder = {
      ...order,
      shipping_date: shipping_date ? readDate(shipping_date) : undefined,
    };
    return quietly(() => this.nav.openModal('ShopOrderResultModal', { orderType, result }, { cssClass }));
  }
}

/** The order stands, whatever happens now. */
async function quietly(step: () => unknown): Promise<void> {
  try {
    await step();
  } catch (error) {
    console.error('A step after an accepted order failed', error);
  }
}
