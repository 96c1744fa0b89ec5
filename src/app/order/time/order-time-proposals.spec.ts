import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { OrgService } from '../../core/brands/org-service';
import { CLOCK } from '../../core/platform/clock';
import type { ShopSettings } from '../../core/records/shop-settings';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { StatefullService } from '../state/statefull-service';
import { OrderDateTimeStateService } from './order-date-time-state-service';
import { OrderTimeProposals } from './order-time-proposals';
import { OrderTimeService } from './order-time-service';
import type { OrderTimeResult } from './records';

const now = new Date(2024, 4, 3, 12, 7);

describe('OrderTimeProposals', () => {
  const orderTime = { updateOrderTime: vi.fn(), checkDateOnCorrect: vi.fn(), getNearestTimeValue: vi.fn() };
  const rules = { ordersForDays: false };
  let proposals: OrderTimeProposals;
  let settings: ShopSettingsStore;
  let dateTime: OrderDateTimeStateService;

  beforeEach(() => {
    rules.ordersForDays = false;
    Object.values(orderTime).forEach((method) => method.mockReset());
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: CLOCK, useValue: () => now },
        { provide: StatefullService, useValue: { set: vi.fn() } },
        { provide: OrderTimeService, useValue: orderTime },
        { provide: OrgService, useValue: { rules } },
      ],
    });
    proposals = TestBed.inject(OrderTimeProposals);
    settings = TestBed.inject(ShopSettingsStore);
    dateTime = TestBed.inject(OrderDateTimeStateService);
  });

  describe('a chosen time', () => {
    const date = new Date(2024, 4, 3, 18);
    const chosen = { date, isNearestTime: false, intervalPeriod: {} };

    beforeEach(() => dateTime.setDate(now));

    it.each([
      // accepted, nearest → result, time asked for, asked for the nearest
      [true, false, true, date, false],
      [false, false, false, now, true],
      [true, true, true, now, true],
    ])('accepted %s, nearest %s', async (isAccepted, isNearest, result, time, isNearestTime) => {
      orderTime.checkDateOnCorrect.mockReturnValue(isAccepted);
      orderTime.getNearestTimeValue.mockReturnValue(isNearest);
      expect(await proposals.checkAndChangeOrderTime(chosen)).toBe(result);
      expect(orderTime.updateOrderTime).toHaveBeenCalledWith(
        expect.objectContaining({ date: time, time, isNearestTime }),
      );
    });

    it("can't be had when there is no working day in sight", async () => {
      dateTime.setDate(null);
      expect(await proposals.checkAndChangeOrderTime({ ...chosen, isNearestTime: true })).toBe(false);
    });

    it('is taken without checks where orders are for days', async () => {
      rules.ordersForDays = true;
      settings.setData({ delivery_type: 'time' });
      expect(await proposals.checkAndChangeOrderTime(chosen)).toBe(true);
      expect(orderTime.checkDateOnCorrect).not.toHaveBeenCalled();
      expect(dateTime.isNearestTime).toBe(false);
    });
  });

  it.each([
    ['time', true],
    ['interval', false],
  ] as const)(
    'where orders are for days, by %s, a day chosen before gives way to the nearest time: %s',
    async (delivery_type, isNearestTime) => {
      rules.ordersForDays = true;
      settings.setData({ delivery_type });
      dateTime.setIsNearestTime(false);
      await proposals.updateOrderTime();
      expect(orderTime.updateOrderTime).toHaveBeenCalledWith(expect.objectContaining({ isNearestTime }));
    },
  );

  it('keeps the former time when a new one fails', async () => {
    vi.spyOn(console, 'error').mockReturnValue();
    dateTime.setDate(now);
    orderTime.updateOrderTime.mockRejectedValue({ error_description: 'Нет связи' });
    await proposals.updateOrderTime();
    expect(dateTime.date).toEqual(now);
  });

  it.each<[string, ShopSettings, Partial<OrderTimeResult>, boolean]>([
    ['tomorrow instead of tonight', {}, { date: new Date(2024, 4, 4, 10, 30) }, true],
    ['the same minute', {}, { date: new Date(2024, 4, 3, 21, 30, 40) }, false],
    ['no time any more', {}, { date: null }, true],
    [
      'a time that the shop keeps to itself',
      { hide_mobile_app_delivery_time: true },
      { date: new Date(2024, 4, 4, 10, 30) },
      false,
    ],
    [
      'another interval of the same day',
      { delivery_type: 'interval' },
      { intervalPeriods: [{ id: 2 }], intervalPeriod: { id: 2, start_period: '2020-01-01T18:00' } },
      true,
    ],
  ])('tells whether the guest reads another time after an update: %s', async (_, changed, result, answer) => {
    settings.setData({ delivery_type: 'time', ...changed });
    settings.setFullDeliveryTime({ mon: {} });
    dateTime.setDate(new Date(2024, 4, 3, 21, 30));
    orderTime.updateOrderTime.mockResolvedValue({ date: dateTime.date, intervalPeriods: [], ...result });

    expect(await proposals.updateOrderTime()).toBe(answer);
  });
});
