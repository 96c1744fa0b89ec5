/*
 * Walks through the profile pages of two brands and checks what is peculiar to them: the name of
 * the bonus unit, the way between data and history, and the goods that bonuses buy. A test picks
 * the brand and logs the guest in before it opens the app, then searches within that brand's own
 * profile element. What the page shows is held against the bodies sent as `buyer-update`.
 */
import type { BuyerInfo } from '../src/app/core/records/buyer.ts';
import { expect, test } from './guest.ts';

test('brulavo counts in units of its own, and a buyer may leave their data as they are', async ({
  guest,
  platform,
  page,
}) => {
  await guest.hasTheAppOf('brulavo');
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/profile/view');
  const profile = page.locator('tmq-brulavo-profile');
  await expect(profile).toContainText('10 130 руб.');
  await profile.getByRole('button', { name: '635 Бруликов' }).tap();
  const bonuses = page.locator('ion-modal');
  await expect(bonuses).toContainText('Баланс бруликов');
  await bonuses.getByRole('button', { name: 'Закрыть' }).tap();
  // The sheet lies above the profile, so it has to be gone before the taps below.
  await expect(bonuses).toHaveCount(0);

  const openData = profile.getByRole('button', { name: 'Мои данные и история' });
  const name = profile.getByRole('textbox', { name: 'Имя' });
  await openData.tap();
  await name.fill('Ольга');
  // «Отмена» drops the typed name: the form opens again with «Анна», and no `buyer-update` has
  // gone out.
  await profile.getByRole('button', { name: 'Отмена' }).tap();
  await expect(profile).toContainText('Бруликов');
  await openData.tap();
  await expect(name).toHaveValue('Анна');
  await expect(profile).toContainText(/Телефон\s*\+7 \(999\) 123-45-67/);
  expect(platform.bodies('buyer-update')).toEqual([]);

  await profile.getByRole('button', { name: 'История заказов' }).tap();
  await expect(profile).toContainText('2.00 x 290.00 ₽');
  // A list given to `toHaveText` fixes number and order too, so a third button would fail here.
  await expect(profile.getByRole('group').last().getByRole('button')).toHaveText([
    'Из приложения',
    'Все покупки',
  ]);
  await profile.getByRole('button', { name: 'Все покупки' }).tap();
  await expect(profile).toContainText('Покупка совершена');
  // The choice of «Все покупки» has to survive a visit to the data and back.
  await profile.getByRole('button', { name: 'Мои данные', exact: true }).tap();
  await expect(name).toBeVisible();
  await profile.getByRole('button', { name: 'История заказов' }).tap();
  await expect(profile).toContainText('Покупка совершена');
});

test('galvoria leads from the profile to what its bonuses buy', async ({ guest, platform, page }) => {
  await guest.hasTheAppOf('galvoria');
  await guest.isLoggedIn();
  // The button for choosing a date is there while the birth date is missing, and goes once one is
  // chosen. `void` keeps the callback from returning the assigned null.
  await platform.change<BuyerInfo>('buyer-info', (reply) => void (reply.birth_date = null));
  await guest.opensTheApp('/#/profile/view#info');
  const profile = page.locator('tmq-galvoria-profile');
  await profile.getByRole('textbox', { name: 'Имя' }).fill('Ольга');
  const birthDate = profile.getByRole('button', { name: 'Выбрать дату' });
  await birthDate.tap();
  await page.getByRole('button', { name: 'Выбрать', exact: true }).tap();
  await expect(birthDate).toHaveCount(0);
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await profile.getByRole('button', { name: 'Сохранить' }).tap();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).tap();
  // The surname was not edited and still travels with the new name. The list has one entry, so
  // saving twice would fail.
  expect(platform.bodies('buyer-update')).toMatchObject([
    { name: 'Ольга', surname: 'Лисицына', birth_date: expect.any(String) },
  ]);
  await expect(profile).toContainText('Ольга Лисицына');

  await profile.getByRole('button', { name: 'Мои данные и история' }).tap();
  // The patterns allow for white space between a card's title and its value; the order of the
  // cards counts.
  await expect(profile.locator('app-profile-cards').getByRole('button')).toHaveText([
    /Потратить\s*бонусы/,
    /Текущий статус\s*5% Друг.*10 130 руб/,
    /Пригласить\s*друга/,
    /Бонусов\s*635/,
  ]);
  await profile.getByRole('button', { name: 'Потратить' }).tap();
  await page.getByRole('button', { name: 'Десерты' }).tap();
  await page.getByRole('button', { name: 'Наполеон' }).tap();
  await expect(page.locator('ion-modal')).toContainText('330 бонусов');
});
