/*
 * Checks the texts and the proposed choices of `OrderParamsAndPageService` by setting the stores
 * it reads and then asking it again. No screen runs here, so the `autoSet…` methods, which a
 * screen calls in effects, are called by hand after each change. The rules and the API of the test
 * bed can be altered in the middle of a test, which shows that the service looks them up at each
 * call.
 */
import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../testing/cart-test-bed';
import type { PaymentTypeCode } from '../../core/records/shop-settings';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { AcquiringCardsStore } from '../../order/customer/acquiring-cards-store';
import { OrderCommentStateService } from '../../order/customer/order-comment-state-service';
import { OrderParamsUserInfoStateService } from '../../order/customer/order-params-user-info-state-service';
import { OrderParamsPaymentsStateService } from '../../order/params/order-params-payments-state-service';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { OrderType } from '../../core/records/order-type';
import { OrderTypeStateService } from '../../order/type/order-type-state-service';
import { OrderParamsAndPageService } from './order-params-and-page-service';

const { TYPE_DELIVERY, TYPE_TAKE_AWAY, TYPE_PREORDER, TYPE_BOOKING, TYPE_IN_INSTITUTION } = OrderType;

describe('OrderParamsAndPageService', () => {
  let around: ReturnType<typeof cartTestBed>;
  let defaults: OrderParamsAndPageService;
  // Sets the type alone. The clearing of comments and the restoring of places that
  // `OrderParamsChanges.changeOrderType` adds stay out of these tests.
  const choose = (code: number) => TestBed.inject(OrderTypeStateService).setType(new OrderType(code));

  beforeEach(() => {
    // Comes before the first `inject`: TestBed takes no more configuration once its injector
    // exists.
    around = cartTestBed();
    defaults = TestBed.inject(OrderParamsAndPageService);
  });

  // Columns: type code, address header, address description without a place, time header, contact
  // header. A booking expects the texts of a pre-order, because `headedAs` maps it to
  // `isPreorder`. The order in the venue has an empty description, since its type needs no sale
  // point.
  it.each<[number | undefined, string, string, string, string]>([
    [undefined, '', '', '', 'Ваши данные'],
    [TYPE_DELIVERY, 'Выбрать адрес доставки', 'Не указан', 'Дата и время доставки', 'Данные для связи'],
    [
      TYPE_TAKE_AWAY,
      'Выбрать адрес самовывоза',
      'Адрес самовывоза',
      'Дата и время самовывоза',
      'Ваши данные',
    ],
    [TYPE_PREORDER, 'Выбрать адрес предзаказа', 'Адрес предзаказа', 'Дата и время предзаказа', 'Ваши данные'],
    [TYPE_BOOKING, 'Выбрать адрес предзаказа', 'Адрес предзаказа', 'Дата и время предзаказа', 'Ваши данные'],
    [TYPE_IN_INSTITUTION, 'Дата и время заказа', '', 'Дата и время заказа', 'Ваши данные'],
  ])('heads the rows of order type %s', (code, address, noPlace, time, contact) => {
    // The first row leaves the type unset, so `headedAs` is empty and both headers come back as an
    // empty string instead of looking up a text.
    if (code) choose(code);
    expect(defaults.getAddressHeader()).toBe(address);
    expect(defaults.getAddressDescription()).toBe(noPlace);
    expect(defaults.getTimeHeader()).toBe(time);
    expect(defaults.getContactHeader()).toBe(contact);
    // Both headers ask for this rule before they look at the type, so the same two texts are
    // expected in each row, even in the one without a type.
    around.rules.ordersForDays = true;
    expect(defaults.getTimeHeader()).toBe('Дата');
    expect(defaults.getAddressHeader()).toBe('Откуда заберете заказ');
  });

  it('tells who gets the order, and where', () => {
    const customer = TestBed.inject(OrderParamsUserInfoStateService);
    customer.setSurname('Лисицына');
    // Only the first name decides: a surname alone still gives the prompt.
    expect(defaults.getContactDescription()).toBe('Фамилия Имя');
    customer.setName('Анна');
    expect(defaults.getContactDescription()).toBe('Лисицына Анна');

    TestBed.inject(OrderSalePointStateService).setOrderSalePoint({ id: 5, name: 'На Баумана' });
    choose(TYPE_PREORDER);
    expect(defaults.getAddressDescription()).toBe('На Баумана');
  });

  it('shows the place that a shop keeps to itself until there is one', () => {
    TestBed.inject(ShopSettingsStore).setData({ hide_mobile_app_shippinng_address: true });
    choose(TYPE_TAKE_AWAY);
    // The setting hides the address, but no sale point is chosen and none is awaited, so the row
    // must stay for the guest to choose one. Once sale point 5 is set, nothing is missing and the
    // setting takes effect.
    expect(defaults.isAddressShown).toBe(true);
    TestBed.inject(OrderSalePointStateService).setOrderSalePoint({ id: 5, name: 'На Баумана' });
    expect(defaults.isAddressShown).toBe(false);
  });

  describe('the comment', () => {
    const comment = () => TestBed.inject(OrderCommentStateService);
    // A function, so that each call reads the rule and the type of that moment.
    const names = () => [defaults.getCommentAreaName('title'), defaults.getCommentAreaName('placeholder')];

    it('is the number of the table for pre-orders of one brand', () => {
      choose(TYPE_PREORDER);
      expect(names()).toEqual(['Комментарий к заказу', '...комментарий']);

      around.rules.preordersNameTable = true;
      // `isCommentMissing` reads the stored flag and not the rule, so the flag has to be refreshed
      // after the rule or the type changes.
      defaults.autoSetRequiredComment();
      expect(names()).toEqual(['Укажите номер стола', 'Укажите номер стола']);
      // Blanks are trimmed away, so two spaces count as no table number.
      comment().setComment('  ');
      expect(defaults.isCommentMissing).toBe(true);

      choose(TYPE_DELIVERY);
      // The comment is still two blanks here; it stops being missing only because the flag is now
      // off.
      defaults.autoSetRequiredComment();
      expect(defaults.isCommentMissing).toBe(false);
    });

    // Columns: the rule, the old type, the new type, what is left of "12". The comment goes only
    // if the rule is on and exactly one of the two types is a pre-order. Pre-order to delivery
    // gives `[true, false]`, which differ, so it is emptied; delivery to take-away gives `[false,
    // false]`, so "12" stays.
    it.each<[boolean, number, number, string]>([
      [true, TYPE_PREORDER, TYPE_DELIVERY, ''],
      [true, TYPE_TAKE_AWAY, TYPE_PREORDER, ''],
      [true, TYPE_PREORDER, TYPE_PREORDER, '12'],
      [true, TYPE_DELIVERY, TYPE_TAKE_AWAY, '12'],
      [false, TYPE_PREORDER, TYPE_DELIVERY, '12'],
    ])('when pre-orders name tables (%s) and type %i becomes %i is "%4$s"', (namesTable, from, to, left) => {
      around.rules.preordersNameTable = namesTable;
      choose(from);
      comment().setComment('12');
      // Takes the type still in the store as the old one, so the new type is only passed in and
      // not set.
      defaults.clearComments(to);
      expect(comment().comment).toBe(left);
    });
  });

  // Columns: allowed types, last used type, proposal. The last used one wins if allowed, then the
  // second allowed, then the first, then an empty string. With '100' and '300' allowed and '200'
  // used last, the search finds nothing and `at(1)` gives '300'. Keys that look like integers are
  // listed in ascending order, so "second" means the second lowest code, whatever the order of
  // insertion.
  it.each<[PaymentTypeCode[], PaymentTypeCode | undefined, PaymentTypeCode | '']>([
    [['100', '200'], undefined, '200'],
    [['300'], undefined, '300'],
    [['100', '300'], '100', '100'],
    [['100', '300'], '200', '300'],
    [[], '100', ''],
  ])('of the payment types %j, after a payment by %s, proposes "%s"', (allowed, lastUsed, expected) => {
    const state = TestBed.inject(CartStateService);
    const payments = TestBed.inject(OrderParamsPaymentsStateService);
    TestBed.inject(ShopSettingsStore).setData({
      payment_types: Object.fromEntries(allowed.map((code) => [code, 'x'])),
    });
    // Needed before the proposal, which looks up the last payment under the code of the current
    // type.
    choose(TYPE_TAKE_AWAY);
    payments.setNewPaymentType(new OrderType(TYPE_DELIVERY), '300');
    if (lastUsed) payments.setNewPaymentType(new OrderType(TYPE_TAKE_AWAY), lastUsed);

    defaults.autoSetPaymentType();
    expect(state.paymentType).toBe(expected);

    // The guest's own choice stays, even where it isn't allowed.
    state.setPaymentType('200', true);
    defaults.autoSetPaymentType();
    expect(state.paymentType).toBe('200');
  });

  describe('of several saved cards', () => {
    let state: CartStateService;

    beforeEach(() => {
      state = TestBed.inject(CartStateService);
      const card = { card_type: 'mir', card_number: '2200******4242' };
      const data = ['a', 'b'].map((id) => ({ id, ...card }));
      around.api.loadAcquiringCard.mockResolvedValue({ data });
    });

    it('proposes the last one, once', async () => {
      // Without a loaded list the method returns early and doesn't mark the card as chosen, so the
      // call after `load` can still propose one.
      defaults.autoSetCard();
      expect(state.acquiringCardChanged).toBe(false);

      await TestBed.inject(AcquiringCardsStore).load();
      defaults.autoSetCard();
      expect(state.acquiringCardId).toBe('a');
      // Taking the card away doesn't bring a new proposal: the first one has set
      // `acquiringCardChanged`, and the next call stops there.
      state.setAcquiringCardId(null);
      defaults.autoSetCard();
      expect(state.acquiringCardId).toBeNull();
    });

    // The loaded list holds 'a' and 'b'. A stored 'b' is found in it and kept; 'c' isn't, so the
    // choice falls to the last used card or else the first of the list, here 'a'.
    it.each([
      ['keeps the one of a cart that waited for a restart', 'b', 'b'],
      ['proposes another one when that is gone', 'c', 'a'],
    ])('%s', async (_case, stored, expected) => {
      await TestBed.inject(AcquiringCardsStore).load();
      // Goes to the state directly, which leaves `acquiringCardChanged` unset, as the second row
      // shows: otherwise 'c' would stay.
      state.setAcquiringCardId(stored);
      defaults.autoSetCard();
      expect(state.acquiringCardId).toBe(expected);
    });
  });
});
