/*
 * Tests the choice of a city in a browser: when the app asks for it, when the question may be
 * closed and what waits for the answer. The platform is set to one with several cities before each
 * test, and the sheet with the question comes as a fixture. A choice is made in two steps, a mark
 * on a city and then «Выбрать»; tests follow it to set-state, main-menu, the stored city and the
 * button in the header. Replies are held or refused to put the choice before, between or after
 * them.
 */
import type { Locator } from '@playwright/test';
import { expect, test as base } from './guest.ts';

const test = base.extend<{ cities: Locator }>({
  // A locator is looked up anew at each use, so the fixture can be handed out before the sheet
  // exists and still serves after a reload.
  cities: async ({ page }, use) => use(page.locator('ion-modal', { hasText: 'Выберите ваш город' })),
});

// The promise is returned, so a test starts only when the platform is set. Those that need another
// one call visits again.
test.beforeEach(({ guest }) => guest.visits('several-cities'));

test('a new guest chooses a city before anything else', async ({ guest, platform, cities, page }) => {
  const cityInHeader = page.getByRole('banner').getByRole('button', { name: 'Казань' });
  await guest.opensTheApp();
  const choose = cities.getByRole('button', { name: 'Выбрать' });
  await expect(choose).toBeDisabled();
  // Without a city there is no way round the question: no button to close it, and neither a swipe
  // nor a tap beside it helps. The taps on cities below would fail if it had closed.
  await expect(cities.getByRole('button', { name: 'Закрыть' })).toHaveCount(0);
  await guest.swipesAway(cities);
  await guest.tapsBesideTheSheet();

  await cities.getByRole('button', { name: 'Москва' }).tap();
  // A second mark replaces the first, so only Казань, city 2, may reach the platform.
  await cities.getByRole('button', { name: 'Казань' }).tap();
  await expect(choose).toBeEnabled();
  expect(platform.requests('main-menu')).toEqual([]);
  expect(JSON.stringify(platform.bodies('set-state'))).not.toContain('city_id');

  // With the menus held back, the work after the choice is caught half done, and the requests can
  // be looked at before the sheet goes.
  const answer = await platform.hold('main-menu');
  // Both clicks fall in one task of the page, closer together than two taps from the test could
  // be. The menus must still be asked for only once, which is counted at the end.
  await choose.evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  // Looks for the city in any of the bodies, as other set-state requests may come before or after
  // it.
  await expect
    .poll(() => platform.bodies('set-state'))
    .toContainEqual({ items: expect.objectContaining({ city_id: '2' }) });
  await expect.poll(() => platform.bodies('main-menu')).toEqual([{ city_id: '2' }]);
  await answer();
  await expect(cities).toHaveCount(0);
  await guest.seesTheMainPage();
  await expect(cityInHeader).toBeVisible();
  expect(await guest.stored('cityId')).toBe('2');
  expect(platform.requests('main-menu')).toHaveLength(1);

  await page.reload();
  await guest.seesTheMainPage();
  await expect(cityInHeader).toBeVisible();

  // With nothing reachable, the city and the main page have to come from what the phone has kept.
  await platform.refuse('everything', 'no connection');
  await page.reload();
  await guest.seesTheMainPage();
  await expect(cityInHeader).toBeVisible();
  await expect(cities).toHaveCount(0);
});

test('the first choice of a city waits for no menus: they come by themselves', async ({
  guest,
  platform,
  cities,
}) => {
  const asUsualAgain = await platform.refuse('main-menu', 500);
  await guest.opensTheApp();
  await cities.getByRole('button', { name: 'Казань' }).tap();
  await cities.getByRole('button', { name: 'Выбрать' }).tap();
  // The menus are still refused at this point, and yet the sheet closes. Once they are to be had,
  // the main page must appear with no further tap.
  await expect(cities).toHaveCount(0);
  await asUsualAgain();
  await guest.seesTheMainPage();
});

test('in a city without menus of its own the guest keeps those of the last, after a restart, too', async ({
  guest,
  platform,
  cities,
  page,
}) => {
  await guest.isLoggedIn();
  await guest.hasChosen({ city_id: '1' });
  // The visit before the refusal gives the app the menus of Москва, which are the ones to be kept.
  await guest.hasBeenHere();
  // This is a success without content, not an error. Taken at its word it would replace the good
  // menus with empty ones, and the reload below would show whether those were stored.
  await platform.refuse('main-menu', { json: { success: true, side_menu: [], bottom_menu: null } });
  await page.getByRole('banner').getByRole('button', { name: 'Москва' }).tap();
  await cities.getByRole('button', { name: 'Казань' }).tap();
  await cities.getByRole('button', { name: 'Выбрать' }).tap();
  await expect(cities).toHaveCount(0);
  await guest.seesTheMainPage();
  await page.reload();
  await guest.seesTheMainPage();
  await expect(page.getByRole('banner').getByRole('button', { name: 'Казань' })).toBeVisible();
});

