import { expect, test } from './guest.ts';

test('a new guest gets to the main page', async ({ guest, page }) => {
  await guest.opensTheApp();
  await expect(page.locator('app-bottom-menu')).toBeVisible();
});
