/*
 * Checks the way from the menu to a dish: lists by category, the whole menu in one list, search, a
 * menu that can't be ordered from, and a choice of kitchens. The guest is prepared first, with
 * login, an empty cart and a chosen café, and the app opens after that. Many tests settle the
 * order in which answers arrive, by holding requests or answering them by hand, and then check
 * that the tiles, the marked category and the scroll position don't depend on it. Searches for
 * tiles keep to the page on top, as Ionic leaves earlier pages in the document.
 */
import type { Locator, Page, Route } from '@playwright/test';
import type { ListOrMap, ProductRecord } from '../src/app/core/records/catalog.ts';
import type { ProductPageReply, RootCategoriesReply } from '../src/app/core/records/pages.ts';
import type { AppStartReply } from '../src/app/core/records/start.ts';
import { expect, test } from './guest.ts';

const takeAway = { code: 20, name: 'Самовывоз' };

/** Without those that lie below it or are on their way out. */
const shown = (page: Page) => page.locator('ion-router-outlet > .ion-page:not(.ion-page-hidden)').last();
/**
 * Matches part of a tile's text, so a short name may find several tiles.
 */
const tile = (page: Page, name: string) => shown(page).locator('app-shop-product', { hasText: name });
const priceOf = (dish: Locator) => dish.locator('[data-action="product-price-button"]');
const cartButton = (page: Page) => shown(page).locator('app-shop-cart-button button');

/** The platform says nothing about one category until the returned function is called. */
async function holdCategory(page: Page, id: string): Promise<() => void> {
  // A promise runs its callback at once, so `release` is set before the function returns; the `!`
  // tells that to the compiler.
  let release!: () => void;
  const released = new Promise<void>((resolve) => (release = resolve));
  // Requests for other categories pass straight on to the handler registered before this one.
  // After the release the promise stays resolved, so later requests for this category don't wait
  // either.
  await page.route('**/shop-product-list-page', async (route) => {
    if (route.request().postDataJSON().category_id === id) await released;
    await route.fallback();
  });
  return release;
}

/** The guest fetches the order at a café, and has nothing in the cart yet. */
test.beforeEach(async ({ guest }) => {
  await guest.isLoggedIn();
  await guest.hasStored({
    cart: JSON.stringify({ products: {}, params: { orderType: takeAway, orderSalePoint: { id: 5 } } }),
  });
  await guest.hasChosen({ type: 'takeaway', takeaway_physical_sale_point_id: 5 });
});

test('a dish is two taps away, and counts whatever the platform does', async ({ guest, platform, page }) => {
  await guest.opensTheApp('/#/shop/category-list');
  await page.getByRole('button', { name: 'Завтраки' }).tap();
  // From here on no reckoning is answered. What the tile and the cart button show is counted by
  // the app: 2 × 290 = 580.
  await platform.hold('shop-calc-cart');
  const oatmeal = tile(page, 'Овсянка');
  await priceOf(oatmeal).tap();
  await oatmeal.getByRole('button', { name: 'Больше' }).tap();
  await expect(oatmeal).toContainText('580 ₽');
  await expect(oatmeal.getByRole('status')).toHaveText('2');
  await expect(cartButton(page)).toContainText('580 ₽');
  await cartButton(page).tap();
  await expect(page).toHaveURL(/shop\/cart$/);
});

test('the browser’s way back takes the card of a dish along with its page', async ({ guest, page }) => {
  await guest.opensTheApp('/#/shop/category-list');
  await page.getByRole('button', { name: 'Завтраки' }).tap();
  // The name opens the card instead of putting the dish into the cart. One step back then has to
  // close the card and leave the category.
  await tile(page, 'Сырники').locator('.name').tap();
  await expect(page.locator('[data-action="place-product-to-cart"]')).toBeVisible();
  await page.goBack();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page.getByRole('button', { name: 'Завтраки' })).toBeInViewport();
});

