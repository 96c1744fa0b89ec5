import { expect, test as base, type Locator, type Page, type Request, type Route } from '@playwright/test';
import type { Scenario } from '../local-platform/api/scenarios.ts';
import { endpoints, type Endpoint } from '../src/app/core/api/endpoints.ts';
import type { StatefullItems } from '../src/app/core/records/cart.ts';
import { type Brand, organizations, ownBrand } from '../src/app/core/deployment/organizations.ts';

export { expect };

/**
 * Tests tell what happens to a guest with a phone of their own, and what the phone says to the platform meanwhile:
 *
 *     test('the menus come even when the choices on the server are lost', async ({ guest, platform, page }) => {
 *       await guest.isLoggedIn();
 *       await platform.refuse('get-state', 500);
 *       await guest.opensTheApp();
 *       await expect(page.locator('app-bottom-menu')).toBeVisible();
 *       expect(platform.bodies('main-menu')).toEqual([{}, {}]);
 *     });
 */
export const test = base.extend<{ guest: Guest; platform: Platform }>({
  page: async ({ page }, use) => {
    await waitForRisingSheets(page);
    await use(page);
  },
  guest: async ({ page }, use) => use(new Guest(page)),
  platform: [
    async ({ page }, use) => {
      const failures: Error[] = [];
      page.on('pageerror', (failure) => failures.push(failure));
      await use(new Platform(page));
      await page.unrouteAll({ behavior: 'ignoreErrors' });
      expect(failures, 'Failures that no code of the app handles').toEqual([]);
    },
    { auto: true },
  ],
});

/**
 * Whatever a test does next waits until sheets and dialogs have come up, as guests do: one that is still rising doesn't
 * close, and on a busy machine a tap that is aimed at what moves arrives beside it.
 */
async function waitForRisingSheets(page: Page) {
  await page.addInitScript(() => {
    for (const kind of ['Modal', 'Alert', 'Popover']) {
      const mark = (isRising: boolean) => (event: Event) =>
        (event.target as Element).toggleAttribute('data-rising', isRising);
      document.addEventListener(`ion${kind}WillPresent`, mark(true));
      document.addEventListener(`ion${kind}DidPresent`, mark(false));
    }
  });
  await page.addLocatorHandler(page.locator('[data-rising]').first(), async () => {});
}

const proxyPath = '/api/public/v1/proxy/';

/** The buyer whom the local platform knows on every device. */
const demoPhone = '79991234567';

export class Guest {
  private readonly page: Page;
  private brand: Brand = ownBrand;

  constructor(page: Page) {
    this.page = page;
  }

  /** The phone has the app of another brand. Before anything else. */
  async hasTheAppOf(brand: Brand) {
    this.brand = brand;
    const isStartPage = ({ pathname }: URL) => pathname === '/';
    await this.page.route(isStartPage, async (route) => {
      const response = await route.fetch();
      const startPage = await response.text();
      const body = startPage
        .replaceAll(organizations[ownBrand], organizations[brand])
        // The card is the one brand's, too.
        .replace(/window\.BRAND_CARDS = .*/, '');
      await route.fulfill({ response, body });
    });
  }

  async opensTheApp(address = '/') {
    await this.page.goto(address);
  }

  /** The phone's clock stands still: with each quarter of an hour another time is the next for an order, and the app asks. */
  async hasTimeToOrder() {
    await this.page.clock.setFixedTime(new Date());
  }

  /** What the café has put on its main page, and the menu below it. */
  async seesTheMainPage() {
    await expect(this.page.getByRole('button', { name: 'Завтрак весь день' })).toBeVisible();
    await expect(this.page.locator('app-main').getByRole('navigation', { name: 'Разделы' })).toBeVisible();
  }

  /** The phone knows the app from an earlier day. */
  async hasBeenHere() {
    await this.opensTheApp();
    await this.seesTheMainPage();
    for (const reply of ['"app_settings"', '"blocks"', '"side_menu"']) {
      await expect.poll(() => this.storedWith(reply)).not.toEqual([]);
    }
  }

