import type {
  KitChoice,
  ProductFeature,
  ProductModifiers,
  ShopProduct,
  WhereAdded,
} from '../../core/records/catalog';
import type { Id } from '../../core/records/common';
import type { OrderCartEntry } from '../cart-state/order-cart';
import type { AddedUnits } from './cart-lines';

export interface AddRequest extends AddedUnits {
  whereAdded?: WhereAdded;
  recommendSliderId?: Id;
}

/** Without a feature it is the default variant, without a count one step of the product. */
export interface RemoveRequest {
  product: ShopProduct;
  feature?: ProductFeature;
  count?: number;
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
