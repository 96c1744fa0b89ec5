/*
 * Plays the login from the first tap to the greeting of a buyer, by phone number and code, with
 * registration, captcha or a social network on the way. The Login fixture holds the locators and
 * the steps that tests share, on the same page that guest and platform use. Tests arrange
 * scenarios, stored settings and refusals before the step that asks for them, then compare the
 * screen, the storage and the recorded requests. Many are about order in time: late answers,
 * closed sheets, reloads and countdowns, for which the page's clock is replaced before the app
 * loads.
 */
import type { Locator, Page } from '@playwright/test';
import type { CountryInfo } from '../src/app/core/records/buyer.ts';
import type { ContentItemReply } from '../src/app/core/records/pages.ts';
import type { AppStartReply } from '../src/app/core/records/start.ts';
import { expect, test as base } from './guest.ts';

/**
 * The HTTP status stays 200; the refusal is in the body, and its description is the text that the
 * app's dialog is expected to show.
 */
const refusal = (error_description: string) => ({ json: { success: false, error_description } });

/** The sheets of the login, as a guest uses them. */
class Login {
  readonly phone: Locator;
  readonly next: Locator;
  readonly code: Locator;
  readonly enter: Locator;
  readonly message: Locator;
  private readonly page: Page;

  /**
   * Nothing is looked up here. Locators search when they are used, so they can be made before the
   * app is open and survive a reload.
   */
  constructor(page: Page) {
    this.page = page;
    this.phone = page.getByRole('textbox', { name: 'Введите номер телефона' });
    this.next = page.getByRole('button', { name: 'Далее' });
    this.code = page.getByPlaceholder('_ _ _ _');
    this.enter = page.locator('#confirm-login-button');
    this.message = page.getByRole('alertdialog');
  }

  /**
   * Works from the main page. Where a link, a dish or a table has opened the login by itself,
   * tests skip this step and type the number directly.
   */
  async begin() {
    await this.page.getByRole('main').getByRole('button', { name: 'Войти' }).tap();
  }

  /**
   * The number comes without the country's code, which the field already shows, and key by key, so
   * that the mask sees each digit: 9991234567 becomes +7 (999) 123-45-67.
   */
  async askForCode(phone = '9991234567') {
    await this.begin();
    await this.phone.pressSequentially(phone);
    await this.next.tap();
  }

  async enterCode(code = '1234') {
    await this.code.fill(code);
    await this.enter.tap();
  }

  /**
   * Waits until the dialog has gone, or the next call could read the old message and later taps
   * would land on it.
   */
  async reads(text: string) {
    await expect(this.message).toContainText(text);
    await this.message.getByRole('button', { name: 'OK' }).tap();
    await expect(this.message).toHaveCount(0);
  }

  /** All sheets are closed, and the main page greets a buyer. */
  async hasSucceeded() {
    // A count of zero sheets is also true before any has opened, so this belongs after a step that
    // was taken in one.
    await expect(this.page.locator('ion-modal')).toHaveCount(0);
    await expect(this.page.getByRole('button', { name: /^Сообщения/ })).toBeVisible();
  }
}

const test = base.extend<{ login: Login }>({
  login: async ({ page }, use) => use(new Login(page)),
});

