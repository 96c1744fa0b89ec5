import type { Amount } from '../../core/records/common';
import type {
  KitChoice,
  ModifiersValue,
  ProductFeature,
  ProductModifiers,
  ShopProduct,
} from '../../core/records/catalog';
import type { CartParams } from '../params/cart-params';

/** The guest's cart, as the store holds it and the device keeps it. */
export interface OrderCart {
  /** By product id; a promotional product's id is followed by "promo". */
  products: Record<string, OrderCartEntry>;
  /** In steps of each product's `quantity_increment`. */
  count: number;
  sum: number;
  /** The order choices at the time of the last save. */
  params?: Partial<CartParams>;
}

export interface OrderCartEntry {
  product: ShopProduct;
  /** One line for each chosen variant, by feature id. */
  features: Record<string, OrderCartLine>;
  count: number;
  sum: number;
  /** `sum` is the price of the chosen modifiers for one unit. */
  modifiers?: ModifiersValue & { sum?: number };
  modifiers_description?: ProductModifiers;
  kit?: KitChoice;
  amount?: Amount;
}

export interface OrderCartLine {
  feature: ProductFeature;
  count: number;
  sum: number;
  /** What the platform charges for the line. */
  amount?: Amount;
}

export const emptyCart: OrderCart = { count: 0, sum: 0, products: {} };
