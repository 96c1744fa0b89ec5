import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../testing/cart-test-bed';
import type { DeliveryAddress, OrderTimeSchedule, SalePoint } from '../../core/records/places';
import type { ShopSettings } from '../../core/records/shop-settings';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderStateService } from '../table/order-state-service';
import { OrderDateTimeStateService } from '../time/order-date-time-state-service';
import { OrderType } from '../../core/records/order-type';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { ChooseAddressService } from './choose-address-service';
import { OrderSalePointStateService } from './order-sale-point-state-service';

const schedule = (hours: string | string[]): OrderTimeSchedule => ({
  in_work: { mon: 1 },
  time_start_hours: { mon: hours },
  time_start_minutes: { mon: hours },
  time_end_hours: { mon: hours },
  time_end_minutes: { mon: hours },
});

/** As the platform sends it: a text, and the second shift apart. */
const twoShifts = {
  order_time: JSON.stringify(schedule('09')),
  order_time_additional: JSON.stringify(schedule(['16'])),
};
const merged = schedule(['09', '16']);

const address: DeliveryAddress = { id: 3, city: 'Тула', street: 'Ленина', house: '5', bld: '2', str: '1' };

describe('ChooseAddressService', () => {
  const getNearestSalePoint = vi.fn();
  let around: ReturnType<typeof cartTestBed>;
  let choose: ChooseAddressService;
  let place: OrderSalePointStateService;

  beforeEach(() => {
    around = cartTestBed();
    Object.assign(around.api, { getNearestSalePoint: getNearestSalePoint.mockReset() });
    choose = TestBed.inject(ChooseAddressService);
    place = TestBed.inject(OrderSalePointStateService);
  });

  const shopHas = (settings: ShopSettings) => TestBed.inject(ShopSettingsStore).setData(settings);
  const groups = { is_individual_delivery_payment: true, delivery_payment_groups: [] };
  const orderType = (code: number) => TestBed.inject(OrderTypeStateService).setType(new OrderType(code));
  const sent = () => around.statefull.set.mock.calls.map(([items]) => items);
  const texts = () => [...around.alert.error.mock.calls, ...around.alert.alert.mock.calls];

  describe('a delivery address', () => {
    const nearest = { result: { id: 7, ...twoShifts } };

    beforeEach(() =>
      shopHas({
        is_salepoint_autodetecting: true,
        is_brands_enabled: true,
        cities: { 1: 'Тула', 2: 'Орёл' },
      }),
    );

    it('is taken together with the sale point that delivers there', async () => {
      getNearestSalePoint.mockResolvedValue(nearest);
      place.setBrandId(4);

      expect(await choose.setDeliveryAddress({ ...address, apartment: '10' })).toBe(true);
      expect(getNearestSalePoint).toHaveBeenCalledExactlyOnceWith({ address_id: 3, brand_id: 4 });
      expect([place.deliveryAddressId, place.deliverySalePointId]).toEqual([3, 7]);
      expect(TestBed.inject(OrderDateTimeStateService).deliverySalePointOrderTime).toEqual(merged);
      expect(sent()).toEqual([{ address_id: 3 }]);
      expect(around.events.goal).toHaveBeenCalledExactlyOnceWith('select_delivery_address', {
        item_id: 3,
        address: 'Тула, Ленина 5к2с1, кв. 10',
        ...{ city: 'Тула', street: 'Ленина', house: '5', building: '', bld: '2', str: '1', apartment: '10' },
      });
    });

    const refused = { success: false, error_description: 'Далеко' };
    const offline = { error_description: 'Проверьте соединение' };
    const closed = ['', expect.stringContaining('сейчас мы закрыты')];

    it.each([
      ['the platform refuses it', () => Promise.reject(refused), {}, closed],
      ['nobody delivers there', async () => ({ result: null }), {}, closed],
      ['an empty list says the same', async () => ({ result: [] }), {}, closed],
      ['there is no network', () => Promise.reject(offline), {}, [offline]],
      [
        'the sale point has no delivery',
        async () => nearest,
        groups,
        [expect.stringContaining('не поддерживает')],
      ],
    ])('leaves the order without one when %s', async (_, answer, settings, explanation) => {
      shopHas({ is_salepoint_autodetecting: true, ...settings });
      place.setDeliveryAddressId(2);
      place.setDeliverySalePointId(5);
      getNearestSalePoint.mockImplementation(answer);

      expect(await choose.setDeliveryAddress(address)).toBe(false);
      expect([place.deliveryAddressId, place.deliverySalePointId]).toEqual([null, null]);
      expect(sent()).toEqual([{ address_id: null }]);
      expect(texts()).toEqual([explanation]);
      expect(around.settings.get('lastDeliveryAddresses')).toBeUndefined();
    });

    it.each([
      ['answer', async () => ({ error_description: 'Далеко', result: { id: 5 } })],
      ['failure', () => Promise.reject(offline)],
    ])('is settled by the last choice, whichever %s comes last', async (_, first) => {
      let answerFirst!: () => void;
      const late = new Promise<void>((resolve) => (answerFirst = resolve));
      getNearestSalePoint.mockImplementationOnce(() => late.then(first));
      getNearestSalePoint.mockResolvedValueOnce(nearest);
      const before = choose.setDeliveryAddress({ id: 1 });
      await choose.setDeliveryAddress(address);
      answerFirst();

      expect(await before).toBe(false);
      expect([place.deliveryAddressId, place.deliverySalePointId]).toEqual([3, 7]);
      expect(texts()).toEqual([]);
    });

    it.each([
      ['address', () => choose.setDeliveryAddress(address)],
      ['order type', () => orderType(OrderType.TYPE_TAKE_AWAY)],
    ])('keeps nobody waiting who has chosen another %s meanwhile', async (_, chooseAnew) => {
      getNearestSalePoint.mockReturnValueOnce(new Promise(() => {})).mockResolvedValueOnce(nearest);
      const before = choose.setDeliveryAddress({ id: 1 });
      await chooseAnew();
      expect(await before).toBe(false);
    });

    it('may stand on the phone as a text of its own', async () => {
      shopHas({});
      around.settings.set('lastDeliveryAddresses', JSON.stringify({ null: JSON.stringify(address) }));
      expect(await choose.setDeliveryAddress()).toBe(true);
      expect(place.deliveryAddressId).toBe(3);
      await choose.forgetDeliveryAddress(3);
      expect(choose.getStoragePoint('lastDeliveryAddresses')).toBeUndefined();
    });

    it('comes back in its own city, until the buyer deletes it', async () => {
      shopHas({ cities: { 1: 'Тула', 2: 'Орёл' } });
      place.setCityId('1');
      await choose.setDeliveryAddress(address);
      place.setCityId('2');
      place.setDeliveryAddressId(null);
      expect(await choose.setDeliveryAddress()).toBe(false);

      place.setCityId('1');
      expect(await choose.setDeliveryAddress()).toBe(true);
      expect(place.deliveryAddressId).toBe(3);
      expect(getNearestSalePoint).not.toHaveBeenCalled();

      await choose.forgetDeliveryAddress('3');
      expect(place.deliveryAddressId).toBeNull();
      expect(await choose.setDeliveryAddress()).toBe(false);
      expect(around.settings.get('lastDeliveryAddresses')).toBe('{}');
    });

    it('that was chosen on another phone is told again when the order becomes a delivery', async () => {
      place.setDeliveryAddressId(3);
      expect(await choose.setDeliveryAddress()).toBe(false);
      expect(place.deliveryAddressId).toBe(3);
      expect(sent()).toEqual([{ address_id: 3 }]);
    });

    it('stays when the platform still names one that was deleted before', async () => {
      getNearestSalePoint.mockResolvedValue(nearest);
      around.statefull.get.mockImplementation(async () => {
        await choose.setDeliveryAddress(address);
        return { address_id: 2 };
      });
      await choose.forgetDeliveryAddress(2);
      expect([place.deliveryAddressId, place.deliverySalePointId]).toEqual([3, 7]);
      expect(sent()).toEqual([{ address_id: 3 }]);
    });
  });

  describe('a sale point', () => {
    const cafe: SalePoint = { id: 9, name: 'Кафе', ...twoShifts, order_types_payment: { takeaway: true } };

    it('is taken with all its working hours, and comes back', () => {
      orderType(OrderType.TYPE_TAKE_AWAY);
      expect(choose.setSalePoint(cafe)).toBe(true);
      place.clearOrderSalePoint();
      choose.setSalePoint();
      expect(place.orderSalePoint).toEqual({ ...cafe, order_time: merged });
      expect(sent()).toEqual(Array(2).fill({ takeaway_physical_sale_point_id: 9 }));
    });

    it.each([
      ['take-away', OrderType.TYPE_TAKE_AWAY, true],
      ['pre-orders', OrderType.TYPE_PREORDER, false],
      ['the guests at its tables', OrderType.TYPE_IN_INSTITUTION, true],
      ['bookings', OrderType.TYPE_BOOKING, false],
    ])('may have to say whether it serves %s', (_, type, isServed) => {
      shopHas(groups);
      TestBed.inject(OrderStateService).setPhysicalSalePoint(cafe);
      orderType(type);
      const former = { id: 1, name: '' };
      place.setOrderSalePoint(former);

      expect(choose.setSalePoint(cafe)).toBe(isServed);
      expect(place.orderSalePoint?.id).toBe(isServed ? 9 : 1);
      expect(sent()).toHaveLength(isServed ? 1 : 0);
    });

    it('that was remembered and can’t serve the order leaves it without one', () => {
      orderType(OrderType.TYPE_TAKE_AWAY);
      choose.setSalePoint(cafe);
      shopHas(groups);
      orderType(OrderType.TYPE_PREORDER);
      choose.setSalePoint();
      expect(place.orderSalePoint).toBeNull();
    });

    it('comes back with the hours that it has by then, unless it is closed for good', () => {
      orderType(OrderType.TYPE_TAKE_AWAY);
      choose.setSalePoint(cafe);
      shopHas({ sale_points: [{ id: '9', name: 'Кафе', order_time: schedule('12') }] });
      choose.setSalePoint();
      expect(place.orderSalePoint?.order_time).toEqual(schedule('12'));
      shopHas({ sale_points: [{ id: 1, name: 'Другое кафе' }] });
      choose.setSalePoint();
      expect(place.orderSalePoint).toBeNull();
    });

    it('chosen without a brand serves every brand, until one has its own', async () => {
      await choose.setStoragePoint('lastSalePoints', cafe);
      place.setBrandId(4);
      expect(choose.getStoragePoint('lastSalePoints')).toEqual(cafe);
      await choose.setStoragePoint('lastSalePoints', { id: 1, name: '' });
      place.setBrandId(5);
      expect(choose.getStoragePoint('lastSalePoints')).toBeUndefined();
    });

    it('serves nobody in another city, whatever its brand', async () => {
      orderType(OrderType.TYPE_TAKE_AWAY);
      place.setBrandId(4);
      choose.setSalePoint(cafe);
      place.setBrandId(null);
      await choose.leaveCity();
      place.setBrandId(4);
      choose.setSalePoint();
      expect(place.orderSalePoint).toBeNull();
    });
  });
});
