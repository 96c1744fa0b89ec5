import { expect, test } from './guest.ts';

const marks = '.leaflet-marker-icon:not(.map-position)';

test.describe('with a phone that knows where it is', () => {
  test.use({ geolocation: { latitude: 55.7612, longitude: 37.6365 }, permissions: ['geolocation'] });

  test('all cafés stand in the order of their distance, as a list and on a map', async ({ guest, page }) => {
    await guest.opensTheApp('/#/sale_point/list?openList=true');
    const cafés = page.locator('#addreses-page-list-item');
    await expect(cafés.first()).toContainText(/«Фенек» на Чистых прудах.*0\.\d км/s);
    await page.getByRole('searchbox').fill('русаков');
    await expect(cafés).toHaveCount(1);

    await page.getByRole('button', { name: 'На карте' }).tap();
    await expect(page.locator(marks)).toHaveCount(1);
    await expect(page.locator('.map-position')).toHaveCount(1);
    await page.getByRole('searchbox').fill('');
    // Two of the three lie too near to each other for two marks.
    await expect(page.locator(marks)).toHaveCount(2);
    await expect(page.locator('.map-cluster')).toHaveText('2');
  });
});

test('the main page can be a map, which goes where the guest’s city is', async ({
  guest,
  page,
  platform,
}) => {
  await guest.visits('map-first', 'several-cities');
  await guest.opensTheApp();
  await page.getByRole('button', { name: 'Казань' }).tap();
  await page.getByRole('button', { name: 'Выбрать' }).tap();
  await expect(page.getByRole('button', { name: /«Фенек» на Баумана/ })).toBeVisible();
  await expect(page.getByRole('button', { name: /«Фенек» на Чистых прудах/ })).toBeHidden();
  await expect(page.locator(marks)).toBeInViewport();
  expect(platform.bodies('sale-point-list').at(-1)).toEqual({ city_id: '2' });
});

test('a café shows itself on a map, and a map that doesn’t come can be asked for again', async ({
  guest,
  page,
}) => {
  const script = '**/outside/map.js';
  await page.route(script, (route) => route.abort());
  await guest.opensTheApp('/#/sale_point/show/5/info');
  await page.getByRole('button', { name: 'На карте' }).tap();
  await page.getByText('Проверьте').waitFor();
  await page.unroute(script);
  await page.getByRole('button', { name: 'Обновить' }).tap();
  await page.locator(marks).tap();
  await expect(page.locator('.leaflet-popup')).toContainText('Чистопрудный бульвар, 12');
});
