import type { BoughtItem } from '../../core/marketing/app-metrica-plugin';
import type { PlaceOrderReply, PlaceOrderRequest } from '../../core/records/cart';
import type { Id } from '../../core/records/common';
import type { OrderCart } from '../cart-state/order-cart';
import type { CartParams } from '../params/cart-params';
import type { OrderType } from '../../core/records/order-type';

type PaymentType = 'CASH' | 'CARD_ONLINE' | 'CARD_COURIER';

const currency = 'RUB';

export function cartState(cart: OrderCart, discount: number) {
  return { sum: cart.sum, discount, currency, items: itemsOf(cart) };
}

export function placeOrderGoal(
  { phone, date, payment_type, promocodeText, items }: PlaceOrderRequest,
  { order_id }: PlaceOrderReply,
  { sum }: OrderCart,
  { orderType, deliveryAddressId, orderSalePoint }: CartParams,
) {
  return {
    item_id: order_id,
    phone,
    date,
    payment_type,
    promocode: promocodeText,
    order_type: orderType?.value,
    address: orderType?.isDelivery ? deliveryAddressId : orderSalePoint?.id,
    sum,
    items: items.map(({ id, count }) => ({ item_id: id, item_quantity: count })),
  };
}

export function orderStatus(
  { phone, date, payment_type, promocodeText }: PlaceOrderRequest,
  { order_id, discount_tesmaro }: PlaceOrderReply,
  cart: OrderCart,
  { orderType }: CartParams,
) {
  return {
    order_id,
    status: 'IN_PROCESSING',
    phone,
    payment: {
      type: paymentTypeOf(payment_type),
      sum: cart.sum,
      discount: discount_tesmaro,
      currency,
      promocode: promocodeText,
    },
    delivery: deliveryOf(orderType, date),
    items: itemsOf(cart),
  };
}

/** One record for each unit that was bought, and one for a part of a unit. */
export function boughtUnits({ products }: OrderCart, orderId: Id): BoughtItem[] {
  return Object.values(products).flatMap(({ product: { id, name }, count }) =>
    Array.from({ length: Math.ceil(count) }, () => ({ id, productName: name, orderId })),
  );
}

function itemsOf({ products }: OrderCart) {
  return Object.values(products).map(({ product, count }) => ({
    item_id: product.external_id ?? null,
    item_name: product.name,
    price: product.price,
    quantity: count,
  }));
}

function paymentTypeOf(code: PlaceOrderRequest['payment_type']): PaymentType {
  if (['200', '400', '500'].includes(code)) return 'CARD_ONLINE';
  return code === '300' ? 'CARD_COURIER' : 'CASH';
}

function deliveryOf(orderType: OrderType | null, date: string | null) {
  if (orderType?.isDelivery) return { type: 'DELIVERY', date };
  return orderType?.isTakeAway ? { type: 'PICKUP', date } : null;
}