test('a guest logs in with a code', async ({ guest, login, platform, page }) => {
  const now = Date.now();
  // The time stands still from here while timers go on, so the countdown moves when the test sets
  // another time and not with the speed of the machine.
  await page.clock.setFixedTime(now);
  await guest.opensTheApp();
  await login.begin();
  await expect(page.getByRole('dialog', { name: 'Вход по номеру телефона' })).toBeVisible();
  await expect(login.phone).toHaveValue('+7 (');
  // Many people begin with 8 or 7 out of habit. The field already has the country's code and drops
  // both digits.
  await login.phone.pressSequentially('87');
  await expect(login.phone).toHaveValue('+7 (');
  await login.phone.pressSequentially('9991234567');
  await page.getByRole('link', { name: 'условия договора' }).tap();
  await page.locator('app-agreement-page').getByRole('button', { name: 'Закрыть' }).tap();
  await expect(page.locator('ion-modal')).toHaveCount(1);
  await expect(login.phone).toHaveValue('+7 (999) 123-45-67');
  await login.next.tap();

  await expect(page.getByText('Запросите повторно через 60 сек')).toBeVisible();
  // Fifteen of the sixty seconds pass, which is why 45 are left after the wrong code. A wrong code
  // must not start the countdown again.
  await page.clock.setFixedTime(now + 15_000);
  expect(platform.bodies('send-register-confirmation-code')).toEqual([
    { phone: '79991234567', captcha_token: '' },
  ]);
  expect(await guest.stored('authRestriction')).toContain('79991234567');

  await login.enterCode('1111');
  await login.reads('Неверный код');
  await expect(login.code).toHaveValue('');
  await expect(page.getByText('Запросите повторно через 45 сек')).toBeVisible();

  // Empties the record in place, so that the counts below leave out what the app asked for as it
  // started for a guest without a login.
  platform.heard.length = 0;
  await login.enterCode();
  await login.hasSucceeded();
  // While this is stored, a new login would begin at the code page. After a success it has no more
  // use.
  expect(await guest.stored('authRestriction')).toBeNull();
  await expect.poll(() => platform.requests('main-menu')).toHaveLength(1);
  await expect.poll(() => platform.requests('unread-messages')).toHaveLength(1);
  // At the counter there may be no connection.
  await expect.poll(() => guest.stored('codeTemplateHtml')).not.toBeNull();
});

test('a guest whose code request is refused can correct the number after 5 s', async ({
  guest,
  login,
  platform,
  page,
}) => {
  // Has to come before the app loads, for its timers must be made by this clock if runFor is to
  // fire them.
  await page.clock.install();
  await platform.refuse('send-register-confirmation-code', refusal('Номер недоступен'));
  await guest.opensTheApp();
  await login.askForCode();
  await login.reads('Номер недоступен');
  await expect(login.phone).toHaveValue('+7 (999) 123-45-67');
  await expect(login.next).toBeDisabled();
  await page.clock.runFor(5000);
  await expect(login.next).toBeEnabled();
});

test('a code request that is refused late gives the button back', async ({
  guest,
  login,
  platform,
  page,
}) => {
  await page.clock.install();
  // Handlers run from the latest to the earliest. The hold, arranged second, keeps the request and
  // then passes it on to this refusal; the other way round the refusal would answer at once.
  await platform.refuse('send-register-confirmation-code', refusal('Номер недоступен'));
  const answer = await platform.hold('send-register-confirmation-code');
  await guest.opensTheApp();
  await login.askForCode();
  await page.clock.runFor(5000);
  // The five seconds are over, but the first request is still open. Enter must not send a second
  // one, as the count at the end shows.
  await login.phone.press('Enter');
  await answer();
  await login.reads('Номер недоступен');
  await expect(login.next).toBeEnabled();
  expect(platform.requests('send-register-confirmation-code')).toHaveLength(1);
});

test('a number that nobody has registered is registered on the way', async ({ guest, login, platform }) => {
  await guest.opensTheApp();
  await login.askForCode('9161112233');
  await login.enterCode();
  await login.hasSucceeded();
  // Without the form, the number and the code that was just entered are all that a registration
  // needs.
  expect(platform.bodies('auth-register')).toEqual([{ phone: '79161112233', code: '1234' }]);
});

