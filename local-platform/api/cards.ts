/*
 * Keeps the bank cards of a guest and tells how a payment stands. Registration opens a payment of
 * one rouble and hands out the address of its page; the card joins the guest's list only when the
 * payment runs the callback given to it. Listing and deleting then work on that same list.
 */
import { randomUUID } from 'node:crypto';
import { kopecks } from '../counting/money.ts';
import type { Buyer } from '../guests/buyers.ts';
import { openPayment, paymentOf } from '../guests/payments.ts';
import { buyerOf, Refusal, textOf, type Call, type Handlers } from './call.ts';

/** What the first digits of a card tell. */
const kinds: [kind: string, start: RegExp][] = [
  ['VISA', /^4/],
  ['MASTERCARD', /^5/],
  ['MIR', /^220/],
  ['JCB', /^35/],
];

/**
 * Only a masked number is kept: 4111 1111 1111 1234 becomes 411111******1234 with the type VISA. A
 * number that fits none of the known beginnings gets an empty type. The newest card stands first.
 */
export function addCard(buyer: Buyer, cardNumber: string) {
  const digits = cardNumber.replace(/\D/g, '');
  buyer.cards.unshift({
    id: randomUUID(),
    card_type: kinds.find(([, start]) => start.test(digits))?.[0] ?? '',
    card_number: `${digits.slice(0, 6)}******${digits.slice(-4)}`,
    is_recurrent: true,
  });
}

function cardList(call: Call) {
  const { cards } = buyerOf(call);
  // Without only_recurrent in the body the whole list goes out; with it, only cards marked
  // is_recurrent.
  return { data: cards.filter(({ is_recurrent }) => is_recurrent || !call.body['only_recurrent']) };
}

/** A card is tried out with one rouble, on the same page of the bank. */
function registerCard(call: Call) {
  const buyer = buyerOf(call);
  // The callback holds on to the buyer found now, so the card goes to this guest even if somebody
  // else is logged in on the device by then.
  const payment = openPayment('Привязка карты', kopecks(1), (card) => addCard(buyer, card));
  return { payment_id: payment.id, url: `${call.origin}/outside/bank/${payment.id}` };
}

function deleteCard(call: Call) {
  const buyer = buyerOf(call);
  // An id that is not in the list changes nothing and is still answered as a success.
  buyer.cards = buyer.cards.filter(({ id }) => id !== call.body['card_id']);
  return {};
}

function statusOfPayment({ body }: Call) {
  const payment = paymentOf(textOf(body, 'payment_id'));
  if (!payment) throw new Refusal('Такого платежа нет');
  return { status: payment.status };
}

export const cardEndpoints = {
  'acquiring-client-buyer-card-list': cardList,
  'acquiring-card-registration-url': registerCard,
  'acquiring-card-delete': deleteCard,
  'acquiring-payment-status': statusOfPayment,
} satisfies Handlers;
