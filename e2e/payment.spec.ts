/*
 * Takes a guest through paying online: on the bank's page inside the app, with a card saved there,
 * and at the till with a code. The setup leaves the app open on the order page, and the helpers
 * then choose another card, place the order and press the buttons in the bank's frame. Two sources
 * can end a payment, a word from the bank's page and the status that the app asks the platform
 * for, and the tests try them apart. The bodies of the requests show which card an order used and
 * how often it was placed.
 */
import type { Page } from '@playwright/test';
import type { SavedCardsReply } from '../src/app/core/records/buyer.ts';
import { expect, test } from './guest.ts';

const coffee = {
  product: { id: 'cappuccino', name: 'Капучино', price: 220 },
  features: {
    ml250: { feature: { feature_id: 'ml250', is_default: true, price_diff: 0 }, count: 3, sum: 660 },
  },
  count: 3,
  sum: 660,
};
const home = { id: 101, city: 'Москва', street: 'Мясницкая', house: '15', apartment: '42' };

const placeOrder = (page: Page) => page.locator('[data-action="place-order"]');
const bankSheet = (page: Page) => page.locator('app-bank-page');
const cards = (page: Page) => page.locator('app-acquiring-card-list-page');
const result = (page: Page) => page.locator('app-shop-order-result-modal');

/** On the bank's page, with one of its cards for trying out. */
async function paysWith(page: Page, ending: string) {
  // The bank's page is a document of its own within an iframe, so its buttons are found through
  // the frame and not on the page.
  const bank = page.frameLocator('app-bank-page iframe');
  await bank.getByRole('button', { name: ending }).tap();
  await bank.getByRole('button', { name: 'Оплатить' }).tap();
}

async function choosesAnotherCard(page: Page) {
  await page.getByRole('button', { name: 'Способ оплаты' }).tap();
  await page.locator('app-payment-type').getByRole('button', { name: 'Картой онлайн' }).tap();
  await cards(page).getByRole('button', { name: 'Оплатить другой картой' }).tap();
}

async function ordersWithAnotherCard(page: Page) {
  await choosesAnotherCard(page);
  // The unticked box is what makes allowCardBinding false in the order.
  await cards(page).getByLabel('Сохранить').uncheck();
  await cards(page).getByRole('button', { name: 'Применить' }).tap();
  // The sheets have to be gone before the button on the page beneath them is tapped.
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await placeOrder(page).tap();
  await expect(bankSheet(page)).toBeVisible();
}

test.beforeEach(async ({ guest }) => {
  // The bank's page opens several times on one road: on a busy machine that takes more than the usual minute.
  test.slow();
  await guest.hasTimeToOrder();
  await guest.isLoggedIn();
  await guest.hasStored({
    lastDeliveryAddresses: JSON.stringify({ null: home }),
    cart: JSON.stringify({ products: { cappuccino: coffee }, params: {} }),
  });
  // The app is running when a test begins. Whatever has to be in place before loading needs a
  // reload or another opening.
  await guest.opensTheApp('/#/shop/order');
});

const dishes = async (stored: Promise<string | null>) => JSON.parse(String(await stored)).count;

