/*
 * Drives a buyer's reviews through a browser: one about an order with a photo, one that leads on
 * to the store, one about a purchase that is open, and one whose reply gets lost. The guest is
 * logged in before the app opens, because the token has to be in storage by then. Each test then
 * delays, refuses, rewrites or drops answers at the moment it is about. The first three also
 * compare what the phone has sent, which platform records as requests leave, so refused and
 * unanswered ones count as well.
 */
import type { AppSettings } from '../src/app/core/records/start.ts';
import { expect, test } from './guest.ts';

/** One pixel. */
const picture = {
  name: 'table.png',
  mimeType: 'image/png',
  buffer: Buffer.from(
    'iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==',
    'base64',
  ),
};

test('a buyer writes about an order, with a photo, and finds the review in the list', async ({
  guest,
  platform,
  page,
  context,
}) => {
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/feedback/list');
  await page.getByRole('button', { name: 'Оставить отзыв' }).tap();
  const sheet = page.locator('ion-modal');
  await sheet.getByRole('button', { name: 'Доставка' }).tap();
  // By these ids outside tools and the CSS of brands know the form.
  const chooser = sheet.locator('#feedback-modal #feedback-choose-delivery-order');
  // Matches a text such as 'Заказ от 14.05.2027 (540 руб.)', so an order is already proposed
  // before the guest chooses another.
  await expect(chooser).toHaveText(/Заказ от [\d.]+ \(\d+ руб\.\)/);
  await chooser.tap();
  const orders = page.locator('app-order-list-modal');
  // parseInt stops at the first character that is no digit: '540 руб.' gives 540. The price and
  // the button below are both the last in the list, so they have to belong to the same order.
  const sum = parseInt(String(await orders.locator('[data-text="price"]').last().textContent()));
  await orders.getByRole('button').last().tap();
  await expect(sheet.getByRole('button', { name: `(${sum} руб.)` })).toBeVisible();
  await sheet.getByRole('radio', { name: '2 из 5' }).tap();
  await expect(sheet.locator('[id^=feedback-rate-]')).toHaveCount(3);
  await sheet.locator('#text_area_id').fill('Пицца остыла. '.repeat(100));
  // Dragging down over the long text must not close the sheet, for every step below goes on in it.
  await guest.pullsDown(sheet.getByRole('textbox'));

  const uploaded = await platform.hold('upload-image');
  // Listening starts before the tap, or the chooser could open unnoticed.
  const photo = page.waitForEvent('filechooser');
  await sheet.getByRole('button', { name: 'Добавить фото' }).tap();
  await (await photo).setFiles(picture);
  await expect(sheet.getByLabel('Фото загружается')).toBeVisible();
  const send = sheet.locator('#feedback-send-message');
  // A tap would wait until the button can be used. The bare event reaches it at once, while the
  // photo is still held back.
  await send.dispatchEvent('click');
  await uploaded();
  await expect(sheet.getByLabel('Фото загружается')).toHaveCount(0);
  // Checked after the upload has ended, so that a click which was merely put off until then would
  // show up here, too.
  expect(platform.bodies('send-brand-rating-with-image')).toEqual([]);

  const asUsual = await platform.refuse('send-brand-rating-with-image', {
    json: { success: false, error_description: 'Не вышло' },
  });
  await send.tap();
  await expect(page.getByText('Не вышло')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).tap();
  // Without this the last tap would be refused as well.
  await asUsual();
  await context.setOffline(true);
  await send.tap();
  await expect(page.getByText('Проверьте стабильность подключения')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).last().tap();
  await context.setOffline(false);
  await send.tap();
  await expect(page.getByText('Ваш отзыв принят.')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).tap();
  await expect(page.getByRole('article')).toContainText('Пицца остыла.');
  // The text has 14 characters, 1400 in a hundred repeats. Cut at 1000 it keeps 71 whole ones
  // (994) and the six characters 'Пицца '. The earlier tries are in the list before this one, as
  // they were recorded despite their failure.
  expect(platform.bodies('send-brand-rating-with-image')[2]).toEqual({
    sale_point_id: null,
    purchase_id: expect.anything(),
    rating: 2,
    message: 'Пицца остыла. '.repeat(100).slice(0, 1000),
    type: 'delivery',
    images: [expect.stringMatching(/^photo-/)],
  });
});

