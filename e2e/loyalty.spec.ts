/*
 * End-to-end Playwright tests of the loyalty features: stamps, presents, gifted bonuses, promo
 * codes, invitations and the status ladder. A test usually alters backend replies through
 * `platform.change`, `platform.hold` or `platform.refuse`, logs the guest in, opens the app and
 * then works through visible text and roles. What is set up for the first screen has to precede
 * `guest.opensTheApp`, since the app asks for its data from then on. `hold` and `refuse` hand back
 * a function that the test awaits at the moment when the answer may come or the usual replies
 * return. The requests that went out are checked through `platform.bodies`, and emptying
 * `platform.heard` starts that record afresh.
 */
import type { CalcCartRequest } from '../src/app/core/records/cart.ts';
import type { GiftListReply } from '../src/app/core/records/gifts.ts';
import type { MainPageReply, StampsBlock, StampsCount } from '../src/app/core/records/main-page.ts';
import { expect, test } from './guest.ts';

test('stamps: as many as there are, and the present when the card is full', async ({
  guest,
  platform,
  page,
}) => {
  // `max_value` is 6 while the texts expected below read "n/5": five stamps fill the card, and the
  // sixth position is the present itself. `counter_value` takes one entry per café, so an empty
  // array stands for a guest without stamps.
  const promotion = (name: string, counter_value: StampsCount[]): StampsBlock => ({
    type: 'shtamps',
    title: `${name} в подарок`,
    counter: { max_value: 6 },
    counter_value,
    shtamps_options: {
      logo: 'coffee',
      surprise_logo: 'cake',
      promotion_title: name,
      promotion_description: `Как получить: ${name}`,
    },
  });
  await platform.change<MainPageReply>('main-page', (reply) => {
    // The index lowers the count café by café: 5 at Пруды, then 4, 3 and 2. Торт is therefore full
    // at the first café alone.
    const cafes = ['Пруды', 'Арбат', 'Парк', 'Вокзал'];
    reply.blocks = [
      { type: 'balance' },
      promotion('Чай', [{ value: 6, sale_point_name: 'Пруды' }]),
      promotion('Кофе', []),
      promotion('Суп', []),
      promotion(
        'Торт',
        cafes.map((sale_point_name, index) => ({ value: 5 - index, sale_point_name })),
      ),
    ];
  });
  await guest.isLoggedIn();
  await guest.opensTheApp();

  const card = page.locator('#main-page-block-shtamps').getByRole('button');
  await expect(card).toContainText('Чай в подарок');
  // An array in `toHaveText` fixes both number and order of the tiles. Чай must be missing here
  // because its value 6 puts it into the heading, and Торт shows its best café, 5/5, not the sum
  // of 14.
  await expect(card.locator('.tile')).toHaveText([/Кофе\s*0\/5/, /Суп\s*0\/5/, /Торт\s*5\/5/]);
  // A plain string has to match the whole class attribute, so the full card must have swapped
  // `logo` for `surprise_logo` and not carry both icons.
  await expect(card.locator('.tile i').last()).toHaveClass('shtamps-icon-cake');

  // Two quick clicks must still give one sheet; a second one would add its own sections to the
  // count below.
  await card.dblclick();
  const sheet = page.locator('shtamps-more-modal');
  await expect(sheet.locator('section')).toHaveCount(3);
  const atFirstCafe = sheet.locator('section').first().locator('article');
  // Чай has the value 6 at this café, yet the sheet starts its next card at 0/5.
  await expect(atFirstCafe.filter({ hasText: 'Чай' })).toContainText('0/5');
  const cake = atFirstCafe.filter({ hasText: 'Торт' });
  await cake.getByRole('button', { name: 'Подробнее' }).tap();
  await expect(cake.locator('.surprise span')).toHaveText(/заберите\s+подарок/, { useInnerText: true });
  // The locator covers the whole page and has to resolve to a single element, so this also proves
  // that no other promotion has its description unfolded.
  await expect(page.getByText(/Как получить/)).toHaveText('Как получить: Торт');

  await sheet.getByRole('button', { name: 'Закрыть' }).tap();
  await expect(sheet).toHaveCount(0);
  await card.tap();
  // The sheet is opened a second time to show that what was unfolded with "Подробнее" does not
  // survive closing.
  await expect(sheet.getByRole('button', { name: 'Свернуть' })).toHaveCount(0);
  await sheet.getByRole('button', { name: 'Где собирать' }).tap();
  await expect(page).toHaveURL(/sale_point\/list\?openList=false$/);
  await expect(sheet).toHaveCount(0);
});

