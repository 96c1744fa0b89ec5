import type { DayKey, DayTimes, OrderTimeSchedule } from '../../../core/records/places';
import { hasPeriodList, type MaybeSchedule, readSchedule } from './schedule-periods';

/**
 * Adds a venue's further periods to the one that each day has in its first schedule. Which days are working days, the
 * first schedule alone decides.
 */
export function mergeSchedules(base: MaybeSchedule, additional: MaybeSchedule): OrderTimeSchedule | null {
  const schedule = readSchedule(base);
  const more = readSchedule(additional);
  if (!schedule || !more || isMerged(schedule) || !hasPeriods(more)) return schedule ?? null;
  return {
    in_work: schedule.in_work,
    time_start_hours: joinTimes(schedule.time_start_hours, more.time_start_hours),
    time_start_minutes: joinTimes(schedule.time_start_minutes, more.time_start_minutes),
    time_end_hours: joinTimes(schedule.time_end_hours, more.time_end_hours),
    time_end_minutes: joinTimes(schedule.time_end_minutes, more.time_end_minutes),
  };
}

function isMerged(schedule: OrderTimeSchedule): boolean {
  return Object.keys(schedule.time_start_hours ?? {}).some((day) => hasPeriodList(schedule, day as DayKey));
}

/** An additional schedule that nobody filled in comes with texts instead of lists, or without some of its maps. */
function hasPeriods(schedule: OrderTimeSchedule): boolean {
  const { in_work, time_start_minutes, time_end_hours, time_end_minutes } = schedule;
  const isComplete = !!time_start_minutes && !!time_end_hours && !!time_end_minutes;
  return isComplete && Object.keys(in_work ?? {}).length > 0 && hasPeriodList(schedule, 'mon');
}

function joinTimes(base: DayTimes, additional: DayTimes): DayTimes {
  const joined: DayTimes = {};
  for (const day of Object.keys(base ?? {}) as DayKey[]) {
    const more = additional[day];
    joined[day] = [base[day] ?? [], Array.isArray(more) ? more : []].flat();
  }
  return joined;
}
