/*
 * Takes a stored cart of three cappuccinos through ordering: take-away and delivery, lost replies,
 * two tabs, restarts and an unfinished payment. The setup before the tests fills the phone's
 * storage and the platform's choices, and a test may replace parts of both before it opens the
 * app. After that the tests steer replies by endpoint: refuse fails or replaces them, hold keeps
 * them back until the function it returns is called. Request counts are noted before a step and
 * polled after it, so that a check meets the state after that step and not an earlier one.
 */
import type { Page } from '@playwright/test';
import type { SalePoint } from '../src/app/core/records/places.ts';
import { expect, test } from './guest.ts';

/**
 * The sums have to agree with each other: 3 cups at 220 with a price_diff of 0 make 660, for the
 * feature and for the product.
 */
const coffee = {
  product: { id: 'cappuccino', name: 'Капучино', price: 220 },
  features: {
    ml250: { feature: { feature_id: 'ml250', is_default: true, price_diff: 0 }, count: 3, sum: 660 },
  },
  count: 3,
  sum: 660,
};
const takeAway = { code: 20, name: 'Самовывоз' };
/**
 * There is no count at the top of this cart, yet tests read 3 from it later: that number is one
 * the app has written on its own.
 */
const cart = {
  products: { cappuccino: coffee },
  params: { orderType: takeAway, orderSalePoint: { id: 5 }, paymentType: '100' },
};
const home = { id: 101, city: 'Москва', street: 'Мясницкая', house: '15', apartment: '42' };

const placeOrder = (page: Page) => page.locator('[data-action="place-order"]');

test.beforeEach(async ({ guest }) => {
  await guest.hasTimeToOrder();
  await guest.isLoggedIn();
  // JSON turns the key null into the string "null", so the address lies under that name in
  // storage.
  await guest.hasStored({
    cart: JSON.stringify(cart),
    lastDeliveryAddresses: JSON.stringify({ null: home }),
  });
  await guest.hasChosen({ type: 'takeaway', takeaway_physical_sale_point_id: 5 });
});

/**
 * A missing cart becomes the text "null", parses to null and throws at .count, so it can't be
 * mistaken for an empty cart with a count of 0.
 */
const storedCount = async (stored: Promise<string | null>) => JSON.parse(String(await stored)).count;

test('nothing can be ordered before the platform knows where it goes', async ({ guest, platform, page }) => {
  await guest.opensTheApp('/#/shop/order');
  await expect(placeOrder(page)).toBeEnabled();

  // Choices fail from here on while calculations still get through, which separates the two
  // conditions for the button.
  const asUsual = await platform.refuse('set-state', 'no connection');
  const calculations = platform.requests('shop-calc-cart').length;
  await page.getByRole('button', { name: 'Доставка', exact: true }).tap();
  await expect(placeOrder(page)).toBeDisabled();
  await expect.poll(() => platform.requests('shop-calc-cart').length).toBeGreaterThan(calculations);
  // Checked again once a new calculation has gone out: asking for the sum must not enable the
  // button while the choice of delivery hasn't reached the platform.
  await expect(placeOrder(page)).toBeDisabled();

  // Nothing is tapped between this and the next check, so the app has to send the refused choice
  // again by itself.
  await asUsual();
  await expect(placeOrder(page)).toBeEnabled();
  // Delivery adds 149 to the 660 of the dishes.
  await expect(placeOrder(page)).toContainText('809');
  await placeOrder(page).tap();
  await expect.poll(() => platform.requests('shop-place-order')).toHaveLength(1);
});

test('the sum of a cart waits for no answer about the time', async ({ guest, platform, page }) => {
  await guest.opensTheApp('/#/shop/cart');
  await expect(placeOrder(page)).toBeEnabled();
  // The returned function is dropped on purpose of the check: no answer to set-state arrives for
  // the rest of this test.
  await platform.hold('set-state');
  const choices = platform.requests('set-state').length;
  const calculations = platform.requests('shop-calc-cart').length;
  // The clock jumps a day before the cart changes. The polls then make sure that a choice was sent
  // and is still open, and that a calculation went out in spite of it.
  await page.clock.setFixedTime(Date.now() + 24 * 3_600_000);
  await page.getByRole('group', { name: 'Капучино' }).getByRole('button', { name: 'Больше' }).tap();
  await expect.poll(() => platform.requests('set-state').length).toBeGreaterThan(choices);
  await expect.poll(() => platform.requests('shop-calc-cart').length).toBeGreaterThan(calculations);
  await expect(placeOrder(page)).toBeEnabled();
});

