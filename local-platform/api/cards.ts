import { randomInt, randomUUID } from 'node:crypto';
import { kopecks } from '../counting/money.ts';
import type { Buyer } from '../guests/buyers.ts';
import { openPayment, paymentOf } from '../guests/payments.ts';
import { buyerOf, Refusal, textOf, type Call, type Handlers } from './call.ts';

export function addCard(buyer: Buyer) {
  buyer.cards.push({
    id: randomUUID(),
    card_type: 'visa',
    card_number: `427600******${randomInt(1000, 10_000)}`,
    is_recurrent: true,
  });
}

/** A card is tried out with one rouble, on the same page of the bank. */
function registerCard(call: Call) {
  const buyer = buyerOf(call);
  const payment = openPayment('Привязка карты', kopecks(1), () => addCard(buyer));
  return { payment_id: payment.id, url: `${call.origin}/outside/bank/${payment.id}` };
}

function deleteCard(call: Call) {
  const buyer = buyerOf(call);
  buyer.cards = buyer.cards.filter(({ id }) => id !== call.body['card_id']);
  return {};
}

function statusOfPayment({ body }: Call) {
  const payment = paymentOf(textOf(body, 'payment_id'));
  if (!payment) throw new Refusal('Такого платежа нет');
  return { status: payment.status };
}

export const cardEndpoints = {
  'acquiring-client-buyer-card-list': (call) => ({ data: buyerOf(call).cards }),
  'acquiring-card-registration-url': registerCard,
  'acquiring-card-delete': deleteCard,
  'acquiring-payment-status': statusOfPayment,
} satisfies Handlers;
