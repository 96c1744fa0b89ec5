import { readJson } from '../../core/outside/read-json';
import type { KitChoice, ShopProduct } from '../../core/records/catalog';
import type { OrderCart, OrderCartEntry } from '../cart-state/order-cart';
import { withItem } from '../products/chosen-kit';
import { toShopProduct } from '../products/shop-product';

/**
 * The cart as the device has kept it, perhaps in an older version of the app. What can't be read is left out; without
 * products it is no cart at all.
 */
export function readStoredCart(text: unknown): Pick<OrderCart, 'products' | 'params'> {
  const stored = readJson<Partial<OrderCart>>(text);
  if (!isRecord(stored) || !isRecord(stored.products)) return { products: {} };
  const readable = Object.entries(stored.products).filter(([, entry]) => isReadable(entry));
  return {
    products: Object.fromEntries(readable.map(([key, entry]) => [key, inTodaysForm(entry)])),
    ...(isRecord(stored.params) && { params: stored.params }),
  };
}

function isReadable(entry: OrderCartEntry): boolean {
  return (
    isRecord(entry) &&
    isRecord(entry.product) &&
    isRecord(entry.features) &&
    Object.values(entry.features).every(
      (line) => isRecord(line) && isRecord(line.feature) && Number.isFinite(line.count),
    )
  );
}

/** Older versions kept products as the platform had sent them. */
function inTodaysForm({ kit, ...entry }: OrderCartEntry): OrderCartEntry {
  return { ...entry, product: toShopProduct(entry.product), ...(isRecord(kit) && { kit: kitOf(kit) }) };
}

/** Once a kit held the chosen dish itself for each of its parts, or null. */
function kitOf(kit: KitChoice | Record<string, ShopProduct | null>): KitChoice {
  if (isRecord(kit.groups)) return kit as KitChoice;
  return Object.entries(kit).reduce<KitChoice>(
    (chosen, [id, dish]) => withItem(chosen, { id }, dish && toShopProduct(dish)),
    { groups: {} },
  );
}

function isRecord(value: unknown): value is object {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
