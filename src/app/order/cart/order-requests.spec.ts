/*
 * Checks the two requests that OrderRequests writes, calcCart for the sum and placeOrder for the
 * order, against choices set in the state services. The requests are built anew at each call, so a
 * test can change one choice and ask again. Most of the rules at stake concern what is left out or
 * replaced: dates the guest doesn't see, a card that isn't charged, a payment type that doesn't
 * fit a table. The clock is fixed, so that dates can be compared exactly.
 */
import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../testing/cart-test-bed';
import { CLOCK } from '../../core/platform/clock';
import { CartStateService } from '../cart-state/cart-state-service';
import { AcquiringCardsStore } from '../customer/acquiring-cards-store';
import { OrderCommentStateService } from '../customer/order-comment-state-service';
import { OrderParamsUserInfoStateService } from '../customer/order-params-user-info-state-service';
import { OrderSalePointStateService } from '../place/order-sale-point-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderStateService } from '../table/order-state-service';
import { OrderDateTimeStateService } from '../time/order-date-time-state-service';
import { OrderType } from '../../core/records/order-type';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { OrderRequests } from './order-requests';

/**
 * Months count from 0, so this is 5 March, 9:05 local time. The single digits show where a format
 * pads: '2024-03-05' as a calendar day, but '2024-3-5 9:05' as order_time.
 */
const date = new Date(2024, 2, 5, 9, 5);

