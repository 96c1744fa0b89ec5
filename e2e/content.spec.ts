/*
 * Tests of content items, opened in a sheet from the main page or a list, or as a page under
 * /content/show, and of where their buttons and texts lead: dishes, a taxi, videos, other sites
 * and PDF documents. Replies are changed, refused or held before the step that asks for them, and
 * the tests then tap through the result like a guest. The video and paper hosts are answered by
 * routes set in the tests, and one small PDF serves both the browser test and the one that
 * imitates a phone.
 */
import type { ContentItemReply } from '../src/app/core/records/pages.ts';
import { expect, test } from './guest.ts';

test('a picture opens its page at once, and the button leads to the dishes', async ({
  guest,
  platform,
  page,
}) => {
  // The answer is held before the tap, so the loading status can only be seen if the sheet opens
  // without waiting for it.
  const answer = await platform.hold('content-item');
  await guest.opensTheApp();
  await page.getByRole('button', { name: 'Завтрак весь день' }).tap();
  const sheet = page.locator('ion-modal');
  await expect(sheet.getByRole('status', { name: 'Загружаем' })).toBeVisible();
  await answer();

  await expect(sheet.getByRole('heading', { name: 'Завтрак весь день' })).toBeVisible();
  await expect(sheet.getByRole('status')).toBeHidden();
  await expect(sheet.locator('swiper-slide img').first()).toHaveCSS('opacity', '1');
  await sheet.getByRole('button', { name: 'Выбрать завтрак' }).tap();
  await expect(page).toHaveURL(/breakfast/);
  await expect(sheet).toHaveCount(0);
});

test('a page that is gone says so, and the guest closes it', async ({ guest, platform, page }) => {
  await platform.refuse('content-item', {
    json: { success: false, error_description: 'Эта страница больше не показывается' },
  });
  await guest.opensTheApp();
  await page.getByRole('button', { name: 'Антоновка' }).tap();
  const sheet = page.locator('ion-modal');
  await expect(sheet.getByRole('alert')).toContainText('Эта страница больше не показывается');
  await sheet.getByRole('button', { name: 'Закрыть' }).tap();
  await expect(sheet).toHaveCount(0);

  // A successful reply without an item also counts as a page that is gone. Here the item was
  // opened by its address, so there is an alert instead of a sheet, and its OK leads to the main
  // page.
  await platform.refuse('content-item', { json: { success: true, item: null } });
  await guest.opensTheApp('/#/content/show/farm');
  await page.getByRole('button', { name: 'OK' }).tap();
  await guest.seesTheMainPage();
});

test('a taxi comes to where the guest is', async ({ guest, page, context }) => {
  await guest.opensTheApp();
  await page.getByRole('button', { name: 'Завтрак весь день' }).tap();
  // No geolocation permission has been granted yet, so this press ends in the message. Enter is
  // used here and a tap below, which covers both ways to set the button off.
  await page.getByRole('button', { name: 'вызвать такси' }).press('Enter');
  await expect(page.getByText('Не удалось определить Ваше местоположение')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).tap();

  await context.grantPermissions(['geolocation']);
  await context.setGeolocation({ latitude: 55.75, longitude: 37.5 });
  // The wait for the popup starts together with the tap, because a window that opens quickly would
  // be missed by a wait that begins afterwards.
  const [taxi] = await Promise.all([page.waitForEvent('popup'), page.getByText('вызвать такси').tap()]);
  await expect(taxi).toHaveURL(
    /taxi\/route\?start-lat=55\.75&start-lon=37\.5&end-lat=55\.\d+&end-lon=37\.\d+&/,
  );
});

test('a video plays in a frame of its own, and its embed code runs nothing', async ({
  guest,
  platform,
  page,
}) => {
  await page.route('https://video.example/**', (route) =>
    route.fulfill({ contentType: 'text/html; charset=utf-8', body: '<p>Фильм</p>' }),
  );
  await platform.change<ContentItemReply>('content-item', ({ item }) => {
    // The picture cannot load, so its onerror would set a global named broken if the markup were
    // inserted as it stands. Only the frame is expected to survive, and the global is looked for
    // after the frame has shown its text.
    item.video_url = `<img src="none:" onerror="broken = 1"><iframe src="https://video.example/7"></iframe>`;
    item.image_ratio = 2;
  });
  await guest.opensTheApp();
  await page.getByRole('button', { name: 'Антоновка' }).tap();
  await expect(page.frameLocator('ion-modal iframe').getByText('Фильм')).toBeVisible();
  const box = await page.locator('ion-modal iframe').boundingBox();
  // One digit of precision lets the ratio differ from 2 by less than 0.05. A frame without a box
  // gives 0 / 1 and fails.
  expect((box?.width ?? 0) / (box?.height ?? 1)).toBeCloseTo(2, 1);
  expect(await page.evaluate(() => 'broken' in window)).toBe(false);
});

