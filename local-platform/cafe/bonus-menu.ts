import { dishOf } from './menu/menu.ts';
import type { Dish } from './menu/dish.ts';

/** An article of the menu for bonuses, which stands for a category of its own. The app knows both by these ids. */
interface Course {
  articleId: string;
  categoryId: string;
  name: string;
  emoji: string;
  dishes: string[];
}

/** The category to which galvoria's guests are led who want to spend their bonuses. */
export const bonusMenuId = '454a8eed-4141-83b0-756c-c777b39423d4';

export const courses: Course[] = [
  {
    articleId: '81df4a7e-dced-852b-5dfc-39fd44535948',
    categoryId: '2f9ba1d8-5a6b-4d4b-9721-1d87e1627606',
    name: 'Бар',
    emoji: 'cocktail-glass',
    dishes: ['lemonade', 'mors'],
  },
  {
    articleId: '8315ec41-7563-20d2-bab1-9112aa0526d0',
    categoryId: 'c1861d61-ffca-4770-ab02-4bc176dd9247',
    name: 'Кухня',
    emoji: 'hamburger',
    dishes: ['burger', 'carbonara', 'margherita'],
  },
  {
    articleId: '55c2148c-22cb-e73d-d609-03fbceaf6aa5',
    categoryId: 'de4921f1-e3d7-9278-5e32-b611c9dc5e15',
    name: 'Кофе и чай',
    emoji: 'hot-beverage',
    dishes: ['cappuccino', 'latte', 'tea'],
  },
  {
    articleId: 'a7c7780d-6fd5-fbd7-4d59-09332d2702f2',
    categoryId: 'e25d524e-34b8-50b3-e24f-4cde28aa2443',
    name: 'Десерты',
    emoji: 'shortcake',
    dishes: ['napoleon', 'waffles', 'cupcake', 'croissant'],
  },
];

const prefix = 'for-bonuses-';

export const articleOf = ({ id }: Dish) => prefix + id;

/** The dish of which an article tells, if it is one of this menu. */
export const dishForBonuses = (articleId: string): Dish | undefined =>
  articleId.startsWith(prefix) ? dishOf(articleId.slice(prefix.length)) : undefined;
