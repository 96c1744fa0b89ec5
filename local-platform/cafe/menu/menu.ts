import { counter } from './counter.ts';
import type { Category, Dish, KitPart, Size } from './dish.ts';
import { kitchen } from './kitchen.ts';
import type { Extra } from './modifiers.ts';

export const categories: Category[] = [...kitchen, ...counter];

const dishes = new Map(categories.flatMap((category) => category.dishes).map((dish) => [dish.id, dish]));

export const dishOf = (id: string): Dish | undefined => dishes.get(id);

export function categoryOf(id: string): Category | undefined {
  return categories.find((category) => category.id === id);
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

export function dishesOf(part: KitPart): Dish[] {
  return part.dishes.flatMap((id) => dishOf(id) ?? []);
}
