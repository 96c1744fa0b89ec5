// Declares the global `resizeFile`.
import type {} from '../src/app/core/pictures/resize-file-global.ts';
import type { Page, Route } from '@playwright/test';
import type { MainPageReply } from '../src/app/core/records/main-page.ts';
import type { AppStartReply, MainMenuReply } from '../src/app/core/records/start.ts';
import { expect, test } from './guest.ts';

// One app-start must be sent, with a token of 36 characters that is the same on the request and in
// its body. The second start must go on using it.
test('a new phone introduces itself, and keeps its name', async ({ guest, platform, page }) => {
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  await expect.poll(() => platform.bodies('main-menu')).toEqual([{}]);
  await expect.poll(() => platform.requests('get-state')).not.toEqual([]);

  const [first, ...more] = platform.requests('app-start');
  expect(more).toEqual([]);
  expect(first.token).toHaveLength(36);
  expect(first.body).toMatchObject({ token: first.token, app_version: '1.0.0', width: 390, height: 844 });

  // Empties the list in place, so that the checks below see the requests of the second start only.
  platform.heard.length = 0;
  await page.reload();
  await guest.seesTheMainPage();
  await expect.poll(() => platform.requests('main-menu')).toHaveLength(1);
  expect(platform.requests('get-state')).toHaveLength(1);
  // A set of one token means that no request after the reload carried another.
  expect(new Set(platform.heard.map(({ token }) => token))).toEqual(new Set([first.token]));
});

test('a new phone asks for its first page while the app is still on its way', async ({
  guest,
  platform,
  page,
}) => {
  // The app's main script is let through only once main-page has been requested, so the request
  // has to come from something that runs before that script. If the app itself were the first to
  // ask, the poll would run out and the script would never arrive.
  await page.route(/\/main-[\w-]{8}\.js$/, async (route) => {
    await expect.poll(() => platform.bodies('main-page')).toEqual([{}]);
    await route.continue();
  });
  await guest.opensTheApp('/?from=poster');
  await guest.seesTheMainPage();
  // The early start and the app have to share one app-start instead of sending one each.
  expect(platform.requests('app-start')).toHaveLength(1);
});

test('a phone that has lost the app’s own file asks, and starts anew', async ({ guest, page }) => {
  // Only the first fetch fails: with `times: 1` the route is gone when the accepted question leads
  // to another try.
  await page.route(/\/main-[\w-]{8}\.js$/, (route) => route.abort(), { times: 1 });
  const question = page.waitForEvent('dialog');
  // Not awaited, because an open browser dialog blocks the page until it is answered. The
  // navigation may also be cut short by the new start, so its rejection is swallowed here.
  void guest.opensTheApp().catch(() => {});
  await (await question).accept();
  await guest.seesTheMainPage();
});

test('a first page that takes long keeps a new guest from nothing else', async ({
  guest,
  platform,
  page,
}) => {
  // With main-page held, the login dialog, the loading sign and the navigation all have to appear
  // without it. Calling `answer` lets the reply go, and only then may the loading sign vanish.
  const answer = await platform.hold('main-page');
  await guest.opensTheApp('/#/feedback/list');
  const login = page.getByRole('dialog', { name: 'Вход по номеру телефона' });
  // The swipe needs the modal around the dialog, so the modal is found by what it contains.
  await guest.swipesAway(page.locator('ion-modal').filter({ has: login }));
  const main = page.locator('app-main');
  await expect(main.getByLabel('Загрузка')).toBeVisible();
  await expect(main.getByRole('navigation', { name: 'Разделы' })).toBeVisible();
  await answer();
  await guest.seesTheMainPage();
  await expect(main.getByLabel('Загрузка')).toHaveCount(0);
});

test('the start page scales photos down for whoever asks it to', async ({ page }) => {
  await page.goto('/');
  const scaled = await page.evaluate(async () => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 400, height: 200 });
    const photo = await new Promise<Blob | null>((resolve) => canvas.toBlob(resolve));
    // The picture of 400 × 200 shrinks to a quarter to fit the limit of 100, which gives 100 × 50
    // and keeps its proportions.
    const { width, height } = await window.resizeFile(new File([photo ?? ''], 'photo.png'), 100);
    // A text file can't be scaled. Its rejection becomes a plain word, which travels back from the
    // page with the two sizes.
    const isRefused = await window.resizeFile(new File(['text'], 'notes.txt'), 100).catch(() => 'refused');
    return [width, height, isRefused];
  });
  expect(scaled).toEqual([100, 50, 'refused']);
});

