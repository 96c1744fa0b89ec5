import { inject, Injectable } from '@angular/core';
import { CLOCK } from '../../core/platform/clock';
import type { DayKey, OrderTimeSchedule, SalePoint, WorkingTimeToday } from '../../core/records/places';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { dayKeyOf } from './engine/calendar';
import type { FullDeliveryTime } from './records';
import { deliveryDay } from './schedule/delivery-day';
import { mergeSchedules } from './schedule/merge-schedules';
import { openingHours } from './schedule/opening-hours';
import { type MaybeSchedule, readSchedule } from './schedule/schedule-periods';

/** Reads the working schedules of sale points. One that can't be read counts as none. */
@Injectable({ providedIn: 'root' })
export class ShopSettingsUtilsService {
  private readonly clock = inject(CLOCK);
  private readonly variablesStateService = inject(VariablesStateService);

  /** A sale point's schedule together with its additional one. */
  mergeOrderTimes(base: MaybeSchedule, additional?: MaybeSchedule): OrderTimeSchedule | null {
    return mergeSchedules(base, additional);
  }

  /** The hours in which a schedule lets orders be served. */
  getDeliveryTime(schedule: MaybeSchedule, days: DayKey[]): FullDeliveryTime | null {
    const readable = readSchedule(schedule);
    if (!readable) return null;
    return Object.fromEntries(days.map((day) => [day, deliveryDay(readable, day)]));
  }

  getWorkingTimeForSalePoint(schedule: MaybeSchedule): WorkingTimeToday {
    return openingHours(readSchedule(schedule), dayKeyOf(this.clock()), {
      open: this.variablesStateService.getVariable('organizationSalePointList.openLabel'),
      from: this.variablesStateService.getVariable('global.fromLabelVar1'),
      to: this.variablesStateService.getVariable('global.toLabel'),
    });
  }

  /** The same sale points, with their schedules merged and today's opening hours in words. */
  getWorkingTime(salePoints: SalePoint[]): SalePoint[] {
    return salePoints.map((salePoint) => {
      const schedule = this.mergeOrderTimes(salePoint.order_time, salePoint.order_time_additional);
      return {
        ...salePoint,
        order_time: schedule ?? undefined,
        working_time_today: this.getWorkingTimeForSalePoint(schedule),
      };
    });
  }
}
