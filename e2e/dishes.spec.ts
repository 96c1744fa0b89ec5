/*
 * Tests of dish cards, kits and combos, from the tile through the sheet to the cart. The hook
 * gives each test a buyer with an empty cart and a chosen café, and the helpers find the topmost
 * sheet, its cart button and a tile by its text. What was ordered is read from the last
 * shop-calc-cart body that the platform received, mostly by polling, since the request may follow
 * the tap a little later.
 */
import type { Page } from '@playwright/test';
import type { CalcCartRequest } from '../src/app/core/records/cart.ts';
import { expect, test } from './guest.ts';

const takeAway = { code: 20, name: 'Самовывоз' };

/**
 * Sheets can lie on top of each other, as in the combo test, and the last one is the one the guest
 * sees.
 */
const sheet = (page: Page) => page.locator('ion-modal').last();
const toCart = (page: Page) => page.locator('[data-action="place-product-to-cart"]');
const tile = (page: Page, name: string) => page.locator('app-shop-product', { hasText: name });

/** The guest fetches the order at a café, and has nothing in the cart yet. */
test.beforeEach(async ({ guest }) => {
  await guest.isLoggedIn();
  // The cart and the choice below name the same sale point, 5, and have to be changed together.
  await guest.hasStored({
    cart: JSON.stringify({ products: {}, params: { orderType: takeAway, orderSalePoint: { id: 5 } } }),
  });
  await guest.hasChosen({ type: 'takeaway', takeaway_physical_sale_point_id: 5 });
});

test('a dish found by search is ordered with what is added to it, and only with the button', async ({
  guest,
  platform,
  page,
}) => {
  const sent = () => (platform.bodies('shop-calc-cart').at(-1) as CalcCartRequest | undefined)?.items;
  const bacon = sheet(page).locator('.row', { hasText: 'Бекон' });
  await guest.opensTheApp('/#/shop/category-list');
  await page.getByRole('searchbox').fill('бургер');
  await tile(page, 'Бургер').getByText('Бургер').tap();
  await bacon.getByRole('button').tap();
  await guest.tapsBesideTheSheet();
  await expect(sheet(page)).toHaveCount(0);
  // No request at all counts as an empty cart here, because closing the card need not send one.
  expect(sent() ?? []).toEqual([]);

  await tile(page, 'Бургер').getByText('Бургер').tap();
  await sheet(page).getByText('Почти полная').tap();
  await bacon.getByRole('button').tap();
  await bacon.getByRole('button', { name: 'Больше' }).tap();
  await sheet(page).locator('.order').getByRole('button', { name: 'Больше' }).tap();
  // The button shows the total for both burgers. \s also matches a no-break space between number
  // and currency.
  await expect(toCart(page)).toHaveText(/В корзину за\s1440\s₽/);
  await toCart(page).tap();
  await expect(sheet(page)).toHaveCount(0);
  // Modifiers are counted per burger: one tap and one «Больше» make bacon 2, while the count of
  // the dish goes from 1 to 2 by itself.
  await expect.poll(sent).toMatchObject([
    {
      id: 'burger',
      count: 2,
      modifiers: { single: { bacon: 2 }, groups: { 'medium-well': 1 } },
    },
  ]);
});

test('what goes well with a dish is added by its price', async ({ guest, platform, page }) => {
  await guest.opensTheApp('/#/shop/product-list/weighed');
  await tile(page, 'Яблоки').getByText('Яблоки').tap();
  await sheet(page)
    .getByRole('button', { name: /280.*Чайник чая/ })
    .tap();
  // toMatchObject wants arrays of equal length, so this also proves that the apples, whose card
  // was open, were not ordered.
  await expect
    .poll(() => (platform.bodies('shop-calc-cart').at(-1) as CalcCartRequest | undefined)?.items)
    .toMatchObject([{ id: 'tea', count: 1 }]);
});

test('a dish of the main page is in the cart before the menu has come', async ({ guest, platform, page }) => {
  await guest.opensTheApp();
  const menu = await platform.hold('shop-root-category-list-page');
  await page.getByRole('button', { name: 'Сырники' }).tap();
  await toCart(page).tap();
  await expect(sheet(page)).toHaveCount(0);
  await expect
    .poll(() => (platform.bodies('shop-calc-cart').at(-1) as CalcCartRequest | undefined)?.items)
    .toMatchObject([{ id: 'syrniki', count: 1 }]);
  // The menu is let through only after the cart has been sent, so the order cannot have relied on
  // it.
  await menu();
  await expect(page).toHaveURL(/category-list/);
});

test('a card stands still under a finger, also where a counter is only half in sight', async ({
  guest,
  page,
}) => {
  await guest.opensTheApp('/#/shop/product-list/pizza');
  await tile(page, 'Маргарита').getByText('Маргарита').tap();
  const sauce = sheet(page).getByRole('group', { name: 'Барбекю' });
  const less = sauce.getByRole('button', { name: 'Меньше' });
  await sauce.getByRole('button', { name: 'Больше' }).tap();
  const foot = (await sheet(page).locator('ion-footer').boundingBox())!;
  // Scrolling by this much leaves the top 20 pixels of the button above the footer. With the
  // button at 700 and the footer at 600 it is 120, which brings the button to 580.
  const hidden = (await less.boundingBox())!.y + 20 - foot.y;
  await sheet(page)
    .locator('ion-content .inner-scroll')
    .evaluate((content, by) => content.scrollBy(0, by), hidden);

  const { x, y } = (await less.boundingBox())!;
  // The tap lands 5 pixels below the top edge, inside the visible strip. A locator's tap would
  // first scroll the button into view and so spoil the case. The y is kept for the last check,
  // which relies on the group and the button sharing a top edge.
  await page.touchscreen.tap(x + 20, y + 5);
  await expect(less).toHaveCount(0);
  expect((await sauce.boundingBox())!.y).toBe(y);
});

