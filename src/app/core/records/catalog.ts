import type { Amount, ApiReply, Id } from './common';

/** A variant of a product, for instance a size. */
export interface ProductFeature {
  feature_id: string;
  name?: string;
  is_default: boolean;
  price_diff: Amount;
}

/** Amounts may arrive as numbers or as numeric texts, or not at all. */
interface AmountLimits {
  minAmount?: Amount | null;
  maxAmount?: Amount | null;
}

export interface Modifier extends AmountLimits {
  id: string;
  name?: string;
  price?: Amount;
  defaultAmount?: Amount | null;
}

export interface ModifierGroup extends AmountLimits {
  id: string;
  name: string;
  /** There and true: each modifier of the group keeps its own limits. */
  childRestrictions?: boolean | null;
  modifiers: Modifier[] | Record<string, Modifier>;
}

/** What may be chosen for a product. */
export interface ProductModifiers {
  single?: Modifier[];
  groups?: ModifierGroup[];
}

/** Names and prices of a product's modifiers, by id. */
export type ModifiersInfo = Record<string, { name: string; price: Amount }>;

/** Chosen amounts as they travel to and from the platform: the modifiers of all groups stand together. */
export interface ModifierAmounts {
  single?: Record<string, number>;
  groups?: Record<string, number>;
}

export interface KitItem {
  id: string;
  name?: string;
  price?: Amount;
  image_url?: string;
  modifiers?: ProductModifiers;
}

export interface KitGroup {
  id: string;
  name?: string;
  required?: boolean;
  items: KitItem[];
}

export interface ProductKit {
  groups: KitGroup[];
}

/** The fields that a product has in the catalogue and in the cart alike. */
interface ProductBase {
  id: string;
  name: string;
  short_description?: string;
  description?: string;
  old_price?: Amount;
  price: Amount;
  price_factor?: Amount;
  price_unit?: string;
  unit?: string;
  quantity_increment?: Amount;
  quantity_min?: Amount;
  image_url?: string;
  images_url?: string[];
  features?: Record<string, ProductFeature>;
  available_today?: boolean;
  error_message?: string;
  badge_name?: string;
  badge_image?: string;
  badge_is_active?: boolean;
  badge_style?: string;
  /** The sale points that sell the product: every one when empty. An amount of 0 means sold out there. */
  allowed_physical_sale_points?: { id: Id; amount?: Amount }[];
  cashbox_group_id?: Id;
  external_id?: string;
  /** 3 marks a service, such as a delivery charge. */
  type?: number;
  is_promotional?: boolean;
  kit?: ProductKit;
}

/** A product as the catalogue's replies deliver it. */
export interface CatalogProduct extends ProductBase {
  active?: boolean;
  hidden?: boolean;
  modifiers?: { single?: Record<string, Modifier>; groups?: Record<string, ModifierGroup> };
  modifiers_info?: ModifiersInfo;
}

/** A product as lists and the cart hold it. */
export interface ShopProduct extends ProductBase {
  is_active?: boolean;
  is_hidden?: boolean;
  modifiers?: ProductModifiers;
  /** In the catalogue names and prices; on a calculated line the chosen amounts. */
  modifiers_info?: ModifiersInfo | ModifierAmounts;
  kit_info?: KitChoice;
  amount?: Amount;
  where_added?: WhereAdded;
  recommend_slider_id?: Id;
  promo_id?: string;
}

export type WhereAdded = 'cart' | 'recommend_slider';

/** The chosen amounts: of single modifiers, and of the modifiers of each group. */
export interface ModifiersValue {
  single?: Record<string, number>;
  groups?: Record<string, Record<string, number>>;
}

export interface KitChoice {
  groups: Record<string, { id: string; modifiers?: ModifiersValue | ModifierAmounts }>;
}

export interface CatalogCategory {
  id: string;
  name: string;
  image_url?: string;
  products?: Record<string, CatalogProduct>;
}

/**
 * "product-list-no-auth-hierarchical": the whole catalogue. Beside the reply's own fields every entry is a
 * category under its id; an entry without `products` is passed over.
 */
export type ProductListReply = ApiReply & Record<string, CatalogCategory | boolean | string | undefined>;