test('a present is put into the cart once, and taken out again', async ({ guest, platform, page }) => {
  const feature = { feature_id: '', is_default: false, price_diff: 0 };
  const croissant = { id: 'croissant', external_id: 'till-croissant', name: 'Круассан', price: 190 };
  const products = { croissant: { product: croissant, features: { '': { feature, count: 1 } } } };
  const orderType = { code: 20, name: 'Самовывоз' };
  // The added presents are copies of the first one, each with a name and `external_id` of its own
  // so that they count as different presents.
  await platform.change<GiftListReply>('gift-list', ({ list }) => {
    const [first, cupcake] = list;
    const others = ['Тортик для большой компании', 'Чай', 'Кофе', 'Сок'].map((name) => ({
      ...first,
      name,
      external_id: name,
      images_url: '[]',
    }));
    list.push(...others);
    cupcake.name = 'Капкейк с малиной и мятой!';
  });
  await guest.isLoggedIn();
  // The stored cart and the choice of takeaway below name the same café, 5, and both must be in
  // place before the app starts on the cart page.
  await guest.hasStored({
    cart: JSON.stringify({ products, params: { orderType, orderSalePoint: { id: 5 } } }),
  });
  await guest.hasChosen({ type: 'takeaway', takeaway_physical_sale_point_id: 5 });
  await guest.opensTheApp('/#/shop/cart');

  await page.getByRole('button', { name: 'подарок' }).first().tap();
  const list = page.locator('app-profile-present-modal');
  const presents = list.locator('.presents button');
  // Long names are cut after 22 characters and get three dots, as both "Тортик для большой ком..."
  // and "Капкейк с малиной и мя..." show. The heading of the opened present keeps the full name.
  const left = ['Тортик для большой ком...', 'Чай', 'Кофе', 'Сок', 'Капкейк с малиной и мя...', 'Чайник чая'];
  await expect(presents).toHaveText(left, { useInnerText: true });

  // Holding the catalogue keeps the adding unfinished while both clicks below arrive. It has to be
  // held before the present is opened.
  const catalogue = await platform.hold('product-list-no-auth-hierarchical');
  await presents.filter({ hasText: 'Капкейк' }).dblclick();
  const present = page.locator('app-profile-present-item-modal');
  await expect(present.getByRole('heading', { name: 'Капкейк с малиной и мятой!' })).toBeVisible();
  const toCart = present.getByRole('button', { name: 'В корзину' });
  // Both clicks run in one script call, so the page cannot redraw the button between them. Two
  // taps by Playwright would wait for the button to be ready again and miss this case.
  await toCart.evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  await catalogue();
  await expect(present.getByRole('status')).toContainText('добавлен в корзину');
  // One present has left the list, 6 to 5, and the undo below must bring it back to 6.
  await expect(presents).toHaveCount(left.length - 1);
  await present.getByRole('button', { name: 'Отменить' }).tap();
  await expect(presents).toHaveCount(left.length);

  await toCart.tap();
  // Forgets the earlier calculations, so that the first `shop-calc-cart` body read below belongs
  // to the cart as it is after this point.
  platform.heard.length = 0;
  await present.getByRole('button', { name: 'Корзина' }).tap();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(page).toHaveURL(/shop\/cart$/);
  // `platform.bodies` is read once without retrying, so the test first waits until the cart shows
  // the present.
  await expect(page.locator('app-shop-cart')).toContainText('Капкейк');
  const [{ items }] = platform.bodies('shop-calc-cart') as CalcCartRequest[];
  // A count of 1 for the cupcake also shows that the undone attempt has left nothing behind.
  expect(items.map(({ id, count }) => [id, count])).toEqual([
    ['croissant', 1],
    ['cupcake', 1],
  ]);
});

