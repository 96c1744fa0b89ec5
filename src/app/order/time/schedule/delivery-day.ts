import type { DayKey, OrderTimeSchedule } from '../../../core/records/places';
import type { DeliveryDay } from '../records';
import { hasPeriodList, notSet, periodsOf, type SchedulePeriod } from './schedule-periods';

const allDay = { delivery_time_from: '00:00:00', delivery_time_till: '23:59:59' };

/** The hours of a weekday as orders need them. Null: the venue is closed. */
export function deliveryDay(schedule: OrderTimeSchedule, day: DayKey): DeliveryDay | null {
  if (!schedule.in_work || !(day in schedule.in_work)) return null;
  const parts = periodsOf(schedule, day).map(toHours);
  return {
    delivery_time_from: parts.at(0)?.delivery_time_from ?? allDay.delivery_time_from,
    delivery_time_till: parts.at(-1)?.delivery_time_till ?? allDay.delivery_time_till,
    delivery_time_parts: hasPeriodList(schedule, day) && parts,
  };
}

function toHours({ from, till }: SchedulePeriod) {
  const [fromHour, fromMinute] = from.map((value) => (value === notSet ? '00' : value));
  const tillHour = till[0] === notSet ? '23' : till[0];
  const tillMinute = till[1] === notSet ? '59' : till[1];
  return {
    delivery_time_from: `${fromHour}:${fromMinute}:00`,
    delivery_time_till: `${tillHour}:${tillMinute}:59`,
  };
}
