/*
 * Drives ShopCartService.placeOrder from the tap to the emptied cart, with the api, sheets,
 * dialogs, other tabs and stored settings replaced by the mocks that cartTestBed hands out as
 * `around`. The outer beforeEach prepares an order that would succeed, and a test then spoils or
 * changes one thing before it places the order. The first table runs through the ways a placement
 * can end and compares the return value, the cart, the opened sheets and the words said to the
 * guest. The tests after it look at changes made while the order is under way. The nested group
 * swaps in an order that must be paid online and runs on fake timers, because the payment status
 * is asked for repeatedly and an unpaid order is looked at again later.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { cartTestBed } from '../../../../testing/cart-test-bed';
import type { ShopProduct } from '../../../core/records/catalog';
import { CartStateService } from '../../cart-state/cart-state-service';
import { AcquiringCardsStore } from '../../customer/acquiring-cards-store';
import { OrderSalePointStateService } from '../../place/order-sale-point-state-service';
import { ShopSettingsStore } from '../../settings/shop-settings-store';
import { OrderStateService } from '../../table/order-state-service';
import { OrderDateTimeStateService } from '../../time/order-date-time-state-service';
import { OrderType } from '../../../core/records/order-type';
import { OrderTypeStateService } from '../../type/order-type-state-service';
import { ShopCartService } from '../shop-cart-service';

/**
 * The increment of 0.5 is what makes a count of 1.5 possible, and 1.5 × 90 gives the 135 that the
 * prepared calculation and the analytics test use.
 */
const tea: ShopProduct = { id: 'tea', name: 'Чай', price: 90, quantity_increment: 0.5 };
const order = { success: true, order_id: 501, shipping_date: '2024-05-03 12:30' };
/**
 * The same order with what sends the guest to the bank. The group for online payment returns it in
 * place of `order`.
 */
const payable = { ...order, continue_payment: true, payment_url: 'https://bank', payment_id: 'p1' };
/**
 * A refusal says `success: false`, a lost reply has no `success` at all. The tests expect
 * different endings: after a refusal the guest may simply try again, after a lost reply the order
 * may exist already.
 */
const refusal = { success: false, error_description: 'Кафе закрыто' };
const lostReply = { error_description: 'Нет связи' };