test('a present shows where it can be had, also to a guest who has just seen all cafés', async ({
  guest,
  platform,
  page,
}) => {
  // Ties each present to café 9, so that its address list must shrink from three cafés to one.
  await platform.change<GiftListReply>('gift-list', ({ list }) => {
    for (const present of list) present.physical_sale_point_ids = '{9}';
  });
  const cafés = page.locator('#addreses-page-list-item');
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/sale_point/list?openList=true');
  // The full list has to be loaded first: the case is that a list already shown must still be
  // narrowed for the present.
  await expect(cafés).toHaveCount(3);
  await page.getByRole('navigation').getByText('Профиль').tap();
  await page.getByRole('button', { name: 'Подарки' }).tap();
  await page.locator('app-profile-present-modal').getByRole('button', { name: 'Круассан' }).tap();
  await page.getByRole('button', { name: 'см. адреса' }).tap();
  await page.getByRole('button', { name: 'Списком' }).tap();
  await expect(cafés).toHaveText([/Сокольниках/]);

  await page.getByRole('navigation').getByText('Профиль').tap();
  // Waits until the profile is really there; going back too early would start from another page.
  await expect(page.getByRole('button', { name: 'Подарки' })).toBeVisible();
  await page.goBack();
  // The narrowing belonged to the present and must be gone when the guest returns to the list.
  await expect(cafés).toHaveCount(3);
});

test('the next present opens though no new list has come after the last one', async ({
  guest,
  platform,
  page,
}) => {
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/profile/view');
  await page.getByRole('button', { name: 'Подарки' }).tap();
  // The release function is dropped on purpose of the case: from here on no new gift list is
  // answered, so the second present has to open from what the app already has.
  await platform.hold('gift-list');
  const present = page.locator('app-profile-present-item-modal');
  for (const name of ['Круассан', 'Капкейк']) {
    await page.locator('app-profile-present-modal').getByRole('button', { name }).tap();
    await expect(present.getByRole('heading', { name })).toBeVisible();
    await present.getByRole('button', { name: 'Закрыть' }).tap();
    // The closed present must have left the page before the next pass, or its heading and buttons
    // could be mistaken for those of the next one.
    await expect(present).toHaveCount(0);
  }
});

test('a present whose cafés can’t be shown hides no others later', async ({ guest, platform, page }) => {
  await platform.change<GiftListReply>('gift-list', ({ list }) => {
    for (const present of list) present.physical_sale_point_ids = '{9}';
  });
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/profile/view');
  await page.getByRole('button', { name: 'Подарки' }).tap();
  await page.locator('app-profile-present-modal').getByRole('button', { name: 'Круассан' }).tap();
  // The list of cafés fails only between this call and `asUsualAgain`, so the present's narrowing
  // is requested but cannot be shown.
  const asUsualAgain = await platform.refuse('sale-point-list', 500);
  await page.getByRole('button', { name: 'см. адреса' }).tap();
  await page.getByRole('alertdialog').getByRole('button').tap();
  await asUsualAgain();
  await guest.opensTheApp('/#/sale_point/list?openList=true');
  // All three cafés must appear although the present was tied to café 9: the failed attempt may
  // not leave its filter behind.
  await expect(page.locator('#addreses-page-list-item')).toHaveCount(3);
});

