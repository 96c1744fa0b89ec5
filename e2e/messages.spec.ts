/*
 * Plays a logged-in guest who opens the messages, while the tests rewrite or refuse the platform's
 * replies. What the sheet shows is checked beside the requests that the platform has received.
 */
import type { PushMessagesReply } from '../src/app/core/records/messages.ts';
import { expect, test } from './guest.ts';

test('a buyer reads the messages: markup stays text, addresses are links', async ({
  guest,
  platform,
  page,
}) => {
  await platform.change<PushMessagesReply>('push-notification-list', ({ list }) => {
    Object.assign(list[0], { message: '<b>Hi</b> WWW.site.example/a?x=1).', read: false });
    // The copy is made after the change above, so it is unread as well; that is why both ids are
    // expected in the request below.
    list.splice(1, 0, { ...list[0], id: 'undated', message: 'Без даты', created_at: null });
  });
  await guest.isLoggedIn();
  await guest.opensTheApp();
  await page.getByRole('button', { name: 'Сообщения' }).tap();

  const sheet = page.locator('ion-modal');
  await expect(sheet.getByText('<b>Hi</b>')).toBeVisible();
  await expect(sheet.getByRole('link', { name: 'WWW.site.example' })).toHaveAttribute(
    'href',
    'http://WWW.site.example/a?x=1',
  );
  await expect(sheet.getByText('Без даты')).toBeVisible();
  await expect
    .poll(() => platform.bodies('push-notifications-read'))
    .toEqual([{ ids: [expect.anything(), 'undated'] }]);
});

test('the envelope tells of new messages, until they are read', async ({ guest, platform, page }) => {
  // The pattern needs a number in the name, so a count of zero below means that the number is
  // gone, not the button.
  const envelope = page.getByRole('button', { name: /^Сообщения, новых: \d+$/ });
  await guest.isLoggedIn();
  await guest.opensTheApp();
  await expect(envelope).toBeVisible();
  await envelope.tap();
  await expect(page.locator('ion-modal').getByText('Написать нам')).toBeVisible();
  await expect(envelope).toHaveCount(0);
  expect(platform.requests('unread-messages')).toHaveLength(1);
});

test('without messages the list says so, and without a connection it offers another try', async ({
  guest,
  platform,
  page,
}) => {
  const connected = await platform.refuse('push-notification-list', 'no connection');
  await guest.isLoggedIn();
  await guest.opensTheApp();
  await page.getByRole('button', { name: 'Сообщения' }).tap();
  await expect(page.getByText('Сообщения не загрузились')).toBeVisible();
  await connected();
  // With a reply given, refuse answers with that instead of failing; here it is an empty list.
  await platform.refuse('push-notification-list', { json: { success: true, list: [] } });
  await page.locator('ion-modal').getByRole('button', { name: 'Обновить' }).tap();
  await expect(page.getByText('Пока у вас нет ни одного уведомления')).toBeVisible();
});
