/*
 * Runs the checkout in a browser with Playwright against a platform whose replies the tests can
 * change, hold back or refuse, and whose received requests they read. Before each test the guest
 * gets time to order, a login and a stored cart; a test then adds addresses or sale points, opens
 * a hash route and works the rows of the order page. What is stored or changed on the platform
 * comes before the app opens, so that the app starts from it. Results are checked on both sides:
 * what the page shows, and which bodies the platform got and in what order.
 */
import type { Locator, Page } from '@playwright/test';
import type { SalePoint } from '../src/app/core/records/places.ts';
import type { AppStartReply } from '../src/app/core/records/start.ts';
import { expect, test } from './guest.ts';

/**
 * A cart entry as it lies in storage. Its figures must agree with each other: 3 × (220 + 0) = 660,
 * in the feature as well as in the product. 660 is also the sum the page shows until the platform
 * has answered; 809 is the one that comes with the answer.
 */
const coffee = {
  product: { id: 'cappuccino', name: 'Капучино', price: 220 },
  features: {
    ml250: { feature: { feature_id: 'ml250', is_default: true, price_diff: 0 }, count: 3, sum: 660 },
  },
  count: 3,
  sum: 660,
};
/**
 * Tests store it under the key "null" in lastDeliveryAddresses, and the checkout then opens with
 * an address already settled, so that nobody has to pick one from the list.
 */
const home = { id: 101, city: 'Москва', street: 'Мясницкая', house: '15', apartment: '42' };

/**
 * Gives all seven day keys the same value: everyDay('00') is { mon: '00', tue: '00', … sun: '00'
 * }.
 */
const everyDay = (value: string) =>
  Object.fromEntries(['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'].map((day) => [day, value]));
/**
 * Works from 00:00 to 23:59 on each day of the week, so that no test depends on the hour or
 * weekday at which it runs.
 */
const cafe = {
  id: 5,
  name: 'На Чистых прудах',
  order_types_payment: { takeaway: true, preorder: true },
  order_time: {
    in_work: everyDay('1'),
    time_start_hours: everyDay('00'),
    time_start_minutes: everyDay('00'),
    time_end_hours: everyDay('23'),
    time_end_minutes: everyDay('59'),
  },
};

const placeOrder = (page: Page) => page.locator('[data-action="place-order"]');
/**
 * A string name matches as a part and in any case, so a row is found by its label whatever value
 * stands beside it. Only buttons inside app-shop-order count, which keeps apart buttons of the
 * same name on other pages.
 */
const row = (page: Page, name: string) => page.locator('app-shop-order').getByRole('button', { name });
const paymentTypes = (page: Page) => page.locator('app-payment-type');
/**
 * Text assertions accept one element only, so the label has to stand in a single div: a wrapping
 * div within the totals would match as well and fail the check.
 */
const total = (page: Page) => page.locator('app-order-totals div', { hasText: 'Итого к оплате' });

/**
 * Needs the order page with no sheet open. The choice counts after «Продолжить», and the wait for
 * the modal to be gone keeps the next tap of the caller from landing on a sheet that is still
 * closing.
 */
async function paysCash(page: Page) {
  await row(page, 'Способ оплаты').tap();
  await paymentTypes(page).getByRole('button', { name: 'Наличными' }).tap();
  await paymentTypes(page).getByRole('button', { name: 'Продолжить' }).tap();
  await expect(page.locator('ion-modal')).toHaveCount(0);
}

// The empty params leave the order without a type or a place, so a test that wants either stores
// it or picks it on the page.
test.beforeEach(async ({ guest }) => {
  await guest.hasTimeToOrder();
  await guest.isLoggedIn();
  await guest.hasStored({ cart: JSON.stringify({ products: { cappuccino: coffee }, params: {} }) });
});

