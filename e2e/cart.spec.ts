/*
 * Checks the cart against a platform whose replies the tests can change, hold back or refuse. A
 * test stores a cart as JSON before the app opens, changes it through the buttons, and compares
 * the rows and totals on the screen with the bodies sent as `shop-calc-cart`. The same login and
 * chosen café precede all the tests. Requests follow the taps with a delay, so their bodies are
 * read after the screen has shown a result, or are polled for.
 */
import type { Page } from '@playwright/test';
import type { CalcCartReply, CalcCartRequest } from '../src/app/core/records/cart.ts';
import type { ProductListReply } from '../src/app/core/records/catalog.ts';
import { expect, test } from './guest.ts';

/**
 * Builds a cart entry with a single variant under the empty key. Count and sum stand both in the
 * variant and in the entry and have to agree: «Сырники» at 390 with a count of 2 give 780 in both
 * places.
 */
const dish = (id: string, name: string, price: number, count: number) => ({
  product: { id, name, price, external_id: `till-${id}` },
  features: {
    '': { feature: { feature_id: '', is_default: true, price_diff: 0 }, count, sum: price * count },
  },
  count,
  sum: price * count,
});
/**
 * The sale point is the one that `beforeEach` chooses for the guest. With these params a reckoned
 * cart can go on to the checkout.
 */
const takeAway = {
  orderType: { code: 20, name: 'Самовывоз' },
  orderSalePoint: { id: 5 },
  paymentType: '100',
};

const cart = (page: Page) => page.locator('app-shop-cart');
/**
 * A dish in two sizes has two rows with the same name, so this may find several; such callers
 * narrow it down with `last()`.
 */
const rowOf = (page: Page, name: string) => page.locator('app-cart-dish', { hasText: name });
const total = (page: Page) => cart(page).locator('app-order-totals div', { hasText: 'Итого к оплате' });
const toCheckout = (page: Page) => cart(page).getByRole('button', { name: 'Оформить заказ' });

test.beforeEach(async ({ guest }) => {
  await guest.isLoggedIn();
  await guest.hasChosen({ type: 'takeaway', takeaway_physical_sale_point_id: 5 });
});

test('from a dish to the checkout, with a promo code and bonuses', async ({ guest, platform, page }) => {
  // Reads the last request at the moment of the call. It belongs after an expectation that has
  // waited for the new total, or it may return the request before.
  const asked = () => (platform.bodies('shop-calc-cart') as CalcCartRequest[]).at(-1);
  await guest.hasStored({ cart: JSON.stringify({ products: {}, params: takeAway }) });
  await guest.opensTheApp('/#/shop/product-list/desserts');
  await page.getByRole('button', { name: /В корзину.*Наполеон/ }).tap();
  await page.locator('app-shop-product-list').getByRole('button', { name: 'Оформить заказ' }).tap();
  await expect(rowOf(page, 'Наполеон')).toContainText('330.00 ₽');
  await rowOf(page, 'Наполеон').getByRole('button', { name: 'Больше' }).tap();
  await expect(total(page)).toContainText('660 ₽');

  await cart(page).getByLabel('Промокод').fill('летом');
  await cart(page).getByRole('button', { name: 'Применить' }).tap();
  await expect(cart(page).getByText('Промокод неверный или истек срок действия')).toBeVisible();
  // One message is enough: this other wording must not stand beside it.
  await expect(cart(page).getByText('Промокод не найден')).toHaveCount(0);

  // The code brings a dish, which goes with it.
  await cart(page).getByLabel('Промокод').fill('пончик');
  await cart(page).getByRole('button', { name: 'Применить' }).tap();
  await expect(cart(page).getByText('Применен', { exact: true })).toBeVisible();
  // The dish that came with the code can't be taken out by hand, and adds nothing to the 660 of
  // two «Наполеон» at 330.
  await expect(rowOf(page, 'Пончик').getByRole('button', { name: 'Меньше' })).toBeDisabled();
  await expect(total(page)).toContainText('660 ₽');

  const bonuses = cart(page).getByLabel('Списать бонусы');
  await bonuses.fill('80');
  await cart(page).getByRole('button', { name: 'Списать' }).tap();
  // 660 less 80 bonuses. The request below has to carry the code as well, so writing off bonuses
  // does not push it out.
  await expect(total(page)).toContainText('580 ₽');
  expect(asked()).toMatchObject({ writeOffType: 'fix', writeOffBonus: 80, promocodeText: 'пончик' });

  await toCheckout(page).tap();
  await expect(page.locator('app-shop-order app-order-totals')).toContainText('580 ₽');
});