test('menus that are lost at the first start come by themselves', async ({ guest, platform, page }) => {
  // Only the menus fail here, so the rest of the page has to show without them.
  const asUsual = await platform.refuse('main-menu', 'no connection');
  await guest.opensTheApp();
  await expect(page.getByRole('button', { name: 'Завтрак весь день' })).toBeVisible();
  // Waits for at least one refused request. Otherwise the platform could be back before the app
  // has asked, and nothing would have been lost.
  await expect.poll(() => platform.requests('main-menu').length).toBeGreaterThan(0);
  await asUsual();
  await guest.seesTheMainPage();
});

/**
 * Each value is handed to `platform.refuse` as it stands. Between them they cover a request that
 * fails, an error status, readable JSON that says `success: false`, and HTML where JSON is
 * expected. Both a new guest and a returning buyer go through all four.
 */
const troubles = {
  'no connection': 'no connection',
  'a server that is down': 503,
  'a server that refuses': { json: { success: false, error_description: 'Ведутся работы' } },
  'a Wi-Fi network that wants a login': { body: '<h1>Гостевой Wi-Fi</h1>' },
} as const;

test('a new guest reads what is wrong, and tries again until it works', async ({ guest, platform, page }) => {
  const question = page.getByRole('alertdialog', { name: 'Не удалось загрузить приложение' });
  for (const [name, trouble] of Object.entries(troubles)) {
    await test.step(name, async () => {
      await platform.refuse('everything', trouble);
      await guest.opensTheApp();
      await expect(question).toContainText('Попробовать снова?');
    });
  }
  await platform.refuse('everything', 503);
  // Clears what the earlier tries have sent, so the poll below can only be met by a request that
  // follows the tap on "Да".
  platform.heard.length = 0;
  await question.getByRole('button', { name: 'Да' }).tap();
  await expect.poll(() => platform.requests('app-start')).not.toEqual([]);
  // The second try fails with 503 as well, so the question is back, and this time the guest gives
  // up.
  await question.getByRole('button', { name: 'Нет' }).tap();
  await expect(page.getByRole('heading', { name: 'Нет соединения' })).toBeVisible();
  // Nothing lies below that a swipe could lead back to.
  await expect(page.locator('ion-router-outlet > .ion-page')).toHaveCount(1);
  // Taking the routes away ends the refusals, and the button finds a platform that answers.
  await page.unrouteAll();
  await page.getByRole('button', { name: 'Обновить' }).tap();
  await guest.seesTheMainPage();
});

test('a server that never answers does not keep a new guest waiting for ever', async ({
  guest,
  platform,
  page,
}) => {
  // The clock has to be in place before the app loads, or the app would set its timers on the real
  // one.
  await page.clock.install();
  await platform.hold('app-start');
  await guest.opensTheApp();
  // Time may only move on once the request is out. Otherwise the 30 seconds could pass before the
  // app begins to wait for its answer.
  await expect.poll(() => platform.requests('app-start')).toHaveLength(1);
  await page.clock.runFor(30_000);
  await expect(page.getByRole('alertdialog')).toContainText('Не удалось загрузить приложение');
});