test('a kit keeps the dishes that the guest has chosen on its card', async ({ guest, platform, page }) => {
  const part = (name: string) => sheet(page).locator('app-shop-product-kit-item', { hasText: name });
  await guest.visits('menu-in-one');
  await guest.opensTheApp('/#/shop/category-list');
  await page.getByRole('button', { name: 'Комбо' }).tap();
  const lunch = tile(page, 'Обед за 650');
  await lunch.locator('[data-action="product-price-button"]').tap();
  await part('Не выбрано').getByRole('button', { name: 'Изменить' }).tap();
  await part('Круассан').getByRole('button', { name: 'Выбрать' }).tap();
  await expect(part('Не выбрано')).toHaveCount(0);
  await toCart(page).tap();
  // The soup was never touched, so borscht comes with the kit, and only the sweet is the guest's
  // own choice.
  await expect
    .poll(() => (platform.bodies('shop-calc-cart').at(-1) as CalcCartRequest | undefined)?.items)
    .toMatchObject([{ kit: { groups: { soup: { id: 'borscht' }, sweet: { id: 'croissant' } } } }]);

  await lunch.getByText('Обед за 650').tap();
  await expect(part('Круассан')).toBeVisible();
});

test('a combo is put together part by part, and anew in place of the former one', async ({
  guest,
  platform,
  page,
}) => {
  const addCombo = sheet(page).getByRole('button', { name: /Добавить в корзину за/ });
  async function choose(part: RegExp, dish: string) {
    await sheet(page).getByRole('button', { name: part }).first().tap();
    const item = sheet(page).locator('app-shop-product-kit-item', { hasText: dish });
    await item.getByRole('button', { name: 'Выбрать' }).tap();
  }
  const confirm = () => sheet(page).getByRole('button', { name: 'Подтвердить выбор' }).tap();

  await guest.opensTheApp('/#/shop/product-list/combos');
  await tile(page, 'Кофе и десерт').getByText('Кофе и десерт').tap();
  await choose(/Кофе \+/, 'Латте');
  // The card of the dish lies above the list of dishes.
  await sheet(page).getByText('Овсяное').tap();
  await confirm();
  // The first confirmation closes the card of the latte and leaves the list and the combo. Without
  // waiting for that, the second tap could still hit the closing card.
  await expect(page.locator('ion-modal')).toHaveCount(2);
  await confirm();
  await expect(addCombo).toBeDisabled();
  await choose(/Десерт \+/, 'Наполеон');
  await confirm();
  await expect(addCombo).toHaveText(/460\s₽/);
  await addCombo.tap();
  await expect(sheet(page)).toHaveCount(0);

  // One more of the first combo is added before the change. The single entry with count 1 at the
  // end shows that the new combo replaced the former one and did not join it.
  await tile(page, 'Кофе и десерт').getByRole('button', { name: 'Больше' }).tap();
  await tile(page, 'Кофе и десерт').getByText('Кофе и десерт').tap();
  await expect(addCombo).toHaveText(/460\s₽/);
  await sheet(page).getByRole('button', { name: 'Изменить' }).last().tap();
  const cupcake = sheet(page).locator('app-shop-product-kit-item', { hasText: 'Капкейк' });
  await cupcake.getByRole('button', { name: 'Выбрать' }).tap();
  await confirm();
  await addCombo.tap();
  await expect
    .poll(() => (platform.bodies('shop-calc-cart').at(-1) as CalcCartRequest | undefined)?.items)
    .toMatchObject([
      {
        count: 1,
        kit: {
          groups: {
            coffee: { id: 'latte', modifiers: { groups: { 'oat-milk': 1 } } },
            cake: { id: 'cupcake' },
          },
        },
      },
    ]);
});

for (const whom of ['buyers', 'everybody else']) {
  test(`a menu to read shows its dishes to ${whom}, and sells none`, async ({ guest, platform, page }) => {
    // Buyers keep the login from the hook, and for the others it is overwritten before the app
    // opens.
    if (whom !== 'buyers') await guest.hasStored({ token: 'nobody', isClientBuyerLogin: 'false' });
    await guest.visits('menu-to-read');
    await guest.opensTheApp('/#/shop/product-list/hot');
    await tile(page, 'Борщ').getByText('Борщ').tap();
    await expect(sheet(page).getByRole('heading', { name: 'Борщ с говядиной' })).toBeVisible();
    // An array demands exactly these buttons, so any button for ordering would fail the test.
    await expect(sheet(page).getByRole('button')).toHaveText(['Закрыть']);
    expect(platform.requests('related-products-recommendation')).toEqual([]);
  });
}
