/*
 * Playwright tests of a logged-in buyer's profile: sections, edits, saved addresses and cards, and
 * ways out. Each test arranges replies and stored data before it opens the app, then acts through
 * the page and compares what is shown with what was sent or stored. `platform.refuse` and
 * `platform.hold` give back a function, and calling it brings the usual replies back, so the place
 * of that call decides what the page has to manage without.
 */
import type { Page } from '@playwright/test';
import type { SavedCardsReply } from '../src/app/core/records/buyer.ts';
import { expect, test } from './guest.ts';

/**
 * The search stays inside the group, so a button of the same name elsewhere on the page cannot
 * match.
 */
const section = (page: Page, name: string) =>
  page.getByRole('group', { name: 'Разделы профиля' }).getByRole('button', { name });
const openSections = (page: Page) => page.getByRole('button', { name: 'Мои данные и история' }).tap();

/** Reads a dialog and answers it. */
async function answer(page: Page, question: string, name = 'OK') {
  // The locator is resolved anew at each use and tied to the question's text. So the count of zero
  // below can be reached even when another dialog follows at once, as 'Адрес занят' follows the
  // question about deleting an address.
  const dialog = page.getByRole('alertdialog').filter({ hasText: question });
  // Without `exact` a name matches as part of a text in either case, and 'Да' would also fit
  // 'Удалить'.
  await dialog.getByRole('button', { name, exact: true }).tap();
  // Waiting for the dialog to go keeps the caller's next tap from landing on it.
  await expect(dialog).toHaveCount(0);
}

// The promise is returned, so the login is prepared before a test body opens the app.
test.beforeEach(({ guest }) => guest.isLoggedIn());

test('the profile shows what the buyer has, and leads to more of it', async ({ guest, page }) => {
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  await page.getByRole('navigation').getByText('Профиль').tap();
  const profile = page.locator('tmq-default-profile');
  await expect(profile).toContainText('Анна Лисицына');
  await expect(profile).toContainText('5% Друг');
  await expect(profile).toContainText('10 130 руб.');
  await expect(profile.locator('main-page-block-shtamps')).toBeVisible();

  await profile.getByRole('button', { name: 'Бонусы' }).tap();
  const bonuses = page.locator('app-profile-bonus');
  await expect(bonuses).toContainText('635');
  // An array asks for exactly four items in this order. The third pattern needs a digit and white
  // space right before -120, so a spending shown as '+ -120' would fail.
  await expect(bonuses.getByRole('listitem')).toHaveText([/\+ 95/, /\+ 200/, /\d\s+-120/, /\+ 460/]);
  await bonuses.getByRole('button', { name: 'Закрыть' }).tap();
  await profile.getByRole('button', { name: 'Подарки' }).tap();
  await expect(page.locator('ion-modal')).toContainText('Круассан');
});

test('the profile opens with what the phone knows, and leaves it the main page of its city', async ({
  guest,
  platform,
  page,
}) => {
  await guest.visits('several-cities');
  await guest.hasChosen({ city_id: 2 });
  await guest.hasStored({ cityId: '2' }, '');
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  // The name has to be in storage before the replies are held below, because the profile is then
  // drawn from nothing else.
  await expect.poll(() => guest.storedWith('Лисицына')).not.toEqual([]);

  // From here until `late()` no reply comes, so the name and the discount must show without one.
  const late = await platform.hold('everything');
  await page.getByRole('navigation').getByText('Профиль').tap();
  const profile = page.locator('tmq-default-profile');
  await expect(profile).toContainText('Анна Лисицына');
  await expect(profile).toContainText('5% Друг');
  await late();
  await expect.poll(() => platform.requests('status-data')).toHaveLength(1);
  // The last request counts, as the main page may have been asked for before. The city goes out as
  // the text '2', though it was chosen as a number.
  expect(platform.bodies('main-page').at(-1)).toEqual({ city_id: '2' });
});