test('a guest has coffee brought home and pays cash; two taps are one order', async ({
  guest,
  platform,
  page,
}) => {
  await guest.opensTheApp('/#/shop/order');
  // No address is stored in this test, so the row is empty and the order can't be placed until one
  // is picked, though the sum is already there.
  await expect(row(page, 'Выбрать адрес доставки')).toContainText('Не указан');
  await expect(page.getByText('Выберите, где и когда получить заказ')).toBeVisible();
  await expect(total(page)).toContainText('809');
  await expect(placeOrder(page)).toBeDisabled();
  const heard = platform.heard.map(({ endpoint }) => endpoint);
  expect(platform.bodies('set-state')[0]).toEqual({ items: { type: 'delivery' } });
  // The platform has to know the type of the order before it works out the sum. indexOf gives -1
  // for an endpoint that was not heard, which would pass as the smaller number; the check of the
  // first set-state body above rules that out.
  expect(heard.indexOf('set-state')).toBeLessThan(heard.indexOf('shop-calc-cart'));

  await row(page, 'Выбрать адрес доставки').tap();
  await page.getByRole('button', { name: 'Москва, Мясницкая 15' }).tap();
  await expect(row(page, 'Выбрать адрес доставки')).toContainText('Москва, Мясницкая 15, кв. 42');
  // Only the shape of the date is checked here; tests that set the clock check the time itself.
  await expect(row(page, 'Дата и время доставки')).toContainText(/\d\d\.\d\d\.\d{4} в \d\d:\d\d/);
  await expect(placeOrder(page)).toBeEnabled();

  await paysCash(page);
  const change = page.getByLabel('Требуется сдача с');
  // Typed key by key, as a guest would, so that the field can cut the input while it grows: of
  // twelve digits the first ten stay.
  await change.pressSequentially('123456789012');
  await expect(change).toHaveValue('1234567890');
  await page.getByLabel('Комментарий к заказу').fill('Домофон не работает');
  await row(page, 'Данные для связи').tap();
  await page.getByRole('textbox', { name: 'Введите имя' }).fill('Ольга');
  await page.getByRole('button', { name: 'Применить' }).tap();
  await expect(row(page, 'Данные для связи')).toContainText('Ольга');
  // Both clicks come without a pause, so the second arrives while the first order may still be on
  // its way.
  await placeOrder(page).dblclick();

  await expect.poll(() => platform.bodies('shop-place-order')).toHaveLength(1);
  expect(platform.bodies('shop-place-order')[0]).toMatchObject({
    phone: '79991234567',
    name: 'Ольга',
    payment_type: '100',
    changeFrom: '1234567890',
    comment: 'Домофон не работает',
  });
  // The cart is emptied only after the order has gone through, hence the poll on what is stored.
  await expect.poll(async () => JSON.parse(String(await guest.stored('cart'))).count).toBe(0);
  // Counted a second time: the poll above could pass before a second order was sent, but by now
  // the first one is finished.
  expect(platform.bodies('shop-place-order')).toHaveLength(1);

  const result = page.locator('app-shop-order-result-modal');
  await expect(result).toBeVisible();
  // Behind the sheet stands what was ordered.
  await expect(total(page)).toContainText('809');
  await result.getByRole('button', { name: 'Закрыть' }).tap();
  await guest.seesTheMainPage();
  // Changing the hash moves within the running app without loading it anew, so the empty cart is
  // seen by the same session that placed the order.
  await page.evaluate(() => (location.hash = '#/shop/order'));
  await expect(page.getByText('Корзина пуста')).toBeVisible();
});

test('who follows a link in the thanks for an order stays on its page', async ({ guest, platform, page }) => {
  // Changed before the app opens, as the text comes with the reply to app-start.
  await platform.change<AppStartReply>('app-start', ({ app_variables }) => {
    app_variables['order.result.delivery.text'] =
      'Спасибо! <a href="/#/purchase/list">Следить за заказом</a>';
  });
  await guest.hasStored({ lastDeliveryAddresses: JSON.stringify({ null: home }) });
  await guest.opensTheApp('/#/shop/order');
  await paysCash(page);
  await placeOrder(page).tap();
  await page.getByRole('link', { name: 'Следить за заказом' }).tap();
  // The link leads to another page of the same app, so nothing is reloaded: the sheet has to close
  // by itself, and its closing must not lead away from the page of the link.
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page).toHaveURL(/purchase/);
});

