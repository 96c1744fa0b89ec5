import type {
  KitChoice,
  ModifierAmounts,
  ModifiersValue,
  ProductFeature,
  ProductModifiers,
  ProductRecord,
  ShopProduct,
  WhereAdded,
} from '../../core/records/catalog';
import type { Id } from '../../core/records/common';
import type { OrderCartEntry } from '../cart-state/order-cart';
import type { AddedUnits } from './cart-lines';

/** A product in whatever form a reply has delivered it. */
type AnyProduct = ShopProduct | ProductRecord;

/** The caller keeps its records: the cart works on copies. */
export interface AddRequest extends Omit<AddedUnits, 'product' | 'amount' | 'modifiers'> {
  product: AnyProduct;
  /** Sorted by groups, or with the modifiers of all groups together, as some replies have them. */
  modifiers?: ModifiersValue | ModifierAmounts;
  whereAdded?: WhereAdded;
  recommendSliderId?: Id;
}

/** Without a feature it is the default variant, without a count one step of the product. */
export interface RemoveRequest {
  product: AnyProduct;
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