test('goods in grams say what they cost, and leave the cart with one tap', async ({
  guest,
  platform,
  page,
}) => {
  // The price of 50 is for 100 g, and the least amount is three such steps: 0.3 kg for 150. The
  // first dish of the real reply lends the remaining fields, and empty modifiers let one tap put
  // it into the cart.
  await platform.change<ProductPageReply>('shop-product-list-page', (reply) => {
    const [dish] = Object.values(reply.product_list ?? {});
    const grams = { price: 50, price_unit: 'г', price_factor: 100, quantity_min: 3, quantity_increment: 1 };
    reply.product_list = [{ ...dish, ...grams, name: 'Изюм', unit: 'кг', modifiers: {} } as ProductRecord];
  });
  await guest.opensTheApp('/#/shop/product-list/weighed');
  const raisins = tile(page, 'Изюм');
  await expect(raisins).toContainText('50 ₽/0.1 кг');
  await expect(priceOf(raisins)).toHaveText('150 ₽/0.3 кг');
  await priceOf(raisins).tap();
  await expect(raisins.getByRole('status')).toHaveText('0.3 кг');
  // At the least amount «Меньше» takes the goods out altogether, for 0.2 kg would be below it.
  await raisins.getByRole('button', { name: 'Меньше' }).tap();
  await expect(priceOf(raisins)).toBeVisible();
  await expect(cartButton(page)).toHaveCount(0);
});

test('the whole menu in one list follows the names of its categories, and they follow it', async ({
  guest,
  platform,
  page,
}) => {
  await guest.visits('menu-in-one');
  // Three categories with the ids 1 to 3, the middle one without dishes.
  await platform.change<RootCategoriesReply>('shop-root-category-list-page', (reply) => {
    reply.category_list = ['Супы', 'Пусто', 'Рыба'].map((name, index) => ({ id: index + 1, name }));
  });
  const dishes: Record<number, ListOrMap<ProductRecord>> = {
    1: products('Суп', 3),
    2: {},
    3: products('Рыба', 4),
  };
  // Keeps the requests until the third has come, then answers them in the order 3, 2, 1. The tiles
  // must follow the categories, not the answers. An app that waited for one answer before asking
  // for the next category would get none at all.
  const asked: { id: number; route: Route }[] = [];
  await page.route('**/shop-product-list-page', async (route) => {
    asked.push({ id: route.request().postDataJSON().category_id, route });
    if (asked.length < 3) return;
    for (const { id, route } of asked.toReversed()) {
      await route.fulfill({ json: { success: true, product_list: dishes[id] } });
    }
  });
  await guest.opensTheApp('/#/shop/category-list');

  const tiles = shown(page).locator('app-shop-product');
  await expect(tiles).toHaveCount(7);
  await expect(tiles).toContainText(['Суп 1', 'Суп 2', 'Суп 3', 'Рыба 1', 'Рыба 2', 'Рыба 3', 'Рыба 4']);
  const top = async (index: number) => (await tiles.nth(index).boundingBox())?.y;
  // Two tiles share a row. The third «Суп» stands alone in its row, and the first «Рыба» begins a
  // new one instead of filling the gap.
  expect(await top(1)).toBe(await top(0));
  expect(await top(3)).toBeGreaterThan((await top(2)) ?? 0);
  expect(asked.map(({ id }) => id)).toEqual([1, 2, 3]);

  const marked = page.locator('.active-slide');
  await expect(marked).toHaveText('Супы');
  await page.getByRole('button', { name: 'Пусто' }).tap();
  // An empty category has no tile to scroll to, so its name leads to where its dishes would be:
  // the next ones, 12 px below the lower edge of the stripe. The tapped name stays marked all the
  // same.
  const stripe = await page.locator('.stripe').boundingBox();
  await expect.poll(() => top(3)).toBeCloseTo((stripe?.y ?? 0) + (stripe?.height ?? 0) + 12, 0);
  await expect(marked).toHaveText('Пусто');
  // The wheel acts on what lies under the pointer, so that has to be over the list first.
  await tiles.last().hover();
  await page.mouse.wheel(0, 2000);
  await expect(marked).toHaveText('Рыба');
  await page.mouse.wheel(0, -3000);
  await expect(marked).toHaveText('Супы');
});

test('a name tapped before the menu has come leads to its dishes all the same', async ({
  guest,
  platform,
  page,
}) => {
  await guest.visits('menu-in-one');
  // Nothing of the menu is there at the tap. The app has to remember it and scroll once the dishes
  // have come.
  const dishes = await platform.hold('shop-product-list-page');
  await guest.opensTheApp('/#/shop/category-list');
  await page.getByRole('button', { name: 'Комбо' }).tap();
  await dishes();
  await expect(shown(page).getByRole('button', { name: 'Обед за 650', exact: true })).toBeInViewport();
});

