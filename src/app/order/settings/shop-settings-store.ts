import { computed, inject, Injectable, signal } from '@angular/core';
import { readJson } from '../../core/outside/read-json';
import type { IntervalPeriod } from '../../core/records/cart';
import { type Id, isSameId } from '../../core/records/common';
import type { SalePoint } from '../../core/records/places';
import type { Brand, ShopSettings } from '../../core/records/shop-settings';
import { readSettings } from '../../core/settings/read-settings';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { OrderStateService } from '../table/order-state-service';
import type { FullDeliveryTime } from '../time/records';
import { offeredOrderTypes } from '../type/offered-order-types';
import type { OrderType } from '../../core/records/order-type';
import { findDeliveryOverrideType } from './delivery-override-type';
import { initialSettings, ShopSettingsFields } from './shop-settings-fields';

export interface City {
  id: string;
  name: string;
}

export interface IntervalSettings {
  hide_time_interval?: boolean;
  /** Numbers of the weekdays with deliveries. Sunday is 0. */
  interval_days: number[];
}

const weekDays = ['sunday', 'monday', 'tuesday', 'wednesday', 'thursday', 'friday', 'saturday'];

/** How the shop sells: order types, payment, times, brands and cities, as the platform's settings say. */
@Injectable({ providedIn: 'root' })
export class ShopSettingsStore extends ShopSettingsFields {
  private readonly variablesStateService = inject(VariablesStateService);
  private readonly orderStateService = inject(OrderStateService);

  private readonly offeredOrderTypes = signal<OrderType[]>([]);
  /** Another place with the same hours changes nothing. */
  private readonly deliveryTime = signal<FullDeliveryTime | null>(null, {
    equal: (one, other) => JSON.stringify(one) === JSON.stringify(other),
  });
  private readonly orderDeliveryType = signal<ShopSettings['delivery_type']>(undefined);

  private readonly cityList = computed<City[]>(() =>
    Object.entries(this.settings().cities ?? {}).map(([id, name]) => ({ id, name })),
  );
  private readonly intervalPeriods = computed<IntervalPeriod[]>(() => {
    const periods = readJson<IntervalPeriod[]>(this.settings().interval_periods);
    return Array.isArray(periods) ? periods : [];
  });
  private readonly intervalSettings = computed<IntervalSettings>(() => {
    const { hide_time_interval, interval_days } = this.settings().interval_settings ?? {};
    const openDays = Object.entries(interval_days ?? {}).filter(([, day]) => day?.available);
    return {
      hide_time_interval,
      interval_days: openDays.map(([name]) => weekDays.indexOf(name)).filter((day) => day >= 0),
    };
  });

  /** "time" or "interval". What the current order's showcase says outlives a refresh of the settings. */
  override get delivery_type() {
    return this.orderDeliveryType() ?? super.delivery_type;
  }

  /** The order types that the guest may choose from, unless each sale point has its own. */
  get orderTypes(): OrderType[] {
    return this.offeredOrderTypes();
  }

  get cities(): City[] {
    return this.cityList();
  }

  get interval_periods(): IntervalPeriod[] {
    return this.intervalPeriods();
  }

  get interval_settings(): IntervalSettings {
    return this.intervalSettings();
  }

  /** The delivery windows of the current order. */
  get fullDeliveryTime(): FullDeliveryTime | null {
    return this.deliveryTime();
  }

  get hasDeliveryTime(): boolean {
    return !!this.deliveryTime();
  }

  get isAcquiringSber(): boolean {
    return this.acquiring_type === 'sber' || this.acquiring_type === 'sber_fiscal';
  }

  setData(settings: ShopSettings) {
    this.settings.set(readSettings(settings, initialSettings));
    if (typeof settings.is_add_order_allow === 'boolean') {
      this.orderStateService.setIsAddOrderAllow(settings.is_add_order_allow);
    }
    this.updateOrderTypes();
  }

  /** Call when the guest comes to a table or leaves it. */
  updateOrderTypes() {
    const enabled = {
      delivery: this.is_delivery_enabled,
      takeaway: this.is_take_away_enabled,
      preorder: this.is_preorder_enabled,
      booking: this.is_booking_enabled,
      in_institution: this.is_in_institution_enabled,
    };
    const isAtTable = this.orderStateService.getIsMobileOrderActive();
    const text = (key: string) => this.variablesStateService.getVariable(key);
    this.offeredOrderTypes.set(offeredOrderTypes(enabled, isAtTable, text));
  }

  setFullDeliveryTime(deliveryTime: FullDeliveryTime | null) {
    this.deliveryTime.set(deliveryTime);
  }

  setDeliveryType(deliveryType: ShopSettings['delivery_type']) {
    this.orderDeliveryType.set(deliveryType);
  }

  /**
   * Code and name of the order type that a showcase stands for; the shop then delivers as that type does. Throws with
   * the reason, in the guest's words, when there is none.
   */
  getDeliveryOverrideTypeItems(showCaseId: Id): [code: number, name: string] {
    const { code, name, deliveryType } = findDeliveryOverrideType(this.delivery_payment_groups, showCaseId);
    this.setDeliveryType(deliveryType);
    return [code, name];
  }

  getShowCaseIdByBrandId(brandId: Id | null): Id | null {
    const ofBrand = this.showCases.filter((showCase) =>
      isSameId(showCase.client_organization_brand_id, brandId),
    );
    return ofBrand.at(-1)?.id ?? null;
  }

  getBrandIdByShowCaseId(showCaseId: Id | null): Id | null {
    const showCase = this.showCases.filter(({ id }) => isSameId(id, showCaseId)).at(-1);
    return showCase?.client_organization_brand_id ?? null;
  }

  /**
   * A café that the phone remembers, as it is today. Nothing when the shop has only others; where it lists none at all,
   * the café stays as it was.
   */
  getSalePointOfToday(known: SalePoint): SalePoint | undefined {
    if (!this.orderSalePoints.length) return known;
    const record = this.orderSalePoints.find(({ id }) => isSameId(id, known.id));
    // A record that doesn't name further hours has none.
    return record && { ...known, order_time_additional: null, ...record };
  }

  getCityName(cityId: Id | null): string | null {
    return this.cities.find(({ id }) => isSameId(id, cityId))?.name ?? null;
  }

  getBrandListByCity(cityId: Id | null): Brand[] {
    if (!cityId) return this.brands;
    const showCases = this.showCases.filter(({ city_ids }) => city_ids?.some((id) => isSameId(id, cityId)));
    return this.brands.filter(({ id }) =>
      showCases.some((showCase) => isSameId(showCase.client_organization_brand_id, id)),
    );
  }
}
