/*
 * Drives the app in a browser and checks what its main page makes of the platform's answers:
 * blocks, card, sliders, pulls to refresh, and a start with the catalogue instead. A test usually
 * bends a reply through `platform`, lets `guest` open the app and then looks at the page, so a
 * change has to be in place before the request that should get it. Pulls come from the `finger`
 * fixture, which sends touch events over a DevTools session and so needs a Chromium browser.
 * Expectations on locators retry until they hold, so a check that something is absent means little
 * until something else has come.
 */
import type { CDPSession, Page } from '@playwright/test';
import type { SwiperContainer } from 'swiper/element';
import type { BuyerInfo } from '../src/app/core/records/buyer.ts';
import type {
  BalanceBlockParams,
  MainPageBlock,
  MainPageReply,
  SliderBlock,
  SliderWishes,
} from '../src/app/core/records/main-page.ts';
import { expect, test as base } from './guest.ts';

/** A finger that pulls the page down. */
class Finger {
  private readonly devTools: CDPSession;

  constructor(devTools: CDPSession) {
    this.devTools = devTools;
  }

  /**
   * Sends raw touch events, because Playwright's own touchscreen can tap but not drag. The finger
   * lands at 300 and moves in steps of 20 from 310: a distance of 100 gives six moves, the last at
   * 410, and 300 gives sixteen, the last at 610. With `touchCancel` the browser takes the touch
   * away instead of the guest lifting the finger.
   */
  async pulls(distance: number, end: 'touchEnd' | 'touchCancel' = 'touchEnd') {
    const x = 195;
    await this.devTools.send('Input.dispatchTouchEvent', {
      type: 'touchStart',
      touchPoints: [{ x, y: 300 }],
    });
    for (let y = 310; y <= 310 + distance; y += 20) {
      await this.devTools.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x, y }] });
    }
    // The protocol wants an empty list of points for both ways to end a touch.
    await this.devTools.send('Input.dispatchTouchEvent', { type: end, touchPoints: [] });
  }
}

/**
 * A test that names `finger` gets a new one, tied to its own page; tests that don't name it open
 * no session.
 */
const test = base.extend<{ finger: Finger }>({
  finger: async ({ page }, use) => use(new Finger(await page.context().newCDPSession(page))),
});

const circle = (page: Page) => page.locator('app-refresher');

