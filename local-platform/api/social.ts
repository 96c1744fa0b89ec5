/*
 * Rewards a guest for joining a group or publishing a post in a social network. The ids in
 * `groups` and `posts` hold it together: taskList shows them, task describes one, and reward pays
 * for it and notes it in the buyer's `doneTasks`, which is what taskList reads as done. Both task
 * and reward find the id through idOf, which refuses unknown ones.
 */
import type { SocialEarnBonusItem, SocialEarnBonusList } from '../../src/app/core/records/pages.ts';
import { after, days } from '../cafe/time.ts';
import { storedPicture } from '../pictures/store.ts';
import { addBonuses } from '../guests/wallet.ts';
import { buyerOf, Refusal, textOf, type Call, type Handlers } from './call.ts';

const bonusForGroup = 50;
const bonusForPost = 30;

/**
 * The form of the ids matters: task reads the network from the first two letters, and reward pays
 * the group bonus for an id that ends in `group`. Any other ending is paid as a post.
 */
const groups = [
  { type: 'vkontakte', social_id: 'vk-group' },
  { type: 'odnoklassniki', social_id: 'od-group' },
];
const posts = [
  { type: 'vkontakte', post_id: 'vk-post' },
  { type: 'odnoklassniki', post_id: 'od-post' },
];

function socialList({ origin }: Call) {
  const link = (title: string, comment: string, icon: string) => ({
    title,
    comment,
    icon_url: storedPicture(origin, icon),
    link_url: 'https://example.com/fennick',
  });
  return {
    is_external: true,
    list: [
      link('Рецепты и закулисье', 'Каждый день показываем кухню', 'icons/camera'),
      link('Новости кафе', 'Первыми узнаёте о новых блюдах', 'icons/newspaper'),
    ],
  };
}

function taskList(call: Call): SocialEarnBonusList {
  const { doneTasks } = buyerOf(call);
  // The maximum counts all tasks, done or not: 50 × 2 + 30 × 2 = 160.
  return {
    bonus_for_group: bonusForGroup,
    bonus_for_post: bonusForPost,
    max_bonus: bonusForGroup * groups.length + bonusForPost * posts.length,
    groups: groups.map((group) => ({ ...group, done: doneTasks.includes(group.social_id) })),
    posts: posts.map((post) => ({ ...post, done: doneTasks.includes(post.post_id) })),
  };
}

function task(call: Call): { social: SocialEarnBonusItem } {
  // `vk-group` gives `vk`, which sets the flags below and picks the login page.
  const network = idOf(call).slice(0, 2);
  const page = (name: string) => `${call.origin}/outside/network/${name}`;
  // The address to return to is itself a parameter of `login_url`, so URLSearchParams has to
  // encode it.
  return {
    social: {
      group_bonus: bonusForGroup,
      post_bonus: bonusForPost,
      is_type_fb: false,
      is_type_od: network === 'od',
      is_type_vk: network === 'vk',
      is_type_inst: false,
      login_url: `${page(`login-${network}`)}?${new URLSearchParams({ redirect_uri: page('welcome-back') })}`,
      group_url: page('group'),
      wall_post_url: page('post'),
    },
  };
}

/** Whoever has a key of the network is believed. Each task is rewarded once. */
function reward(call: Call) {
  // Checked against the lists first, so `doneTasks` gets only known ids.
  const id = idOf(call);
  const { doneTasks, wallet } = buyerOf(call);
  if (!textOf(call.body, 'token')) throw new Refusal('Сначала войдите в социальную сеть');
  if (doneTasks.includes(id)) throw new Refusal('За это бонусы уже начислены');
  // Noted under the id alone, so a second request for the same task is refused even if it comes by
  // another path.
  doneTasks.push(id);
  const bonus = id.endsWith('group') ? bonusForGroup : bonusForPost;
  // Like those from a promo code, these bonuses are of the `action` kind and last 30 days.
  addBonuses(wallet, 'action', bonus, call.now, after(call.now, days(30)));
  return {};
}

function idOf({ body }: Call): string {
  // If both ids are sent, `social_id` wins.
  const id = textOf(body, 'social_id') || textOf(body, 'post_id');
  const ids = [...groups.map(({ social_id }) => social_id), ...posts.map(({ post_id }) => post_id)];
  if (!ids.includes(id)) throw new Refusal('Сейчас таких заданий нет');
  return id;
}

/**
 * One function serves all six join and post paths, since the id in the body, not the path, decides
 * what is rewarded.
 */
export const socialEndpoints = {
  'social-list': socialList,
  'social-earn-bonus-list': taskList,
  'social-earn-bonus-item': task,
  'social-vkontakte-get-token': ({ body }) => ({ token: `key-for-${textOf(body, 'code')}` }),
  'social-vkontakte-group-join': reward,
  'social-vkontakte-post': reward,
  'social-odnoklassniki-group-join': reward,
  'social-odnoklassniki-post': reward,
  'social-facebook-group-join-approve': reward,
  'social-facebook-post-approve': reward,
} satisfies Handlers;
