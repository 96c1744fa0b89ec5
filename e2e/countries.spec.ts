/*
 * Tests of an app that serves two countries. Before each test the start page is fetched and its
 * ORGANIZATIONS assignment rewritten to list both, and the tests then follow the guest's choice to
 * the request header after a reload, or to the login for a table.
 */
import { organizations } from '../src/app/core/deployment/organizations.ts';
import { expect, test } from './guest.ts';

const countries = [
  { id: organizations.krolm, name: 'Россия', countryCode: 'RU' },
  { id: organizations.krolmKz, name: 'Казахстан', countryCode: 'KZ' },
];

test.beforeEach(async ({ page }) => {
  // Only the path is compared, so the address with a table in its query is rewritten too.
  const isStartPage = ({ pathname }: URL) => pathname === '/';
  await page.route(isStartPage, async (route) => {
    const response = await route.fetch();
    // The inner stringify makes JSON, the outer one a quoted string literal, so the page receives
    // text to parse and not an array.
    const globals = `ORGANIZATIONS = ${JSON.stringify(JSON.stringify(countries))};`;
    await route.fulfill({ response, body: (await response.text()).replace(/ORGANIZATIONS = .*/, globals) });
  });
});

test('an app for several countries asks for one, and stays with it', async ({ guest, platform, page }) => {
  await guest.opensTheApp();
  const confirm = page.getByRole('button', { name: 'Подтвердить' });
  await expect(confirm).toBeDisabled();
  expect(platform.heard).toEqual([]);

  await page.getByText('Казахстан').tap();
  await confirm.tap();
  await guest.seesTheMainPage();
  const chosen = page.waitForRequest(/app-start/);
  await page.reload();
  await guest.seesTheMainPage();
  expect((await chosen).headers()['organizationid']).toBe(organizations.krolmKz);
  // One step back leaves the app: the question was answered.
  await page.goBack();
  await expect(page).toHaveURL('about:blank');
});

test('a new guest at a table chooses the country, and logs in for the table', async ({ guest, page }) => {
  await guest.opensTheApp('/?qr-url-desk=table-3');
  await page.getByText('Казахстан').tap();
  await page.getByRole('button', { name: 'Подтвердить' }).tap();
  await expect(page.getByText('Вход по номеру телефона')).toBeVisible();
});
