import { amountOf, rounded, total } from '../../core/formatting/hundredths';
import type { OrderCart, OrderCartEntry, OrderCartLine } from '../cart-state/order-cart';
import { modifiersPrice } from '../products/chosen-modifiers';
import { stepOf } from '../products/product-amounts';
import { type CartProducts, withoutServices } from './cart-lines';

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

/** What the dishes cost by what the phone knows, without charges such as that for the delivery. */
export function sumOfDishes({ products, sum }: Pick<OrderCart, 'products' | 'sum'>): number {
  const dishes = withoutServices(products);
  const services = Object.keys(products).filter((key) => !(key in dishes));
  return rounded(sum - total(services.map((key) => products[key].sum)));
}

function entryWithTotals(entry: OrderCartEntry): OrderCartEntry {
  const price = amountOf(entry.product.price);
  const features = Object.entries(entry.features)
    .filter(([, line]) => line.count > 0)
    .map(([id, line]) => {
      const sum = rounded(line.count * (price + amountOf(line.feature.price_diff)));
      return [id, { ...line, sum }] as const;
    });
  const lines = features.map(([, line]) => line);
  const count = total(lines.map((line) => line.count));
  const modifiers = entry.modifiers && {
    ...entry.modifiers,
    sum: modifiersPrice(entry.modifiers, entry.product.modifiers),
  };
  const sum = total([...lines.map((line) => line.sum), count * (modifiers?.sum ?? 0)]);
  const amount = amountOfLines(lines);

  return {
    ...entry,
    product: { ...entry.product, amount },
    features: Object.fromEntries(features),
    count,
    sum: hasKit(entry) ? (amount ?? sum) : sum,
    amount,
    ...(modifiers && { modifiers }),
  };
}

/** What the platform charges for all of them. */
function amountOfLines(lines: OrderCartLine[]): number | undefined {
  const isKnown = lines.length > 0 && lines.every(({ amount }) => amount !== undefined);
  return isKnown ? total(lines.map(({ amount }) => amountOf(amount))) : undefined;
}

/** Only the platform knows what a combo costs. */
function hasKit({ kit }: OrderCartEntry): boolean {
  return Object.keys(kit ?? {}).length > 0;
}