describe('placing an order', () => {
  let around: ReturnType<typeof cartTestBed>;
  let service: ShopCartService;
  let choices: CartStateService;
  let table: OrderStateService;

  // cartTestBed() has to run before the first inject, since a testing module can't be configured
  // once something was injected from it. Type 20 is the takeaway that later tests expect to find.
  beforeEach(() => {
    around = cartTestBed();
    service = TestBed.inject(ShopCartService);
    choices = TestBed.inject(CartStateService);
    table = TestBed.inject(OrderStateService);
    TestBed.inject(OrderTypeStateService).setType(new OrderType(20));
    TestBed.inject(OrderSalePointStateService).setOrderSalePoint({ id: 5, name: 'На Баумана' });
    service.add({ product: tea, count: 1.5 });
    choices.setPromocode('ЧАЙ');
    choices.setCalcedCart({ purchaseAmount: 135, canOrder: true });
    around.api.shopPlaceOrder.mockResolvedValue(order);
    // Placing an order has it calculated once more. This answer names no sum and allows the order,
    // which counts as unchanged; tests that want a change override it.
    around.api.shopCalcCart.mockResolvedValue({ items: [], canOrder: true });
    // The sheet that confirms an order of a table says yes unless a test decides otherwise. Sheets
    // without an entry close with undefined.
    openSheets({ RegDeskSubmitCart: true });
    vi.spyOn(TestBed.inject(Router), 'url', 'get').mockReturnValue('/shop/order');
  });

  /** Sheets open, ask whether they may close, and close with the given value. Those that fail never open. */
  function openSheets(closeValues: Record<string, unknown>, failing: string[] = []) {
    // A failing sheet throws inside the mock, after the call was recorded. That is why
    // openedSheets() also lists a sheet that the guest never saw.
    around.nav.openModal.mockImplementation(async (id: string, _inputs, options) => {
      if (failing.includes(id)) throw new Error(`No ${id}`);
      // The answer is ignored and the sheet closes anyway. The call still matters: the bank's page
      // has its own check to run here, and the tests without it expect another result for the same
      // status.
      await options?.canDismiss?.();
      return closeValues[id];
    });
  }
  const noTime = { date: null, intervalPeriods: [] };
  // Sets the time that stands on the screen, which the answer of updateOrderTime is then held
  // against.
  const showTime = (date: Date | null) => {
    TestBed.inject(ShopSettingsStore).setFullDeliveryTime({ mon: {} });
    TestBed.inject(OrderDateTimeStateService).setDate(date);
  };
  const openedSheets = () => around.nav.openModal.mock.calls.map(([id]) => id);
  // Without an id the guest is about to make the first order of the table. With one, the dishes
  // are to be added to that order, through shopEditOrder instead of shopPlaceOrder.
  const sitDown = (orderId = '') => {
    table.setDeskNumber(7);
    table.setIsAddOrderAllow(true);
    table.setOrderId(orderId);
  };

  // What is left out counts as false, as no sheets, or as nothing said. `isPlaced` and `keepsCart`
  // are separate because one doesn't follow from the other: dishes added to the order of a table
  // empty the cart, yet placeOrder returns false.
  interface Exit {
    name: string;
    when: () => void;
    isPlaced?: boolean;
    keepsCart?: boolean;
    sheets?: string[];
    says?: string | object;
  }

  it.each<Exit>([
    { name: 'a placed order', when: () => {}, isPlaced: true, sheets: ['ShopOrderResultModal'] },
    {
      name: 'an order that costs nothing',
      when: () => choices.setCalcedCart({ purchaseAmount: 0, canOrder: true }),
      keepsCart: true,
      says: 'Сумма заказа равна нулю',
    },
    {
      name: 'a booking that costs nothing',
      // The same sum of zero as in the row before, but a booking may cost nothing, so the type has
      // to be looked at before the sum stops the order.
      when: () => {
        choices.setCalcedCart({ purchaseAmount: 0, canOrder: true });
        TestBed.inject(OrderTypeStateService).setType(new OrderType(40));
      },
      isPlaced: true,
      sheets: ['ShopOrderResultModal'],
    },
    {
      name: 'an order without a calculation',
      // Neither a sum nor `canOrder` is there. The order is stopped without a message, as it is
      // while a calculation is running.
      when: () => choices.setCalcedCart({}),
      keepsCart: true,
    },
    {
      name: 'a refused order',
      // The promo code is cleared first, so the message ends with the refusal itself. The next row
      // keeps the code and expects the sentence about it after a <br>.
      when: () => {
        choices.setPromocode('');
        around.api.shopPlaceOrder.mockRejectedValue(refusal);
      },
      keepsCart: true,
      says: 'Кафе закрыто',
    },
    {
      name: 'a refused order that had a promo code',
      when: () => around.api.shopPlaceOrder.mockRejectedValue(refusal),
      keepsCart: true,
      says: 'Кафе закрыто<br>Промокод снят с заказа',
    },
    {
      name: 'an order whose reply got lost',
      // A lost reply leads to a question with buttons, of which the header is compared. The
      // sentence about the promo code goes into the message, so it doesn't show up here.
      when: () => around.api.shopPlaceOrder.mockRejectedValue(lostReply),
      keepsCart: true,
      says: 'Связь прервалась',
    },
    {
      name: 'an order while another tab waits for the answer to one',
      // The entry is written straight into the settings, as another tab would do it.
      // OrderOnItsWay.isUnanswered finds it, and settle() stops with the same question as after a
      // lost reply of one's own.
      when: () => around.settings.set('isOrderOnItsWay', 'true'),
      keepsCart: true,
      says: 'Связь прервалась',
    },
    {
      name: 'an order while another tab is sending one',
      when: () => around.otherTabs.takeTurn.mockResolvedValue(false),
      keepsCart: true,
      says: 'Он открыт в другой вкладке. Закончите его там, чтобы не заказать дважды.',
    },
    {
      name: 'an order whose place was changed there and back',
      when: () => (around.statefull.isUpToDate = false),
      keepsCart: true,
      says: 'Он изменился после нажатия кнопки. Проверьте его и оформите ещё раз.',
    },
    {
      name: 'an order that would go to the former address',
      when: () => around.statefull.settled.mockResolvedValue(false),
      keepsCart: true,
      says: 'Проверьте стабильность подключения к интернету',
    },
    {
      name: 'an order whose sum is still being calculated',
      when: () => choices.setLoading(true),
      keepsCart: true,
    },
    {
      name: 'an order that costs more by now',
      // The sum is a number on the one side and a text on the other, so they must be compared by
      // value: 135 against "135.10" is a difference of 0.10, and that is enough to stop.
      when: () => {
        choices.setCalcedCart({ purchaseAmount: 135, paymentAmount: 135, canOrder: true });
        around.api.shopCalcCart.mockResolvedValue({ paymentAmount: '135.10', canOrder: true });
      },
      keepsCart: true,
      says: 'Его цена или условия изменились. Проверьте его и оформите ещё раз.',
    },
    {
      name: 'an order of something that is sold out by now',
      when: () => around.api.shopCalcCart.mockResolvedValue({ canOrder: false }),
      keepsCart: true,
      says: 'Его цена или условия изменились. Проверьте его и оформите ещё раз.',
    },
    {
      name: 'an order whose promo code is over by now',
      // The guest reads the general sentence about changed terms, not the text that came with the
      // calculation.
      when: () =>
        around.api.shopCalcCart.mockResolvedValue({ canOrder: false, errorMessages: ['Промокод истёк'] }),
      keepsCart: true,
      says: 'Его цена или условия изменились. Проверьте его и оформите ещё раз.',
    },
    {
      name: 'an order whose price nobody tells any more',
      // The same error as for a lost reply, but it hits the calculation, before an order was sent.
      // So the guest is told to check the connection, not that the order may have arrived.
      when: () => around.api.shopCalcCart.mockRejectedValue(lostReply),
      keepsCart: true,
      says: 'Проверьте стабильность подключения к интернету',
    },
    {
      name: 'an order that would come tomorrow instead of tonight',
      // Months count from zero, so 4 is May: the evening of 3 May becomes 10:30 on 4 May.
      // timeInWords() turns that into "04.05.2024 в 10:30", which replaces {{time}} in the
      // message.
      when: () => {
        showTime(new Date(2024, 4, 3, 21, 30));
        around.time.updateOrderTime.mockResolvedValue({ ...noTime, date: new Date(2024, 4, 4, 10, 30) });
      },
      keepsCart: true,
      says: 'К прежнему времени заказ уже не успеть. Новое время: 04.05.2024 в 10:30. Если оно подходит, оформите заказ ещё раз.',
    },
    {
      name: 'an order for which there is no time',
      // With no date there are no words for the time, and tellOtherTime() falls back to the text
      // that says the café is closed.
      when: () => {
        showTime(new Date(2024, 4, 3, 21, 30));
        around.time.updateOrderTime.mockResolvedValue(noTime);
      },
      keepsCart: true,
      says: 'К сожалению, сейчас мы закрыты и не можем принять ваш заказ. Пожалуйста, оформите заказ в рабочие часы.',
    },
    {
      name: 'an order whose result can not be shown',
      // The order exists by then, so a sheet that fails to open must not turn it into a failure or
      // leave the dishes in the cart.
      when: () => openSheets({}, ['ShopOrderResultModal']),
      isPlaced: true,
      sheets: ['ShopOrderResultModal'],
    },
    {
      name: 'an order that analytics stumble over',
      when: () =>
        around.events.goal.mockImplementation(() => {
          throw new Error('No analytics');
        }),
      isPlaced: true,
      sheets: ['ShopOrderResultModal'],
    },
    {
      name: 'the first order of a table',
      when: () => sitDown(),
      isPlaced: true,
      sheets: ['RegDeskSubmitCart', 'RegDeskAcceptedOrder'],
    },
    {
      name: 'more dishes for the order of a table',
      when: () => sitDown('77'),
      sheets: ['RegDeskSubmitCart', 'RegDeskAcceptedOrder'],
    },
    {
      name: 'an order of a table that is not confirmed',
      // A no on the first sheet ends it quietly: there is no second sheet, no message, and the
      // cart stays as it was.
      when: () => {
        sitDown('77');
        openSheets({ RegDeskSubmitCart: false });
      },
      keepsCart: true,
      sheets: ['RegDeskSubmitCart'],
    },
    {
      name: 'an order of a table that is refused',
      when: () => {
        sitDown('77');
        around.api.shopEditOrder.mockRejectedValue(refusal);
      },
      keepsCart: true,
      sheets: ['RegDeskSubmitCart'],
      says: refusal.error_description,
    },
    {
      name: 'an order of a table whose reply got lost',
      when: () => {
        sitDown('77');
        around.api.shopEditOrder.mockRejectedValue(lostReply);
      },
      keepsCart: true,
      sheets: ['RegDeskSubmitCart'],
      says: 'Связь прервалась',
    },
    {
      name: 'an order of a table that is refused without a word',
      // Without an error_description tellRefusal() uses the general text, so the guest doesn't
      // face an empty dialog.
      when: () => {
        sitDown('77');
        around.api.shopEditOrder.mockRejectedValue({ success: false });
      },
      keepsCart: true,
      sheets: ['RegDeskSubmitCart'],
      says: 'Что-то пошло не так',
    },
  ])('$name', async ({ when, isPlaced = false, keepsCart = false, sheets = [], says }) => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
    when();
    expect(await service.placeOrder(true)).toBe(isPlaced);
    expect(choices.loadingOrder).toBe(false);
    expect(service.countProduct('tea')).toBe(keepsCart ? 1.5 : 0);
    expect(openedSheets()).toEqual(sheets);
    // The three dialogs keep their telling part in different places: error() in its sole argument,
    // alert() in the second one after the header, confirm() in the header of its options.
    const said = [
      ...around.alert.error.mock.calls.flat(),
      ...around.alert.alert.mock.calls.map(([, text]) => text),
      ...around.alert.confirm.mock.calls.map(([{ header }]) => header),
    ];
    // Compares the whole list, so a second message on top of the expected one fails as well as a
    // missing one.
    expect(said).toEqual(says ? [says] : []);
    // Whoever looks for the reason finds it there.
    if (says) expect(warn).toHaveBeenCalledOnce();
  });

  it('empties the cart before the guest sees the result', async () => {
    // The checks sit inside the mock to catch the state at the moment the sheet opens. Checked
    // after placeOrder, a cart that was emptied too late would look the same.
    around.nav.openModal.mockImplementation(async (_id, { result }) => {
      expect(service.countProduct('tea')).toBe(0);
      expect(choices.loadingOrder).toBe(false);
      expect(result).toMatchObject({ order_id: 501, shipping_date: new Date(2024, 4, 3, 12, 30) });
    });
    await service.placeOrder(true);
    expect(around.nav.openModal).toHaveBeenCalledOnce();
    // The choice of takeaway outlives an order that isn't paid online. After an online payment the
    // type is reset to null, as the last test expects.
    expect(TestBed.inject(OrderTypeStateService).type?.isTakeAway).toBe(true);
  });

  it('has a refused order calculated without its promo code before the next try', async () => {
    around.api.shopPlaceOrder.mockRejectedValueOnce(refusal);
    let answer!: (reply: object) => void;
    // The first calculation belongs to the first try. The second, without the code, hangs until
    // the test calls answer(), which keeps the sum unknown during the second try.
    around.api.shopCalcCart
      .mockResolvedValueOnce({ canOrder: true })
      .mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    await service.placeOrder(true);
    expect(await service.placeOrder(true)).toBe(false);
    await vi.waitFor(() =>
      expect(around.api.shopCalcCart).toHaveBeenCalledWith(expect.objectContaining({ promocodeText: '' })),
    );
    answer({ canOrder: true, items: [{ product: tea, count: 1.5 }] });
    await vi.waitFor(() => expect(choices.loading).toBe(false));
    expect(await service.placeOrder(true)).toBe(true);
    // Three tries, two orders sent: the refused one and the last. The try in between found the
    // calculation unfinished and sent nothing.
    expect(around.api.shopPlaceOrder).toHaveBeenCalledTimes(2);
  });

  it('shows the purchases before a second order, where the first one may have arrived', async () => {
    around.api.shopPlaceOrder.mockRejectedValue(lostReply);
    around.alert.confirm.mockResolvedValue(true);
    await service.placeOrder(true);
    await vi.waitFor(() => expect(around.nav.purchaseList).toHaveBeenCalled());
    const [{ message }] = around.alert.confirm.mock.lastCall!;
    expect(message).toMatch(/среди ваших покупок\.<br>Промокод снят с заказа$/);
  });

  it('refuses an empty cart', async () => {
    service.clearProducts();
    // The cart isn't literally empty here: a delivery fee is left in it, and that alone is no
    // order.
    service.add({ product: { id: 'delivery', name: 'Доставка', price: 150, type: 3 } });
    expect(await service.placeOrder(true)).toBe(false);
    expect(around.alert.error).toHaveBeenCalledWith('Ваша корзина пуста');
    expect(around.api.shopPlaceOrder).not.toHaveBeenCalled();
  });

  it('places one order for two taps', async () => {
    // Both calls start before either has finished, so the second must be turned away by a mark
    // that the first sets at once, not by the emptied cart.
    expect(await Promise.all([service.placeOrder(true), service.placeOrder(true)])).toEqual([true, false]);
    expect(around.api.shopPlaceOrder).toHaveBeenCalledOnce();
  });

  it.each<[what: string, change: () => void, dishes?: number]>([
    ['a dish', () => service.add({ product: tea }), 2],
    [
      'the café',
      () => TestBed.inject(OrderSalePointStateService).setOrderSalePoint({ id: 6, name: 'У моста' }),
    ],
    ['the way to pay', () => choices.setPaymentType('300')],
    ['bonuses', () => choices.setWriteOffBonus(50)],
    ['the promo code', () => choices.setPromocode('ОБЕД15')],
  ])('sends nothing that was changed after the tap: %s', async (_what, change, dishes = 1.5) => {
    // placeOrder waits for settled() after the tap, which makes it a good moment to slip the
    // change in. It still returns true, so the change itself must be what stops the order.
    around.statefull.settled.mockImplementation(async () => {
      change();
      return true;
    });
    expect(await service.placeOrder(true)).toBe(false);
    expect(around.api.shopPlaceOrder).not.toHaveBeenCalled();
    expect(around.alert.alert).toHaveBeenCalledWith('Заказ не отправлен', expect.any(String));
    expect(service.countProduct('tea')).toBe(dishes);
  });

  it('comes from no other café than the one whose sum was checked', async () => {
    const place = TestBed.inject(OrderSalePointStateService);
    TestBed.inject(OrderTypeStateService).setType(new OrderType(10));
    place.setDeliveryAddressId(1);
    place.setDeliverySalePointId(5);
    // The address stays the same while the café behind it moves from 5 to 9 during the
    // calculation. The answer allows the order, so comparing the address alone would let it go to
    // a café whose sum nobody checked.
    around.api.shopCalcCart.mockImplementation(async () => {
      place.setDeliverySalePointId(9);
      return { items: [], canOrder: true };
    });
    expect(await service.placeOrder(true)).toBe(false);
    expect(around.api.shopPlaceOrder).not.toHaveBeenCalled();
  });

  it('leaves in the cart what has come into it while the order was on its way', async () => {
    // Calculations after the first never answer, so the counts below come from the placement
    // itself and not from a reply that rewrites the cart.
    around.api.shopCalcCart.mockResolvedValueOnce({ canOrder: true }).mockReturnValue(new Promise(() => {}));
    around.api.shopPlaceOrder.mockImplementation(async () => {
      service.add({ product: tea, count: 0.5 });
      service.add({ product: { id: 'cake', name: 'Торт', price: 200 } });
      return order;
    });
    expect(await service.placeOrder(true)).toBe(true);
    // 1.5 were ordered and 0.5 came in meanwhile: 2 − 1.5 leaves 0.5. Clearing the whole cart
    // would lose both this and the cake.
    expect(service.countProduct('tea')).toBe(0.5);
    expect(service.countProduct('cake')).toBe(1);
  });

  it.each([
    ['the server knows', 20, async () => ({ type: 'in_institution' })],
    ['the phone knows when the server doesn’t tell', 50, () => Promise.reject(refusal)],
  ])('sends more dishes to the order of the table, as the type that %s', async (_case, type, answer) => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    sitDown('77');
    TestBed.inject(OrderTypeStateService).setType(new OrderType(type));
    around.statefull.get.mockImplementation(answer);
    await service.placeOrder(true);
    expect(around.api.shopEditOrder).toHaveBeenCalledWith(
      expect.objectContaining({
        order_id: '77',
        order_type: 50,
        items: [expect.objectContaining({ id: 'tea' })],
      }),
    );
    expect(around.api.shopPlaceOrder).not.toHaveBeenCalled();
    expect(around.nav.shop).toHaveBeenCalled();
  });

  // The cart is empty once the order is placed, so the promo code, the sum and the dishes must be
  // taken down for the report before that.
  it('reports the order as it was placed', async () => {
    await service.placeOrder(true);
    expect(around.events.goal).toHaveBeenLastCalledWith(
      'place_order',
      expect.objectContaining({
        item_id: 501,
        order_type: 'takeaway',
        promocode: 'ЧАЙ',
        sum: 135,
        items: [{ item_id: 'tea', item_quantity: 1.5 }],
      }),
    );
    expect(around.events.orderStatus).toHaveBeenCalledWith(
      expect.objectContaining({
        order_id: 501,
        status: 'IN_PROCESSING',
        payment: expect.objectContaining({ type: 'CASH', sum: 135 }),
        delivery: expect.objectContaining({ type: 'PICKUP' }),
      }),
    );
    expect(around.metrica.buyItems.mock.lastCall![0]).toHaveLength(2);
  });

  describe('that is paid online', () => {
    // Runs after the outer beforeEach, so `payable` replaces the order that was set there.
    beforeEach(() => {
      vi.useFakeTimers();
      around.api.shopPlaceOrder.mockResolvedValue(payable);
    });
    afterEach(() => vi.useRealTimers());

    // The placement must not be awaited first: it waits for timers that move only when
    // runAllTimersAsync() moves them, so it would hang.
    const place = async () => {
      const placed = service.placeOrder(true);
      await vi.runAllTimersAsync();
      return placed;
    };
    const bankPage = 'ShopPaymentModal';

    // The statuses are handed out one per question. An undefined or null status and a failed
    // request count as no answer and lead to another question, up to four: in the last row the 2
    // in fifth place is never fetched.
    it.each<[name: string, statuses: unknown[], isPaid: boolean, questions: number]>([
      ['paid', [2], true, 1],
      ['held by the bank', [3], true, 1],
      ['still with the bank', [5], true, 1],
      ['not paid', [1], false, 1],
      ['refused', [4], false, 1],
      ['refused, as a text', ['4'], false, 1],
      ['known at the third question', [undefined, new Error(), 2], true, 3],
      ['never known', [undefined, null, new Error(), undefined, 2], false, 4],
    ])('is %s', async (_name, statuses, isPaid, questions) => {
      vi.spyOn(console, 'warn').mockImplementation(() => {});
      for (const status of statuses) {
        if (status instanceof Error) around.api.acquiringStatus.mockRejectedValueOnce(status);
        else around.api.acquiringStatus.mockResolvedValueOnce({ success: true, status });
      }
      expect(await place()).toBe(isPaid);
      expect(around.api.acquiringStatus).toHaveBeenCalledTimes(questions);
      expect(openedSheets()).toEqual(isPaid ? [bankPage, 'ShopOrderResultModal'] : [bankPage]);
      // Whoever leaves the bank's page open can order in another tab.
      expect(around.otherTabs.endTurn).toHaveBeenCalledBefore(around.nav.openModal);
      expect(service.countProduct('tea')).toBe(isPaid ? 0 : 1.5);
      expect(choices.promocode).toBe(isPaid ? '' : 'ЧАЙ');
      expect(choices.loadingOrder).toBe(false);
      // Only the row without an answer gets to four questions here. Its guest sees the dialog for
      // a lost reply instead of the payment error.
      const isUnknown = questions === 4;
      expect(around.alert.error.mock.calls).toEqual(
        isPaid || isUnknown ? [] : [['Возникла ошибка при оплате заказа.<br>Попробуйте еще раз.']],
      );
      // "Try again" would be the wrong advice.
      expect(around.alert.confirm).toHaveBeenCalledTimes(isUnknown ? 1 : 0);
    });

    it.each([
      ['found out by another question when the first gets no answer', 12, true],
      ['not known when none gets an answer', 25, false],
    ])('is %s, after %i s at most', async (_case, seconds, isPaid) => {
      // This request never settles, so the placement needs a time limit of its own for each
      // question.
      around.api.acquiringStatus.mockReturnValue(new Promise(() => {}));
      const placed = service.placeOrder(true);
      await vi.advanceTimersByTimeAsync(1000);
      if (isPaid) around.api.acquiringStatus.mockResolvedValue({ status: 2 });
      // One second has passed already, so 11 more make the 12 of the first row, and 24 make the 25
      // of the second.
      await vi.advanceTimersByTimeAsync((seconds - 1) * 1000);
      // loadingOrder is read before `placed` is awaited, so it shows whether the placement was
      // over within the given seconds.
      expect([choices.loadingOrder, await placed]).toEqual([false, isPaid]);
    });

    it('leaves a card that was saved on the way to the next order, also when the first answer is lost', async () => {
      const cards = TestBed.inject(AcquiringCardsStore);
      // The empty list from before the payment must not be kept, and the failed answer must not
      // count as an answer: the new card comes with the third one.
      around.api.loadAcquiringCard
        .mockResolvedValueOnce({ data: [] })
        .mockRejectedValueOnce(new Error('offline'))
        .mockResolvedValueOnce({ data: [{ id: 'new' }] });
      await cards.load();
      around.api.acquiringStatus.mockResolvedValue({ status: 2 });
      expect(await place()).toBe(true);
      await cards.load();
      expect(cards.list()).toMatchObject([{ id: 'new' }]);
    });

    it.each([
      ['a moment', 3, true],
      ['long', 4, false],
    ])(
      'is not called a failure when the bank says "paid" and the platform takes %s to hear of it',
      async (_time, questions, isPaid) => {
        // The bank's page closes with true, its word that the money was paid. With that, status 1
        // is asked about again, up to four times, and isn't reported as an error; without it, one
        // question settles the matter.
        openSheets({ [bankPage]: true });
        around.api.acquiringStatus.mockResolvedValue({ status: 1 });
        if (isPaid)
          [1, 1, 2].forEach((status) => around.api.acquiringStatus.mockResolvedValueOnce({ status }));
        expect(await place()).toBe(isPaid);
        expect(around.api.acquiringStatus).toHaveBeenCalledTimes(questions);
        expect(around.alert.error).not.toHaveBeenCalled();
      },
    );

    it.each([
      [undefined, false],
      [5, false],
      [2, true],
    ])(
      'never counts as paid without the bank’s page, unless the bank says so: status %s',
      async (status, isPaid) => {
        // This replaces the sheets that ask canDismiss, as if the page had never been there for
        // the guest. Status 5 counted as paid after a visit to the bank, but doesn't here; 2 does
        // in both cases.
        around.nav.openModal.mockResolvedValue(undefined);
        around.api.acquiringStatus.mockResolvedValue({ success: true, status });
        expect(await place()).toBe(isPaid);
        expect(service.countProduct('tea')).toBe(isPaid ? 0 : 1.5);
      },
    );

    it.each([
      ['paid', 2, '501'],
      ['not paid', 4, ''],
    ])('opens the order of a table for more dishes only when it is %s', async (_case, status, orderId) => {
      sitDown();
      around.api.acquiringStatus.mockResolvedValue({ success: true, status });
      await place();
      expect(String(table.getOrderId())).toBe(orderId);
    });

    it('keeps dishes for a table out of an order that the guest made before they sat down', async () => {
      // The order is left unpaid before the guest sits down. The next tap finds it paid and
      // reports success, but its id must not become the table's, or later dishes would be added to
      // an order made elsewhere.
      around.api.acquiringStatus.mockResolvedValue({ success: true, status: 1 });
      await place();
      sitDown();
      table.setQrUrlDesk('table-7');
      around.api.acquiringStatus.mockResolvedValue({ success: true, status: 2 });
      expect(await place()).toBe(true);
      expect(table.getOrderId()).toBe('');
    });

    // `first` is the status at the first try and `later` the one at the second, `minutes` apart.
    // `orders` counts what was sent in both tries together, so 1 means that the second sent
    // nothing new.
    interface SecondTry {
      ending: string;
      first?: number;
      minutes?: number;
      later?: number;
      wish?: 'pay' | 'new order';
      orders: number;
      isPlaced?: boolean;
    }

    // After the default 50 minutes an open order still leads to the question, after 61 it no
    // longer stands in the way. Status 5 does so even then, as the money may be on its way. A
    // clock set back by 1500 minutes makes an open order old too, or it could block new ones for a
    // day.
    it.each<SecondTry>([
      { ending: 'paid late', first: 1, later: 2, orders: 1, isPlaced: true },
      { ending: 'paid, though nobody told', later: 3, orders: 1, isPlaced: true },
      { ending: 'refused', first: 4, later: 2, orders: 2, isPlaced: true },
      { ending: 'open, and is paid now', first: 1, later: 1, wish: 'pay', orders: 1 },
      {
        ending: 'open, and not wanted any more',
        first: 1,
        later: 1,
        wish: 'new order',
        orders: 2,
        isPlaced: true,
      },
      { ending: 'open, and the guest thinks about it', first: 1, later: 1, orders: 1 },
      { ending: 'not known', orders: 1 },
      { ending: 'open for too long', first: 1, minutes: 61, later: 1, orders: 2, isPlaced: true },
      { ending: 'paid the next day', first: 1, minutes: 1500, later: 2, orders: 1, isPlaced: true },
      { ending: 'with the bank for hours', first: 1, minutes: 61, later: 5, orders: 1 },
      {
        ending: 'open, before a clock was set back',
        first: 1,
        minutes: -1500,
        later: 1,
        orders: 2,
        isPlaced: true,
      },
    ])(
      'is looked at before another order goes out: $ending',
      async ({ first, minutes = 50, later, wish, orders, isPlaced = false }) => {
        vi.spyOn(console, 'warn').mockImplementation(() => {});
        around.api.acquiringStatus.mockResolvedValue({ status: first });
        expect(await place()).toBe(false);
        vi.setSystemTime(Date.now() + minutes * 60_000);
        around.api.acquiringStatus.mockResolvedValue({ status: later });
        // The second order needs no online payment, so a second visit to the bank's page can only
        // belong to the first one.
        around.api.shopPlaceOrder.mockResolvedValue(order);
        around.alert.askUser.mockResolvedValue(wish);
        expect(await place()).toBe(isPlaced);
        expect(around.api.shopPlaceOrder).toHaveBeenCalledTimes(orders);
        expect(service.countProduct('tea')).toBe(isPlaced ? 0 : 1.5);
        expect(around.settings.has('orderBeingPaid')).toBe(!isPlaced);
        expect(openedSheets().filter((id) => id === bankPage)).toHaveLength(wish === 'pay' ? 2 : 1);
      },
    );

    it.each(['pay', 'new order'])(
      'is not paid twice when the money comes while the guest reads the question: %s',
      async (wish) => {
        around.api.acquiringStatus.mockResolvedValue({ status: 1 });
        await place();
        // The status changes to paid while the question is open. settle() asks again before it
        // looks at the wish, so both answers end with the paid order and nothing new is sent.
        around.alert.askUser.mockImplementation(async () => {
          around.api.acquiringStatus.mockResolvedValue({ status: 2 });
          return wish;
        });
        expect(await place()).toBe(true);
        expect(openedSheets()).toEqual([bankPage, 'ShopOrderResultModal']);
        expect(around.api.shopPlaceOrder).toHaveBeenCalledOnce();
      },
    );

    it('is kept when another tab hears that the order before was refused', async () => {
      const other = JSON.stringify({ ...payable, payment_id: 'p2' });
      // Another tab writes its own payment, p2, while this one is at the bank with p1. When p1 is
      // refused, this tab may remove only its own entry; otherwise p2 would be forgotten while its
      // money is on the way.
      around.nav.openModal.mockImplementation(async () => void around.settings.set('orderBeingPaid', other));
      around.api.acquiringStatus.mockResolvedValue({ status: 4 });
      expect(await place()).toBe(false);
      expect(around.settings.get('orderBeingPaid')).toBe(other);
    });

    it('can’t be returned to the next day, when nobody would bring it', async () => {
      const offered = () =>
        around.alert.askUser.mock.lastCall?.[0].buttons.map(({ text }: { text: string }) => text);
      around.api.acquiringStatus.mockResolvedValue({ status: 1 });
      await place();
      // Without a status the state is unknown, so the guest is asked however old the order is. An
      // order that is open and old would free the way without a question, and there would be no
      // buttons to compare.
      around.api.acquiringStatus.mockResolvedValue({});
      await place();
      expect(offered()).toContain('Вернуться к оплате');
      vi.setSystemTime(Date.now() + 24 * 60 * 60_000);
      await place();
      expect(offered()).toEqual(['Оформить новый заказ', 'Отменить']);
    });

    it.each([
      ['the question is answered the next day', 24, 1],
      ['the bank refuses while the guest reads the question', 0, 4],
    ])(
      'can’t be returned to when %s, and nothing else is ordered in its place',
      async (_case, hours, status) => {
        around.api.acquiringStatus.mockResolvedValue({ status: 1 });
        await place();
        // The wish to pay comes too late in both rows: either the order has grown old or the bank
        // has refused it. settle() then stops with tellOtherTerms(), because the guest agreed to
        // pay the former order, not to make a new one.
        around.alert.askUser.mockImplementation(async () => {
          vi.setSystemTime(Date.now() + hours * 60 * 60_000);
          around.api.acquiringStatus.mockResolvedValue({ status });
          return 'pay';
        });
        expect(await place()).toBe(false);
        expect(openedSheets()).toEqual([bankPage]);
        expect(around.api.shopPlaceOrder).toHaveBeenCalledOnce();
        expect(around.alert.alert).toHaveBeenCalledOnce();
      },
    );

    it('is not ordered again without a question when the bank says "paid" and the platform hears nothing for hours', async () => {
      openSheets({ [bankPage]: true });
      around.api.acquiringStatus.mockResolvedValue({ status: 1 });
      await place();
      // Five hours are well past the age at which an open order is dropped. The page's word that
      // it was paid must therefore be remembered, so that the guest is asked first.
      vi.setSystemTime(Date.now() + 5 * 60 * 60_000);
      await place();
      expect(around.alert.askUser).toHaveBeenCalledOnce();
      expect(around.api.shopPlaceOrder).toHaveBeenCalledOnce();
    });

    it('leaves in the cart what has come into it since, also after a restart', async () => {
      // Written by hand, as if left over from before a restart. The dishes are noted before the
      // cake comes in, so finishPaidOrder() takes off 1.5 of tea, which leaves 0, and doesn't
      // touch the cake.
      around.settings.set(
        'orderBeingPaid',
        JSON.stringify({ ...payable, ordered: service.getCart()?.products }),
      );
      around.api.acquiringStatus.mockResolvedValue({ success: true, status: 2 });
      around.api.shopCalcCart.mockReturnValue(new Promise(() => {}));
      service.add({ product: { id: 'cake', name: 'Торт', price: 200 } });
      await service.finishPaidOrder();
      expect([service.countProduct('tea'), service.countProduct('cake')]).toEqual([0, 1]);
    });

    it('leads to the main page, with all order choices reset', async () => {
      around.api.acquiringStatus.mockResolvedValue({ success: true, status: 2 });
      await place();
      expect(around.nav.main).toHaveBeenCalled();
      expect(TestBed.inject(OrderTypeStateService).type).toBeNull();
      expect(around.events.goal).toHaveBeenLastCalledWith('pay_order', { item_id: 501 });
    });
  });
});
