import type { Amount, ApiReply, Id } from './common';
import type { CountryInfo } from './buyer';

export interface MainPageReply extends ApiReply {
  brand_name?: string;
  logo_raw?: string;
  fill_profile_message?: string;
  profile_filled?: boolean;
  phone?: string;
  name?: string;
  group?: string;
  has_unread_messages?: boolean;
  card?: BalanceCard;
  card_number?: string;
  blocks?: MainPageBlock[];
  payment_amount?: Amount | null;
  is_agreed_receive_electronic_receipt?: boolean;
  client_group_transition_leftover?: GroupTransitionLeftover;
  country_code?: string;
  countries?: CountryInfo[];
}

/** What the main page shows: the reply, prepared by the app. */
export interface MainPageContent {
  brand_name: string;
  /** Address of the brand's logo in the size of the card. */
  logo: string | null;
  fill_profile_message: string;
  profile_filled: boolean;
  phone: string;
  name: string;
  /** Name of the buyer's status level. */
  group: string;
  has_unread_messages: boolean;
  card: BalanceCard;
  card_number: string;
  blocks: MainPageBlock[];
  payment_amount: Amount | null;
  is_agreed_receive_electronic_receipt?: boolean;
  /** Whether the content is that of a buyer. */
  isLoggedIn: boolean;
}

/** The ladder of status levels, and where the buyer stands on it. */
export interface GroupTransitionLeftover {
  client_group_transitions_list: GroupTransition[];
  transition_up: GroupTransition[];
  transition_down: GroupTransition[];
  max_level_achieved: boolean;
}

/** One step of the ladder. The name of a level is its discount, a blank, and its short name. */
export interface GroupTransition {
  order_from: number;
  order_to: number;
  buyer_group_from_name: string;
  buyer_group_to_name: string;
  transition_condition_list: Record<string, { value_from: string | null }[]>;
  /** What the buyer lacks for the next level, by the number of the condition. */
  leftover_data?: {
    leftover: { data: Record<string, { condition: string; leftovers: { leftover: Amount }[] }> };
  };
}

export interface BalanceCard {
  balance_total?: Amount;
  balance_accumulated?: Amount;
  balance_action?: Amount;
  balance_present?: Amount;
  /** The bonuses that are lost next. */
  next_expire?: { balance: Amount; expire_at: string };
  [field: string]: unknown;
}

export interface BlockStyle {
  marginVertical?: number;
  marginHorizontal?: number;
  borderWidthVertical?: number;
  borderWidthHorizontal?: number;
  borderColor?: string;
  customCss?: string;
  height?: number;
  buttonHeight?: number;
  buttonInnerSpacing?: number;
  buttonOuterSpacing?: number;
  buttonBackgroundColor?: string;
  buttonTextColor?: string;
  buttonOpacity?: number | string;
}

interface BlockBase {
  id?: Id;
  title?: string;
  element_code?: string;
  style?: BlockStyle;
  image_param?: { width: number; height: number };
}

export interface BalanceBlock extends BlockBase {
  type: 'balance';
  params?: BalanceBlockParams;
}

export interface BalanceBlockParams {
  balance_detailed?: boolean;
  balance_generate_code?: boolean;
  balance_card_payment_code?: boolean;
}

export interface ImageBlock extends BlockBase {
  type: 'image_with_buttons';
  image?: string;
  action?: string;
  action_param?: Id;
  product_showcase_id?: Id;
  button0?: ImageBlockButton;
  button1?: ImageBlockButton;
  button2?: ImageBlockButton;
  button3?: ImageBlockButton;
  button4?: ImageBlockButton;
}

export interface ImageBlockButton {
  title?: string;
  action?: string;
  action_param?: Id;
  product_showcase_id?: Id;
  element_code?: string;
}

export interface TextBlock extends BlockBase {
  type: 'text';
  text_content?: {
    text?: string;
    action_code?: string;
    action_params?: Id;
    upper_block_product_showcase_id?: Id;
    element_code?: string;
  };
}

export interface SliderBlock extends BlockBase {
  type: 'slider';
  slider_options?: SliderWishes;
  slider_content?: Slide[] | null;
  cashbox_products?: RecommendedProduct[];
  /** Set by the app. */
  is_from_main_recommendation?: boolean;
}

/** How a slider should move and look. Numbers may arrive as texts. */
export interface SliderWishes {
  /** Where it is shown: "main", "catalog" or "all". */
  show_slider_mode?: string;
  autoplay?: boolean | { delay?: number };
  loop?: boolean;
  pager?: boolean;
  pagination?: { el?: string };
  free_mode?: unknown;
  slides_per_view?: Amount;
  /** How much of one slide more is seen, in percent. */
  slides_offset?: Amount;
  space_between?: Amount;
  show_slide_name?: boolean;
}

export interface Slide {
  file?: string;
  name?: string;
  title?: string;
  action_code?: string;
  action_params?: Id;
  price?: Amount;
  image_height?: number;
  image_width?: number;
  parent_slider_id?: Id;
  /** Where the product is sold: of the block, or else of the product itself. */
  upper_block_product_showcase_id?: Id;
  showcase_id?: Id;
  element_code?: string;
}

export interface RecommendedProduct {
  id: Id;
  name: string;
  price: Amount;
  images_url?: string[];
  product_showcase_id?: Id;
  element_code?: string;
}

/** A promotion: so many purchases, and the last of them is a present. */
export interface StampsBlock extends BlockBase {
  type: 'shtamps';
  counter?: { max_value?: number };
  /** One entry for each sale point where the buyer has stamps. */
  counter_value?: StampsCount[];
  shtamps_options?: {
    iconSize?: 'small' | 'medium' | 'large';
    /** Names of drawings: of a stamp, and of the present. */
    logo?: string;
    surprise_logo?: string;
    promotion_title?: string;
    promotion_description?: string;
  };
  /** One promotion with this hides all of them on the main page; the profile shows them still. */
  hide_block_on_main?: boolean;
  /** Set by the app on the one block that stands for all stamp cards. */
  data?: StampsBlock[];
  isCommon?: boolean;
}

export interface StampsCount {
  value: Amount;
  expire_at?: Amount;
  sale_point_name?: string;
}

/** Pictures that are buttons. */
export interface ButtonsBlock extends BlockBase {
  type: 'block_with_buttons';
  block_content?: PictureButton[];
  /** With any value all buttons stand side by side; without one there is only the first. */
  block_options?: unknown;
}

export interface PictureButton {
  file?: string;
  title?: string;
  action_code?: string;
  action_params?: Id;
  upper_block_product_showcase_id?: Id;
  element_code?: string;
}

export interface WidgetBlock extends BlockBase {
  type: 'widget';
  widget_hash?: string;
  [field: string]: unknown;
}

export type MainPageBlock =
  BalanceBlock | ImageBlock | TextBlock | SliderBlock | StampsBlock | ButtonsBlock | WidgetBlock;