test('a take-away needs no address, not even one that the platform has lost', async ({
  guest,
  platform,
  page,
}) => {
  // This adds to what the setup has stored, while the next line turns the platform's choice from
  // take-away to delivery.
  await guest.hasStored({ lastSalePoints: JSON.stringify({ null: { id: 5 } }) });
  await guest.hasChosen({ type: 'delivery', address_id: home.id });
  await guest.opensTheApp('/#/shop/order');
  await expect(placeOrder(page)).toContainText('809');
  // Registered after the app has opened, so the delivery was accepted at first. From now on a
  // choice that still names address 101 fails, and others fall back to the handlers set up before.
  // The switch to take-away succeeds only if it leaves the old address out.
  await page.route('**/set-state', (route) => {
    const isLost = route.request().postDataJSON().items.address_id === home.id;
    return isLost ? route.fulfill({ json: { success: false } }) : route.fallback();
  });
  await page.getByRole('button', { name: 'Самовывоз', exact: true }).tap();
  // The sum drops from 809 to 660, as the 149 for the delivery fall away.
  await expect(placeOrder(page)).toContainText('660');
  await expect(placeOrder(page)).toBeEnabled();
  await placeOrder(page).tap();
  await expect.poll(() => platform.requests('shop-place-order')).toHaveLength(1);
  expect(await guest.choices()).toMatchObject({ type: 'takeaway', takeaway_physical_sale_point_id: 5 });
});

test('an order goes where the guest has read, whatever is chosen on another phone or while it is on its way', async ({
  guest,
  platform,
  page,
}) => {
  await guest.opensTheApp('/#/shop/order');
  await expect(placeOrder(page)).toBeEnabled();
  // This changes the platform's side alone, as another phone would; the open page still shows
  // take-away from café 5.
  await guest.hasChosen({ type: 'delivery', address_id: 102, takeaway_physical_sale_point_id: null });
  // Holding the reply keeps the order on its way while the guest switches to delivery.
  const answer = await platform.hold('shop-place-order');
  await placeOrder(page).tap();
  await expect.poll(() => platform.requests('shop-place-order')).toHaveLength(1);
  const calculations = platform.requests('shop-calc-cart').length;
  await page.getByRole('button', { name: 'Доставка', exact: true }).tap();
  // A new calculation shows that the tap has taken effect. Without this wait the next line could
  // pass simply because the app hadn't reacted yet.
  await expect.poll(() => platform.requests('shop-calc-cart').length).toBeGreaterThan(calculations);
  // The platform has café 5 again, so the order has replaced the choice of the other phone, and
  // the later switch is held back while the order is open.
  expect(await guest.choices()).toMatchObject({ type: 'takeaway', takeaway_physical_sale_point_id: 5 });
  await answer();
  // Once the order is answered the switch goes through, with address 101 from this phone and not
  // the 102 chosen elsewhere.
  await expect.poll(() => guest.choices()).toMatchObject({ type: 'delivery', address_id: home.id });
});

test('a saved card that comes late changes nothing for who pays in cash', async ({
  guest,
  platform,
  page,
}) => {
  // The cards are held before the app opens, so the page is ready to order without knowing them.
  const cards = await platform.hold('acquiring-client-buyer-card-list');
  await guest.opensTheApp('/#/shop/order');
  await expect(placeOrder(page)).toBeEnabled();
  // The order stops at its set-state request. Releasing the cards first makes them arrive in the
  // middle of the order; the other way round, the order could be gone before they come.
  const place = await platform.hold('set-state');
  await placeOrder(page).tap();
  await cards();
  await place();
  await expect.poll(() => platform.requests('shop-place-order')).toHaveLength(1);
});

test('an order is never for another time than the guest has read', async ({ guest, platform, page }) => {
  // The clock is installed before the app loads, so the app reads this time from its start: 19:50
  // gives 20:30 as the time of the order.
  await page.clock.install({ time: new Date('2027-05-14T19:50+03:00') });
  await guest.opensTheApp('/#/shop/order');
  const time = page.getByRole('button', { name: 'Дата и время самовывоза' });
  await expect(time).toContainText('14.05.2027 в 20:30');
  await expect(placeOrder(page)).toBeEnabled();

  // The phone lay in a pocket: no timer has run meanwhile.
  await page.clock.setSystemTime(new Date('2027-05-14T23:40+03:00'));
  await placeOrder(page).tap();
  const notice = page.getByRole('alertdialog', { name: 'Время заказа изменилось' });
  // The text ends before the hour, since what matters here is that the order has moved to the next
  // day.
  await expect(notice).toContainText('Новое время: 15.05.2027 в');
  await notice.getByRole('button', { name: 'OK' }).tap();
  await expect(time).toContainText('15.05.2027');
  // The first tap has sent nothing. The second one may, because the guest has read the new time by
  // then.
  expect(platform.requests('shop-place-order')).toEqual([]);

  await placeOrder(page).tap();
  await expect.poll(() => platform.requests('shop-place-order')).toHaveLength(1);
});