test('a buyer changes what they have told, and nothing else', async ({ guest, platform, page }) => {
  // The children are filled in unevenly on purpose: the first has all three fields, the second
  // lacks a gender, the others have only a name. The request expected below must carry null for
  // each gap.
  const children = {
    ...{ child1_name: 'Оля', child1_birth_date: '2017-08-09', child1_gender: 'female' },
    ...{ child2_name: 'Петя', child2_birth_date: '2015-03-01' },
    ...{ child3_name: 'Ваня', child4_name: 'Ася' },
  };
  await guest.visits('registration-form');
  // Receipts start as refused so that ticking the box is a real change. The city is not touched by
  // the test and has to come back in the request as 7.
  await platform.change<Record<string, unknown>>('buyer-info', (reply) => {
    Object.assign(reply, { is_agreed_receive_electronic_receipt: false, city_id: 7, ...children });
  });
  // The cart holds the old name, which lets the end of the test see the new one reach the next
  // order.
  await guest.hasStored({ cart: JSON.stringify({ products: {}, params: { name: 'Анна' } }) });
  await guest.opensTheApp('/#/profile/view?isEditProfile=true');
  const name = page.getByRole('textbox', { name: 'Имя' });
  const email = page.getByRole('textbox', { name: 'E-mail' });
  // The hyphen, the space and the digit are dropped while typing, which leaves 'Анна'.
  await name.fill('Ан-на 2');
  await expect(name).toHaveValue('Анна');
  await name.fill('Ольга');
  await expect(page.locator('app-children-field').getByRole('listitem')).toHaveCount(4);
  // Four children are the limit: with four rows nothing more can be added.
  await expect(page.getByRole('button', { name: 'Добавить' })).toBeDisabled();
  await page.getByRole('checkbox', { name: 'Получать чеки на e-mail' }).check();
  await page.getByRole('checkbox', { name: 'Отказаться от уведомлений' }).check();
  // Receipts are wanted but there is no address to send them to, so saving leads to a question.
  // The single request expected later proves that this first tap sent nothing.
  await email.fill('');
  const save = page.locator('[data-action="save-changes"]');
  await save.tap();
  await answer(page, 'на который мы будем отправлять чеки');
  await email.fill('olga@example.com');

  // The reply is held to type a surname while saving is under way. The request has already left
  // with 'Лисицына', and the reply must not overwrite 'Волкова' in the field.
  const late = await platform.hold('buyer-update');
  await save.tap();
  await expect.poll(() => platform.requests('buyer-update')).toHaveLength(1);
  await expect(save).toBeDisabled();
  await page.getByRole('textbox', { name: 'Фамилия' }).fill('Волкова');
  await late();
  await answer(page, 'Профиль обновлен');
  await expect(page.getByRole('textbox', { name: 'Фамилия' })).toHaveValue('Волкова');
  // The spread order matters: twelve keys, three for each of four children, start as null, then
  // `children` overwrites the seven that are known and leaves five null.
  expect(platform.bodies('buyer-update')).toEqual([
    {
      name: 'Ольга',
      surname: 'Лисицына',
      gender: 'female',
      email: 'olga@example.com',
      birth_date: '1992-05-17',
      is_refused_receive_messages: true,
      is_agreed_receive_electronic_receipt: true,
      ...Object.fromEntries(
        [1, 2, 3, 4].flatMap((child) =>
          ['name', 'birth_date', 'gender'].map((field) => [`child${child}_${field}`, null]),
        ),
      ),
      ...children,
      city_id: 7,
    },
  ]);
  // The profile shows the surname that was saved, not the one still being typed.
  await expect(page.locator('tmq-default-profile')).toContainText('Ольга Лисицына');
  const nextOrder = async () => JSON.parse(String(await guest.stored('cart'))).params;
  await expect.poll(nextOrder).toMatchObject({ name: 'Ольга', surname: 'Лисицына' });
  // Once the consent to receipts has been saved, the box can no longer be changed.
  await expect(page.getByRole('checkbox', { name: 'Получать чеки на e-mail' })).toBeDisabled();
});

