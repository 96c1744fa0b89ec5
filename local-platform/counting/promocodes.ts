/*
 * Tells what a promo code is worth for the priced lines of a cart. `discountOf` tidies the code,
 * finds its rule in the table and runs it; the functions above it make such rules out of a
 * percentage, a category or a least sum. A rule changes nothing itself: adding the dish it brings
 * and taking the amount off are left to the caller.
 */
import type { CalcCartItem } from '../../src/app/core/records/cart.ts';
import { categoryOf, dishOf } from '../cafe/menu/menu.ts';
import type { Line } from './lines.ts';
import { kopecks, percentOf, rubles, sumOf, type Kopecks } from './money.ts';

export interface Discount {
  amount: Kopecks;
  /** A dish that comes with the code: the discount is its price. */
  brings?: CalcCartItem;
  /** The code is good for nothing. */
  error?: string;
  /** The code is good, but the cart isn't yet. */
  warning?: string;
}

type Rule = (lines: Line[]) => Discount;

const totalOf = (lines: Line[]) => sumOf(lines.map(({ amount }) => amount));

const notYet = (least: Kopecks): Discount => ({
  amount: 0,
  warning: `Промокод действует при заказе от ${rubles(least)} ₽`,
});

const percentOff =
  (percent: number, least: Kopecks): Rule =>
  (lines) => {
    const total = totalOf(lines);
    // The least sum itself is enough: 1000 roubles with 15 % give 150 off.
    return total >= least ? { amount: percentOf(total, percent) } : notYet(least);
  };

const percentOffCategory =
  (percent: number, id: string): Rule =>
  (lines) => {
    const category = categoryOf(id);
    // Dishes are compared as objects, so a line must hold the very object that the category lists,
    // not a copy.
    const fitting = lines.filter(({ dish }) => category?.dishes.includes(dish));
    if (fitting.length) return { amount: percentOf(totalOf(fitting), percent) };
    return { amount: 0, warning: `Промокод действует на раздел «${category?.name}»` };
  };

const brings =
  (id: string, least: Kopecks): Rule =>
  (lines) => {
    // The sum is taken before the gift is added, so the gift can't help to reach it.
    if (totalOf(lines) < least) return notYet(least);
    const amount = kopecks(dishOf(id)?.price ?? 0);
    return { amount, brings: { id, count: 1, feature_id: '', is_promotional: true } };
  };

const expired: Rule = () => ({ amount: 0, error: 'Истёк срок действия промокода' });

/**
 * Keys must be in capitals, as the code is looked up that way. The least sums are in kopecks:
 * 50_000 is 500 roubles.
 */
const promocodes: Record<string, Rule> = {
  ФЕНЕК10: percentOff(10, 0),
  ОБЕД15: percentOff(15, 100_000),
  ЗАВТРАК: percentOffCategory(20, 'breakfast'),
  ПОНЧИК: brings('doughnut', 50_000),
  ЛЕТО2020: expired,
};

export function discountOf(code: string, lines: Line[]): Discount {
  const name = code.trim().toUpperCase();
  // An empty cart gets no warning and no error, even with a wrong code.
  if (!name || !lines.length) return { amount: 0 };
  const rule = Object.hasOwn(promocodes, name) ? promocodes[name] : undefined;
  return rule?.(lines) ?? { amount: 0, error: 'Промокод не найден' };
}
