/*
 * Describes the app's side menu and bottom bar as lists of titles, icons and actions, in the order
 * in which they are sent. Every entry is made by `item`, which derives the element code from the
 * action. Neither the scenarios nor the login changes the lists; the brand only affects the look
 * of the code button.
 */
import type { MainMenuReply, MenuItem } from '../../src/app/core/records/start.ts';
import { storedPicture } from '../pictures/store.ts';
import type { Call, Handlers, Payload } from './call.ts';

/**
 * The action `cart` gives the element code `menu-cart`. Entries that stand in both menus therefore
 * share a code, which is unique only within one list. `more` is spread last, so it can add fields
 * and would also replace any of the four set before it.
 */
const item = (title: string, icon: string, action: string, more: Partial<MenuItem> = {}): MenuItem => ({
  title,
  icon,
  action,
  element_code: `menu-${action}`,
  ...more,
});

/**
 * Tell entries apart by their action, not by their icon: within one list no action repeats, while
 * `friend` stands beside three entries of the side menu.
 */
function mainMenu({ brand, origin }: Call): Payload<MainMenuReply> {
  return {
    side_menu: [
      item('Главная', 'home', 'home'),
      item('Меню', 'food_coffee', 'catalog'),
      item('Корзина', 'cart', 'cart'),
      item('Я за столиком', 'qr_1', 'register_desk'),
      item('Наши кафе', 'map', 'sale_point_list'),
      item('Мои покупки', 'history', 'purchase_history'),
      item('Сообщения', 'message', 'messages'),
      item('Новости', 'new', 'content_category', { action_param: 1 }),
      item('Промокод', 'promokod', 'promocode'),
      item('Подарить бонусы', 'gift', 'present_bonus'),
      item('Пригласить друга', 'friend', 'invite_friend_code'),
      item('Оставить отзыв', 'star', 'give_feedback'),
      item('Мои отзывы', 'star', 'feedback'),
      item('Рецепты', 'food_coffee', 'kiosk_recipes'),
      item('Заказать столик', 'history', 'signup'),
      item('Мы в сети', 'friend', 'social_list'),
      item('Бонусы за дружбу', 'gift', 'social_earn_bonus'),
      item('Друзья «Фенека»', 'friend', 'cross'),
      item('Профиль', 'profile', 'profile'),
    ],
    bottom_menu: [
      item('Главная', 'home', 'home'),
      item('Меню', 'food_coffee', 'catalog'),
      item('Мой код', 'qr_1', 'ident_code', {
        is_unusual_icon: true,
        unusual_img: storedPicture(origin, `icons/code-${brand.id}`),
        unusual_border_width: 3,
        unusual_border_color: brand.surface,
        unusual_border_radius: 28,
      }),
      item('Корзина', 'cart', 'cart'),
      item('Профиль', 'profile', 'profile'),
    ],
  };
}

export const menuEndpoints = { 'main-menu': mainMenu } satisfies Handlers;