test('a new buyer fills in the form', async ({ guest, login, platform, page }) => {
  // The child's birthday is taken from this day. The moment is 11:20 in UTC, so it is 14 May from
  // UTC−11 to UTC+12, and the expected date doesn't depend on where the test runs.
  await page.clock.install({ time: new Date('2027-05-14T14:20+03:00') });
  await guest.visits('registration-form');
  await platform.change<AppStartReply>('app-start', ({ app_settings }) => {
    Object.assign(app_settings, { form_city_enabled: true, form_city_required: true });
  });
  // Refused before the form opens, so the guest first meets an error. The form has to stay usable,
  // and the choice of a city below needs the endpoint to work again.
  const asUsualAgain = await platform.refuse('city-list', 500);
  await guest.opensTheApp();
  await login.askForCode('9161112233');
  await login.enterCode();
  await login.reads('Произошла ошибка');
  await asUsualAgain();

  await page.getByRole('button', { name: 'Пропустить' }).tap();
  await login.reads('Пожалуйста, заполните все обязательные поля');
  const name = page.getByRole('textbox', { name: 'Имя' });
  // Hyphen, space and digit are dropped one by one as they are typed, which leaves 'Анна'.
  await name.pressSequentially('Ан-на 1');
  await expect(name).toHaveValue('Анна');
  await page.getByRole('combobox', { name: 'Город' }).fill('каз');
  await page.getByRole('option', { name: 'Казань' }).tap();
  // The sheets of the login can still be on the page with a button of the same name. The form lies
  // above them and comes last.
  await login.next.last().tap();
  await login.reads('Пожалуйста, заполните e-mail, на который мы будем отправлять чеки за покупки');
  await page.getByRole('textbox', { name: 'E-mail' }).fill('anna@example.com');

  await page.getByRole('button', { name: 'Выбрать дату' }).tap();
  // Cancelling the picker must leave the buyer's own birthday empty, which the request at the end
  // shows as an empty birth_date.
  await page.getByRole('button', { name: 'Отмена' }).tap();
  await page.getByRole('button', { name: 'Добавить' }).tap();
  const child = page.locator('app-add-children-modal');
  await child.getByRole('textbox', { name: 'Имя' }).fill('Петя');
  await child.getByRole('button', { name: 'Мальчик' }).tap();
  // A name and a sex are not enough: the button waits for the birthday.
  await expect(child.getByRole('button', { name: 'Добавить' })).toBeDisabled();
  await child.getByRole('button', { name: 'День рождения' }).tap();
  // Names match in part by default, and 'Выбрать дату' on the form below would match as well.
  // Accepting the picker untouched takes the current day.
  await page.getByRole('button', { name: 'Выбрать', exact: true }).tap();
  await child.getByRole('button', { name: 'Добавить' }).tap();
  await expect(page.getByText('1. Петя')).toBeVisible();

  await login.next.last().tap();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await login.reads('Вам начислено 100 бонусов');
  await login.hasSucceeded();
  // One request, in spite of the two tries that the form turned down before: those never reached
  // the platform. The chosen city goes out as its id, and the second child's name as null.
  expect(platform.bodies('auth-register')).toEqual([
    expect.objectContaining({
      name: 'Анна',
      email: 'anna@example.com',
      birth_date: '',
      is_agreed_receive_electronic_receipt: true,
      child1_name: 'Петя',
      child1_birth_date: '2027-05-14',
      child2_name: null,
      city_id: '2',
    }),
  ]);
});

test('nothing that fails after the platform’s yes undoes the login', async ({ guest, login, platform }) => {
  await guest.opensTheApp();
  // The first load has to be over. Otherwise the refusals below would strike the start of the app
  // instead of the refresh after the login.
  await guest.seesTheMainPage();
  for (const refresh of ['buyer-info', 'acquiring-client-buyer-card-list', 'main-menu'] as const) {
    await platform.refuse(refresh, 500);
  }
  await login.askForCode();
  await login.enterCode();
  await login.hasSucceeded();
});

test('a platform that is slow to tell about a buyer does not keep them waiting', async ({
  guest,
  login,
  platform,
}) => {
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  await login.askForCode();
  // Held until the test ends. The greeting, the menu and the stored code template must all come
  // without this answer.
  await platform.hold('buyer-info');
  platform.heard.length = 0;
  await login.enterCode();
  await login.hasSucceeded();
  await expect.poll(() => platform.requests('main-menu')).toHaveLength(1);
  await expect.poll(() => guest.stored('codeTemplateHtml')).not.toBeNull();
});

test('who closes the form while it is on its way is greeted as a buyer all the same', async ({
  guest,
  login,
  platform,
  page,
}) => {
  await guest.visits('registration-form');
  await guest.opensTheApp();
  await login.askForCode('9161112233');
  await login.enterCode();
  const form = page.locator('app-registration-page');
  await form.getByRole('textbox', { name: 'Имя' }).fill('Анна');
  await form.getByRole('textbox', { name: 'E-mail' }).fill('anna@example.com');
  // Keeps the registration on its way, so that the sheet closes between the request and the
  // platform's yes.
  const answer = await platform.hold('auth-register');
  await form.getByRole('button', { name: 'Далее' }).tap();
  await guest.tapsBesideTheSheet();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await answer();
  await login.hasSucceeded();
  // The answer had no form left to return to, yet the main page must no longer offer the login.
  await expect(page.getByRole('main').getByRole('button', { name: 'Войти' })).toHaveCount(0);
});

