/*
 * Checks that the focus is where a guest without a finger on the screen needs it, and that the
 * focused field can be seen. The first two tests press keys and ask which element has the focus
 * after something has opened, closed or been replaced. The third pretends to be the iOS shell and
 * sends the app the keyboard's events itself. Logins, order choices and the stored cart are
 * arranged before the app opens, since it finds them at its start.
 */
import { expect, test } from './guest.ts';

test('the app can be used with a keyboard, and says where the guest is', async ({ guest, page }) => {
  await guest.isLoggedIn();
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  await expect(page.getByRole('heading', { level: 1, name: 'Фенек' })).toBeVisible();

  const menuButton = page.getByRole('banner').getByRole('button', { name: 'Боковое меню' });
  await menuButton.focus();
  await page.keyboard.press('Enter');
  await expect(page.getByRole('button', { name: 'Мои покупки' })).toBeVisible();
  await expect(page.locator('ion-menu')).toBeFocused();
  await page.keyboard.press('Escape');
  // The focus returns to where it came from, or the next key would start from somewhere else on
  // the page.
  await expect(menuButton).toBeFocused();

  await page.getByRole('button', { name: /^Один бонус/ }).focus();
  // The menu was opened with Enter, this one with Space: a button has to answer to both.
  await page.keyboard.press('Space');
  const article = page.locator('app-content-show-modal');
  await expect(article.getByRole('button', { name: 'Моя карта' })).toBeVisible();
  await article.getByRole('button', { name: 'Закрыть' }).press('Enter');
  await expect(article).toHaveCount(0);

  await page.getByRole('button', { name: /^Профиль, 540 бонусов/ }).focus();
  await page.keyboard.press('Space');
  await expect(page).toHaveURL(/profile\/view/);
  await expect(page.getByRole('heading', { level: 1, name: 'Профиль' })).toBeFocused();

  // The phone's keyboard leaves little room, and a button lies over the form's end.
  await page.setViewportSize({ width: 390, height: 560 });
  await page.getByRole('button', { name: 'Мои данные и история' }).press('Enter');
  await page.getByRole('textbox', { name: 'Фамилия' }).press('Tab');
  const email = page.getByRole('textbox', { name: 'E-mail' });
  await expect(email).toBeFocused();
  // Asks what lies on top at the middle of the field. Under a button that is the button, and
  // outside the screen it is null: with a height of 560, a field at y = 540 that is 48 high has
  // its middle at 564.
  const isInSight = (field: HTMLElement) => {
    const { x, y, width, height } = field.getBoundingClientRect();
    return document.elementFromPoint(x + width / 2, y + height / 2) === field;
  };
  await expect.poll(() => email.evaluate(isInSight)).toBe(true);
});

test('where a counter takes the place of a button, or gives it back, the focus stays', async ({
  guest,
  page,
}) => {
  await guest.isLoggedIn();
  await guest.hasChosen({ type: 'takeaway', takeaway_physical_sale_point_id: 5 });
  // The stored cart and the choices on the platform name the same sale point, 5, so the two agree
  // when the app starts.
  const params = { orderType: { code: 20 }, orderSalePoint: { id: 5 }, paymentType: '100' };
  await guest.hasStored({ cart: JSON.stringify({ products: {}, params }) });
  await guest.opensTheApp('/#/shop/product-list/pizza');
  // A locator looks anew at each use. That is why it also finds the button that comes back at the
  // end, which may be another element.
  const price = page.getByRole('button', { name: /^В корзину.*Маргарита/ });
  await price.press('Enter');
  await expect(page.getByRole('dialog', { name: 'Маргарита' })).toBeVisible();

  const card = page.locator('app-shop-product-view-modal');
  const inCard = card.getByRole('group', { name: 'Маргарита' });
  await inCard.getByRole('button', { name: 'Меньше' }).press('Enter');
  await expect(inCard.getByRole('button', { name: 'Больше' })).toBeFocused();
  // Sent to the page, not to a button: it works on whatever has the focus, which is 'Больше' after
  // the line above.
  await page.keyboard.press('Enter');
  const toCart = card.locator('[data-action="place-product-to-cart"]');
  await expect(toCart).toBeEnabled();
  await toCart.press('Enter');
  await expect(card).toHaveCount(0);
  // The card has a group of the same name, so it must have closed before this one is unambiguous.
  const inList = page.getByRole('group', { name: 'Маргарита' });
  await expect(inList.getByRole('button', { name: 'Больше' })).toBeFocused();

  await inList.getByRole('button', { name: 'Меньше' }).press('Enter');
  await expect(price).toBeFocused();
});

test('an iPhone’s keyboard leaves the field in sight, and no trace when it sinks', async ({
  guest,
  page,
}) => {
  // Runs before the app's own code, which meets the shell when it loads. The page keeps the
  // listeners that the app registers, and keyboard(name) calls those of that event with a height
  // of 336.
  await page.addInitScript(() => {
    const listeners: [string, (event: object) => void][] = [];
    Object.assign(window, {
      CapacitorCustomPlatform: { name: 'ios', plugins: {} },
      Capacitor: {
        PluginHeaders: [{ name: 'Keyboard', methods: [{ name: 'addListener' }] }],
        nativeCallback: (
          _plugin: string,
          _method: string,
          { eventName }: { eventName: string },
          listener: (event: object) => void,
        ) => listeners.push([eventName, listener]),
      },
      keyboard: (event: string) =>
        listeners.forEach(([name, listener]) => name === event && listener({ keyboardHeight: 336 })),
    });
  });
  const keyboard = (event: string) => page.evaluate(`keyboard('${event}')`);
  await page.setViewportSize({ width: 390, height: 667 });
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/profile/view');
  await page.getByRole('button', { name: 'Мои данные и история' }).tap();
  const email = page.getByRole('textbox', { name: 'E-mail' });
  await email.focus();
  await keyboard('keyboardWillShow');
  // The keyboard covers the lower 336 of 667 pixels, so the field has to begin above 331. Polled,
  // because it takes a moment to move.
  await expect.poll(async () => (await email.boundingBox())?.y).toBeLessThan(667 - 336);

  await keyboard('keyboardWillHide');
  // Turned on its side, the phone has 390 pixels of height. Room still kept for the keyboard would
  // push the menu out of sight.
  await page.setViewportSize({ width: 667, height: 390 });
  await expect(page.locator('app-bottom-menu')).toBeInViewport({ ratio: 1 });
});
