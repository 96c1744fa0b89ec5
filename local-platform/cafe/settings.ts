/*
 * Gives the app its general settings, the switches for outside services and the rules for booking
 * a table. Most values are fixed; the rest follow from the set of scenarios, so the same set gives
 * the same settings. Booking services are packed into one string, a service per line.
 */
import type { AppSettings, IntegrationSettings, SignupSettings } from '../../src/app/core/records/start.ts';
import type { Scenario } from '../api/scenarios.ts';

export function appSettings(scenarios: ReadonlySet<Scenario>): AppSettings {
  // This one scenario switches on the registration profile, the referral code and the children's
  // part, and also makes the name required.
  const form = scenarios.has('registration-form');
  // The lists of a till are of use in a form only.
  const isTyped = scenarios.has('typed-address') || scenarios.has('pos-lists');
  // Where scenarios compete, the first check wins. With both 'catalog-first' and 'map-first' the
  // main page type is 2, and with neither it is 1. In the same way 'pos-lists' together with
  // 'named-zones' gives an address type of 1, not 3.
  return {
    sms_invite_text: 'Приходи в «Фенек»! По моему коду {{code}} тебе подарят 100 бонусов.',
    common_code_type: 3,
    card_payment_code_type: 3,
    show_is_refused_receive_messages: true,
    show_referral_code: form,
    show_registration_profile: form,
    main_page_type: scenarios.has('catalog-first') ? 2 : scenarios.has('map-first') ? 3 : 1,
    menu_type: scenarios.has('menu-in-one') ? 2 : 1,
    menu_view: scenarios.has('menu-in-rows') ? 2 : 1,
    google_play_id: 'com.example.fennick',
    app_store_id: '1000000001',
    is_feedback_text_enable: true,
    form_name_enabled: true,
    form_name_required: form,
    form_surname_enabled: true,
    form_surname_required: false,
    form_birth_date_enabled: true,
    form_birth_date_required: false,
    form_email_enabled: true,
    form_email_required: false,
    form_gender_enabled: true,
    form_gender_required: false,
    form_referral_enabled: form,
    form_referral_required: false,
    form_electronic_receipt_enabled: true,
    form_children_default_display: form,
    form_children_required: false,
    form_city_enabled: scenarios.has('several-cities'),
    form_city_required: false,
    cache_ttl: 600,
    add_address_type: isTyped ? 1 : scenarios.has('named-zones') ? 3 : 2,
    product_showcases_type: 100,
    image_display_type_catalog: 1,
    image_display_type_product_card: 1,
    major_app_version: null,
    use_brandapp_variables: false,
  };
}

/**
 * Only the social login depends on the scenarios.
 */
export function integrationSettings(scenarios: ReadonlySet<Scenario>): IntegrationSettings {
  return {
    orvik_project_key: null,
    rocket_retail_enabled: false,
    vkid_enabled: scenarios.has('social-login'),
  };
}

/** How tables are booked. */
export const signupSettings: Partial<SignupSettings> = {
  delay_type: 'today',
  is_address_required: true,
  service_list: ['Столик у окна', 'Столик в зале', 'Место за стойкой'].join('\n'),
  time_from: '10:00',
  time_till: '22:00',
  time_step: 30,
};