test('a guest who has lost the reply to an order looks for it before ordering again', async ({
  guest,
  platform,
  page,
}) => {
  await guest.opensTheApp('/#/shop/order');
  await expect(placeOrder(page)).toBeEnabled();
  // The request counts as made although its reply is lost, which is why two are expected at the
  // end.
  const asUsual = await platform.refuse('shop-place-order', 'no connection');
  await placeOrder(page).tap();
  const question = page.getByRole('alertdialog', { name: 'Связь прервалась' });
  await expect(question).toContainText('Заказ мог дойти до кафе');
  await question.getByRole('button', { name: 'Закрыть' }).tap();
  // Closing the question without an answer from the platform leaves the three dishes in the cart.
  expect(await storedCount(guest.stored('cart'))).toBe(3);

  await asUsual();
  await expect(placeOrder(page)).toBeEnabled();
  await placeOrder(page).tap();
  // An empty cart is the sign that this order was accepted.
  await expect.poll(() => storedCount(guest.stored('cart'))).toBe(0);
  expect(platform.requests('shop-place-order')).toHaveLength(2);
});

test('what was ordered in one tab can’t be ordered again in another one', async ({
  guest,
  platform,
  page,
}) => {
  await guest.opensTheApp('/#/shop/order');
  await expect(placeOrder(page)).toBeEnabled();
  // A page of the same context shares its storage with the first one, which makes it a second tab
  // of the same guest.
  const other = await page.context().newPage();
  await other.goto('/#/shop/order');
  await expect(placeOrder(other)).toBeEnabled();

  await page.bringToFront();
  // The held calculation keeps the first tab's order unfinished, so that the tap in the other tab
  // falls into that time.
  const answer = await platform.hold('shop-calc-cart');
  await placeOrder(page).tap();
  await other.bringToFront();
  await placeOrder(other).tap();
  await other.getByRole('alertdialog', { name: 'Заказ уже оформляется' }).getByRole('button').tap();
  await answer();
  await expect.poll(() => platform.requests('shop-place-order')).toHaveLength(1);
  // The other tab learns of the order without being reloaded.
  await expect(other.getByText('Корзина пуста')).toBeVisible();
  await expect(placeOrder(other)).toHaveCount(0);
});

test('what changes in one tab is the same in the other: the order goes where both say', async ({
  guest,
  page,
}) => {
  await guest.opensTheApp('/#/shop/order');
  await expect(placeOrder(page)).toBeEnabled();
  const other = await page.context().newPage();
  await other.goto('/#/shop/order');
  await expect(placeOrder(other)).toBeEnabled();

  await other.getByRole('button', { name: 'Доставка', exact: true }).tap();
  await other.getByLabel('Комментарий к заказу').fill('Домофон не работает');
  await page.bringToFront();
  await expect(page.getByRole('button', { name: 'Выбрать адрес доставки' })).toContainText('Мясницкая');
  await expect(placeOrder(page)).toContainText('809');

  // A new hash moves the app to the cart without loading the page again, so the state taken over
  // from the other tab has to last.
  await page.evaluate(() => (location.hash = '#/shop/cart'));
  await page.getByRole('group', { name: 'Капучино' }).getByRole('button', { name: 'Больше' }).tap();
  await page.getByLabel('Промокод').fill('ФЕНЕК10');
  await page.getByLabel('Промокод').press('Enter');
  await other.bringToFront();
  await expect(other.locator('app-order-totals')).toContainText(/Позиций:\s*4/);
  await expect(other.locator('app-order-totals')).toContainText('Скидка: -88');
  // 4 cups at 220 make 880, the discount of 88 leaves 792, and 149 for the delivery make 941.
  await expect(placeOrder(other)).toContainText('941');
  // The changes made in the first tab must not wipe out the comment typed in this one.
  await expect(other.getByLabel('Комментарий к заказу')).toHaveValue('Домофон не работает');
});

test('a guest who ended the app before the order was answered knows that it may have arrived', async ({
  guest,
  platform,
  page,
}) => {
  await guest.opensTheApp('/#/shop/order');
  await expect(placeOrder(page)).toBeEnabled();
  // The reply is held for good, so the reload cuts the order off after the platform has received
  // it.
  await platform.hold('shop-place-order');
  await placeOrder(page).tap();
  await expect.poll(() => platform.requests('shop-place-order')).toHaveLength(1);
  await page.reload();
  await expect(page.getByRole('alertdialog', { name: 'Связь прервалась' })).toBeVisible();
});

