/*
 * Checks the pop-ups, surveys and ratings that the app shows, and what the marketing service is
 * told about them. Tests that need the service name the marketing fixture, which changes the
 * platform's start reply before their first line runs. Those that check reports also start a
 * listener before the events they wait for, and then poll the array that it fills. Two tests do
 * without the fixture: one where the widgets can't be loaded, and one about the stars on the main
 * page.
 */
import type { Page } from '@playwright/test';
import type { AppStartReply } from '../src/app/core/records/start.ts';
import { expect, test as base } from './guest.ts';

/**
 * The fixture has no value. A test names it, as “marketing: _”, only to make it run, since
 * Playwright sets up just the fixtures that are asked for.
 */
const test = base.extend<{ marketing: void }>({
  /** The café uses the marketing service. */
  marketing: async ({ platform }, use) => {
    // Stands before use(), where the test itself runs, so the key is in the reply by the time a
    // test opens the app.
    await platform.change<AppStartReply>('app-start', (reply) => {
      reply.integration_settings.orvik_project_key = 'cafe';
    });
    await use();
  },
});

interface MarketingEvent {
  ecom_event_name: string;
  ecom_page_title: string;
  payload?: { code?: string };
  widget_data?: { value: unknown }[];
}

/** What the marketing service hears. */
function marketingEvents(page: Page): MarketingEvent[] {
  const heard: MarketingEvent[] = [];
  page.on('request', (request) => {
    if (request.url().endsWith('/marketing/events')) heard.push(...(request.postDataJSON() as typeof heard));
  });
  return heard;
}

test('the marketing service hears of each page before it hears what happens there', async ({
  guest,
  marketing: _,
  platform,
  page,
}) => {
  const heard = marketingEvents(page);
  const product = { id: 'cappuccino', name: 'Капучино', price: 220 };
  // One cappuccino at 220, so the count of 1 and the sum of 220 agree in the feature and in the
  // product around it.
  const features = { ml250: { feature: { feature_id: 'ml250', is_default: true }, count: 1, sum: 220 } };
  const products = { cappuccino: { product, features, count: 1, sum: 220 } };
  await guest.isLoggedIn();
  await guest.hasStored({ cart: JSON.stringify({ products, params: {} }) });
  await guest.hasBeenHere();

  // The phone knows the app, and shows it long before the platform has said whether anybody wants to hear this.
  const answer = await platform.hold('app-start');
  // The start reply is held from before the reload until the guest has been on three pages, so
  // what happens there has to be kept by the app and told afterwards.
  await page.reload();
  await guest.seesTheMainPage();
  await page.getByRole('navigation', { name: 'Разделы' }).getByRole('button', { name: 'Меню' }).tap();
  await expect(page).toHaveURL(/category-list/);
  await guest.opensTheApp('/#/shop/order');
  await expect(page.locator('app-shop-order')).toBeVisible();
  // What the run before has said at its end doesn't count.
  heard.length = 0;
  await answer();

  const goals = ['main', 'catalog', 'select_payment_method'];
  const isTold = (code: string) => heard.some(({ payload }) => payload?.code === code);
  // The filter keeps the order of goals, so this passes once all three have been told, in whatever
  // order they came.
  await expect.poll(() => goals.filter(isTold)).toEqual(goals);
  const firstOf = (title: string) => heard.find(({ ecom_page_title }) => ecom_page_title === title);
  // A set keeps the order of first appearance, so this lists the pages in the order in which the
  // service first heard of them. Below, the first event under each title has to be the visit: a
  // goal told before its page's visit would fail there.
  const titles = [...new Set(heard.map(({ ecom_page_title }) => ecom_page_title))];
  expect(titles).toEqual(['Фенек', 'Меню', 'Оформить заказ']);
  expect(titles.map((title) => firstOf(title)?.ecom_event_name)).toEqual(titles.map(() => 'ecom_visit'));
});

test('a picture opens a pop-up over the app, and the marketing service hears how it went', async ({
  guest,
  marketing: _,
  page,
}) => {
  const heard = marketingEvents(page);
  await guest.opensTheApp();
  const picture = page.getByRole('button', { name: 'Подарок за знакомство' });
  await picture.tap();
  await page.getByRole('button', { name: 'Узнать промокод' }).tap();
  await expect(page.getByText('ФЕНЕК10')).toBeVisible();
  await page.getByRole('button', { name: 'Спасибо' }).tap();
  await expect(page.getByText('ФЕНЕК10')).toHaveCount(0);
  await expect(picture).toBeHidden();

  // Looks anew at each poll, and gives undefined until the event has come, which the poll takes as
  // “not yet”.
  const submit = () => heard.find(({ ecom_event_name }) => ecom_event_name === 'ecom_popup_submit');
  await expect
    .poll(() => submit()?.widget_data?.map(({ value }) => value))
    .toEqual(['Узнать промокод', 'Спасибо']);
});

test('a pop-up that the marketing service sends can be filled in, also over an open sheet', async ({
  guest,
  marketing: _,
  page,
}) => {
  // Ionic reads settings with this prefix from the address. This one makes it listen for the
  // “backbutton” event, which the test sends at the end.
  await guest.opensTheApp('/?ionic:hardwareBackButton=true');
  await page.getByRole('button', { name: 'Завтрак весь день' }).tap();
  const sheet = page.locator('ion-modal').getByRole('heading', { name: 'Завтрак весь день' });
  await expect(sheet).toBeVisible();
  // Set only once the sheet is open, so that the pop-up has to come over it. From here on, each
  // report to the service is answered with the order to show the widget.
  await page.route('**/marketing/events', (route) => {
    const actions = [{ action: 'widget', params: { hash: 'club', showId: 'show-7' } }];
    return route.fulfill({ json: { visitor_id: 'visitor', actions } });
  });

  const join = page.getByRole('button', { name: 'Вступить', exact: true });
  await expect(join).toBeDisabled();
  await page.getByRole('textbox', { name: 'Имя' }).tap();
  await page.keyboard.type('Анна');
  await page.getByRole('textbox', { name: 'Телефон' }).tap();
  await page.keyboard.type('9991234567');
  await page.locator('label', { has: page.getByRole('checkbox', { name: /Согласен/ }) }).tap();
  await join.tap();
  await expect(page.getByText('Мы уже знакомы')).toBeVisible();

  // The phone's way back closes what lies on top.
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  // One step back takes away one layer: the pop-up goes, and the sheet beneath it stays.
  await expect(page.getByText('Мы уже знакомы')).toHaveCount(0);
  await expect(sheet).toBeVisible();
});