for (const phone of ['ios', 'android'])
  test(`on ${phone} nothing that stops the start waits behind the splash screen`, async ({
    guest,
    platform,
    page,
  }) => {
    // Lives in the test, not in the page, and so outlasts each reload. The page changes it through
    // the exposed `splash` function.
    let isSplashShown = true;
    // What the phone's side returns for show and hide: settled at once at first, and replaced by a
    // pending promise in the last part.
    let phoneAnswers = Promise.resolve();
    await page.exposeFunction('splash', (isShown: boolean) => {
      isSplashShown = isShown;
      return phoneAnswers;
    });
    // Runs before the page's own scripts at each load, so Capacitor finds a native phone with a
    // keyboard and a splash screen plugin when it starts.
    await page.addInitScript((name) => {
      const { splash } = window as unknown as { splash: (isShown: boolean) => Promise<void> };
      const keyboard = { name: 'Keyboard', methods: [{ name: 'addListener' }] };
      const methods = ['show', 'hide'].map((name) => ({ name, rtype: 'promise' }));
      Object.assign(window, {
        CapacitorCustomPlatform: { name, plugins: {} },
        Capacitor: {
          PluginHeaders: [keyboard, { name: 'SplashScreen', methods }],
          nativeCallback: () => 'silent',
          // Ignores which plugin is called: "show" gives true and any other method false. That
          // works because the splash screen's two methods are the only ones declared here as
          // returning a promise.
          nativePromise: (_plugin: string, method: string) => splash(method === 'show'),
        },
      });
    }, phone);
    // Otherwise the app begins with what it has kept of the one before.
    const forgetsTheCafe = () => page.evaluate(() => localStorage.clear());
    const asUsualAgain = await platform.refuse('everything', 'no connection');
    await guest.opensTheApp();
    await expect(page.getByRole('alertdialog')).toContainText('Не удалось загрузить приложение');
    await expect.poll(() => isSplashShown).toBe(false);
    await asUsualAgain();

    // Set by hand for each new start, as if the phone had put up its splash screen again. Without
    // it the poll would pass on the false left over from the part before.
    isSplashShown = true;
    await platform.change<AppStartReply>('app-start', ({ app_settings }) => {
      app_settings.major_app_version = 2;
    });
    // With main-page held, the splash screen can't be hidden by a main page that has loaded: the
    // demand to update has to do it.
    await platform.hold('main-page');
    await page.reload();
    await expect(page.getByRole('heading', { name: 'КРИТИЧЕСКОЕ ОБНОВЛЕНИЕ' })).toBeVisible();
    await expect.poll(() => isSplashShown).toBe(false);

    isSplashShown = true;
    await page.unrouteAll();
    await platform.hold('main-page');
    await guest.visits('several-cities');
    await forgetsTheCafe();
    // The changed query makes the browser load a new document. A change behind the # alone would
    // leave the running app in place.
    await guest.opensTheApp('/?x=1#/main');
    await expect(page.getByText('Выберите ваш город')).toBeVisible();
    await expect.poll(() => isSplashShown).toBe(false);

    isSplashShown = true;
    await page.unrouteAll();
    await guest.visits();
    await forgetsTheCafe();
    // The executor of a promise runs at once, so this is set before it is called below, but
    // TypeScript can't see that and needs the `!`.
    let answer!: () => void;
    // From here on the phone doesn't confirm show or hide until `answer` is called. The flag
    // changes before the wait, so a hide still counts while its promise is open.
    phoneAnswers = new Promise((resolve) => (answer = resolve));
    await guest.opensTheApp();
    await guest.seesTheMainPage();
    await expect.poll(() => isSplashShown).toBe(false);
    answer();
    // Whatever a slow phone has kept waiting comes now.
    await page.evaluate(() => new Promise((resolve) => setTimeout(resolve)));
    // A show that had been waiting for the phone would have set this to true again.
    expect(isSplashShown).toBe(false);
  });

test('a buyer’s phone opens the app of yesterday, whatever is wrong today', async ({
  guest,
  platform,
  page,
}) => {
  // Installed before the first visit, so that what the phone keeps is dated by the same clock that
  // is moved a day ahead below.
  await page.clock.install();
  await guest.isLoggedIn();
  await guest.hasBeenHere();
  await page.clock.setSystemTime(Date.now() + 24 * 60 * 60 * 1000);
  // The phone is another one to the platform when it is turned, or when the app was updated.
  await page.setViewportSize({ width: 844, height: 900 });
  for (const [name, trouble] of Object.entries(troubles)) {
    await test.step(name, async () => {
      await platform.refuse('everything', trouble);
      await page.reload();
      await guest.seesTheMainPage();
      // The platform refuses everything, so this number can only come from what the first visit
      // has left on the phone.
      await expect(page.getByText('540', { exact: true })).toBeVisible();
    });
  }
});

