import type { Id } from './common';
import type { SalePoint } from './places';

/** "100" cash, "200" online card, "300" card to the courier. */
export type PaymentTypeCode = '100' | '200' | '300' | '400' | '500';

export interface ShopSettings {
  payment_types?: Partial<Record<PaymentTypeCode, string>>;
  order_and_payment_types_tree?: Record<
    string,
    { payment_types_data: Partial<Record<PaymentTypeCode, { name: string }>> }
  >;
  payment_type_count?: number;
  order_types?: Record<string, string>;
  order_type_count?: number;
  sale_points?: SalePoint[];
  /** Misspelt on the wire. */
  hide_mobile_app_shippinng_address?: boolean;
  hide_mobile_app_cart?: boolean;
  hide_mobile_app_delivery_time?: boolean;
  allow_change_write_off_bonus_amount?: boolean;
  allow_set_change?: boolean;
  allow_search_in_product_list?: boolean;
  allow_promocode?: boolean;
  creating_order_time_minutes?: number;
  min_order_time_from_outlet_work?: number;
  time_during_close_outlet?: number;
  delivery_time_min_minutes?: number;
  delivery_time_step_minutes?: number;
  delivery_time_from?: string | null;
  delivery_time_till?: string | null;
  delivery_add_days?: number;
  is_delivery_enabled?: boolean;
  is_take_away_enabled?: boolean;
  is_preorder_enabled?: boolean;
  is_in_institution_enabled?: boolean;
  is_booking_enabled?: boolean;
  is_add_order_allow?: boolean;
  is_iiko_integration?: boolean;
  acquiring_id?: string;
  acquiring_type?: string;
  is_address_on_first_step?: boolean;
  is_brands_enabled?: boolean;
  brands?: Brand[];
  showcases?: Showcase[];
  is_multi_cities_enabled?: boolean;
  cities?: Record<string, string>;
  show_institution_name_in_slider?: boolean;
  is_persons_enabled?: boolean;
  is_cutlery_enabled?: boolean;
  is_feedback_disabled?: boolean;
  /** JSON text of a list of `IntervalPeriod`. */
  interval_periods?: string;
  interval_settings?: {
    hide_time_interval?: boolean;
    interval_days?: Record<string, { available?: boolean }>;
  };
  delivery_type?: 'time' | 'interval' | '';
  is_salepoint_autodetecting?: boolean;
  is_send_city_name_if_street_is_missing?: boolean;
  hide_inactive_products?: boolean;
  is_individual_delivery_payment?: boolean;
  delivery_payment_groups?: DeliveryPaymentGroup[];
  is_inverted_materials_list?: boolean;
  customer_name_is_active?: boolean;
  customer_name_is_required?: boolean;
  customer_surname_is_active?: boolean;
  customer_surname_is_required?: boolean;
  customer_middle_name_is_active?: boolean;
  customer_middle_name_is_required?: boolean;
}

export interface Brand {
  id: Id;
  name?: string;
  /** Address of its picture. */
  img?: string;
}

export interface Showcase {
  id: Id;
  client_organization_brand_id: Id | null;
  city_ids?: Id[];
}

export interface DeliveryPaymentGroup {
  sale_point_ids: Id[] | Record<string, Id>;
  delivery?: boolean;
  takeaway?: boolean;
  preorder?: boolean;
  in_institution?: boolean;
  condition?: Record<string, { cash?: boolean; card_online?: boolean; card_offline?: boolean }>;
  delivery_override?: DeliveryOverride;
}

export interface DeliveryOverride {
  delivery: { showcases: Id[]; type: 'time' | 'interval' };
  takeaway: { showcases: Id[]; type: 'time' | 'interval' };
  preorder: { showcases: Id[]; type: 'time' | 'interval' };
}