test('bonuses go to the friend whose number stands there, and once', async ({ guest, platform, page }) => {
  await platform.change<{ max_bonus: number }>('max-bonus-for-present', (reply) => (reply.max_bonus = 40));
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/present_bonus');
  const number = page.getByRole('textbox', { name: 'номер телефона' });
  const sum = page.getByRole('textbox', { name: 'количество бонусов' });
  const give = page.getByRole('button', { name: 'Подарить бонусы' });
  // The page asks about this number before any friend's number is typed. Polling is needed as the
  // request goes out some time after opening.
  await expect.poll(() => platform.bodies('max-bonus-for-present')).toEqual([{ phone: '79991234567' }]);

  await number.pressSequentially('+9160000001');
  await expect(page.getByText('Можно подарить 40 бонусов')).toBeVisible();
  // Exactly two bodies although the number was typed key by key: an unfinished number must not be
  // asked about. The typed "+9160000001" goes out as 79160000001.
  expect(platform.bodies('referral-info')).toEqual([{ phone: '79991234567' }, { phone: '79160000001' }]);
  // The limit is 40, so 41 must block the button and 40 must pass. The letter in "4х0" is dropped
  // from the field.
  await sum.fill('41');
  await expect(give).toBeDisabled();
  await sum.fill('4х0');
  await expect(sum).toHaveValue('40');
  await expect(give).toBeEnabled();

  // Taking away the last digit leaves an unfinished number, and the form for the sum must go with
  // it.
  await number.press('End');
  await number.press('Backspace');
  await expect(give).toHaveCount(0);
  await expect(sum).toHaveCount(0);
  // The digit 1 completes 9160000001, whose answer is held, and the number is then replaced by one
  // ending in 9. When the late answer arrives, it must not bring back the sum for the earlier
  // number.
  const late = await platform.hold('max-bonus-for-present');
  await number.press('1');
  await number.fill('9160000009');
  await expect(page.getByText('Этого гостя мы ещё не знаем')).toBeVisible();
  await late();
  await expect(page.getByRole('button', { name: 'Пригласить друга' })).toBeVisible();
  await expect(sum).toHaveCount(0);

  // The answer about a number that doesn't stand there any more.
  const later = await platform.hold('max-bonus-for-present');
  // The count is taken before filling, and the poll waits for one more request. Without that wait
  // the Backspace could come before the question was even sent, and the case would not be tested.
  const asked = platform.requests('max-bonus-for-present').length;
  await number.fill('9160000001');
  await expect.poll(() => platform.requests('max-bonus-for-present').length).toBe(asked + 1);
  await number.press('Backspace');
  await later();
  await expect(sum).toHaveCount(0);

  await number.fill('9160000001');
  await sum.fill('15');
  // With the connection lost, the app cannot know whether the gift arrived, so the dialog must say
  // that the bonuses may have got through instead of calling it a failure.
  const isConnected = await platform.refuse('present-bonus', 'no connection');
  await give.tap();
  const dialog = page.getByRole('alertdialog', { name: 'Связь прервалась' });
  await expect(dialog).toContainText('Бонусы могли дойти');
  await dialog.getByRole('button').tap();
  await expect(dialog).toHaveCount(0);
  await isConnected();

  // Drops the broken attempt from the record, so that the check at the end counts what is sent
  // from here on.
  platform.heard.length = 0;
  // The held answer keeps the button busy long enough for the second click and for the check of
  // its disabled state.
  const answer = await platform.hold('present-bonus');
  await give.evaluate((button: HTMLElement) => {
    button.click();
    button.click();
  });
  await expect(page.locator('button[aria-busy]')).toBeDisabled();
  await answer();
  await expect(page.getByText('Подарено 15 бонусов')).toBeVisible();
  await expect(page).toHaveURL(/main$/);
  expect(platform.bodies('present-bonus')).toEqual([{ awarded_phone: '79160000001', bonus_amount: 15 }]);
});

