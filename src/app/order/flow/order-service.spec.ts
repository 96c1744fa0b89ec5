/*
 * Follows a guest through OrderService: login, order type, address, and then whether the serving
 * sale point sells the product. The stores are real, while sheets, questions and the login are
 * scripted by each test through inSheet, answers and isLogged. The road array records the sheets
 * and questions in the order they appear, so comparing it whole also proves that nothing else was
 * asked. Later tests cover the parameters for requests and the upkeep of the order time.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { OrgService } from '../../core/brands/org-service';
import { AlertService, type ConfirmOptions } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import type { StatefullItems } from '../../core/records/cart';
import type { OrderTimeSchedule } from '../../core/records/places';
import type { ShopSettings } from '../../core/records/shop-settings';
import { AuthService } from '../../core/session/auth-service';
import { ForgetService } from '../../core/storage/forget-service';
import { CartStateService } from '../cart-state/cart-state-service';
import { ChooseAddressService } from '../place/choose-address-service';
import { OrderSalePointStateService } from '../place/order-sale-point-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { StatefullService } from '../state/statefull-service';
import { OrderDateTimeStateService } from '../time/order-date-time-state-service';
import { OrderTimeService } from '../time/order-time-service';
import { OrderType } from '../../core/records/order-type';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { OrderService } from './order-service';

/**
 * These two texts are also the keys of the scripted answers, so they must match the service's
 * messages to the letter; otherwise an answer is never found and counts as a refusal.
 */
const noDeliveryHere =
  'По указанному адресу доставка выбранного товара не осуществляется. Забрать заказ самостоятельно?';
const notSoldHere = 'По указанному адресу заказ товара не доступен. Изменить адрес?';

const delivery = new OrderType(10, 'Доставка');
const takeAway = new OrderType(20, 'Самовывоз');

