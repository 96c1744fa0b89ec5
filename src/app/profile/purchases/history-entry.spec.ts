/*
 * Checks how rows of the two history lists become card entries: delivery time, what can be
 * repeated, and the number shown. Both helpers start from one finished row, and each case
 * overrides only the fields it is about.
 */
import type { OrderHistoryItem, PurchaseHistoryItem } from '../../core/records/history';
import { entryOfOrder, entryOfPurchase } from './history-entry';

const row = {
  id: 7,
  status: 2,
  status_name: 'Выполнен',
  date: '2027-05-14 12:30:00',
  payment_amount: '930.00',
  items_as_objects: [],
};
/**
 * The ids 7 and 70 differ, so a mix-up of order and purchase would show.
 */
const order = (more: Partial<OrderHistoryItem>) => entryOfOrder({ ...row, purchase_id: 70, ...more });
const purchase = (more: Partial<PurchaseHistoryItem>) => entryOfPurchase({ ...row, ...more });

describe('the history', () => {
  it('tells of an order on its way when it will come', () => {
    const delivery_date = '2027-05-14 14:00:00';
    const period = { start_period: '2027-05-14 14:00:00', end_period: '2027-05-14 15:00:00' };
    const timeOf = (interval_period?: string, status = 1) =>
      order({ status, delivery_date, interval_period }).deliveryTime;
    expect(timeOf()).toBe('14.05.2027 14:00');
    // Both ends lie on the delivery date, which is told once, from `delivery_date`; the period
    // adds only the hours.
    expect(timeOf(JSON.stringify(period))).toBe('14.05.2027 14:00 - 15:00');
    // A period that can't be read leaves the day alone, without the 14:00 of `delivery_date`.
    expect(timeOf('soon')).toBe('14.05.2027');
    expect(timeOf(undefined, 2)).toBe('');
    // The 9 bonuses are only promised while the order is on its way, so the card tells 0.
    expect(order({ status: 1, write_on_bonus: 9 })).toMatchObject({
      date: '14.05.2027 12:30',
      bonuses: 0,
      repeatedId: null,
    });
  });

  it('repeats what was ordered in the app and is over', () => {
    expect(order({})).toMatchObject({
      purchaseId: 70,
      repeatedId: 7,
      date: '14.05.2027',
      amount: '930.00',
    });
    // Here 7 is the purchase itself, and the order to repeat is 5.
    expect(purchase({ order_id: 5 })).toMatchObject({ purchaseId: 7, repeatedId: 5, date: '14.05.2027' });
    expect(purchase({ order_id: 5, status: 1 }).repeatedId).toBeNull();
    expect(purchase({ order_id: null }).repeatedId).toBeNull();
    expect(order({ status: 3, status_name: 'Отменён' })).toMatchObject({
      status: 'Отменён',
      repeatedId: null,
    });
  });

  it('calls an order by the number that the restaurant knows', () => {
    expect(order({ order_code: 'Ф-1', external_order_code: '204' }).number).toBe('204');
    expect(purchase({ order_id: 5, order_code: 'Ф-1' }).number).toBe('Ф-1');
    // Without an `order_id` the code is left out, even though the row has one.
    expect(purchase({ order_code: 'Ф-1' }).number).toBe('');
  });
});
