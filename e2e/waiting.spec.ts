/*
 * Checks what the guest sees while an answer from the platform is late, held back or refused. The
 * first four tests share one course: hold a named request, tap something that needs it, act again
 * while it is pending, then call the function that the hold has returned, which lets the answer
 * through. A hold has to stand before the tap that asks, and its release has to follow the second
 * action, or there would be no race left to test. The other three look at a page seen before, at a
 * refusal and at lost pictures.
 */
import type { Page } from '@playwright/test';
import type { PushMessagesReply } from '../src/app/core/records/messages.ts';
import { expect, test } from './guest.ts';

/**
 * A locator looks anew at each use, so this serves both to see the sign and to see that none is
 * left.
 */
const sign = (page: Page) => page.getByRole('status').getByRole('img', { name: 'Загружаем' });
const menuItem = (page: Page, name: string) =>
  page.locator('app-main app-bottom-menu').getByRole('button', { name, exact: true });

test('a tap on a page that takes long is answered, and another tap counts instead', async ({
  guest,
  platform,
  page,
}) => {
  await guest.isLoggedIn();
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  // Held before the tap, so that the menu page can't open before the guest has changed their mind.
  const catalogueAnswers = await platform.hold('shop-root-category-list-page');
  await menuItem(page, 'Меню').tap();
  await expect(sign(page)).toBeVisible();

  await menuItem(page, 'Мой код').tap();
  await expect(page.getByText('Покажите код на кассе')).toBeVisible();
  // The answer is still held here, so it is the second tap that has ended the wait.
  await expect(sign(page)).toHaveCount(0);
  await catalogueAnswers();
  await expect(page).toHaveURL(/#\/main$/);
});

test('of two dishes the one that was tapped last opens', async ({ guest, platform, page }) => {
  await guest.isLoggedIn();
  await guest.opensTheApp();
  const catalogueAnswers = await platform.hold('product-list-no-auth-hierarchical');
  await page.getByRole('button', { name: 'Сырники' }).tap();
  await expect(sign(page)).toBeVisible();
  await page.getByRole('button', { name: 'Бургер' }).tap();
  await catalogueAnswers();
  const card = page.locator('app-shop-product-view-modal');
  await expect(card.getByRole('heading', { name: 'Бургер' })).toBeVisible();
  // Both taps came before the release. A card for the first dish, opened as well, would make the
  // count two.
  await expect(card).toHaveCount(1);
});

test('a dish that comes late doesn’t cover what the guest has opened meanwhile', async ({
  guest,
  platform,
  page,
}) => {
  await guest.isLoggedIn();
  await guest.opensTheApp();
  const catalogueAnswers = await platform.hold('product-list-no-auth-hierarchical');
  await page.getByRole('button', { name: 'Сырники' }).tap();
  await page.getByRole('button', { name: 'Сообщения' }).tap();
  const messages = page.locator('ion-modal', { hasText: 'Написать нам' });
  await expect(messages).toBeVisible();
  await catalogueAnswers();
  await expect(sign(page)).toHaveCount(0);
  await guest.swipesAway(messages);
  // Counts sheets of any kind, so a dish that had opened beneath the messages would show up once
  // they are swiped away.
  await expect(page.locator('ion-modal')).toHaveCount(0);
});

test('a page that comes late closes the sheet that has led to it, and none that was opened since', async ({
  guest,
  platform,
  page,
}) => {
  // The first message becomes a full address within the app, which the guest taps as a link
  // further down.
  await platform.change<PushMessagesReply>('push-notification-list', ({ list }) => {
    list[0]!.message = `${new URL('/#/sale_point/list', page.url()).href}`;
  });
  await guest.isLoggedIn();
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  const messages = page.locator('ion-modal', { hasText: 'Написать нам' });
  const catalogueAnswers = await platform.hold('shop-root-category-list-page');
  await menuItem(page, 'Меню').tap();
  await page.getByRole('button', { name: 'Сообщения' }).tap();
  await expect(messages).toBeVisible();
  await catalogueAnswers();
  // The menu was asked for before the messages were opened, so its arrival mustn't close them: the
  // next step taps a link inside.
  await expect(page).toHaveURL(/category-list/);

  const cafesAnswer = await platform.hold('sale-point-list');
  await messages.getByRole('link').first().tap();
  await expect(sign(page)).toBeVisible();
  // The sheet that leads to a page stays until that page is there, and goes with its arrival.
  await expect(messages).toBeVisible();
  await cafesAnswer();
  await expect(page).toHaveURL(/sale_point/);
  await expect(messages).toHaveCount(0);
});

test('a page seen before opens at once, and becomes new behind its back', async ({
  guest,
  platform,
  page,
}) => {
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  await menuItem(page, 'Меню').tap();
  await expect(page).toHaveURL(/category-list/);
  await page.getByRole('button', { name: 'Назад' }).tap();
  await expect(page).toHaveURL(/#\/main$/);

  const asked = platform.requests('shop-root-category-list-page').length;
  // Nothing releases this hold, so the page that opens next can't have waited for a fresh answer.
  await platform.hold('everything');
  await menuItem(page, 'Меню').tap();
  await expect(page).toHaveURL(/category-list/);
  // Polled, because the request may go out only after the known page is shown.
  await expect.poll(() => platform.requests('shop-root-category-list-page').length).toBeGreaterThan(asked);
});

test('a failure is told once, and nobody blames the guest’s internet while it works', async ({
  guest,
  platform,
  page,
}) => {
  // Installed before the app opens, so that the app's timers run on this clock and can be moved on
  // by hand below.
  await page.clock.install();
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  await platform.refuse('shop-root-category-list-page', 500);
  await menuItem(page, 'Меню').tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  await page.clock.runFor(1000);
  // At once: a notice goes away by itself.
  expect(await page.locator('ion-toast').count()).toBe(0);
  await expect(page).toHaveURL(/#\/main$/);
});

test('pictures that a bad connection has lost come by themselves when it is back', async ({
  guest,
  page,
  context,
}) => {
  await guest.opensTheApp();
  await guest.seesTheMainPage();
  await page.route('**/pictures/**', (route) => route.abort());
  await menuItem(page, 'Меню').tap();
  const picture = page.locator('app-shop-category-list img').first();
  // A picture that failed to load is complete too. Only a width above zero tells that it is really
  // there.
  const isThere = () =>
    picture.evaluate(({ complete, naturalWidth }: HTMLImageElement) => complete && naturalWidth > 0);
  await expect.poll(() => picture.evaluate(({ complete }: HTMLImageElement) => complete)).toBe(true);
  expect(await isThere()).toBe(false);

  await context.setOffline(true);
  // The page has to notice that it is offline first, or there might be no return for it to notice.
  // The pictures are let through in between, so that an attempt on the return finds them.
  await page.waitForFunction(() => !navigator.onLine);
  await page.unroute('**/pictures/**');
  await context.setOffline(false);
  await expect.poll(isThere).toBe(true);
});