test('a category that comes late keeps nobody from the dishes behind it, and moves none of those in view', async ({
  guest,
  page,
}) => {
  await guest.visits('menu-in-one');
  const breakfasts = await holdCategory(page, 'breakfast');
  await guest.opensTheApp('/#/shop/category-list');
  await expect(tile(page, 'Маргарита')).toBeInViewport();
  // The place of a dish that is already in view, taken before the missing category above it
  // arrives.
  const { y } = (await tile(page, 'Маргарита').boundingBox())!;

  breakfasts();
  await expect(shown(page).locator('app-tile-placeholders')).toHaveCount(0);
  // A precision of -1 allows a difference of less than 5 px.
  expect((await tile(page, 'Маргарита').boundingBox())!.y).toBeCloseTo(y, -1);
  await page.mouse.move(195, 500);
  // The late dishes went in above the view, so a little way up has to bring them onto the screen.
  await page.mouse.wheel(0, -300);
  await expect(tile(page, 'Авокадо')).toBeInViewport();
});

test('a button leads to its category before later ones of the menu have come, and only once', async ({
  guest,
  page,
}) => {
  await guest.visits('menu-in-one');
  // «Десерты» are held for the whole first half, so the scroll to «Салаты» can't be waiting for
  // the complete menu.
  const desserts = await holdCategory(page, 'desserts');
  await guest.opensTheApp('/#/shop/category-list?isScrollToCategory=true&categoryId=salads');
  const salad = tile(page, 'Зелёный салат');
  await expect(page.locator('.active-slide')).toHaveText('Салаты');
  await expect(salad).toBeInViewport({ ratio: 1 });
  const { y } = (await salad.boundingBox())!;

  desserts();
  await expect(shown(page).locator('app-tile-placeholders')).toHaveCount(0);
  // The last category has come, and the dish stays within half a pixel: the scroll asked for in
  // the address is not repeated.
  expect((await salad.boundingBox())!.y).toBeCloseTo(y, 0);
});

test('another café brings its menu once, when the guest is back in it', async ({ guest, platform, page }) => {
  await guest.visits('menu-in-one');
  await guest.isLoggedIn();
  const cart = { products: {}, params: { orderType: takeAway, orderSalePoint: { id: 5 } } };
  await guest.hasStored({ cart: JSON.stringify(cart) });
  await guest.hasChosen({ type: 'takeaway', takeaway_physical_sale_point_id: 5 });
  // Counts the requests for dishes by café, so that the rounds for 5 and 9 can be compared.
  const ofCafe = (id: number) =>
    (platform.bodies('shop-product-list-page') as { physical_sale_point_id: number }[]).filter(
      ({ physical_sale_point_id }) => physical_sale_point_id === id,
    );
  await guest.opensTheApp('/#/shop/category-list');
  await expect(tile(page, 'Сырники')).toBeVisible();

  const params = page.locator('ion-modal', { hasText: 'Оформление заказа' });
  await page.getByRole('button', { name: /Самовывоз.*Чистых прудах/ }).tap();
  await params.getByRole('button', { name: /Чистых прудах/ }).tap();
  await page.getByRole('button', { name: /Сокольниках/ }).tap();
  await expect(params.getByRole('button', { name: /Сокольниках/ })).toBeVisible();
  // Choosing a café inside the sheet asks for nothing yet; the menu is fetched after «Продолжить».
  expect(ofCafe(9)).toEqual([]);
  await params.getByRole('button', { name: 'Продолжить' }).tap();
  await expect(params).toHaveCount(0);
  // The new café needs as many requests as the first one did. More of them would mean that the
  // menu was fetched twice.
  await expect.poll(() => ofCafe(9).length).toBe(ofCafe(5).length);
});

test('of six hundred dishes only those near the screen are there', async ({ guest, page }) => {
  await guest.visits('menu-in-one', 'long-menu');
  await guest.opensTheApp('/#/shop/category-list?isScrollToCategory=true&categoryId=desserts');
  await expect(page.locator('.active-slide')).toHaveText('Десерты');
  // `first()` because a name may stand on several tiles of the long menu, and Playwright refuses a
  // locator that finds more than one element here.
  await expect(tile(page, 'Наполеон').first()).toBeInViewport();
  // The rest of the list must not be in the document at all. The jump below therefore leads to
  // tiles that had to be made for it.
  expect(await shown(page).locator('app-shop-product').count()).toBeLessThan(30);
  await page.getByRole('button', { name: 'К чаю на вес', exact: true }).tap();
  await expect(tile(page, 'Яблоки антоновка').first()).toBeInViewport();
});

