/*
 * Follows a logged-in guest through a visit at a café table, from sitting down by link or typed
 * code over ordering to leaving. The code in the link goes to the platform when the guest is
 * seated, and the tests compare such requests with what the page shows and with the `OrderState`
 * that the phone keeps. Changed or held replies stand for closed tables, slow lines and new
 * prices. The tests at the end share helpers that lead from the menu over the cart to the checkout
 * and expect the guest to be seated already.
 */
import type { Page } from '@playwright/test';
import type { CalcCartReply, EditOrderRequest } from '../src/app/core/records/cart.ts';
import type { AppStartReply } from '../src/app/core/records/start.ts';
import { expect, Guest, test } from './guest.ts';

const link = '/?qr-url-desk=table-3';

const bottomMenu = (page: Page) => page.getByRole('navigation', { name: 'Разделы' });
const waiter = (page: Page) => bottomMenu(page).getByRole('button', { name: 'Официант' });
const table = (page: Page) => page.locator('app-registered-desk-name');
/** What the phone keeps of the visit at a table. */
const visit = async (guest: Guest) => JSON.parse((await guest.stored('OrderState')) ?? '{}');

test.beforeEach(({ guest }) => guest.isLoggedIn());

test('the link on a table seats the guest, who calls the waiter and leaves again', async ({
  guest,
  platform,
  page,
}) => {
  await guest.opensTheApp(link);
  await expect(table(page)).toHaveText('«Фенек» на Чистых прудах Стол 3');
  // Going back only leaves the table's menu. The guest stays seated, which is why the waiter can
  // be called next.
  await page.getByRole('button', { name: 'Назад' }).tap();
  await expect(table(page)).toHaveCount(0);

  await waiter(page).tap();
  await page.getByRole('button', { name: 'Вопрос по заказу или меню' }).tap();
  await expect(page.getByText('Официант уже спешит к вам!')).toBeVisible();
  await page.getByRole('button', { name: 'ОК', exact: true }).tap();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  // The waiter is already on the way, so this tap only brings up a message to confirm. The single
  // body below shows that no second call was sent.
  await waiter(page).tap();
  await page.getByRole('button', { name: 'ОК', exact: true }).tap();
  expect(platform.bodies('call-waiter')).toEqual([{ type: 1 }]);

  await bottomMenu(page).getByRole('button', { name: 'Меню' }).tap();
  await page.getByRole('button', { name: 'Покинуть столик' }).tap();
  await page.getByRole('button', { name: 'Да', exact: true }).tap();
  await expect(page.locator('app-main').getByRole('button', { name: 'Профиль', exact: true })).toBeVisible();
  expect(platform.bodies('close-table')).toEqual([{ code_qr: 'table-3' }]);
});

test('a guest who opens the link again is still at the table', async ({ guest, platform, page }) => {
  await guest.opensTheApp(link);
  await expect(table(page)).toContainText('Стол 3');
  await page.reload();
  await expect(table(page)).toContainText('Стол 3');
  await guest.opensTheApp(link);
  await expect(waiter(page)).toBeVisible();
  // Three loads, two of them through the link, and yet only one registration: the phone remembers
  // that the guest sits there.
  expect(platform.bodies('register-table')).toEqual([{ code_qr: 'table-3' }]);
});

