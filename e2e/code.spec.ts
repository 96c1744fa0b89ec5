import { expect, test } from './guest.ts';

test('at the counter a guest has a code, whatever the platform says', async ({ guest, platform, page }) => {
  await guest.isLoggedIn();
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  await expect.poll(() => guest.stored('codeTemplateHtml')).not.toBeNull();

  const asUsualAgain = await platform.refuse('order-code-generate', 500);
  const myCode = page.locator('app-main app-bottom-menu').getByRole('button', { name: 'Мой код' });
  const sheet = page.locator('ion-modal', { hasText: 'Покажите код на кассе' });
  await myCode.tap();
  await expect(sheet.getByRole('img').first()).toBeVisible();
  await sheet.getByRole('button', { name: 'Закрыть' }).tap();
  await expect(sheet).toHaveCount(0);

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
    await page.clock.setSystemTime(now + 20 * 60 * 60_000);
    await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
  };
  const asked = platform.requests('order-code-generate').length;
  const asUsualAgain = await platform.refuse('order-code-generate', 500);
  await comesBackLater();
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
  await (await lastAhead).finished();
  await expect.poll(() => guest.stored('codeTemplateHtml')).not.toBeNull();
  await context.setOffline(true);
  await page.locator('app-main app-bottom-menu').getByRole('button', { name: 'Мой код' }).tap();
  await expect(page.locator('ion-modal', { hasText: 'Покажите код на кассе' }).getByRole('img')).toHaveCount(
    2,
  );
});