test('without a connection a buyer still has a code for the cashier', async ({ guest, platform, page }) => {
  await guest.isLoggedIn();
  await guest.hasBeenHere();
  // The template has to be stored before the connection goes, as nothing can bring it afterwards.
  await expect.poll(() => guest.stored('codeTemplateHtml')).not.toBeNull();

  const asUsualAgain = await platform.refuse('everything', 'no connection');
  await guest.opensTheApp('/#/offline');
  // Opening an address that differs only behind the # needn't load the document anew. The reload
  // makes the app really start without a connection.
  await page.reload();
  await expect(page.getByText('Покажите код кассиру')).toBeVisible();
  await expect(page.locator('app-offline-page img').first()).toBeVisible();

  await asUsualAgain();
  await page.getByRole('button', { name: 'Обновить' }).tap();
  await guest.seesTheMainPage();
});

test('nothing that is late or refused keeps a buyer’s codes from being renewed', async ({
  guest,
  platform,
  page,
}) => {
  await guest.isLoggedIn();
  await guest.hasBeenHere();
  await expect.poll(() => guest.stored('codeTemplateHtml')).not.toBeNull();
  // Removes the template alone, so that finding it again below proves that it was fetched during
  // this start.
  await page.evaluate(() => localStorage.removeItem('codeTemplateHtml'));
  // None of these four is ever released. The template has to arrive although each of them is still
  // pending, so waiting for any one before asking would fail the test.
  for (const endpoint of ['app-start', 'main-page', 'main-menu', 'buyer-info'] as const) {
    await platform.hold(endpoint);
  }
  await page.reload();
  await expect.poll(() => guest.stored('codeTemplateHtml')).not.toBeNull();
});

test('the app opens at once as it was last time, and becomes new when the platform answers', async ({
  guest,
  platform,
  page,
}) => {
  await guest.hasBeenHere();
  const title = page.locator('app-main ion-title');
  await expect(title).toHaveText('Фенек');

  platform.heard.length = 0;
  // Altered before everything is held, so the reply that waits already has the new title and key.
  // Until it is released, the old title can only come from the phone.
  await platform.change<AppStartReply>('app-start', ({ app_variables, integration_settings }) => {
    app_variables['organization.header.title'] = 'Фенек и друзья';
    integration_settings.orvik_project_key = 'since today';
  });
  const answer = await platform.hold('everything');
  await page.reload();
  await guest.seesTheMainPage();
  await expect(title).toHaveText('Фенек');
  await expect.poll(() => platform.requests('app-start')).toHaveLength(1);

  // Starts to listen before the replies are released, because the report may follow them at once.
  const reported = page.waitForRequest('**/marketing/events');
  await answer();
  await expect(title).toHaveText('Фенек и друзья');
  // The new key in the report shows that it was sent with today's settings and not with those of
  // the last run.
  expect((await reported).postData()).toContain('since today');
  // The fresh reply is taken over by the running app, which doesn't ask for a second one.
  expect(platform.requests('app-start')).toHaveLength(1);
});

test('a tap counts from the first picture on', async ({ guest, platform, page }) => {
  await guest.hasBeenHere();
  // Never released, so both taps have to work while the guest's choices are unknown.
  await platform.hold('get-state');
  await page.reload();
  await page.getByRole('banner').getByRole('button', { name: 'Боковое меню' }).tap();
  await page.locator('app-left-menu').getByRole('button', { name: 'Наши кафе' }).tap();
  await expect(page).toHaveURL(/sale_point/);

  // The new query forces a fresh start. Without it only the part behind the # would change, and
  // the tap would meet an app that has long been running.
  await page.goto('/?again#/main');
  await page.getByRole('navigation').getByRole('button', { name: 'Меню' }).tap();
  await expect(page).toHaveURL(/\/shop\/category-list/);
});

test('the cart of the last run is back, with the next time at which its café is open', async ({
  guest,
  platform,
  page,
}) => {
  const line = { feature: { feature_id: '', is_default: true, price_diff: 0 }, count: 1 };
  // A product lies under its id and holds its features under theirs, next to the count, which is
  // the form in which the cart is read back.
  const tea = { product: { id: 'tea', price: 250 }, features: { '': line } };
  await guest.isLoggedIn();
  // The phone knows them, too: it doesn't wait long for the platform.
  const params = { orderType: { code: 20 }, orderSalePoint: { id: 5 } };
  await guest.hasStored({ cart: JSON.stringify({ products: { tea }, params }) });
  await guest.hasChosen({ type: 'takeaway', takeaway_physical_sale_point_id: 5 });
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  // Neither the cart nor the choices above name a `delivery_date`, so one that reaches set-state
  // was found during this start. The pattern leaves the day open, as it depends on when the test
  // runs.
  const time = { items: expect.objectContaining({ delivery_date: expect.stringMatching(/^20\d\d-/) }) };
  await expect.poll(() => platform.bodies('set-state')).toContainEqual(time);

  await page.getByRole('navigation').getByRole('button', { name: 'Корзина' }).tap();
  await expect(page).toHaveURL(/\/shop\/cart$/);
});

