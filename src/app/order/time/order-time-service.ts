import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { OrgService } from '../../core/brands/org-service';
import { CLOCK } from '../../core/platform/clock';
import type { DeliveryIntervals } from '../../core/records/cart';
import { NewestWins, SingleFlight } from '../../core/requests/guards';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderStateService } from '../table/order-state-service';
import { minuteOf } from './engine/calendar';
import { type OrderTimeRules, rulesFromSettings } from './engine/order-time-rules';
import { canStand, proposeOrderTime } from './engine/propose-order-time';
import { nearestTime } from './engine/time-of-day';
import type { FullDeliveryTime, OrderTimeRequest, OrderTimeResult } from './records';

/**
 * When an order can be had. The rules themselves are the functions in `engine`; this gathers what they need, and keeps
 * for later calls whether it is a delivery and the intervals that the platform has named.
 */
@Injectable({ providedIn: 'root' })
export class OrderTimeService {
  private readonly clock = inject(CLOCK);
  private readonly settings = inject(ShopSettingsStore);
  private readonly org = inject(OrgService);
  private readonly api = inject(ApiService);
  private readonly table = inject(OrderStateService);

  private readonly updates = new NewestWins();
  private readonly intervalsLoad = new SingleFlight<void>();
  private platformIntervals?: DeliveryIntervals;
  private isDelivery = false;

  /**
   * Null when there is nothing to store: no hours are known yet, or a newer update began while this one waited.
   * Rejects when the platform has never told its intervals: those that it has named once serve until the next answer.
   */
  async updateOrderTime(request: OrderTimeRequest): Promise<OrderTimeResult | null> {
    const isNewest = this.updates.start();
    if (this.table.getIsMobileOrderActive()) return forNow(this.clock());
    if (!this.settings.hasDeliveryTime) return null;
    if (this.areIntervalsOfPlatform && request.shouldGetRemoteData) {
      await this.intervalsLoad.run(() => this.loadPlatformIntervals());
    }
    const week = this.settings.fullDeliveryTime;
    if (!week || !isNewest()) return null;

    this.isDelivery = !!request.isDelivery;
    // Until the platform has named them there are none: those in the shop's settings are not its own.
    const platformIntervals = this.areIntervalsOfPlatform ? (this.platformIntervals ?? {}) : undefined;
    return proposeOrderTime(request, this.rules(week), platformIntervals);
  }

  /** Whether a date can stand as the guest's choice. */
  checkDateOnCorrect(date: Date): boolean {
    return canStand(date, this.rules());
  }

  /** Whether a date that was proposed a while ago can still be had. */
  isStillAhead(date: Date): boolean {
    if (this.table.getIsMobileOrderActive()) return true;
    const rules = this.rules();
    return rules.isInterval ? date >= rules.now : canStand(date, rules);
  }

  /** Whether a date is the nearest possible one. An interval never counts as such. */
  getNearestTimeValue(date: Date): boolean {
    const rules = this.rules();
    const nearest = rules.isInterval ? undefined : nearestTime(rules);
    return !!nearest && minuteOf(nearest) === minuteOf(date);
  }

  private get areIntervalsOfPlatform(): boolean {
    return this.org.rules.platformNamesIntervals && this.settings.delivery_type === 'interval';
  }

  private async loadPlatformIntervals() {
    try {
      const { intervals } = await this.api.deliveryInterval({});
      this.platformIntervals = intervals ?? {};
    } catch (error) {
      if (!this.platformIntervals) throw error;
      console.warn('The platform does not tell its intervals', error);
    }
  }

  private rules(week: FullDeliveryTime = this.settings.fullDeliveryTime ?? {}): OrderTimeRules {
    return {
      ...rulesFromSettings(this.settings, this.isDelivery),
      now: this.clock(),
      week,
      isDayOnly: this.org.rules.ordersForDays,
      intervals: this.settings.interval_periods,
      intervalDays: this.settings.interval_settings.interval_days,
    };
  }
}

/** Dishes for a table come when they are ready, whatever rules there are for orders from elsewhere. */
function forNow(now: Date): OrderTimeResult {
  return {
    date: now,
    time: now,
    minDate: null,
    maxDate: null,
    hoursOptions: '',
    minutesOptions: '',
    isNearestTime: true,
    intervalPeriod: {},
    intervalPeriods: [],
  };
}
