/*
 * Drives the bonus and promo code fields through their DOM, on a cart test bed whose
 * `shopCalcCart` is mocked. A test types into the input, taps the button, waits for the
 * calculation to end, and compares the live line below the field with the arguments of the
 * recorded requests. What the platform answers stands in the shared `reply`, which a test replaces
 * before the tap that asks for it.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { cartTestBed } from '../../../testing/cart-test-bed';
import type { CalcedCart } from '../../core/records/cart';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { BonusWriteOff } from './bonus-write-off';
import { PromocodeField } from './promocode-field';

const tea = { id: 'tea', name: 'Чай', price: 300 };

describe('what is taken off the sum', () => {
  let around: ReturnType<typeof cartTestBed>;
  let choices: CartStateService;
  let reply: Partial<CalcedCart>;

  beforeEach(() => {
    around = cartTestBed();
    choices = TestBed.inject(CartStateService);
    // With this setting the guest may choose the amount. The last bonus test sets empty settings
    // instead and finds the field read-only and without a button.
    TestBed.inject(ShopSettingsStore).setData({ allow_change_write_off_bonus_amount: true });
    TestBed.inject(ShopCartService).add({ product: tea });
    reply = { canOrder: true, maxWriteOffBonus: 100 };
    // The function reads `reply` when it is called, so a later assignment reaches the next
    // request. The spread comes after `items`, which lets a reply bring its own rows, as the case
    // with the promotional cake does.
    around.api.shopCalcCart.mockImplementation(async () => ({
      items: [{ product: tea, count: 1 }],
      ...reply,
    }));
  });

  // Each request is cut down to a pair of bonus and code: `[80, '']` asks for 80 bonuses without a
  // promo code.
  const requests = () =>
    around.api.shopCalcCart.mock.calls.map(([{ writeOffBonus, promocodeText }]) => [
      writeOffBonus,
      promocodeText,
    ]);

  async function open(screen: Type<unknown>) {
    const fixture = TestBed.createComponent(screen);
    const element = fixture.nativeElement as HTMLElement;
    const settle = async () => {
      // Rendering is awaited only after loading has ended, or the assertions could see the screen
      // of the unfinished request. Where nothing was sent, this passes at once.
      await vi.waitFor(() => expect(choices.loading).toBe(false));
      await fixture.whenStable();
    };
    await fixture.whenStable();
    const field = element.querySelector('input')!;
    return {
      field,
      settle,
      button: () => element.querySelector('button'),
      says: () => element.querySelector('p[aria-live]')?.textContent,
      type: async (text: string) => {
        // Setting `value` from a script fires no event, so the `input` event that the component
        // listens to has to be dispatched by hand.
        field.value = text;
        field.dispatchEvent(new Event('input'));
        await fixture.whenStable();
      },
      tapButton: async () => {
        element.querySelector('button')?.click();
        await settle();
      },
    };
  }

  describe('bonuses', () => {
    // The limit of 100 must be in the state before a component opens, as no calculation has run
    // yet to bring it.
    beforeEach(() => choices.setCalcedCart(reply));

    it('are asked for up to what is allowed, and taken back by the first change', async () => {
      const { field, button, says, settle, tapButton, type } = await open(BonusWriteOff);
      // The letter is dropped and 150 remains, which is above the limit of 100: the tap gives a
      // message and sends no request.
      await type('1a50');
      expect(field.value).toBe('150');
      await tapButton();
      expect([says(), requests()]).toEqual(['Измените сумму', []]);

      await type('80');
      reply = { ...reply, writeOffBonus: 80 };
      await tapButton();
      expect([says(), requests(), button()?.ariaLabel]).toEqual(['', [[80, '']], 'Убрать: 80']);

      // One changed character withdraws the 80 without a tap: the request carries 0 while the
      // field keeps the 8 just typed.
      await type('8');
      await settle();
      expect([field.value, requests().at(-1)]).toEqual(['8', [0, '']]);
    });

    it.each([
      ['the cart is calculated', {}],
      ['it has grown enough', { canOrder: true, maxWriteOffBonus: 70 }],
    ])('are asked for as soon as %s, when the guest was faster', async (_case, calculated) => {
      // Neither state allows 80 yet: the first names no limit, the second one of 70. The tap is
      // remembered, and the request goes out once a calculation with the limit of 100 is set.
      choices.setCalcedCart(calculated);
      const { settle, tapButton, type } = await open(BonusWriteOff);
      await type('80');
      await tapButton();
      expect(requests()).toEqual([]);
      choices.setCalcedCart(reply);
      await settle();
      expect(requests()).toEqual([[80, '']]);
    });

    it('can’t be spent where the platform names none', async () => {
      choices.setCalcedCart({ canOrder: true });
      const { says, tapButton, type } = await open(BonusWriteOff);
      await type('80');
      await tapButton();
      expect([says(), requests()]).toEqual(['Измените сумму', []]);
    });

    it('are as many as the platform takes, on the screen and in the next request', async () => {
      const { field, tapButton, type } = await open(BonusWriteOff);
      await type('80');
      // The platform grants 50 of the 80 asked for, and both the field and the stored choice take
      // over the 50.
      reply = { ...reply, writeOffBonus: 50 };
      await tapButton();
      expect([field.value, choices.writeOffBonus]).toEqual(['50', 50]);
    });

    it('are the platform’s choice where the guest has none', async () => {
      TestBed.inject(ShopSettingsStore).setData({});
      choices.setCalcedCart({ ...reply, writeOffBonus: 70 });
      const { field, button } = await open(BonusWriteOff);
      expect([field.value, field.readOnly, button()]).toEqual(['70', true, null]);
    });
  });

  describe('a promo code', () => {
    const notFound = 'ПРОМОКОД НЕ НАЙДЕН';

    // Each case holds the expected line and what the calculation adds. A discount of '0.00' counts
    // as none although the string is truthy. A refusal outweighs a discount of 30, and a refusal
    // together with a warning leaves the line empty.
    it.each<[says: string, Partial<CalcedCart>]>([
      ['Применен', { discountTesmaro: 30 }],
      [
        'Применен',
        { items: [{ product: { ...tea, id: 'cake', is_promotional: true }, count: 1, amount: 0 }] },
      ],
      ['Промокод неверный или истек срок действия', {}],
      ['Промокод неверный или истек срок действия', { discountTesmaro: '0.00' }],
      ['Промокод неверный или истек срок действия', { discountTesmaro: 30, errorMessages: [notFound] }],
      [
        'Не выполнены условия акции для применения промокода',
        { discountTesmaro: 30, warningMessages: ['Закажите ещё'] },
      ],
      ['', { errorMessages: [notFound], warningMessages: ['Закажите ещё'] }],
    ])('is answered with "%s"', async (answer, calculated) => {
      const { says, tapButton, type } = await open(PromocodeField);
      // The spaces around the code check the trimming: the request below carries it without them.
      await type(' ЧАЙ ');
      reply = { canOrder: true, ...calculated };
      await tapButton();
      expect([says(), requests()]).toEqual([answer, [[0, 'ЧАЙ']]]);
    });

    it.each([
      ['nobody, while the platform can’t be reached', { error_description: 'Нет связи' }, ''],
      [
        'a platform that calculates nothing with it',
        { success: false, error_description: notFound },
        'Промокод неверный или истек срок действия',
      ],
    ])('is judged by %s', async (_case, failure, answer) => {
      // A failed request ends the loading too, so the cross appears in both cases. Only the second
      // failure names the code as not found, which is enough to judge it without `canOrder`.
      around.api.shopCalcCart.mockRejectedValue(failure);
      const { says, button, tapButton, type } = await open(PromocodeField);
      await type('ЧАЙ');
      await tapButton();
      expect([says(), button()?.ariaLabel]).toEqual([answer, 'Убрать: ЧАЙ']);
    });

    it('keeps its answer while the cart is calculated anew, and goes with the first change', async () => {
      choices.setPromocode('ЧАЙ');
      choices.setCalcedCart({ canOrder: true, discountTesmaro: 30 });
      const { field, says, settle, type } = await open(PromocodeField);
      // Loading starts after the page has opened, when the code already counts as calculated. The
      // code stays the same, so the step remains 'answered' and the answer isn't hidden.
      choices.setLoading(true);
      await vi.waitFor(() => expect(says()).toBe('Применен'));

      await type('ЧА');
      await settle();
      expect([field.value, says(), requests()]).toEqual(['ЧА', '', [[0, '']]]);
    });
  });
});
