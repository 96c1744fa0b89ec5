import type { CalcCartItem, WriteOffType } from '../../src/app/core/records/cart.ts';
import { dishOf, isSoldAt } from '../cafe/menu/menu.ts';
import { priceLines, type Line } from './lines.ts';
import { kopecks, percentOf, sumOf, wholeRubles, type Kopecks } from './money.ts';
import { discountOf } from './promocodes.ts';

/** Half of an order can be paid with bonuses; one bonus is a rouble. */
const bonusPercent = 50;
const deliveryPrice = kopecks(149);
const freeDeliveryFrom = kopecks(900);

export interface CartRequest {
  items: CalcCartItem[];
  promocode: string;
  writeOffType: WriteOffType;
  /** How many bonuses the guest asks to spend. */
  writeOff: number;
  isDelivered: boolean;
  salePointId: number | null;
}

export interface Purse {
  bonuses: number;
  /** The dishes that the guest may have for nothing: one entry each. */
  presents: string[];
}

export interface Cart {
  lines: Line[];
  /** Those of the guest's presents that are in the cart. */
  presents: string[];
  /** The dishes alone: a guest adds the delivery to them. */
  purchase: Kopecks;
  delivery: Kopecks;
  discount: Kopecks;
  /** Bonuses are whole. */
  maxWriteOff: number;
  writeOff: number;
  payment: Kopecks;
  errors: string[];
  warnings: string[];
  canOrder: boolean;
}

/** Everything that the platform says about a cart follows from the cart itself and the guest's purse. */
export function countCart(request: CartRequest, purse: Purse): Cart {
  // What a promo code has brought comes anew, or not at all.
  const ordered = priceLines(request.items.filter(({ is_promotional }) => !is_promotional));
  const presents = presentsIn(ordered, purse.presents);
  const promocode = discountOf(request.promocode, ordered);
  const lines = [...ordered, ...priceLines(promocode.brings ? [promocode.brings] : [])];
  const food = sumOf(lines.map(({ amount }) => amount)) - worthOf(presents);
  const delivery = request.isDelivered && lines.length && food < freeDeliveryFrom ? deliveryPrice : 0;

  const discount = Math.min(promocode.amount, food);
  const maxWriteOff = Math.min(purse.bonuses, wholeRubles(percentOf(food - discount, bonusPercent)));
  const writeOff = bonusesToSpend(request, maxWriteOff);

  const missing = lines.filter(({ dish }) => dish.soldOut || !isSoldAt(dish, request.salePointId));
  const unavailable = missing.map(({ dish }) => `«${dish.name}» сейчас не приготовить в этом кафе`);
  return {
    lines,
    presents,
    purchase: food,
    delivery,
    discount,
    maxWriteOff,
    writeOff,
    payment: food + delivery - discount - kopecks(writeOff),
    errors: [...unavailable, ...(promocode.error ? [promocode.error] : [])],
    warnings: promocode.warning ? [promocode.warning] : [],
    canOrder: lines.length > 0 && !missing.length,
  };
}

/** The bill of a table that has ordered again. */
export function together(first: Cart, second: Cart): Cart {
  return {
    ...first,
    lines: [...first.lines, ...second.lines],
    presents: [...first.presents, ...second.presents],
    purchase: first.purchase + second.purchase,
    discount: first.discount + second.discount,
    writeOff: first.writeOff + second.writeOff,
    payment: first.payment + second.payment,
  };
}

function bonusesToSpend({ writeOffType, writeOff }: CartRequest, limit: number): number {
  if (writeOffType === 'max') return limit;
  return Math.min(Math.max(Math.floor(writeOff), 0), limit);
}

/** A present pays for one whole dish of its kind, without what the guest adds to it. */
function presentsIn(lines: Line[], presents: string[]): string[] {
  const portions = lines.flatMap(({ dish, count }) => Array.from({ length: count }, () => dish.id));
  return presents.filter((id) => {
    const place = portions.indexOf(id);
    if (place >= 0) portions.splice(place, 1);
    return place >= 0;
  });
}

const worthOf = (presents: string[]): Kopecks => sumOf(presents.map((id) => kopecks(dishOf(id)?.price ?? 0)));