test('the way back of a browser leads from the thanks for an order out of the checkout', async ({
  guest,
  page,
}) => {
  await guest.hasStored({ lastDeliveryAddresses: JSON.stringify({ null: home }) });
  // Begins at the cart, so that the history holds a cart and a checkout which the way back must
  // not show again.
  await guest.opensTheApp('/#/shop/cart');
  await page.locator('app-shop-cart').getByRole('button', { name: 'Оформить заказ' }).tap();
  await paysCash(page);
  // The cart page has a button of the same name; row looks inside app-shop-order and so takes the
  // one of the checkout.
  await row(page, 'Оформить заказ').tap();
  await expect(page.locator('app-shop-order-result-modal')).toBeVisible();
  await page.goBack();
  await guest.seesTheMainPage();
});

test('a second tap on what closes a sheet does nothing, wherever the sheet is by then', async ({
  guest,
  page,
}) => {
  await guest.opensTheApp('/#/shop/order');
  await row(page, 'Способ оплаты').tap();
  await paymentTypes(page).getByRole('button', { name: 'Наличными' }).tap();
  const next = paymentTypes(page).getByRole('button', { name: 'Продолжить' });
  // A trial waits until the button is visible, still and able to receive a tap, but doesn't tap.
  // Without it the place measured below could belong to a sheet that is still sliding in.
  await next.tap({ trial: true });
  // The loop runs inside the page because a round trip from the test for each click would miss
  // most frames of the closing animation.
  await next.evaluate(async (button: HTMLElement) => {
    const { x, y, width, height } = button.getBoundingClientRect();
    let isThere = true;
    // Listens before the first click, so the event can't slip by. It is also the only way out of
    // the loop: a sheet that stays open ends in the timeout of the test.
    document.addEventListener('ionModalDidDismiss', () => (isThere = false), { once: true });
    // Once per frame it clicks whatever button lies under the old middle of «Продолжить», be it on
    // the sheet or on the page beneath. The place is measured once and does not follow the sheet
    // down; where there is no button, nothing is clicked.
    while (isThere) {
      document
        .elementFromPoint(x + width / 2, y + height / 2)
        ?.closest('button')
        ?.click();
      await new Promise(requestAnimationFrame);
    }
  });
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(row(page, 'Способ оплаты')).toContainText('Наличными');
});

test('a checkout stands before the platform has said a word', async ({ guest, platform, page }) => {
  await guest.hasStored({ lastDeliveryAddresses: JSON.stringify({ null: home }) });
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  // Held only after the main page stands, so the app itself is loaded and just the checkout has to
  // do without replies.
  const answer = await platform.hold('everything');
  await page.evaluate(() => (location.hash = '#/shop/order'));

  await expect(page.locator('app-order-totals')).toContainText('660');
  await expect(placeOrder(page)).toBeDisabled();
  // The top of every button in the checkout, in document order. Comparing two such lists finds a
  // button that moved, and also one that came or went, since the length changes.
  const places = () =>
    page
      .locator('app-shop-order')
      .getByRole('button')
      .evaluateAll((all) => all.map((button) => button.getBoundingClientRect().y));
  await expect(row(page, 'Способ оплаты')).toBeVisible();
  await expect(page.getByText('Заполните ФИО полностью.')).toBeHidden();
  const before = await places();
  await answer();
  // Waits for the sum of the platform before measuring again; measured earlier, the page could
  // still be the one from before the answer.
  await expect(total(page)).toContainText('809');
  expect(await places()).toEqual(before);
});

