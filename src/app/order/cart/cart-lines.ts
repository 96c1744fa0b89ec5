import { amountOf, rounded, total } from '../../core/formatting/hundredths';
import type { KitChoice, ProductFeature, ProductModifiers, ShopProduct } from '../../core/records/catalog';
import type { Amount } from '../../core/records/common';
import type { OrderCart, OrderCartEntry, OrderCartLine } from '../cart-state/order-cart';
import { defaultFeature } from '../products/default-feature';
import { stepOf } from '../products/product-amounts';

export type CartProducts = OrderCart['products'];

/**
 * Units of one variant of a product, on their way into the cart. Without a feature it is the default variant, without a
 * count one step of the product.
 */
export interface AddedUnits {
  product: ShopProduct;
  feature?: ProductFeature;
  count?: number;
  /** What the platform charges for them. Nobody knows before they are calculated. */
  amount?: Amount;
  modifiers?: OrderCartEntry['modifiers'];
  modifiersDescription?: ProductModifiers;
  kit?: KitChoice;
}

/** The key of a product's entry in the cart. */
export function entryKey(product: Pick<ShopProduct, 'id' | 'is_promotional'>): string {
  return product.is_promotional ? `${product.id}promo` : String(product.id);
}

/** A charge such as that for the delivery. The cart holds one at most. */
export function isService(product: ShopProduct): boolean {
  return product.type === 3;
}

export function withoutServices(products: CartProducts): CartProducts {
  return Object.fromEntries(Object.entries(products).filter(([, { product }]) => !isService(product)));
}

/** A promotional product replaces the entry it had before; of every other product the units add up. */
export function withUnits(products: CartProducts, units: AddedUnits): CartProducts {
  const key = entryKey(units.product);
  const entry = units.product.is_promotional ? undefined : products[key];
  return { ...products, [key]: entryWithUnits(entry, units) };
}

export function entryWithUnits(entry: OrderCartEntry | undefined, units: AddedUnits): OrderCartEntry {
  const { product, feature = defaultFeature(product) } = units;
  const line = lineWithUnits(entry?.features[feature.feature_id], units);
  return {
    count: 0,
    sum: 0,
    ...entry,
    product,
    features: { ...entry?.features, [feature.feature_id]: { ...line, feature } },
    ...choiceOf(units),
  };
}

/** What was chosen for the product; without a new choice the entry keeps its own. */
export function choiceOf({
  modifiers,
  modifiersDescription,
  kit,
}: Omit<AddedUnits, 'product'>): Partial<OrderCartEntry> {
  return {
    ...(modifiers && { modifiers }),
    ...(modifiersDescription && { modifiers_description: modifiersDescription }),
    ...(kit && { kit }),
  };
}

/** For an entry in which something has changed that all its lines cost. */
export function withoutAmounts(entry: OrderCartEntry): OrderCartEntry {
  const lines = Object.entries(entry.features).map(([id, line]) => [id, { ...line, amount: undefined }]);
  return { ...entry, features: Object.fromEntries(lines) };
}

/** The amount of a line holds for all its units: nobody knows it any more when some have come that have none. */
function lineWithUnits(
  line: OrderCartLine | undefined,
  { product, count = stepOf(product), amount }: AddedUnits,
) {
  if (!line) return { count: rounded(Math.max(count, amountOf(product.quantity_min))), sum: 0, amount };
  const isKnown = line.amount !== undefined && amount !== undefined;
  return {
    ...line,
    count: rounded(line.count + count),
    amount: isKnown ? total([amountOf(line.amount), amountOf(amount)]) : undefined,
  };
}

/**
 * Takes units of one variant out. When the cart doesn't hold that variant, they are taken from the others in turn.
 * Promotional products come and go with their promo code only.
 */
export function withoutUnits(
  products: CartProducts,
  product: ShopProduct,
  feature: ProductFeature = defaultFeature(product),
  count: number = stepOf(product),
): CartProducts {
  const entry = products[product.id];
  if (!entry) return products;
  const line = entry.features[feature.feature_id];
  const features = line
    ? { ...entry.features, [feature.feature_id]: lineWithCount(line, line.count - count, product) }
    : takenInTurn(entry.features, product, count);
  return { ...products, [product.id]: { ...entry, features } };
}

function takenInTurn(lines: OrderCartEntry['features'], product: ShopProduct, count: number) {
  const left = { ...lines };
  let open = count;
  while (open > 0 && Object.values(left).some((line) => line.count > 0)) {
    for (const [id, line] of Object.entries(left)) {
      if (open <= 0 || line.count <= 0) continue;
      left[id] = lineWithCount(line, line.count - stepOf(product), product);
      open = rounded(open - (line.count - left[id].count));
    }
  }
  return left;
}

/** The units that have come into a cart since it was as given. */
export function addedSince(former: CartProducts, products: CartProducts): CartProducts {
  const added = Object.entries(withoutServices(products)).map(([key, entry]) => {
    const lines = Object.entries(entry.features)
      .map(([id, line]) => {
        const before = former[key]?.features[id]?.count ?? 0;
        return [id, { ...line, count: rounded(line.count - before), amount: undefined }] as const;
      })
      .filter(([, { count }]) => count > 0);
    return [key, { ...entry, features: Object.fromEntries(lines) }] as const;
  });
  return Object.fromEntries(added.filter(([, { features }]) => Object.keys(features).length));
}

/** Less than the smallest amount that is sold can't stay. */
function lineWithCount(line: OrderCartLine, count: number, product: ShopProduct): OrderCartLine {
  const stays = rounded(count);
  const isSold = stays >= amountOf(product.quantity_min);
  return { ...line, count: isSold ? Math.max(0, stays) : 0, amount: undefined };
}
