/*
 * Checks what the side menu, its buttons and the browser's way back do to pages, sheets and
 * dialogs. The `choose` fixture opens the menu, taps an item and waits until the menu is gone, so
 * the following step meets the page itself. Tests about the way back visit two pages inside the
 * app first, or there would be nothing to return to. Listeners for messages and new pages are set
 * up before the tap that causes them.
 */
import type { AppStartReply, MainMenuReply, MenuItem } from '../src/app/core/records/start.ts';
import { expect, test as base } from './guest.ts';

/** Opens the side menu and taps one of its items. */
const test = base.extend<{ choose: (title: string) => Promise<void> }>({
  // Hands the test a function instead of doing anything itself, so one test can choose several
  // items in turn.
  choose: async ({ page }, use) =>
    use(async (title) => {
      await page.getByRole('banner').getByRole('button', { name: 'Боковое меню' }).tap();
      await page.locator('app-left-menu').getByRole('button', { name: title }).tap();
      await expect(page.locator('app-left-menu')).toBeHidden();
    }),
});

test('what belongs to a buyer asks for a login first', async ({ guest, platform, choose, page }) => {
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  const login = page.locator('app-login-page');

  await choose('Мои покупки');
  await expect(login).toBeVisible();
  // A tap goes to the middle of an element by default, where the sheet covers the backdrop; near
  // the corner it is free.
  await page
    .locator('ion-modal')
    .locator('ion-backdrop')
    .tap({ position: { x: 10, y: 10 } });
  await expect(login).toHaveCount(0);
  // Giving up the login must leave the guest where they were and not on the page that needed it.
  await expect(page).toHaveURL(/#\/main$/);

  await choose('Мои покупки');
  await login.getByRole('textbox').pressSequentially('9991234567');
  await login.getByRole('button', { name: 'Далее' }).tap();
  await page.getByPlaceholder('_ _ _ _').fill('1234');
  await page.locator('#confirm-login-button').tap();
  await expect(page.locator('ion-title', { hasText: 'Мои покупки' })).toHaveCount(1);
  // This time the login is finished, and the guest must land on the page chosen before it without
  // choosing again.
  await expect(page).toHaveURL(/#\/purchase\/list$/);
  // The request may go out a little after the address has changed, hence the poll; the list must
  // be asked for once.
  await expect.poll(() => platform.requests('purchase-list')).toHaveLength(1);
});

test('the way back of a browser takes the side menu along', async ({ guest, page }) => {
  await guest.opensTheApp('/#/sale_point/list');
  await page.getByRole('navigation').getByRole('button', { name: 'Главная' }).tap();
  await guest.seesTheMainPage();
  await page.getByRole('banner').getByRole('button', { name: 'Боковое меню' }).tap();
  // Only a menu that has stopped moving can be closed.
  await page.locator('app-left-menu').getByRole('button', { name: 'Главная' }).tap({ trial: true });

  await page.goBack();
  await expect(page).toHaveURL(/sale_point/);
  await expect(page.locator('app-left-menu')).toBeHidden();
});

test('the way back of a browser takes a sheet along, and the dialog above it', async ({
  guest,
  platform,
  page,
}) => {
  // The platform refuses the code, so an error dialog opens above the sheet and a single step back
  // has two layers to clear.
  await platform.refuse('order-code-generate', { json: { success: false, error_description: 'Кода нет' } });
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/sale_point/list');
  const toMainPage = page.getByRole('navigation').getByRole('button', { name: 'Главная' });
  await toMainPage.tap();
  await guest.seesTheMainPage();
  await page.locator('app-main').getByRole('button', { name: 'Мой код' }).tap();
  await expect(page.getByRole('alertdialog')).toContainText('Кода нет');

  await page.goBack();
  await expect(page).toHaveURL(/sale_point/);
  // Counts elements in the document, so a layer that is merely invisible fails too.
  await expect(page.locator('ion-alert, ion-modal')).toHaveCount(0);
  // A screen reader finds the page again.
  await expect(toMainPage).toBeVisible();
});

test('a page that opens while a dialog above a sheet moves out can be read', async ({
  guest,
  platform,
  page,
}) => {
  await platform.refuse('order-code-generate', { json: { success: false, error_description: 'Кода нет' } });
  await guest.isLoggedIn();
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  await page.locator('app-main').getByRole('button', { name: 'Мой код' }).tap();
  // Clicks and changes the address in one go inside the browser, so the new page opens while the
  // dialog is still on its way out. Two separate steps from the test could come too late for that.
  await page
    .getByRole('alertdialog')
    .getByRole('button', { name: 'OK' })
    .evaluate((button: HTMLElement) => {
      button.click();
      location.hash = '#/shop/cart';
    });
  await expect(page.locator('ion-alert, ion-modal')).toHaveCount(0);
  // Found by its role, so the new page must not have inherited the hiding meant for the one behind
  // the dialog.
  await expect(page.getByRole('heading', { name: 'Корзина', exact: true })).toBeVisible();
});

test('buttons do only what the app knows and allows', async ({ guest, platform, choose, page }) => {
  const items: Partial<MenuItem>[] = [
    { title: 'Из будущего', action: 'teleport', action_param: 7 },
    { title: 'Скрипт', action: 'url_external', action_param: 'javascript:document.body.remove()' },
    { title: 'Партнёр', action: 'url_external', action_param: 'https://partner.example/a%2Fb' },
  ];
  await platform.change<MainMenuReply>('main-menu', (reply) => {
    // The item is spread last and could bring its own icon; the cast fills in for the fields that
    // the test leaves out.
    reply.side_menu = items.map((item) => ({ icon: 'home', ...item }) as MenuItem);
  });
  // Set on the context, because the partner opens in a page of its own, which routes of the first
  // page don't reach.
  await page.context().route('https://partner.example/**', (route) => route.fulfill({ body: '' }));
  await guest.opensTheApp();
  await guest.seesTheMainPage();

  // Not awaited yet: the wait must run before the tap, or the message could slip by.
  const warning = page.waitForEvent('console', (message) => message.text().includes('teleport'));
  await choose('Из будущего');
  expect((await warning).text()).toBe('NavigationActionService: action not found: teleport 7');

  const refusal = page.waitForEvent('console', (message) => message.text().includes('javascript:'));
  await choose('Скрипт');
  await refusal;
  // Had the script run, the body would be gone and the main page with it.
  await guest.seesTheMainPage();

  const opened = page.context().waitForEvent('page');
  await choose('Партнёр');
  const partner = await opened;
  // The `%2F` must arrive as written, neither turned into a slash nor encoded once more as
  // `%252F`.
  await partner.waitForURL('https://partner.example/a%2Fb');
  // The partner's page must get no handle on the window of the app.
  expect(await partner.evaluate(() => window.opener)).toBeNull();
});

test('the platform words titles and errors, and an empty text is none', async ({
  guest,
  platform,
  choose,
  page,
}) => {
  await platform.change<AppStartReply>('app-start', ({ app_variables }) => {
    // The braces are filled from what the page shows: for the category «Пицца» the title becomes
    // «Меню: Пицца».
    app_variables['shop.product-list.header.title'] = 'Меню: {{item.name}}';
    app_variables['organization-sale-point-info.header.title'] = '{{data.name}}';
    app_variables['global.errorLabel'] = '';
  });
  await platform.refuse('sale-point-list', 401);
  await guest.opensTheApp('/#/shop/product-list/pizza');
  await expect(page.locator('ion-title', { hasText: 'Меню: Пицца' })).toBeVisible();

  await guest.opensTheApp('/#/sale_point/show/5/info');
  await expect(page.locator('ion-title', { hasText: '«Фенек»' })).toBeVisible();

  await guest.opensTheApp('/#/main');
  await guest.seesTheMainPage();
  // Choosing the item asks for the refused list; the failure is told in a dialog, and the guest
  // stays on the main page.
  await choose('Наши кафе');
  const failure = page.getByRole('alertdialog', { name: 'Ошибка' });
  await expect(failure).toContainText('Проверьте стабильность подключения к интернету');
  await failure.getByRole('button', { name: 'OK' }).tap();
  await guest.seesTheMainPage();
  // The later openings change just the part after `#`, so the app isn't loaded anew and lives on
  // one answer. The texts above therefore have to be changed before the first opening.
  expect(platform.requests('app-start')).toHaveLength(1);
});
