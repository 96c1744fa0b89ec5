/*
 * Plays a logged-in buyer who earns bonuses by joining a group or publishing a post in a social
 * network. Each test logs in through a popup of the network, asks for the reward and then compares
 * the bodies that the platform has received with what the popup gave back. The platform's replies
 * can be altered or held, which lets the tests choose what the list offers and how long a reward
 * takes.
 */
import type { SocialEarnBonusList } from '../src/app/core/records/pages.ts';
import { expect, test } from './guest.ts';

test('a buyer joins the group of the café and gets the bonuses once', async ({ guest, platform, page }) => {
  await platform.change<SocialEarnBonusList>('social-earn-bonus-list', ({ groups }) => {
    // Adds a facebook group that is still open, so the count of 0 below shows that the page leaves
    // it out.
    groups.push({ type: 'facebook', social_id: 'fb-group', done: false });
  });
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/social/earn_bonus_list');
  await expect(page.getByRole('button', { name: 'odnoklassniki' })).toHaveCount(2);
  await expect(page.getByRole('button', { name: 'facebook' })).toHaveCount(0);
  await page.getByRole('button', { name: 'vkontakte' }).first().tap();

  const login = page.getByRole('button', { name: 'Войти' });
  const reward = page.getByRole('button', { name: 'Получить' });
  await expect(reward).toBeDisabled();
  // The wait has to start before the tap, or a popup that opens at once would be missed.
  const [network] = await Promise.all([page.waitForEvent('popup'), login.tap()]);
  await Promise.all([network.waitForEvent('close'), network.getByText('Войти').tap()]);
  await expect(login).toBeDisabled();

  await reward.tap();
  await expect(page.getByText('Начислено +50 бонусов в подарок')).toBeVisible();
  await page.getByRole('button', { name: 'OK' }).tap();
  await expect(page.getByRole('button', { name: 'vkontakte, выполнено' })).toBeDisabled();
  // The code 1234 from the popup is exchanged for key-for-1234, and that token then goes along
  // with the join.
  expect(platform.bodies('social-vkontakte-get-token')).toEqual([{ code: '1234' }]);
  expect(platform.bodies('social-vkontakte-group-join')).toEqual([
    { social_id: 'vk-group', token: 'key-for-1234' },
  ]);
});

test('a post is rewarded when it is published, and the guest may go on meanwhile', async ({
  guest,
  platform,
  page,
}) => {
  await guest.isLoggedIn();
  await guest.opensTheApp('/#/social/earn_bonus_item/post/od-post');
  const visit = async (button: string, step: string) => {
    const popup = page.waitForEvent('popup');
    await page.getByRole('button', { name: button }).tap();
    const network = await popup;
    await Promise.all([network.waitForEvent('close'), network.getByText(step).tap()]);
  };
  await visit('Войти', 'Войти');
  // This text names the bonuses for a group, also below a post.
  await expect(page.getByText('Получи +50 бонусов')).toBeVisible();
  // Until `answer` is called the post stays unrewarded, which leaves time to move to the profile.
  const answer = await platform.hold('social-odnoklassniki-post');
  await visit('Разместить', 'Опубликовать');
  await expect(page.locator('button[aria-busy]')).toHaveCount(2);
  await page.getByRole('button', { name: 'Профиль' }).tap();
  await expect(page.getByRole('heading', { name: 'Профиль' })).toBeVisible();
  await answer();
  await expect(page.getByText('Начислено +30 бонусов в подарок')).toBeVisible();
  expect(platform.bodies('social-odnoklassniki-post')).toEqual([{ post_id: 'od-post', token: 'key' }]);
  await expect.poll(() => platform.requests('social-earn-bonus-list').length).toBe(1);
  await page.getByRole('button', { name: 'OK' }).tap();
  await expect(page).toHaveURL(/profile/);
});
