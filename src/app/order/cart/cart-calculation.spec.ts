/*
 * Runs the cart's calculation against a mocked platform and checks the products, the calculated
 * sums and the loading flag that each outcome leaves behind. Every test starts with one tea in the
 * cart, so a count such as 2, 3 or 5 shows that an answer has been applied. Answers either come at
 * once from the mock or are held back in a Subject, which lets a test change the cart or start
 * another call while a request is under way. Repeated tries come with time, so those tests move
 * fake timers instead of calling again.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { firstValueFrom, Subject } from 'rxjs';
import { cartTestBed } from '../../../testing/cart-test-bed';
import type { ShopProduct } from '../../core/records/catalog';
import { CartStateService } from '../cart-state/cart-state-service';
import { OrderParamsUserInfoStateService } from '../customer/order-params-user-info-state-service';
import { OrderDateTimeStateService } from '../time/order-date-time-state-service';
import { CartCalculation } from './cart-calculation';
import { ShopCartService } from './shop-cart-service';

const tea: ShopProduct = { id: 'tea', name: 'Чай', price: 90 };
const cake: ShopProduct = { id: 'cake', name: 'Торт', price: 250 };

describe('the calculation of the cart', () => {
  let around: ReturnType<typeof cartTestBed>;
  let service: ShopCartService;
  let choices: CartStateService;

  beforeEach(() => {
    around = cartTestBed();
    service = TestBed.inject(ShopCartService);
    choices = TestBed.inject(CartStateService);
    service.add({ product: tea });
  });

  /** An answer of the platform that the test gives, or refuses, when it likes. */
  const nextAnswer = () => {
    const answer = new Subject<unknown>();
    // Queued answers are handed out in the order of the requests, so each must be queued before
    // its request goes out. `firstValueFrom` subscribes right here; a Subject keeps nothing for
    // late subscribers.
    around.api.shopCalcCart.mockReturnValueOnce(firstValueFrom(answer));
    return answer;
  };
  const answerWith = (count: number, product = tea) => ({
    items: [{ product, count, amount: 90 * count }],
    canOrder: true,
  });

  it('is not for guests', async () => {
    // `run` takes its loading flag from the login, and `calculate` returns before it asks
    // anything, so neither a request nor `done` can follow.
    around.auth.isLogged = () => false;
    const done = vi.fn();
    await service.remoteCalcCart(false, done);
    expect(around.api.shopCalcCart).not.toHaveBeenCalled();
    expect(done).not.toHaveBeenCalled();
    expect(choices.loading).toBe(false);
  });

  it('follows the newest call, whatever the order of the answers', async () => {
    const [first, second] = [nextAnswer(), nextAnswer()];
    const [firstDone, secondDone] = [vi.fn(), vi.fn()];
    const firstRun = service.remoteCalcCart(false, firstDone);
    // The request goes out only after the time and the place have been awaited. Were the second
    // call made before that, the first would find itself outdated and never ask, and there would
    // be no two answers to mix up.
    await vi.waitFor(() => expect(around.api.shopCalcCart).toHaveBeenCalledTimes(1));
    const secondRun = service.remoteCalcCart(false, secondDone);
    await vi.waitFor(() => expect(around.api.shopCalcCart).toHaveBeenCalledTimes(2));

    second.next(answerWith(2));
    await secondRun;
    expect(choices.loading).toBe(false);
    // The first call is outdated by now, so its failure must stop at the second `isNewest` check.
    // If it reached `fail`, `canOrder` and the sums of the second answer would be gone.
    first.error({ error_description: 'Поздно' });
    await firstRun;

    expect(service.countProduct('tea')).toBe(2);
    expect(choices.calcedCart.canOrder).toBe(true);
    expect(firstDone).not.toHaveBeenCalled();
    expect(secondDone).toHaveBeenCalledOnce();
  });

  it.each<[change: string, make: () => void]>([
    ['emptied', () => service.clearProducts()],
    ['added to', () => service.add({ product: cake })],
  ])('never answers for a cart that was %s meanwhile', async (_change, make) => {
    // `askAndApply` remembers the products object it has sent and compares it by identity once the
    // answer is there. Either change puts another object in its place, so the answer is dropped
    // and the cart asked about again.
    const late = nextAnswer();
    const run = service.remoteCalcCart();
    await vi.waitFor(() => expect(around.api.shopCalcCart).toHaveBeenCalled());
    make();
    const before = service.getCart();
    // Has to be queued before the late answer is given, as that answer sets off the second
    // request.
    const anew = nextAnswer();
    late.next(answerWith(5));
    await vi.waitFor(() => expect(around.api.shopCalcCart).toHaveBeenCalledTimes(2));
    expect(service.getCart()).toEqual(before);
    // A dropped answer leaves the flag alone: the guest is still waiting for the sum of the
    // changed cart.
    expect(choices.loading).toBe(true);

    anew.next({ items: [], canOrder: false });
    // The same promise covers the repeated request, since `askAndApply` returns the new
    // calculation instead of starting it on the side.
    await run;
    expect(choices.loading).toBe(false);
  });

  it('waits until the platform knows where the order goes', async () => {
    let settle!: (isKnown: boolean) => void;
    // The executor of a Promise runs at once, so `settle` is set before anything can call it.
    around.statefull.settled.mockReturnValue(new Promise((resolve) => (settle = resolve)));
    around.api.shopCalcCart.mockResolvedValue(answerWith(1));
    const run = service.remoteCalcCart();
    await vi.waitFor(() => expect(around.statefull.settled).toHaveBeenCalled());
    expect(around.api.shopCalcCart).not.toHaveBeenCalled();
    settle(true);
    await run;
    expect(around.api.shopCalcCart).toHaveBeenCalledOnce();
  });

  describe('is made again by itself', () => {
    beforeEach(() => vi.useFakeTimers());
    afterEach(() => vi.useRealTimers());

    // Three ways to get no final sum: a reply for an unknown place, a lost request, and a reply
    // without `canOrder`, which `ask` treats like no answer.
    it.each([
      ['while the platform doesn’t know where the order goes', false, () => answerWith(2)],
      ['while nobody answers', true, () => Promise.reject({ error_description: 'Нет связи' })],
      ['while the answer doesn’t say whether it can be ordered', true, () => ({ success: true })],
    ])('%s', async (_case, isPlaceKnown, answer) => {
      const done = vi.fn();
      // Only the unknown place gets a usable reply at the first try. It is applied with `canOrder`
      // turned to false and loading left on; the other two cases end in `fail`, with an empty
      // calculation and loading off.
      const isAnswered = !isPlaceKnown;
      around.statefull.settled.mockResolvedValue(isPlaceKnown);
      around.api.shopCalcCart.mockImplementation(async () => answer());
      await service.remoteCalcCart(false, done);
      expect(choices.calcedCart.canOrder).toBe(isAnswered ? false : undefined);
      expect(choices.loading).toBe(isAnswered);
      // By now another try has been made. With the place still unknown it doesn't even ask and
      // fails, so all three cases look alike from here on.
      await vi.advanceTimersByTimeAsync(2_000);
      expect([choices.calcedCart, choices.loading]).toEqual([{}, false]);
      expect(done).not.toHaveBeenCalled();

      around.statefull.settled.mockResolvedValue(true);
      // The reset also drops the calls counted so far, so the last check sees only the request
      // that succeeds.
      around.api.shopCalcCart.mockReset().mockResolvedValue(answerWith(3));
      await vi.advanceTimersByTimeAsync(4_000);
      expect([choices.calcedCart.canOrder, choices.loading]).toEqual([true, false]);
      expect(service.countProduct('tea')).toBe(3);
      // `done` was given to the first call, but it is kept in `latest` and so still runs when a
      // later try brings the final sum.
      expect(done).toHaveBeenCalledOnce();
      // Ten more minutes without a request: a final answer ends the tries.
      await vi.advanceTimersByTimeAsync(600_000);
      expect(around.api.shopCalcCart).toHaveBeenCalledOnce();
    });

    it('when it can’t even be sent', async () => {
      const error = vi.spyOn(console, 'error').mockReturnValue();
      const items = vi.fn(() => service.prepareItemsForCart(true));
      // Throws only the first time. The error comes out of `itemsOf` before any request, so
      // `calculate` has to catch it, log it and plan another try, which calls the same function
      // again.
      items.mockImplementationOnce(() => {
        throw new TypeError('Unreadable');
      });
      await TestBed.inject(CartCalculation).run(items);
      expect([choices.calcedCart, choices.loading]).toEqual([{}, false]);
      expect(error).toHaveBeenCalledOnce();
      around.api.shopCalcCart.mockResolvedValue(answerWith(3));
      await vi.advanceTimersByTimeAsync(2_000);
      expect(choices.calcedCart.canOrder).toBe(true);
    });
  });

  it('takes lines that come by numbers', async () => {
    const { items, canOrder } = answerWith(2);
    // Spreading the list into an object turns one line into `{ 0: line }`; `Object.values` makes a
    // list of it again.
    around.api.shopCalcCart.mockResolvedValue({ items: { ...items }, canOrder });
    await service.remoteCalcCart();
    expect(service.countProduct('tea')).toBe(2);
  });

  it('changes products and sums in one step', async () => {
    const seen: unknown[] = [];
    around.api.shopCalcCart.mockResolvedValue({ ...answerWith(2), paymentAmount: 180 });
    // The store tells its state on subscribing and after each change, so a state between two steps
    // would be recorded as well.
    TestBed.inject(Store).subscribe(() =>
      seen.push([service.countProduct('tea'), choices.calcedCart.paymentAmount, choices.loading]),
    );
    await service.remoteCalcCart();
    // As text, an undefined sum is an empty place: `1,,true` is one tea, no sum yet, loading.
    // Setting products before sums would add something like `2,,true` to the three expected
    // states.
    expect(new Set(seen.map(String))).toEqual(new Set(['1,,false', '1,,true', '2,180,false']));
  });

  // A day back and an hour ahead, in milliseconds. Only a time that is still ahead spares the
  // update.
  it.each([
    ['missing', null, 1],
    ['of yesterday', new Date(Date.now() - 86_400_000), 1],
    ['ahead', new Date(Date.now() + 3_600_000), 0],
  ])('takes a new time when the one of the order is %s', async (_case, date, updates) => {
    TestBed.inject(OrderDateTimeStateService).setDate(date);
    around.api.shopCalcCart.mockResolvedValue(answerWith(1));
    await service.remoteCalcCart();
    expect(around.time.updateOrderTime).toHaveBeenCalledTimes(updates);
  });

  it('that fails leaves no amount of a former count', async () => {
    around.api.shopCalcCart.mockResolvedValueOnce(answerWith(1)).mockRejectedValueOnce({});
    await service.remoteCalcCart();
    const row = () => service.prepareItemsForCart().map(({ product, sum }) => [product.amount, sum]);
    expect(row()).toEqual([[90, 90]]);
    for (const change of [
      () => service.add({ product: service.prepareItemsForCart()[0].product }),
      () => service.remove({ product: tea }),
    ]) {
      change();
      await service.remoteCalcCart();
      // The sum falls back on price times count: 180 for two teas after the adding, 90 for one
      // after the removal.
      expect(row()).toEqual([[undefined, 90 * service.countProduct('tea')]]);
    }
  });

  // The description of a refusal becomes an error message. An error without one leaves the
  // calculation empty, so in both cases `canOrder` is undefined.
  it.each([
    ['fails', {}, {}],
    [
      'is refused',
      { success: false, error_description: 'Кафе закрыто' },
      { errorMessages: ['Кафе закрыто'] },
    ],
  ])('that %s keeps the products, and nothing can be ordered', async (_case, failure, calculated) => {
    around.api.shopCalcCart.mockResolvedValueOnce(answerWith(1)).mockRejectedValueOnce(failure);
    await service.remoteCalcCart();
    const done = vi.fn();
    await service.remoteCalcCart(false, done);
    expect(service.countProduct('tea')).toBe(1);
    expect(choices.calcedCart).toEqual(calculated);
    expect(choices.loading).toBe(false);
    expect(done).not.toHaveBeenCalled();
  });

  it('fills in who the buyer is, where the guest has written nothing', async () => {
    const customer = TestBed.inject(OrderParamsUserInfoStateService);
    customer.setName('Аня');
    // `items: null` is not an empty list: it leaves the products as they were sent, hence the one
    // tea at the end.
    around.api.shopCalcCart.mockResolvedValue({
      canOrder: true,
      buyer_name: 'Анна',
      buyer_phone: '79991234567',
      items: null,
    });
    await service.remoteCalcCart();
    expect([customer.getName(), customer.getPhone()]).toEqual(['Аня', '79991234567']);
    expect(service.countProduct('tea')).toBe(1);
  });

  it('gets an empty cart when only charges are left', async () => {
    around.api.shopCalcCart.mockResolvedValue({ items: [], canOrder: false });
    // With the tea gone only the delivery charge is left, so `requestItems` empties the cart
    // before it builds the request.
    service.add({ product: { id: 'delivery', name: 'Доставка', price: 150, type: 3 } });
    service.remove({ product: tea });
    await service.remoteCalcCart();
    expect(around.api.shopCalcCart.mock.lastCall![0].items).toEqual([]);
    expect(service.getCart()!.products).toEqual({});
  });
});