test('a guest pays on the bank’s page, and only the bank ends it', async ({ guest, platform, page }) => {
  await ordersWithAnotherCard(page);
  expect(platform.bodies('shop-place-order')).toMatchObject([
    { payment_type: '200', allowCardBinding: false },
  ]);
  // The app asks for the status while the bank's page is still open, so an unpaid answer must
  // leave that page alone.
  await expect.poll(() => platform.requests('acquiring-payment-status').length).toBeGreaterThan(0);

  // The listener is set before the frame is added, so the line can't be missed. The frame logs
  // after it has posted its message, so a page still visible afterwards has had that message sent
  // to it.
  const said = page.waitForEvent('console', (message) => message.text() === 'The advertisement has spoken');
  await page.evaluate(() => {
    const advertisement = document.createElement('iframe');
    advertisement.srcdoc = `<script>
      parent.postMessage('{"success":true}', '*');
      console.log('The advertisement has spoken');
    </script>`;
    document.body.append(advertisement);
  });
  await said;
  await expect(bankSheet(page)).toBeVisible();

  await paysWith(page, 'Оплата пройдёт');
  await expect(result(page)).toContainText(/Номер заказа:\s*Ф-\d+/);
  await expect(bankSheet(page)).toHaveCount(0);
  expect(await dishes(guest.stored('cart'))).toBe(0);
  // Counted once the result is shown and compared at the end: the app has to stop asking when the
  // payment is over.
  const questions = platform.requests('acquiring-payment-status').length;

  await result(page).getByRole('button', { name: 'Закрыть' }).tap();
  await guest.seesTheMainPage();
  await expect(page).toHaveURL(/#\/main/);
  // Nothing is left below that a swipe could lead back to.
  await expect(page.locator('app-shop-order')).toHaveCount(0);
  expect(platform.requests('acquiring-payment-status')).toHaveLength(questions);
});

test('a paid order has its result, also when the bank’s page doesn’t say a word', async ({
  platform,
  page,
}) => {
  await ordersWithAnotherCard(page);
  await expect(bankSheet(page)).toBeVisible();
  // The tap on the bank's page is left out; the changed status alone has to bring the result and
  // close the sheet.
  await platform.change<{ status: number }>('acquiring-payment-status', (reply) => void (reply.status = 2));
  await expect(result(page)).toContainText('Номер заказа:');
  await expect(bankSheet(page)).toHaveCount(0);
});

test('a refused payment keeps the cart; one that was left half-way is finished, not made twice', async ({
  guest,
  platform,
  page,
}) => {
  await ordersWithAnotherCard(page);
  await paysWith(page, 'Банк откажет');
  await expect(page.getByRole('alertdialog')).toContainText('Возникла ошибка при оплате заказа.');
  await page.getByRole('button', { name: 'OK' }).tap();
  expect(await dishes(guest.stored('cart'))).toBeGreaterThan(0);

  // The second order is placed and its payment left open. The third tap then offers to return to
  // that payment instead of placing another order.
  await placeOrder(page).tap();
  await bankSheet(page).getByRole('button', { name: 'Закрыть' }).tap();
  await page.getByRole('button', { name: 'OK' }).tap();
  await placeOrder(page).tap();
  await page.getByRole('button', { name: 'Вернуться к оплате 809 ₽' }).tap();
  await paysWith(page, 'Оплата пройдёт');
  await expect(result(page)).toContainText('Номер заказа:');
  // One request for the refused order and one for the order that was left and finished later.
  expect(platform.requests('shop-place-order')).toHaveLength(2);
});

/** What the oldest phones know nothing of. Where the app needs it all the same, `older-phones.ts` has it. */
function forgetNewFunctions() {
  // The browser gets this function as source text, so it can use nothing from outside its own
  // body.
  const newer: [object, string[]][] = [
    [AbortSignal, ['any']],
    [Object, ['groupBy']],
    [Promise, ['try', 'withResolvers']],
    [URL, ['canParse', 'parse']],
  ];
  // Reflect.deleteProperty returns false where the delete operator would throw in strict mode, so
  // one name that can't be removed doesn't stop the rest.
  for (const [owner, names] of newer) names.forEach((name) => Reflect.deleteProperty(owner, name));
}

test('on an old phone a guest saves a card at the second try, and pays with it', async ({
  platform,
  page,
}) => {
  // The new card stands below the one that the guest has already.
  await platform.change<SavedCardsReply>('acquiring-client-buyer-card-list', ({ data }) => {
    data.reverse();
  });
  // An init script runs ahead of the page's own scripts, but from the next load on; the reload
  // below puts it into effect.
  await page.addInitScript(forgetNewFunctions);
  await expect(placeOrder(page)).toBeEnabled();
  await page.reload();
  await choosesAnotherCard(page);
  await cards(page).getByRole('button', { name: 'Применить' }).tap();
  await paysWith(page, 'Банк откажет');
  const refusal = page.getByRole('alertdialog', { name: 'Не удалось зарегистрировать карту' });
  await expect(refusal).toContainText('Отказ банка');
  await refusal.getByRole('button', { name: 'OK' }).tap();
  // The refusal closes the bank's page alone. The list of cards stays open, and the second try
  // starts from there.
  await expect(bankSheet(page)).toHaveCount(0);

  await cards(page).getByRole('button', { name: 'Применить' }).tap();
  await paysWith(page, 'Оплата пройдёт');
  await cards(page).getByRole('button', { name: 'Visa 4111 11** **** 1111' }).tap();
  await cards(page).getByRole('button', { name: 'Применить' }).tap();
  await expect(page.getByRole('button', { name: 'Способ оплаты' })).toContainText('Visa •••• 1111');
  await placeOrder(page).tap();
  await expect(result(page)).toContainText('Номер заказа:');
  // Two equal bodies, one for the refused try and one for the successful one.
  expect(platform.bodies('acquiring-card-registration-url')).toEqual(
    Array(2).fill({ acquiring_id: 'local-bank' }),
  );
  // The pattern takes any id but exactly "card-1": "card-12" would match, "card-1" doesn't. The
  // order must carry the card that was just saved.
  expect(platform.bodies('shop-place-order')).toMatchObject([
    { card_id: expect.stringMatching(/^(?!card-1$)/) },
  ]);
  await result(page).getByRole('button', { name: 'Закрыть' }).tap();
  await expect(page).toHaveURL(/#\/main/);
});

test('a card can be saved in the profile, which never shows the cards without it', async ({
  guest,
  platform,
  page,
}) => {
  await guest.opensTheApp('/#/profile/view#cards');
  await page.getByRole('button', { name: 'Добавить карту' }).tap();
  // Refused after the bank's page was asked for, so the failure hits the loading of the list that
  // follows the saving.
  const asUsual = await platform.refuse('acquiring-client-buyer-card-list', 'no connection');
  await paysWith(page, 'Оплата пройдёт');
  await expect(bankSheet(page)).toHaveCount(0);
  await expect(page.getByText('Список не загрузился')).toBeVisible();
  await asUsual();
  await page.getByRole('button', { name: 'Обновить' }).tap();
  // Given an array, toHaveText checks number and order too: the new card first, then the earlier
  // one, and nothing else.
  await expect(page.getByRole('listitem')).toHaveText([/1111/, /4242/]);
});

test('the cashier types the guest’s number, or scans their code', async ({ guest, platform, page }) => {
  // The code of type 1 is expected as text for typing, the one of type 3 as an image that carries
  // the code as its name.
  const list = [
    { type: 1, order_code: '4815' },
    { type: 3, order_code: 'guest-1' },
  ];
  await platform.refuse('order-code-generate', { json: { success: true, list } });
  await guest.opensTheApp('/#/main');
  await page.locator('app-main').getByRole('button', { name: 'Мой код' }).tap();
  const number = page.locator('#order-code-modal-page-number-code');
  await expect(number).toHaveText('4815');
  await expect(number).toHaveCSS('font-size', '65px');
  await expect(page.getByRole('img', { name: 'guest-1' })).toBeVisible();
});
