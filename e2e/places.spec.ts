/*
 * Leads a guest to a place for the order, a delivery address or a café, through sheets that lie on
 * top of each other. The class gathers the locators of these sheets and the steps that tests
 * share, and a fixture hands a fresh one to the tests that ask for it. Adding the first dish opens
 * the order's sheet, and its address row leads on to the lists. The tests follow a choice back to
 * that row, and into the platform's requests or the phone's storage. The last two tests look at
 * the café map outside an order and at the sheets on a wide screen.
 */
import type { Locator, Page } from '@playwright/test';
import type { SalePoint } from '../src/app/core/records/places.ts';
import { expect, test as base } from './guest.ts';

/** The sheets on the way to a place for the order. */
class Sheets {
  readonly params: Locator;
  readonly addresses: Locator;
  readonly newAddress: Locator;
  readonly cafes: Locator;
  private readonly page: Page;

  constructor(page: Page) {
    this.page = page;
    // Locators search when they are used, so they can be made here before a single sheet exists.
    this.params = page.locator('ion-modal', { hasText: 'Оформление заказа' });
    this.addresses = page.locator('ion-modal', { hasText: 'Выберите адрес' });
    // The heading tells this sheet from the list of addresses, which has a button with the same
    // words; searching for the text alone would match both.
    this.newAddress = page.locator('ion-modal', {
      has: page.getByRole('heading', { name: 'Добавить адрес' }),
    });
    this.cafes = page.locator('ion-modal', { has: page.getByPlaceholder('улица, название') });
  }

  /** Reads a dialog to its end. */
  async accept(text: string) {
    const dialog = this.page.getByRole('alertdialog');
    await expect(dialog).toContainText(text);
    await dialog.getByRole('button', { name: 'OK' }).tap();
    // Waiting until the dialog is gone keeps the next call from reading this one again.
    await expect(dialog).toHaveCount(0);
  }

  /** The first dish asks how the guest wants to have the order. */
  async open() {
    await this.page.goto('/#/shop/product-list/breakfast');
    await this.page.getByRole('button', { name: '350' }).tap();
  }

  place(name: string | RegExp) {
    // A row is found by what it shows at the moment: "Не указан" before a choice, the address or
    // café after it. The same method therefore opens a row and checks its result.
    return this.params.locator('app-address-row').getByRole('button', { name });
  }
}

const test = base.extend<{ sheets: Sheets }>({
  // Making the object opens nothing; a test calls open itself, after it has prepared the guest and
  // the platform.
  sheets: async ({ page }, use) => use(new Sheets(page)),
});