test('large type on a narrow phone: the names of the menu lead to their dishes', async ({ guest, page }) => {
  await page.setViewportSize({ width: 320, height: 640 });
  // The script runs before the page is read, so it waits for the event before it touches the
  // style. Sizes that follow the root's type grow by 130%, and the scroll has to arrive at the
  // dishes with those, too.
  await page.addInitScript(() =>
    addEventListener('DOMContentLoaded', () => (document.documentElement.style.fontSize = '130%')),
  );
  await guest.visits('menu-in-one');
  await guest.opensTheApp('/#/shop/category-list');
  await expect(tile(page, 'Сырники')).toBeVisible();
  await page.getByRole('button', { name: 'Комбо' }).tap();
  await expect(tile(page, 'Обед за 650')).toBeInViewport({ ratio: 0.8 });
});

test('what arrives of a menu is shown, and the rest can be asked for again', async ({ guest, page }) => {
  await guest.visits('menu-in-one');
  let isBroken = true;
  // `isBroken` is read at each request, so turning it off below mends the answer without another
  // route.
  await page.route('**/shop-product-list-page', (route) =>
    isBroken && route.request().postDataJSON().category_id === 'breakfast'
      ? route.fulfill({ json: { success: false, error_description: 'Плита сломалась' } })
      : route.fallback(),
  );
  await guest.opensTheApp('/#/shop/category-list');
  await expect(tile(page, 'Маргарита')).toBeVisible();
  await expect(tile(page, 'Сырники')).toHaveCount(0);
  isBroken = false;
  await page.mouse.move(195, 500);
  await page.mouse.wheel(0, 20_000);
  await page.getByRole('button', { name: 'Обновить' }).tap();
  // The wheel has moved far down the list; the name leads back up to the category that was
  // missing.
  await page.getByRole('button', { name: 'Завтраки' }).tap();
  await expect(tile(page, 'Сырники')).toBeVisible();
});

test('the menu opens when its list comes as a record, today and from the phone', async ({
  guest,
  platform,
  page,
}) => {
  await platform.change<RootCategoriesReply>('shop-root-category-list-page', (reply) => {
    // Spreading a list into an object gives a record with the keys 0, 1, 2 and so on. The cast is
    // needed because the type does not expect that here.
    reply.category_list = { ...reply.category_list } as never;
  });
  await guest.opensTheApp('/#/shop/category-list');
  await expect(page.getByRole('button', { name: 'Завтраки' })).toBeVisible();
  // The reply has to be stored before the connection goes, or the reload would have nothing to
  // show.
  await expect.poll(() => guest.storedWith('"category_list"')).not.toEqual([]);
  await platform.refuse('shop-root-category-list-page', 'no connection');
  await page.reload();
  await expect(page.getByRole('button', { name: 'Завтраки' })).toBeVisible();
});

test('a search shows what was typed last, whichever answer is slower', async ({ guest, platform, page }) => {
  // Holds the requests for «ч», so that they can be answered after the one for «чай».
  const late: Route[] = [];
  await page.route('**/shop-product-search-list-page', async (route) => {
    if (route.request().postDataJSON().product_name === 'ч') late.push(route);
    else await route.fallback();
  });
  await guest.opensTheApp('/#/shop/category-list');
  const field = page.getByPlaceholder('Поиск');
  // The notch of an iPhone moves the title bar, and the search below it no further.
  const { y = 0 } = (await field.boundingBox()) ?? {};
  await page.addStyleTag({ content: ':root { --ion-safe-area-top: 59px !important }' });
  // Exactly 59 px: a field that counted the notch a second time would stand lower.
  await expect.poll(async () => (await field.boundingBox())?.y).toBe(y + 59);
  await field.fill('ч');
  // The first request must have left before more is typed, or there would be no older answer to
  // come late.
  await expect.poll(() => late.length).toBe(1);
  await field.fill('чай ');
  await expect(tile(page, 'Чайник чая')).toBeVisible();
  // The older question is answered while the dishes of the newer one are already on the screen.
  await late[0].fulfill({ json: { success: true, product_list: products('Чай, но не тот', 1) } });
  // A lone space counts as an empty field: both lead back to the categories. Each round searches
  // for something first, so there is a result to leave.
  for (const nothing of [' ', '']) {
    await field.fill('чайник в горошек');
    await expect(page.getByText('По вашему запросу ничего не найдено')).toBeVisible();
    await field.fill(nothing);
    await expect(page.getByRole('button', { name: 'Завтраки' })).toBeVisible();
  }

  // Some platforms find dishes by their descriptions, too. Guests are shown those with the name.
  await platform.change<ProductPageReply>('shop-product-search-list-page', (reply) => {
    reply.product_list = products('Чай', 1);
  });
  // The reply holds «Чай 1», whose name lacks the words typed, so the guest is told that nothing
  // was found.
  await field.fill('чайник в горошек');
  await expect(page.getByText('По вашему запросу ничего не найдено')).toBeVisible();
});