test('who is content is asked to praise the app in the store', async ({ guest, platform, page, context }) => {
  // The store opens in a page of its own, which routes of the first page don't cover; those of the
  // context do.
  await context.route('https://play.google.com/**', (route) => route.fulfill({ body: 'Store' }));
  await platform.change<{ app_settings: Partial<AppSettings> }>('app-start', ({ app_settings }) => {
    app_settings.google_play_id = 'cafe.fennick';
  });
  await guest.isLoggedIn();
  await guest.opensTheApp();
  await page.getByRole('button', { name: 'Сообщения' }).first().tap();
  await page.getByRole('button', { name: 'Написать нам' }).tap();
  await page.getByPlaceholder('Ваш отзыв').fill('Спасибо за круассан');
  await page.getByRole('button', { name: 'Отправить' }).tap();
  await page.getByRole('button', { name: 'OK' }).tap();
  await expect(page.locator('ion-modal').getByText('Спасибо за круассан')).toBeVisible();
  // Never released: the store has to open without waiting for this reply.
  await platform.hold('send-feedback-to-store');
  const [store] = await Promise.all([
    page.waitForEvent('popup', { timeout: 20_000 }),
    page.getByRole('button', { name: 'Оценить' }).tap(),
  ]);
  await expect(store).toHaveURL('https://play.google.com/store/apps/details?id=cafe.fennick&hl=ru&gl=US');
  expect(platform.requests('send-feedback-to-store')).toHaveLength(1);
});

for (const circumstance of ['however quickly it is sent', 'though the list of purchases is lost']) {
  test(`a review of a purchase is about that purchase, ${circumstance}`, async ({
    guest,
    platform,
    page,
  }) => {
    await guest.isLoggedIn();
    await guest.opensTheApp('/#/purchase/list');
    await page
      .getByRole('button', { name: /^Покупка .*, подробнее/ })
      .nth(1)
      .tap();
    await expect(page.locator('app-purchase-show-modal')).toContainText('Сырники');
    // Held from here on, so the review is written and sent while the list is unanswered. In the
    // first round the answer comes after the tap on send; in the round with 'lost' in its name it
    // never comes.
    const known = await platform.hold('purchase-list');
    await page.getByRole('button', { name: 'Отзыв', exact: true }).tap();
    await page.locator('#feedback-send-message').tap();
    if (!circumstance.includes('lost')) await known();
    await expect(page.getByText('Ваш отзыв принят.')).toBeVisible();
    // The phone named the purchase when it asked for its details. The review must carry the same
    // number, and go out once.
    const [{ purchase_id }] = platform.bodies('purchase-info') as { purchase_id: number }[];
    expect(platform.bodies('send-brand-rating-with-image')).toEqual([
      expect.objectContaining({ purchase_id, sale_point_id: null }),
    ]);
  });
}

test('a review whose reply was lost stands where the guest is told to look for it', async ({
  guest,
  page,
}) => {
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/feedback/list');
  await page.getByRole('button', { name: 'Оставить отзыв' }).tap();
  await page.getByPlaceholder('Ваш отзыв').fill('Спасибо за круассан');
  // The platform gets the request and keeps the review, but the app sees a broken connection.
  // Aborting without the fetch would leave nothing to find in the list.
  await page.route('**/send-brand-rating-with-image', async (route) => {
    await route.fetch();
    await route.abort();
  });
  await page.getByRole('button', { name: 'Отправить' }).tap();
  const notice = page.getByRole('alertdialog');
  await expect(notice).toContainText('среди ваших отзывов');
  await notice.getByRole('button', { name: 'OK' }).tap();
  // The next tap goes to a fixed point of the screen, so the dialog has to be gone first.
  await expect(notice).toHaveCount(0);
  await guest.tapsBesideTheSheet();
  await expect(page.getByRole('article')).toContainText('Спасибо за круассан');
});