describe('OrderService', () => {
  // Collects what is handed to StatefullService, in order, so a test sees both the content and the
  // number of the writes.
  const mirrored: StatefullItems[] = [];
  const rules = { showcaseDecidesOrderType: false };
  const updateOrderTime = vi.fn();
  const setStoragePoint = vi.fn();
  // The fake login reads this variable at each call, so a sheet's script can log the guest in
  // halfway through a flow.
  let isLogged: boolean;
  /** What happened, in order: ids of opened sheets and texts of questions. */
  let road: string[];
  /** What the guest does in each sheet, and answers to each question. */
  let inSheet: Record<string, (inputs?: object) => unknown>;
  // Answers are queued per question, and each one is used up when given.
  let answers: Record<string, boolean[]>;

  let order: OrderService;
  let settings: ShopSettingsStore;
  let type: OrderTypeStateService;
  let place: OrderSalePointStateService;

  beforeEach(() => {
    mirrored.length = 0;
    setStoragePoint.mockReset();
    rules.showcaseDecidesOrderType = false;
    [isLogged, road, inSheet, answers] = [true, [], {}, {}];
    const openModal = async (id: string, inputs?: object) => {
      road.push(id);
      // The guest takes a moment.
      await Promise.resolve();
      // A sheet without a script returns undefined, as if the guest had closed it without
      // confirming.
      return inSheet[id]?.(inputs);
    };
    const confirm = async ({ message }: ConfirmOptions) => {
      road.push(message!);
      // When the queue is empty or absent the guest declines, so a test writes down just the
      // answers that matter to it.
      return answers[message!]?.shift() ?? false;
    };
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: AuthService, useValue: { isLogged: () => isLogged } },
        { provide: NavService, useValue: { openModal } },
        { provide: AlertService, useValue: { confirm } },
        { provide: ForgetService, useValue: { onForgetBuyer: () => {}, onForgetOrganization: () => {} } },
        { provide: StatefullService, useValue: { set: (items: StatefullItems) => mirrored.push(items) } },
        { provide: OrgService, useValue: { rules } },
        { provide: ChooseAddressService, useValue: { setStoragePoint } },
        { provide: OrderTimeService, useValue: { updateOrderTime } },
      ],
    });
    order = TestBed.inject(OrderService);
    settings = TestBed.inject(ShopSettingsStore);
    type = TestBed.inject(OrderTypeStateService);
    place = TestBed.inject(OrderSalePointStateService);
  });

  // Both delivery and take-away are on unless the record turns one off. Tests call this again to
  // drop earlier settings, which relies on setData replacing the whole record.
  const shop = (record: ShopSettings) =>
    settings.setData({ is_delivery_enabled: true, is_take_away_enabled: true, ...record });

  // Without ids the list of sale points is empty, which stands for a product sold everywhere;
  // row(7) is sold at 7 alone.
  const row = (...ids: number[]) => ({
    product: { allowed_physical_sale_points: ids.map((id) => ({ id })) },
  });

  // For a delivery this sets the address but not the sale point that serves it; tests that need
  // one call setDeliverySalePointId themselves.
  const choose = (orderType: OrderType, id: number) => {
    type.setType(orderType);
    if (orderType.isDelivery) place.setDeliveryAddressId(id);
    else place.setOrderSalePoint({ id, name: `Кафе ${id}` });
  };

  describe('before a product goes into the cart', () => {
    it('stops when the guest does not log in', async () => {
      shop({});
      choose(takeAway, 5);
      isLogged = false;
      await order.prepareCartData(row());
      expect(road).toEqual(['LoginPage']);
    });

    it('goes on after the login, and asks for type and address once', async () => {
      shop({});
      isLogged = false;
      // The script both logs the guest in and returns true, so the flow can go on whether it looks
      // at the sheet's result or at the login state.
      inSheet['LoginPage'] = () => (isLogged = true);
      inSheet['OrderParamsModal'] = () => {
        choose(delivery, 1);
        return true;
      };
      await order.prepareCartData(row());
      expect(road).toEqual(['LoginPage', 'OrderParamsModal']);
      expect(order.isInvalidOrderParams()).toBe(false);
    });

    it('asks nothing more when the guest closes the sheet without an address', async () => {
      shop({ is_salepoint_autodetecting: true });
      // The sheet leaves a type but no address and confirms nothing. Each of the two calls below
      // opens it once and stops there, although sale points are detected and the product is sold
      // at 7 alone.
      inSheet['OrderParamsModal'] = () => type.setType(delivery);
      await order.prepareCartData(row(7));
      await order.prepareCartData(row(7));
      expect(road).toEqual(['OrderParamsModal', 'OrderParamsModal']);
    });

    it('asks nothing when everything is settled', async () => {
      shop({});
      choose(takeAway, 5);
      // The chosen sale point is 5 and the product is sold at 7, yet nothing is asked, because
      // this shop doesn't detect sale points.
      await order.prepareCartData(row(7));
      expect(road).toEqual([]);
    });
  });

  describe('order type', () => {
    it('is the only one there is, without a question', async () => {
      shop({ is_take_away_enabled: false });
      expect(await order.setupOrderType()).toBe(true);
      expect(type.isDelivery).toBe(true);
      expect(mirrored).toEqual([{ type: 'delivery' }]);
      expect(road).toEqual([]);
    });

    it('is asked for after a login only', async () => {
      shop({});
      isLogged = false;
      // The login sheet has no script yet, so this call ends there. That is why LoginPage appears
      // twice in the road below.
      expect(await order.setupOrderType()).toBe(false);
      inSheet['LoginPage'] = () => (isLogged = true);
      inSheet['OrderParamsModal'] = () => {
        choose(takeAway, 5);
        return true;
      };
      expect(await order.setupOrderType()).toBe(true);
      expect(road).toEqual(['LoginPage', 'LoginPage', 'OrderParamsModal']);
    });

    it('is asked for all the same when the caller wants that', async () => {
      shop({ is_take_away_enabled: false });
      // Delivery is the single type on offer, but the argument forces the sheet open; it is closed
      // unconfirmed, hence false.
      expect(await order.setupOrderType(true)).toBe(false);
      expect(road).toEqual(['OrderParamsModal']);
    });

    it('is dropped when the shop no longer offers it', async () => {
      shop({});
      // Code 30 is neither of the two types that the shop enables, so the choice is cleared in the
      // store and the null is mirrored as well.
      type.setType(new OrderType(30));
      expect(await order.setupOrderType()).toBe(false);
      expect(type.type).toBeNull();
      expect(mirrored).toEqual([{ type: null }]);
    });

    it.each([
      ['stands for the showcase, where showcases decide', 3, { code: 20, name: 'Заказ в кафе' }],
      ['is asked for there when no showcase is chosen', '', undefined],
      ['is asked for when the showcase stands for one that is not offered', 4, undefined],
    ])('%s', async (_, showCaseId, orderType) => {
      const rule = (...showcases: number[]) => ({ showcases, type: 'interval' as const });
      // Showcase 3 leads to take-away, which the shop offers, and the sheet gets that type.
      // Showcase 4 leads to preorder, which isn't enabled here, so the sheet opens without a type.
      const delivery_override = { delivery: rule(), takeaway: rule(3), preorder: rule(4) };
      shop({ delivery_payment_groups: [{ sale_point_ids: [], delivery_override }] });
      rules.showcaseDecidesOrderType = true;
      TestBed.inject(CartStateService).setShowCaseIdFromBtn(showCaseId);
      inSheet['OrderParamsModal'] = (inputs) => {
        // In the rows without a type this expects undefined, and toEqual treats an undefined
        // property like an absent one.
        expect(inputs).toEqual({ isSmall: true, orderType: orderType && expect.objectContaining(orderType) });
        choose(takeAway, 5);
        return true;
      };
      expect(await order.setupOrderType()).toBe(true);
      expect(road).toEqual(['OrderParamsModal']);
    });
  });

  // Only the type is set here, never a place. Type 50 needs none, while the other two can't go on
  // without one.
  it.each([
    ['an order in the venue', new OrderType(50), []],
    ['a delivery without an address', delivery, ['OrderParamsModal']],
    ['a take-away without a sale point', takeAway, ['OrderParamsModal']],
  ])('asks for the address of %s', async (_, orderType, expected) => {
    type.setType(orderType);
    await order.setupAddress();
    expect(road).toEqual(expected);
  });

  describe('a product that the serving sale point does not sell', () => {
    // The guest starts with a delivery to address 1 served by sale point 5, while the products
    // below are sold at 7 alone.
    beforeEach(() => {
      shop({ is_salepoint_autodetecting: true });
      choose(delivery, 1);
      place.setDeliverySalePointId(5);
    });

    it('can be fetched instead', async () => {
      answers[noDeliveryHere] = [true];
      inSheet['OrderSalePointListModal'] = () => choose(takeAway, 7);
      await order.prepareCartData(row(7));
      expect(road).toEqual([noDeliveryHere, 'OrderSalePointListModal']);
      expect(order.isExcludedInTakeAway(row(7))).toBe(false);
      // The delivery chosen before the test left no entry, so setting the type in the store
      // mirrors nothing by itself; this one write comes from the flow that follows the sheet.
      expect(mirrored).toEqual([{ type: 'takeaway' }]);
    });

    it('leads to one more question when the chosen sale point does not sell it either', async () => {
      answers[noDeliveryHere] = [true];
      // Sale point 6 doesn't sell the product either. The second question has no scripted answer,
      // so the guest declines and the road ends there.
      inSheet['OrderSalePointListModal'] = () => choose(takeAway, 6);
      await order.prepareCartData(row(7));
      expect(road).toEqual([noDeliveryHere, 'OrderSalePointListModal', notSoldHere]);
    });

    it('can be had at another address: everything is chosen anew', async () => {
      answers[notSoldHere] = [true];
      inSheet['OrderParamsModal'] = () => {
        choose(delivery, 2);
        place.setDeliverySalePointId(7);
        return true;
      };
      await order.prepareCartData(row(7));
      expect(road).toEqual([noDeliveryHere, notSoldHere, 'OrderParamsModal']);
      // Address, type and sale point are cleared in a single write, before the sheet lets the
      // guest choose again.
      expect(mirrored).toEqual([{ address_id: null, type: null, takeaway_physical_sale_point_id: null }]);
      expect(order.isExcludedInDelivery(row(7))).toBe(false);
    });

    it.each([
      ['the address', delivery, false, ['lastDeliveryAddresses']],
      ['the café', takeAway, false, ['lastSalePoints']],
      ['the address and then the café', delivery, true, ['lastDeliveryAddresses', 'lastSalePoints']],
    ])('makes the phone forget %s, and no other place', async (_, orderType, wantsToFetch, forgotten) => {
      choose(orderType, 6);
      answers[noDeliveryHere] = [wantsToFetch];
      answers[notSoldHere] = [true];
      inSheet['OrderSalePointListModal'] = () => choose(takeAway, 6);
      await order.prepareCartData(row(7));
      // Comparing the whole list of calls checks the order, the null that clears each place, and
      // that no other place is touched.
      expect(setStoragePoint.mock.calls).toEqual(forgotten.map((place) => [place, null]));
    });

    it('changes nothing when the guest declines both', async () => {
      await order.prepareCartData(row(7));
      expect(road).toEqual([noDeliveryHere, notSoldHere]);
      // Declining leaves the address as it was, and the product stays excluded for it.
      expect(place.deliveryAddressId).toBe(1);
      expect(setStoragePoint).not.toHaveBeenCalled();
      expect(order.isExcludedInDelivery(row(7))).toBe(true);
    });

    it('is not put into the cart of a guest who fetches the order there', async () => {
      choose(takeAway, 5);
      await order.prepareCartData(row(7));
      // The guest already fetches the order, so the offer to do so is skipped and just the change
      // of address is proposed.
      expect(road).toEqual([notSoldHere]);
    });

    it('is not offered for fetching where the shop only delivers', async () => {
      // With take-away switched off there is nothing to offer in place of the delivery, so the
      // first question is left out.
      shop({ is_salepoint_autodetecting: true, is_take_away_enabled: false });
      await order.checkIfAddressExistOnDelivery(row(7));
      expect(road).toEqual([notSoldHere]);
    });
  });

  // An empty list means no restriction. In a filled list the sale point's id has to be there, as a
  // number or as text, and an amount of "0" rules it out; an entry without an amount counts as in
  // stock.
  it.each([
    ['every sale point', [], false],
    ['this sale point', [{ id: 5 }], false],
    ['this sale point, with some left', [{ id: '5', amount: '2' }], false],
    ['this sale point, sold out', [{ id: 5, amount: '0' }], true],
    ['others', [{ id: 7 }], true],
  ])('knows a product of %s', (_, allowed_physical_sale_points, isExcluded) => {
    const product = { product: { allowed_physical_sale_points } };
    shop({ is_salepoint_autodetecting: true });
    choose(takeAway, 5);
    expect(order.isExcludedInTakeAway(product)).toBe(isExcluded);
    type.setType(delivery);
    // Until a sale point is known for the delivery, even a product with an empty list counts as
    // excluded.
    expect(order.isExcludedInDelivery(product)).toBe(true);
    place.setDeliverySalePointId(5);
    expect(order.isExcludedInDelivery(product)).toBe(isExcluded);
    shop({});
    // Without detection of sale points the lists aren't held against a delivery, so even the
    // sold-out row is no longer excluded.
    expect(order.isExcludedInDelivery(product)).toBe(false);
  });

  it('gives requests the sale point or the time, and neither where intervals are delivered', () => {
    shop({});
    choose(takeAway, 5);
    expect(order.getOrderParams()).toEqual({ physical_sale_point_id: 5 });
    // With false the sale point is left out and the order time takes its place; it is null because
    // no time has been chosen.
    expect(order.getOrderParams(false)).toEqual({ order_time: null });
    shop({ delivery_type: 'interval' });
    expect(order.getOrderParams()).toEqual({});
  });

  it.each([false, true])(
    'keeps the order time current from the start on, without running in circles (sale points found: %s)',
    async (is_salepoint_autodetecting) => {
      const date = new Date();
      // The common setup doesn't reset this mock, so it is done here; otherwise the second row
      // would also count the first row's calls.
      updateOrderTime.mockReset().mockResolvedValue({ date, time: date, intervalPeriods: [] });
      shop({ is_salepoint_autodetecting });
      order.init();
      TestBed.tick();
      // Starting the service isn't enough: with no type, address or schedule there is no time to
      // work out yet.
      expect(updateOrderTime).not.toHaveBeenCalled();

      choose(delivery, 1);
      const dateTime = TestBed.inject(OrderDateTimeStateService);
      dateTime.setDeliverySalePointOrderTime({ in_work: { mon: true } } as OrderTimeSchedule);
      // Each turn runs the pending effects, then lets the resolved time be written to the store.
      // If that write set off the effect again, a later turn would call updateOrderTime a second
      // time.
      for (let turn = 1; turn <= 3; turn++) {
        TestBed.tick();
        await Promise.resolve();
      }
      expect(updateOrderTime).toHaveBeenCalledOnce();
      expect(dateTime.date).toEqual(date);
    },
  );
});
