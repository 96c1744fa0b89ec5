import { amountOf, rounded } from '../../core/formatting/hundredths';
import { toKilogram } from '../../core/formatting/weights';
import type { ShopProduct } from '../../core/records/catalog';

type Amounts = Pick<ShopProduct, 'quantity_increment' | 'quantity_min'>;

const space = '\u00a0';

/** How much one tap adds or takes away. */
export function stepOf({ quantity_increment: increment }: Amounts): number {
  return increment && increment > 0 ? increment : 1;
}

/** What a product's card proposes as long as nothing is in the cart. */
export function firstCount({ quantity_min }: Amounts): number {
  return quantity_min ?? 1;
}

/** The count after a tap. There is nothing between none and the least amount that is sold. */
export function countAfterTap({ quantity_min: least = 0 }: Amounts, before: number, after: number): number {
  if (after >= least) return after;
  return after > before ? least : 0;
}

/** A difference as it goes into the cart or out of it: one step after the other, at first the least amount. */
export function portionsOf(product: Amounts, inCart: number, difference: number): number[] {
  const portions: number[] = [];
  const { quantity_min: least } = product;
  for (let sum = 0; sum < rounded(difference); sum = rounded(sum + portions.at(-1)!)) {
    portions.push(!inCart && !sum && least ? least : stepOf(product));
  }
  return portions;
}

/** How much a count is, as the guest reads it: "2", "0.3 кг". */
export function amountInCart(product: ShopProduct, count: number): string {
  const { unit } = product;
  const amount = thousandths(measured(product, count));
  return unit && unit !== 'шт' ? `${amount}${space}${unit}` : `${amount}`;
}

/** Goods that are weighed are counted by their factor. Grams are read as kilograms. */
function measured(product: ShopProduct, count: number): number {
  const { price_unit, quantity_min } = product;
  if (!price_unit || !amountOf(quantity_min)) return count;
  const amount = count * factorOf(product);
  return price_unit === 'г' ? toKilogram(price_unit, amount) : amount;
}

/** How much of its `price_unit` the price counts for. */
export const factorOf = ({ price_factor }: ShopProduct) => amountOf(price_factor) || 1;

export const thousandths = (amount: number) => Math.round(amount * 1000) / 1000;
