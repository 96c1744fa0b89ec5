import { amountOf } from '../../core/formatting/hundredths';
import { showDate } from '../../core/formatting/dates';
import { readJson } from '../../core/outside/read-json';
import type { IntervalPeriod } from '../../core/records/cart';
import type { Amount, Id } from '../../core/records/common';
import type { OrderHistoryItem, PurchaseHistoryItem, PurchaseLine } from '../../core/records/history';

/** What a card of the history tells, whichever of the two lists its row comes from. */
export interface HistoryEntry {
  id: Id;
  /** A tap opens its details, if it has any yet. */
  purchaseId: Id | null;
  /** It was placed in the app. */
  isOrder: boolean;
  /** The order in the app that can be had once more. */
  repeatedId: Id | null;
  date: string;
  /** Only orders of the app have one. */
  number: string;
  bonuses: number;
  /** For an order that is still on its way. */
  deliveryTime: string;
  lines: PurchaseLine[];
  status: string;
  amount: Amount;
}

const inProgress = 1;
const completed = 2;

const day = 'dd.MM.yyyy';
const dayAndTime = 'dd.MM.yyyy HH:mm';

export function entryOfOrder(order: OrderHistoryItem): HistoryEntry {
  const isInProgress = isOnItsWay(order);
  return {
    ...entryOf(order),
    purchaseId: order.purchase_id || null,
    isOrder: true,
    repeatedId: isCompleted(order) ? order.id : null,
    date: showDate(order.date, isInProgress ? dayAndTime : day),
    number: numberOf(order),
    deliveryTime: isInProgress ? deliveryTimeOf(order) : '',
  };
}

export function entryOfPurchase(purchase: PurchaseHistoryItem): HistoryEntry {
  const { order_id } = purchase;
  return {
    ...entryOf(purchase),
    purchaseId: purchase.id,
    isOrder: !!order_id,
    repeatedId: (isCompleted(purchase) && order_id) || null,
    date: showDate(purchase.date, day),
    number: order_id ? numberOf(purchase) : '',
    deliveryTime: '',
  };
}

/** The restaurant knows the order by the number of its own system, if it has one. */
export function numberOf(order: { external_order_code?: string; order_code?: string }): string {
  return order.external_order_code || order.order_code || '';
}

export const isCompleted = ({ status }: { status: number }) => Number(status) === completed;

const isOnItsWay = ({ status }: { status: number }) => Number(status) === inProgress;

function entryOf(row: OrderHistoryItem | PurchaseHistoryItem) {
  return {
    id: row.id,
    // Promised, but not there yet.
    bonuses: isOnItsWay(row) ? 0 : amountOf(row.write_on_bonus),
    lines: row.items_as_objects ?? [],
    status: row.status_name,
    amount: row.payment_amount,
  };
}

function deliveryTimeOf({ delivery_date, interval_period }: OrderHistoryItem): string {
  if (!interval_period) return showDate(delivery_date, dayAndTime);
  return [showDate(delivery_date, day), periodInWords(interval_period)].filter(Boolean).join(' ');
}

/** "14:00 - 15:00". */
function periodInWords(period: string): string {
  const { start_period, end_period } = readJson<IntervalPeriod>(period) ?? {};
  return [start_period, end_period]
    .map((end) => showDate(end, 'HH:mm'))
    .filter(Boolean)
    .join(' - ');
}
