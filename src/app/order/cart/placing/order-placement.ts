import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../../core/api/api-service';
import { AlertService } from '../../../core/dialogs/alert-service';
import { readDate } from '../../../core/formatting/dates';
import { NavService } from '../../../core/navigation/nav-service';
import type { PlacedOrder, PlaceOrderReply, PlaceOrderRequest } from '../../../core/records/cart';
import type { ApiError, Id } from '../../../core/records/common';
import type { SheetSize } from '../../../core/sheets/sheet-table';
import { VariablesStateService } from '../../../core/texts/variables-state-service';
import { CartStateService } from '../../cart-state/cart-state-service';
import { CartStore } from '../../params/cart-store';
import { StatefullService } from '../../state/statefull-service';
import { OrderStateService } from '../../table/order-state-service';
import { OrderType } from '../../type/order-type';
import { OrderTypeStateService } from '../../type/order-type-state-service';
import { CartAnalytics } from '../cart-analytics';
import { CartCalculation } from '../cart-calculation';
import { CartContents } from '../cart-contents';
import { OrderRequests } from '../order-requests';
import { OnlinePayment } from './online-payment';

const paymentFailed = 'Возникла ошибка при оплате заказа.<br>Попробуйте еще раз.';

/**
 * Makes an order of the cart, or more dishes for the open order of the guest's table.
 *
 * Once the platform has accepted an order (and, where it is paid online, the payment), the cart is emptied before
 * anything else happens, and nothing that goes wrong afterwards turns into a failure: the guest must not order twice.
 */
@Injectable({ providedIn: 'root' })
export class OrderPlacement {
  private readonly api = inject(ApiService);
  private readonly alert = inject(AlertService);
  private readonly nav = inject(NavService);
  private readonly variables = inject(VariablesStateService);
  private readonly statefull = inject(StatefullService);
  private readonly table = inject(OrderStateService);
  private readonly orderType = inject(OrderTypeStateService);
  private readonly cartStore = inject(CartStore);
  private readonly cartState = inject(CartStateService);
  private readonly contents = inject(CartContents);
  private readonly calculation = inject(CartCalculation);
  private readonly requests = inject(OrderRequests);
  private readonly analytics = inject(CartAnalytics);
  private readonly payment = inject(OnlinePayment);

  /** True when a new order was placed, and paid where it is paid online. */
  async placeOrder(keepType = false): Promise<boolean> {
    if (this.cartState.loadingOrder) return false;
    this.cartState.setLoadingOrder(true);
    try {
      await this.cartStore.updateOrderTime();
      return await this.place(keepType);
    } finally {
      this.cartState.setLoadingOrder(false);
    }
  }

  private async place(keepType: boolean): Promise<boolean> {
    if (this.isWorthNothing()) {
      void this.alert.error(this.variables.getVariable('order.error.nullOrderSum'));
      return false;
    }
    if (!this.isOrderOfTable) return this.placeNewOrder(keepType);
    if (!(await this.nav.openModal('RegDeskSubmitCart'))) return false;
    const orderId = this.table.getOrderId();
    return orderId ? this.addToOrder(orderId) : this.placeNewOrder(keepType);
  }

  private async placeNewOrder(keepType: boolean): Promise<boolean> {
    await this.statefull.settled();
    const request = this.requests.placeOrder(this.contents.requestItems());
    const choices = this.cartStore.cartParams;
    const order = await this.send(request);
    if (!order) return false;

    void quietly(() => this.analytics.orderPlaced(request, order, this.contents.cart, choices));
    if (this.table.getIsMobileOrderActive()) this.table.setOrderId(order.order_id);
    if (order.continue_payment) return this.processContinuePayment(choices.orderType, order);
    await this.finishOrderProcessing(choices.orderType, order, keepType);
    return true;
  }

  /** A refused order loses its promo code, so the cart is calculated anew before the guest can order again. */
  private async send(request: PlaceOrderRequest): Promise<PlaceOrderReply | undefined> {
    try {
      return await this.api.shopPlaceOrder(request);
    } catch (error) {
      this.cartState.setPromocode('');
      void this.calculation.run();
      void this.alert.error(error);
      return undefined;
    }
  }

  /** Never counts as a new order. */
  private async addToOrder(order_id: Id): Promise<false> {
    try {
      const { type } = await this.statefull.get();
      const request = this.requests.placeOrder(this.contents.requestItems());
      await this.api.shopEditOrder({ ...request, order_id, order_type: OrderType.getCodeByValue(type) });
    } catch (error) {
      void this.alert.alert('', (error as ApiError).error_description);
      return false;
    }
    await this.finishAtTable(true);
    return false;
  }

  private async processContinuePayment(
    orderType: OrderType | null,
    order: PlaceOrderReply,
  ): Promise<boolean> {
    if (!(await this.payment.pay(order))) {
      void this.alert.error(paymentFailed);
      return false;
    }
    this.emptyCart(false);
    void quietly(() => this.analytics.orderPaid(order.order_id));
    await this.showResult(orderType, order, 'medium-height');
    await quietly(() => this.nav.main());
    return true;
  }

  private async finishOrderProcessing(
    orderType: OrderType | null,
    order: PlaceOrderReply,
    keepType: boolean,
  ) {
    if (this.isOrderOfTable) return this.finishAtTable(keepType);
    this.emptyCart(keepType);
    return this.showResult(orderType, order);
  }

  private async finishAtTable(keepType: boolean) {
    this.emptyCart(keepType);
    await quietly(() => this.nav.openModal('RegDeskAcceptedOrder'));
    await quietly(() => this.nav.shop());
  }

  private emptyCart(keepType: boolean) {
    this.contents.clear(keepType);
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

  /** What the guest orders at a table joins the table's order. */
  private get isOrderOfTable(): boolean {
    return this.table.getIsMobileOrderActive() && this.table.getOrderState().isAddOrderAllow;
  }

  /** A booking may cost nothing. Without a calculation the platform decides. */
  private isWorthNothing(): boolean {
    const { purchaseAmount } = this.cartState.calcedCart;
    return purchaseAmount != null && purchaseAmount <= 0 && !this.orderType.type?.isBooking;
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
