import type { MainPageReply, StampsBlock, StampsCount } from '../src/app/core/records/main-page.ts';
import { expect, test } from './guest.ts';

test('stamps: as many as there are, and the present when the card is full', async ({
  guest,
  platform,
  page,
}) => {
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
  await expect(card.locator('.tile')).toHaveText([/Кофе\s*0\/5/, /Суп\s*0\/5/, /Торт\s*5\/5/]);
  await expect(card.locator('.tile i').last()).toHaveClass('shtamps-icon-cake');

  await card.dblclick();
  const sheet = page.locator('shtamps-more-modal');
  await expect(sheet.locator('section')).toHaveCount(3);
  const atFirstCafe = sheet.locator('section').first().locator('article');
  await expect(atFirstCafe.filter({ hasText: 'Чай' })).toContainText('0/5');
  const cake = atFirstCafe.filter({ hasText: 'Торт' });
  await cake.getByRole('button', { name: 'Подробнее' }).tap();
  await expect(cake.locator('.surprise span')).toHaveText(/заберите\s+подарок/, { useInnerText: true });
  await expect(page.getByText(/Как получить/)).toHaveText('Как получить: Торт');

  await sheet.getByRole('button', { name: 'Закрыть' }).tap();
  await expect(sheet).toHaveCount(0);
  await card.tap();
  await expect(sheet.getByRole('button', { name: 'Свернуть' })).toHaveCount(0);
  await sheet.getByRole('button', { name: 'Где собирать' }).tap();
  await expect(page).toHaveURL(/sale_point\/list\?openList=false$/);
  await expect(sheet).toHaveCount(0);
});