test('the sum is that of the address, even when it is settled behind a closed list', async ({
  guest,
  platform,
  page,
}) => {
  await guest.hasStored({ lastDeliveryAddresses: JSON.stringify({ null: home }) });
  await guest.opensTheApp('/#/shop/order');
  // Waits until the stored address is settled, so that the hold below catches the request for the
  // new address and not the one for the old.
  await expect(placeOrder(page)).toBeEnabled();
  const answer = await platform.hold('get-nearest-sale-point');
  await row(page, 'Выбрать адрес доставки').tap();
  await page.getByRole('button', { name: 'Москва, Малая Бронная' }).tap();
  // The list closes while the answer is still held, so the choice has to be completed without the
  // sheet that began it.
  await guest.tapsBesideTheSheet();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await answer();
  await expect(row(page, 'Выбрать адрес доставки')).toContainText('Малая Бронная');
  await expect.poll(() => platform.bodies('set-state').at(-1)).toMatchObject({ items: { address_id: 102 } });
  const isOfOrder = ({ endpoint }: { endpoint: string }) => /^(set-state|shop-calc-cart)$/.test(endpoint);
  // Of these two endpoints the last one heard must be the calculation. Were it set-state, the sum
  // on the page would belong to the address before. Other requests may come later and are left out
  // by the filter.
  await expect.poll(() => platform.heard.findLast(isOfOrder)?.endpoint).toBe('shop-calc-cart');
});

test('a guest orders for another day, and the sum is that of the day', async ({ guest, platform, page }) => {
  await guest.hasStored({ lastDeliveryAddresses: JSON.stringify({ null: home }) });
  await guest.opensTheApp('/#/shop/order');
  // By then it is known who delivers, and when.
  await expect(placeOrder(page)).toBeEnabled();
  await row(page, 'Дата и время доставки').tap();
  await page.getByRole('button', { name: 'Ко времени' }).tap();
  // Day and time stand beside each other in one wheel.
  await expect(page.getByRole('slider', { name: /^(День|Часы|Минуты)$/ })).toHaveCount(3);
  // The first column holds the days, and nth counts from 0, so this is the third day on offer.
  const day = page
    .locator('ion-datetime ion-picker-column')
    .first()
    .locator('ion-picker-column-option')
    .nth(2);
  // Read from the option itself, so the test holds on whatever date it runs. A value such as
  // 2027-3-7 is split and padded to 2027, 03 and 07, then turned round to 07.03.2027, as the page
  // writes it.
  const value = await day.evaluate((option) => String((option as HTMLElement & { value: string }).value));
  const [year, month, number] = value.split('-').map((part) => part.padStart(2, '0'));
  const date = [number, month, year].join('.');
  await day.click();
  await expect(day).toHaveClass(/option-active/);
  // Without exact the name would also fit longer ones that begin alike, such as «Выбрать адрес
  // доставки».
  await page.getByRole('button', { name: 'Выбрать', exact: true }).tap();
  await expect(page.locator('app-shop-order app-time-row')).toContainText(date);
  await page.getByRole('button', { name: 'Продолжить' }).tap();
  await expect(placeOrder(page)).toBeEnabled();
  expect(platform.bodies('shop-calc-cart').at(-1)).toMatchObject({ is_nearest_delivery_time: false });

  // A phone ends the app whenever it likes.
  await paysCash(page);
  // The day and the payment chosen above must both outlive the reload, without another tap by the
  // guest.
  await page.reload();
  await expect(placeOrder(page)).toBeEnabled();
  await expect(page.locator('app-shop-order app-time-row')).toContainText(date);
  await expect(row(page, 'Способ оплаты')).toContainText('Наличными');
});