test('a reload on the way to the table loses neither it nor a dish', async ({ guest, platform, page }) => {
  // A slow start: nobody has asked for the table yet when the first page takes it out of the address.
  await platform.hold('get-state');
  const answer = await platform.hold('register-table');
  await guest.opensTheApp(link);
  // Once the table has left the address, the reload can't read it from there. It has to come from
  // what the app has kept.
  await page.waitForURL(/#\/main$/);
  await page.reload();
  await expect(page.getByText('Открываем ваш столик')).toBeVisible();
  const menu = page.locator('app-bottom-menu').getByText('Меню');
  await expect(menu).toBeVisible();
  // A trial tap makes all the checks of a real one but doesn't press. Here it has to fail, and for
  // the reason that the menu is inert, so that no dish is chosen before the guest is seated.
  await expect(menu.tap({ trial: true, timeout: 1000 })).rejects.toThrow('element is inert');
  await answer();
  await expect(table(page)).toContainText('Стол 3');
  await menu.last().tap({ trial: true });
});

test('a table whose menu never comes gives the page free again', async ({ guest, platform, page }) => {
  // The handler neither answers nor aborts, so the code of the menu page stays on its way for
  // ever.
  await page.route(/shop-category-list-page.*\.js/, () => {});
  await page.clock.install();
  await guest.opensTheApp(link);
  await expect(page.getByText('Открываем ваш столик')).toBeVisible();
  // The clock may only jump once the guest is this far, or the timer that frees the page might not
  // be running yet.
  await expect.poll(() => platform.requests('get-table-status')).toHaveLength(1);
  // Ten seconds pass at once, after which the page has to take taps again without its menu.
  await page.clock.fastForward('00:10');
  await waiter(page).tap();
  await expect(page.getByText('Позвать официанта')).toBeVisible();
});

test('an app that has to be updated takes nobody to a table', async ({ guest, platform, page }) => {
  await platform.change<AppStartReply>('app-start', ({ app_settings }) => {
    app_settings.major_app_version = 2;
  });
  await guest.opensTheApp(link);
  await expect(page.getByRole('heading', { name: 'КРИТИЧЕСКОЕ ОБНОВЛЕНИЕ' })).toBeVisible();
  expect(platform.requests('register-table')).toEqual([]);
});

test('a guest reads about a lost order before another table asks', async ({ guest, page }) => {
  await guest.opensTheApp(link);
  await expect(table(page)).toContainText('Стол 3');
  // Leaves the phone as if the app had been closed while an order was being sent.
  await guest.hasStored({ isOrderOnItsWay: 'true' });
  await guest.opensTheApp('/?qr-url-desk=table-4');
  // The message about the order comes first. Only when it has led to the list of purchases may the
  // question about the other table appear.
  await page.getByRole('button', { name: 'К покупкам' }).tap();
  await expect(page.getByText('Вы хотите покинуть этот столик?')).toBeVisible();
  await expect(page).toHaveURL(/purchase\/list/);
});

test('a guest with a full cart is asked first, and only once', async ({ guest, platform, page }) => {
  const tea = { id: 'tea', name: 'Чайник чая', price: 280 };
  const features = { '': { feature: { feature_id: '' }, count: 1 } };
  const products = { tea: { product: tea, features } };
  await guest.hasStored({ cart: JSON.stringify({ products, params: {} }) });
  const answer = (name: string) => page.locator('ion-modal').getByRole('button', { name }).tap();
  await guest.opensTheApp(link);
  await expect(page.getByText('Вы садитесь за столик')).toBeVisible();
  await answer('Не сейчас');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  // After "Не сейчас" a reload must not ask again, and the cart has to be as it was. Opening the
  // link once more is a new wish and does bring the question back.
  await page.reload();
  await guest.seesTheMainPage();
  await bottomMenu(page).getByRole('button', { name: 'Корзина' }).tap();
  await expect(page.locator('app-shop-cart')).toContainText('Чайник чая');
  expect(platform.bodies('register-table')).toEqual([]);

  await guest.opensTheApp(link);
  await answer('Сесть за столик');
  await expect(table(page)).toContainText('Стол 3');
});

test('a table that has been paid lets its guest go', async ({ guest, platform, page }) => {
  await guest.opensTheApp(link);
  await expect(table(page)).toContainText('Стол 3');
  // Waits until the choice of the table has arrived. Otherwise the null expected at the end could
  // be the value from before the guest sat down.
  await expect.poll(() => guest.choices()).toMatchObject({ type: 'in_institution' });
  await platform.change<{ is_closed: boolean }>('get-table-status', (status) => (status.is_closed = true));
  await page.reload();
  await expect(table(page)).toBeEmpty();
  await expect(page.getByRole('button', { name: 'Покинуть столик' })).toHaveCount(0);
  await expect.poll(() => guest.choices()).toMatchObject({ type: null });
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('who left without a word is at no table the next day', async ({ guest, platform, page }) => {
  await guest.opensTheApp(link);
  await expect(table(page)).toContainText('Стол 3');
  await expect.poll(() => guest.choices()).toMatchObject({ type: 'in_institution' });
  // `visitStart` may be written later than the table appears, and the record is copied only when
  // it is there.
  await expect.poll(() => visit(guest)).toMatchObject({ visitStart: expect.any(Number) });
  // Keeps the rest of the visit and moves its start back by 86,400,000 milliseconds, which is one
  // day.
  const yesterday = { ...(await visit(guest)), visitStart: Date.now() - 24 * 3_600_000 };
  await guest.hasStored({ OrderState: JSON.stringify(yesterday) }, '');
  // On a slow line, too.
  await platform.hold('main-menu');
  await guest.opensTheApp();
  await expect(bottomMenu(page).getByRole('button', { name: 'Профиль' })).toBeVisible();
  await expect.poll(() => guest.choices()).toMatchObject({ type: null });
});

// Both ways to get an order run through the same steps. The `s` flag lets the pattern reach across
// line breaks from the address to the total further down.
for (const [type, order] of [
  ['Доставка', /Выбрать адрес доставки.*809/s],
  ['Самовывоз', /Выбрать адрес самовывоза.*660/s],
] as const) {
  test(`yesterday’s table in another tab takes nothing away from today’s order: ${type}`, async ({
    guest,
    page,
  }) => {
    const home = { id: 101, city: 'Москва', street: 'Мясницкая', house: '15', apartment: '42' };
    await guest.hasStored({ lastDeliveryAddresses: JSON.stringify({ null: home }) });
    await page.clock.install();
    await guest.opensTheApp(link);
    await expect(table(page)).toContainText('Стол 3');
    await expect.poll(() => visit(guest)).toMatchObject({ visitStart: expect.any(Number) });
    // Playwright's clock belongs to the whole browser context, so the tab opened next lives in the
    // following day as well.
    await page.clock.setFixedTime(Date.now() + 24 * 3_600_000);

    // A page of the same context shares its storage with the first one. That is how the old tab
    // could spoil the new order, and why the guest is logged in here too.
    const today = await page.context().newPage();
    await new Guest(today).opensTheApp('/#/shop/category-list');
    await today.getByRole('button', { name: 'Десерты' }).tap();
    await today.getByRole('button', { name: /В корзину.*Наполеон/ }).tap();
    await today.locator('ion-modal').getByRole('button', { name: type, exact: true }).tap();
    await today.locator('ion-modal').getByRole('button', { name: 'Продолжить' }).tap();
    await today.locator('app-shop-product-list').getByRole('button', { name: 'Оформить заказ' }).tap();

    // Stands for coming back to the old tab, which now notices that its visit is over.
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
    // The old tab has to be done with leaving before the order goes on, or the checks below might
    // come too early to see any harm.
    await expect(bottomMenu(page).getByRole('button', { name: 'Профиль' })).toBeVisible();
    // Raises the count after the old tab has left the table, so the total also shows that the cart
    // can still be changed.
    await today.locator('app-cart-dish').getByRole('button', { name: 'Больше' }).tap();
    await today.locator('app-shop-cart').getByRole('button', { name: 'Оформить заказ' }).tap();
    await expect(today.locator('app-shop-order')).toContainText(order);
  });
}

test('without a camera the guest types the code of the table', async ({ guest, page }) => {
  await guest.opensTheApp();
  await page.locator('ion-menu-button').tap();
  await page.getByText('Я за столиком').tap();
  const code = page.getByRole('textbox', { name: 'Код стола' });
  // A code that the café doesn't know must leave the field usable, as the next one is typed into
  // it.
  await code.fill('table-99');
  await code.press('Enter');
  await expect(page.getByText('Такого столика у нас нет')).toBeVisible();
  await page.getByRole('button', { name: 'ОК', exact: true }).tap();

  await code.fill('table-12');
  await page.getByRole('button', { name: 'Далее' }).tap();
  await expect(table(page)).toContainText('Стол 12');
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('a guest who sits down while reading the menu of a brand goes on with that of the table', async ({
  guest,
  page,
}) => {
  // The brand is set both in the cart on the phone and among the guest's choices, so the two agree
  // when the app starts.
  await guest.hasStored({ cart: JSON.stringify({ products: {}, params: { brandId: 3 } }) });
  await guest.hasChosen({ brand_id: 3 });
  await guest.visits('brands', 'catalog-first');
  await guest.opensTheApp();
  const pizza = page.getByRole('button', { name: 'Пицца' });
  await expect(page.getByRole('button', { name: 'Десерты' })).toBeVisible();
  // The brand's menu has no pizza. Its appearance at the end proves that the menu was replaced and
  // not merely kept under the name of the table.
  await expect(pizza).toHaveCount(0);

  await page.locator('ion-menu-button').tap();
  await page.getByText('Я за столиком').tap();
  await page.getByRole('textbox', { name: 'Код стола' }).fill('table-12');
  await page.getByRole('button', { name: 'Далее' }).tap();
  await expect(table(page)).toContainText('Стол 12');
  await expect(pizza).toBeVisible();
});

test.describe('at a table', () => {
  const answer = (page: Page, name: string) =>
    page.locator('ion-modal').getByRole('button', { name, exact: true }).tap();

  /** From the menu over the cart to the checkout. */
  async function choosesDish(page: Page, category: string, dish: string) {
    await page.locator('app-shop-category-list').getByRole('button', { name: category }).tap();
    await page.getByRole('button', { name: `Добавить к заказу: ${dish}` }).tap();
    await answer(page, 'ОК');
    await page.locator('app-shop-product-list').getByRole('button', { name: 'Заказать' }).tap();
    const cart = page.locator('app-shop-cart');
    // Goes up to 2 and back to 1, so the order ends with a single piece. Each count is awaited,
    // because a second tap during a change could be lost or counted wrongly.
    for (const [button, count] of [
      ['Больше', '2'],
      ['Меньше', '1'],
    ]) {
      await cart.getByRole('button', { name: button }).tap();
      await expect(cart.getByRole('status').first()).toHaveText(count);
    }
    await cart.getByRole('button', { name: 'Заказать' }).tap();
  }

  /** Until the question whether the kitchen should begin. */
  async function orders(page: Page, category: string, dish: string) {
    await choosesDish(page, category, dish);
    await page.locator('app-shop-order').getByRole('button', { name: 'Оформить заказ' }).tap();
  }

  test('a guest orders, orders more, sees the bill and can’t leave without paying', async ({
    guest,
    platform,
    page,
  }) => {
    await guest.opensTheApp(link);
    await orders(page, 'Десерты', 'Наполеон');
    await answer(page, 'Подтверждаю');
    await answer(page, 'ОК');
    await expect.poll(() => platform.requests('shop-place-order')).toHaveLength(1);

    // Gives each dish a price that no menu shows. Finding "1X777" at the checkout proves that the
    // sum comes from the platform's calculation.
    await platform.change<CalcCartReply>('shop-calc-cart', ({ items }) => {
      for (const dish of items) dish.amount = 777;
    });
    await orders(page, 'Салаты', 'Цезарь с цыплёнком');
    await expect(page.locator('app-shop-order')).toContainText('1X777');
    await answer(page, 'Отмена');
    // Cancelling must send nothing, and the same button has to bring the question up again.
    expect(platform.requests('shop-edit-order')).toEqual([]);
    await page.locator('app-shop-order').getByRole('button', { name: 'Оформить заказ' }).tap();
    await answer(page, 'Подтверждаю');
    await answer(page, 'ОК');
    const [more] = platform.bodies('shop-edit-order') as EditOrderRequest[];
    // The second round is added to the order that exists, so it names that order's id, and the
    // number of placed orders stays at one.
    expect(more).toMatchObject({ order_id: expect.any(Number), order_type: 50 });
    expect(platform.requests('shop-place-order')).toHaveLength(1);

    const menu = page.locator('app-shop-category-list');
    await menu.getByRole('button', { name: 'Предварительный счёт' }).tap();
    const bill = page.locator('app-prepayment-list-modal');
    // A list of patterns also fixes number and order: both dishes from the two rounds and then the
    // total, with nothing else.
    await expect(bill.getByRole('listitem')).toHaveText([/Наполеон/, /Цезарь/, /Итого/]);
    await answer(page, 'Закрыть');
    await menu.getByRole('button', { name: 'Покинуть столик' }).tap();
    await expect(page.getByText('Чтобы выйти из стола, пожалуйста, оплатите заказ')).toBeVisible();
  });

  test('goods by weight show what the least of them costs', async ({ guest, page }) => {
    await guest.opensTheApp(link);
    await page.locator('app-shop-category-list').getByRole('button', { name: 'К чаю на вес' }).tap();
    await expect(page.getByRole('listitem').filter({ hasText: 'Трюфели' })).toContainText('150 ₽');
  });

  test('a guest reads why nothing can be ordered', async ({ guest, platform, page }) => {
    await platform.change<CalcCartReply>('shop-calc-cart', (reply) => {
      // The platform can refuse although the dish is in the cart, and its own words have to reach
      // the guest.
      reply.canOrder = false;
      reply.errorMessages = ['Кухня уже закрыта'];
    });
    await guest.opensTheApp(link);
    await choosesDish(page, 'Десерты', 'Наполеон');
    await expect(page.locator('app-shop-order')).toContainText('Кухня уже закрыта');
  });

  test('a guest at the checkout reads that the table was closed', async ({ guest, platform, page }) => {
    await guest.opensTheApp(link);
    await choosesDish(page, 'Десерты', 'Наполеон');
    // The checkout has to be open before the table is closed, since the reload is meant to find
    // the guest there.
    await expect(page.locator('app-shop-order')).toContainText('Наполеон');
    await platform.change<{ is_closed: boolean }>('get-table-status', (status) => (status.is_closed = true));
    await page.reload();
    await expect(page.getByText('Столик закрыт')).toBeVisible();
    await answer(page, 'ОК');
    // The guest isn't thrown out of the checkout: it goes on as an order to take away.
    await expect(page.locator('app-shop-order')).toContainText('Самовывоз');
  });

  test('a guest who moves to another one orders there, and only after a question', async ({
    guest,
    platform,
    page,
  }) => {
    await guest.opensTheApp(link);
    await orders(page, 'Десерты', 'Наполеон');
    await answer(page, 'Подтверждаю');
    await answer(page, 'ОК');
    await guest.opensTheApp('/?qr-url-desk=table-4');
    await answer(page, 'Да');
    await expect(table(page)).toContainText('Стол 4');

    await orders(page, 'Десерты', 'Пончик');
    await answer(page, 'Подтверждаю');
    // Two placed orders and no edited one: the order at the first table isn't carried over to the
    // second.
    await expect.poll(() => platform.requests('shop-place-order')).toHaveLength(2);
    expect(platform.requests('shop-edit-order')).toEqual([]);
  });

  test('where each order is paid at once, the guest sees how', async ({ guest, platform, page }) => {
    // In this café the buttons are worded as for an ordinary cart, so `choosesDish` wouldn't find
    // them and the steps are written out.
    await guest.visits('tables-pay-at-once');
    await guest.opensTheApp(link);
    await page.locator('app-shop-category-list').getByRole('button', { name: 'Десерты' }).tap();
    await page.getByRole('button', { name: /В корзину.*Наполеон/ }).tap();
    await page.locator('app-shop-product-list').getByRole('button', { name: 'Оформить заказ' }).tap();
    const cart = page.locator('app-shop-cart');
    await cart.getByRole('button', { name: 'Очистить корзину' }).tap();
    // Cancelling has to leave the dish in the cart, or there would be nothing to order in the next
    // step.
    await answer(page, 'Отмена');
    await cart.getByRole('button', { name: 'Оформить заказ' }).tap();
    await expect(page.locator('app-payment-rows')).toContainText('Картой онлайн');
    await page.locator('app-shop-order').getByRole('button', { name: 'Оформить заказ' }).tap();
    await expect(page.getByText('Мы принесем Ваш заказ к столу')).toBeVisible();
    // Here the order names a way to pay and a card. One entry in the list also means that the
    // order was placed exactly once.
    expect(platform.bodies('shop-place-order')).toMatchObject([{ payment_type: '200', card_id: 'card-1' }]);
  });
});