test('the city that the platform remembers is taken over, and may stay', async ({
  guest,
  platform,
  cities,
  page,
}) => {
  // The platform sends the city as a number here, while main-menu must get it as the string '1'.
  await platform.refuse('get-state', { json: { success: true, city_id: 1 } });
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  expect(platform.bodies('main-menu')[0]).toEqual({ city_id: '1' });

  await page.getByRole('banner').getByRole('button', { name: 'Москва' }).tap();
  // Unlike at the first choice, a city is known, so the sheet may be swiped away and the city
  // stays.
  await guest.swipesAway(cities);
  await expect(cities).toHaveCount(0);
  await expect(page.getByRole('banner').getByRole('button', { name: 'Москва' })).toBeVisible();
});

test('the question closes by itself when the platform remembers the city late, unless one is marked', async ({
  guest,
  platform,
  cities,
  page,
}) => {
  const header = page.locator('app-main-page-header');
  await platform.refuse('get-state', { json: { success: true, city_id: '1' } });
  // refuse sets what the reply will be, hold decides when it comes: the question is already open
  // when the city arrives.
  const answer = await platform.hold('get-state');
  await guest.opensTheApp();
  await expect(cities).toBeVisible();
  await answer();
  await expect(cities).toHaveCount(0);
  await expect(header).toContainText('Москва');

  // Clears what the first half has stored, so that the app starts again without a city.
  await page.evaluate(() => localStorage.clear());
  const answerAgain = await platform.hold('get-state');
  await guest.opensTheApp();
  await cities.getByRole('button', { name: 'Казань' }).tap();
  await answerAgain();
  // The late answer takes effect behind the sheet, but the sheet and its mark stay, so that the
  // guest's own choice wins in the end.
  await expect(header).toContainText('Москва');
  await cities.getByRole('button', { name: 'Выбрать' }).tap();
  await expect(header).toContainText('Казань');
});

test('a brand that has come to other cities asks, however late the phone hears of it', async ({
  guest,
  platform,
  cities,
}) => {
  // First a visit with the usual settings, then the change to several cities, so the phone starts
  // with settings that are out of date.
  await guest.visits();
  await guest.hasBeenHere();
  await guest.visits('several-cities');
  const settings = await platform.hold('app-start');
  // Counted before the start, because the earlier visit has already asked for menus.
  const menusBefore = platform.requests('main-menu').length;
  await guest.opensTheApp();
  // The question would have come before them.
  await expect.poll(() => platform.requests('main-menu').length).toBeGreaterThan(menusBefore);
  await settings();
  await cities.getByRole('button', { name: 'Казань' }).tap();
  await cities.getByRole('button', { name: 'Выбрать' }).tap();
  await expect(cities).toHaveCount(0);
});

test('a guest of a city that the brand has left chooses another one', async ({ guest, cities, page }) => {
  await guest.isLoggedIn();
  await guest.hasChosen({ city_id: '7' });
  await guest.opensTheApp();
  await cities.getByRole('button', { name: 'Казань' }).tap();
  await cities.getByRole('button', { name: 'Выбрать' }).tap();
  await expect(page.getByRole('banner').getByRole('button', { name: 'Казань' })).toBeVisible();
});

test('dishes stay in the cart unless the guest gives them up for another city', async ({
  guest,
  cities,
  page,
}) => {
  // Two at 220 make 440, and the counts agree at each level; dishes reads the outermost one from
  // the stored cart.
  const product = { id: 'cappuccino', name: 'Капучино', price: 220 };
  const features = { ml250: { feature: { feature_id: 'ml250' }, count: 2, sum: 440 } };
  const cart = { products: { cappuccino: { product, features, count: 2, sum: 440 } }, params: {} };
  await guest.isLoggedIn();
  await guest.hasStored({ cart: JSON.stringify(cart) });
  await guest.hasChosen({ city_id: '1' });
  await guest.opensTheApp();
  const dishes = async () => JSON.parse(String(await guest.stored('cart'))).count;
  // Needs Москва to be the current city, as it opens the sheet by that name in the header.
  const chooses = async (city: string) => {
    await page.getByRole('banner').getByRole('button', { name: 'Москва' }).tap();
    await cities.getByRole('button', { name: city }).tap();
    await cities.getByRole('button', { name: 'Выбрать' }).tap();
  };
  // The same city again asks nothing and keeps both dishes.
  await chooses('Москва');
  await expect(cities).toHaveCount(0);
  expect(await dishes()).toBe(2);

  await chooses('Казань');
  const question = page.getByRole('alertdialog', { name: 'очистить корзину' });
  await question.getByRole('button', { name: 'Отмена' }).tap();
  expect(await dishes()).toBe(2);
  // «Отмена» leaves the sheet open with Казань still marked, so «Выбрать» can be tapped again at
  // once.
  await cities.getByRole('button', { name: 'Выбрать' }).tap();
  await question.getByRole('button', { name: 'Очистить' }).tap();
  await expect(page.getByRole('banner').getByRole('button', { name: 'Казань' })).toBeVisible();
  await expect.poll(dishes).toBe(0);
});