test('a page that only a buyer has opens after a login, and only then', async ({ guest, login, page }) => {
  await guest.opensTheApp('/#/feedback/list');
  await expect(login.phone).toBeVisible();
  // Closing the login gives up the page that was asked for: the guest ends on the main page, not
  // on an empty list.
  await guest.swipesAway(page.locator('ion-modal'));
  await guest.seesTheMainPage();
  await expect(page).toHaveURL(/\/main$/);

  await guest.opensTheApp('/#/feedback/list');
  await login.phone.pressSequentially('9991234567');
  await login.next.tap();
  await login.enterCode();
  await expect(page).toHaveURL(/\/feedback\/list$/);
  await expect(page.locator('ion-modal')).toHaveCount(0);

  // The token is in storage, so the same address now opens without a login.
  await page.reload();
  // Waits for a title with some text. Before the page is drawn there is no sheet either, and the
  // last check would pass too early.
  await expect(page.locator('ion-title', { hasText: /./ })).toHaveCount(1);
  await expect(page).toHaveURL(/\/feedback\/list$/);
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('a login on the way from an article to a page of buyers leaves nothing above that page', async ({
  guest,
  login,
  platform,
  page,
}) => {
  // Puts a link to a page of buyers into the article, so the login opens while the article's sheet
  // is still up. Both have to be gone at the end.
  await platform.change<ContentItemReply>('content-item', ({ item }) => {
    item.text = '<a href="#/feedback/list">Отзывы</a>';
  });
  await guest.opensTheApp();
  await page.getByRole('button', { name: 'Завтрак весь день' }).tap();
  await page.getByRole('link', { name: 'Отзывы' }).tap();
  await login.phone.pressSequentially('9991234567');
  await login.next.tap();
  await login.enterCode();
  await expect(page).toHaveURL(/\/feedback\/list$/);
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('links in the rules above the login lead to their pages, to one of buyers by way of the login', async ({
  guest,
  login,
  platform,
  page,
}) => {
  await platform.change<AppStartReply>('app-start', ({ app_variables }) => {
    // Not everybody writes an address in full.
    app_variables['agreement.content'] =
      '<a href="#sale_point/list">Кафе</a> <a href="#/feedback/list">Отзывы</a>';
  });
  await guest.opensTheApp();
  await login.begin();
  await page.getByRole('link', { name: 'оферты' }).tap();
  await page.getByRole('link', { name: 'Кафе' }).tap();
  // Screen readers find the page again, too.
  await page.getByRole('button', { name: 'Назад' }).tap();

  await login.begin();
  await page.getByRole('link', { name: 'оферты' }).tap();
  await page.getByRole('link', { name: 'Отзывы' }).tap();
  // The sheet with the rules has to close before the login can be used; its link is the sign that
  // it has.
  await expect(page.getByRole('link', { name: 'Отзывы' })).toHaveCount(0);
  await login.phone.pressSequentially('9991234567');
  await login.next.tap();
  await login.enterCode();
  await expect(page).toHaveURL(/\/feedback\/list$/);
});

test('whoever logs in to order a dish reads their balance above the menu', async ({ guest, login, page }) => {
  await guest.visits('catalog-first', 'menu-in-one');
  await guest.opensTheApp();
  // A guest without a login gets the login from this tap, and returns to the menu afterwards.
  await page.getByRole('button', { name: /В корзину.*Овсянка/ }).tap();
  await login.phone.pressSequentially('9991234567');
  await login.next.tap();
  await login.enterCode();
  await expect(page.getByText('Баланс: 635')).toBeVisible();
});

test('a login that a link asks for stays open when the catalogue comes up below it', async ({
  guest,
  login,
  platform,
  page,
}) => {
  await guest.visits('catalog-first');
  // Arranged before the app opens, so the catalogue is still missing when the link brings up the
  // login. It arrives with half of the login done, and must neither close the sheet nor lose the
  // number.
  const answer = await platform.hold('shop-root-category-list-page');
  await guest.opensTheApp('/#/purchase/list');
  await login.phone.pressSequentially('9991234567');
  await answer();
  await expect(page.locator('app-main')).toHaveCount(0);
  await login.next.tap();
  await login.enterCode();
  await expect(page).toHaveURL(/\/purchase\/list$/);
});

test('whoever closes the login at a table by mistake comes back to the table', async ({
  guest,
  login,
  page,
}) => {
  await guest.opensTheApp('/?qr-url-desk=table-3');
  await expect(login.phone).toBeVisible();
  await guest.swipesAway(page.locator('ion-modal'));
  await expect(login.phone).toHaveCount(0);
  // The address still names the table, so loading it again asks for the login again. Closing the
  // sheet must not have used the table up.
  await page.reload();
  await login.phone.pressSequentially('9991234567');
  await login.next.tap();
  await login.enterCode();
  await expect(page.locator('app-registered-desk-name')).toContainText('Стол 3');
});

test('a number has its form although the main page didn’t come', async ({ guest, login, platform, page }) => {
  await platform.refuse('main-menu', 500);
  // The list of countries comes with this reply. Without it the field still needs the mask of a
  // number, and the request below its full 79991234567.
  const asUsualAgain = await platform.refuse('main-page', 500);
  await guest.opensTheApp('/#/feedback/list');
  await login.phone.pressSequentially('9991234567');
  await expect(login.phone).toHaveValue('+7 (999) 123-45-67');
  await asUsualAgain();
  await login.next.tap();
  await login.enterCode();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  expect(platform.bodies('send-register-confirmation-code')).toEqual([
    { phone: '79991234567', captcha_token: '' },
  ]);
});

test('a login that the guest has closed says nothing any more', async ({ guest, login, platform, page }) => {
  const answers = ['get-confirmation-code-settings', 'send-register-confirmation-code'] as const;
  // Each round closes the login while one answer is on its way: first the settings, which are
  // asked for as it opens, then the code, for which a number has to be sent.
  for (const endpoint of answers) {
    await platform.refuse(endpoint, refusal('Поздно'));
    const answer = await platform.hold(endpoint);
    await guest.opensTheApp();
    await login.begin();
    await expect(page.getByRole('heading', { name: 'Вход по номеру телефона' })).toBeVisible();
    if (endpoint === 'send-register-confirmation-code') {
      await login.phone.pressSequentially('9991234567');
      await login.next.tap();
    }
    await guest.tapsBesideTheSheet();
    await expect(page.locator('ion-modal')).toHaveCount(0);
    // Returns after the page has drawn twice, so a dialog caused by the late refusal would have
    // had its chance to appear.
    await answer();
    await expect(page.getByRole('main').getByRole('button', { name: 'Войти' })).toBeVisible();
    await expect(login.message).toHaveCount(0);
    // Clears the refusal and the hold of this round, which would otherwise still apply in the
    // next.
    await page.unrouteAll();
  }
});

test('two quick taps send a code once', async ({ guest, login, platform, page }) => {
  await guest.opensTheApp();
  await login.askForCode();
  const asUsualAgain = await platform.hold('auth-login');
  await login.code.fill('1234');
  // Both clicks happen in one go inside the page, with no time for it to redraw between them. Two
  // taps from the test would be slower, and the second would wait for a button that is disabled.
  await login.enter.evaluate((button: HTMLButtonElement) => {
    button.click();
    button.click();
  });
  await expect(login.enter).toBeDisabled();
  await asUsualAgain();
  await login.hasSucceeded();
  expect(platform.requests('auth-login')).toHaveLength(1);
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
});

test('a guest who left comes back to the code, and asks for another one later', async ({
  guest,
  login,
  platform,
  page,
}) => {
  await page.clock.install();
  await guest.opensTheApp();
  await login.askForCode();
  await expect(login.code).toBeVisible();
  // The page forgets everything but its storage. The login must find there that a code was sent,
  // and go on at the countdown instead of asking for the number.
  await page.reload();
  await login.begin();
  await expect(page.getByText('Запросите повторно через')).toBeVisible();

  // The whole countdown passes at once, and the button for another code appears.
  await page.clock.runFor(60_000);
  const asUsual = await platform.refuse('send-register-confirmation-code', refusal('Слишком часто'));
  await page.getByRole('button', { name: 'Запросить код' }).tap();
  await login.reads('Слишком часто');
  await asUsual();
  // The refusal has not begun a new countdown, so the button is still there to be tapped.
  await page.getByRole('button', { name: 'Запросить код' }).tap();
  await expect(page.getByText('Запросите повторно через')).toBeVisible();
  // The first request, the refused one and the repeated one.
  expect(platform.bodies('send-register-confirmation-code')).toHaveLength(3);
});

test('a guest of another country who comes back to the code stays in it', async ({ guest, login, page }) => {
  await guest.opensTheApp();
  await login.begin();
  await page.getByRole('button', { name: 'Россия' }).tap();
  await page.getByRole('button', { name: 'Беларусь + 375' }).tap();
  // Typed as it is dialled inside Belarus, with 80 in front of the number.
  await login.phone.pressSequentially('80291622050');
  await login.next.tap();
  await expect(login.code).toBeVisible();
  await page.reload();
  await login.begin();
  // The code is accepted together with the number from before the reload, so that number has to
  // have kept its country's form.
  await login.enterCode();
  await login.hasSucceeded();
  expect(await guest.stored('country')).toContain('"BY"');
});

test('a clock that was set back locks nobody on the code page', async ({ guest, login, page }) => {
  await guest.opensTheApp();
  // Leaves a request for a code that seems to have been made an hour from now, as after a clock
  // was set back. Counting from it would keep the guest at the code page for more than an hour, so
  // the phone page has to come up instead.
  await page.evaluate(
    (authTimeMs) => {
      localStorage.setItem('authRestriction', JSON.stringify({ phone: '79991234567', authTimeMs }));
    },
    String(Date.now() + 3_600_000),
  );
  await login.begin();
  await expect(login.phone).toBeVisible();
  await expect(login.code).toHaveCount(0);
});

test('numbers follow the country', async ({ guest, login, platform, page }) => {
  // Has to be arranged before the app opens. It adds a country without a mask and gives Belarus a
  // picture that can't be loaded; the country's code stands in its place, 'BY' and later 'XX'.
  await platform.change<{ countries: CountryInfo[] }>('main-page', ({ countries }) => {
    countries.push({ code: 'XX', name: 'Без маски', phone_code: '999', mask: '' });
    for (const country of countries.filter(({ code }) => code === 'BY')) country.image_url = '/no-flag.svg';
  });
  await guest.opensTheApp();
  await login.begin();
  // Belongs to the first country. The value after the change has no trace of these digits.
  await login.phone.pressSequentially('999');
  await page.getByRole('button', { name: 'Россия' }).tap();
  await page.getByRole('button', { name: 'Беларусь + 375' }).tap();
  await login.phone.pressSequentially('291234567');
  await expect(login.phone).toHaveValue('+375 (29) 123-45-67');
  await expect(login.next).toBeEnabled();
  expect(await guest.stored('country')).toContain('"BY"');

  await expect(page.getByRole('button', { name: 'Беларусь' })).toHaveText('BY');
  await page.getByRole('button', { name: 'Беларусь' }).tap();
  const last = page.getByRole('button', { name: 'Без маски + 999' });
  // The list unfolds, and its rows move as long as it has to be scrolled.
  await expect(last).toBeInViewport({ ratio: 0.9 });
  await last.tap();
  await expect(page.getByRole('button', { name: 'Без маски' })).toHaveText('XX');
  await login.phone.pressSequentially('12-a3');
  // Without a mask nothing is put around the number, but all that isn't a digit is still left out:
  // '12-a3' becomes '123'. No length is known either, so the button is enabled.
  await expect(login.phone).toHaveValue('123');
  await expect(login.next).toBeEnabled();
});

test('the captcha gives a token, or the button back', async ({ guest, login, platform, page }) => {
  await page.clock.install();
  await guest.visits('captcha');
  await guest.opensTheApp();
  await login.askForCode();
  // Closing the captcha sends nothing: just two requests are counted at the end, each with a
  // token.
  await page.locator('form').getByRole('button', { name: 'Закрыть' }).tap();
  await expect(login.next).toBeEnabled();
  await login.next.tap();
  await page.getByRole('button', { name: 'Я не робот' }).tap();
  await expect(login.code).toBeVisible();

  // Another code needs another captcha, so the second request has to bring a token as well.
  await page.clock.runFor(60_000);
  await page.getByRole('button', { name: 'Запросить код' }).tap();
  await page.getByRole('button', { name: 'Я не робот' }).tap();
  const request = { phone: '79991234567', captcha_token: expect.stringMatching(/^local-/) };
  await expect.poll(() => platform.bodies('send-register-confirmation-code')).toEqual([request, request]);
});

test('a captcha that stays away costs one dialog, and the next tap asks for it anew', async ({
  guest,
  login,
  page,
}) => {
  await page.clock.install();
  await guest.visits('captcha');
  // The browser goes on waiting for it.
  await page.route(/captcha\.js$/, () => {});
  await guest.opensTheApp();
  await login.askForCode();
  await expect(login.next).toHaveAttribute('aria-busy');
  // The clock is the page's own, so the half minute that the app waits costs the test no time.
  // Until then the button is shown as busy.
  await page.clock.runFor(30_000);
  await login.reads('Проверьте стабильность подключения');
  await login.next.tap();
  await page.getByRole('button', { name: 'Я не робот' }).tap();
  await expect(login.code).toBeVisible();
});

test('a code for a number that was corrected meanwhile is not asked for', async ({
  guest,
  login,
  platform,
  page,
}) => {
  await page.clock.install();
  // The first answer comes after the number has changed. It is a yes for 9991234568, and the code
  // page must not open with it for the corrected number.
  const answer = await platform.hold('send-register-confirmation-code');
  await guest.opensTheApp();
  await login.askForCode('9991234568');
  await login.phone.fill('+7 (999) 123-45-67');
  await answer();
  // The button rests for five seconds after a request. Once released, the hold lets the second
  // request through without delay.
  await page.clock.runFor(5000);
  await login.next.tap();
  await login.enterCode();
  await login.hasSucceeded();
  expect(platform.requests('send-register-confirmation-code')).toHaveLength(2);
});

test('without its settings the login says why, and closes', async ({ guest, login, platform, page }) => {
  // The settings are asked for as the login opens, so the guest reads the platform's own words and
  // is back on the main page without having typed anything.
  await platform.refuse('get-confirmation-code-settings', refusal('Вход закрыт до утра'));
  await guest.opensTheApp();
  await login.begin();
  await login.reads('Вход закрыт до утра');
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test.describe('through a social network', () => {
  const button = (page: Page) => page.getByRole('button', { name: 'Войти с VK ID' });

  // Runs before each test of this group opens the app, which is when a scenario has to be chosen.
  test.beforeEach(async ({ guest }) => guest.visits('social-login'));

  test('a guest logs in', async ({ guest, login, platform, page }) => {
    await guest.opensTheApp();
    await login.begin();
    await button(page).tap();
    await page.getByRole('link', { name: 'Продолжить как Анна' }).tap();
    await login.hasSucceeded();
    // The network sends the guest back with its reply in the address. It has to be removed once
    // used, or the reload below would hand it in a second time; one request in all shows that it
    // doesn't.
    expect(new URL(page.url()).search).toBe('');
    await page.reload();
    await login.hasSucceeded();
    expect(platform.requests('auth-social')).toHaveLength(1);
  });

  test('a guest who came by the link of a table sits there afterwards', async ({ guest, page }) => {
    // The way through the network leaves the app's page, so the table has to be remembered until
    // the guest returns.
    await guest.opensTheApp('/?qr-url-desk=table-3');
    await button(page).tap();
    await page.getByRole('link', { name: 'Продолжить как Анна' }).tap();
    await expect(page.locator('app-registered-desk-name')).toContainText('Стол 3');
  });

  test('whom the network’s reply doesn’t log in reaches the table by the other way in', async ({
    guest,
    login,
    platform,
    page,
  }) => {
    // The table must outlast the failed attempt, too, and be there when the login by phone
    // succeeds.
    await platform.refuse('auth-social', refusal('Нет'));
    await guest.opensTheApp('/?qr-url-desk=table-3');
    await button(page).tap();
    await page.getByRole('link', { name: 'Продолжить как Анна' }).tap();
    await login.reads('Не удалось авторизоваться. Попробуйте еще раз.');
    await login.phone.pressSequentially('9991234567');
    await login.next.tap();
    await login.enterCode();
    await expect(page.locator('app-registered-desk-name')).toContainText('Стол 3');
  });

  test('nobody logs in with the reply to somebody else', async ({ guest, platform }) => {
    // The address looks like a reply from the network, but its state belongs to no login that this
    // phone has begun. The code in it must not be passed on.
    await guest.opensTheApp('/?code=local-code&state=stolen&device_id=local-device&type=code_v2');
    await guest.seesTheMainPage();
    // The menu's request shows that the app has started; before that, an empty list of logins
    // would prove nothing.
    await expect.poll(() => platform.requests('main-menu')).toHaveLength(1);
    expect(platform.requests('auth-social')).toEqual([]);
  });

  test('a login that fails leaves the guest the cart and the other way in', async ({
    guest,
    login,
    platform,
    page,
  }) => {
    const line = { feature: { feature_id: '', is_default: true, price_diff: 0 }, count: 1 };
    const tea = { product: { id: 'tea', price: 250 }, features: { '': line } };
    // Stored before the app opens. The guest then leaves for the network and returns to a fresh
    // page, and the tea has to be in the cart after both.
    await guest.hasStored({ cart: JSON.stringify({ products: { tea } }) });
    await platform.refuse('auth-social', refusal('Нет'));
    await guest.opensTheApp();
    await login.begin();
    await button(page).tap();
    await page.getByRole('link', { name: 'Продолжить как Анна' }).tap();
    await login.reads('Не удалось авторизоваться. Попробуйте еще раз.');
    await expect(login.phone).toBeVisible();
    expect(await guest.stored('cart')).toContain('tea');
  });

  test('in the phone shell the guest never leaves the app', async ({ guest, login, platform, page }) => {
    // Makes the app believe that it runs in the iOS shell. This has to happen before its code
    // loads. The callbacks of the keyboard stay silent, as nothing here needs them.
    await page.addInitScript(() => {
      const keyboard = { name: 'Keyboard', methods: [{ name: 'addListener' }] };
      Object.assign(window, {
        CapacitorCustomPlatform: { name: 'ios', plugins: {} },
        Capacitor: { PluginHeaders: [keyboard], nativeCallback: () => 'silent' },
      });
    });
    // In the shell the network opens in a window of its own. Waiting for it starts together with
    // the tap, so it can't be missed, and the caller gets the window to close it or to go on in
    // it.
    const signIn = async () => {
      const [network] = await Promise.all([page.waitForEvent('popup'), button(page).tap()]);
      return network;
    };
    await guest.opensTheApp();
    await login.begin();
    // A guest who closes the window has made no choice; the button must be ready for another try.
    await (await signIn()).close();
    await expect(button(page)).toBeEnabled();

    const asUsualAgain = await platform.refuse('auth-social', refusal('Нет'));
    await (await signIn()).getByText('Продолжить как Анна').tap();
    await login.reads('Не удалось авторизоваться. Попробуйте еще раз.');
    // Here the failed login leaves no sheet behind, so the next attempt starts again from the main
    // page.
    await expect(page.locator('ion-modal')).toHaveCount(0);

    await asUsualAgain();
    await login.begin();
    await (await signIn()).getByText('Продолжить как Анна').tap();
    await login.hasSucceeded();
  });

  test('trouble with the network leaves the login by phone', async ({ guest, login, platform, page }) => {
    // Without this answer the network's button is not offered, and the steps by phone go on as
    // usual.
    await platform.refuse('vk-id-state', 500);
    await guest.opensTheApp();
    await login.askForCode();
    await expect(login.code).toBeVisible();
    await expect(button(page)).toHaveCount(0);
  });
});