test('an order gets through on a very slow line', async ({ guest, platform, page }) => {
  // runFor below needs an installed clock, and it has to be there before the app sets its timers.
  await page.clock.install();
  await guest.opensTheApp('/#/shop/order');
  await expect(placeOrder(page)).toBeEnabled();
  const answer = await platform.hold('set-state');
  const choices = platform.requests('set-state').length;
  await placeOrder(page).tap();
  await expect.poll(() => platform.requests('set-state').length).toBeGreaterThan(choices);
  // Timers due within four seconds fire now. The request is known to be out already, so a time
  // limit shorter than that would end it and no order would follow.
  await page.clock.runFor(4_000);
  await answer();
  await expect.poll(() => platform.requests('shop-place-order')).toHaveLength(1);
});

test('a filled cart and its order type outlive a restart and a tap that leads into the shop', async ({
  guest,
  page,
}) => {
  await guest.opensTheApp();
  await page.getByRole('button', { name: 'Заказать', exact: true }).tap();
  await expect(page).toHaveURL(/shop\/category-list/);
  expect(await storedCount(guest.stored('cart'))).toBe(3);
  // The whole order type is compared, its name included, so a tap that only kept the code would
  // fail.
  expect(JSON.parse(String(await guest.stored('cart'))).params.orderType).toEqual(takeAway);
});

test('after a restart an order comes from the café that delivers there by now', async ({
  guest,
  platform,
  page,
}) => {
  // The stored cart still names café 5 for this address, while the platform's reply is changed to
  // name 9.
  const params = { orderType: { code: 10 }, deliveryAddressId: home.id, deliverySalePointId: 5 };
  await guest.hasStored({ cart: JSON.stringify({ ...cart, params }) });
  await guest.hasChosen({ type: 'delivery', address_id: home.id });
  await platform.change<{ result: SalePoint }>('get-nearest-sale-point', ({ result }) => {
    result.id = 9;
  });
  await guest.opensTheApp('/#/shop/order');
  // The latest calculation counts, as earlier ones may still have gone to the stored café.
  const servedBy = () => platform.bodies('shop-calc-cart').at(-1);
  await expect.poll(servedBy).toMatchObject({ physical_sale_point_id: 9 });
  await expect(placeOrder(page)).toBeEnabled();
});

test('the next buyer on the phone does not order to the address of the one before', async ({
  guest,
  page,
}) => {
  await guest.hasChosen({ type: 'delivery', address_id: home.id });
  await guest.isLoggedOutByThePlatform();
  await guest.opensTheApp();
  // The wait starts before the tap, since a load that comes quickly would otherwise be missed.
  const restart = page.waitForEvent('load');
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await restart;
  await expect(page.getByRole('main').getByRole('button', { name: 'Войти' })).toBeVisible();
  await expect.poll(() => guest.choices()).toMatchObject({ type: null, address_id: null });
});

test.describe('an app that was ended on the bank’s page', () => {
  // Status 2 empties the cart and status 4 keeps its 3 dishes; in both cases the order being paid
  // is forgotten.
  for (const { ending, status, dishes } of [
    { ending: 'paid', status: 2, dishes: 0 },
    { ending: 'not paid', status: 4, dishes: 3 },
  ]) {
    test(`starts with ${dishes} dishes when the order was ${ending}`, async ({ guest, platform }) => {
      const order = { success: true, order_id: 501, payment_id: 'p1', continue_payment: true };
      await guest.hasStored({ orderBeingPaid: JSON.stringify(order) });
      await platform.refuse('acquiring-payment-status', { json: { success: true, status } });
      await guest.opensTheApp();
      await expect.poll(() => guest.stored('orderBeingPaid')).toBeNull();
      // The bank's result is asked for exactly once, with the payment id from storage.
      expect(platform.bodies('acquiring-payment-status')).toEqual([{ payment_id: 'p1' }]);
      await expect.poll(() => storedCount(guest.stored('cart'))).toBe(dishes);
    });
  }

  test('shows the paid order above the code for the till, and leaves that open', async ({
    guest,
    platform,
    page,
  }) => {
    const order = { success: true, order_id: 501, payment_id: 'p1', continue_payment: true };
    await guest.hasStored({ orderBeingPaid: JSON.stringify(order) });
    await platform.refuse('acquiring-payment-status', { json: { success: true, status: 2 } });
    // The paid status is held back until the sheet with the code is open, so the result has to
    // appear on top of it.
    const bankAnswers = await platform.hold('acquiring-payment-status');
    await guest.opensTheApp();
    await page.locator('app-main').getByRole('button', { name: 'Мой код' }).tap();
    const code = page.locator('ion-modal', { hasText: 'Покажите код на кассе' });
    await expect(code).toBeVisible();
    await bankAnswers();
    const result = page.locator('app-shop-order-result-modal');
    await result.getByRole('button', { name: 'Закрыть' }).tap();
    await expect(result).toHaveCount(0);
    // Only what stays open takes taps.
    await code.getByRole('button', { name: 'Закрыть' }).tap();
  });
});