test('an article of a list opens over it', async ({ guest, page }) => {
  await guest.opensTheApp('/#/content/list/news');
  await expect(page.getByRole('heading', { name: 'Новости «Фенека»' })).toBeVisible();
  await page.getByRole('button', { name: 'Откуда наши яблоки' }).tap();
  await page.locator('ion-modal').getByRole('button', { name: 'Взять яблок' }).tap();
  await expect(page).toHaveURL(/weighed/);
});

test('in the menu of a brand an article leads to its course, whose pictures are not shown twice', async ({
  guest,
  page,
}) => {
  await guest.hasTheAppOf('galvoria');
  await guest.opensTheApp('/#/content/list/454a8eed-4141-83b0-756c-c777b39423d4');
  await page.getByRole('button', { name: 'Кофе и чай' }).tap();
  await expect(page).toHaveURL(/de4921f1-e3d7-9278-5e32-b611c9dc5e15/);
  await page.getByRole('button', { name: 'Латте' }).tap();
  const sheet = page.locator('ion-modal');
  await expect(sheet.getByText('240 бонусов')).toBeVisible();
  // A count of zero would also pass on a sheet that is still empty, so the price is awaited first.
  await expect(sheet.getByRole('img')).toHaveCount(0);
});

test('an article with a page of its own leads on, and back to the main page', async ({
  guest,
  platform,
  page,
}) => {
  await platform.change<ContentItemReply>('content-item', ({ item }) => {
    // The added picture and table are both 900 pixels wide, more than the screen has. The inline
    // size would give the picture a ratio of 900 / 600 = 1.5, which is not its own.
    const wide = `<img src="${item.images?.[0]}" style="width: 900px; height: 600px"><table width="900">`;
    item.text += `${wide}<td>Понедельник</table><a class="close-window">На главную</a>`;
    // For the sheet: the page has room for the whole picture, which is wider.
    item.image_ratio = 1;
  });
  await guest.opensTheApp('/#/content/show/farm');
  const article = page.locator('app-content-article');
  for (const picture of [article.locator('.image-block img'), article.locator('.text img')]) {
    // Both pictures must keep their natural shape of about 1.25, neither the 1.5 of the inline
    // style nor the 1 of image_ratio. The poll is needed because the size settles only once the
    // picture has loaded.
    const shape = () => picture.evaluate(({ width, height }: HTMLImageElement) => width / height);
    await expect.poll(shape).toBeCloseTo(1.25, 1);
  }
  // A difference of zero means that the article does not scroll sideways, in spite of the wide
  // table.
  const room = await article.evaluate(({ scrollWidth, clientWidth }) => scrollWidth - clientWidth);
  expect(room).toBe(0);
  await page.getByRole('button', { name: 'Взять яблок' }).tap();
  await expect(page).toHaveURL(/weighed/);
  await page.goBack();
  await page.getByText('На главную').tap();
  await guest.seesTheMainPage();
});

/** A PDF of three empty pages. */
const pdf = `%PDF-1.4
1 0 obj<</Type/Catalog/Pages 2 0 R>>endobj
2 0 obj<</Type/Pages/Kids[3 0 R 4 0 R 5 0 R]/Count 3>>endobj
${[3, 4, 5].map((number) => `${number} 0 obj<</Type/Page/Parent 2 0 R/MediaBox[0 0 300 400]>>endobj`).join('\n')}
trailer<</Root 1 0 R>>
%%EOF`;

