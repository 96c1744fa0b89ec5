/*
 * Puts together everything the app needs to know about the shop: order and payment types, cafés,
 * cities, showcases, brands and delivery times. The scenarios are read first to settle the cities
 * and brands, and the lists that depend on them are then derived, so that flags and lists agree.
 * Cafés pass through the sale point builder with the same scenarios, which keeps their order types
 * in step with the payment groups sent here.
 */
import type { DeliveryPaymentGroup, ShopSettings } from '../../src/app/core/records/shop-settings.ts';
import type { Scenario } from '../api/scenarios.ts';
import { storedPicture } from '../pictures/store.ts';
import type { CafeBrand } from './brands.ts';
import { intervalPeriods } from './delivery-intervals.ts';
import { paymentGroups } from './payment-groups.ts';
import { cities, venues } from './places.ts';
import { salePoint } from './sale-points.ts';

/**
 * The keys are the payment type ids, used again in the tree of payment types. `payment_type_count`
 * is written by hand, so a new type has to be added in all three places.
 */
const paymentNames = { '100': 'Наличными', '200': 'Картой онлайн', '300': 'Картой при получении' };
/**
 * The same object serves all five order types in the tree below, so they cannot differ in payment
 * without a copy.
 */
const paymentTypes = {
  payment_types_data: {
    '100': { name: paymentNames['100'] },
    '200': { name: paymentNames['200'] },
    '300': { name: paymentNames['300'] },
  },
};

/** Where the showcase of a button decides how the order is had: the first one is for take-away. */
const showcaseRules: DeliveryPaymentGroup = {
  sale_point_ids: [],
  delivery_override: {
    delivery: { showcases: [], type: 'time' },
    takeaway: { showcases: [1], type: 'time' },
    preorder: { showcases: [2, 3], type: 'interval' },
  },
};

/** Each brand has the showcase of the same number. */
const kitchenBrands = (origin: string) => [
  { id: 2, name: 'Кухня', img: storedPicture(origin, 'brands/kitchen') },
  { id: 3, name: 'Кофейня', img: storedPicture(origin, 'brands/counter') },
];

export function shopSettings(
  scenarios: ReadonlySet<Scenario>,
  origin: string,
  brand: CafeBrand,
): ShopSettings {
  const severalCities = scenarios.has('several-cities');
  // Holds every city, even when only one is offered, so showcases are not limited by the
  // 'several-cities' scenario.
  const city_ids = cities.map(({ id }) => id);
  // With brands there are three showcases: number 1, which belongs to no brand, and numbers 2 and
  // 3, named after the brand ids. Without them the list is empty, `is_brands_enabled` turns false
  // and only showcase 1 remains.
  const brands = scenarios.has('brands') ? kitchenBrands(origin) : [];
  // Without 'several-cities' only city '1' is kept, which leaves venues 5, 7 and 9 of the five.
  const offered = venues.filter(({ cityId }) => severalCities || cityId === '1');
  // The 'payment-groups' scenario replaces the showcase rules altogether; the two are never sent
  // together. Note that `interval_periods` is JSON as text, while `interval_settings` next to it
  // is an ordinary object.
  return {
    is_delivery_enabled: true,
    is_take_away_enabled: true,
    is_preorder_enabled: false,
    is_booking_enabled: false,
    is_in_institution_enabled: true,
    is_add_order_allow: !scenarios.has('tables-pay-at-once'),
    order_types: { '10': 'Доставка', '20': 'Самовывоз' },
    order_type_count: 2,
    payment_types: paymentNames,
    payment_type_count: 3,
    order_and_payment_types_tree: {
      '10': paymentTypes,
      '20': paymentTypes,
      '30': paymentTypes,
      '40': paymentTypes,
      '50': paymentTypes,
    },
    is_individual_delivery_payment: scenarios.has('payment-groups'),
    delivery_payment_groups: scenarios.has('payment-groups') ? paymentGroups : [showcaseRules],
    is_iiko_integration: scenarios.has('pos-lists'),
    sale_points: offered.map((venue) => salePoint(venue, { brand, origin, scenarios })),
    is_multi_cities_enabled: severalCities,
    cities: Object.fromEntries(cities.map(({ id, name }) => [id, name])),
    showcases: [
      { id: 1, client_organization_brand_id: null, city_ids },
      ...brands.map(({ id }) => ({ id, client_organization_brand_id: id, city_ids })),
    ],
    is_brands_enabled: brands.length > 0,
    brands,
    hide_mobile_app_cart: scenarios.has('menu-to-read'),

    delivery_type: scenarios.has('intervals') ? 'interval' : 'time',
    interval_periods: JSON.stringify(intervalPeriods()),
    interval_settings: {
      hide_time_interval: false,
      interval_days: Object.fromEntries(
        ['monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday', 'sunday'].map((day) => [
          day,
          { available: true },
        ]),
      ),
    },
    is_salepoint_autodetecting: true,
    delivery_time_from: '10:00:00',
    delivery_time_till: '22:00:59',
    delivery_time_min_minutes: 60,
    creating_order_time_minutes: 30,
    min_order_time_from_outlet_work: -30,
    time_during_close_outlet: 30,
    delivery_time_step_minutes: 15,
    delivery_add_days: 14,

    allow_search_in_product_list: true,
    allow_promocode: true,
    allow_change_write_off_bonus_amount: true,
    allow_set_change: true,
    show_institution_name_in_slider: true,
    is_persons_enabled: true,
    is_cutlery_enabled: true,
    customer_name_is_active: true,
    customer_name_is_required: true,
    customer_surname_is_active: false,
    customer_middle_name_is_active: false,
    acquiring_id: 'local-bank',
    acquiring_type: 'local',
  };
}
