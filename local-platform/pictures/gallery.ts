import { organizations } from '../../src/app/core/deployment/organizations.ts';
import { articleOf, courses } from '../cafe/bonus-menu.ts';
import { brandNamed, inTheNameOf } from '../cafe/brands.ts';
import { badges } from '../cafe/menu/badges.ts';
import { dishesOf, longMenu } from '../cafe/menu/menu.ts';
import { venues } from '../cafe/places.ts';
import { colors } from '../cafe/theme.ts';
import { badge, banner, codeButton, dishPicture, flag, logo, sign, tile } from './drawings.ts';
import type { Picture } from './svg.ts';

type Gallery = Record<string, () => Picture>;

const ofDishes: Gallery = Object.fromEntries(
  longMenu.flatMap(({ tint, dishes }) =>
    dishes.map(({ id, emojis }) => [`dishes/${id}`, () => dishPicture(emojis, tint)]),
  ),
);

const ofCategories: Gallery = Object.fromEntries(
  longMenu.flatMap(({ id, emojis, tint, parts = [] }) =>
    [{ id, emojis }, ...parts].map((category) => [
      `categories/${category.id}`,
      () => dishPicture(category.emojis, tint),
    ]),
  ),
);

const ofBadges: Gallery = Object.fromEntries(
  Object.entries(badges).map(([name, { text, color }]) => [`badges/${name}`, () => badge(text, color)]),
);

const surroundings = ['deciduous-tree', 'classical-building', 'dog', 'mosque'];

const ofVenues: Gallery = Object.fromEntries(
  venues.map(({ id }, index) => [
    `venues/${id}`,
    () => dishPicture(['house-with-garden', surroundings[index] ?? 'hot-beverage'], '#DCE6D8'),
  ]),
);

const ofWidgets: Gallery = { 'widgets/present': () => dishPicture(['wrapped-gift'], '#F4D4C5') };

const banners: Gallery = {
  'banners/breakfast': () =>
    banner({
      lines: ['Завтрак', 'весь день'],
      note: 'Сырники, омлеты и кофе',
      emojis: [
        ['pancakes', 410, 60, 260],
        ['hot-beverage', 310, 190, 130],
      ],
      from: '#F7D9A8',
      to: '#EDA96B',
      ink: colors.coffee,
    }),
  'banners/lunch': () =>
    banner({
      lines: ['Обед за 650 ₽'],
      note: 'Суп, горячее, напиток и десерт',
      emojis: [
        ['steaming-bowl', 450, 50, 180],
        ['cup-with-straw', 600, 130, 100],
      ],
      from: '#DCE8CF',
      to: '#A9C79B',
      ink: colors.coffee,
      height: 270,
    }),
  'banners/bonuses': () =>
    banner({
      lines: ['Бонусы', 'возвращаются'],
      note: 'До 10 % с каждого заказа',
      emojis: [
        ['coin', 470, 70, 190],
        ['wrapped-gift', 400, 230, 150],
      ],
      from: '#F4D4C5',
      to: '#DE8E74',
      ink: colors.coffee,
    }),
  'banners/present': () =>
    banner({
      lines: ['Подарок', 'за знакомство'],
      emojis: [['wrapped-gift', 460, 40, 190]],
      from: '#F7D9A8',
      to: '#F4D4C5',
      ink: colors.coffee,
      height: 270,
    }),
  'banners/farm': () =>
    banner({
      lines: ['Антоновка', 'из-под Тулы'],
      emojis: [
        ['red-apple', 470, 60, 200],
        ['green-apple', 380, 160, 140],
      ],
      from: '#E5EBC8',
      to: '#B5C77F',
      ink: colors.coffee,
      height: 330,
    }),
};

const tiles: Gallery = {
  'tiles/friend': () => tile(['Пригласить', 'друга'], 'waving-hand', '#F7D9A8'),
  'tiles/bonuses': () => tile(['Подарить', 'бонусы'], 'wrapped-gift', '#F4D4C5'),
  'tiles/code': () => tile(['Ввести', 'промокод'], 'admission-tickets', '#DCE8CF'),
};

const galvoria = brandNamed('galvoria');

/** Where they are shown, nothing is written below them. */
const ofBonusMenu: Gallery = Object.fromEntries(
  courses.flatMap((course) => [
    [`courses/${course.categoryId}`, () => tile([course.name, 'за бонусы'], course.emoji, '#F3DDBF')],
    ...dishesOf(course).map((dish) => [
      `courses/${articleOf(dish)}`,
      () => {
        const lines: [string, string] = [inTheNameOf(galvoria, dish.name), `${dish.price} бонусов`];
        return tile(lines, dish.emojis[0] ?? course.emoji, '#F3DDBF', { height: 390, textSize: 21 });
      },
    ]),
  ]),
);

const ofBrands: Gallery = Object.fromEntries(
  Object.keys(organizations)
    .map(brandNamed)
    .flatMap((brand) => [
      [`logos/${brand.id}`, () => logo(brand, brand.ink)],
      [`logos/${brand.id}-on-accent`, () => logo(brand, brand.onAccent)],
      [`icons/code-${brand.id}`, () => codeButton(brand)],
      [`pins/${brand.id}`, () => sign(brand.emblem)],
    ]),
);

/** The café's own pictures, by name. */
export const gallery: Gallery = {
  ...ofDishes,
  ...ofCategories,
  ...ofBadges,
  'brands/kitchen': () => dishPicture(['cooking', 'pizza', 'steaming-bowl'], '#F8D3C0'),
  'brands/counter': () => dishPicture(['hot-beverage', 'shortcake'], '#E4D3C2'),
  ...ofVenues,
  ...banners,
  ...ofWidgets,
  ...tiles,
  ...ofBonusMenu,
  ...ofBrands,
  delivery: () => sign('motor-scooter'),
  'icons/camera': () => sign('camera'),
  'icons/newspaper': () => sign('newspaper'),
  'recipes/syrniki': () => dishPicture(['cheese-wedge', 'egg', 'syrniki'], '#F9E3BF'),
  'recipes/lemonade': () => dishPicture(['lemon', 'ice', 'tropical-drink'], '#DDE8C9'),
  'flags/ru': () =>
    flag([
      ['#ffffff', 1 / 3],
      ['#1c57a5', 1 / 3],
      ['#d52b1e', 1 / 3],
    ]),
  'flags/by': () =>
    flag([
      ['#c8313e', 2 / 3],
      ['#4aa657', 1 / 3],
    ]),
  'flags/kz': () => flag([['#00afca', 1]]),
};
