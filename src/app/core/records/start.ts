import type { ApiReply, Id } from './common';
import type { ShopSettings } from './shop-settings';

export interface Organization {
  id: string;
  /** The country's name, as offered in the choice of countries. */
  name: string;
  countryCode: string;
}

export interface AppStartRequest {
  token: string;
  os_platform: string;
  os_version: string;
  app_version: string;
  width: number;
  height: number;
  browser_name: string;
  browser_version: string;
  is_support_command_alive: boolean;
}

export interface AppStartReply extends ApiReply {
  app_variables: Record<string, string>;
  style: StyleRecord;
  app_settings: AppSettings;
  shop_settings: ShopSettings;
  integration_settings: Partial<IntegrationSettings>;
  signup_settings?: Partial<SignupSettings>;
}

export interface BottomMenuStyle {
  background_color?: string;
  button_text_color?: string;
  icon_size?: number | string;
  icon_padding?: number | string;
  text_size?: number | string;
  button_background_color?: string;
  button_border_color?: string;
  /** Where the icon stands: "left" beside the label, "only" without one, anything else above it. */
  icon_type?: string;
}

/** The theme of a brand. Fields without a default in the style store are there only when the server sends them. */
export interface StyleRecord {
  appMaxWidth?: number;
  style?: Record<string, unknown>;
  bottomMenu?: BottomMenuStyle;
  elementBackgroundColor?: string;
  elementTextColor?: string;
  pageBgColor?: string;
  blockBgColor?: string;
  mainColor?: string;
  blackColor?: string;
  whiteColor?: string;
  customCss?: string;
  sideMenuLogoImage?: string;
  sideMenuLogoImageResized?: string;
  sideMenuLogoPaddingTop?: number;
  sideMenuShowDivider?: boolean;
  sideMenuShowDevelopedBy?: boolean;
  sideMenuBgColor?: string;
  sideMenuTextColor?: string;
  sideMenuVerticalAlign?: string;
  sideMenuPaddingTopBottom?: number;
  sideMenuIconPaddingLeft?: number;
  sideMenuIconPaddingRight?: number;
  sideMenuDividerColor?: string;
  sideMenuIconColor?: string;
  contentImageRateArticle?: number;
  contentImageRateProduct?: number;
  blockBalanceHorizontalMargin?: number;
  blockBalanceVerticalMargin?: number;
  notBalanceBlockHorizontalMargin?: number;
  notBalanceBlockVerticalMargin?: number;
  navBackgroundColor?: string;
  navTextColor?: string;
  nextButtonColor?: string;
  mainMenuButtonsOpacity?: number | string;
  mainPageBackgroundColor?: string;
  infoButtonBackgroundColor?: string;
  backgroundImage?: string;
  catalogSliderTextColor?: string;
  catalogButtonPriceBackgroundColor?: string;
  pageBackgroundColor?: string;
  menuBlockBackgroundColor?: string;
}

export interface AppSettings {
  sms_invite_text?: string;
  common_code_type?: number;
  card_payment_code_type?: number;
  show_is_refused_receive_messages?: boolean;
  show_referral_code?: boolean;
  show_registration_profile?: boolean;
  /** 1 blocks, 2 the catalogue, 3 the map of sale points. */
  main_page_type?: number;
  /** 1 retail, 2 slider, 3 list. */
  menu_type?: number;
  /** 1 column, 2 row. */
  menu_view?: number;
  google_play_id?: string;
  app_store_id?: string;
  is_feedback_text_enable?: boolean;
  form_name_enabled?: boolean;
  form_name_required?: boolean;
  form_surname_enabled?: boolean;
  form_surname_required?: boolean;
  form_birth_date_enabled?: boolean;
  form_birth_date_required?: boolean;
  form_email_enabled?: boolean;
  form_email_required?: boolean;
  form_gender_enabled?: boolean;
  form_gender_required?: boolean;
  form_referral_enabled?: boolean;
  form_referral_required?: boolean;
  form_electronic_receipt_enabled?: boolean;
  form_children_default_display?: boolean;
  form_children_required?: boolean;
  form_city_enabled?: boolean;
  form_city_required?: boolean;
  /** Seconds for which cached replies are good. */
  cache_ttl?: number;
  /** 1 by hand, 2 on the map, 3 on the map with delivery areas. */
  add_address_type?: number;
  /** 100 one showcase, 200 several. */
  product_showcases_type?: number;
  image_display_type_catalog?: number;
  image_display_type_product_card?: number;
  major_app_version?: number | null;
  use_brandapp_variables?: boolean;
}

export interface IntegrationSettings {
  orvik_project_key: string | null;
  rocket_retail_enabled: boolean;
  vkid_enabled: boolean;
}

/** The rules for booking a service or a table. */
export interface SignupSettings {
  /** "next_day" makes tomorrow the first day that can be booked. */
  delay_type: string;
  is_address_required: boolean;
  send_to_email: unknown;
  send_to_phone: unknown;
  send_to_telegram: unknown;
  /** One service a line. */
  service_list: string | null;
  /** "HH:MM"; only the hour counts. */
  time_from: string | null;
  time_till: string | null;
  /** Minutes. */
  time_step: number | null;
}

/** The menus of a city. */
export interface MainMenuReply extends ApiReply {
  side_menu?: MenuItem[] | null;
  bottom_menu?: MenuItem[] | null;
}

export interface MenuItem {
  title: string;
  action: string;
  action_param?: Id | null;
  icon: string;
  /** The icon's CSS class: set by the app, not by the platform. */
  class?: string;
  element_code?: string;
  is_unusual_icon?: boolean;
  unusual_img?: string;
  unusual_border_width?: number;
  unusual_border_color?: string;
  unusual_border_radius?: number;
}
