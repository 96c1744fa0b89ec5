/*
 * Picks the weekly opening hours that the time engine should work with, from the order type, the
 * settings and the place. Orders in the shop, and deliveries without autodetection of the sale
 * point, get the shop's single pair of times on each weekday. Other deliveries use the schedule
 * stored for the address, and the remaining types the chosen place's own. Nothing is kept here:
 * each call reads the current state anew.
 */
import { inject, Injectable } from '@angular/core';
import type { DayKey, OrderTimeSchedule } from '../../core/records/places';
import { OrderSalePointStateService } from '../place/order-sale-point-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { OrderDateTimeStateService } from './order-date-time-state-service';
import type { FullDeliveryTime } from './records';
import { ShopSettingsUtilsService } from './shop-settings-utils-service';

const weekDays: DayKey[] = ['mon', 'tue', 'wed', 'thu', 'fri', 'sat', 'sun'];

/** Which opening hours govern the order: those of the place that serves it, or of the shop as a whole. */
@Injectable({ providedIn: 'root' })
export class HoursOfOrder {
  private readonly dateTime = inject(OrderDateTimeStateService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly schedules = inject(ShopSettingsUtilsService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly types = inject(OrderTypeStateService);

  /** Nothing while no place is known, or none of its hours. */
  find(): FullDeliveryTime | null {
    const { type } = this.types;
    const isAutodetecting = this.settings.is_salepoint_autodetecting;
    // This test has to come first: the delivery branch below then applies only while sale points
    // are autodetected.
    if (type?.isOrderInShop || (type?.isDelivery && !isAutodetecting)) return this.hoursOfShop();
    if (type?.isDelivery) return this.hoursIn(this.dateTime.deliverySalePointOrderTime);

    // An order without a type ends up here too, and the place itself may still be missing.
    const salePoint = this.place.orderSalePoint;
    return this.hoursIn(
      this.schedules.mergeOrderTimes(salePoint?.order_time, salePoint?.order_time_additional),
    );
  }

  /** The same on every day. */
  private hoursOfShop(): FullDeliveryTime {
    // Unset times are passed on as they are, so the week has its seven days even then.
    const { delivery_time_from, delivery_time_till } = this.settings;
    return Object.fromEntries(weekDays.map((day) => [day, { delivery_time_from, delivery_time_till }]));
  }

  private hoursIn(schedule: OrderTimeSchedule | null): FullDeliveryTime | null {
    return this.schedules.getDeliveryTime(schedule, weekDays);
  }
}
