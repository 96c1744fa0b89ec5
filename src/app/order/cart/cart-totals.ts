import type { OrderCart, OrderCartEntry } from '../cart-state/order-cart';
import { stepOf } from '../products/product-amounts';
import type { CartProducts } from './cart-lines';
import { amountOf, rounded, total } from '../../core/formatting/hundredths';
import { modifiersPrice } from '../products/chosen-modifiers';

/** Counts and adds up the whole cart. Lines and products of which nothing is left disappear. */
export function withTotals(products: CartProducts): Pick<OrderCart, 'products' | 'count' | 'sum'> {
  const counted = Object.entries(products)
    .map(([key, entry]) => [key, entryWithTotals(entry)] as const)
    .filter(([, entry]) => entry.count > 0);
  const entries = counted.map(([, entry]) => entry);
  return {
    products: Object.fromEntries(counted),
    count: total(entries.map(({ count, product }) => count / stepOf(product))),
    sum: total(entries.map(({ sum }) => sum)),
  };
}

function entryWithTotals(entry: OrderCartEntry): OrderCartEntry {
  const price = amountOf(entry.product.price);
  const lines = Object.entries(entry.features)
    .filter(([, line]) => line.count > 0)
    .map(([id, line]) => {
      const sum = rounded(line.count * (price + amountOf(line.feature.price_diff)));
      return [id, { ...line, sum }] as const;
    });
  const count = total(lines.map(([, line]) => line.count));
  const modifiers = entry.modifiers && {
    ...entry.modifiers,
    sum: modifiersPrice(entry.modifiers, entry.product.modifiers),
  };
  const sum = total([...lines.map(([, line]) => line.sum), count * (modifiers?.sum ?? 0)]);

  return {
    ...entry,
    features: Object.fromEntries(lines),
    count,
    sum: hasKit(entry) && entry.amount ? amountOf(entry.amount) : sum,
    ...(modifiers && { modifiers }),
  };
}

/** Only the platform knows what a combo costs. */
function hasKit({ kit }: OrderCartEntry): boolean {
  return Object.keys(kit ?? {}).length > 0;
}