test('choices that the server doesn’t tell cost nothing else', async ({ guest, platform, page }) => {
  // The first start gets no answer about the choices at all, the second one gets an error and has
  // to ask for the city instead.
  await platform.hold('get-state');
  await guest.opensTheApp();
  await guest.seesTheMainPage();

  await platform.refuse('get-state', 500);
  await guest.visits('several-cities');
  await guest.opensTheApp();
  await page.locator('ion-modal').getByRole('button', { name: 'Казань' }).tap();
  await page.getByRole('button', { name: 'Выбрать' }).tap();
  await guest.seesTheMainPage();
});

test('an odd field costs only what it tells', async ({ guest, platform, page }) => {
  // The wide `object` types let in values that the records' own types would refuse, such as text
  // for a number or null for a list.
  const odd = (record: object, fields: object) => Object.assign(record, fields);
  await platform.change<AppStartReply>('app-start', ({ app_settings, shop_settings, style }) => {
    odd(app_settings, { main_page_type: '1', common_code_type: '3', cache_ttl: null });
    odd(shop_settings, { is_multi_cities_enabled: true, cities: null, delivery_time_min_minutes: '45' });
    odd(style, { customCss: null, bottomMenu: null, appMaxWidth: null });
  });
  await platform.change<MainMenuReply>('main-menu', ({ side_menu, bottom_menu }) => {
    // The null comes first, so code that trips over it would never reach the real entries behind
    // it.
    side_menu?.unshift(null as never);
    bottom_menu?.unshift(null as never);
  });
  await platform.change<MainPageReply>('main-page', ({ blocks }) => void blocks?.unshift(null as never));
  // The first pass meets the odd fields in the replies, the second in what the first has kept on
  // the phone.
  for (const source of ['the platform', 'the phone']) {
    await test.step(`from ${source}`, async () => {
      await guest.opensTheApp();
      await guest.seesTheMainPage();
      // Several cities are switched on but the list is null, so a question for the city would have
      // nothing to offer and must not open.
      await expect(page.locator('ion-modal')).toHaveCount(0);
    });
  }
});

test('a proxy that fails is gone round', async ({ guest, platform, page }) => {
  await page.route('**/proxy/app-start', (route) => route.fulfill({ status: 502 }));
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  const asked = platform.requests('app-start');
  // The order matters: the direct way is taken once, and only after the proxy has failed.
  expect(asked.map(({ way }) => way)).toEqual(['proxy', 'direct']);
  expect(asked[1].body).toEqual(asked[0].body);
});

/** From the next page on the browser keeps nothing for a site, as when it refuses all cookies. */
async function keepNothing(page: Page) {
  await page.addInitScript(() => {
    for (const store of ['localStorage', 'sessionStorage']) {
      // The getter throws as soon as the store is touched, before any method of it is called. A
      // guard around `getItem` alone, with the store fetched outside it, wouldn't help.
      Object.defineProperty(window, store, {
        get: () => {
          throw new DOMException('This browser keeps nothing for a site', 'SecurityError');
        },
      });
    }
  });
}