test('a search that has failed can be tried again', async ({ guest, platform, page }) => {
  await guest.opensTheApp('/#/shop/category-list');
  await expect(page.getByRole('button', { name: 'Завтраки' })).toBeVisible();
  const asUsualAgain = await platform.refuse('shop-product-search-list-page', 500);
  await page.getByPlaceholder('Поиск').fill('чай');
  // Enter has to take the focus from the field, which also puts away the keyboard of a phone.
  await page.getByPlaceholder('Поиск').press('Enter');
  await expect(page.getByPlaceholder('Поиск')).not.toBeFocused();
  await page.getByRole('button', { name: 'OK' }).tap();
  await asUsualAgain();
  await page.getByRole('button', { name: 'Обновить' }).tap();
  await expect(tile(page, 'Чайник чая')).toBeVisible();

  // Another café may sell other dishes.
  await page.locator('order-params-button button').tap();
  await page.getByRole('button', { name: 'Выбрать адрес самовывоза' }).tap();
  await page.getByRole('listitem').getByText('на Патриарших').tap();
  // A new café repeats the search by itself, with the words still in the field.
  await expect
    .poll(() => platform.bodies('shop-product-search-list-page').at(-1))
    .toMatchObject({ product_name: 'чай', physical_sale_point_id: 7 });
});

test('a menu to read opens its dishes to everybody, and sells nothing', async ({ guest, page }) => {
  // Takes back the login made in `beforeEach`, for this menu is open to guests without one.
  await guest.isLoggedOutByThePlatform();
  await guest.hasStored({ isClientBuyerLogin: 'false' });
  await guest.visits('menu-to-read');
  await guest.opensTheApp('/#/shop/product-list/pizza');
  await expect(priceOf(tile(page, 'Маргарита'))).toBeDisabled();
  await tile(page, 'Маргарита').locator('.picture').tap();
  const card = page.locator('ion-modal');
  await expect(card).toContainText('Томаты, моцарелла, базилик');
  await expect(card.getByRole('button', { name: 'В корзину' })).toHaveCount(0);

  await guest.visits('menu-to-read', 'menu-in-one');
  // An address that differs only after the # would not load the page anew. The query makes it
  // another one, so that the changed settings are read.
  await guest.opensTheApp('/?again#/shop/category-list');
  await expect(tile(page, 'Сырники').locator('.picture')).toBeDisabled();
});

test('another kitchen asks what becomes of the cart', async ({ guest, page }) => {
  const feature = { feature_id: '', is_default: false, price_diff: 0 };
  const tea = { product: { id: 'tea', name: 'Чай', price: 280 }, features: { '': { feature, count: 1 } } };
  await guest.hasStored({
    cart: JSON.stringify({ products: { tea }, params: { orderType: takeAway, orderSalePoint: { id: 5 } } }),
  });
  await guest.hasChosen({ type: 'takeaway', takeaway_physical_sale_point_id: 5, brand_id: 3 });
  await guest.visits('brands');
  await guest.opensTheApp('/#/brands/list');
  // Picks the kitchen, answers the question about the cart, and waits until the dialog has gone,
  // so that the next call meets a new one.
  const answer = async (name: string) => {
    await page.getByRole('button', { name: 'Кухня' }).tap();
    await page.getByRole('alertdialog').getByRole('button', { name }).tap();
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
  };
  const category = (name: string) => shown(page).getByRole('button', { name });

  await answer('Отменить');
  await expect(page).toHaveURL(/brands\/list/);
  // «Продолжить» keeps the tea at 280 in the cart; «Новый заказ» below empties it, and the cart
  // button goes with it.
  await answer('Продолжить');
  await expect(category('Десерты')).toBeVisible();
  await expect(cartButton(page)).toContainText('280 ₽');
  await category('Назад').tap();
  await answer('Новый заказ');
  await expect(category('Пицца')).toBeVisible();
  await expect(cartButton(page)).toHaveCount(0);
});