test('the nearest time moves on with the clock while the guest reads', async ({ guest, page }) => {
  // At 12:15 the nearest time is 13:15, at 12:16 it is 13:30. Both fit an hour from now, rounded
  // up to a quarter: 13:15 is a quarter already, 13:16 goes up to 13:30.
  await page.clock.install({ time: new Date('2027-03-05T12:15:05+03:00') });
  await guest.hasStored({ lastDeliveryAddresses: JSON.stringify({ null: home }) });
  await guest.opensTheApp('/#/shop/order');
  await expect(row(page, 'Дата и время доставки')).toContainText('05.03.2027 в 13:15');
  await page.clock.pauseAt(new Date('2027-03-05T12:15:55+03:00'));
  // Six seconds on from 12:15:55 is 12:16:01, just past the minute. runFor fires the timers on the
  // way, which lets the page notice without being touched.
  await page.clock.runFor(6000);
  await expect(row(page, 'Дата и время доставки')).toContainText('05.03.2027 в 13:30');
});

test('after a time that can’t be had the wheel begins with the time of the order again', async ({
  guest,
  page,
}) => {
  // Only the date stands still; timers go on, so sheets and wheels still move.
  await page.clock.setFixedTime(new Date('2027-03-05T22:40:00+03:00'));
  await guest.hasStored({ lastDeliveryAddresses: JSON.stringify({ null: home }) });
  await guest.opensTheApp('/#/shop/order');
  await expect(placeOrder(page)).toBeEnabled();
  await row(page, 'Дата и время доставки').tap();
  await page.getByRole('button', { name: 'Ко времени' }).tap();
  const day = page.getByRole('slider', { name: 'День' });
  const hour = page.getByRole('slider', { name: 'Часы' });
  // The ninth at 06 is a time that will be refused. Each wheel is checked before the next step, so
  // that the refusal concerns this choice and not one half made.
  await page.getByText('вт, 9 мар.').click();
  await expect(day).toHaveAttribute('aria-valuetext', /9 мар/);
  await page.locator('ion-picker-column-option', { hasText: '06' }).click();
  await expect(hour).toHaveAttribute('aria-valuetext', '06');
  await page.getByRole('button', { name: 'Выбрать', exact: true }).tap();
  const notice = page.getByRole('alertdialog');
  await expect(notice).toContainText('укажите другое время');
  await notice.getByRole('button', { name: 'OK' }).tap();
  await expect(notice).toHaveCount(0);

  // The button still shows the time of the order, 6 March 10:30, as the refused one was not taken.
  // The wheel must open on it, not on the ninth at 06, where it was left.
  await page.getByRole('button', { name: '6 марта 10:30' }).tap();
  await expect(day).toHaveAttribute('aria-valuetext', /6 мар/);
  await expect(hour).toHaveAttribute('aria-valuetext', '10');
});

test('back on the first day the wheel stands at its first hour', async ({ guest, page }) => {
  await page.clock.setFixedTime(new Date('2027-03-05T14:20:00+03:00'));
  await guest.hasStored({ lastDeliveryAddresses: JSON.stringify({ null: home }) });
  await guest.opensTheApp('/#/shop/order');
  await expect(placeOrder(page)).toBeEnabled();
  await row(page, 'Дата и время доставки').tap();
  await page.getByRole('button', { name: 'Ко времени' }).tap();
  const [days, hours] = [0, 1].map((column) => page.locator('ion-datetime ion-picker-column').nth(column));
  const option = (column: Locator, name: string) =>
    column.locator('ion-picker-column-option', { hasText: name });
  // At 14:20 the hour 12 can be had tomorrow but is over today, so the return to «Сегодня» must
  // move the hours by itself. «as const» keeps each pair a tuple of a locator and a name;
  // otherwise the types of both would mix.
  for (const [column, name] of [
    [days, 'сб, 6 мар.'],
    [hours, '12'],
    [days, 'Сегодня'],
  ] as const) {
    await option(column, name).click();
    await expect(option(column, name)).toHaveClass(/option-active/);
    // What it stands at counts once it has stopped.
    await expect(column).toHaveJSProperty('isScrolling', false);
  }
  await expect(option(hours, '15')).toHaveClass(/option-active/);
  await page.getByRole('button', { name: 'Выбрать', exact: true }).tap();
  // 14:20 and an hour make 15:20, which goes up to the quarter at 15:30; so 15 is the first hour
  // left today.
  await expect(page.locator('app-shop-order app-time-row')).toContainText('05.03.2027 в 15:30');
});

