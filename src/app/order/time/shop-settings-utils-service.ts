import { Injectable } from '@angular/core';
import type { DayKey, OrderTimeSchedule, SalePoint, WorkingTimeToday } from '../../core/records/places';
import type { FullDeliveryTime } from './records';

type MaybeSchedule = OrderTimeSchedule | string | null | undefined;

@Injectable({ providedIn: 'root' })
export class ShopSettingsUtilsService {
  mergeOrderTimes(base: MaybeSchedule, additional?: MaybeSchedule): OrderTimeSchedule | null {
    return null;
  }

  getDeliveryTime(schedule: MaybeSchedule, days: DayKey[]): FullDeliveryTime | null {
    return null;
  }

  getWorkingTimeForSalePoint(schedule: MaybeSchedule): WorkingTimeToday {
    return undefined!;
  }

  getWorkingTime(salePoints: SalePoint[]): SalePoint[] {
    return salePoints;
  }
}
