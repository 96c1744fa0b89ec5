/*
 * Renders the rows of an order against a cart test bed with a fixed clock and compares the text
 * the guest would read. Each test fills the shared state services first, then creates a component,
 * sets its inputs and waits for it to settle. Covered are the time row, the note for day orders,
 * the bar of order types and the change field.
 */
import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../../testing/cart-test-bed';
import { CLOCK } from '../../../core/platform/clock';
import { CartStateService } from '../../../order/cart-state/cart-state-service';
import { ShopSettingsStore } from '../../../order/settings/shop-settings-store';
import { OrderDateTimeStateService } from '../../../order/time/order-date-time-state-service';
import { OrderType } from '../../../core/records/order-type';
import { OrderTypeStateService } from '../../../order/type/order-type-state-service';
import { ChangeField } from './change-field';
import { DayOrderNote } from './day-order-note';
import { type OrderRowTexts, pageRowTexts, sheetRowTexts } from './order-row-texts';
import { OrderTypeBar } from './order-type-bar';
import { TimeRow } from './time-row';

describe('the rows of an order', () => {
  let around: ReturnType<typeof cartTestBed>;
  let settings: ShopSettingsStore;

  beforeEach(() => {
    around = cartTestBed();
    // The clock stands at 14:00 on a Sunday. The string has no zone and is read as local time, so
    // the expected hours hold on any machine. This must precede the first inject, after which the
    // test module can no longer be configured.
    TestBed.configureTestingModule({
      providers: [{ provide: CLOCK, useValue: () => new Date('2026-12-20T14:00') }],
    });
    settings = TestBed.inject(ShopSettingsStore);
  });

  // The interval is checked with both sets of texts, since page and sheet take the word before the
  // start from different keys. In the last case the shop takes orders for days, so the hours drop
  // out and the day stands alone.
  it.each<[string, 'time' | 'interval', OrderRowTexts, boolean]>([
    ['20.12.2026 в 14:30', 'time', pageRowTexts, false],
    ['20.12.2026 c 14:00 до 15:00', 'interval', pageRowTexts, false],
    ['20.12.2026 с 14:00 до 15:00', 'interval', sheetRowTexts, false],
    ['20.12.2026', 'interval', pageRowTexts, true],
  ])('say when: %s', async (text, delivery_type, keys, ordersForDays) => {
    around.rules.ordersForDays = ordersForDays;
    settings.setData({ delivery_type });
    // 20 December 2026 is a Sunday, so the day of the order has an entry.
    settings.setFullDeliveryTime({ sun: {} });
    const orderTime = TestBed.inject(OrderDateTimeStateService);
    orderTime.setDate(new Date('2026-12-20T14:30'));
    if (delivery_type === 'interval') {
      // Only the hours of the period reach the row: the expected day is that of setDate, not the
      // one in 2020.
      orderTime.setIntervalPeriod({ start_period: '2020-01-01T14:00', end_period: '2020-01-01T15:00' });
    }
    const row = TestBed.createComponent(TimeRow);
    row.componentRef.setInput('keys', keys);
    await row.whenStable();
    expect(row.nativeElement.querySelector('.value').textContent).toBe(text);
  });

  // The second and third cases share a date and differ only in the opening hours. With null in
  // their place the note falls back to the general sentence instead of naming 10:00 the next day.
  it.each([
    ['soon', '2026-12-20T14:30', {}, 'Заказ будет готов через 10 минут'],
    ['when the café opens again', '2026-12-21T10:00', {}, 'Заказ будет готов 21.12.2026 в 10:00'],
    ['soon, whenever another café opens', '2026-12-21T10:00', null, 'Заказ будет готов через 10 минут'],
  ])('say where nobody chooses a time that it is ready %s', async (_when, date, hours, text) => {
    around.rules.ordersForDays = true;
    settings.setData({ delivery_type: 'time' });
    settings.setFullDeliveryTime(hours);
    TestBed.inject(OrderDateTimeStateService).setDate(new Date(date));
    const note = TestBed.createComponent(DayOrderNote);
    note.componentRef.setInput('keys', pageRowTexts);
    await note.whenStable();
    expect(note.nativeElement.textContent.trim()).toBe(text);
  });

  it('let the guest choose the only type that is left, when theirs has gone', async () => {
    // Take-away is the only type enabled and none is chosen, so the bar has to offer a button even
    // for a single type.
    settings.setData({ is_take_away_enabled: true });
    const bar = TestBed.createComponent(OrderTypeBar);
    await bar.whenStable();
    const button: HTMLButtonElement = bar.nativeElement.querySelector('button');
    expect(button.getAttribute('aria-pressed')).toBe('false');
    button.click();
    await bar.whenStable();
    expect(bar.nativeElement.textContent.trim()).toBe('Самовывоз');
    // Once the type is chosen there is nothing left to choose between, and the name stands as
    // plain text.
    expect(bar.nativeElement.querySelector('button')).toBeNull();
  });

  it('take the note that needs change', async () => {
    // The numeric key 100 becomes the string '100', the form in which ChangeField looks for it.
    settings.setData({ allow_set_change: true, payment_types: { 100: 'x' } });
    TestBed.inject(OrderTypeStateService).setType(new OrderType(OrderType.TYPE_DELIVERY));
    const state = TestBed.inject(CartStateService);
    state.setPaymentType('100');
    const row = TestBed.createComponent(ChangeField);
    row.componentRef.setInput('label', pageRowTexts.changeFrom);
    row.componentRef.setInput('placeholder', pageRowTexts.changePlaceholder);
    await row.whenStable();

    const field: HTMLInputElement = row.nativeElement.querySelector('input');
    // Replaces the whole text and fires the event that the field listens to. Dispatching is
    // synchronous, so what is shown and what is stored can be read right after.
    const type = (text: string) => {
      field.value = text;
      field.dispatchEvent(new Event('input'));
      return [field.value, state.changeFrom];
    };
    expect(type('500')).toEqual(['500', 500]);
    expect(type('5 000 ₽')).toEqual(['5000', 5000]);
    // Twelve digits are cut to ten. The stored value is then a string, while the shorter entries
    // above are stored as numbers.
    expect(type('123456789012')).toEqual(['1234567890', '1234567890']);
    expect(type('')).toEqual(['', '']);

    // Cash is still chosen and on offer here; switching off the setting is enough to hide the
    // field.
    settings.setData({ allow_set_change: false, payment_types: { 100: 'x' } });
    await row.whenStable();
    expect(row.nativeElement.querySelector('input')).toBeNull();
  });
});