test('a refused promo code does not stand in the way of the order', async ({ guest, page }) => {
  // The code comes with the stored cart here, so it is refused at the first reckoning, without a
  // tap by the guest.
  const products = { syrniki: dish('syrniki', 'Сырники', 390, 1) };
  await guest.hasStored({ cart: JSON.stringify({ products, params: { ...takeAway, promocode: 'летом' } }) });
  await guest.opensTheApp('/#/shop/cart');
  await expect(cart(page).getByText('Промокод неверный или истек срок действия')).toBeVisible();
  await toCheckout(page).tap();
  await expect(page.locator('app-shop-order').getByRole('button', { name: 'Оформить заказ' })).toBeEnabled();
});

test('a cart outlives a restart, with its code and its persons', async ({ guest, platform, page }) => {
  const products = { syrniki: dish('syrniki', 'Сырники', 390, 1), tea: dish('tea', 'Чайник чая', 280, 1) };
  await guest.hasStored({
    cart: JSON.stringify({ products, params: { ...takeAway, promocode: 'ФЕНЕК10', persons: 3 } }),
  });
  // The charge for the delivery may well come first.
  await platform.change<CalcCartReply>('shop-calc-cart', ({ items }) => {
    // `unshift` puts the charge before the dishes, so the place of an item in the reply does not
    // tell which row it belongs to.
    const charge = { id: 'delivery', name: 'Доставка', price: 149, type: 3 };
    items.unshift({ product: charge, amount: 149, count: 1 });
  });
  await guest.opensTheApp('/#/shop/cart');
  await expect(cart(page).getByText('Применен', { exact: true })).toBeVisible();
  await rowOf(page, 'Чайник чая').getByRole('button', { name: 'Больше' }).tap();
  // Two at 280. The other dish and the charge have to stay beside it, neither taking the place of
  // the other.
  await expect(rowOf(page, 'Чайник чая')).toContainText('560.00 ₽');
  await expect(rowOf(page, 'Сырники')).toBeVisible();
  await expect(cart(page).getByText('Доставка')).toBeVisible();
  const persons = cart(page).getByRole('group', { name: 'Количество приборов' });
  await expect(persons).toContainText('3');
  await persons.getByRole('button', { name: 'Больше' }).tap();
  await expect(persons).toContainText('4');
  await persons.getByRole('button', { name: 'Меньше' }).tap();
  await expect(persons).toContainText('3');
  const asked = platform.bodies('shop-calc-cart') as CalcCartRequest[];
  // The expected list is made as long as the real one, so a single request without the code fails,
  // be it the first after the restart or one sent after a change.
  expect(asked.map(({ promocodeText }) => promocodeText)).toEqual(asked.map(() => 'ФЕНЕК10'));

  await cart(page).getByRole('button', { name: 'Приборы' }).tap();
  const cutlery = page.locator('app-cutlery-modal');
  // The last button of the group is the one that adds: one tap gives «Вилка - 1» below.
  await cutlery.getByRole('group', { name: 'Вилка' }).getByRole('button').last().tap();
  await cutlery.getByRole('button', { name: 'Применить' }).tap();
  await expect(cart(page).getByRole('button', { name: 'Приборы' })).toContainText('Вилка - 1');
  await rowOf(page, 'Сырники').getByText('Сырники').tap();
  await expect(page.locator('ion-modal').getByRole('heading', { name: 'Сырники' })).toBeVisible();
  // The card has to be gone before the cart beneath it can be tapped again.
  await guest.swipesAway(page.locator('ion-modal'));
  await expect(page.locator('ion-modal')).toHaveCount(0);

  await cart(page).getByRole('button', { name: 'Очистить корзину' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Очистить' }).tap();
  await expect(cart(page).getByText('Ваша корзина пуста')).toBeVisible();
});

test('a present comes into the cart with a new total, and is no longer there when the guest has removed it', async ({
  guest,
  platform,
  page,
}) => {
  const products = { croissant: dish('croissant', 'Круассан', 170, 2) };
  await guest.hasStored({ cart: JSON.stringify({ products, params: takeAway }) });
  await guest.opensTheApp('/#/shop/cart');
  // Two pieces are stored, yet the row costs as much as one. A single «Меньше» takes this row
  // away, while the loop below still finds a «Круассан» to remove.
  await expect(rowOf(page, 'Круассан')).toContainText('170.00 ₽');
  await rowOf(page, 'Круассан').getByRole('button', { name: 'Меньше' }).tap();
  await expect(rowOf(page, 'Круассан')).toHaveCount(0);

  await cart(page).getByRole('button', { name: 'подарок' }).tap();
  await page.locator('app-profile-present-modal').getByRole('button', { name: 'Капкейк' }).tap();
  const present = page.locator('app-profile-present-item-modal');
  await present.getByRole('button', { name: 'В корзину' }).tap();
  await present.getByRole('button', { name: 'Закрыть' }).tap();
  await expect(present).toHaveCount(0);
  await page.locator('app-profile-present-modal').getByRole('button', { name: 'Закрыть' }).tap();
  const counted = () => (platform.bodies('shop-calc-cart') as CalcCartRequest[]).at(-1)?.items.length;
  // The remaining «Круассан» and the present make two. It is polled because the request goes out
  // some time after the tap.
  await expect.poll(counted).toBe(2);

  for (const name of ['Круассан', 'Капкейк с малиной']) {
    await cart(page)
      .getByRole('button', { name: `Удалить: ${name}` })
      .tap();
    await page.getByRole('alertdialog').getByRole('button', { name: 'Удалить' }).tap();
    // The next round looks for a dialog again, and must not meet the one that is still closing.
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
  }
  await expect(cart(page).getByText('Ваша корзина пуста')).toBeVisible();
});

test('without the platform the cart is there and says why it can’t be ordered', async ({
  guest,
  platform,
  page,
}) => {
  const coffee = dish('cappuccino', 'Капучино', 220, 1);
  // A second variant of the same dish: 220 and a difference of 60 make 280. It gets a row of its
  // own.
  const large = { feature: { feature_id: 'ml350', is_default: false, price_diff: 60 }, count: 1, sum: 280 };
  const cappuccino = { ...coffee, features: { ...coffee.features, ml350: large } };
  const products = { syrniki: dish('syrniki', 'Сырники', 390, 2), cappuccino };
  await guest.hasStored({ cart: JSON.stringify({ products, params: takeAway }) });
  await guest.opensTheApp();
  // The app starts with a platform that answers; the two replies fail from here on. Setting the
  // hash then leads to the cart without loading the page anew, so what has been loaded stays.
  await guest.seesTheMainPage();
  await platform.refuse('gift-list', 500);
  const asUsual = await platform.refuse('shop-calc-cart', 'no connection');
  await page.evaluate(() => (location.hash = '#/shop/cart'));
  await expect(cart(page).getByText('Проверьте стабильность подключения к интернету')).toBeVisible();
  // 390 × 2, shown without an answer from the platform. Ordering has to wait for a reckoning, so
  // the button is disabled.
  await expect(rowOf(page, 'Сырники')).toContainText('780.00 ₽');
  await expect(toCheckout(page)).toBeDisabled();

  const sizes = rowOf(page, 'Капучино');
  await sizes.last().getByRole('button', { name: 'Больше' }).tap();
  // The variants count separately: the taps on the last row leave the first at 1.
  await expect(sizes.getByRole('status')).toHaveText(['1', '2']);
  await sizes.last().getByRole('button', { name: 'Меньше' }).tap();
  await expect(sizes.getByRole('status')).toHaveText(['1', '1']);
  // At a count of 1 «Меньше» removes this variant alone; the next tap, on the row that is left,
  // removes the dish.
  await sizes.last().getByRole('button', { name: 'Меньше' }).tap();
  await expect(sizes).toHaveCount(1);
  await sizes.getByRole('button', { name: 'Меньше' }).tap();

  await asUsual();
  // This tap does two things: it leaves one piece at 390, and the change of the cart brings a new
  // reckoning, which enables the button again.
  await rowOf(page, 'Сырники').getByRole('button', { name: 'Меньше' }).tap();
  await expect(toCheckout(page)).toContainText('390 ₽');
  await expect(toCheckout(page)).toBeEnabled();
});

test('recommendations come together, and one tap puts one dish into the cart', async ({
  guest,
  platform,
  page,
}) => {
  const products = { syrniki: dish('syrniki', 'Сырники', 390, 1) };
  await guest.hasStored({ cart: JSON.stringify({ products, params: takeAway }) });
  // The recommendations are held back to show that the order does not wait for them, and that no
  // section appears before they have come.
  const asUsual = await platform.hold('related-products-recommendation');
  await guest.opensTheApp('/#/shop/cart');
  await expect(toCheckout(page)).toBeEnabled();
  await expect(page.locator('app-cart-recommendations section')).toHaveCount(0);
  await asUsual();
  await expect(page.locator('app-cart-recommendations h2')).toHaveText([
    'С этим хорошо',
    'Добавьте к заказу',
  ]);
  const recommended = page.locator('app-cart-recommendations section', { hasText: 'Добавьте к заказу' });
  await recommended.getByRole('button', { name: /В корзину за \d+\s₽, Трюфели/ }).tap();
  await expect(rowOf(page, 'Трюфели')).toContainText('0.3 кг');
  // 390 and 150 for the 0.3 kg that one tap brings.
  await expect(total(page)).toContainText('540 ₽');
  expect((platform.bodies('shop-calc-cart') as CalcCartRequest[]).at(-1)?.items).toHaveLength(2);

  // From here on no reckoning is answered, so the rows below have to come from the app itself.
  await platform.hold('shop-calc-cart');
  await recommended.getByRole('button', { name: /В корзину .* Овсяное печенье/ }).tap();
  await expect(rowOf(page, 'Овсяное печенье')).toBeVisible();
  // Tap and check are repeated together: a tap without effect is followed by another after half a
  // second, for up to twenty seconds. The first row that appears ends it.
  await expect(async () => {
    await recommended.getByRole('button', { name: /В корзину .* Пирог с капустой/ }).tap();
    await expect(rowOf(page, 'Пирог с капустой')).toBeVisible({ timeout: 500 });
  }).toPass({ timeout: 20_000 });
});

test('a recommended dish that needs a choice opens its card, also above the card of another one', async ({
  guest,
  platform,
  page,
}) => {
  // Two groups that must be chosen from. `size` allows exactly one and comes with «Маленький»
  // marked; `bread` allows up to two and begins with nothing, which keeps the dish out of the cart
  // until the guest chooses.
  const modifiers = [{ id: 'rye', maxAmount: 1 }];
  const bread = { id: 'bread', name: '', minAmount: 1, maxAmount: 2, modifiers };
  const size = {
    id: 'size',
    name: '',
    minAmount: 1,
    maxAmount: 1,
    modifiers: [{ id: 'small' }, { id: 'large' }],
  };
  await platform.change<ProductListReply>('product-list-no-auth-hierarchical', (reply) => {
    for (const category of Object.values(reply)) {
      // The reply also holds values that are no categories, and products may be a list or a
      // record; `Object.values` reads both.
      const products = typeof category === 'object' ? Object.values(category?.products ?? {}) : [];
      for (const product of products) {
        product.modifiers = { groups: [bread, size] };
        product.modifiers_info = {
          rye: { name: 'Ржаной', price: 0 },
          small: { name: 'Маленький', price: 0 },
          large: { name: 'Большой', price: 0 },
        };
      }
    }
  });
  const products = { syrniki: dish('syrniki', 'Сырники', 390, 1) };
  await guest.hasStored({ cart: JSON.stringify({ products, params: takeAway }) });
  await guest.opensTheApp('/#/shop/cart');
  const cards = page.locator('app-shop-product-view-modal');
  await cart(page)
    .getByRole('button', { name: /В корзину .* Капучино/ })
    .tap();
  await cards.getByRole('button', { name: /В корзину .* Наполеон/ }).tap();
  await expect(cards).toHaveCount(2);
  // Goes from the upper card to the lower one: index 1 is «Наполеон», opened from the card of
  // «Капучино» at index 0. Once a dish is in the cart its card closes, so `left` is also the
  // number of cards that remain.
  for (const left of [1, 0]) {
    const card = cards.nth(left);
    await expect(card.locator('[data-action="place-product-to-cart"]')).toBeDisabled();
    await expect(card.getByText('выберите ещё 1')).toBeVisible();
    await expect(card.getByRole('radio', { name: 'Маленький' })).toBeChecked();
    await card.getByRole('group', { name: 'Ржаной' }).getByRole('button').tap();
    await card.locator('[data-action="place-product-to-cart"]').tap();
    await expect(cards).toHaveCount(left);
  }
  // Gathers the items of all requests so far, since the two dishes may have gone out in different
  // ones. It is polled because the last request may still be on its way.
  const sent = () => (platform.bodies('shop-calc-cart') as CalcCartRequest[]).flatMap(({ items }) => items);
  for (const id of ['napoleon', 'cappuccino']) {
    // `small` was not tapped: the marked size has to be sent along with the chosen bread.
    const withRye = expect.objectContaining({ id, modifiers: { single: {}, groups: { rye: 1, small: 1 } } });
    await expect.poll(sent).toContainEqual(withRye);
  }
});
