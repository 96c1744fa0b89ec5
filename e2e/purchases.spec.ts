/*
 * Playwright tests of the purchase list: orders and purchases shown together, their details,
 * repeating an order into the cart, and loading by pages. Replies are altered through `platform`
 * before the page asks for them, and several tests leave the list and come back to see what is
 * kept and what is fetched again. The cart is checked twice over, in storage through `cartOf` and
 * in the request that calculates it.
 */
import type { Page } from '@playwright/test';
import type { CalcCartRequest } from '../src/app/core/records/cart.ts';
import type { ProductRecord } from '../src/app/core/records/catalog.ts';
import type { HistoryReply, OrderHistoryItem, PurchaseInfo } from '../src/app/core/records/history.ts';
import { expect, test } from './guest.ts';

const cards = (page: Page) => page.locator('app-purchase-card');

/**
 * Gives the product ids in the order of their keys. A missing cart becomes the text 'null', whose
 * parsed value has no `products`, so the call fails instead of passing for an empty cart.
 */
const cartOf = async (stored: Promise<string | null>) =>
  Object.keys(JSON.parse(String(await stored)).products);

const size = (feature_id: string, is_default: boolean) => ({ feature_id, is_default, price_diff: 0 });

test.beforeEach(({ guest }) => guest.isLoggedIn());

test('a guest finds an order whose reply was lost, and is told when the list is an old one', async ({
  guest,
  platform,
  page,
}) => {
  const coffee = {
    product: { id: 'cappuccino', name: 'Капучино', price: 220 },
    features: { ml250: { feature: { feature_id: 'ml250' }, count: 1, sum: 220 } },
    count: 1,
    sum: 220,
  };
  // Pickup at sale point 5 is written both here and in the guest's choices below, so that cart and
  // choice agree when the order is placed.
  const params = {
    orderType: { code: 20, name: 'Самовывоз' },
    orderSalePoint: { id: 5 },
    paymentType: '100',
  };
  await guest.hasTimeToOrder();
  await guest.hasStored({ cart: JSON.stringify({ products: { cappuccino: coffee }, params }) });
  await guest.hasChosen({ type: 'takeaway', takeaway_physical_sale_point_id: 5 });
  await guest.opensTheApp('/#/purchase/list');
  await expect(cards(page)).toHaveCount(3);

  // `fetch` passes the order on to the platform, and `abort` then hides the reply from the page.
  // Aborting alone would leave no order to find.
  await page.route('**/shop-place-order', async (route) => {
    await route.fetch();
    await route.abort();
  });
  await guest.opensTheApp('/#/shop/order');
  await page.locator('[data-action="place-order"]').tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'К покупкам' }).tap();
  // Three rows have become four: the order exists although the page never heard so.
  await expect(cards(page)).toHaveCount(4);
  await expect(cards(page).first()).toContainText('Готовим');
  await expect(cards(page).first()).toContainText('Ожидаемое время доставки');
  // An order on its way is asked for anew, and only once: the guest is waiting.
  const details = page.locator('app-purchase-show-modal');
  // The count must equal the round. Details kept from the first opening would leave it at one in
  // the second round, and a doubled request would push it too high.
  for (const times of [1, 2]) {
    await page
      .getByRole('button', { name: /^Покупка .*, подробнее/ })
      .first()
      .tap();
    await expect(details).toContainText('Капучино');
    expect(platform.requests('purchase-info')).toHaveLength(times);
    await details.getByRole('button', { name: 'Закрыть' }).tap();
    await expect(details).toHaveCount(0);
  }

  // The refusal is set before leaving, so coming back meets it. The four rows stay, with a note
  // that they are old.
  await platform.refuse('order-list', 'no connection');
  await page.getByRole('navigation').getByText('Меню').tap();
  await expect(page).toHaveURL(/category-list/);
  await page.goBack();
  await expect(page.getByText('Список не обновился')).toBeVisible();
  await expect(cards(page)).toHaveCount(4);
});

test('what is known of earlier purchases can be read, whatever else is late', async ({
  guest,
  platform,
  page,
}) => {
  // The callback reads this variable for each reply, so assigning it later changes what the next
  // replies say.
  let payment_amount = '555';
  await platform.change<PurchaseInfo>('purchase-info', ({ purchase }) => {
    Object.assign(purchase, { status: 1, payment_amount });
  });
  // Orders are held back from the start; the rows opened below have to come without them.
  const ordersCome = await platform.hold('order-list');
  await guest.opensTheApp('/#/purchase/list');
  const details = page.locator('app-purchase-show-modal');
  const opensOne = async () => {
    await cards(page).nth(1).getByRole('button', { name: 'подробнее' }).tap();
    await expect(details).toContainText('555');
  };
  await opensOne();
  await details.getByRole('button', { name: 'Закрыть' }).tap();
  await expect(details).toHaveCount(0);

  // The second opening happens while its reply is held, so the 555 it shows must be what was kept
  // from the first.
  const asUsual = await platform.hold('purchase-info');
  await opensOne();
  // The sum changes before the reply is let go, and the open dialog has to turn from 555 to 777 by
  // itself.
  payment_amount = '777';
  await asUsual();
  await expect(details).toContainText('777');
  await details.getByRole('button', { name: 'Закрыть' }).tap();

  await ordersCome();
  // The late orders must not move the buyer away from the filter showing all purchases.
  await expect(page.getByRole('button', { name: 'Все покупки' })).toHaveAttribute('aria-pressed', 'true');
});

