import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { OrgService } from '../../core/brands/org-service';
import type { StatefullItems } from '../../core/records/cart';
import type { DeliveryPaymentGroup, ShopSettings } from '../../core/records/shop-settings';
import { CLOCK } from '../../core/platform/clock';
import { ForgetService } from '../../core/storage/forget-service';
import { CartStateService } from '../cart-state/cart-state-service';
import { OrderCartStateService } from '../cart-state/order-cart-state-service';
import { OrderCommentStateService } from '../customer/order-comment-state-service';
import { OrderParamsUserInfoStateService } from '../customer/order-params-user-info-state-service';
import { OrderSalePointStateService } from '../place/order-sale-point-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { StatefullService } from '../state/statefull-service';
import { OrderDateTimeStateService } from '../time/order-date-time-state-service';
import { OrderTimeService } from '../time/order-time-service';
import { OrderType } from '../../core/records/order-type';
import { OrderStateService } from '../table/order-state-service';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { OrderTypesOnOffer } from '../type/order-types-on-offer';
import { CartStore } from './cart-store';
import { OrderReset } from './order-reset';
import { OrderParamsPaymentsStateService } from './order-params-payments-state-service';
import { PaymentTypesOnOffer } from './payment-types-on-offer';
import { ShowcaseService } from './showcase-service';

const now = new Date(2024, 4, 3, 12, 7);
const salePoint = { id: 5, name: 'На Баумана' };