test('addresses and cards can be taken away, and orders forget them', async ({ guest, platform, page }) => {
  // The second card is a copy of the first under its own id, so one row is left when the first is
  // deleted.
  await platform.change<SavedCardsReply>('acquiring-client-buyer-card-list', (reply) => {
    reply.data.push({ ...reply.data[0], id: 'card-2', card_number: '427600******1111' });
  });
  const home = { id: 101, city: 'Москва', street: 'Мясницкая', house: '15', apartment: '42' };
  // The same address is both remembered in storage and chosen for the order. Deleting it has to
  // clear both places, which the checks on `address_id` and on the street's name cover.
  await guest.hasStored({
    cart: JSON.stringify({ products: {}, params: { orderType: { code: 10 } } }),
    lastDeliveryAddresses: JSON.stringify({ null: home }),
  });
  await guest.hasChosen({ type: 'delivery', address_id: home.id });
  await guest.opensTheApp('/#/profile/view#addresses');
  // The list may stand under either parent. An item found under both is counted once.
  const rows = page.getByRole('main').or(page.locator('app-saved-list')).getByRole('listitem');
  const remove = page.getByRole('button', { name: 'Удалить: Москва, Мясницкая 15, кв. 42' });
  await expect(rows).toHaveCount(3);

  // The platform answers but declines: its own description must reach the buyer, and all three
  // rows must stay.
  const asUsual = await platform.refuse('shop-shipping-address-delete', {
    json: { success: false, error_description: 'Адрес занят' },
  });
  await remove.tap();
  await answer(page, 'Вы собираетесь удалить адрес', 'Удалить');
  await answer(page, 'Адрес занят');
  await expect(rows).toHaveCount(3);
  await asUsual();
  await remove.tap();
  await answer(page, 'Вы собираетесь удалить адрес', 'Удалить');
  await expect(rows).toHaveCount(2);
  await expect.poll(() => guest.choices()).toMatchObject({ address_id: null });
  expect(await guest.storedWith('Мясницкая')).toEqual([]);

  await section(page, 'Мои карты').tap();
  // `first()` is looked up at each use. After card-1 has gone it means the button of card-2, which
  // is where the second tap below lands.
  const removeFirst = page.getByRole('button', { name: /Удалить: / }).first();
  await removeFirst.tap();
  await expect(rows).toHaveCount(1);
  // The other half of a double tap.
  await removeFirst.tap({ force: true });
  // The forced tap skips the check for an enabled button, so the page itself has to ignore it.
  // Once the button is usable again, only card-1 may have been sent for deletion.
  await expect(removeFirst).toBeEnabled();
  expect(platform.bodies('acquiring-card-delete')).toEqual([{ card_id: 'card-1' }]);
  // The chosen section survives a reload.
  await page.reload();
  await expect(section(page, 'Мои карты')).toHaveAttribute('aria-pressed', 'true');
  await openSections(page);
  await expect(page.locator('app-default-main-profile')).toBeVisible();
});

test('the next address can be taken away though the platform says no word about the order', async ({
  guest,
  platform,
  page,
}) => {
  await guest.opensTheApp('/#/profile/view#addresses');
  const remove = page.getByRole('button', { name: /Удалить: / });
  await expect(remove).toHaveCount(3);
  // This reply is never let go in the test, so each deletion has to finish without it.
  await platform.hold('get-state');
  // Counting stops at one, since the last check needs a remaining button that is enabled again.
  for (const left of [2, 1]) {
    await remove.first().tap();
    await answer(page, 'Вы собираетесь удалить адрес', 'Удалить');
    await expect(remove).toHaveCount(left);
    await expect(remove.first()).toBeEnabled();
  }
});