test('a survey takes answers of every kind, and leads to a page of the app', async ({
  guest,
  marketing: _,
  page,
}) => {
  const heard = marketingEvents(page);
  await guest.visits('survey');
  await guest.opensTheApp();
  const survey = page.getByRole('dialog');
  // Found anew at each use, so the same locator serves for the button of each step of the survey.
  const next = survey.getByRole('button', { name: 'Дальше' });
  await page.getByText('Пройти опрос').tap();
  await survey.getByRole('textbox', { name: 'Почта' }).fill('anna@guest.example');
  // The field's whole text is marked then, and written over.
  await page.keyboard.press('Tab');
  await page.keyboard.type('9991234567');
  await survey.getByLabel('День рождения').fill('1990-03-05');
  await next.tap();

  // The new step is a dialog named by its question, and the focus has to have moved to it.
  await expect(page.getByRole('dialog', { name: 'Что вы любите?' })).toBeFocused();
  await survey.getByRole('button', { name: 'Капучино' }).tap();
  await next.tap();
  // The drink alone isn't enough: the step stays and asks for a mark, and goes on after the next
  // one is set.
  await expect(survey.getByText('Отметьте от 1 до 2 вариантов')).toBeVisible();
  await survey.getByText('Не ем мяса').tap();
  await next.tap();

  await survey.getByText('С собой').tap();
  await survey.getByLabel('Во сколько?').tap();
  await page.keyboard.type('1930');
  const send = survey.getByRole('button', { name: 'Отправить' });
  // Sent without a café on purpose. The survey has to stay open with its answers, so that the
  // second attempt needs only the café.
  await send.tap();
  await expect(survey.getByText('Выберите кафе')).toBeVisible();
  await survey.getByRole('button', { name: 'Кафе' }).tap();
  // What was wrong stands below the field, and mustn't lie over the list.
  await survey.getByRole('option', { name: 'Чистые пруды' }).tap({ position: { x: 20, y: 8 } });
  await send.tap();
  await expect(survey.getByText(/^14/)).toBeVisible();
  const submit = () => heard.find(({ ecom_event_name }) => ecom_event_name === 'ecom_popup_submit');
  // The service gets its own formats: the phone typed as 9991234567 arrives with a 7 in front, the
  // birthday 1990-03-05 as 05-03-1990, and the time typed as 1930 as 19:30:00. Choices arrive as
  // lists. The order and further values don't matter here, and “autumn” is a value that no step
  // above has entered.
  await expect
    .poll(() => submit()?.widget_data?.map(({ value }) => value))
    .toEqual(
      expect.arrayContaining([
        'anna@guest.example',
        '79991234567',
        '05-03-1990',
        ['cappuccino'],
        ['vegetarian'],
        'out',
        '19:30:00',
        ['Чистые пруды'],
        'autumn',
      ]),
    );

  await survey.getByRole('link', { name: 'Где получить подарок' }).tap();
  await expect(page).toHaveURL(/sale_point/);
  await expect(survey).toHaveCount(0);
});

test('without the marketing service the app goes on', async ({ guest, page }) => {
  await page.clock.install();
  await page.route('**/marketing/widgets/**', (route) => route.abort());
  await guest.opensTheApp();
  const picture = page.getByRole('button', { name: 'Подарок за знакомство' });
  // The wait begins before the tap, or a quick failure could be over before anybody listens. It is
  // awaited only after the tap.
  const refused = page.waitForEvent('requestfailed', (request) => request.url().endsWith('/welcome'));
  await picture.tap();
  await refused;
  // A picture makes room for its pop-up in less than that.
  await page.clock.runFor(1000);
  // The pop-up's content never came, so the picture has to keep its place even after a second on
  // the app's clock.
  await expect(picture).toBeVisible();
  await page.getByRole('navigation', { name: 'Разделы' }).getByRole('button', { name: 'Меню' }).tap();
  await expect(page).toHaveURL(/category-list/);
});

test('stars on the main page take an answer, and stand there once after a refresh', async ({
  guest,
  page,
}) => {
  await guest.isLoggedIn();
  await guest.opensTheApp();
  const stars = page.getByTitle('Оценка «5»');
  await stars.tap();
  await expect(page.getByText('Ваша оценка делает нас лучше')).toBeVisible();

  await page.getByRole('navigation', { name: 'Разделы' }).getByRole('button', { name: 'Меню' }).tap();
  await expect(page).toHaveURL(/category-list/);
  await page.goBack();
  await expect(stars).toBeVisible();
  // Coming back to the main page mustn't put a second copy of the widget beside the first.
  await expect(page.locator('.d2lkz2v0-widget-static')).toHaveCount(1);
  await page.getByTitle('Оценка «3»').tap();
  // The guest taps the star by its title, while the state is in a radio button, which is looked
  // for even if it is hidden from assistive technology.
  await expect(page.getByRole('radio', { name: 'Оценка «3»', includeHidden: true })).toBeChecked();
});
