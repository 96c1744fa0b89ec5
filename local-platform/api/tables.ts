import { venues } from '../cafe/places.ts';
import { salePoint } from '../cafe/sale-points.ts';
import type {
  RegisterTableReply,
  TableBillReply,
  TableStatusReply,
} from '../../src/app/core/records/tables.ts';
import { after, minutes } from '../cafe/time.ts';
import { rubles } from '../counting/money.ts';
import type { TableVisit } from '../guests/devices.ts';
import { newMessage } from '../guests/messages.ts';
import { buyerOf, Refusal, requiredText, textOf, type Call, type Handlers, type Payload } from './call.ts';

const question = '1';
/** By then the waiter has come and taken the money. */
const timeToPay = minutes(1);

/** The QR codes on the tables of the first café read "table-1" to "table-12". */
function registerTable(call: Call): Payload<RegisterTableReply> {
  buyerOf(call);
  const code = requiredText(call.body, 'code_qr', 'Наведите камеру на код на столе');
  const number = Number(/^table-(\d+)$/.exec(code)?.[1]);
  const [venue] = venues;
  if (!venue || !(number >= 1 && number <= 12)) throw new Refusal('Такого столика у нас нет');
  call.device.table = { code, since: call.now };
  return {
    table_id: String(number),
    table_title: `Стол ${number}`,
    showcase_id: 1,
    physical_sale_point: salePoint(venue, call),
  };
}

function tableStatus({ body, device, now }: Call): Payload<TableStatusReply> {
  const { table } = device;
  return { is_closed: table?.code !== textOf(body, 'code_qr') || isPaid(table, now) };
}

/** Whoever has ordered pays first. */
function leaveTable({ device, now }: Call) {
  const { table, loggedIn } = device;
  const hasOrdered = table && loggedIn?.orders.some(({ placedAt }) => placedAt >= table.since);
  if (hasOrdered && !isPaid(table, now)) throw new Refusal('Невозможно закрыть стол');
  device.table = null;
  return {};
}

const isPaid = ({ billAskedAt }: TableVisit, now: Date): boolean =>
  billAskedAt !== undefined && after(billAskedAt, timeToPay) <= now;

function bill(call: Call): Payload<TableBillReply> {
  const order = buyerOf(call).orders.find(({ id }) => id === Number(call.body['order_id']));
  if (!order) throw new Refusal('Заказ ещё не оформлен');
  return {
    items: order.cart.lines.map(({ dish, count, amount }) => ({
      name: dish.name,
      count,
      sum: rubles(amount),
    })),
    payment_amount: rubles(order.cart.payment),
  };
}

function callWaiter(call: Call) {
  const { table } = call.device;
  if (!table) throw new Refusal('Сначала отсканируйте код на столе');
  if (textOf(call.body, 'type') !== question) table.billAskedAt = call.now;
  buyerOf(call).messages.unshift(newMessage('Официант уже идёт к вам', call.now));
  return {};
}

export const tableEndpoints = {
  'register-table': registerTable,
  'get-table-status': tableStatus,
  'close-table': leaveTable,
  'get-order': bill,
  'call-waiter': callWaiter,
} satisfies Handlers;