test('the wheels for the time are dark where the app is', async ({ guest, platform, page }) => {
  await platform.change<AppStartReply>('app-start', ({ style }) => {
    style.pageBackgroundColor = '#101010';
  });
  await guest.hasStored({ lastDeliveryAddresses: JSON.stringify({ null: home }) });
  await guest.opensTheApp('/#/shop/order');
  await row(page, 'Дата и время доставки').tap();
  await page.getByRole('button', { name: 'Ко времени' }).tap();
  const wheel = page.locator('ion-datetime');
  // The page is #101010, that is rgb(16, 16, 16); the wheel is expected a shade lighter than it.
  await expect(wheel).toHaveCSS('background-color', 'rgb(35, 35, 35)');
  await expect(wheel.locator('.picker-highlight')).not.toHaveCSS('background-color', 'rgb(237, 238, 240)');
});

test('where orders come in intervals, the guest picks one', async ({ guest, page }) => {
  await guest.visits('intervals');
  await guest.hasStored({ lastDeliveryAddresses: JSON.stringify({ null: home }) });
  await guest.opensTheApp('/#/shop/order');
  await expect(row(page, 'Дата и время доставки')).toContainText(/\d\d\.\d\d\.\d{4} c \d\d:00 до \d\d:00/);
  await row(page, 'Дата и время доставки').tap();
  const picker = page.locator('app-order-time');
  await picker.locator('ion-select').tap();
  // The last interval is the one least likely to be chosen already. Its text, such as 18:00 -
  // 19:00, is read before the tap, because the list goes away with it, and is split into the two
  // times that the row must show.
  const interval = page.locator('ion-alert [role="radio"]').last();
  const [from, till] = String(await interval.textContent())
    .trim()
    .split(' - ');
  await interval.tap();
  await page.getByRole('button', { name: 'Выбрать', exact: true }).tap();
  await expect(page.locator('ion-alert')).toHaveCount(0);
  await page.getByRole('button', { name: 'Продолжить' }).tap();
  await expect(row(page, 'Дата и время доставки')).toContainText(`c ${from} до ${till}`);
});

