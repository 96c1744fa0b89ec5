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
