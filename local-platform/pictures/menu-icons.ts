import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

const folder = join(import.meta.dirname, '../../node_modules/ionicons/dist/svg');

/** Icons whose own name the set doesn't know, by the set's name. */
const others: Record<string, string> = {
  'person-outline': 'user profile director contacts',
  'person-add-outline': 'user-plus add-user friend invitation hello',
  'people-outline': 'peoples',
  'cart-outline': 'shop-cart cart-ok',
  'bag-outline': 'koshelek orders work',
  'location-outline': 'placeholder path metro',
  'restaurant-outline': 'dinner fork catering cook placeholder-food food-soup reserved',
  'cafe-outline': 'food-coffee food-tea kruasan food-bread',
  'pizza-outline': 'food-pizza cake birthday',
  'wine-outline': 'cocktail',
  'bicycle-outline': 'delivery delivery-truck',
  'chatbubble-outline': 'comment commets chat message messages bot support',
  'mail-outline': 'email send-mail',
  'send-outline': 'sent',
  'pricetag-outline': 'promo promokod percent sale action abonements',
  'gift-outline': 'bonus-gift gift-card bonus-game gamefication',
  'wallet-outline': 'coins money funds bonus-bank bonus-spend transaction',
  'card-outline': 'credit-card security-pay',
  'qr-code-outline': 'qr',
  'time-outline': 'history',
  'calendar-outline': 'date afisha cinema',
  'information-circle-outline': 'info info-circle agreement',
  'settings-outline': 'gear tune control profile-settings service',
  'create-outline': 'write write-note writing checklist',
  'thumbs-up-outline': 'like social-like likes-product',
  'thumbs-down-outline': 'dislike',
  'heart-outline': 'favorits-product',
  'happy-outline': 'smile',
  'flame-outline': 'fire',
  'cube-outline': 'box catalogue',
  'phone-portrait-outline': 'mobile',
  'globe-outline': 'www social',
  'share-social-outline': 'social-share',
  'logo-vk': 'social-vk',
  'logo-whatsapp': 'social-whatsapp',
  'logo-instagram': 'instagram',
  'trash-outline': 'delete new-trash',
  'lock-closed-outline': 'lock',
  'arrow-back-outline': 'back',
  'checkmark-outline': 'ok',
  'refresh-outline': 'update',
  'newspaper-outline': 'new',
  'menu-outline': 'burger-menu',
  'locate-outline': 'target',
};

const byName = new Map(
  Object.entries(others).flatMap(([icon, names]) => names.split(' ').map((name) => [name, icon] as const)),
);

/** The drawing for an icon of the menus, such as "app-icon-delivery-truck-3": its variants look alike here. */
export function menuIcon(className: string): string {
  const name = className
    .replace(/^(app-)?icon-/, '')
    .replaceAll('_', '-')
    .replace(/(-?\d+)+$|-new$/, '');
  const file = [byName.get(name), `${name}-outline`].find((icon) => icon && existsSync(fileOf(icon)));
  return readFileSync(fileOf(file ?? 'ellipse-outline'), 'utf8');
}

const fileOf = (icon: string) => join(folder, `${icon}.svg`);