test('pages and documents of others open inside the app, or outside when they can’t', async ({
  guest,
  platform,
  page,
  context,
}) => {
  const address = (name: string) => `https://papers.example/${name}`;
  const headers = { 'access-control-allow-origin': '*' };
  // Whoever reads the page doesn't miss its last picture.
  const body = '<button style="position: fixed; inset: 0">Winter</button><img src="silent.png">';
  // Playwright tries the route added last first, so the two narrower routes below win over this
  // one. Every other name, broken.pdf included, gets the HTML page.
  await context.route(address('*'), (route) => route.fulfill({ headers, contentType: 'text/html', body }));
  // A handler that does nothing leaves the request pending, so the load event of the page never
  // comes. The sheet has to show the page without it.
  await context.route(address('silent.png'), () => {});
  await context.route(address('wine.PDF'), (route) =>
    route.fulfill({ headers, contentType: 'application/pdf', body: pdf }),
  );
  await platform.change<ContentItemReply>('content-item', ({ item }) => {
    item.text = ['winter', 'wine.PDF', 'broken.pdf']
      .map((name) => `<p><b class="big menu ${address(name)}">${name}</b></p>`)
      .join('');
  });
  await guest.opensTheApp('/#/content/show/farm');
  const sheet = page.locator('ion-modal');
  const close = () => sheet.getByRole('button', { name: 'Закрыть' }).tap();

  await page.getByText('winter').tap();
  await expect(sheet.getByRole('heading', { name: 'Меню' })).toBeVisible();
  await sheet.frameLocator('iframe').getByText('Winter').tap();
  await close();
  await expect(sheet).toHaveCount(0);

  await page.getByText('wine.PDF').tap();
  const sheetOfPaper = sheet.getByRole('img', { name: 'Страница 1' });
  // A page of 300 by 400 across a screen 390 wide is 390 * 4 / 3 = 520 high.
  await expect.poll(async () => (await sheetOfPaper.boundingBox())?.height).toBeCloseTo((390 * 4) / 3, 0);
  const document = sheet.locator('.page');
  await document.evaluate((element) => (element.scrollTop = 300));
  // In a document scrolled down by 300, a pull must not carry the sheet away: close() still needs
  // its button.
  await guest.pullsDown(document);
  await close();
  await expect(sheet).toHaveCount(0);

  await page.getByText('broken.pdf').tap();
  // This name got HTML instead of a PDF, so it cannot be drawn, and the sheet offers the browser.
  const [other] = await Promise.all([
    page.waitForEvent('popup'),
    sheet.getByRole('button', { name: 'Открыть в браузере' }).tap(),
  ]);
  await expect(other).toHaveURL(address('broken.pdf'));
  await close();
  await expect(sheet).toHaveCount(0);

  // The same wine.PDF opened a moment ago. With the worker script blocked, it must end in the
  // offer of the browser too.
  await context.route('**/worker-*.js', (route) => route.abort());
  await page.getByText('wine.PDF').tap();
  await expect(sheet.getByRole('button', { name: 'Открыть в браузере' })).toBeVisible();
});

test('a phone opens documents whose server lets no page read them', async ({ guest, platform, page }) => {
  // An init script runs before the scripts of the page, so Capacitor finds this bridge when it
  // starts. The function is sent to the browser as text and cannot see pdf, which is therefore
  // passed as an argument.
  await page.addInitScript((content) => {
    const methods = [{ name: 'get', rtype: 'promise' }];
    const keyboard = { name: 'Keyboard', methods: [{ name: 'addListener' }] };
    Object.assign(window, {
      CapacitorCustomPlatform: { name: 'android', plugins: {} },
      Capacitor: {
        PluginHeaders: [keyboard, { name: 'CapacitorHttp', methods }],
        nativeCallback: () => 'silent',
        // The document travels as base64. btoa accepts only characters up to code 255, so pdf has
        // to stay plain ASCII. No route answers for the host in this test, which leaves the bridge
        // as the source.
        nativePromise: async () => ({ data: btoa(content) }),
      },
    });
  }, pdf);
  await platform.change<ContentItemReply>('content-item', ({ item }) => {
    item.text = '<b class="big menu https://papers.example/wine.pdf">Карта вин</b>';
  });
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  await guest.opensTheApp('/#/content/show/farm');
  await page.getByText('Карта вин').tap();
  await expect(page.getByRole('img', { name: 'Страница 3' })).toBeAttached();
});

test('a buyer sees what the partners of the café offer', async ({ guest, platform, page }) => {
  await guest.isLoggedIn();
  await guest.opensTheApp();
  const opensThePage = async () => {
    await page.locator('ion-menu-button').first().tap();
    await page.getByText('Друзья «Фенека»').tap();
  };

  // Who closes it before the answer hears nothing of a failure.
  const asUsual = await platform.refuse('cross-url', { json: { success: false } });
  const answer = await platform.hold('cross-url');
  await opensThePage();
  await page.getByRole('button', { name: 'Закрыть' }).tap();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await answer();
  // The usual answer returns only after the refused one has been let through, so the late failure
  // really reaches the app. An alert left by it would lie in the way of the second opening.
  await asUsual();

  await opensThePage();
  const offer = page.frameLocator('ion-modal iframe').getByText('Книжный «Переплёт»');
  await expect(offer).toBeVisible();
  // This runs inside the frame. The browser throws a SecurityError when a sandboxed frame tries to
  // navigate the top window, and evaluate passes that on as a rejection.
  const leave = () => void (window.top!.location.href = '/outside/taxi');
  await expect(offer.evaluate(leave), 'No page takes the place of the app').rejects.toThrow(/SecurityError/);
});
