import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../testing/cart-test-bed';
import type { SalePoint } from '../../core/records/places';
import { OrderType } from '../../core/records/order-type';
import type { DeliveryPaymentGroup, ShopSettings } from '../../core/records/shop-settings';
import { OrderSalePointStateService } from '../place/order-sale-point-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { RestoredOrder } from './restored-order';

const cafe = (id: number, order_time = 'from 10'): SalePoint => ({ id, name: `Кафе ${id}`, order_time });

const lastRun: ShopSettings = {
  is_delivery_enabled: true,
  is_take_away_enabled: true,
  is_salepoint_autodetecting: true,
  sale_points: [cafe(5), cafe(7)],
};

/** Each café takes orders in its own ways. */
const groups = (...delivery_payment_groups: DeliveryPaymentGroup[]): ShopSettings => ({
  is_individual_delivery_payment: true,
  delivery_payment_groups,
});

describe('the order of the last run', () => {
  const getNearestSalePoint = vi.fn();
  let around: ReturnType<typeof cartTestBed>;
  let place: OrderSalePointStateService;
  let types: OrderTypeStateService;

  beforeEach(() => {
    around = cartTestBed();
    Object.assign(around.api, { getNearestSalePoint: getNearestSalePoint.mockReset() });
    place = TestBed.inject(OrderSalePointStateService);
    types = TestBed.inject(OrderTypeStateService);
    TestBed.inject(ShopSettingsStore).setData(lastRun);
  });

  /** The guest may do something before the settings of today are there. */
  async function isHeldAgainst(today: ShopSettings, guestActs = () => {}) {
    let arrive!: () => void;
    const held = TestBed.inject(RestoredOrder).holdAgainst(new Promise((resolve) => (arrive = resolve)));
    guestActs();
    TestBed.inject(ShopSettingsStore).setData({ ...lastRun, ...today });
    arrive();
    await held;
  }

  it.each([
    ['keeps its type', {}, false, 'delivery'],
    ['has none when the shop no longer delivers', { is_delivery_enabled: false }, false, undefined],
    ['keeps it where showcases decide', { is_delivery_enabled: false }, true, 'delivery'],
  ])('%s', async (_, today, showcaseDecidesOrderType, expected) => {
    Object.assign(around.rules, { showcaseDecidesOrderType });
    types.setType(new OrderType(OrderType.TYPE_DELIVERY));
    await isHeldAgainst(today);
    expect(types.type?.value).toBe(expected);
    expect(around.statefull.set.mock.calls).toEqual(expected ? [] : [[{ type: null }]]);
  });

  const goesTo = (salePoint: SalePoint | null) => () => place.setOrderSalePoint(salePoint);

  it.each<[string, SalePoint[], (() => void) | undefined, SalePoint | null]>([
    ['has the hours of today', [cafe(7), cafe(5, 'from 18')], undefined, cafe(5, 'from 18')],
    ['goes to no café that is closed for good', [cafe(7)], undefined, null],
    ['keeps its café where none are listed', [], undefined, cafe(5)],
    ['goes to the café that the guest has just found', [cafe(7)], goesTo(cafe(9)), cafe(9)],
    ['has its hours, too', [cafe(7, 'from 18')], goesTo(cafe(7)), cafe(7, 'from 18')],
    ['goes nowhere when the guest has begun anew', [cafe(5)], goesTo(null), null],
  ])('%s', async (_, sale_points, guestActs, expected) => {
    place.setOrderSalePoint(cafe(5));
    await isHeldAgainst({ sale_points }, guestActs);
    if (expected) expect(place.orderSalePoint).toMatchObject(expected);
    else expect(place.orderSalePoint).toBeNull();
  });

  it.each([
    ['stays at a café that takes it', OrderType.TYPE_TAKE_AWAY, 5],
    ['leaves a café that takes no such orders', OrderType.TYPE_PREORDER, undefined],
    ['stays in the venue of its table', OrderType.TYPE_IN_INSTITUTION, 5],
  ])('%s', async (_, type, expected) => {
    place.setOrderSalePoint(cafe(5));
    await isHeldAgainst(
      groups({ sale_point_ids: [5], takeaway: true }, { sale_point_ids: [7], preorder: true }),
    );
    TestBed.tick();
    expect(place.orderSalePoint?.id).toBe(5);
    types.setType(new OrderType(type));
    TestBed.tick();
    expect(place.orderSalePoint?.id).toBe(expected);
  });

  describe('to an address', () => {
    const onlyKnownDelivers = groups({ sale_point_ids: [5], delivery: true });
    const named = async () => ({ result: cafe(7) });

    it.each<[string, number | null, () => Promise<unknown>, ShopSettings, (number | null)[]]>([
      ['comes from the café that delivers there by now', 5, named, {}, [1, 7]],
      ['comes from the known one when that one has no delivery', 5, named, onlyKnownDelivers, [1, 5]],
      ['goes nowhere when neither delivers any more', 5, named, groups(), [null, null]],
      ['comes from the known one when nobody is named', 5, async () => ({ result: null }), {}, [1, 5]],
      ['comes from the known one when the answer is lost', 5, () => Promise.reject({}), {}, [1, 5]],
      [
        'goes nowhere when nobody was ever known to deliver',
        null,
        () => Promise.reject({}),
        {},
        [null, null],
      ],
    ])('%s', async (_, known, answer, today, expected) => {
      place.setDeliveryAddressId(1);
      place.setDeliverySalePointId(known);
      getNearestSalePoint.mockImplementation(answer);
      await isHeldAgainst(today);
      expect([place.deliveryAddressId, place.deliverySalePointId]).toEqual(expected);
    });

    it('goes to the one that the guest chooses before the answer', async () => {
      place.setDeliveryAddressId(1);
      getNearestSalePoint.mockImplementation(async () => {
        place.setDeliveryAddressId(2);
        place.setDeliverySalePointId(8);
        return named();
      });
      await isHeldAgainst({});
      expect([place.deliveryAddressId, place.deliverySalePointId]).toEqual([2, 8]);
    });
  });
});
