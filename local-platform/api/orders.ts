import type { PlaceOrderReply } from '../../src/app/core/records/cart.ts';
import { venues } from '../cafe/places.ts';
import { after, localText, minutes } from '../cafe/time.ts';
import { rubles } from '../counting/money.ts';
import { levelOf, type Buyer } from '../guests/buyers.ts';
import { bonusesFor } from '../guests/levels.ts';
import { numbered, type Order } from '../guests/orders.ts';
import { openPayment } from '../guests/payments.ts';
import { spendBonuses } from '../guests/wallet.ts';
import { addCard } from './cards.ts';
import { buyerOf, recordOf, Refusal, requiredText, textOf, type Call, type Handler } from './call.ts';
import { countRequest } from './cart.ts';

const paymentTypes = { cash: '100', online: '200', courier: '300' };

function placeOrder(call: Call): Omit<PlaceOrderReply, 'success'> {
  const { body, origin, now } = call;
  const buyer = buyerOf(call);
  requiredText(body, 'phone', 'Укажите телефон, чтобы мы могли сообщить о заказе');
  const paymentType = textOf(body, 'payment_type');
  if (!Object.values(paymentTypes).includes(paymentType)) throw new Refusal('Выберите способ оплаты');

  const order = orderFrom(call);
  const accept = () => acceptOrder(buyer, order, now);
  const reply = replyFor(order);
  if (paymentType !== paymentTypes.online || buyer.cards.some(({ id }) => id === body['card_id'])) {
    accept();
    return reply;
  }

  const payment = openPayment(`Заказ ${order.code} в кафе «Фенек»`, order.cart.payment, () => {
    accept();
    if (body['allowCardBinding'] === true) addCard(buyer);
  });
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
  const { cart, request } = countRequest(call, 'write_off_bonus');
  if (!cart.canOrder) throw new Refusal(cart.errors[0] ?? 'Корзина пуста');
  const { type, address_id, takeaway_physical_sale_point_id } = device.choices;
  const address = buyer.addresses.find(({ id }) => id === address_id);
  if (type === 'delivery' && !address) throw new Refusal('Укажите адрес доставки');

  const venueId = request.salePointId ?? takeaway_physical_sale_point_id;
  const wished = new Date(textOf(body, 'date'));
  const soon = after(now, minutes(type === 'delivery' ? 60 : 30));
  const interval = recordOf(body['interval_period']);
  return numbered({
    cart,
    placedAt: now,
    readyAt: isNaN(wished.getTime()) ? soon : wished,
    type: type === 'delivery' ? 'delivery' : 'takeaway',
    venue: venues.find(({ id }) => id === venueId),
    ...(type === 'delivery' && { address }),
    ...(interval['start_period'] ? { interval } : {}),
    earned: bonusesFor(cart.payment - cart.delivery, levelOf(buyer, now)),
    rewarded: false,
  });
}

/** From here on the kitchen knows of it: it stands in the history, its bonuses and presents are gone. */
function acceptOrder(buyer: Buyer, order: Order, now: Date) {
  buyer.orders.unshift(order);
  spendBonuses(buyer.wallet, order.cart.writeOff, now);
  for (const dishId of order.cart.presents) {
    const used = buyer.presents.findIndex((present) => present.dishId === dishId && present.channel !== 2);
    buyer.presents.splice(used, 1);
  }
}

function replyFor({ id, code, cart, readyAt, interval }: Order): Omit<PlaceOrderReply, 'success'> {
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

export const orderEndpoints: Record<string, Handler> = { 'shop-place-order': placeOrder };