// Five blocks are sent and three are expected: the card moves from second place to the top, while
// the slider in `catalog` mode and the unknown type leave nothing behind, not even an empty
// element.
test('blocks stand in the order of the platform, the card above them', async ({ guest, platform, page }) => {
  await guest.isLoggedIn();
  await platform.change<MainPageReply>('main-page', (reply) => {
    // The double cast lets a type through that `MainPageBlock` doesn't know, as a newer platform
    // might send one.
    const unknown = { type: 'hologram' } as unknown as MainPageBlock;
    reply.profile_filled = false;
    reply.fill_profile_message = 'Расскажите о себе';
    reply.blocks = [
      { type: 'text', text_content: { text: 'Осеннее меню' } },
      { type: 'balance' },
      { type: 'slider', slider_options: { show_slider_mode: 'catalog' } },
      { type: 'widget', widget_hash: 'autumn' },
      unknown,
    ];
  });
  await guest.opensTheApp();
  await expect(page.getByText('Осеннее меню')).toBeVisible();
  const blocks = page.locator('#main-page-content > *');
  await expect(blocks).toHaveCount(3);
  await expect(blocks.nth(0)).toHaveId('main-page-block-balance');
  await expect(blocks.nth(1)).toHaveText('Осеннее меню');
  // The 3 is the widget's index in the reply (text 0, balance 1, slider 2, widget 3), although it
  // stands at index 2 on the page.
  await expect(blocks.nth(2).locator('#main-page-block-widget3')).toBeAttached();

  const invitation = page.getByRole('button', { name: 'Расскажите о себе' });
  // Gives the top edge, not the extent. It grows downwards, so the smaller value belongs to the
  // element higher up.
  const heightOf = async (element: typeof invitation) => (await element.boundingBox())?.y ?? 0;
  expect(await heightOf(invitation)).toBeLessThan(await heightOf(blocks.nth(0)));
  await invitation.tap();
  await expect(page).toHaveURL(/\/profile\/view#info$/);
});

test('a text of the brand is shown as it was written, and runs nothing', async ({
  guest,
  platform,
  page,
}) => {
  await platform.change<MainPageReply>('main-page', (reply) => {
    // Each piece has its check below: the styles must work inside the text, the frame must load
    // and the link must open. Both handlers would create a global `broken`, the one of the picture
    // without any tap, since `none:` can't be loaded.
    const text = `<style>h2, button { letter-spacing: 3px } a { position: fixed; top: 500px }</style>
      <button>Печём сами</button>
      <h2 onclick="broken = 1">Рецепт</h2><img src="none:" onerror="broken = 1">
      <a href="/api/public/probe">Читать</a><iframe src="https://video.example/7"></iframe>`;
    reply.blocks = [
      { type: 'text', text_content: { text }, style: { customCss: '.element h2 { color: rgb(1, 2, 3) }' } },
    ];
  });
  // Answers the frame without a network. The charset has to be named, or the Cyrillic word might
  // be read in another encoding and not be found.
  await page.route('https://video.example/**', (route) =>
    route.fulfill({ contentType: 'text/html; charset=utf-8', body: '<p>Фильм</p>' }),
  );
  await guest.opensTheApp();
  const heading = page.getByRole('heading', { name: 'Рецепт' });
  // Gives the `onclick` of the heading its chance to run before `broken` is looked for.
  await heading.tap();
  await expect(heading).toHaveCSS('color', 'rgb(1, 2, 3)');
  await expect(heading).toHaveCSS('letter-spacing', '3px');
  // The same rule must reach this button and miss the ones of the bottom menu, which are plain
  // `button` elements too.
  await expect(page.getByRole('button', { name: 'Печём сами' })).toHaveCSS('letter-spacing', '3px');
  await expect(page.locator('app-bottom-menu button').first()).not.toHaveCSS('letter-spacing', '3px');
  await expect(page.frameLocator('main-page-block-text iframe').getByText('Фильм')).toBeVisible();
  const link = page.getByRole('link', { name: 'Читать' });
  await expect(link).toBeInViewport();
  // The wait for the popup has to begin before the tap, or a popup that opens quickly would be
  // missed.
  const [outside] = await Promise.all([page.waitForEvent('popup'), link.tap()]);
  await expect(outside).toHaveURL(/probe$/);
  // An assignment to an undeclared name in an inline handler makes a property of `window`, so one
  // look covers the heading and the picture.
  expect(await page.evaluate(() => 'broken' in window)).toBe(false);
  await expect(page).toHaveURL(/main$/);
});

test('the styles of a block stay in it, and an empty one is the usual one', async ({
  guest,
  platform,
  page,
}) => {
  await platform.change<MainPageReply>('main-page', (reply) => {
    // `.element` means the block itself, which is why the opacity is expected on the block's host
    // element. The other two rules name things that also exist outside the block and must not get
    // there.
    const customCss =
      '.element { opacity: 0.5 } button { color: rgb(1, 2, 3) !important } app-bottom-menu { display: none }';
    const button0 = { title: 'В меню', action: 'catalog' };
    // The type knows a missing height but not `null`; the cast sends it all the same, and the
    // button must then have its usual 44 pixels.
    const style = { customCss, buttonHeight: null as unknown as undefined };
    reply.blocks = [{ type: 'image_with_buttons', image_param: { width: 4, height: 3 }, button0, style }];
  });
  await guest.opensTheApp();
  const button = page.getByRole('button', { name: 'В меню' });
  await expect(button).toHaveCSS('color', 'rgb(1, 2, 3)');
  await expect(page.locator('main-page-block-image-with-buttons')).toHaveCSS('opacity', '0.5');
  expect((await button.boundingBox())?.height).toBe(44);
  const menu = page.locator('app-main').getByRole('navigation', { name: 'Разделы' });
  // A role locator passes over hidden elements, so this also fails if the menu has vanished, not
  // just if its buttons have taken the colour.
  await expect(menu.getByRole('button').first()).not.toHaveCSS('color', 'rgb(1, 2, 3)');
});

test('a pull refreshes the page once', async ({ guest, platform, page, finger }) => {
  await guest.isLoggedIn();
  await guest.hasBeenHere();
  await expect(page.getByText('540', { exact: true })).toBeVisible();
  // The page still shows 540, so 777 can appear only through a new request.
  await platform.change<MainPageReply>('main-page', (reply) => (reply.card = { balance_present: 777 }));
  // Forgets the requests made while the app was opening; the counts below begin from nothing.
  platform.heard.length = 0;

  // The first pull is too short and the second, though long enough, is cancelled. Neither may ask
  // the platform for anything.
  await finger.pulls(100);
  await finger.pulls(300, 'touchCancel');
  await expect(circle(page)).toBeHidden();
  expect(platform.requests('main-page')).toEqual([]);

  await finger.pulls(300);
  await expect(page.getByText('777')).toBeVisible();
  await expect(circle(page)).toBeHidden();
  // One request in all since the log was emptied, so a pull with many moves doesn't ask many
  // times.
  expect(platform.bodies('main-page')).toEqual([{}]);

  await platform.refuse('main-page', 500);
  await finger.pulls(300);
  // Waits for the circle to appear first; otherwise the next line could pass before the refresh
  // has even begun. After the failure the old sum has to stay.
  await expect(circle(page)).toBeVisible();
  await expect(circle(page)).toBeHidden();
  await expect(page.getByText('777')).toBeVisible();
});

test('the circle goes back from where the guest has let it go', async ({ guest, page, finger, context }) => {
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  const devTools = await context.newCDPSession(page);
  await devTools.send('Animation.enable');
  // At rate 0 transitions stand still at their first frame. That keeps the short way back in view
  // long enough to be looked at, and it must be set before the pull.
  await devTools.send('Animation.setPlaybackRate', { playbackRate: 0 });
  await finger.pulls(100);
  await expect(page.locator('.pull-to-refresh--aborting')).toBeAttached();
  // A computed transform ends with the vertical shift: `matrix(1, 0, 0, 1, 0, 0)` would mean that
  // the circle has jumped to its place of rest instead of starting from under the finger.
  await expect(circle(page)).not.toHaveCSS('transform', /, 0\)$/);
});

