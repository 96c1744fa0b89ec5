/*
 * Checks the cafés as a list and as marks on a map, and the map on which a guest chooses a
 * delivery address. `addsAddress` walks from a dish to the sheet that `newAddress` finds, and
 * needs a guest who is logged in. A position is given to the first group alone; the other tests
 * run without one. Replies and the map's script are bent or blocked before the step that asks for
 * them, then given back to try the way out of a failure.
 */
import type { Page } from '@playwright/test';
import type { SalePointListReply } from '../src/app/core/records/places.ts';
import { expect, test } from './guest.ts';

/**
 * Leaflet puts its class on every marker icon, the guest's own position included, so that one has
 * to be taken out. A cluster still counts as one mark.
 */
const marks = '.leaflet-marker-icon:not(.map-position)';
const newAddress = (page: Page) => page.locator('app-shop-delivery-address-map-add-modal');

/** The first dish asks where the order goes. */
async function addsAddress(page: Page) {
  await page.goto('/#/shop/product-list/breakfast');
  await page.getByRole('button', { name: '350' }).tap();
  await page.getByRole('button', { name: 'Выбрать адрес доставки' }).tap();
  await page.getByRole('button', { name: 'Добавить адрес' }).tap();
}

test.describe('with a phone that knows where it is', () => {
  // Both are needed: without the permission the browser would refuse to tell the position.
  test.use({ geolocation: { latitude: 55.7612, longitude: 37.6365 }, permissions: ['geolocation'] });

  test('all cafés stand in the order of their distance, as a list and on a map', async ({ guest, page }) => {
    await guest.opensTheApp('/#/sale_point/list?openList=true');
    const cafés = page.locator('#addreses-page-list-item');
    // The nearest café comes first, less than a kilometre away. The `s` flag lets the name and the
    // distance stand on different lines.
    await expect(cafés.first()).toContainText(/«Фенек» на Чистых прудах.*0\.\d км/s);
    await page.getByRole('searchbox').fill('русаков');
    await expect(cafés).toHaveCount(1);

    await page.getByRole('button', { name: 'На карте' }).tap();
    // The search made in the list must hold on the map as well: one café left, one mark.
    await expect(page.locator(marks)).toHaveCount(1);
    await expect(page.locator('.map-position')).toHaveCount(1);
    await page.getByRole('searchbox').fill('');
    // Two of the three lie too near to each other for two marks.
    await expect(page.locator(marks)).toHaveCount(2);
    await expect(page.locator('.map-cluster')).toHaveText('2');
  });

  test('a new delivery address begins with the house where the guest is', async ({ guest, page }) => {
    await guest.isLoggedIn();
    await addsAddress(page);
    // Nothing has been typed or moved here; the address comes from the position alone.
    await expect(newAddress(page).getByLabel('Адрес')).toHaveValue('Россия, Москва, Никольская улица, 28');
  });
});

test('the main page can be a map, which goes where the guest’s city is', async ({
  guest,
  page,
  platform,
}) => {
  await platform.change<SalePointListReply>('sale-point-list', ({ sale_point_list = [] }) => {
    // Some platforms write lists like this.
    const pictures = JSON.stringify({ 1: '/api/public/picture' });
    for (const { mobile_app_content_items: pages } of sale_point_list) {
      // A café without pages gets its pictures written into a throwaway object and so stays as it
      // was.
      Object.assign(pages?.[0] ?? {}, { content_images: pictures, content_images_preview: pictures });
    }
  });
  await guest.visits('map-first', 'several-cities');
  await guest.opensTheApp();
  await page.getByRole('button', { name: 'Казань' }).tap();
  await page.getByRole('button', { name: 'Выбрать' }).tap();
  await expect(page.getByRole('button', { name: /«Фенек» на Баумана/ })).toBeVisible();
  await expect(page.getByRole('button', { name: /«Фенек» на Чистых прудах/ })).toBeHidden();
  await expect(page.locator(marks)).toBeInViewport();
  // Looks at the latest request, as the app may have asked for the list before the city was
  // chosen.
  expect(platform.bodies('sale-point-list').at(-1)).toEqual({ city_id: '2' });

  // Both names contain this text, so the search can't be what hides a café below.
  await page.getByRole('searchbox').fill('на');
  const asUsual = await platform.refuse('sale-point-list', 'no connection');
  await page.getByRole('banner').getByRole('button', { name: 'Казань' }).tap();
  await page.getByRole('button', { name: 'Москва' }).tap();
  await page.getByRole('button', { name: 'Выбрать' }).tap();
  // Waits for the failure to show. After it, neither the cafés of the former city nor a claim that
  // nothing was found may stand there.
  await page.getByRole('button', { name: 'Обновить' }).waitFor();
  await expect(page.getByRole('button', { name: /«Фенек» на Баумана/ })).toBeHidden();
  await expect(page.getByText('ничего не найдено')).toBeHidden();
  await asUsual();
  await page.getByRole('button', { name: 'Обновить' }).tap();
  await expect(page.getByRole('button', { name: /«Фенек» на Чистых прудах/ })).toBeVisible();
});

