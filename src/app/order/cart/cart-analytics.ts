import { inject, Injectable } from '@angular/core';
import { amountOf } from '../../core/formatting/hundredths';
import { EcomGoal } from '../../core/marketing/ecom-goal';
import { MetricaService } from '../../core/marketing/metrica-service';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import type { PlaceOrderReply, PlaceOrderRequest } from '../../core/records/cart';
import type { ShopProduct } from '../../core/records/catalog';
import type { Id } from '../../core/records/common';
import { CartStateService } from '../cart-state/cart-state-service';
import type { OrderCart } from '../cart-state/order-cart';
import type { CartParams } from '../params/cart-params';
import { boughtUnits, cartState, orderStatus, placeOrderGoal } from './analytics-records';

/** Tells marketing and analytics what happens to the cart. Only what the guest does counts as adding or removing. */
@Injectable({ providedIn: 'root' })
export class CartAnalytics {
  private readonly orvik = inject(OrvikIntegrationService);
  private readonly metrica = inject(MetricaService);
  private readonly cartStateService = inject(CartStateService);

  cartChanged(cart: OrderCart) {
    const { sum, count } = cart;
    const payload = { code: 'cart.state', payload: { sum, items_count: count } };
    this.orvik.dispatchEvent('client_event', { payload });
    const { discountTesmaro } = this.cartStateService.calcedCart;
    this.orvik.getEvents().cartState(cartState(cart, amountOf(discountTesmaro)));
  }

  productAdded({ id, name, price_unit, price, type }: ShopProduct) {
    this.orvik.getEvents().goal(EcomGoal.AddProductToCart, {
      item_id: id,
      item_name: name,
      item_price_unit: price_unit,
      item_price: price,
      item_type: type,
    });
  }

  unitsAdded({ id, name }: Pick<ShopProduct, 'id' | 'name'>) {
    void this.metrica.addCartItem(id, name);
  }

  unitsRemoved({ id, name }: ShopProduct) {
    void this.metrica.removeCartItem(id, name);
  }

  orderPlaced(request: PlaceOrderRequest, order: PlaceOrderReply, cart: OrderCart, choices: CartParams) {
    this.orvik.getEvents().goal(EcomGoal.PlaceOrder, placeOrderGoal(request, order, cart, choices));
    this.orvik.getEvents().orderStatus(orderStatus(request, order, cart, choices));
    void this.metrica.event(this.metrica.map['order_has_created']);
    void this.metrica.buyItems(boughtUnits(cart, order.order_id));
  }

  orderPaid(orderId: Id) {
    this.orvik.getEvents().goal(EcomGoal.PayOrder, { item_id: orderId });
  }
}
