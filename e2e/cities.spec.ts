import { expect, test } from './guest.ts';

test('a new guest chooses the city before anything else', async ({ guest, platform, page }) => {
  await guest.visits('several-cities');
  await guest.opensTheApp();
  await expect(page.getByRole('heading', { name: 'Выберите ваш город' })).toBeVisible();
  const choose = page.getByRole('button', { name: 'Выбрать' });
  await expect(choose).toBeDisabled();

  // Beside the sheet.
  await page.touchscreen.tap(200, 20);
  platform.heard.length = 0;
  await page.getByRole('button', { name: 'Москва' }).tap();
  await page.getByRole('button', { name: 'Казань' }).tap();
  expect(platform.heard).toEqual([]);

  await choose.tap();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Казань' })).toBeVisible();
  expect(platform.bodies('set-state')[0]).toEqual({ items: { city_id: '2' } });
  expect(platform.bodies('main-menu')[0]).toEqual({ city_id: '2' });
  expect(await guest.stored('cityId')).toBe('2');
});
