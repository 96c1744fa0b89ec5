import { inject, Injectable } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import { showDate } from '../../core/formatting/dates';
import { CLOCK } from '../../core/platform/clock';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderStateService } from '../table/order-state-service';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { addMinutes } from './engine/calendar';
import { rulesFromSettings } from './engine/order-time-rules';
import { OrderDateTimeStateService } from './order-date-time-state-service';

/** A day, and on it a time of day or an interval. Where guests choose only days there is nothing but the day. */
export interface ShownOrderTime {
  day: string;
  from?: string;
  till?: string;
}

/** The time of the order as the guest reads it. Whatever isn't printed there, the guest has not been promised. */
@Injectable({ providedIn: 'root' })
export class ShownOrderTimeService {
  private readonly clock = inject(CLOCK);
  private readonly orderType = inject(OrderTypeStateService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly table = inject(OrderStateService);
  private readonly org = inject(OrgService);
  private readonly dateTime = inject(OrderDateTimeStateService);

  /** None: no time is set, or the shop doesn't show it. */
  get time(): ShownOrderTime | null {
    const { date, intervalPeriod } = this.dateTime;
    if (!date || !(this.isShown || this.isLate)) return null;
    const day = showDate(date, 'dd.MM.yyyy');
    if (this.org.rules.ordersForDays && !this.isLate) return { day };
    const { start_period, end_period } = intervalPeriod;
    return start_period
      ? { day, from: showDate(start_period, 'HH:mm'), till: showDate(end_period, 'HH:mm') }
      : { day, from: showDate(date, 'HH:mm') };
  }

  /** The guest chooses no time, and no day either. */
  get isForNow(): boolean {
    return this.org.rules.ordersForDays && this.settings.delivery_type === 'time';
  }

  /** Where the guest chooses no time an order is ready soon. While the venue is closed it isn't, and they read when. */
  private get isLate(): boolean {
    const { date } = this.dateTime;
    if (!date || !this.isForNow || this.table.getIsMobileOrderActive()) return false;
    const rules = rulesFromSettings(this.settings, this.orderType.isDelivery);
    const isLater = date > addMinutes(this.clock(), rules.waitMinutes + rules.stepMinutes);
    // Where no hours are known, the time is that of the café before.
    return isLater && this.settings.hasDeliveryTime;
  }

  /** Whether this order has a time that the guest sees. Without known hours the platform settles it. */
  get isShown(): boolean {
    return (
      this.isShownByShop && (this.settings.hasDeliveryTime || this.settings.delivery_type === 'interval')
    );
  }

  /** The order should have a time, but there is none at which it could be had. */
  get isMissing(): boolean {
    return this.isShown && !this.time;
  }

  /** Dishes for a table come when they are ready. */
  get isShownByShop(): boolean {
    if (this.table.getIsMobileOrderActive()) return false;
    if (this.settings.delivery_type === 'interval') return true;
    return !this.org.rules.ordersForDays && !this.settings.hide_mobile_app_delivery_time;
  }
}