test('a phone whose store can’t be read, or is full, still opens the app', async ({ guest, page }) => {
  await guest.hasBeenHere();
  const token = await guest.stored('token');
  const [menus] = await guest.storedWith('"side_menu"');
  await page.evaluate((token) => {
    // Spoils each entry but the token with JSON that breaks off in the middle, so that parsing any
    // of them throws.
    for (const key of Object.keys(localStorage)) {
      if (localStorage.getItem(key) !== token) localStorage.setItem(key, '{"half a rec');
    }
  }, token);
  await page.reload();
  await guest.seesTheMainPage();

  await page.evaluate((reply) => {
    localStorage.clear();
    // Tries each power of two from 4,194,304 down to 1 and keeps what fits, until hardly a
    // character is free. With room for 6,000,000, the first fits, 2,097,152 doesn't, 1,048,576
    // does, and so on. The size in the key keeps one piece from replacing another.
    for (let size = 2 ** 22; size >= 1; size /= 2) {
      try {
        localStorage.setItem(reply + size, 'x'.repeat(size));
      } catch {
        // Half of it may fit.
      }
    }
  }, menus);
  await page.reload();
  await guest.seesTheMainPage();
  // `clear` took the old token away and the store was filled up, yet a token must have found its
  // place.
  expect(await guest.stored('token')).toHaveLength(36);

  await keepNothing(page);
  await page.reload();
  await guest.seesTheMainPage();
});

test('a brand that words its app elsewhere opens without that place too', async ({
  guest,
  platform,
  page,
}) => {
  await platform.change<AppStartReply>('app-start', ({ app_settings }) => {
    // Makes the app fetch its wording from the lang address, which is cut off next.
    app_settings.use_brandapp_variables = true;
  });
  const lang = /\/api\/public\/lang/;
  await page.route(lang, (route) => route.abort());
  await guest.opensTheApp();
  const excuse = page.getByRole('alertdialog', { name: 'An error occurred while starting the application' });
  await expect(excuse).toBeVisible();
  // Has to come before the tap, as "OK" makes the app try again at once.
  await page.unroute(lang);
  await excuse.getByRole('button', { name: 'OK' }).tap();
  await guest.seesTheMainPage();
  // The second try takes up what the first had already fetched: the menus are asked for once in
  // all.
  expect(platform.requests('main-menu')).toHaveLength(1);

  // This time the app has been opened before, so the same failure may not stop it or bring up the
  // excuse.
  await page.route(lang, (route) => route.abort());
  await page.reload();
  await guest.seesTheMainPage();
  await expect(page.locator('app-main ion-title')).toHaveText('Фенек');
});

test('a first page that does not open gives way to the main page', async ({ guest, platform, page }) => {
  await platform.refuse('sale-point-list', {
    json: { success: false, error_description: '<a href="/api/public/probe">Карта</a> потерялась' },
  });
  await guest.opensTheApp('/#/sale_point/list');
  const failure = page.getByRole('alertdialog');
  await expect(failure).toContainText('Карта потерялась');
  const [outside] = await Promise.all([
    page.waitForEvent('popup'),
    failure.getByRole('link', { name: 'Карта' }).tap(),
  ]);
  await expect(outside).toHaveURL(/probe$/);
  await failure.getByRole('button', { name: 'OK' }).tap();
  await guest.seesTheMainPage();
});

test('an app that is too old leads to the store, and asks nothing else', async ({
  guest,
  platform,
  page,
}) => {
  // Several cities would normally bring up a question. That no modal opens below shows that the
  // update comes before it.
  await guest.visits('several-cities');
  await platform.change<AppStartReply>('app-start', ({ app_settings }) => {
    app_settings.major_app_version = 2;
  });
  // Set on the context, because the store opens in a page of its own, which a route on `page`
  // wouldn't reach.
  await page.context().route('https://play.google.com/**', (route) => route.fulfill({ body: 'Store' }));
  await guest.opensTheApp();
  await expect(page.getByRole('heading', { name: 'КРИТИЧЕСКОЕ ОБНОВЛЕНИЕ' })).toBeVisible();
  const store = page.context().waitForEvent('page');
  await page.getByRole('button', { name: 'Установить' }).tap();
  expect((await store).url()).toContain('details?id=com.example.fennick&hl=ru&gl=US');
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.locator('ion-router-outlet > .ion-page')).toHaveCount(1);

  await guest.visits();
  await page.unrouteAll();
  await platform.change<AppStartReply>('app-start', ({ app_settings }) => {
    // Equal to the major number of the app's own 1.0.0, which is enough to let it open again.
    app_settings.major_app_version = 1;
  });
  await page.reload();
  await guest.seesTheMainPage();
});

