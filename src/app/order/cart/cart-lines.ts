import type { KitChoice, ProductFeature, ProductModifiers, ShopProduct } from '../../core/records/catalog';
import type { OrderCart, OrderCartEntry, OrderCartLine } from '../cart-state/order-cart';
import { defaultFeature } from '../products/default-feature';
import { stepOf } from '../products/product-amounts';
import { amountOf, rounded } from '../../core/formatting/hundredths';

export type CartProducts = OrderCart['products'];

/**
 * Units of one variant of a product, on their way into the cart. Without a feature it is the default variant, without a
 * count one step of the product.
 */
export interface AddedUnits {
  product: ShopProduct;
  feature?: ProductFeature;
  count?: number;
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
  const { product } = units;
  const key = entryKey(product);
  const entry = product.is_promotional ? undefined : products[key];
  const feature = units.feature ?? defaultFeature(product);
  const line = lineWithUnits(entry?.features[feature.feature_id], units.count ?? stepOf(product), product);

  return {
    ...products,
    [key]: {
      count: 0,
      sum: 0,
      ...entry,
      product,
      features: { ...entry?.features, [feature.feature_id]: { ...line, feature } },
      ...choiceOf(units),
      amount: product.amount,
    },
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

function lineWithUnits(line: OrderCartLine | undefined, count: number, product: ShopProduct) {
  if (line) return { ...line, count: rounded(line.count + count), amount: product.amount };
  return { count: rounded(Math.max(count, amountOf(product.quantity_min))), sum: 0, amount: product.amount };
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
    ? { ...entry.features, [feature.feature_id]: { ...line, count: whatStays(line.count - count, product) } }
    : takenInTurn(entry.features, product, count);
  return { ...products, [product.id]: { ...entry, features } };
}

function takenInTurn(lines: OrderCartEntry['features'], product: ShopProduct, count: number) {
  const left = structuredClone(lines);
  let open = count;
  while (open > 0 && Object.values(left).some((line) => line.count > 0)) {
    for (const line of Object.values(left)) {
      if (open <= 0 || line.count <= 0) continue;
      const stays = whatStays(line.count - stepOf(product), product);
      open = rounded(open - (line.count - stays));
      line.count = stays;
    }
  }
  return left;
}

/** Less than the smallest amount that is sold can't stay. */
function whatStays(count: number, product: ShopProduct): number {
  const stays = rounded(count);
  return stays < amountOf(product.quantity_min) ? 0 : Math.max(0, stays);
}
