import type {
  KitChoice,
  ModifiersValue,
  ProductFeature,
  ProductModifiers,
  ShopProduct,
  WhereAdded,
} from '../../core/records/catalog';
import type { Id } from '../../core/records/common';
import type { OrderCartEntry } from '../cart-state/order-cart';

/** What the guest adds. Without a feature it is the default variant, without a count one step of the product. */
export interface AddRequest {
  product: ShopProduct;
  feature?: ProductFeature;
  count?: number;
  modifiers?: ModifiersValue;
  modifiersDescription?: ProductModifiers;
  kit?: OrderCartEntry['kit'];
  whereAdded?: WhereAdded;
  recommendSliderId?: Id;
  /** The units take presents of the same product out of those still to be had. */
  fromCart?: boolean;
}

export interface RemoveRequest {
  product: ShopProduct;
  feature?: ProductFeature;
  count?: number;
  /** The row of the cart page that the guest decreased: its present stays in the cart while a unit is left. */
  fromCartCount?: CartItem | false;
  /** The cart keeps units beyond its presents, so no present becomes free. */
  fromCartPresent?: boolean;
}

/** A row of the cart pages: one variant of one product. */
export interface CartItem {
  product: ShopProduct;
  feature: ProductFeature;
  count: number;
  sum: number;
  showCount: boolean;
  is_promotional?: boolean;
  modifiers?: OrderCartEntry['modifiers'];
  modifiers_description?: ProductModifiers;
  kit?: KitChoice;
}
