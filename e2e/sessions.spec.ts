/*
 * Playwright tests of how a login begins, is carried over and ends: by tapping, by link, from
 * older storage, by the platform's decision and from another tab. They compare three things: what
 * the page shows, what is left in the browser's storage, and which token the requests carried.
 * `platform.heard` gathers requests over a whole test, so a test interested only in later ones
 * empties it first.
 */
import { expect, test } from './guest.ts';

test('two quick taps open the login once, and it opens again later', async ({ guest, page }) => {
  await guest.opensTheApp();
  const enter = page.getByRole('main').getByRole('button', { name: 'Войти' });
  const sheets = page.locator('ion-modal');
  // The round with one tap shows that the guard against doubles does not also block a later
  // opening.
  for (const taps of [2, 1]) {
    // The clicks run in one go inside the page, leaving no time between them for the sheet to
    // appear. `taps` is passed as an argument because the browser cannot see the test's variables.
    await enter.evaluate((button: HTMLElement, taps) => {
      for (let tap = 0; tap < taps; tap++) button.click();
    }, taps);
    await expect(sheets.getByRole('textbox', { name: 'Введите номер телефона' })).toBeVisible();
    await expect(sheets).toHaveCount(1);
    await guest.tapsBesideTheSheet();
    await expect(sheets).toHaveCount(0);
  }
});

test('a buyer whom the platform has logged out starts anew, and leaves nothing behind', async ({
  guest,
  platform,
  page,
}) => {
  await guest.isLoggedIn();
  await guest.hasBeenHere();
  // The country does not belong to the buyer and has to outlast the logout.
  await page.evaluate(() => localStorage.setItem('country', '{"code":"BY"}'));
  await expect.poll(() => guest.stored('codeTemplateHtml')).not.toBeNull();
  const codeThatPays = '234242567';
  const ofBuyer = ['79991234567', 'Анна', '220070******4242', codeThatPays];
  // Each text must first be found in storage, or its absence at the end would prove nothing.
  for (const text of ofBuyer) await expect.poll(() => guest.storedWith(text)).not.toEqual([]);

  await guest.isLoggedOutByThePlatform();
  // Emptied so that the polls below see only requests made after the reload.
  platform.heard.length = 0;
  // The clock is installed before the reload so that the countdown of the new page runs on it.
  await page.clock.install();
  await page.reload();
  const dialogs = page.locator('ion-alert');
  await expect(dialogs).toContainText('Автоматический перезапуск произойдет через 5 секунд');
  // Time stops one second ahead, well within the five of the countdown. The restart cannot happen
  // while the test waits for both requests, which must together raise a single dialog.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 1000);
  for (const endpoint of ['buyer-info', 'unread-messages'] as const) {
    await expect.poll(() => platform.requests(endpoint)).not.toEqual([]);
  }
  await expect(dialogs).toHaveCount(1);
  // With time running again, the countdown ends and the app restarts logged out.
  await page.clock.resume();

  await expect(page.getByRole('main').getByRole('button', { name: 'Войти' })).toBeVisible();
  for (const text of ofBuyer) expect(await guest.storedWith(text)).toEqual([]);
  expect(await guest.stored('codeTemplateHtml')).toBeNull();
  expect(await guest.stored('country')).toBe('{"code":"BY"}');
});

test('a link to a preview lends a login, and leads nowhere else', async ({ guest, platform, page }) => {
  const token = await guest.isLoggedInElsewhere();
  // The link also names another host in `p` and `h`. Collecting the host of each request shows
  // that it is ignored: exactly one host may be in the set.
  const hosts = new Set<string>();
  page.on('request', (request) => hosts.add(new URL(request.url()).host));
  await guest.opensTheApp(`/?t=${token}&p=https&h=collector.example`);
  await guest.seesTheMainPage();
  await expect(page.getByText('540', { exact: true })).toBeVisible();
  // The very first request already carries the token, which must then vanish from the address bar.
  expect(platform.requests('app-start')[0].token).toBe(token);
  expect(page.url()).not.toContain(token);
  expect(hosts.size).toBe(1);
  await page.reload();
  await expect(page.getByText('540', { exact: true })).toBeVisible();

  expect(await guest.storedWith('')).toEqual([]);
  // A tab of the same context shares local storage, so this shows that the lent login stays in the
  // tab that opened the link.
  const otherTab = await page.context().newPage();
  await otherTab.goto('/');
  await expect(otherTab.getByRole('main').getByRole('button', { name: 'Войти' })).toBeVisible();
});

for (const [version, before] of [
  ['the first apps, with a dot before each name', '.'],
  ['an earlier page, under bare names', ''],
]) {
  test(`whoever updates keeps login and cart, stored by ${version}`, async ({ guest, platform, page }) => {
    const token = await guest.isLoggedInElsewhere();
    const feature = { feature_id: '', is_default: true, price_diff: 0 };
    const latte = {
      product: { id: 'latte', name: 'Латте', price: 250 },
      features: { '': { feature, count: 2 } },
    };
    const cart = JSON.stringify({ products: { latte }, params: {} });
    // The token is stored as JSON, with its quotes, and `before` is what precedes each name.
    await guest.hasStored({ token: `"${token}"`, isClientBuyerLogin: 'true', cart }, before);
    // The second start reads what the first one left, so data lost while being carried over would
    // show only there.
    for (const start of ['first', 'second']) {
      await test.step(`at the ${start} start`, async () => {
        await guest.opensTheApp(`/?start=${start}`);
        await guest.seesTheMainPage();
        await expect(page.getByText('540', { exact: true })).toBeVisible();
        await page.getByRole('navigation').getByRole('button', { name: 'Корзина' }).tap();
        await expect(page.locator('app-shop-cart').getByText('Латте')).toBeVisible();
      });
    }
    // A set of one token means that no request went out without it or with another.
    expect(new Set(platform.heard.map((request) => request.token))).toEqual(new Set([token]));
  });
}

test('an old link to the checkout asks a guest to log in, and blames no connection', async ({
  guest,
  page,
}) => {
  await guest.opensTheApp('/#/shop/order');
  // The login sheet must come by itself, with no alert about a failed request beside it.
  await expect(page.getByRole('dialog', { name: 'Вход по номеру телефона' })).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('a buyer who logs out in one tab is logged out in the other', async ({ guest, page }) => {
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/profile/view');
  // Both pages belong to one context and share its storage, as two tabs of a browser do.
  const other = await page.context().newPage();
  await other.goto('/');
  await expect(other.getByText('540', { exact: true })).toBeVisible();

  await page.bringToFront();
  await page.getByRole('button', { name: 'Выйти' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Да' }).tap();
  await other.bringToFront();
  await expect(other.getByRole('main').getByRole('button', { name: 'Войти' })).toBeVisible();
  // The other tab follows quietly, without an alert about the ended login.
  await expect(other.getByRole('alertdialog')).toHaveCount(0);
});
