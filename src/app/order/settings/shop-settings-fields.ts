import { signal } from '@angular/core';
import type { ShopSettings } from '../../core/records/shop-settings';

/** What applies until the platform's first record arrives. */
export const initialSettings: ShopSettings = {
  creating_order_time_minutes: 30,
  min_order_time_from_outlet_work: -30,
  time_during_close_outlet: 30,
  delivery_time_min_minutes: 60,
  delivery_time_step_minutes: 15,
  delivery_add_days: 366,
};

/**
 * The switches and values of the shop, under the names that the platform gives them. Each record replaces the former
 * one whole: what it lacks is unset, not "as before".
 */
export abstract class ShopSettingsFields {
  protected readonly settings = signal(initialSettings);

  get payment_types() {
    return this.settings().payment_types ?? {};
  }
  get order_and_payment_types_tree() {
    return this.settings().order_and_payment_types_tree;
  }
  get orderSalePoints() {
    return this.settings().sale_points ?? [];
  }
  get brands() {
    return this.settings().brands ?? [];
  }
  get showCases() {
    return this.settings().showcases ?? [];
  }
  get delivery_payment_groups() {
    return this.settings().delivery_payment_groups ?? [];
  }
  get acquiring_id() {
    return this.settings().acquiring_id;
  }
  get acquiring_type() {
    return this.settings().acquiring_type;
  }

  get is_delivery_enabled() {
    return !!this.settings().is_delivery_enabled;
  }
  get is_take_away_enabled() {
    return !!this.settings().is_take_away_enabled;
  }
  get is_preorder_enabled() {
    return !!this.settings().is_preorder_enabled;
  }
  get is_in_institution_enabled() {
    return !!this.settings().is_in_institution_enabled;
  }
  get is_booking_enabled() {
    return !!this.settings().is_booking_enabled;
  }
  get is_individual_delivery_payment() {
    return !!this.settings().is_individual_delivery_payment;
  }
  get is_salepoint_autodetecting() {
    return !!this.settings().is_salepoint_autodetecting;
  }
  get is_brands_enabled() {
    return !!this.settings().is_brands_enabled;
  }
  get is_multi_cities_enabled() {
    return !!this.settings().is_multi_cities_enabled;
  }
  get is_address_on_first_step() {
    return !!this.settings().is_address_on_first_step;
  }
  get is_iiko_integration() {
    return !!this.settings().is_iiko_integration;
  }
  get is_send_city_name_if_street_is_missing() {
    return !!this.settings().is_send_city_name_if_street_is_missing;
  }

  get delivery_type() {
    return this.settings().delivery_type;
  }
  get delivery_time_min_minutes() {
    return this.settings().delivery_time_min_minutes;
  }
  get creating_order_time_minutes() {
    return this.settings().creating_order_time_minutes;
  }
  get min_order_time_from_outlet_work() {
    return this.settings().min_order_time_from_outlet_work;
  }
  get time_during_close_outlet() {
    return this.settings().time_during_close_outlet;
  }
  get delivery_time_step_minutes() {
    return this.settings().delivery_time_step_minutes;
  }
  get delivery_time_from() {
    return this.settings().delivery_time_from;
  }
  get delivery_time_till() {
    return this.settings().delivery_time_till;
  }
  get delivery_add_days() {
    return this.settings().delivery_add_days;
  }

  /** Misspelt on the wire. */
  get hide_mobile_app_shippinng_address() {
    return !!this.settings().hide_mobile_app_shippinng_address;
  }
  get hide_mobile_app_cart() {
    return !!this.settings().hide_mobile_app_cart;
  }
  get hide_mobile_app_delivery_time() {
    return !!this.settings().hide_mobile_app_delivery_time;
  }
  get allow_change_write_off_bonus_amount() {
    return !!this.settings().allow_change_write_off_bonus_amount;
  }
  get allow_set_change() {
    return !!this.settings().allow_set_change;
  }
  get hide_inactive_products() {
    return !!this.settings().hide_inactive_products;
  }
  get allow_search_in_product_list() {
    return !!this.settings().allow_search_in_product_list;
  }
  get allow_promocode() {
    return !!this.settings().allow_promocode;
  }
  get show_institution_name_in_slider() {
    return !!this.settings().show_institution_name_in_slider;
  }
  get is_persons_enabled() {
    return !!this.settings().is_persons_enabled;
  }
  get is_cutlery_enabled() {
    return !!this.settings().is_cutlery_enabled;
  }
  get is_feedback_disabled() {
    return !!this.settings().is_feedback_disabled;
  }
  get is_inverted_materials_list() {
    return !!this.settings().is_inverted_materials_list;
  }

  get customer_name_is_active() {
    return !!this.settings().customer_name_is_active;
  }
  /** What has no field can't be filled in. */
  get customer_name_is_required() {
    return this.customer_name_is_active && !!this.settings().customer_name_is_required;
  }
  get customer_surname_is_active() {
    return !!this.settings().customer_surname_is_active;
  }
  get customer_surname_is_required() {
    return this.customer_surname_is_active && !!this.settings().customer_surname_is_required;
  }
  get customer_middle_name_is_active() {
    return !!this.settings().customer_middle_name_is_active;
  }
  get customer_middle_name_is_required() {
    return this.customer_middle_name_is_active && !!this.settings().customer_middle_name_is_required;
  }
}
