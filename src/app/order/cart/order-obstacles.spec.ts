/*
 * Checks what a guest is told and how far they may go, given the state that OrderObstacles reads.
 * The tests set up a bed with cartTestBed, fill the state services and then read computed signals,
 * which follow later changes, so one test can pass through several states. The platform's reply is
 * either put into CartStateService by hand or comes as a rejected api call through remoteCalcCart.
 * The bed has to stand before the first inject.
 */
import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../testing/cart-test-bed';
import type { CalcedCart } from '../../core/records/cart';
import type { ShopProduct } from '../../core/records/catalog';
import { OrderType } from '../../core/records/order-type';
import { CartStateService } from '../cart-state/cart-state-service';
import { AcquiringCardsStore } from '../customer/acquiring-cards-store';
import { CartCalculation } from './cart-calculation';
import { ShopCartService } from './shop-cart-service';
import { OrderParamsUserInfoStateService } from '../customer/order-params-user-info-state-service';
import { OrderSalePointStateService } from '../place/order-sale-point-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderStateService } from '../table/order-state-service';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { OrderObstacles } from './order-obstacles';

const { TYPE_DELIVERY, TYPE_TAKE_AWAY } = OrderType;
const notSold = 'недоступные для заказа';
/**
 * Allowed at sale point 7 only, while the orders below go to 5 unless a row says otherwise.
 */
const soldElsewhere: Partial<ShopProduct> = { allowed_physical_sale_points: [{ id: 7 }] };

const tea: ShopProduct = { id: 'tea', name: 'Чай', price: 90 };
/**
 * isService keeps this one out of dishes(), so a cart that holds nothing else counts as empty.
 */
const delivery: ShopProduct = { id: 'delivery', name: 'Доставка', price: 150, type: 3 };

/**
 * What a row changes about an order that could go out.
 */
interface Situation {
  type?: number;
  /** A sale point, or none. */
  place?: number;
  name?: string;
  dish?: Partial<ShopProduct>;
  /**
   * Replaces the default reply as a whole, so a row that wants a yes with messages has to repeat
   * canOrder.
   */
  said?: Partial<CalcedCart>;
}

