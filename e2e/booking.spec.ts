/*
 * Drives the booking form in a browser whose clock starts at a chosen moment, and checks both what
 * the guest reads and what goes out as `sign-up`. The first test takes one form through a missing
 * field, a refusal, a lost connection, a success and a change of day, so its steps lean on what
 * the earlier ones filled in. The second sends a form nobody has touched. Clock and changed
 * replies are in place before the app opens, as the offered time follows from them.
 */
import { expect, test } from './guest.ts';

test('a buyer books a table', async ({ guest, platform, page }) => {
  await page.clock.install({ time: new Date('2027-03-05T14:20+03:00') });
  await guest.isLoggedIn();
  await guest.opensTheApp();
  await page.locator('ion-menu-button').first().tap();
  await page.getByText('Заказать столик').tap();

  const book = page.getByRole('button', { name: 'Забронировать' });
  await book.tap();
  await expect(page.getByText('обязательно для заполнения')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).tap();

  await page.getByRole('button', { name: 'Адрес/Заведение' }).tap();
  await page.locator('#sale-point-modal #sale-point-modal-item', { hasText: 'Чистых прудах' }).tap();
  await page.getByRole('button', { name: 'Услуга' }).tap();
  await page.getByRole('button', { name: 'Столик у окна' }).tap();
  await page.getByLabel('Количество персон').fill('3');
  await page.getByLabel('Сообщение / пожелание').fill('С детским стулом');

  // The refusal holds until the returned function is called, so `asUsual` has to run before the
  // next attempt.
  const asUsual = await platform.refuse('sign-up', {
    json: { success: false, error_description: 'В это время всё занято' },
  });
  await book.tap();
  await page.getByRole('button', { name: 'Да', exact: true }).tap();
  await expect(page.getByText('В это время всё занято')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).tap();
  await asUsual();

  // With the line cut nobody knows whether the request arrived, hence a message that differs from
  // that of a refusal.
  const reachable = await platform.refuse('sign-up', 'no connection');
  await book.tap();
  await page.getByRole('button', { name: 'Да', exact: true }).tap();
  await expect(page.getByText('Заявка могла дойти')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).tap();
  await reachable();

  await book.tap();
  await page.getByRole('button', { name: 'Да', exact: true }).tap();
  await expect(page.getByText('Заявка успешно принята!')).toBeVisible();
  // Nobody touched the time: opened at 14:20, the form sends 15:30 of the same day, month and day
  // without leading zeros.
  expect(platform.bodies('sign-up').at(-1)).toEqual({
    sign_up_at: '2027-3-5 15:30',
    comment: 'С детским стулом',
    service: 'Столик у окна',
    salePointId: expect.anything(),
    person: 3,
  });
  await page.getByRole('button', { name: 'OK' }).tap();
  await expect(page.getByLabel('Сообщение / пожелание')).toHaveValue('');

  // The phone lies on the table until the next day.
  await page.clock.setFixedTime(new Date('2027-03-06T09:00+03:00'));
  // The form still offers 5 March, so the tap brings a message instead of the question answered
  // with «Да».
  await book.tap();
  await expect(page.getByText('Это время уже прошло')).toBeVisible();
  await expect(page.getByText('6 марта')).toBeVisible();
});

test('on its own page a booking begins tomorrow, within the hours of the café', async ({
  guest,
  platform,
  page,
}) => {
  await page.clock.install({ time: new Date('2027-01-31T22:30+03:00') });
  await platform.change<{ is_address_required: boolean }>('signup-page', (reply) => {
    reply.is_address_required = false;
  });
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/sign_up');
  await page.getByRole('button', { name: 'Записаться' }).tap();
  await page.getByRole('button', { name: 'Да', exact: true }).tap();
  await expect(page.getByText('Заявка успешно принята!')).toBeVisible();
  // From 22:30 on 31 January the form moves on to 21:00 on 1 February, across the end of the
  // month. Comparing the whole list also proves that one request went out.
  expect(platform.bodies('sign-up')).toEqual([
    { sign_up_at: '2027-2-1 21:00', comment: '', service: null, salePointId: null, person: null },
  ]);
});