test('who logs out leaves the choice of a city to the next guest', async ({ guest, cities, page }) => {
  await guest.isLoggedIn();
  await guest.hasChosen({ city_id: '2' });
  await guest.hasStored({ cityId: '2' }, '');
  await guest.opensTheApp('/#/profile/view');
  await page.getByRole('button', { name: 'Выйти' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'Да' }).tap();
  // Nothing may be marked for the next guest, not even the city of the last.
  await expect(cities.getByRole('button', { name: 'Выбрать' })).toBeDisabled();
});

test('a link into the app waits for the city, and for no sheet or menu', async ({ guest, cities, page }) => {
  // Stands in for the native side of Capacitor and has to be there before the scripts of the app,
  // which look for it as they load. The listener for appUrlOpen is kept as window.follow, so that
  // the test can open links as the phone would.
  await page.addInitScript(() => {
    type Listen = (plugin: string, method: string, event: { eventName?: string }, tell: unknown) => string;
    const keyboard = { name: 'Keyboard', methods: [{ name: 'addListener' }] };
    const app = { name: 'App', methods: [{ name: 'addListener' }, { name: 'exitApp', rtype: 'promise' }] };
    const nativeCallback: Listen = (_plugin, _method, { eventName }, tell) => {
      if (eventName === 'appUrlOpen') Object.assign(window, { follow: tell });
      return 'silent';
    };
    Object.assign(window, {
      CapacitorCustomPlatform: { name: 'ios', plugins: {} },
      Capacitor: {
        PluginHeaders: [keyboard, app],
        nativeCallback,
        // A native call that expects a promise, such as exitApp, empties the page, so an app that
        // quits makes the steps after it fail.
        nativePromise: async () => document.body.remove(),
      },
    });
  });
  await guest.opensTheApp();
  await expect(cities).toBeVisible();
  // The app registers its listener in its own time; a link sent earlier would find no follow to
  // call.
  await page.waitForFunction(() => 'follow' in window);
  const follows = (url: string) =>
    page.evaluate((url) => {
      const { follow } = window as unknown as { follow: (link: { url: string }) => void };
      follow({ url });
    }, url);
  // Followed while the question is open: the link must neither close it nor get lost, and leads to
  // its page after the choice.
  await follows('https://cafe.example/sale_point/list');
  await cities.getByRole('button', { name: 'Казань' }).tap();
  await cities.getByRole('button', { name: 'Выбрать' }).tap();
  await expect(page).toHaveURL(/sale_point\/list/);

  await page.getByRole('button', { name: 'Списком' }).tap();
  await page.getByRole('button', { name: 'на Баумана' }).tap();
  await expect(page.locator('ion-modal')).toBeVisible();
  const table = 'https://cafe.example/?qr-url-desk=table-3';
  // The same link twice at once, over an open sheet. The check below takes a single ion-modal, so
  // a second login sheet or the old one left behind would fail it.
  await Promise.all([follows(table), follows(table)]);
  await expect(page.locator('ion-modal')).toContainText('Вход по номеру телефона');
  await follows('https://cafe.example/shop/category-list');
  await expect(page).toHaveURL(/category-list/);
  await expect(page.locator('ion-modal')).toHaveCount(0);

  await follows('https://cafe.example/main');
  // The menu is opened so that the next link has something to close: it must change the page and
  // hide the menu too.
  await page.getByRole('banner').getByRole('button', { name: 'Боковое меню' }).tap();
  await expect(page.locator('app-left-menu')).toBeVisible();
  await follows('https://cafe.example/sale_point/list');
  await expect(page).toHaveURL(/sale_point\/list/);
  await expect(page.locator('app-left-menu')).toBeHidden();
});