test('with one kitchen’s menu lost the guest can choose another one', async ({ guest, platform, page }) => {
  await guest.visits('brands');
  await platform.hold('shop-root-category-list-page');
  await guest.opensTheApp('/#/brands/list');
  const asked = () => platform.requests('shop-root-category-list-page').length;
  await page.getByRole('button', { name: 'Кухня' }).tap();
  // The first menu never gets an answer. The list still has to take a tap on another kitchen,
  // which a second request proves.
  await expect.poll(asked).toBe(1);
  await page.getByRole('button', { name: 'Кофейня' }).tap();
  await expect.poll(asked).toBe(2);
});

test('where there is one kitchen only, the way back from its menu ends on the main page', async ({
  guest,
  platform,
  page,
}) => {
  await guest.visits('brands');
  await platform.change<AppStartReply>('app-start', ({ shop_settings }) => {
    shop_settings!.brands = [shop_settings!.brands![0]];
  });
  await guest.opensTheApp('/#/brands/list');
  await expect(page).toHaveURL(/category-list/);
  // Back must not end on the list of kitchens: with a single one it leads straight into the menu
  // again.
  await shown(page).getByRole('button', { name: 'Назад' }).tap();
  await guest.seesTheMainPage();
  await expect(page).toHaveURL(/#\/main$/);
});

/**
 * Names count from 1, ids from 0: `products('Рыба', 4)` gives «Рыба 1» to «Рыба 4». It may stand
 * below the tests that use it, as they run after the whole module has been read.
 */
const products = (name: string, count: number): ProductRecord[] =>
  Array.from({ length: count }, (_, index) => ({
    id: `${name}-${index}`,
    name: `${name} ${index + 1}`,
    price: 100,
  }));

test('where showcases say how an order is had, a guest who came without one chooses it', async ({
  guest,
  platform,
  page,
}) => {
  await guest.hasTheAppOf('hazmira');
  await guest.isLoggedIn();
  // Changes the settings within the reply, before the app asks for them, so that the sheet below
  // has «Предзаказ» to offer.
  await platform.change<AppStartReply>('app-start', ({ shop_settings }) =>
    Object.assign(shop_settings!, { is_delivery_enabled: false, is_preorder_enabled: true }),
  );
  await guest.opensTheApp();
  await page.locator('app-bottom-menu').getByRole('button', { name: 'Меню' }).tap();
  await page.getByRole('button', { name: 'Завтраки' }).tap();
  await priceOf(tile(page, 'Овсянка')).tap();

  // The newest sheet lies last in the document.
  const sheet = page.locator('ion-modal').last();
  await sheet.getByRole('button', { name: 'Предзаказ' }).tap();
  await expect(sheet).toContainText('Заказ можно будет забрать во время работы кафе');
  await sheet.getByRole('button', { name: 'Откуда заберете заказ' }).tap();
  await page.getByRole('listitem').getByText('на Чистых прудах').tap();
  await sheet.getByRole('button', { name: 'Продолжить' }).tap();
  // The dish tapped before the choice has to be in the cart after it, at 290, without a second
  // tap.
  await expect(cartButton(page)).toContainText('290 ₽');
  expect((await guest.choices()).type).toBe('preorder');
});

test('where showcases say how an order is had, a button to a category scrolls the menu to it', async ({
  guest,
  page,
}) => {
  await guest.hasTheAppOf('hazmira');
  await guest.isLoggedIn();
  await guest.visits('menu-in-one');
  await guest.opensTheApp();
  await page.getByRole('button', { name: 'Завтрак весь день' }).tap();
  await page.getByRole('button', { name: 'Выбрать завтрак' }).tap();
  // The button has to scroll the one list to the category and mark its name, not open a page for
  // that category alone.
  await expect(page.locator('.active-slide')).toHaveText('Завтраки');
  await expect(tile(page, 'Сырники')).toBeInViewport();
});
