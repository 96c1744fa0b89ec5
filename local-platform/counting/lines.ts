import type { CalcCartItem } from '../../src/app/core/records/cart.ts';
import type { KitChoice } from '../../src/app/core/records/catalog.ts';
import type { Dish } from '../cafe/menu/dish.ts';
import { dishesOf, dishOf, extrasOf, sizeOf } from '../cafe/menu/menu.ts';
import { kopecks, type Kopecks } from './money.ts';

export interface Line {
  item: CalcCartItem;
  dish: Dish;
  count: number;
  /** For the whole line, with its size and extras. */
  amount: Kopecks;
}

/** The lines of a cart as the café prices them. A dish that is no longer on the menu is left out. */
export function priceLines(items: CalcCartItem[]): Line[] {
  return items.flatMap((item) => {
    const dish = dishOf(item.id);
    const count = Math.round(Number(item.count) * 100) / 100;
    if (!dish || !(count > 0)) return [];
    return [{ item, dish, count, amount: Math.round(priceOfOne(dish, item) * count) }];
  });
}

function priceOfOne(dish: Dish, { feature_id, modifiers, kit }: CalcCartItem): Kopecks {
  const size = kopecks(sizeOf(dish, feature_id)?.more ?? 0);
  return kopecks(dish.price) + size + priceOfExtras(dish, modifiers) + priceOfKit(dish, kit);
}

/** What the guest adds to the parts of a kit; the parts themselves are in its price. */
function priceOfKit(dish: Dish, kit: KitChoice | undefined): Kopecks {
  const parts = (dish.kit ?? []).map((part) => {
    const choice = kit?.groups?.[part.id];
    const chosen = dishesOf(part).find(({ id }) => id === choice?.id);
    return chosen ? priceOfExtras(chosen, choice?.modifiers) : 0;
  });
  return parts.reduce((sum, price) => sum + price, 0);
}

function priceOfExtras(dish: Dish, chosen: unknown): Kopecks {
  const amounts = amountsOf(chosen);
  return extrasOf(dish).reduce((sum, { id, price = 0 }) => sum + kopecks(price) * (amounts.get(id) ?? 0), 0);
}

/** Chosen amounts by extra, however deep the groups are: they travel flat, or still sorted by group. */
function amountsOf(chosen: unknown, found = new Map<string, number>()): Map<string, number> {
  for (const [id, value] of Object.entries(chosen ?? {})) {
    if (typeof value === 'object') amountsOf(value, found);
    else if (Number(value) > 0) found.set(id, Number(value));
  }
  return found;
}
