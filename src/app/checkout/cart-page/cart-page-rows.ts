import { amountOf, rounded } from '../../core/formatting/hundredths';
import type { CartItem } from '../../order/cart/cart-item';
import { entryKey, isService } from '../../order/cart/cart-lines';
import type { Present } from '../../core/records/gifts';
import { chosenAmong } from '../../order/products/chosen-modifiers';

/** A dish as the guest pays for it. */
export interface DishRow {
  key: string;
  item: CartItem;
  /** Without the units that are presents. */
  count: number;
  price: number;
}

/** One unit of a dish that the guest gets as a present. */
export interface PresentRow {
  key: string;
  item: CartItem;
  present: Present;
  /** What the guest pays nevertheless: a present covers the dish, not what was added to it. */
  price: number;
}

export interface CartPageRows {
  dishes: DishRow[];
  presents: PresentRow[];
  /** Charges, such as that for the delivery. */
  services: CartItem[];
}

/** Sorts the cart into what the page shows. Every unit of it, and all that it costs, stands in one of the rows. */
export function cartPageRows(items: CartItem[], presentsInCart: readonly Present[]): CartPageRows {
  const left = [...presentsInCart];
  const rows = items
    .filter(({ product }) => !isService(product))
    .map((item) => withPresents(item, takePresents(item, left)));
  return {
    dishes: rows.flatMap(({ dish }) => (dish.count ? dish : [])),
    presents: rows.flatMap(({ presents }) => presents),
    services: items.filter(({ product }) => isService(product)),
  };
}

/** What was added to a dish: "Соус, Сыр x2". What belongs to groups comes first. */
export function modifiersText({ product, modifiers }: CartItem): string {
  const { single, groups } = product.modifiers ?? {};
  return [...chosenAmong({ groups }, modifiers), ...chosenAmong({ single }, modifiers)]
    .filter(({ name }) => name)
    .map(({ name, amount }) => (amount > 1 ? `${name} x${amount}` : name))
    .join(', ');
}

/** The presents for the whole units of a row, as long as there are any. */
function takePresents({ product, count }: CartItem, left: Present[]): Present[] {
  const taken: Present[] = [];
  while (taken.length + 1 <= count) {
    const place = left.findIndex(({ external_id }) => external_id === product.external_id);
    if (place < 0) break;
    taken.push(...left.splice(place, 1));
  }
  return taken;
}

function withPresents(item: CartItem, given: Present[]): { dish: DishRow; presents: PresentRow[] } {
  const { product, feature, sum } = item;
  const key = `${entryKey(product)} ${feature.feature_id}`;
  const count = rounded(item.count - given.length);
  // The platform charges for the whole line, and takes the presents off the order.
  const price = Math.max(0, rounded(amountOf(product.amount ?? sum) - given.length * product.price));
  const presents = given.map((present, index) => ({
    key: `${key} ${index}`,
    item,
    present,
    price: count || index ? 0 : price,
  }));
  return { dish: { key, item, count, price }, presents };
}