// `list` names the field of the reply that holds the rows, which differs between the two
// endpoints. `as const` keeps the endpoints as literal types.
for (const { name, endpoint, list } of [
  { name: 'addresses', endpoint: 'shop-shipping-address-list', list: 'list' },
  { name: 'cards', endpoint: 'acquiring-client-buyer-card-list', list: 'data' },
] as const) {
  test(`who comes back to their ${name} sees what has been saved meanwhile, or that the list is old`, async ({
    guest,
    platform,
    page,
  }) => {
    await guest.opensTheApp(`/#/profile/view#${name}`);
    const rows = page.locator('app-saved-list').getByRole('listitem');
    await expect(rows.first()).toBeVisible();
    // `count()` does not wait, so it may be read only after the first row is visible.
    const before = await rows.count();
    await page.getByRole('navigation').getByText('Меню').tap();
    await expect(page.getByRole('heading', { name: 'Меню' })).toBeVisible();
    // The extra row is added while the buyer is on another page, so it can appear only if coming
    // back asks for the list again.
    await platform.change<Record<string, object[]>>(endpoint, (reply) => {
      reply[list].push({ ...reply[list][0], id: 'new' });
    });
    await page.goBack();
    await expect(rows).toHaveCount(before + 1);

    // Now the refresh fails: the rows from the last good reply stay, with a note that they are
    // old.
    await platform.refuse(endpoint, 'no connection');
    await page.goForward();
    // `last()` keeps the check from failing if more than one such heading is in the page.
    await expect(page.getByRole('heading', { name: 'Меню' }).last()).toBeVisible();
    await page.goBack();
    await expect(page.getByText('Список не обновился')).toBeVisible();
    await expect(rows).toHaveCount(before + 1);
  });
}

test('without a connection the profile says so, and comes with the next try', async ({
  guest,
  platform,
  page,
  context,
}) => {
  // The wait starts before the app opens and is awaited later; started afterwards, it could miss
  // the response. Offline, a dialog whose code had not arrived could not open.
  const dialogs = page.waitForResponse(/modal-controller/);
  const asUsual = await platform.refuse('buyer-info', 'no connection');
  await guest.opensTheApp();
  await page.getByRole('navigation').getByText('Профиль').tap();
  const again = page.getByRole('button', { name: 'Попробовать снова' });
  await expect(again).toBeVisible();
  await asUsual();
  await again.tap();
  await expect(page.locator('tmq-default-profile')).toContainText('Анна');

  // What dialogs need has been fetched ahead.
  await dialogs;
  await context.setOffline(true);
  await page.getByRole('button', { name: 'Выйти' }).tap();
  // The first dialog asks, the second reports that logging out failed for want of a connection.
  await answer(page, 'Выйти из приложения?', 'Да');
  await answer(page, 'Проверьте стабильность подключения');
});

for (const { way, question, yes, endpoint } of [
  { way: 'Выйти', question: 'Выйти из приложения?', yes: 'Да', endpoint: 'logout' },
  {
    way: 'удалить учетную запись',
    question: 'Вы собираетесь удалить аккаунт',
    yes: 'Удалить',
    endpoint: 'clear-client-buyer',
  },
] as const) {
  test(`"${way}" ends the login when the platform knows of it, and leaves nothing behind`, async ({
    guest,
    platform,
    page,
  }) => {
    // The first attempt meets a 500 and must leave the buyer logged in with the form filled. Only
    // the second, after `asUsual()`, may end the login.
    const asUsual = await platform.refuse(endpoint, 500);
    await guest.opensTheApp('/#/profile/view#info');
    const leave = async () => {
      await page.getByRole('button', { name: way }).tap();
      await answer(page, question, yes);
    };
    await leave();
    await answer(page, 'Ошибка');
    await expect(page.getByRole('textbox', { name: 'Имя' })).toHaveValue('Анна');

    await asUsual();
    await leave();
    await expect(page.getByRole('main').getByRole('button', { name: 'Войти' })).toBeVisible();
    // The flag stays in storage as the text 'false' rather than being removed, while the phone
    // number and surname must be gone.
    expect(await guest.stored('isClientBuyerLogin')).toBe('false');
    for (const text of ['79991234567', 'Лисицына']) expect(await guest.storedWith(text)).toEqual([]);
  });
}