describe('what the platform is told', () => {
  let around: ReturnType<typeof cartTestBed>;
  let requests: OrderRequests;

  beforeEach(() => {
    around = cartTestBed();
    // Adds to the module that cartTestBed has set up, and has to come before the first inject,
    // after which TestBed takes no more providers. CLOCK is a function, hence the arrow.
    TestBed.configureTestingModule({ providers: [{ provide: CLOCK, useValue: () => date }] });
    requests = TestBed.inject(OrderRequests);
    TestBed.inject(OrderDateTimeStateService).setDate(date);
  });

  // calcCart cuts the instant to 19 characters, which drops the milliseconds and the Z; a calendar
  // day has only 10 and passes through whole. Hidden time gives null in both requests.
  it.each([
    ['an instant', false, {}, date.toISOString().slice(0, 19), date.toISOString()],
    ['a calendar day where only days count', true, {}, '2024-03-05', '2024-03-05'],
    ['nothing where the guest sees no time', false, { hide_mobile_app_delivery_time: true }, null, null],
  ])('about the date: %s', (_name, ordersForDays, settings, calculated, ordered) => {
    around.rules.ordersForDays = ordersForDays;
    TestBed.inject(ShopSettingsStore).setData(settings);
    expect(requests.calcCart([]).delivery_date).toBe(calculated);
    expect(requests.placeOrder([]).date).toBe(ordered);
  });

  // The guest's own choice, 6 March at 10:00, is set on purpose and must lose to the clock,
  // because getDeliveryDate takes the clock while a table order is active.
  it('about the time at a table: now, with no interval', () => {
    TestBed.inject(ShopSettingsStore).setData({ delivery_type: 'interval' });
    TestBed.inject(OrderStateService).setDeskNumber(7);
    const time = TestBed.inject(OrderDateTimeStateService);
    time.setDate(new Date(2024, 2, 6, 10));
    time.setDateHasChanged(true);
    const now = date.toISOString();
    expect(requests.placeOrder([])).toMatchObject({ date: now, order_time: { order_time: null } });
    // Both requests use the same orderRequestParams: calcCart spreads them into its top level,
    // placeOrder nests them under order_time. So the null sits one level deeper in the order.
    expect(requests.calcCart([])).toMatchObject({ delivery_date: now.slice(0, 19), order_time: null });
  });

  it('about a day that was chosen for another place: nothing where no hours are known', () => {
    TestBed.inject(OrderTypeStateService).setType(new OrderType(20));
    TestBed.inject(OrderSalePointStateService).setOrderSalePoint({ id: 5, name: 'На Баумана' });
    const time = TestBed.inject(OrderDateTimeStateService);
    time.setDateHasChanged(true);
    time.setIsNearestTime(false);
    time.setIntervalPeriod({ id: 8 });
    // Expected although setIsNearestTime(false) was called: without known hours the chosen time
    // doesn't count.
    const nearest = { is_nearest_delivery_time: true };
    expect(requests.calcCart([])).toMatchObject({ ...nearest, delivery_date: null, order_time: null });
    const order = { ...nearest, date: null, interval_period: {}, order_time: { order_time: null } };
    expect(requests.placeOrder([])).toMatchObject(order);

    // The choice was only passed over, not erased: once hours are known, the same date and
    // interval 8 are sent without being set again.
    TestBed.inject(ShopSettingsStore).setFullDeliveryTime({ mon: {} });
    expect(requests.placeOrder([])).toMatchObject({ date: date.toISOString(), interval_period: { id: 8 } });
  });

  // Goes through one order in steps: a new card, a saved card before and after the list of cards
  // has arrived, then cash. The choices stay in the state, so each step shows which of them the
  // request drops.
  it('about an order: every choice of the guest', async () => {
    const choices = TestBed.inject(CartStateService);
    const customer = TestBed.inject(OrderParamsUserInfoStateService);
    TestBed.inject(ShopSettingsStore).setData({
      delivery_type: 'interval',
      allow_change_write_off_bonus_amount: true,
      is_cutlery_enabled: true,
    });
    TestBed.inject(OrderTypeStateService).setType(new OrderType(20));
    const salePoint = TestBed.inject(OrderSalePointStateService);
    salePoint.setOrderSalePoint({ id: 5, name: 'На Баумана' });
    salePoint.setBrandId(3);
    const time = TestBed.inject(OrderDateTimeStateService);
    time.setDateHasChanged(true);
    time.setIsNearestTime(false);
    time.setIntervalPeriod({ id: 8, start_period: '2024-03-05T14:00', end_period: '2024-03-05T15:00' });
    const cutlery = { spoon: 1, fork: 2, knife: 0, sticks: 0 };
    customer.setName('Анна');
    customer.setSurname('Орлова');
    customer.setMiddleName('Ивановна');
    customer.setPhone('79991234567');
    customer.setPersons(3);
    customer.setCutlery(cutlery);
    TestBed.inject(OrderCommentStateService).setComment('Без лука');
    choices.setPaymentType('200');
    choices.setChangeFrom(2000);
    choices.setPromocode('ЧАЙ');
    choices.setWriteOffBonus(50);
    choices.setNewCardPaymentIsActive(true);

    // The time comes from the chosen date, 9:05, not from the interval that starts at 14:00.
    const place = { order_time: '2024-3-5 9:05', physical_sale_point_id: 5 };
    // toEqual compares the whole request, so a field added to placeOrder with a value has to be
    // added here too. changeFrom is null although 2000 was set, because the payment type is '200'
    // and only '100' sends it.
    expect(requests.placeOrder([])).toEqual({
      phone: '79991234567',
      name: 'Анна',
      surname: 'Орлова',
      middle_name: 'Ивановна',
      date: date.toISOString(),
      comment: 'Без лука',
      changeFrom: null,
      payment_type: '200',
      writeOffType: 'fix',
      write_off_bonus: 50,
      promocodeText: 'ЧАЙ',
      items: [],
      delivery_type: 'interval',
      interval_period: { id: 8, start_period: '2024-03-05T14:00', end_period: '2024-03-05T15:00' },
      persons: 3,
      cutlery,
      is_nearest_delivery_time: false,
      brand_id: 3,
      order_time: place,
      allowCardBinding: true,
      physical_sale_point_id: 5,
    });
    // The bonus is called writeOffBonus here but write_off_bonus in the order. Both delivery
    // fields are null whatever the guest has chosen.
    expect(requests.calcCart([])).toEqual({
      delivery_type: null,
      delivery_address_id: null,
      items: [],
      writeOffType: 'fix',
      writeOffBonus: 50,
      promocodeText: 'ЧАЙ',
      delivery_date: date.toISOString().slice(0, 19),
      is_nearest_delivery_time: false,
      brand_id: 3,
      ...place,
    });

    choices.setAcquiringCardId('card-1');
    // As long as the cards aren't known, the guest reads that another one is charged.
    expect(requests.placeOrder([])).not.toHaveProperty('card_id');
    around.api.loadAcquiringCard.mockResolvedValue({ data: [{ id: 'card-1' }] });
    await TestBed.inject(AcquiringCardsStore).load();
    // A chosen saved card rules out binding a new one, so allowCardBinding turns false as soon as
    // card_id appears.
    expect(requests.placeOrder([])).toMatchObject({ allowCardBinding: false, card_id: 'card-1' });

    choices.setPaymentType('100');
    // The 2000 from before is sent now: it had stayed in the state while the card was chosen.
    expect(requests.placeOrder([])).toMatchObject({ changeFrom: 2000, payment_type: '100' });
    // The key is missing rather than null, since it is spread in only when there is a card to
    // charge.
    expect(requests.placeOrder([])).not.toHaveProperty('card_id');
  });

  it('about a saved card: nothing once the buyer has deleted it', async () => {
    TestBed.inject(CartStateService).setPaymentType('200');
    TestBed.inject(CartStateService).setAcquiringCardId('card-1');
    // The list has arrived but holds only 'card-2', so the remembered 'card-1' fails the check in
    // chosenCardId.
    around.api.loadAcquiringCard.mockResolvedValue({ data: [{ id: 'card-2' }] });
    await TestBed.inject(AcquiringCardsStore).load();
    expect(requests.placeOrder([])).not.toHaveProperty('card_id');
    // Losing the saved card doesn't turn the payment into one with a new card to keep.
    expect(requests.placeOrder([]).allowCardBinding).toBe(false);
  });

  it('about the money for a table: the bill comes at the end, and no card is charged before', async () => {
    around.api.loadAcquiringCard.mockResolvedValue({ data: [{ id: 'card-1' }] });
    await TestBed.inject(AcquiringCardsStore).load();
    const choices = TestBed.inject(CartStateService);
    choices.setPaymentType('200', true);
    choices.setAcquiringCardId('card-1');
    TestBed.inject(OrderTypeStateService).setType(new OrderType(50));
    const offer = (payment_types: object) => TestBed.inject(ShopSettingsStore).setData({ payment_types });
    offer({ '200': 'Онлайн', '300': 'Картой' });
    // Before any table is set, the guest's choice and saved card go out unchanged. The steps below
    // differ from this one only by the table, the offer and the choice.
    expect(requests.placeOrder([])).toMatchObject({ payment_type: '200', card_id: 'card-1' });

    const table = TestBed.inject(OrderStateService);
    table.setDeskNumber(7);
    table.setIsAddOrderAllow(true);
    // At a table the first offered type other than '200' wins over the guest's choice, here '300'.
    expect(requests.placeOrder([]).payment_type).toBe('300');
    offer({ '200': 'Онлайн' });
    // With nothing but '200' on offer, the search finds no other type and falls back to the first
    // one.
    expect(requests.placeOrder([]).payment_type).toBe('200');
    // The payment type is '200' again, but the order still belongs to a table, and that alone
    // keeps the card out.
    expect(requests.placeOrder([])).not.toHaveProperty('card_id');
    choices.setPaymentType('100', true);
    // '100' isn't on offer. At a table the guest's own choice is used only if the offer is empty.
    expect(requests.placeOrder([]).payment_type).toBe('200');
  });
});
