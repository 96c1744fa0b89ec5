import { venues } from '../cafe/places.ts';
import { salePoint } from '../cafe/sale-points.ts';
import { rubles } from '../counting/money.ts';
import { newMessage } from '../guests/messages.ts';
import { buyerOf, Refusal, requiredText, type Call, type Handler } from './call.ts';

/** The QR codes on the tables of the first café read "table-1" to "table-12". */
function registerTable(call: Call) {
  buyerOf(call);
  const code = requiredText(call.body, 'code_qr', 'Наведите камеру на код на столе');
  const number = Number(/^table-(\d+)$/.exec(code)?.[1]);
  const [venue] = venues;
  if (!venue || !(number >= 1 && number <= 12)) throw new Refusal('Такого столика у нас нет');
  call.device.table = code;
  return {
    table_id: String(number),
    table_title: `Стол ${number}`,
    showcase_id: 1,
    physical_sale_point: salePoint(venue, call.origin),
  };
}

function bill(call: Call) {
  const order = buyerOf(call).orders.find(({ id }) => id === Number(call.body['order_id']));
  if (!order) throw new Refusal('Заказ ещё не оформлен');
  return {
    items: order.cart.lines.map(({ dish, count, amount }) => ({
      name: dish.name,
      count,
      amount: rubles(amount),
    })),
    payment_amount: rubles(order.cart.payment),
  };
}

function callWaiter(call: Call) {
  if (!call.device.table) throw new Refusal('Сначала отсканируйте код на столе');
  buyerOf(call).messages.unshift(newMessage('Официант уже идёт к вам', call.now));
  return {};
}

export const tableEndpoints: Record<string, Handler> = {
  'register-table': registerTable,
  'close-table': ({ device }) => {
    device.table = null;
    return {};
  },
  'get-order': bill,
  'call-waiter': callWaiter,
};