test('a café shows itself on a map, and a map that doesn’t come can be asked for again', async ({
  guest,
  page,
}) => {
  const script = '**/outside/map.js';
  // Blocked before the app opens and freed before the retry, so the second attempt really has to
  // load the script again.
  await page.route(script, (route) => route.abort());
  await guest.opensTheApp('/#/sale_point/show/5/info');
  await page.getByRole('button', { name: 'На карте' }).tap();
  await page.getByText('Проверьте').waitFor();
  await page.unroute(script);
  await page.getByRole('button', { name: 'Обновить' }).tap();
  await page.locator(marks).tap();
  await expect(page.locator('.leaflet-popup')).toContainText('Чистопрудный бульвар, 12');
});

test('a delivery address is pointed at on the map, or written and picked', async ({
  guest,
  platform,
  page,
}) => {
  await guest.isLoggedIn();
  const sheet = newAddress(page);
  const address = sheet.getByLabel('Адрес');

  await addsAddress(page);
  await expect(sheet.locator('.leaflet-overlay-pane path')).toHaveCount(3);
  await expect(address).toHaveValue('');
  // Zooming is enough to make the map name an address, without a position and without typing.
  await sheet.getByRole('button', { name: 'Приблизить' }).tap();
  await expect(address).toHaveValue(/^Россия, Москва, /);
  await address.fill('москва, улица');
  const suggestions = sheet.getByRole('list');
  // A list scrolled down a little has room to go back, so the pull must move the list and not the
  // sheet, whose field is filled next.
  await suggestions.evaluate((list) => (list.scrollTop = 50));
  await guest.pullsDown(suggestions);
  await address.fill('покровка 5');
  await sheet.getByRole('button', { name: 'улица Покровка, 5' }).first().tap();
  await expect(address).toHaveValue('Россия, Москва, улица Покровка, 5');
  // The pin stands where the house is, and now the guest moves the map to one across the street.
  const map = sheet.locator('app-map');
  const box = (await map.boundingBox())!;
  await page.mouse.move(box.x + 200, box.y + 100);
  await page.mouse.down();
  // Drags the map 20 to the left and 80 down, which brings a spot further up to the pin. The steps
  // make it a movement instead of one jump.
  await page.mouse.move(box.x + 180, box.y + 180, { steps: 6 });
  await page.mouse.up();
  // The first digit may not be 5: `улица Покровка, 8` fits, while 5 or 52 doesn't.
  await expect(address).toHaveValue(/улица Покровка, (?!5)\d/);

  await address.fill('баумана 18');
  // Saves a text for which no suggestion was picked, so the app has to offer what it has found,
  // and the order goes there after a tap.
  await sheet.getByRole('button', { name: 'Сохранить' }).tap();
  await page.getByRole('button', { name: 'Казань, улица Баумана 18' }).tap();
  await expect(page.getByRole('button', { name: /Выбрать адрес доставки.*улица Баумана 18/ })).toBeVisible();
  // One line of text must arrive split into city, street and house, and a single time.
  expect(platform.bodies('shop-shipping-address-add')).toEqual([
    {
      city: 'Казань',
      street: 'улица Баумана',
      house: '18',
      bld: '',
      str: '',
      apartment: '',
      porch: '',
      level: '',
      door_phone: '',
      address_for_geocode: 'Россия, Казань, улица Баумана, 18',
    },
  ]);
});
