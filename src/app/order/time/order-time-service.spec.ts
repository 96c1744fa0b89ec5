import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { ApiService } from '../../core/api/api-service';
import { OrgService } from '../../core/brands/org-service';
import { CLOCK } from '../../core/platform/clock';
import type { DeliveryIntervals } from '../../core/records/cart';
import type { ShopSettings } from '../../core/records/shop-settings';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderStateService } from '../table/order-state-service';
import { OrderTimeService } from './order-time-service';

const usual = { delivery_time_from: '10:00:00', delivery_time_till: '22:00:59' };
const week = { mon: usual, tue: usual, wed: usual, thu: usual, fri: usual, sat: usual, sun: usual };
const rules: ShopSettings = {
  delivery_type: 'time',
  delivery_time_min_minutes: 60,
  creating_order_time_minutes: 30,
  min_order_time_from_outlet_work: -30,
  time_during_close_outlet: 30,
  delivery_time_step_minutes: 15,
  delivery_add_days: 366,
};

describe('OrderTimeService', () => {
  const rulesOfBrand = { platformNamesIntervals: false, ordersForDays: false };
  const api = { deliveryInterval: vi.fn() };
  let settings: ShopSettingsStore;
  let orderTime: OrderTimeService;

  beforeEach(() => {
    Object.assign(rulesOfBrand, { platformNamesIntervals: false, ordersForDays: false });
    api.deliveryInterval.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: CLOCK, useValue: () => new Date('2024-03-04T12:07:20') },
        { provide: ApiService, useValue: api },
        { provide: OrgService, useValue: { rules: rulesOfBrand } },
      ],
    });
    settings = TestBed.inject(ShopSettingsStore);
    settings.setData(rules);
    settings.setFullDeliveryTime(week);
    orderTime = TestBed.inject(OrderTimeService);
  });

  it('proposes nothing while no hours are known', async () => {
    settings.setFullDeliveryTime(null);

    expect(await orderTime.updateOrderTime({ isDelivery: true })).toBeNull();
  });

  it('answers questions between two updates for the order type of the last one', async () => {
    const soon = new Date('2024-03-04T12:45');

    await orderTime.updateOrderTime({ isDelivery: true });
    expect(orderTime.checkDateOnCorrect(soon)).toBe(false);
    expect(orderTime.getNearestTimeValue(soon)).toBe(false);

    await orderTime.updateOrderTime({ isDelivery: false });
    expect(orderTime.checkDateOnCorrect(soon)).toBe(true);
    expect(orderTime.getNearestTimeValue(soon)).toBe(true);
  });

  it('proposes only a day on which the brand delivers', async () => {
    rulesOfBrand.ordersForDays = true;
    const interval_settings = {
      interval_days: { friday: { available: true }, sunday: { available: false } },
    };
    settings.setData({ ...rules, delivery_type: 'interval', interval_settings });

    expect((await orderTime.updateOrderTime({}))?.date).toEqual(new Date('2024-03-08T12:07:20'));
  });

  it.each(['time', 'interval'] as const)(
    'is for now at a table, whatever the rules for other orders: %s',
    async (type) => {
      settings.setData({ ...rules, delivery_type: type });
      settings.setFullDeliveryTime({});
      TestBed.inject(OrderStateService).setDeskNumber(7);
      const date = new Date('2024-03-04T12:07:20');
      expect(await orderTime.updateOrderTime({ date: new Date('2024-03-05T18:00') })).toMatchObject({
        date,
        isNearestTime: true,
        intervalPeriod: {},
      });
      expect(orderTime.isStillAhead(date)).toBe(true);
    },
  );

  describe('for the brand with intervals of the platform', () => {
    const intervals: DeliveryIntervals = { '2024-03-05': [{ id: 1, start: '10:30', end: '12:00' }] };
    const ownInterval = {
      id: 3,
      start_period: '2020-01-01T16:00',
      end_period: '2020-01-01T18:00',
      is_active: true,
    };
    const firstStart = new Date('2024-03-05T10:30');

    beforeEach(() => {
      rulesOfBrand.platformNamesIntervals = true;
      settings.setData({ ...rules, delivery_type: 'interval' });
    });

    it('asks for them only when told to, and goes on using them, also without another answer', async () => {
      api.deliveryInterval.mockResolvedValue({ intervals });

      expect((await orderTime.updateOrderTime({ shouldGetRemoteData: true }))?.date).toEqual(firstStart);
      expect((await orderTime.updateOrderTime({}))?.date).toEqual(firstStart);
      expect(api.deliveryInterval).toHaveBeenCalledTimes(1);

      // The former time may be over: it doesn't stand just because nobody answers.
      vi.spyOn(console, 'warn').mockReturnValue();
      api.deliveryInterval.mockRejectedValue({ error_description: 'Нет связи' });
      expect((await orderTime.updateOrderTime({ shouldGetRemoteData: true }))?.date).toEqual(firstStart);
    });

    it('offers none until they have come, and a time of day where the shop takes orders by time', async () => {
      settings.setData({
        ...rules,
        delivery_type: 'interval',
        interval_periods: JSON.stringify([ownInterval]),
      });
      api.deliveryInterval.mockRejectedValue({ error_description: 'Нет связи' });
      await expect(orderTime.updateOrderTime({ shouldGetRemoteData: true })).rejects.toBeTruthy();
      expect(await orderTime.updateOrderTime({})).toMatchObject({ date: null, intervalPeriods: [] });

      settings.setData(rules);
      const wish = new Date('2024-03-04T15:30');
      const proposal = await orderTime.updateOrderTime({ date: wish, time: wish, shouldGetRemoteData: true });
      expect(proposal).toMatchObject({ date: wish, intervalPeriod: {} });
    });

    it('drops an update that a newer one has overtaken', async () => {
      let answer!: (reply: { intervals: DeliveryIntervals }) => void;
      api.deliveryInterval.mockReturnValue(new Promise((resolve) => (answer = resolve)));

      const older = orderTime.updateOrderTime({ shouldGetRemoteData: true });
      const newer = orderTime.updateOrderTime({});
      answer({ intervals });

      expect(await newer).not.toBeNull();
      expect(await older).toBeNull();
    });
  });
});