test('a pull refreshes the profile, too, or says that it didn’t', async ({
  guest,
  platform,
  page,
  finger,
  context,
}) => {
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/profile/view');
  await expect(page.locator('tmq-default-profile')).toContainText('Анна');
  await platform.change<BuyerInfo>('buyer-info', (reply) => (reply.name = 'Ольга'));
  await finger.pulls(300);
  await expect(page.locator('tmq-default-profile')).toContainText('Ольга');
  await expect(circle(page)).toBeHidden();

  const notice = page.getByText('Профиль не обновился');
  // First way to fail: the request doesn't get out at all. A later pull that succeeds must take
  // the notice away again.
  await context.setOffline(true);
  await finger.pulls(300);
  await expect(notice).toBeVisible();
  await expect(circle(page)).toBeHidden();
  await context.setOffline(false);
  await finger.pulls(300);
  await expect(notice).toHaveCount(0);
  await expect(circle(page)).toBeHidden();

  // Second way to fail: the platform answers, but with an error. The name that was loaded before
  // has to stay on the page.
  const asUsual = await platform.refuse('buyer-info', 500);
  await finger.pulls(300);
  await expect(notice).toBeVisible();
  await expect(page.locator('tmq-default-profile')).toContainText('Ольга');
  await expect(circle(page)).toBeHidden();
  await asUsual();
  // Saving the data must remove the notice as well, without another pull. The refusal is lifted
  // before that.
  await page.getByRole('button', { name: 'Мои данные и история' }).tap();
  await page.getByRole('button', { name: 'Сохранить' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await expect(notice).toHaveCount(0);
});

test('a slider that takes the place of another one slides in its own way', async ({
  guest,
  platform,
  page,
  finger,
}) => {
  // The wishes are spread last, so they win over the defaults. Two slides give even the wide
  // slider somewhere to slide.
  const slider = (name: string, wishes: SliderWishes): SliderBlock => ({
    type: 'slider',
    slider_options: { show_slider_mode: 'all', ...wishes },
    slider_content: [{ title: name }, { title: 'Ещё один' }],
  });
  const blocks = [slider('Широкий', {}), slider('Узкий', { slides_per_view: '2' })];
  await platform.change<MainPageReply>('main-page', (reply) => (reply.blocks = blocks));
  await guest.opensTheApp();
  await expect(page.locator('.swiper-slide-active')).toHaveCount(2);

  // Reverses in place the very array that was put into the reply, so the next answer has the new
  // order without another `platform.change`.
  blocks.reverse();
  await finger.pulls(300);
  const pictures = page.locator('.swiper-slide-active').getByRole('button');
  await expect(pictures.first()).toHaveAccessibleName('Узкий');
  // Two slides share the width of 390, which makes 195 for each; the other slider shows one and
  // gives it the full 390. Had a slider kept the settings of its predecessor, the widths would be
  // swapped.
  await expect(pictures.first()).toHaveCSS('width', '195px');
  await expect(pictures.last()).toHaveCSS('width', '390px');
});

test('slides that change by themselves rest below another page, and go on when the guest is back', async ({
  guest,
  platform,
  page,
}) => {
  const block: SliderBlock = {
    type: 'slider',
    slider_options: { show_slider_mode: 'all', autoplay: { delay: 100 }, loop: true },
    slider_content: [{ title: 'Первый' }, { title: 'Второй' }, { title: 'Третий' }],
  };
  await platform.change<MainPageReply>('main-page', (reply) => (reply.blocks = [block]));
  await guest.opensTheApp();
  const slider = page.locator('swiper-container');
  // Reads the state from the Swiper instance that the custom element carries as `swiper`.
  const isPlaying = () =>
    slider.evaluate(({ swiper }: SwiperContainer) => swiper.autoplay.running as boolean);
  await expect(page.locator('.swiper-slide-active')).toBeVisible();
  await expect.poll(isPlaying).toBe(true);

  // The page goes in the middle of a change.
  await slider.evaluate(
    ({ swiper }: SwiperContainer) =>
      new Promise<void>((resolve) => {
        // The class, which Ionic gives to a page lying below another, is set inside the event
        // handler. Set from the test after a round trip, it could come when the transition is
        // already over.
        swiper.once('slideChangeTransitionStart', () => {
          document.querySelector('app-main')?.classList.add('ion-page-hidden');
          resolve();
        });
      }),
  );
  await expect.poll(isPlaying).toBe(false);
  // A finger that has held the slides until now lets them go.
  await slider.evaluate(({ swiper }: SwiperContainer) => void swiper.slideNext());
  await page.locator('app-main').evaluate((main) => main.classList.remove('ion-page-hidden'));
  // Each expectation waits for its title, so it doesn't matter where the slides had stopped.
  // Seeing the three in turn proves that they move again and don't stay on one.
  for (const title of ['Первый', 'Второй', 'Третий']) {
    await expect(page.locator('.swiper-slide-active').getByRole('button')).toHaveAccessibleName(title);
  }
});

test('slides that wait for their code stand where they will slide', async ({ guest, page }) => {
  // The executor of a promise runs at once, so `comes` is set before anyone can call it; the `!`
  // tells the compiler so.
  let comes!: () => void;
  const code = new Promise<void>((resolve) => (comes = resolve));
  // Holds back the script of the slides until `comes` is called. The route must exist before the
  // app opens.
  await page.route('**/slide-elements-*', async (route) => {
    await code;
    await route.continue();
  });
  await guest.opensTheApp();
  // The second slide tells more than the first, as its place also depends on the width of the one
  // before it.
  const slide = page.locator('main-page-block-image-slider swiper-slide').nth(1);
  const before = await slide.boundingBox();
  comes();
  // Swiper sets this class when it takes over, so the second measurement isn't made too early.
  await expect(page.locator('.swiper-slide-active')).toBeVisible();
  expect(await slide.boundingBox()).toEqual(before);
});

test('slides that change by themselves begin anew after the last one, whatever the guest does while it comes', async ({
  guest,
  platform,
  page,
}) => {
  const block: SliderBlock = {
    type: 'slider',
    slider_options: { show_slider_mode: 'all', autoplay: { delay: 100 } },
    slider_content: [{ title: 'Первый' }, { title: 'Второй' }],
  };
  await platform.change<MainPageReply>('main-page', (reply) => (reply.blocks = [block]));
  await guest.opensTheApp();
  const slider = page.locator('swiper-container');
  /** Begins to take its place. */
  const lastComes = () =>
    slider.evaluate(
      ({ swiper }: SwiperContainer) =>
        new Promise<void>((resolve) => {
          // Uses `on` rather than `once`, because the next transition may lead to the first slide.
          // Resolving again later does nothing.
          swiper.on('slideChangeTransitionStart', () => swiper.isEnd && resolve());
        }),
    );
  const first = page.locator('.swiper-slide-active').getByRole('button', { name: 'Первый' });

  await lastComes();
  // A finger holds it for a moment.
  await slider.evaluate(async ({ swiper }: SwiperContainer) => {
    // Plays the events that Swiper sends for a touch. The hold of 300 ms is three times the delay,
    // so a change falls due while the finger is still there.
    swiper.emit('sliderFirstMove');
    await new Promise((resolve) => setTimeout(resolve, 300));
    swiper.emit('touchEnd');
  });
  await expect(first).toBeVisible();

  await lastComes();
  // The guest looks into another app.
  for (const state of ['hidden', 'visible']) {
    await page.evaluate((state) => {
      // An own property hides the getter of the prototype. It must be configurable, or the second
      // round could not define it again with the other value. The browser sends no event for this,
      // so it is dispatched by hand.
      Object.defineProperty(document, 'visibilityState', { value: state, configurable: true });
      Object.defineProperty(document, 'hidden', { value: state === 'hidden', configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, state);
  }
  await expect(first).toBeVisible();
});

test('a guest who comes back finds the slides in their place', async ({ guest, page }) => {
  await guest.opensTheApp();
  const slide = page.locator('main-page-block-image-slider swiper-slide').first();
  // Waits for a width of three digits, such as 390px, so that the slides have been laid out once
  // before the guest leaves.
  await expect(slide).toHaveCSS('width', /\d{3}/);
  await page.evaluate(() => (location.hash = '#/sale_point/list'));
  // The page must be gone from the document; otherwise going back would show the old one and
  // measure nothing new.
  await expect(page.locator('app-main')).toHaveCount(0);

  // Going back and measuring happen in one call inside the browser, since round trips to the test
  // would miss the first frames.
  const heights = await page.evaluate(async () => {
    const heights: number[] = [];
    history.back();
    while (heights.length < 10) {
      await new Promise(requestAnimationFrame);
      const slider = document.querySelector<HTMLElement>('main-page-block-image-slider');
      // Frames without a slider or without a height aren't counted; the loop ends after ten
      // measured ones.
      if (slider?.offsetHeight) heights.push(slider.offsetHeight);
    }
    return heights;
  });
  // One distinct height means that the slider had its final size from the first frame on which it
  // was seen.
  expect(new Set(heights).size).toBe(1);
});

test('without an answer the page says what is wrong, and the guest can try again', async ({
  guest,
  platform,
  page,
}) => {
  // A menu that arrives would make the page try once more by itself.
  await platform.refuse('main-menu', 500);
  // Just this refusal is lifted later; the menu stays refused, so it is the tap that brings the
  // blocks.
  const asUsualAgain = await platform.refuse('main-page', 500);
  await guest.opensTheApp();
  await expect(page.getByRole('main')).toContainText('Проверьте стабильность подключения');
  await asUsualAgain();
  await page.getByRole('main').getByRole('button', { name: 'Обновить' }).tap();
  await expect(page.getByRole('button', { name: 'Завтрак весь день' })).toBeVisible();
});

test('a page on which the brand has laid out nothing complains about nothing', async ({
  guest,
  platform,
  page,
}) => {
  // An empty list is an answer, not a failure to get one.
  await platform.change<MainPageReply>('main-page', (reply) => (reply.blocks = []));
  await guest.opensTheApp();
  // Waits for the page to stand, because the next line would also pass on one that hasn't loaded.
  await expect(page.getByRole('navigation', { name: 'Разделы' })).toBeVisible();
  await expect(page.getByText('Проверьте стабильность подключения')).toHaveCount(0);
});

test('the title leaves room for the city, and stays at its height after a login', async ({ guest, page }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  const bar = page.locator('app-main ion-toolbar');
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  const heightForGuests = (await bar.boundingBox())?.height;

  await guest.isLoggedIn();
  await guest.visits('several-cities');
  await guest.opensTheApp();
  await page.getByText('Казань').tap();
  await page.getByRole('button', { name: 'Выбрать' }).tap();
  const city = await bar.getByRole('button', { name: 'Казань' }).boundingBox();
  const title = await bar.locator('ion-title').boundingBox();
  // The title may begin no further left than the city's right edge: a city at 10 that is 80 wide
  // puts the limit at 90.
  expect(title?.x).toBeGreaterThanOrEqual((city?.x ?? 0) + (city?.width ?? 0));
  expect((await bar.boundingBox())?.height).toBe(heightForGuests);
});

test('the card follows a login, also after the guest was on another page', async ({ guest, page }) => {
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  // Leaves the main page and returns before the login, so the card has to follow on a page that
  // was opened earlier.
  await page.getByRole('navigation').getByRole('button', { name: 'Меню' }).tap();
  await expect(page).toHaveURL(/category-list/);
  await page.goBack();
  await page.locator('app-main').getByRole('button', { name: 'Мой код' }).tap();
  await page.getByRole('textbox', { name: 'Введите номер телефона' }).pressSequentially('9991234567');
  await page.getByRole('button', { name: 'Далее' }).tap();
  await page.getByPlaceholder('_ _ _ _').fill('1234');
  await page.locator('#confirm-login-button').tap();

  await expect(page.getByText('Покажите код на кассе')).toBeVisible();
  await expect(page.locator('#order-code-modal-page-template img').first()).toBeVisible();
  await page.locator('app-order-code-page').getByRole('button', { name: 'Закрыть' }).tap();
  // Nothing is reloaded after the login; the sum must arrive on the page that was below the
  // sheets.
  await expect(page.locator('block-card-fennick')).toContainText('540');
});

for (const brand of ['talverin', 'tobrazel', 'volteka'] as const) {
  test(`the card of ${brand} has room for long names and sums on a narrow phone`, async ({
    guest,
    platform,
    page,
  }) => {
    await page.setViewportSize({ width: 320, height: 640 });
    // Runs before the page's own scripts on each load, when the root element may not be there yet,
    // hence the event. At 130% a root size of 16px becomes 20.8px, and sizes in `rem` grow along.
    await page.addInitScript(() =>
      addEventListener('DOMContentLoaded', () => (document.documentElement.style.fontSize = '130%')),
    );
    await guest.hasTheAppOf(brand);
    await guest.isLoggedIn();
    await platform.change<MainPageReply>('main-page', (reply) => {
      reply.name = 'Александра-Валентина Константинопольская';
      reply.group = 'Персонал ресторана 25%';
      // Keeps the other fields of the card and replaces the sum alone.
      reply.card = { ...reply.card, balance_total: 123456.78 };
    });
    await guest.opensTheApp();
    const card = page.locator(`block-card-${brand}`);
    await expect(card).toContainText('123456.78');
    // Playwright sends the source of the function to the browser, so `partsOutOfSight` may use its
    // argument and browser globals but nothing else from this module. The list it returns names
    // the culprits when the test fails.
    await expect.poll(() => card.evaluate(partsOutOfSight)).toEqual([]);
  });
}

/** Texts and pictures that are squeezed, covered by others or beyond the card's edges. */
function partsOutOfSight(card: Element): string[] {
  const edges = card.getBoundingClientRect();
  const isText = ({ nodeType, textContent }: Node) => nodeType === Node.TEXT_NODE && !!textContent?.trim();
  // Takes pictures and those `div` elements that hold text directly. A mere container is left out,
  // as its middle may rightly belong to something else.
  const parts = [...card.querySelectorAll('div, img:not([hidden])')].filter(
    (part) => part.matches('img') || [...part.childNodes].some(isText),
  );
  const isSeen = (part: Element) => {
    const { left, right, top, bottom, width } = part.getBoundingClientRect();
    // Asks what lies uppermost at the middle of the part: for one from 20 to 120 across and 10 to
    // 30 down, the point is (70, 20). The part itself or something inside it must be there.
    // Outside the viewport the answer is `null`, which counts as not seen.
    const uppermost = document.elementFromPoint((left + right) / 2, (top + bottom) / 2);
    return width > 8 && left >= edges.left && right <= edges.right && part.contains(uppermost);
  };
  return parts.filter((part) => !isSeen(part)).map((part) => part.textContent || part.outerHTML);
}

test('the catalogue is the first page of a brand that wants it so', async ({ guest, platform, page }) => {
  // The page's clock has to be taken over before the app opens, so that it can be set a day ahead
  // later.
  await page.clock.install();
  await guest.visits('catalog-first');
  // The first attempt fails, so the brand's first page must offer a retry instead of falling back
  // to the main page.
  const asUsualAgain = await platform.refuse('shop-root-category-list-page', 500);
  await guest.opensTheApp();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await asUsualAgain();
  await page.getByRole('button', { name: 'Обновить' }).tap();
  await expect(page).toHaveURL(/\/shop\/category-list$/);
  await expect(page.locator('ion-title')).toHaveText('Меню');
  await expect(page.locator('app-main')).toHaveCount(0);

  await page.clock.setSystemTime(Date.now() + 24 * 60 * 60 * 1000);
  // With nothing to be had from the platform, the categories must come from what the app has kept,
  // although a day has passed.
  await platform.refuse('everything', 'no connection');
  await page.reload();
  await expect(page).toHaveURL(/\/shop\/category-list$/);
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await expect(page.getByRole('button', { name: 'Пицца' }).first()).toBeVisible();
});

test('on the day a café begins with its catalogue, an open code stays above it', async ({
  guest,
  platform,
  page,
}) => {
  await guest.isLoggedIn();
  await guest.hasBeenHere();
  await guest.visits('catalog-first');
  // Holds the answer back, so the reloaded app begins with the main page it knows from the last
  // visit; calling `answer` lets the news about the catalogue through.
  const answer = await platform.hold('app-start');
  await page.reload();
  await page.locator('app-main').getByRole('button', { name: 'Мой код' }).tap();
  const code = page.locator('ion-modal', { hasText: 'Покажите код на кассе' });
  await expect(code.getByRole('img').first()).toBeVisible();
  await answer();
  await expect(page.locator('app-shop-category-list ion-title')).toHaveText('Меню');
  await expect(page.locator('app-main')).toHaveCount(0);
  // Checked last, once the page below has been replaced, as that is the moment at which the sheet
  // could be lost.
  await expect(code).toBeVisible();
});

/**
 * The wording of the payment button depends on its company: alone it is a code for the till,
 * beside the other one it is a way to pay by card.
 */
const offers: { params: BalanceBlockParams; buttons: string[] }[] = [
  { params: {}, buttons: [] },
  { params: { balance_card_payment_code: true }, buttons: ['Код для оплаты на кассе'] },
  {
    params: { balance_generate_code: true, balance_card_payment_code: true },
    buttons: ['Показать код', 'Оплатить картой'],
  },
];

for (const { params, buttons } of offers) {
  test(`the default card offers ${buttons.join(' and ') || 'no code'}`, async ({ guest, platform, page }) => {
    await guest.hasTheAppOf('ardvenko');
    await guest.isLoggedIn();
    await platform.change<MainPageReply>('main-page', (reply) => {
      reply.blocks = [{ type: 'balance', params }];
    });
    await guest.opensTheApp();
    const card = page.locator('block-card-default');
    await expect(card).toContainText('Баланс: 635');
    const offered = card.locator('.balance-button-block-new button');
    // A list makes this check the number and the order of the buttons too; an empty list demands
    // that there are none.
    await expect(offered).toHaveText(buttons);

    if (!buttons.length) return;
    // In both remaining cases the first button opens the code, whatever its title.
    await offered.first().tap();
    await expect(page.getByText('Покажите код на кассе')).toBeVisible();
    await expect(page.locator('#order-code-modal-page-template img').first()).toBeVisible();
    // The code for paying by card is asked for as well, behind the page.
    expect(platform.bodies('order-code-generate')).toContainEqual({ card_payment: false });
  });
}
