import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import type { DeliveryOverride, ShopSettings } from '../../core/records/shop-settings';
import { OrderStateService } from '../table/order-state-service';
import { ShopSettingsStore } from './shop-settings-store';

describe('ShopSettingsStore', () => {
  let settings: ShopSettingsStore;
  let table: OrderStateService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideAppStores()] });
    settings = TestBed.inject(ShopSettingsStore);
    table = TestBed.inject(OrderStateService);
  });

  const delivery = [10, 'Доставка'];
  const takeAway = [20, 'Самовывоз'];
  const preorder = [30, 'Предзаказ'];
  const booking = [40, 'Бронирование'];
  const inVenue = [50, 'В заведении'];
  const everything: ShopSettings = {
    is_delivery_enabled: true,
    is_take_away_enabled: true,
    is_preorder_enabled: true,
    is_booking_enabled: true,
    is_in_institution_enabled: true,
  };

  it.each<[string, ShopSettings, boolean, unknown[]]>([
    ['nothing', {}, false, [[10, 'Меню']]],
    ['some', { is_preorder_enabled: true, is_delivery_enabled: true }, false, [delivery, preorder]],
    ['everything', everything, false, [delivery, takeAway, preorder, booking]],
    ['everything, at a table', everything, true, [inVenue]],
    ['no orders in the venue, at a table', { is_delivery_enabled: true }, true, [delivery]],
  ])('offers the order types of a shop that has enabled %s', (_, record, isAtTable, expected) => {
    if (isAtTable) table.setDeskNumber(7);
    settings.setData(record);
    expect(settings.orderTypes.map(({ code, name }) => [code, name])).toEqual(expected);
  });

  it('replaces the former record whole', () => {
    expect(settings.delivery_time_min_minutes).toBe(60);
    settings.setData({ delivery_time_min_minutes: 45, brands: [{ id: 1 }], is_persons_enabled: true });
    settings.setData({});
    expect(settings.delivery_time_min_minutes).toBeUndefined();
    expect(settings.is_persons_enabled).toBe(false);
    expect(settings.brands).toEqual([]);
    expect(settings.payment_types).toEqual({});
    expect(settings.interval_settings.interval_days).toEqual([]);
  });

  it.each([undefined, '', 'no json', '{}', '[]'])(
    'has no intervals when they arrive as %j',
    (interval_periods) => {
      settings.setData({ interval_periods });
      expect(settings.interval_periods).toEqual([]);
    },
  );

  it('reads weekdays, cities and the rule for open orders from their forms on the wire', () => {
    settings.setData({
      interval_settings: {
        interval_days: { monday: { available: true }, tuesday: {}, sunday: { available: true } },
      },
      cities: { 12: 'Казань', 3: 'Пермь' },
      is_add_order_allow: true,
    });
    expect(settings.interval_settings.interval_days).toEqual([1, 0]);
    expect(settings.cities).toEqual([
      { id: '3', name: 'Пермь' },
      { id: '12', name: 'Казань' },
    ]);

    settings.setData({});
    expect(table.getOrderState().isAddOrderAllow).toBe(true);
  });

  it('knows the brands of a city by their showcases', () => {
    settings.setData({
      brands: [{ id: 1 }, { id: 2 }, { id: 3 }],
      showcases: [
        { id: 10, client_organization_brand_id: 1, city_ids: [3] },
        { id: 20, client_organization_brand_id: 2 },
        { id: 30, client_organization_brand_id: 3, city_ids: [12, 3] },
        { id: 31, client_organization_brand_id: 3 },
      ],
    });
    const brandIds = (city: string | null) => settings.getBrandListByCity(city).map(({ id }) => id);
    expect(brandIds(null)).toEqual([1, 2, 3]);
    expect(brandIds('3')).toEqual([1, 3]);
    expect(brandIds('5')).toEqual([]);
    expect(settings.getShowCaseIdByBrandId('3')).toBe(31);
    expect(settings.getBrandIdByShowCaseId('20')).toBe(2);
    expect(settings.getBrandIdByShowCaseId(99)).toBeNull();
  });

  describe('the order type that a showcase stands for', () => {
    const override = (lists: Partial<Record<keyof DeliveryOverride, number[]>>): DeliveryOverride => ({
      delivery: { showcases: lists.delivery ?? [], type: 'time' },
      takeaway: { showcases: lists.takeaway ?? [], type: 'interval' },
      preorder: { showcases: lists.preorder ?? [], type: 'time' },
    });

    beforeEach(() =>
      settings.setData({
        delivery_type: '',
        delivery_payment_groups: [
          { sale_point_ids: [] },
          { sale_point_ids: [], delivery_override: override({ delivery: [1], preorder: [3] }) },
          { sale_point_ids: [], delivery_override: override({ takeaway: [1, 2, 3] }) },
        ],
      }),
    );

    it.each([
      [2, [20, 'Заказ в кафе'], 'interval'],
      [3, [30, 'Предзаказ'], 'time'],
    ])('is found for showcase %i, and sets how the shop delivers', (showCaseId, type, deliveryType) => {
      expect(settings.getDeliveryOverrideTypeItems(showCaseId)).toEqual(type);
      expect(settings.delivery_type).toBe(deliveryType);
      settings.setData({ delivery_type: '' });
      expect(settings.delivery_type).toBe(deliveryType);
    });

    it.each([
      [1, 'Данный вид доставки недоступен'],
      [4, 'Данная витрина не подключена ни к одному типу доставки'],
    ])('does not exist for showcase %i', (showCaseId, reason) => {
      expect(() => settings.getDeliveryOverrideTypeItems(showCaseId)).toThrow(reason);
      expect(settings.delivery_type).toBe('');
    });
  });
});