describe('OrderObstacles', () => {
  // A missing name leaves canOrder true because it holds back 'nothing'. Without a place, the dish
  // sold elsewhere adds no second error: isSomethingNotSoldThere stops at an empty address. In the
  // last row canOrder is true, yet the message alone makes 'objections' hold back the order.
  it.each<[string, Situation, error: string, canOrder: boolean]>([
    ['nothing', {}, '', true],
    ['a full name, which may come later', { name: '' }, 'Заполните ФИО', true],
    ['a place', { place: 0, dish: soldElsewhere }, 'адрес', false],
    ['a dish that is sold there', { dish: soldElsewhere }, notSold, false],
    ['a dish that is delivered there', { type: TYPE_DELIVERY, dish: soldElsewhere }, notSold, false],
    ['a dish that can be had now', { dish: { is_active: false } }, notSold, false],
    ['the yes of the platform', { said: { canOrder: false } }, 'оформить нельзя', false],
    ['a yes, with the reason', { said: { canOrder: false, errorMessages: ['Мало'] } }, 'Мало', false],
    ['a yes without a but', { said: { canOrder: true, errorMessages: ['Кухня закрыта'] } }, 'Кухня', false],
  ])('an order that lacks %s', (_, situation, error, canOrder) => {
    // Defaults step in for undefined only, so place 0 and an empty name reach the state as they
    // are.
    const { type = TYPE_TAKE_AWAY, place = 5, name = 'Анна', dish, said = { canOrder: true } } = situation;
    cartTestBed();
    TestBed.inject(ShopSettingsStore).setData({
      is_salepoint_autodetecting: true,
      customer_name_is_active: true,
      customer_name_is_required: true,
    });
    TestBed.inject(OrderTypeStateService).setType(new OrderType(type));
    const places = TestBed.inject(OrderSalePointStateService);
    places.setOrderSalePoint(place ? { id: place, name: 'На Баумана' } : null);
    places.setDeliveryAddressId(101);
    places.setDeliverySalePointId(place);
    TestBed.inject(OrderParamsUserInfoStateService).setName(name);
    TestBed.inject(ShopCartService).add({ product: { id: 'tea', name: 'Чай', price: 300, ...dish } });
    TestBed.inject(CartStateService).setCalcedCart(said);

    const obstacles = TestBed.inject(OrderObstacles);
    // One text exactly, even where two obstacles apply: a silent canOrder: false raises both
    // 'refused' and 'objections' with the same sentence, and the Set in errors() merges them.
    expect(obstacles.errors()).toEqual(error ? [expect.stringContaining(error)] : []);
    expect(obstacles.canOrder()).toBe(canOrder);
  });

  // No place, time or name is set here: those obstacles don't hold back the cart. The empty reply
  // leaves canOrder undefined, so answer() can't be 'yes'.
  it.each<[string, ShopProduct[], Partial<CalcedCart>, canCheckOut: boolean]>([
    ['nothing', [tea, delivery], { canOrder: true }, true],
    ['dishes', [delivery], { canOrder: true }, false],
    ['a sum', [tea], {}, false],
    ['a dish that is sold', [tea, { ...tea, id: 'cake', is_active: false }], { canOrder: true }, false],
    ['the platform’s yes', [tea], { canOrder: false }, false],
  ])('a cart that lacks %s', (_, products, calculated, canCheckOut) => {
    cartTestBed();
    const state = TestBed.inject(CartStateService);
    const obstacles = TestBed.inject(OrderObstacles);
    const calculation = TestBed.inject(CartCalculation);
    products.forEach((product) => TestBed.inject(ShopCartService).add({ product }));
    state.setCalcedCart(calculated);
    expect(obstacles.canCheckOut()).toBe(canCheckOut);
    // A no is an answer too: { canOrder: false } shuts the checkout, but its sum is final.
    expect(calculation.isSumFinal()).toBe('canOrder' in calculated);

    // answer() looks at loading before canOrder, so even the row that could check out is held back
    // while a new reply is on its way.
    state.setLoading(true);
    expect([obstacles.canCheckOut(), calculation.isSumFinal()]).toEqual([false, false]);
  });

  it('who pays with a card orders once it is known whether one is saved, or when that takes long', async () => {
    vi.useFakeTimers();
    const { api } = cartTestBed();
    const obstacles = TestBed.inject(OrderObstacles);
    const state = TestBed.inject(CartStateService);
    // Never settles, so only the passing of time can end the wait. That is why load() is started
    // without await.
    api.loadAcquiringCard.mockReturnValue(new Promise(() => {}));
    void TestBed.inject(AcquiringCardsStore).load();
    state.setPaymentType('100');
    expect(obstacles.has('saved cards')).toBe(false);
    state.setPaymentType('200');
    expect(obstacles.has('saved cards')).toBe(true);
    // The async variant also lets promise callbacks run between the timers.
    await vi.advanceTimersByTimeAsync(5_000);
    expect(obstacles.has('saved cards')).toBe(false);
    vi.useRealTimers();
  });

  it('only who pays the order itself is asked for another way to pay, not who pays the bill of a table', () => {
    cartTestBed();
    TestBed.inject(ShopSettingsStore).setData({ payment_types: { '300': 'Картой' } });
    TestBed.inject(OrderTypeStateService).setType(new OrderType(OrderType.TYPE_IN_INSTITUTION));
    // Only '300' is offered, so '100' stays refused to the end of the test. What changes is
    // whether the order belongs to a table.
    TestBed.inject(CartStateService).setPaymentType('100', true);
    const table = TestBed.inject(OrderStateService);
    const obstacles = TestBed.inject(OrderObstacles);
    table.setDeskNumber(7);
    expect(obstacles.has('payment type')).toBe(true);
    // The desk number alone didn't make it an order of the table; together with this it does, and
    // the payment type is no longer asked for.
    table.setIsAddOrderAllow(true);
    expect(obstacles.has('payment type')).toBe(false);
  });

  it('a calculation that has failed is no connection, and one that nobody has asked for is none yet', async () => {
    const { api } = cartTestBed();
    const obstacles = TestBed.inject(OrderObstacles);
    const cart = TestBed.inject(ShopCartService);
    cart.add({ product: tea });
    // Nothing has been sent or has failed yet, so answer() falls through to 'awaited' instead of
    // warning about the connection.
    expect(obstacles.has('calculating')).toBe(true);
    api.shopCalcCart.mockRejectedValue({ error_description: 'Нет связи' });
    await cart.remoteCalcCart();
    expect(obstacles.has('no answer')).toBe(true);
    // With success: false the platform itself has spoken, so its words become an objection instead
    // of 'no answer'.
    api.shopCalcCart.mockRejectedValue({ success: false, error_description: 'Кафе закрыто' });
    await cart.remoteCalcCart();
    expect(obstacles.objections()).toEqual(['Кафе закрыто']);
    expect(obstacles.canCheckOut()).toBe(false);
  });
});
