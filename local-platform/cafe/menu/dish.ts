import type { BadgeName } from './badges.ts';
import type { Extras } from './modifiers.ts';

export interface Size {
  id: string;
  name: string;
  /** Added to the price of the dish. */
  more: number;
}

export interface KitPart {
  id: string;
  name: string;
  required: boolean;
  /** The dishes to choose from, by id. */
  dishes: string[];
}

export interface Dish {
  id: string;
  name: string;
  /** One line under the name. */
  about: string;
  description?: string;
  /** Weighed goods come as the till sends them: with their kopecks, as a text. */
  price: number | string;
  oldPrice?: number;
  emojis: string[];
  sizes?: Size[];
  extras?: Extras;
  kit?: KitPart[];
  /** In kilograms, or in portions of so many grams. */
  weighed?: { step: number; least: number; grams?: number };
  /** The sale points that sell it; all of them when not given. */
  onlyAt?: number[];
  badge?: BadgeName;
  soldOut?: boolean;
}

/** What a guest pays who takes one tap's worth of it, without anything added. */
export function leastPrice({ price, weighed }: Dish): number {
  return Math.round(Number(price) * (weighed?.least ?? 1) * 100) / 100;
}

export interface Category {
  id: string;
  name: string;
  emojis: string[];
  tint: string;
  dishes: Dish[];
  parts?: CategoryPart[];
}

/** A smaller category inside another one, with some of its dishes. */
export interface CategoryPart {
  id: string;
  name: string;
  emojis: string[];
  dishes: string[];
}