/** From now on the files with the code of these components can't be fetched. */
async function lose(page: Page, components: string[], answer: (route: Route) => Promise<void>) {
  await page.route(/-[\w-]{8}\.js$/, async (route) => {
    // The names of the files don't tell what is in them, so each is fetched and searched. The
    // brackets and the backtick belong to the match: a file that only mentions the component
    // elsewhere is let through.
    const code = await (await route.fetch()).text();
    return components.some((component) => code.includes(`[[\`${component}\``))
      ? answer(route)
      : route.continue();
  });
}

test('code that can’t be fetched is asked for again', async ({ guest, page }) => {
  await lose(page, ['app-shop-category-list', 'app-login-page'], (route) => route.abort());
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  // The start page is cut off too, so starting the app anew can't get round the missing code.
  await page.route('/', (route) => route.abort());
  const question = page.getByRole('alertdialog', { name: 'Проверьте стабильность подключения' });
  const answer = (name: string) => question.getByRole('button', { name }).tap();

  await page.getByRole('navigation').getByRole('button', { name: 'Меню' }).tap();
  await answer('Закрыть');
  await expect(question).toHaveCount(0);
  await page.getByRole('main').getByRole('button', { name: 'Войти' }).tap();
  // The code is still missing, so asking for it again must lead back to the same question.
  await answer('Обновить');
  await answer('Закрыть');
  await expect(question).toHaveCount(0);

  await page.getByRole('main').getByRole('button', { name: 'Войти' }).tap();
  await expect(question).toBeVisible();
  // A handler may still be busy fetching a file when its route goes, and its error would otherwise
  // fail the test.
  await page.unrouteAll({ behavior: 'ignoreErrors' });
  // An older browser has to start the app anew for it: there the next tap opens the page.
  page.once('domcontentloaded', () => page.getByRole('main').getByRole('button', { name: 'Войти' }).tap());
  await answer('Обновить');
  await expect(page.getByRole('textbox', { name: 'телефон' })).toBeVisible();
});

test('a line that breaks behind the first page leaves a way to start anew', async ({ guest, page }) => {
  // Of the dialog, too: the browser asks instead, and gets a "no".
  await page.route(/\/(?!main-|fennick-)[^/]+-[\w-]{8}\.js$/, (route) => route.abort());
  await guest.opensTheApp();
  await expect(page.getByRole('heading', { name: 'Нет соединения' })).toBeVisible();
  await page.unrouteAll();
  await page.getByRole('button', { name: 'Обновить' }).tap();
  await guest.seesTheMainPage();
});

test('a page of an app that was released anew meanwhile opens all the same', async ({ guest, page }) => {
  let isOld = true;
  await lose(page, ['app-shop-category-list'], (route) =>
    isOld ? route.fulfill({ status: 404 }) : route.continue(),
  );
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  // Registered after the first load, so it fires when the app starts itself anew. From then on the
  // file is there, as it would be once the page names the new files.
  page.once('domcontentloaded', () => (isOld = false));
  await page.getByRole('navigation').getByRole('button', { name: 'Меню' }).tap();
  await expect(page).toHaveURL(/category-list/);
});

// `starts` counts loads of the document: 2 is the first one and a single restart, 1 means that the
// question came without any restart.
for (const { name, browser, starts } of [
  { name: 'starts the app anew once', browser: async () => {}, starts: 2 },
  { name: 'asks first where the browser keeps nothing', browser: keepNothing, starts: 1 },
]) {
  test(`a page whose code stays missing ${name}, and opens when it is there`, async ({ guest, page }) => {
    // Has to come before the app is opened, since `keepNothing` works from the next load on.
    await browser(page);
    await lose(page, ['app-shop-category-list'], (route) => route.fulfill({ status: 404 }));
    let counted = 0;
    page.on('domcontentloaded', () => counted++);
    await guest.opensTheApp();
    await guest.seesTheMainPage();
    await page.getByRole('navigation').getByRole('button', { name: 'Меню' }).tap();
    const question = page.getByRole('alertdialog', { name: 'Проверьте стабильность подключения' });
    await expect(question).toBeVisible();
    // The question is already visible here, so a further restart, or a loop of them, would show in
    // the count.
    expect(counted).toBe(starts);

    await page.unrouteAll({ behavior: 'ignoreErrors' });
    await question.getByRole('button', { name: 'Обновить' }).tap();
    await expect(page).toHaveURL(/category-list/);
  });
}
