/*
 * Playwright tests for the guest's code sheet, opened with «Мой код», and for the card that the
 * till charges. They break order-code-generate, move the clock and cut the connection, and then
 * check that the sheet still shows a picture, a fresh code or an offer to renew. State goes in
 * through guest before the app opens, and replies are altered through platform. The functions that
 * refuse and hold return are kept, since calling them at the right moment ends the refusal or lets
 * the answer through.
 */
import type { SavedCardsReply } from '../src/app/core/records/buyer.ts';
import { expect, test } from './guest.ts';

test('at the counter a guest has a code, whatever the platform says', async ({ guest, platform, page }) => {
  await guest.isLoggedIn();
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  // The template has to be in storage before the refusal starts, because the first sheet is
  // expected to show its picture without a usable answer.
  await expect.poll(() => guest.stored('codeTemplateHtml')).not.toBeNull();

  const asUsualAgain = await platform.refuse('order-code-generate', 500);
  const myCode = page.locator('app-main app-bottom-menu').getByRole('button', { name: 'Мой код' });
  const sheet = page.locator('ion-modal', { hasText: 'Покажите код на кассе' });
  await myCode.tap();
  await expect(sheet.getByRole('img').first()).toBeVisible();
  await sheet.getByRole('button', { name: 'Закрыть' }).tap();
  await expect(sheet).toHaveCount(0);

  // With the template gone and the platform still refusing, the same tap ends in an alert. The
  // refusal is lifted only after that, so «Обновить» is what brings the picture.
  await page.evaluate(() => localStorage.removeItem('codeTemplateHtml'));
  await myCode.tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await asUsualAgain();
  await sheet.getByRole('button', { name: 'Обновить' }).tap();
  await expect(sheet.getByRole('img').first()).toBeVisible();
});

test('a code that stays open while the phone is put away is a fresh one when the guest comes back', async ({
  guest,
  platform,
  page,
}) => {
  await page.clock.install();
  await guest.isLoggedIn();
  await guest.opensTheApp();
  await page.locator('app-main').getByRole('button', { name: 'Мой код' }).tap();
  const sheet = page.locator('ion-modal', { hasText: 'Покажите код на кассе' });
  await expect(sheet.getByRole('img')).toHaveCount(2);

  const comesBackLater = async () => {
    const now = await page.evaluate(() => Date.now());
    // Twenty hours are added to the page's own time, so a second call moves on from the first.
    // setSystemTime fires no timers, which leaves the visibilitychange event to cause the new
    // request.
    await page.clock.setSystemTime(now + 20 * 60 * 60_000);
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  };
  const asked = platform.requests('order-code-generate').length;
  const asUsualAgain = await platform.refuse('order-code-generate', 500);
  await comesBackLater();
  // The refused request must have gone out before the usual answer is restored, or this return
  // would not meet the failure at all.
  await expect.poll(() => platform.requests('order-code-generate').length).toBeGreaterThan(asked);
  await asUsualAgain();

  await platform.refuse('order-code-generate', {
    json: { success: true, list: [{ type: 1, order_code: '7' }] },
  });
  await comesBackLater();
  await expect(sheet.getByText('7', { exact: true })).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('whoever loses the connection before their first code has a picture for the cashier', async ({
  guest,
  page,
  context,
}) => {
  await guest.isLoggedIn();
  // Nothing is fetched ahead after it.
  const lastAhead = page.waitForResponse(/set-country-modal-component/);
  await guest.opensTheApp();
  // finished() waits for the whole body, not just the headers, so going offline cannot cut this
  // script short.
  await (await lastAhead).finished();
  await expect.poll(() => guest.stored('codeTemplateHtml')).not.toBeNull();
  await context.setOffline(true);
  await page.locator('app-main app-bottom-menu').getByRole('button', { name: 'Мой код' }).tap();
  await expect(page.locator('ion-modal', { hasText: 'Покажите код на кассе' }).getByRole('img')).toHaveCount(
    2,
  );
});

test('the till charges the card that was chosen, or registered for it, however late the list comes', async ({
  guest,
  platform,
  page,
}) => {
  await guest.hasTheAppOf('ardvenko');
  await guest.isLoggedIn();
  await guest.hasStored({ cart: JSON.stringify({ products: {}, params: { acquiringCardId: 'card-2' } }) });
  await platform.change<SavedCardsReply>('acquiring-client-buyer-card-list', ({ data }) => {
    data.push({ id: 'card-2', card_type: 'visa', card_number: '400000******0002', is_recurrent: true });
  });
  await page.route('**/order-code-generate', (route) => {
    // The code repeats the card_id of its request, so the page itself tells which card would be
    // charged: card-2 gives «charges card-2».
    const order_code = `charges ${route.request().postDataJSON().card_id}`;
    return route.fulfill({ json: { success: true, list: [{ type: 1, order_code }] } });
  });
  const listComes = await platform.hold('acquiring-client-buyer-card-list');
  await guest.opensTheApp();
  await page.getByRole('button', { name: 'Оплатить картой' }).tap();
  const card = page.getByRole('button', { name: 'Банковская карта' });
  await card.tap();
  const cards = page.locator('app-acquiring-card-list-page');
  await expect(cards).toBeVisible();
  await listComes();
  await expect(cards.getByRole('button', { name: /0002/ })).toBeVisible();
  // The sheet is left without a choice, so card-2 can only come from the stored cart.
  await guest.swipesAway(page.locator('ion-modal', { has: cards }));
  await expect(cards).toHaveCount(0);
  await expect(card).toContainText('Visa •••• 0002');
  await expect(page.getByText('charges card-2')).toBeVisible();

  await card.tap();
  await cards.getByRole('button', { name: 'Оплатить другой картой' }).tap();
  await cards.getByRole('button', { name: 'Применить' }).tap();
  const bank = page.frameLocator('app-bank-page iframe');
  await bank.getByRole('button', { name: 'Оплата пройдёт' }).tap();
  const newListComes = await platform.hold('acquiring-client-buyer-card-list');
  await bank.getByRole('button', { name: 'Оплатить' }).tap();
  await expect(page.locator('app-bank-page')).toHaveCount(0);
  await newListComes();
  await expect(card).toContainText('Visa •••• 1111');
  // The lookahead turns down «charges card-2», so the old code cannot pass for that of the newly
  // registered card.
  await expect(page.getByText(/charges (?!card-)/)).toBeVisible();
});