test('an earlier order takes the place of the cart, unless nothing of it can be had', async ({
  guest,
  platform,
  page,
}) => {
  // `pizza` is the object inside the reply, so assigning to it changes the reply. Its copy has the
  // same size and modifiers and a count of '1', which makes two lines of one product. The counts
  // are texts: they have to add up to 3, not join into '21'.
  await platform.change<{ cart: object[]; skippedProducts: object[] }>('copy-order', (reply) => {
    const [pizza] = reply.cart as { product: ProductRecord }[];
    pizza.product.features = { small: size('small', true), large: size('large', false) };
    const modifiers = { single: { cheese: 2 }, groups: { sauces: null } };
    Object.assign(pizza, { feature_id: 'large', count: '2', modifiers });
    reply.cart.push({ ...pizza, count: '1' });
    // One skipped product is enough for the notice that asks the guest to complete the order.
    reply.skippedProducts.push({});
  });
  await guest.opensTheApp('/#/purchase/list');
  await cards(page).first().getByRole('button', { name: 'Повторить' }).tap();
  const notice = page.getByRole('alertdialog', { name: 'Ошибка' });
  await expect(notice).toContainText('Не забудьте дополнить заказ');
  await notice.getByRole('button', { name: 'OK' }).tap();
  await expect(page).toHaveURL(/shop\/cart/);
  expect(platform.bodies('copy-order')).toEqual([{ order_id: expect.any(Number) }]);
  // The second pizza line came after the lemonade but adds no key of its own.
  await expect.poll(() => cartOf(guest.stored('cart'))).toEqual(['margherita', 'lemonade']);
  const [{ items }] = platform.bodies('shop-calc-cart') as CalcCartRequest[];
  const modifiers = { single: { cheese: 2 } };
  expect(items[0]).toMatchObject({ id: 'margherita', feature_id: 'large', count: 3, modifiers });

  // The reply reports success with an empty cart and something skipped. That must count as nothing
  // available and leave the present cart alone.
  const nothingLeft = { success: true, cart: [], skippedProducts: [{}] };
  const asUsual = await platform.refuse('copy-order', { json: nothingLeft });
  // Delivery is put first in the reply, yet the details are expected to show it after the dishes.
  await platform.change<PurchaseInfo>('purchase-info', ({ purchase }) => {
    purchase.items?.unshift({ name: 'Доставка', amount: 149 });
  });
  await page.goBack();
  await page
    .getByRole('button', { name: /^Покупка .*, подробнее/ })
    .nth(1)
    .tap();
  const details = page.locator('app-purchase-show-modal');
  await expect(details).toContainText(/Сырники.*Доставка\s*149\s₽/);
  const question = page.getByRole('alertdialog', { name: 'Заменить корзину' });
  // The check opens each round: in the second it proves that 'Отмена' sent no request. Only
  // 'Заменить' asks for the copy.
  for (const answer of ['Отмена', 'Заменить']) {
    expect(platform.bodies('copy-order')).toHaveLength(1);
    await details.getByRole('button', { name: 'Повторить' }).tap();
    await question.getByRole('button', { name: answer }).tap();
    await expect(question).toHaveCount(0);
  }
  await expect(notice).toContainText('Позиций нет в наличии');
  // After the failed copy the cart still holds what the first repeat put there.
  expect(await cartOf(guest.stored('cart'))).toEqual(['margherita', 'lemonade']);

  await notice.getByRole('button', { name: 'OK' }).tap();
  await asUsual();
  await details.getByRole('button', { name: 'Повторить' }).tap();
  await question.getByRole('button', { name: 'Заменить' }).tap();
  await expect(details).toHaveCount(0);
  await expect(page.locator('app-shop-cart')).toContainText('Сырники');
});

test('a long history comes in pages, and keeps its place while the guest is elsewhere', async ({
  guest,
  platform,
  page,
}) => {
  // Counts the replies and picks the page for each: rows 11 and 12, then 12 and 13, then none, and
  // 10 and 11 for the return to the list.
  let requests = 0;
  await platform.change<HistoryReply<OrderHistoryItem>>('order-list', (reply) => {
    // A real order serves as the pattern for the rows. If the platform's own page is empty, a bare
    // one stands in.
    const [order] = reply.list.length ? reply.list : [{ id: 0 } as OrderHistoryItem];
    // Meanwhile somebody has ordered: the second page begins with the last row of the first.
    const ids = [[11, 12], [12, 13], [], [10, 11]][requests++] ?? [];
    // Row 13 gets no purchase id, so three cards are shown but only two of them offer details.
    reply.list = ids.map((id) => ({
      ...order,
      id,
      purchase_id: id < 13 ? id : null,
      order_code: `Ф-${id}`,
      items_as_objects: [],
    }));
    // An empty page has a null limit, and the button for more then disappears.
    reply.limit = ids.length ? 2 : null;
  });
  await guest.opensTheApp('/#/purchase/list');
  const more = page.getByRole('button', { name: 'Еще' });
  await expect(cards(page)).toHaveCount(2);
  // A double click may ask for one page only. The offset counts distinct rows: 2 after the first
  // page, then 3, because row 12 came twice.
  await more.dblclick();
  await expect(cards(page)).toHaveText([/Ф-11/, /Ф-12/, /Ф-13/]);
  await expect(page.getByRole('button', { name: /^Покупка .*, подробнее/ })).toHaveCount(2);
  await more.tap();
  await expect(more).toHaveCount(0);
  await expect(cards(page)).toHaveCount(3);
  expect(platform.bodies('order-list')).toEqual([{}, { offset: 2 }, { offset: 3 }]);

  await page.getByRole('navigation').getByText('Меню').tap();
  await expect(page).toHaveURL(/category-list/);
  await page.goBack();
  // The fresh first page is merged into the rows already loaded: 10 goes on top, 11 is not
  // repeated, and 12 and 13 remain.
  await expect(cards(page)).toHaveText([/Ф-10/, /Ф-11/, /Ф-12/, /Ф-13/]);
});
