import { inject, Injectable } from '@angular/core';
import { createAction, createFeature, createReducer, on, props, Store } from '@ngrx/store';
import type { AppSettings } from '../records/start';
import { readSettings } from './read-settings';

export const AppSettingsActions = {
  setData: createAction('[AppSettings] Set data', props<{ data: AppSettings }>()),
};

const initialSettings = {
  /** The whole record as it came, with the settings that have no field of their own. */
  data: {} as AppSettings,
  sms_invite_text: '',
  common_code_type: 0,
  card_payment_code_type: 0,
  show_is_refused_receive_messages: false,
  show_referral_code: false,
  show_registration_profile: false,
  main_page_type: 0,
  menu_type: 0,
  menu_view: 0,
  google_play_id: '',
  apple_store_id: '' as string | undefined,
  is_feedback_text_enable: false,
  form_name_enabled: false,
  form_name_required: false,
  form_surname_enabled: false,
  form_surname_required: false,
  form_birth_date_enabled: false,
  form_birth_date_required: false,
  form_email_enabled: false,
  form_email_required: false,
  form_gender_required: false,
  form_gender_enabled: false,
  form_referral_required: false,
  form_referral_enabled: false,
  form_electronic_receipt_enabled: false,
  form_children_enabled: false as boolean | undefined,
  form_children_required: false,
  form_city_enabled: false,
  form_city_required: false,
  /** Seconds for which cached replies are good. Before the first settings arrive, none is. */
  cache_ttl: 0,
  add_address_type: 0,
  product_showcases_type: 0,
  image_display_type_catalog: 0,
  image_display_type_product_card: 0,
  major_app_version: 0,
};

type AppSettingsState = typeof initialSettings;

const usualCacheTtl = 3600;

export const appSettingsState = createFeature({
  name: 'AppSettingsState',
  reducer: createReducer(
    initialSettings,
    on(AppSettingsActions.setData, (state, { data }) => {
      const settings = readSettings(data as Partial<AppSettingsState>, initialSettings);
      return {
        ...state,
        ...settings,
        data,
        form_children_enabled: data.form_children_default_display,
        apple_store_id: data.app_store_id,
        cache_ttl: settings.cache_ttl || usualCacheTtl,
      };
    }),
  ),
});

/** How the organisation has set up its app on the platform: layouts, forms, code types, store pages. */
@Injectable({ providedIn: 'root' })
export class AppSettingsStateService {
  private readonly store = inject(Store);
  private readonly settings = this.store.selectSignal(appSettingsState.selectAppSettingsStateState);

  get isAddressAddWithMap() {
    return this.settings().add_address_type === 2;
  }

  get isAddressAddWithMapAndAreas() {
    return this.settings().add_address_type === 3;
  }

  get mainPageTypeDefault() {
    return this.settings().main_page_type === 1;
  }

  get mainPageTypeCatalog() {
    return this.settings().main_page_type === 2;
  }

  get mainPageTypeMap() {
    return this.settings().main_page_type === 3;
  }

  /** How lists show products: two beside each other, or each in a row of its own. */
  get productView(): 'column' | 'row' | undefined {
    return ({ 1: 'column', 2: 'row' } as const)[this.settings().menu_view];
  }

  get categoriesTypeRetail() {
    return this.settings().menu_type === 1;
  }

  get categoriesTypeSlider() {
    return this.settings().menu_type === 2;
  }

  get categoriesTypeList() {
    return this.settings().menu_type === 3;
  }

  get isMonoShowCase() {
    return this.settings().product_showcases_type === 100;
  }

  get isMultiShowCase() {
    return this.settings().product_showcases_type === 200;
  }

  get isContainImageDisplayInProductCard() {
    return this.settings().image_display_type_product_card === 2;
  }

  get isContainImageDisplayInCatalog() {
    return this.settings().image_display_type_catalog === 2;
  }

  get sms_invite_text() {
    return this.settings().sms_invite_text;
  }

  get common_code_type() {
    return this.settings().common_code_type;
  }

  get card_payment_code_type() {
    return this.settings().card_payment_code_type;
  }

  get show_is_refused_receive_messages() {
    return this.settings().show_is_refused_receive_messages;
  }

  get show_referral_code() {
    return this.settings().show_referral_code;
  }

  get show_registration_profile() {
    return this.settings().show_registration_profile;
  }

  get menu_view() {
    return this.settings().menu_view;
  }

  get google_play_id() {
    return this.settings().google_play_id;
  }

  get apple_store_id() {
    return this.settings().apple_store_id;
  }

  get is_feedback_text_enable() {
    return this.settings().is_feedback_text_enable;
  }

  get cache_ttl() {
    return this.settings().cache_ttl;
  }

  get major_app_version() {
    return this.settings().major_app_version;
  }

  get form_name_enabled() {
    return this.settings().form_name_enabled;
  }

  get form_name_required() {
    return this.settings().form_name_required;
  }

  get form_surname_enabled() {
    return this.settings().form_surname_enabled;
  }

  get form_surname_required() {
    return this.settings().form_surname_required;
  }

  get form_birth_date_enabled() {
    return this.settings().form_birth_date_enabled;
  }

  get form_birth_date_required() {
    return this.settings().form_birth_date_required;
  }

  get form_email_enabled() {
    return this.settings().form_email_enabled;
  }

  get form_email_required() {
    return this.settings().form_email_required;
  }

  get form_gender_enabled() {
    return this.settings().form_gender_enabled;
  }

  get form_gender_required() {
    return this.settings().form_gender_required;
  }

  get form_referral_enabled() {
    return this.settings().form_referral_enabled;
  }

  get form_referral_required() {
    return this.settings().form_referral_required;
  }

  get form_electronic_receipt_enabled() {
    return this.settings().form_electronic_receipt_enabled;
  }

  get form_children_enabled() {
    return this.settings().form_children_enabled;
  }

  get form_children_required() {
    return this.settings().form_children_required;
  }

  get formCityEnabled() {
    return this.settings().form_city_enabled;
  }

  get formCityRequired() {
    return this.settings().form_city_required;
  }

  /** Settles when the settings can be read. */
  async setData(data: AppSettings): Promise<void> {
    this.store.dispatch(AppSettingsActions.setData({ data }));
  }
}
