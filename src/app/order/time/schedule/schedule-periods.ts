import { readJson } from '../../../core/outside/read-json';
import type { DayKey, OrderTimeSchedule } from '../../../core/records/places';

/** A schedule as it arrives: as a record, as its JSON text, or not at all. */
export type MaybeSchedule = OrderTimeSchedule | string | null | undefined;

/** Both ends as two-digit hour and minute. */
export interface SchedulePeriod {
  from: [hour: string, minute: string];
  till: [hour: string, minute: string];
}

/** What stands in place of an hour or a minute where the venue has set none. */
export const notSet = '--';

export function readSchedule(schedule: MaybeSchedule): OrderTimeSchedule | undefined {
  return typeof schedule === 'string' ? readJson(schedule) : (schedule ?? undefined);
}

/** A day with several periods has lists of times. */
export function hasPeriodList(schedule: OrderTimeSchedule, day: DayKey): boolean {
  return Array.isArray(schedule.time_start_hours?.[day]);
}

/** The periods of a day. Lists of unequal length count as far as the shortest goes. */
export function periodsOf(schedule: OrderTimeSchedule, day: DayKey): SchedulePeriod[] {
  const { time_start_hours, time_start_minutes, time_end_hours, time_end_minutes } = schedule;
  const [startHours, startMinutes, endHours, endMinutes] = [
    time_start_hours,
    time_start_minutes,
    time_end_hours,
    time_end_minutes,
  ].map((times) => [times?.[day] ?? []].flat());

  const count = Math.min(startHours.length, startMinutes.length, endHours.length, endMinutes.length);
  return startHours.slice(0, count).map((hour, index) => ({
    from: [hour, startMinutes[index]],
    till: [endHours[index], endMinutes[index]],
  }));
}
