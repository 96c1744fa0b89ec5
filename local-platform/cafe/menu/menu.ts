import { counter } from './counter.ts';
import type { Category, Dish, Size } from './dish.ts';
import { kitchen } from './kitchen.ts';
import { lengthened } from './long-menu.ts';
import type { Extra } from './modifiers.ts';

/** Its dishes come back with the season. */
const autumn: Category = {
  id: 'autumn',
  name: 'Осеннее меню',
  emojis: ['maple-leaf', 'pear'],
  tint: '#F3D9B1',
  dishes: [],
};

export const categories: Category[] = [...kitchen, autumn, ...counter];

/** For those who want to see how the app copes. */
export const longMenu = lengthened(categories);

/** Two kitchens under one roof, by showcase. */
export const kitchens: Record<string, Category[]> = { '2': kitchen, '3': counter };

const dishes = new Map(longMenu.flatMap((category) => category.dishes).map((dish) => [dish.id, dish]));

export const dishOf = (id: string): Dish | undefined => dishes.get(id);

export function categoryOf(id: string): Category | undefined {
  return categories.find((category) => category.id === id);
}

/** Parts of categories, of kits and of the menu for bonuses name their dishes. One that is gone is passed over. */
export function dishesOf({ dishes }: { dishes: string[] }): Dish[] {
  return dishes.flatMap((id) => dishOf(id) ?? []);
}

export const isSoldAt = ({ onlyAt }: Dish, salePointId: number | null): boolean =>
  !onlyAt || salePointId === null || onlyAt.includes(salePointId);

/** Every extra of a dish, those of its groups included. */
export function extrasOf({ extras }: Dish): Extra[] {
  return [...(extras?.single ?? []), ...(extras?.groups ?? []).flatMap((group) => group.modifiers)];
}

export function sizeOf(dish: Dish, id: string): Size | undefined {
  return dish.sizes?.find((size) => size.id === id) ?? dish.sizes?.[0];
}
