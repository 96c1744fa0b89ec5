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
  /** There and true: each modifier of the group keeps its own limits. There and false: none has any. */
  childRestrictions?: boolean | null;
  modifiers: Modifier[];
}

/** What may be chosen for a product. Without any key there is nothing to choose. */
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

/** A part of a kit, of which the guest takes one dish. */
export interface KitGroup {
  id: string;
  name?: string;
  required?: boolean;
  items: ShopProduct[];
}

export interface ProductKit {
  groups: KitGroup[];
}

/** The fields that are the same in every reply and in the app. */
interface ProductBase {
  id: string;
  name: string;
  short_description?: string;
  description?: string;
  /** How much of `price_unit` one unit is. Some send a text for people here ("350 г"). */
  price_factor?: Amount;
  price_unit?: string;
  unit?: string;
  features?: Record<string, ProductFeature>;
  available_today?: boolean;
  error_message?: string;
  /** False: `error_message` is not for the guest. */
  has_error?: boolean;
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
  /** Comes with a promo code in an amount that the platform settles. */
  is_promocode_item?: boolean;
  /** A kit that the platform has described itself: it goes back to it as it came. */
  kit_info?: KitChoice;
}

/** The platform sends the same things now one after another, now by their ids. */
export type ListOrMap<Item> = Item[] | Record<string, Item>;

/**
 * A product as the platform's replies deliver it, each in a form of its own. No screen works with this: `toShopProduct`
 * makes the app's product out of it.
 */
export interface ProductRecord extends ProductBase {
  price: Amount;
  old_price?: Amount | null;
  quantity_increment?: Amount | null;
  quantity_min?: Amount | null;
  /** 0 and null say no, too. */
  active?: boolean | number | null;
  /** In a calculated cart. 0 says no here, too, but null says nothing. */
  is_active?: boolean | number | null;
  hidden?: boolean;
  is_hidden?: boolean;
  image_url?: string | string[] | null;
  /** A list, or its JSON text. */
  images_url?: string[] | string | null;
  full_image_url?: string | null;
  modifiers?: { single?: ListOrMap<Modifier> | null; groups?: ListOrMap<ModifierGroupRecord> | null } | null;
  /** In the catalogue names and prices; on a calculated line the chosen amounts. */
  modifiers_info?: ModifiersInfo | ModifierAmounts | null;
  kit?: { groups?: ListOrMap<KitGroupRecord> | null } | null;
}

export interface ModifierGroupRecord extends Omit<ModifierGroup, 'modifiers'> {
  modifiers: ListOrMap<Modifier>;
}

export interface KitGroupRecord extends Omit<KitGroup, 'items'> {
  items: ListOrMap<ProductRecord>;
}

/** A product as every screen and the cart hold it. */
export interface ShopProduct extends ProductBase {
  price: number;
  old_price?: number;
  quantity_increment?: number;
  quantity_min?: number;
  is_active?: boolean;
  is_hidden?: boolean;
  /** The first of `images_url`. Both are the original pictures: each screen asks for the size that it draws. */
  image_url?: string;
  images_url?: string[];
  /** With their names and prices, as far as the platform tells them. */
  modifiers?: ProductModifiers;
  kit?: ProductKit;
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

/** The dish that was chosen for a part of a kit. */
export interface KitPart {
  id: string;
  /** An empty list for a dish without modifiers. */
  modifiers?: ModifiersValue | ModifierAmounts | [];
}

/** What was chosen for a kit, by its parts. A part without an entry has no dish yet. */
export interface KitChoice {
  groups: Record<string, KitPart>;
}

export interface CatalogCategory {
  id: string;
  name: string;
  image_url?: string;
  products?: ListOrMap<ProductRecord>;
}

/**
 * "product-list-no-auth-hierarchical": the whole catalogue. Beside the reply's own fields every entry is a
 * category under its id; an entry without `products` is passed over.
 */
export type ProductListReply = ApiReply & Record<string, CatalogCategory | boolean | string | undefined>;
