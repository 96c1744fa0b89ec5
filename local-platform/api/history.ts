/*
 * Shows the guest their past orders: as short lists, in detail, and as a cart to order again. The
 * rows of both lists and the detail page build on historyItem, so a field added there appears in
 * all three. Everything is read from the logged-in guest's own orders, and the status is worked
 * out from the time of the call.
 */
import type {
  HistoryReply,
  OrderHistoryItem,
  PurchaseHistoryItem,
  PurchaseLine,
} from '../../src/app/core/records/history.ts';
import { cartProduct } from '../cafe/menu/products.ts';
import { localText } from '../cafe/time.ts';
import type { Line } from '../counting/lines.ts';
import { rubles } from '../counting/money.ts';
import { isReady, orderTypeCodes, type Order } from '../guests/orders.ts';
import { storedPicture } from '../pictures/store.ts';
import { buyerOf, Refusal, type Call, type Handlers, type Payload } from './call.ts';

const pageSize = 10;

/**
 * Cuts one page out of the orders and turns each into a row: offset 20 with limit 10 gives the
 * entries at indexes 20 to 29. A missing, unreadable or zero limit means pageSize, and the reply
 * repeats the limit that was used. An offset past the end gives an empty list.
 */
function pageOf<Item>({ body }: Call, orders: Order[], row: (order: Order) => Item): Page<Item> {
  const offset = Number(body['offset']) || 0;
  const limit = Number(body['limit']) || pageSize;
  return { list: orders.slice(offset, offset + limit).map(row), limit };
}

type Page<Item> = Payload<HistoryReply<Item>>;

function orderList(call: Call): Page<OrderHistoryItem> {
  // Purchases without an order type are left out here; purchaseList keeps them. The filter runs
  // before paging, so offset counts only the orders that remain.
  const orders = buyerOf(call).orders.filter(({ type }) => type);
  return pageOf(call, orders, (order) => ({
    ...historyItem(order, call),
    purchase_id: order.id,
    delivery_date: localText(order.readyAt),
    interval_period: order.interval ? JSON.stringify(order.interval) : null,
  }));
}

function purchaseList(call: Call): Page<PurchaseHistoryItem> {
  // For a purchase without a type, the && passes on the empty type itself, so order_id and
  // order_type carry no number or code.
  return pageOf(call, buyerOf(call).orders, (order) => ({
    ...historyItem(order, call),
    order_id: order.type && order.id,
    order_type: order.type && orderTypeCodes[order.type],
    physical_sale_point_id: order.venue?.id ?? null,
    physical_sale_point_name: order.venue?.name ?? null,
    items: order.cart.lines.map(({ dish }) => dish.name),
  }));
}

function historyItem(order: Order, { now, origin }: Call) {
  // Readiness is asked anew on each call and not stored, so an order turns from 1 to 2 without
  // anything having to update it.
  const ready = isReady(order, now);
  return {
    id: order.id,
    status: ready ? 2 : 1,
    status_name: ready ? 'Выполнен' : 'Готовим',
    date: localText(order.placedAt),
    order_code: order.code,
    payment_amount: rubles(order.cart.payment),
    write_on_bonus: order.earned,
    items_as_objects: order.cart.lines.map((line) => historyLine(line, origin)),
  };
}

function historyLine({ dish, count, amount }: Line, origin: string): PurchaseLine {
  // The price of one unit is worked back from the line's amount and rounded before conversion. An
  // amount of 1000 for 3 pieces gives 333 each, so price times quantity may differ a little from
  // amount. images_url is a list written as JSON text, not a list.
  return {
    name: dish.name,
    unit_type: dish.weighed ? 'weight' : 'piece',
    quantity: count,
    price: rubles(Math.round(amount / count)),
    amount: rubles(amount),
    images_url: JSON.stringify([storedPicture(origin, `dishes/${dish.id}`)]),
  };
}

function purchaseInfo(call: Call) {
  const order = orderOf(call, 'purchase_id');
  const { cart, address, type } = order;
  const lines = cart.lines.map((line) => ({
    ...historyLine(line, call.origin),
    images: [storedPicture(call.origin, `dishes/${line.dish.id}`)],
  }));
  // Delivery is no line of the cart, so the detail page adds it as a last row, and only when it
  // cost something.
  const delivery = { name: 'Доставка', amount: rubles(cart.delivery), images: null };
  return {
    purchase: {
      ...historyItem(order, call),
      items: cart.delivery ? [...lines, delivery] : lines,
      discount: rubles(cart.discount),
      write_off_bonus: cart.writeOff,
    },
    order: type ? { id: order.id, order_code: order.code, delivery_address: address } : {},
  };
}

function copyOrder(call: Call) {
  const { lines } = orderOf(call, 'order_id').cart;
  // Splits the old order by what can be cooked: sold-out dishes go to skippedProducts, the rest to
  // the cart. The second filter compares the line objects themselves, so each line lands in
  // exactly one of the lists.
  const available = lines.filter(({ dish }) => !dish.soldOut);
  return {
    cart: available.map((line) => ({
      product: {
        ...cartProduct(line.dish, call.origin),
        ...(line.dish.kit && { kit_info: line.item.kit }),
      },
      ...chosenIn(line),
    })),
    skippedProducts: lines
      .filter((line) => !available.includes(line))
      .map(({ dish }) => cartProduct(dish, call.origin)),
  };
}

/** The cart of the app keeps what was chosen sorted by group. */
function chosenIn({ dish, item }: Line) {
  const amounts = item.modifiers?.groups ?? {};
  // Sorts the flat amounts back under the dish's groups. If group milk offers oat and soy and the
  // order holds oat: 2, the result is milk with oat: 2 and soy: 0. Amounts for modifiers that the
  // dish does not list are lost.
  const groups = (dish.extras?.groups ?? []).map(({ id, modifiers }) => [
    id,
    Object.fromEntries(modifiers.map((modifier) => [modifier.id, amounts[modifier.id] ?? 0])),
  ]);
  const modifiers = { single: item.modifiers?.single ?? {}, groups: Object.fromEntries(groups) };
  return { feature_id: item.feature_id, count: item.count, modifiers };
}

function orderOf(call: Call, field: string): Order {
  // The id may come as text, since Number makes 17 of '17'. A missing field gives NaN, which
  // equals nothing, and so ends in the refusal. Another guest's order number is refused in the
  // same way.
  const order = buyerOf(call).orders.find(({ id }) => id === Number(call.body[field]));
  if (!order) throw new Refusal('Такого заказа нет');
  return order;
}

export const historyEndpoints = {
  'order-list': orderList,
  'purchase-list': purchaseList,
  'purchase-info': purchaseInfo,
  'copy-order': copyOrder,
} satisfies Handlers;