test.describe('a pre-order', () => {
  // Runs after the outer beforeEach, so the login and the cart are already there.
  test.beforeEach(async ({ guest }) => {
    await guest.visits('payment-groups');
  });

  test('that the café takes online only is not sent to be paid in cash', async ({
    guest,
    platform,
    page,
  }) => {
    await guest.hasStored({ lastSalePoints: JSON.stringify({ null: cafe }) });
    await guest.opensTheApp('/#/shop/order');
    await row(page, 'Самовывоз').tap();
    await paysCash(page);
    // Cash was accepted for «Самовывоз»; the change of type must drop it, and the row asks for a
    // payment again.
    await row(page, 'Предзаказ').tap();
    await expect(row(page, 'Способ оплаты')).toContainText('Выбрать способ оплаты');
    // With no payment chosen the tap opens the choice of payments instead of sending an order,
    // which the empty list of bodies below confirms.
    await placeOrder(page).tap();
    await paymentTypes(page).getByRole('button', { name: 'Картой онлайн' }).tap();
    expect(platform.bodies('shop-place-order')).toEqual([]);

    const cards = page.locator('app-acquiring-card-list-page');
    await cards.getByRole('button', { name: /4242/ }).tap();
    // The returned release is never called, so a new request for the cards stays unanswered. The
    // chosen card has to show, and the order be ready, from what the app knows already.
    await platform.hold('acquiring-client-buyer-card-list');
    await cards.getByRole('button', { name: 'Применить' }).tap();
    await expect(row(page, 'Способ оплаты')).toContainText('Мир •••• 4242');
    await expect(placeOrder(page)).toBeEnabled();
  });

  test('of the last run isn’t left at a café that takes none', async ({ guest, page }) => {
    // On a slow line the phone's own record counts.
    const params = { orderType: { code: 30 }, orderSalePoint: { id: 7 } };
    await guest.hasStored({ cart: JSON.stringify({ products: { cappuccino: coffee }, params }) });
    // The stored cart and the state on the platform name the same place, 7, so neither of them
    // corrects the other; still the order must open without a place.
    await guest.hasChosen({ type: 'preorder', takeaway_physical_sale_point_id: 7 });
    await guest.opensTheApp('/#/shop/order');
    await expect(row(page, 'Выбрать адрес предзаказа')).toContainText('Адрес предзаказа');
    await expect(placeOrder(page)).toBeDisabled();
  });

  test('needs the number of the table where the brand wants it', async ({ guest, platform, page }) => {
    // Login, cart and sale point are given anew after the change of brand, although the outer
    // beforeEach has already seen to the first two.
    await guest.hasTheAppOf('pelta');
    await guest.isLoggedIn();
    await guest.hasStored({
      cart: JSON.stringify({ products: { cappuccino: coffee }, params: {} }),
      lastSalePoints: JSON.stringify({ null: cafe }),
    });
    await guest.opensTheApp('/#/shop/order');
    await row(page, 'Предзаказ').tap();
    const table = page.getByLabel('Укажите номер стола*');
    // Blanks alone count as no number: the field is marked invalid and nothing is sent.
    await table.fill('   ');
    await placeOrder(page).tap();
    await expect(page.locator('ion-alert')).toContainText('Укажите номер стола');
    // Takes the word in Cyrillic or in Latin letters, which look the same but don't match each
    // other.
    await page.getByRole('button', { name: /ОК|OK/ }).tap();
    await expect(table).toHaveAttribute('aria-invalid', 'true');
    expect(platform.bodies('shop-place-order')).toEqual([]);

    await table.fill('12');
    await expect(table).not.toHaveAttribute('aria-invalid');
    await placeOrder(page).tap();
    await expect.poll(() => platform.bodies('shop-place-order')).toHaveLength(1);
    // The number of the table travels as the comment of the order.
    expect(platform.bodies('shop-place-order')[0]).toMatchObject({ comment: '12' });
  });
});

test('the first dish asks how and where, and then lies in the cart', async ({ guest, page }) => {
  await guest.hasStored({ cart: '' });
  await guest.opensTheApp('/#/shop/category-list');
  await page.getByText('Салаты').tap();
  await page.getByRole('button', { name: '390 ₽' }).tap();

  const params = page.locator('order-params-modal');
  const next = params.getByRole('button', { name: 'Продолжить' });
  await expect(next).toBeDisabled();
  await params.getByRole('button', { name: 'Самовывоз' }).tap();
  await params.getByRole('button', { name: 'Выбрать адрес самовывоза' }).tap();
  await page.getByText('на Чистых прудах').first().tap();
  await next.tap();
  await expect.poll(async () => JSON.parse(String(await guest.stored('cart'))).sum).toBe(390);
});

test('where a café is closed for long, the guest reads why no order can be begun', async ({
  guest,
  platform,
  page,
}) => {
  // order_time is itself a string of JSON. With no day in in_work and no additional times, there
  // is no day left to deliver on.
  await platform.change<{ result: SalePoint }>('get-nearest-sale-point', ({ result }) => {
    result.order_time = '{"in_work":{}}';
    result.order_time_additional = undefined;
  });
  await guest.hasStored({ cart: '', lastDeliveryAddresses: JSON.stringify({ null: home }) });
  await guest.opensTheApp('/#/shop/category-list');
  await page.getByText('Салаты').tap();
  await page.getByRole('button', { name: '390 ₽' }).tap();
  const params = page.locator('order-params-modal');
  // The address is stored, so it is the missing time that keeps the button disabled.
  await expect(params.getByRole('button', { name: 'Дата и время доставки' })).toContainText('Не указан');
  await expect(params.getByRole('button', { name: 'Продолжить' })).toBeDisabled();
});