  /** On the darkened page above it. While a sheet rises, that does nothing. */
  async tapsBesideTheSheet() {
    await expect(this.page.locator('[data-rising]')).toHaveCount(0);
    await this.page.touchscreen.tap(195, 10);
  }

  /** Pulls a sheet down with a finger, as one does to close it. */
  async swipesAway(sheet: Locator) {
    // It follows a finger once it is up. That is also when its handle is hidden from screen readers.
    await sheet.locator('.modal-handle[aria-hidden]').waitFor({ state: 'attached' });
    await this.pullsDown(sheet.locator('.modal-wrapper'));
  }

  /** From its upper edge to the lower one of the screen. */
  async pullsDown(element: Locator) {
    // Only what has stopped moving can be taken hold of.
    await element.hover({ trial: true });
    const box = await element.boundingBox();
    if (!box) throw new Error('There is nothing to pull');
    const x = box.x + box.width / 2;
    await this.page.mouse.move(x, box.y + 10);
    await this.page.mouse.down();
    await this.page.mouse.move(x, this.page.viewportSize()?.height ?? 0, { steps: 10 });
    await this.page.mouse.up();
  }

  /** Sets the café up in another way, for this guest only. Before the app is opened. */
  async visits(...scenarios: Scenario[]) {
    await this.page.request.get(`/local-platform/scenario?use=${scenarios.join(',')}`);
  }

  /** The phone has been logged in on an earlier day. Before the app is opened. */
  async isLoggedIn(phone = demoPhone) {
    const token = await this.isLoggedInElsewhere(phone);
    await this.hasStored({ token, isClientBuyerLogin: 'true' });
    // The login has left it: numbers are shown in its form. It belongs to no organisation.
    const country = { code: 'RU', name: 'Россия', phone_code: '7', mask: '+7 (***) ***-**-**' };
    await this.page.evaluate((text) => localStorage.setItem('country', text), JSON.stringify(country));
  }

  /** Gives the token of another device of the same buyer. */
  async isLoggedInElsewhere(phone = demoPhone): Promise<string> {
    const token = crypto.randomUUID();
    const reply = await this.page.request.post(`${proxyPath}auth-login`, {
      headers: { Authorization: token },
      data: { phone, code: '1234' },
    });
    expect(await reply.json()).toEqual({ success: true });
    return token;
  }

  /** The platform ends the login of this phone; the phone doesn't know yet. */
  async isLoggedOutByThePlatform() {
    const token = String(await this.stored('token'));
    await this.page.request.post(`${proxyPath}logout`, { headers: { Authorization: token } });
  }

  /** The platform has kept these order choices for the phone. After the login, before the app is opened. */
  async hasChosen(items: StatefullItems) {
    const headers = { Authorization: String(await this.stored('token')) };
    await this.page.request.post(`${proxyPath}set-state`, { headers, data: { items } });
  }

  /** What the platform has kept. */
  async choices(): Promise<StatefullItems> {
    const headers = { Authorization: String(await this.stored('token')) };
    return (await this.page.request.get(`${proxyPath}get-state`, { headers })).json();
  }

  /**
   * Settings that an earlier run has left on the phone. Before the app is opened. Older versions began their names in
   * other ways.
   */
  async hasStored(settings: Record<string, string>, prefix = this.prefix) {
    // Any page of the same origin will do, and this one is small.
    await this.page.goto('/api/public/probe');
    const entries = Object.entries(settings).map(([name, value]) => [prefix + name, value]);
    await this.page.evaluate(
      (entries) => entries.forEach(([key, value]) => localStorage.setItem(key, value)),
      entries,
    );
  }

  /** What the phone keeps under a key. Settings of the organisation are found without its prefix. */
  stored(key: string): Promise<string | null> {
    return this.page.evaluate(
      ([plain, prefixed]) => localStorage.getItem(plain) ?? localStorage.getItem(prefixed),
      [key, this.prefix + key],
    );
  }