test.describe('a delivery address', () => {
  test('is chosen together with the café that delivers there, and is there again next time', async ({
    guest,
    platform,
    sheets,
  }) => {
    await guest.isLoggedIn();
    await sheets.open();
    await sheets.place('Не указан').tap();
    await sheets.addresses.getByRole('button', { name: 'Мясницкая' }).tap();
    await expect(sheets.addresses).toHaveCount(0);
    await expect(sheets.place('Москва, Мясницкая 15, кв. 42')).toBeVisible();
    // Other fields may stand beside the address in the same request.
    const address = { items: expect.objectContaining({ address_id: 101 }) };
    await expect.poll(() => platform.bodies('set-state')).toContainEqual(address);
    // A request without a body gives undefined from JSON.stringify, hence the question mark before
    // includes.
    const chosen = platform.heard.filter(({ body }) => JSON.stringify(body)?.includes('"address_id":101'));
    // The order matters: the café that delivers is looked up first, and the address goes to the
    // platform after that.
    expect(chosen.map(({ endpoint }) => endpoint)).toEqual(['get-nearest-sale-point', 'set-state']);

    // The next order knows only that it is to be delivered.
    await guest.hasChosen({ address_id: null });
    // Neither the platform's choice nor the stored cart names an address now, yet the row has to
    // show the last one again.
    await guest.hasStored({ cart: JSON.stringify({ products: {}, params: { orderType: { code: 10 } } }) });
    await sheets.open();
    await expect(sheets.place('Москва, Мясницкая 15, кв. 42')).toBeVisible();
  });

  test('is not taken where nobody delivers, and the guest reads why', async ({ guest, platform, sheets }) => {
    await guest.visits('payment-groups');
    await guest.isLoggedIn();
    await sheets.open();
    await sheets.place('Не указан').tap();
    await sheets.addresses.getByRole('button', { name: 'Малая Бронная' }).tap();
    await sheets.accept('Данная торговая точка не поддерживает доставку');
    // A refused address leaves no trace: it isn't remembered on the phone, and the next line
    // checks that no choice sent so far even has the field.
    expect(await guest.stored('lastDeliveryAddresses')).toBeNull();
    expect(JSON.stringify(platform.bodies('set-state'))).not.toContain('address_id');

    // A lost connection has its own message, and the list stays open, so the same address can be
    // tapped again once the line is back.
    const online = await platform.refuse('get-nearest-sale-point', 'no connection');
    await sheets.addresses.getByRole('button', { name: 'Мясницкая' }).tap();
    await sheets.accept('Проверьте стабильность подключения');
    await online();
    await sheets.addresses.getByRole('button', { name: 'Мясницкая' }).tap();
    await expect(sheets.place('Москва, Мясницкая 15, кв. 42')).toBeVisible();
  });

  test('that was just saved is there with the next try when the list after it is lost', async ({
    guest,
    platform,
    sheets,
    page,
  }) => {
    await guest.isLoggedIn();
    await sheets.open();
    await sheets.place('Не указан').tap();
    // The list has to be there before its requests are refused, or there would be no old entries
    // to keep.
    await expect(sheets.addresses.getByRole('button', { name: 'Мясницкая' })).toBeVisible();
    // The saving itself still gets through; what fails is the loading of the list after it.
    const online = await platform.refuse('shop-shipping-address-list', 'no connection');
    await sheets.addresses.getByRole('button', { name: 'Добавить адрес' }).tap();
    const map = page.locator('app-shop-delivery-address-map-add-modal');
    await map.getByLabel('Адрес').fill('покровка 5');
    await map.getByRole('button', { name: 'Сохранить' }).tap();
    await expect(sheets.addresses.getByText('Список не обновился')).toBeVisible();
    // The old entries stay usable beside the notice instead of giving way to an error.
    await expect(sheets.addresses.getByRole('button', { name: 'Мясницкая' })).toBeVisible();
    await online();
    await sheets.addresses.getByRole('button', { name: 'Обновить' }).tap();
    await expect(sheets.addresses.getByRole('button', { name: 'Покровка' })).toBeVisible();
    await expect(sheets.addresses.getByText('Список не обновился')).toBeHidden();
  });

  test('is made of the city and the street that the till knows', async ({
    guest,
    platform,
    sheets,
    page,
  }) => {
    await guest.visits('pos-lists');
    await guest.isLoggedIn();
    await sheets.open();
    await sheets.place('Не указан').tap();
    await sheets.addresses.getByRole('button', { name: 'Добавить адрес' }).tap();

    const cities = sheets.newAddress.getByRole('combobox', { name: 'Выберите город' });
    const streets = sheets.newAddress.getByRole('combobox', { name: 'Выберите улицу' });
    await cities.tap();
    await page.getByRole('option', { name: 'Казань' }).tap();
    // Waits until the open list holds something other than the two cities. Refusing the streets
    // earlier could hit the request for Казань instead of the one for Москва.
    await expect(page.getByRole('option').first()).not.toHaveText(/Казань|Москва/);
    const online = await platform.refuse('iiko-street-list', 'no connection');
    await cities.tap();
    await expect(page.getByRole('option', { name: 'Москва' })).toBeVisible();
    // The second city is chosen by keyboard alone: the arrow moves the focus from the field to the
    // option, and Enter takes it.
    await page.keyboard.press('ArrowDown');
    await expect(page.getByRole('option', { name: 'Москва' })).toBeFocused();
    await page.keyboard.press('Enter');
    await expect(cities).toHaveValue('Москва');
    await streets.tap();
    // Streets that couldn't be loaded read like a search without a match.
    await expect(page.getByRole('listbox')).toHaveText('Ничего не нашлось');
    await online();
    // The tap on the heading leaves the field, so that the next tap opens it anew and the streets
    // get another chance to load.
    await sheets.newAddress.getByRole('heading', { name: 'Добавить адрес' }).tap();
    await streets.tap();
    await expect(page.getByRole('option').first()).toBeVisible();
    // The field for the house doesn't exist until a street has been picked from the list.
    await expect(sheets.newAddress.getByLabel('Дом', { exact: true })).toHaveCount(0);
    // The beginning of a word, and not its middle.
    await streets.fill('опрудный');
    await expect(page.getByRole('listbox')).toHaveText('Ничего не нашлось');
    // Small letters find the street although its name begins with a capital.
    await streets.fill('чистопр');
    await page.getByRole('option', { name: 'Чистопрудный бульвар' }).tap();
    // The focus has moved to the house by itself; the next line types without naming a field and
    // relies on that.
    await expect(sheets.newAddress.getByLabel('Дом', { exact: true })).toBeFocused();
    await page.keyboard.type('12');
    await sheets.newAddress.getByRole('button', { name: 'Сохранить' }).tap();

    await sheets.addresses.getByRole('button', { name: 'Москва, Чистопрудный бульвар 12' }).tap();
    await expect(sheets.place('Москва, Чистопрудный бульвар 12')).toBeVisible();
    // One entry in the expected array also means that exactly one address was added. It has the
    // full name of the street, not the letters typed.
    expect(platform.bodies('shop-shipping-address-add')).toMatchObject([{ street: 'Чистопрудный бульвар' }]);
  });
});

