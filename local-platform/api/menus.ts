import type { MainMenuReply, MenuItem } from '../../src/app/core/records/start.ts';
import type { Handler, Payload } from './call.ts';

const item = (title: string, icon: string, action: string, more: Partial<MenuItem> = {}): MenuItem => ({
  title,
  icon,
  action,
  element_code: `menu-${action}`,
  ...more,
});

function mainMenu(): Payload<MainMenuReply> {
  return {
    side_menu: [
      item('Главная', 'home', 'home'),
      item('Меню', 'food_coffee', 'catalog'),
      item('Корзина', 'cart', 'cart'),
      item('Наши кафе', 'map', 'sale_point_list'),
      item('Мои покупки', 'history', 'purchase_history'),
      item('Сообщения', 'message', 'messages'),
      item('Новости', 'new', 'content_category', { action_param: 1 }),
      item('Промокод', 'promokod', 'promocode'),
      item('Подарить бонусы', 'gift', 'present_bonus'),
      item('Пригласить друга', 'friend', 'invite_friend_code'),
      item('Оставить отзыв', 'star', 'give_feedback'),
      item('Профиль', 'profile', 'profile'),
    ],
    bottom_menu: [
      item('Главная', 'home', 'home'),
      item('Меню', 'food_coffee', 'catalog'),
      item('Корзина', 'cart', 'cart'),
      item('Кафе', 'map', 'sale_point_list'),
      item('Профиль', 'profile', 'profile'),
    ],
  };
}

export const menuEndpoints: Record<string, Handler> = { 'main-menu': mainMenu };