test('bonuses go to the friend whom the guest has picked from the phone’s contacts', async ({
  guest,
  platform,
  page,
}) => {
  // The script runs before the page's own code and so must be registered before the app opens. It
  // is serialised into the browser, which is why everything it uses is defined inside it.
  await page.addInitScript(() => {
    const contact = (display: string, number: string) => ({ name: { display }, phones: [{ number }] });
    const contacts = [
      contact('Глеб', '8 (916) 000-00-09'),
      contact('Вера', '+7 916 000-00-01'),
      contact('Дом', '33-17'),
    ];
    // Capacitor finds a plugin's native methods through these headers; `rtype: 'promise'` sends a
    // call to `nativePromise`, while `addListener` without it goes to `nativeCallback`.
    const methods = ['checkPermissions', 'getContacts'].map((name) => ({ name, rtype: 'promise' }));
    const keyboard = { name: 'Keyboard', methods: [{ name: 'addListener' }] };
    Object.assign(window, {
      CapacitorCustomPlatform: { name: 'ios', plugins: {} },
      Capacitor: {
        PluginHeaders: [keyboard, { name: 'Contacts', methods }],
        nativeCallback: () => 'silent',
        // Any method but `getContacts` gets the permission answer, which here serves
        // `checkPermissions`.
        nativePromise: async (_plugin: string, method: string) =>
          method === 'getContacts' ? { contacts } : { contacts: 'granted' },
      },
    });
  });
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/present_bonus');
  const friends = page.locator('.contact');
  // The contacts were given as Глеб, Вера, Дом, so the app has to sort them by name.
  await expect(friends).toHaveText([/Вера/, /Глеб/, /Дом/]);
  await friends.last().tap();
  // "33-17" loses its dash but is too short for a full number, so the list of contacts stays open
  // for another choice.
  await expect(page.getByRole('textbox', { name: 'номер телефона' })).toHaveValue('3317');
  await expect(friends).toHaveCount(3);
  // After sorting, the first is Вера, whose "+7 916 000-00-01" is a full number: the list closes
  // and the gift goes to 79160000001.
  await friends.first().tap();
  await expect(friends).toHaveCount(0);
  await page.getByRole('textbox', { name: 'количество бонусов' }).fill('15');
  await page.getByRole('button', { name: 'Подарить бонусы' }).tap();
  await expect(page.getByText('Подарено 15 бонусов')).toBeVisible();
  expect(platform.bodies('present-bonus')).toEqual([{ awarded_phone: '79160000001', bonus_amount: 15 }]);
});

test('who has bought nothing yet reads why there is nothing to give', async ({ guest, platform, page }) => {
  await platform.change<{ purchase_exists: boolean }>(
    'max-bonus-for-present',
    (reply) => (reply.purchase_exists = false),
  );
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/present_bonus');
  await expect(page.getByText('Совершите хотя бы одну покупку')).toBeVisible();
  // This counts only after the explanation is visible; on a page not yet drawn, zero fields would
  // prove nothing.
  await expect(page.getByRole('textbox')).toHaveCount(0);
});

test('a code for bonuses: refused it stays in the field', async ({ guest, platform, page }) => {
  await guest.isLoggedIn();
  await guest.opensTheApp();
  await page.getByRole('button', { name: 'Ввести промокод' }).tap();
  const field = page.getByRole('textbox', { name: 'введите промокод' });
  await expect(field).toBeFocused();
  // The keys go to whatever has the focus, so this relies on the field having been focused by the
  // app itself.
  await page.keyboard.type('AB123456789');
  const apply = page.getByRole('button', { name: 'Применить' });
  await apply.tap();
  const dialog = page.getByRole('alertdialog');
  await expect(dialog).toContainText(/Ошибка\s*Промокод не найден/);
  await dialog.getByRole('button', { name: 'OK' }).tap();
  await expect(dialog).toHaveCount(0);
  await expect(field).toHaveValue('AB123456789');

  await field.fill('123456789');
  await apply.tap();
  await expect(dialog).toContainText('Промокод успешно применен');
  await expect(page.getByPlaceholder('введите промокод')).toBeDisabled();
  await dialog.getByRole('button', { name: 'OK' }).tap();
  await expect(page.locator('block-card-fennick')).toContainText('295');
  // The dashes are set from the end in groups of three, and the rest stays in front: AB123456789
  // is sent as AB123-456-789. The field itself keeps the code as typed.
  expect(platform.bodies('activate-promocode')).toEqual([{ code: 'AB123-456-789' }, { code: '123-456-789' }]);
});