  /** The keys of everything on the phone in which a text occurs. */
  storedWith(text: string): Promise<string[]> {
    return this.page.evaluate(
      (text) => Object.keys(localStorage).filter((key) => localStorage.getItem(key)?.includes(text)),
      text,
    );
  }

  /** Settings of the organisation stand under keys that begin with this. */
  private get prefix(): string {
    return `${organizations[this.brand]}_`;
  }
}

interface Heard {
  endpoint: Endpoint;
  body: unknown;
  /** Who the phone says it is. */
  token: string | undefined;
  /** The app asks through the platform's proxy, and directly when the proxy fails. */
  way: 'proxy' | 'direct';
}

/** An HTTP status, a lost connection, or a reply that is not what the app has asked for. */
type Trouble = number | 'no connection' | { json: object } | { body: string };

/** Ends what a test has arranged: from now on the platform answers as usual. */
type AsUsualAgain = () => Promise<void>;

class Platform {
  /** All requests of the app, in their order. */
  readonly heard: Heard[] = [];
  private readonly page: Page;

  constructor(page: Page) {
    this.page = page;
    page.on('request', (request) => this.listen(request));
  }

  requests(endpoint: Endpoint): Heard[] {
    return this.heard.filter((request) => request.endpoint === endpoint);
  }

  bodies(endpoint: Endpoint): unknown[] {
    return this.requests(endpoint).map(({ body }) => body);
  }

  /** From now on something goes wrong with an endpoint, or with all of them. */
  refuse(what: Endpoint | 'everything', trouble: Trouble): Promise<AsUsualAgain> {
    return this.route(what, async (route) => {
      if (trouble === 'no connection') return route.abort();
      await route.fulfill(typeof trouble === 'number' ? { status: trouble } : trouble);
    });
  }

  /** Lets a test rewrite the replies of an endpoint. */
  change<Reply extends object>(endpoint: Endpoint, change: (reply: Reply) => void): Promise<AsUsualAgain> {
    return this.route(endpoint, async (route) => {
      const response = await route.fetch();
      const reply = (await response.json()) as Reply;
      change(reply);
      await route.fulfill({ response, json: reply });
    });
  }

  /** Answers nothing until the returned function is called. That ends when the page has drawn what the answers say. */
  async hold(what: Endpoint | 'everything'): Promise<AsUsualAgain> {
    let release!: () => void;
    const released = new Promise<void>((resolve) => (release = resolve));
    const held: Request[] = [];
    await this.route(what, async (route) => {
      held.push(route.request());
      await released;
      await route.fallback();
    });
    return async () => {
      release();
      await Promise.all(held.map((request) => request.response()));
      await this.page.evaluate(
        () => new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn))),
      );
    };
  }

  private async route(
    what: Endpoint | 'everything',
    answer: (route: Route) => Promise<void>,
  ): Promise<AsUsualAgain> {
    const matches = (url: URL) => (what === 'everything' ? isForPlatform(url) : endpointAt(url) === what);
    await this.page.route(matches, answer);
    return () => this.page.unroute(matches);
  }

  private listen(request: Request) {
    const url = new URL(request.url());
    const endpoint = endpointAt(url);
    if (!endpoint) return;
    this.heard.push({
      endpoint,
      // Pictures come as forms.
      body: request.headers()['content-type']?.startsWith('multipart/') ? undefined : request.postDataJSON(),
      token: request.headers()['authorization'],
      way: url.pathname.startsWith(proxyPath) ? 'proxy' : 'direct',
    });
  }
}

const isForPlatform = (url: URL) => url.pathname.startsWith('/api/') || endpointAt(url) !== undefined;

function endpointAt({ pathname }: URL): Endpoint | undefined {
  const name = pathname.startsWith(proxyPath) ? pathname.slice(proxyPath.length) : pathname.slice(1);
  return Object.hasOwn(endpoints, name) ? (name as Endpoint) : undefined;
}