test.describe('a café for take-away', () => {
  // The promise is returned, so a test starts after the login is done.
  test.beforeEach(({ guest }) => guest.isLoggedIn());

  test('is found on the map', async ({ platform, sheets, page }) => {
    await sheets.open();
    await sheets.params.getByRole('button', { name: 'Самовывоз' }).tap();
    await sheets.place('Адрес самовывоза').tap();
    await sheets.cafes.getByRole('button', { name: 'На карте' }).tap();
    // The search works on the map as well and leaves a single mark. With several of them the tap
    // below would be ambiguous.
    await sheets.cafes.getByPlaceholder('улица, название').fill('русаковская');
    // The class excluded here belongs to a marker that isn't one of the cafés to choose.
    const mark = page.locator('.leaflet-marker-icon:not(.map-position)');
    await expect(mark).toHaveCount(1);
    await mark.tap();
    const card = page.locator('ion-modal', { hasText: 'Русаковская, 31' });
    await card.getByRole('button', { name: 'Выбрать' }).tap();

    await expect(sheets.cafes).toHaveCount(0);
    await expect(sheets.place(/Сокольниках|Русаковская/)).toBeVisible();
    // The request follows the closing of the sheets, so it is polled for rather than read once.
    await expect
      .poll(() => platform.bodies('set-state'))
      .toContainEqual({ items: expect.objectContaining({ takeaway_physical_sale_point_id: 9 }) });
  });

  test('may be one that is offered where another is described', async ({ platform, sheets }) => {
    await platform.change<{ sale_point_list: SalePoint[] }>('self-sale-point-list', (reply) => {
      // The button sits in the description of the first café but carries the id 9, and the row
      // must end up with café 9, not the one described.
      Object.assign(reply.sale_point_list[0]!, {
        short_description: '<button class="choose-sale-point" sale-point-id="9">Ближе к парку</button>',
      });
    });
    await sheets.open();
    await sheets.params.getByRole('button', { name: 'Самовывоз' }).tap();
    await sheets.place('Адрес самовывоза').tap();
    await sheets.cafes.getByRole('button', { name: 'Ближе к парку', exact: true }).tap();
    await expect(sheets.place(/Сокольниках|Русаковская/)).toBeVisible();
  });

  test('is taken at once where it is the only one', async ({ platform, sheets }) => {
    await platform.change<{ sale_point_list: SalePoint[] }>('self-sale-point-list', (reply) => {
      // Shortening the array drops the other cafés and keeps the first, the one expected in the
      // row.
      reply.sale_point_list.length = 1;
    });
    await sheets.open();
    await sheets.params.getByRole('button', { name: 'Самовывоз' }).tap();
    await sheets.place('Адрес самовывоза').tap();
    await expect(sheets.place(/Чистых прудах|Чистопрудный/)).toBeVisible();
    // Tapping the row was enough: there is no choice to make, so the list of cafés isn't left
    // open.
    await expect(sheets.cafes).toHaveCount(0);
  });
});

test('a café on the map tells more of itself, and leads into the menu', async ({ guest, page }) => {
  await guest.isLoggedIn();
  await page.goto('/#/sale_point/list?openList=false');
  await page.getByRole('searchbox').fill('русаковская');
  const mark = page.locator('.leaflet-marker-icon:not(.map-position)');
  const card = page.locator('ion-modal', { hasText: 'Подробнее' });
  // Both sheets are told apart by their text: the card has the button for more, the other one the
  // longer description.
  const about = page.locator('ion-modal', { hasText: 'В двух шагах от парка' });
  await expect(mark).toHaveCount(1);
  await mark.tap();
  await card.getByRole('button', { name: 'Подробнее' }).tap();
  await guest.swipesAway(about);
  // Swiping the description away must not leave the card open beneath it.
  await expect(page.locator('ion-modal')).toHaveCount(0);

  // The second round starts from the same mark, which shows that the map still takes taps after
  // the swipe.
  await mark.tap();
  await card.getByRole('button', { name: 'Подробнее' }).tap();
  await about.getByText('Посмотреть меню и заказать').tap();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'Меню' })).toBeVisible();
});

test('on a desktop sheets are as wide as the app, and only the upper one of two shows its handle', async ({
  guest,
  sheets,
  page,
}) => {
  // The size is set before the sheets open, so they are laid out for the wide window from the
  // start.
  await page.setViewportSize({ width: 1280, height: 900 });
  await guest.isLoggedIn();
  await sheets.open();
  await sheets.place('Не указан').tap();
  // The order's sheet now lies under the addresses, so its handle has to be transparent while the
  // upper one stays visible.
  await expect(sheets.params.locator('.modal-handle')).toHaveCSS('opacity', '0');
  await expect(sheets.addresses.locator('.modal-handle')).not.toHaveCSS('opacity', '0');

  const { x, width } = (await page.locator('ion-app').boundingBox())!;
  // Position and width are compared with the app's own box; top and height may differ, as a sheet
  // needn't fill the screen.
  expect(await sheets.addresses.locator('.modal-wrapper').boundingBox()).toMatchObject({ x, width });
});