test('a code that is accepted late leaves the guest on the way that they have gone meanwhile', async ({
  guest,
  platform,
  page,
}) => {
  await guest.isLoggedIn();
  await guest.opensTheApp();
  await page.getByRole('button', { name: 'Ввести промокод' }).tap();
  await page.getByRole('textbox', { name: 'введите промокод' }).fill('123456789');
  // Held before the button is tapped, so that the guest can leave the page while the code is still
  // being checked.
  const answer = await platform.hold('activate-promocode');
  await page.getByRole('button', { name: 'Применить' }).tap();
  await page.getByRole('button', { name: 'Назад' }).tap();
  // Keeps the menu page waiting for its data too, so the code's success arrives in the middle of
  // the move. Confirming it must not lead the guest away from the menu.
  const catalogueAnswers = await platform.hold('shop-root-category-list-page');
  await page.getByRole('navigation').getByRole('button', { name: 'Меню', exact: true }).tap();
  await answer();
  const dialog = page.getByRole('alertdialog');
  await expect(dialog).toContainText('Промокод успешно применен');
  await dialog.getByRole('button', { name: 'OK' }).tap();
  await expect(dialog).toHaveCount(0);
  await catalogueAnswers();
  await expect(page).toHaveURL(/category-list/);
});

test('an invitation is copied where nothing can be shared', async ({ guest, page, context }) => {
  // The page's `readText` at the end needs the permission to read, not just the one to write.
  await context.grantPermissions(['clipboard-read', 'clipboard-write']);
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/invite_friend/code');
  await expect(page.getByRole('main')).toContainText(/ФЕНЕК-4567\s*Уже пришли по вашему коду\s*2/);
  await page.getByRole('button', { name: 'Поделиться кодом' }).tap();
  await expect(page.getByText('Приглашение скопировано')).toBeVisible();
  expect(await page.evaluate(() => navigator.clipboard.readText())).toContain(
    'По моему коду ФЕНЕК-4567 тебе',
  );
});

test('the page for inviting friends opens without a code, and counts nobody where "0" have come', async ({
  guest,
  platform,
  page,
}) => {
  // The count comes as the string "0", which is truthy in JavaScript, so a bare truth check would
  // show the line about friends who have come.
  const nothing = { success: true, referral_code: null, amount_referrals: '0' };
  // Here `refuse` gets a body in place of a status, so the app receives this reply as its answer.
  await platform.refuse('referral-code-invite', { json: nothing });
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/invite_friend/code');
  await expect(page.getByRole('button', { name: 'Поделиться кодом' })).toBeVisible();
  await expect(page.getByText('Уже пришли')).toHaveCount(0);
});

test('the ladder says what is missing for the next level', async ({ guest, platform, page }) => {
  await platform.change<MainPageReply>('main-page', (reply) => {
    const ladder = reply.client_group_transition_leftover!;
    // Builds an object with the keys 1 to 3, here 4500.2 roubles, 3 orders and 2 friends. The
    // sheet is expected to list the friends first, so its order is not that of the keys.
    const missing = [4500.2, 3, 2].map((leftover, index) => [
      index + 1,
      { condition: '', leftovers: [{ leftover }] },
    ]);
    ladder.transition_up[0].leftover_data = { leftover: { data: Object.fromEntries(missing) } };
  });
  // The ladder and its conditions must still be shown when this request fails.
  await platform.refuse('status-data', 500);
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/profile/view');
  await page.getByRole('button', { name: 'Текущий статус' }).tap();
  const sheet = page.locator('app-profile-status-modal');
  // 4500.2 becomes 4501: the sum is rounded up, as 4500 would leave the guest just short of the
  // level.
  const missing = ['2 приглашенных друзей', '4501 руб.', '3 заказ(ов)'];
  await expect(sheet.locator('.leftover b')).toHaveText(missing);
  const conditions = ['от 0 руб.', 'от 3000 руб.', 'от 15 000 руб.', 'от 40 000 руб.'];
  await expect(sheet.locator('.conditions')).toHaveText(conditions);
  await expect(sheet.locator('[aria-current]')).toContainText('Друг');
});
