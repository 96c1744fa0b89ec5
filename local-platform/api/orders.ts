/*
 * Turns the counted cart into an order and puts it into the buyer's history. orderFrom builds the
 * order, and acceptOrder stores it and takes the spent bonuses and presents. For an online payment
 * without a saved card that last step waits in the callback given to openPayment. addToOrder goes
 * another way: it counts a new cart and joins it to an order already in the history.
 */
import type { PlaceOrderReply } from '../../src/app/core/records/cart.ts';
import { venues } from '../cafe/places.ts';
import { after, localText, minutes, readMoment } from '../cafe/time.ts';
import { together, type Cart } from '../counting/cart.ts';
import { rubles } from '../counting/money.ts';
import { levelOf, type Buyer } from '../guests/buyers.ts';
import { bonusesFor } from '../guests/levels.ts';
import { numbered, orderTypes, type Order } from '../guests/orders.ts';
import { openPayment } from '../guests/payments.ts';
import { spendBonuses } from '../guests/wallet.ts';
import { addCard } from './cards.ts';
import {
  buyerOf,
  recordOf,
  Refusal,
  requiredText,
  textOf,
  type Call,
  type Handlers,
  type Payload,
} from './call.ts';
import { countRequest } from './cart.ts';

const paymentTypes = { cash: '100', online: '200', courier: '300' };

function placeOrder(call: Call): Payload<PlaceOrderReply> {
  const { body, origin, now } = call;
  const buyer = buyerOf(call);
  requiredText(body, 'phone', 'Укажите телефон, чтобы мы могли сообщить о заказе');
  const paymentType = textOf(body, 'payment_type');
  if (!Object.values(paymentTypes).includes(paymentType)) throw new Refusal('Выберите способ оплаты');

  const order = orderFrom(call);
  // Kept as a function because it may run later, from the payment. It still uses the `now` of the
  // request that placed the order.
  const accept = () => acceptOrder(buyer, order, now);
  const reply = replyFor(order);
  // Cash, payment to the courier and a card the buyer already has need no bank page, so the order
  // is accepted at once.
  if (paymentType !== paymentTypes.online || buyer.cards.some(({ id }) => id === body['card_id'])) {
    accept();
    return reply;
  }

  // Until this callback runs, the order isn't in the history and no bonuses or presents have been
  // taken, so a payment left unfinished costs the guest nothing. The new card is kept only if the
  // guest allowed it.
  const payment = openPayment(`Заказ ${order.code} в кафе «Фенек»`, order.cart.payment, (card) => {
    accept();
    if (body['allowCardBinding'] === true) addCard(buyer, card);
  });
  // `reply` has to be spread first, since it brings `continue_payment: false`, which is overridden
  // here.
  return {
    ...reply,
    continue_payment: true,
    payment_id: payment.id,
    payment_url: `${origin}/outside/bank/${payment.id}`,
  };
}

function orderFrom(call: Call): Order {
  const { body, device, now } = call;
  const buyer = buyerOf(call);
  const { cart, salePointId } = orderedCart(call);
  const { address_id, takeaway_physical_sale_point_id } = device.choices;
  // A missing or unknown type counts as takeaway.
  const type = orderTypes.find((name) => name === device.choices.type) ?? 'takeaway';
  const address = buyer.addresses.find(({ id }) => id === Number(address_id));
  if (type === 'delivery' && !address) throw new Refusal('Укажите адрес доставки');

  // The café counted with the cart wins over the one chosen for takeaway. If neither fits a known
  // venue, the order simply has no `venue`.
  const venueId = salePointId ?? Number(takeaway_physical_sale_point_id);
  // Dishes for a table are cooked at once, whatever else the app says.
  const wished = readMoment(type === 'in_institution' ? '' : textOf(body, 'date'));
  // Used when no readable time was asked for: an order placed at 12:00 is due at 13:00 if
  // delivered, otherwise at 12:30.
  const soon = after(now, minutes(type === 'delivery' ? 60 : 30));
  const interval = recordOf(body['interval_period']);
  // Bonuses are earned on the food alone: of a payment of 1200 with 200 for delivery, 1000 counts.
  // The address goes in only for a delivery, and the interval only if it has a start.
  return numbered({
    cart,
    placedAt: now,
    readyAt: isNaN(wished.getTime()) ? soon : wished,
    type,
    venue: venues.find(({ id }) => id === venueId),
    ...(type === 'delivery' && { address }),
    ...(interval['start_period'] ? { interval } : {}),
    earned: bonusesFor(cart.payment - cart.delivery, levelOf(buyer, now)),
    rewarded: false,
  });
}

function orderedCart(call: Call): { cart: Cart; salePointId: number | null } {
  const { cart, request } = countRequest(call, 'write_off_bonus');
  // Only the first error is shown; a cart that can't be ordered yet names no error is reported as
  // empty.
  if (!cart.canOrder) throw new Refusal(cart.errors[0] ?? 'Корзина пуста');
  return { cart, salePointId: request.salePointId };
}

/** One more round for a table whose bill is still open. */
function addToOrder(call: Call): Payload<PlaceOrderReply> {
  const buyer = buyerOf(call);
  const order = buyer.orders.find(({ id }) => id === Number(call.body['order_id']));
  if (!order) throw new Refusal('Этот счёт уже закрыт');
  const { cart } = orderedCart(call);
  // Charge for the new round alone, before the carts are joined. The earlier cart was charged when
  // the order was accepted, so passing the joined one would take its bonuses and presents twice.
  takeWhatWasSpent(buyer, cart, call.now);
  order.cart = together(order.cart, cart);
  return replyFor(order);
}

/** From here on the kitchen knows of it, and it stands in the history. */
function acceptOrder(buyer: Buyer, order: Order, now: Date) {
  // Must run once per order: a second call would list the order twice and charge the wallet again.
  buyer.orders.unshift(order);
  takeWhatWasSpent(buyer, order.cart, now);
}

function takeWhatWasSpent(buyer: Buyer, { writeOff, presents }: Cart, now: Date) {
  spendBonuses(buyer.wallet, writeOff, now);
  // A copy, because the loop below crosses presents off, and the cart in the order must keep its
  // own list.
  const spent = [...presents];
  // Each present in the cart uses up one of the buyer's. If the cart has dishes 5, 5 and 7 and the
  // buyer holds 5, 5, 5 and 7, one 5 is left. Presents with channel 2 get -1, so they stay and
  // cross nothing off.
  buyer.presents = buyer.presents.filter(({ dishId, channel }) => {
    const place = channel === 2 ? -1 : spent.indexOf(dishId);
    if (place >= 0) spent.splice(place, 1);
    return place < 0;
  });
}

function replyFor({ id, code, cart, readyAt, interval }: Order): Payload<PlaceOrderReply> {
  return {
    order_id: id,
    order_code: code,
    discount_tesmaro: rubles(cart.discount),
    shipping_date: localText(readyAt),
    interval_period: interval ?? null,
    payment_amount: rubles(cart.payment),
    write_off_bonus: cart.writeOff,
    continue_payment: false,
  };
}

export const orderEndpoints = {
  'shop-place-order': placeOrder,
  'shop-edit-order': addToOrder,
} satisfies Handlers;
