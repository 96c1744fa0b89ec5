import { readJson } from '../../core/outside/read-json';
import type { OrderCart, OrderCartEntry } from '../cart-state/order-cart';

/** The cart as the device has kept it. What can't be read is left out; without products it is no cart at all. */
export function readStoredCart(text: unknown): Pick<OrderCart, 'products' | 'params'> {
  const stored = readJson<Partial<OrderCart>>(text);
  if (!isRecord(stored) || !isRecord(stored.products)) return { products: {} };
  const readable = Object.entries(stored.products).filter(([, entry]) => isReadable(entry));
  return {
    products: Object.fromEntries(readable),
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

function isRecord(value: unknown): value is Record<string, unknown> {
  return typeof value === 'object' && value !== null && !Array.isArray(value);
}
