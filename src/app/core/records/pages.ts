import type { Amount, ApiReply, Id } from './common';
import type { ListOrMap, ProductFeature, ProductRecord, ShopProduct } from './catalog';
import type { MainPageBlock } from './main-page';

/** A page of articles. */
export interface ContentCategoryReply extends ApiReply {
  category: { title: string };
  list?: ContentListItem[];
}

export interface ContentListItem {
  id: Id;
  title?: string;
  images?: string[];
  /** The first image and its small form: set by the app. */
  img?: string;
  small_img?: string | null;
  [field: string]: unknown;
}

/** A page of the brand: an offer, a piece of news, a venue. */
export interface ContentItem {
  title: string;
  show_title: boolean;
  text: string;
  images: string[];
  /** Width by height, of the video too. */
  image_ratio: number;
  button_text: string;
  button_action: string;
  button_action_param: Id;
  button_element_code?: string;
  physical_sale_point: ContentSalePoint;
  custom_css: string;
  /** The embed code of a player. */
  video_url?: string;
  [field: string]: unknown;
}

export interface ContentSalePoint {
  /** One brand in braces: "{7}". */
  organization_brand_ids?: string | null;
  /** Longitude and latitude in parentheses: "(37.6,55.7)". */
  address_coord?: string;
  [field: string]: unknown;
}

export interface ContentItemReply extends ApiReply {
  item: Partial<ContentItem>;
}

interface CategoryBase {
  id: Id;
  name: string;
  description?: string;
  raw_image_url?: string;
  is_external_url?: boolean;
  external_url?: string;
  external_id?: string;
  error_message?: string;
  image_url?: string;
}

/** A category as the catalogue's pages deliver it. */
export interface CategoryRecord extends CategoryBase {
  active?: boolean;
  hidden?: boolean;
}

export interface ShopCategory extends CategoryBase {
  is_active?: boolean;
  is_hidden?: boolean;
}

export interface RootCategoriesReply extends ApiReply {
  category_list?: CategoryRecord[];
}

export interface ProductPageReply extends ApiReply {
  category: CategoryRecord;
  category_list?: CategoryRecord[];
  product_list?: ListOrMap<ProductRecord>;
}

/** A product as a row of a list. */
export interface ProductRow {
  product: ShopProduct;
  name: string;
  defaultFeature: ProductFeature;
  allowed_physical_sale_points: NonNullable<ShopProduct['allowed_physical_sale_points']>;
}

export interface CategoryListPage {
  categoryList?: ShopCategory[];
  /** Of the buyer, once the platform has told it. */
  balance?: Amount;
  sliderShow: boolean;
  sliderSettings: Partial<MainPageBlock>;
}

export interface ProductListPage {
  category?: CategoryRecord;
  categoryList?: ShopCategory[];
  productList?: ProductRow[];
}

export interface BrandRatingsReply extends ApiReply {
  rating_list?: BrandRatingItem[];
}

/** What the buyer has said about a visit or an order. */
export interface BrandRatingItem {
  date: string;
  /** Spelled so by the platform. */
  sale_poin_name?: string;
  rating: number;
  message?: string;
}

/** "signup-page": the rules for bookings on a page of their own. */
export interface SignupPageRecord {
  service_list?: string[];
  /** "HH:MM"; only the hour counts. */
  time_from?: string | null;
  time_till?: string | null;
  /** Minutes. */
  time_step?: number | null;
  is_address_required?: boolean;
}

export interface RecipeCard {
  card_image?: string;
}

/** A page of the brand in a social network. */
export interface SocialLink {
  icon_url?: string;
  title?: string;
  comment?: string;
  link_url?: string;
}

export interface SocialEarnBonusList {
  bonus_for_group: number;
  bonus_for_post: number;
  max_bonus: number;
  groups: SocialGroup[];
  posts: SocialPost[];
}

interface SocialTaskRecord {
  /** Name of the network: "vkontakte". */
  type: string;
  /** The buyer has had the bonus. */
  done: boolean;
}

interface SocialGroup extends SocialTaskRecord {
  social_id: Id;
}

interface SocialPost extends SocialTaskRecord {
  post_id: Id;
}

export interface SocialEarnBonusItem {
  group_bonus: number;
  post_bonus: number;
  is_type_fb: boolean;
  is_type_od: boolean;
  is_type_vk: boolean;
  is_type_inst: boolean;
  login_url: string;
  group_url: string;
  wall_post_url: string;
}

export interface SalePointPage {
  name?: string;
  address?: string;
  short_description?: string;
  description?: string;
  mobile_app_description?: string;
  phone_number?: string;
  latitude?: Amount;
  longitude?: Amount;
}