describe('CartStore', () => {
  const mirrored: StatefullItems[] = [];
  const orderTime = { updateOrderTime: vi.fn() };
  const rules = { ordersForDays: false, showcaseDecidesOrderType: false };
  let forgetBuyer: () => void;
  let cart: CartStore;
  let reset: OrderReset;
  let paymentTypes: PaymentTypesOnOffer;
  let settings: ShopSettingsStore;
  let type: OrderTypeStateService;
  let place: OrderSalePointStateService;
  let dateTime: OrderDateTimeStateService;

  beforeEach(() => {
    mirrored.length = 0;
    Object.assign(rules, { ordersForDays: false, showcaseDecidesOrderType: false });
    orderTime.updateOrderTime.mockReset();
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: CLOCK, useValue: () => now },
        {
          provide: ForgetService,
          useValue: {
            onForgetBuyer: (forget: () => void) => (forgetBuyer = forget),
            onForgetOrganization: () => {},
          },
        },
        { provide: StatefullService, useValue: { set: (items: StatefullItems) => mirrored.push(items) } },
        { provide: OrderTimeService, useValue: orderTime },
        { provide: OrgService, useValue: { rules } },
      ],
    });
    cart = TestBed.inject(CartStore);
    reset = TestBed.inject(OrderReset);
    paymentTypes = TestBed.inject(PaymentTypesOnOffer);
    settings = TestBed.inject(ShopSettingsStore);
    type = TestBed.inject(OrderTypeStateService);
    place = TestBed.inject(OrderSalePointStateService);
    dateTime = TestBed.inject(OrderDateTimeStateService);
  });

  it.each([
    ['the chosen brand', 2, 7, 12],
    ['the guest’s table, without a brand', null, 7, 7],
    ['nobody', null, '', null],
  ])('shows the showcase of %s', (_whose, brandId, ofTable, showcase) => {
    void settings.setData({ showcases: [{ id: 12, client_organization_brand_id: 2 }] });
    place.setBrandId(brandId);
    TestBed.inject(OrderStateService).setShowCaseId(ofTable);
    expect(TestBed.inject(ShowcaseService).menuShowCaseId).toBe(showcase);
  });

  describe('place of the order', () => {
    it.each([
      // code, address, its sale point, chosen sale point → incomplete, serving sale point, the one in requests
      [undefined, 1, 2, 5, true, null, null],
      [10, '', 2, 5, true, null, 2],
      [10, 1, '', 5, false, null, null],
      [10, 1, 2, 5, false, 2, 2],
      [20, 1, 2, null, true, null, null],
      [20, '', 2, 5, false, 5, 5],
      [30, '', '', 5, false, 5, 5],
      [40, '', '', null, true, null, null],
      [50, '', '', null, false, null, null],
      [50, '', '', 5, false, 5, null],
    ])(
      'type %s, address %j (served by %j), sale point %j',
      (code, address, servedBy, chosen, ...expected) => {
        if (code) type.setType(new OrderType(code));
        place.setDeliveryAddressId(address);
        place.setDeliverySalePointId(servedBy);
        place.setOrderSalePoint(chosen ? salePoint : null);
        expect([
          cart.isAddressEmpty,
          cart.addressPointId,
          cart.orderRequestParams.physical_sale_point_id,
        ]).toEqual(expected);
      },
    );

    it('is settled at a table, and the order type with it', () => {
      const groups = [{ sale_point_ids: [5], condition: { in_institution: { cash: true } } }];
      settings.setData({
        is_in_institution_enabled: true,
        is_individual_delivery_payment: true,
        delivery_payment_groups: groups.map((group) => ({ ...group, in_institution: true })),
      });
      const table = TestBed.inject(OrderStateService);
      table.setDeskNumber(7);
      table.setPhysicalSalePoint(salePoint);
      reset.clear();
      expect([type.type?.code, cart.addressPointId, paymentTypes.correctPaymentTypes]).toEqual([
        50,
        5,
        { '100': '' },
      ]);

      cart.takeOver({ orderType: null });
      expect(type.type?.code).toBe(50);

      // A venue without orders at its tables may still sell over the counter of another café.
      type.setType(new OrderType(20));
      place.setOrderSalePoint({ ...salePoint, id: 9 });
      expect(cart.addressPointId).toBe(9);

      cart.takeOver({ orderType: null });
      expect(type.type?.code).toBe(20);
      cart.takeOver({ orderType: null, orderSalePoint: null });
      expect(type.type).toBeNull();
    });

    it('is not enough without a time, where there are hours to choose from', () => {
      type.setType(new OrderType(50));
      expect(cart.isImportantParamsEmpty).toBe(false);
      settings.setFullDeliveryTime({ mon: {} });
      expect(cart.isImportantParamsEmpty).toBe(true);
      dateTime.setDateHasChanged(true);
      expect(cart.isImportantParamsEmpty).toBe(false);
    });
  });

  it('writes the order time as the platform reads it', () => {
    dateTime.setDate(new Date(2024, 4, 4, 9, 5));
    expect(cart.orderRequestParams.order_time).toBeNull();
    dateTime.setDateHasChanged(true);
    expect(cart.orderRequestParams.order_time).toBe('2024-5-4 9:05');

    // The app was left open overnight.
    dateTime.setDate(new Date(2024, 4, 2, 19, 30));
    expect(cart.orderRequestParams.order_time).toBeNull();
  });

  describe('payment types', () => {
    const names = {
      100: { name: 'Наличными' },
      200: { name: 'Картой онлайн' },
      300: { name: 'Картой курьеру' },
    };
    const tree = { 10: { payment_types_data: names }, 20: { payment_types_data: names } };

    it('are those of the shop', () => {
      settings.setData({
        payment_types: { 300: 'Картой', 100: 'x', 200: '' },
        order_and_payment_types_tree: tree,
      });
      expect(paymentTypes.correctPaymentTypes).toEqual({});
      type.setType(new OrderType(10));
      expect(paymentTypes.correctPaymentTypes).toEqual({ 100: 'Наличными', 300: 'Картой курьеру' });
      // Nothing is said of how bookings are paid.
      type.setType(new OrderType(40));
      expect(paymentTypes.correctPaymentTypes).toEqual({ 100: 'x', 300: 'Картой' });
    });

    it.each<[string, Partial<DeliveryPaymentGroup>, string[]]>([
      ['a list of sale points', { sale_point_ids: [4, 5] }, ['100', '200']],
      ['sale points as an object', { sale_point_ids: { a: 5 } }, ['100', '200']],
      ['a condition of its own', { condition: { takeaway: { card_offline: true } } }, ['300']],
      ['other sale points', { sale_point_ids: [4] }, []],
      ['no condition for the order type', { condition: { delivery: { cash: true } } }, []],
      ['no conditions', { condition: undefined }, []],
    ])('are those of the group of the sale point: %s', (_, group, codes) => {
      const condition = { takeaway: { cash: true, card_online: true, card_offline: false } };
      settings.setData({
        is_individual_delivery_payment: true,
        order_and_payment_types_tree: tree,
        delivery_payment_groups: [{ sale_point_ids: [5], condition, ...group }],
      });
      type.setType(new OrderType(20));
      expect(paymentTypes.correctPaymentTypes).toEqual({});
      place.setOrderSalePoint(salePoint);
      expect(Object.keys(paymentTypes.correctPaymentTypes)).toEqual(codes);
    });
  });

  it('offers the order types of the sale points where each has its own', () => {
    const offered = () => TestBed.inject(OrderTypesOnOffer).correctOrderTypes.map(({ code }) => code);
    const groups = [{ takeaway: true }, { delivery: true, takeaway: true, in_institution: true }];
    const delivery_payment_groups = groups.map((group) => ({ sale_point_ids: [], ...group }));
    settings.setData({ is_preorder_enabled: true, delivery_payment_groups });
    expect(offered()).toEqual([30]);
    settings.setData({ is_individual_delivery_payment: true, delivery_payment_groups });
    expect(offered()).toEqual([10, 20]);
    TestBed.inject(OrderStateService).setDeskNumber(7);
    expect(offered()).toEqual([50]);
  });

  describe('hours that govern the order', () => {
    const schedule = {
      in_work: { mon: true },
      time_start_hours: { mon: '09' },
      time_start_minutes: { mon: '30' },
      time_end_hours: { mon: '21' },
      time_end_minutes: { mon: '00' },
    };
    const shopHours = { delivery_time_from: '10:00:00', delivery_time_till: '22:00:59' };
    const ownHours = { delivery_time_from: '09:30:00', delivery_time_till: '21:00:59' };

    it.each<[string, number, ShopSettings, object | undefined]>([
      ['the shop for a delivery', 10, {}, shopHours],
      ['the shop in the venue', 50, { is_salepoint_autodetecting: true }, shopHours],
      ['the serving sale point, where it is known', 10, { is_salepoint_autodetecting: true }, ownHours],
      ['the chosen sale point', 20, {}, ownHours],
    ])('are those of %s', (_, code, record, monday) => {
      settings.setData({ ...shopHours, ...record });
      type.setType(new OrderType(code));
      cart.setFullDeliveryTime();
      expect(settings.hasDeliveryTime).toBe(monday === shopHours);

      dateTime.setDeliverySalePointOrderTime(schedule);
      place.setOrderSalePoint({ ...salePoint, order_time: JSON.stringify(schedule) });
      cart.setFullDeliveryTime();
      expect(settings.fullDeliveryTime!.mon).toMatchObject(monday!);
    });
  });

  it('does not take the brand from under a full cart, unless it is forced', () => {
    cart.setBrandId(3);
    TestBed.inject(OrderCartStateService).setCart({ products: {}, count: 1, sum: 120 });
    cart.setBrandId(null);
    expect(place.brandId).toBe(3);
    expect(mirrored).toEqual([{ brand_id: 3 }]);
    cart.setBrandId(null, true);
    expect(place.brandId).toBeNull();
  });

  describe('clear', () => {
    const customer = () => TestBed.inject(OrderParamsUserInfoStateService);
    const choices = () => TestBed.inject(CartStateService);

    beforeEach(() => {
      type.setType(new OrderType(10, 'Доставка'));
      place.setDeliveryAddressId(1);
      place.setDeliverySalePointId(2);
      place.setBrandId(3);
      customer().setName('Анна');
      customer().setPersons(4);
      choices().setPromocode('ЛЕТО');
      choices().setWriteOffBonus(50);
      choices().setChangeFrom(2000);
      cart.setAcquiringCardId('card-1');
      TestBed.inject(OrderCommentStateService).setComment('Стол 5');
      TestBed.inject(OrderCartStateService).setCart({ products: {}, count: 1, sum: 120 });
    });

    it('empties cart and choices, and the name stays', () => {
      choices().setNewCardPaymentIsActive(true);
      choices().setNewCardPaymentIsBind(false);
      reset.clear();
      expect(cart.cartParams).toMatchObject({
        orderType: null,
        deliveryAddressId: null,
        deliverySalePointId: null,
        brandId: null,
        name: 'Анна',
        persons: 1,
        promocode: '',
        writeOffBonus: 0,
        changeFrom: 0,
        acquiringCardId: null,
        comment: '',
      });
      expect(choices().acquiringCardChanged).toBe(false);
      expect(choices().newCardPayment).toEqual({ isActive: false, isBind: true });
      expect(TestBed.inject(OrderCartStateService).sum).toBe(0);
      expect(Object.assign({}, ...mirrored)).toEqual({
        address_id: null,
        type: null,
        takeaway_physical_sale_point_id: null,
        brand_id: null,
        is_nearest_delivery_time: true,
      });
    });

    it('leaves type and address when asked to', () => {
      reset.clear(true);
      expect(cart.cartParams).toMatchObject({ deliveryAddressId: 1, deliverySalePointId: 2, promocode: '' });
      expect(type.isDelivery).toBe(true);
      expect(Object.assign({}, ...mirrored)).not.toHaveProperty('address_id');
    });

    it('proposes no time from the hours of the former choice', () => {
      settings.setData({ is_salepoint_autodetecting: true });
      settings.setFullDeliveryTime({ mon: {} });
      reset.clear();
      expect(orderTime.updateOrderTime).not.toHaveBeenCalled();
    });
  });

  describe('after a restart', () => {
    const kept = {
      name: 'Анна',
      surname: 'Орлова',
      middleName: 'Ивановна',
      phone: '79123456789',
      comment: 'Без лука',
      requiredComment: true,
      changeFrom: 2000,
      writeOffBonus: 50,
      promocode: 'ЛЕТО',
      persons: 3,
      cutlery: { spoon: 1, fork: 2, knife: 3, sticks: 4 },
      paymentType: '200',
      acquiringCardId: 'card-2',
      newCardPayment: { isActive: true, isBind: false },
    } as const;
    const stored = { ...kept, orderSalePoint: salePoint };

    beforeEach(() => settings.setData({ sale_points: [salePoint, { id: 6, name: 'На Кремлёвской' }] }));

    it('takes the place from the server and the rest from the device', () => {
      const server = { takeaway_physical_sale_point_id: '6', address_id: 1, brand_id: 3, city_id: 12 };
      cart.loadCartParams(stored, server);
      expect(cart.cartParams).toMatchObject({
        orderSalePoint: { id: 6 },
        deliveryAddressId: 1,
        brandId: 3,
        cityId: '12',
        ...kept,
        orderType: null,
      });
      expect(dateTime.isNearestTime).toBe(true);
    });

    it.each<[string, StatefullItems | undefined, string | undefined, StatefullItems[]]>([
      ['of the server', { type: 'delivery' }, 'delivery', []],
      ['of the device, and tells the server', {}, 'takeaway', [{ type: 'takeaway' }]],
      ['of the device when the server does not answer', undefined, 'takeaway', []],
      ['not at all when the shop no longer offers it', { type: 'preorder' }, undefined, []],
    ])('takes the order type %s', (_case, server, expected, told) => {
      settings.setData({ is_delivery_enabled: true, is_take_away_enabled: true });
      cart.loadCartParams({ ...stored, orderType: JSON.parse('{"code":20,"name":"Самовывоз"}') }, server);
      expect(type.type?.value).toBe(expected);
      expect(mirrored).toEqual(told);
    });

    it.each<[string, Date, StatefullItems | undefined, boolean]>([
      ['still wants the order on the day that was chosen', new Date(2024, 4, 9, 18, 30), {}, true],
      ['wants it soon, as on another phone', new Date(2024, 4, 9), { is_nearest_delivery_time: true }, false],
      ['wants it soon when that day is over', new Date(2024, 4, 2, 18, 30), undefined, false],
    ])('the guest %s', (_case, date, server, isWished) => {
      const chosenTime = { date, intervalPeriod: { id: 7 } };
      cart.loadCartParams(JSON.parse(JSON.stringify({ ...stored, chosenTime })), server);
      expect(cart.cartParams.chosenTime).toEqual(isWished ? chosenTime : null);
    });

    it.each([
      ['interval', true],
      ['time', false],
    ])(
      'lets a pre-order be for a day again, where showcases decide what is one: %s',
      (expected, isDecided) => {
        rules.showcaseDecidesOrderType = isDecided;
        const none = { showcases: [], type: 'time' } as const;
        const delivery_override = {
          delivery: none,
          takeaway: { showcases: [1], type: 'time' },
          preorder: { showcases: [2], type: 'interval' },
        } as never;
        const delivery_payment_groups = [{ sale_point_ids: [], delivery_override }];
        void settings.setData({ is_preorder_enabled: true, delivery_type: 'time', delivery_payment_groups });
        cart.loadCartParams({}, { type: 'preorder' });
        expect(settings.delivery_type).toBe(expected);
      },
    );

    it('pays a cart that waits in the same way', () => {
      settings.setData({ is_take_away_enabled: true });
      TestBed.inject(OrderCartStateService).setCart({ products: {}, count: 1, sum: 120 });
      cart.loadCartParams({ ...stored, paymentType: '100' }, { type: 'takeaway' });
      expect(TestBed.inject(OrderParamsPaymentsStateService).getLastUsedPaymentType(20)).toBe('100');
    });

    it('charges no saved card where the guest wanted to pay with another one', () => {
      const newCardPayment = { isActive: true, isBind: false };
      cart.loadCartParams({ ...stored, acquiringCardId: null, newCardPayment }, {});
      expect(TestBed.inject(CartStateService)).toMatchObject({ newCardPayment, acquiringCardChanged: true });
    });

    it('takes everything from the device when the server does not answer', () => {
      cart.loadCartParams({ ...stored, deliveryAddressId: 1, brandId: 3 }, undefined);
      expect(cart.cartParams).toMatchObject({ orderSalePoint: salePoint, deliveryAddressId: 1, brandId: 3 });
    });
  });

  it('forgets the buyer and keeps what belongs to the device', () => {
    cart.loadCartParams(
      {
        name: 'Анна',
        phone: '79123456789',
        deliveryAddressId: 1,
        deliverySalePointId: 2,
        changeFrom: 2000,
        paymentType: '100',
        writeOffBonus: 150,
        promocode: 'ЛЕТО',
      },
      { address_id: 1, city_id: 12 },
    );
    cart.setAcquiringCardId(8);
    const choices = TestBed.inject(CartStateService);
    choices.setCalcedCart({ paymentAmount: 900 });
    forgetBuyer();
    expect(choices.calcedCart).toEqual({});
    expect(cart.cartParams).toMatchObject({
      name: '',
      phone: '',
      deliveryAddressId: null,
      deliverySalePointId: null,
      acquiringCardId: null,
      changeFrom: 0,
      paymentType: '',
      writeOffBonus: 0,
      promocode: '',
      cityId: '12',
    });
  });
});
