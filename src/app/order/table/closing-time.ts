import { addDays, dayKeyOf } from '../time/engine/calendar';
import { joinAdjoining } from '../time/schedule/opening-hours';
import { type MaybeSchedule, periodsOf, readSchedule } from '../time/schedule/schedule-periods';

/**
 * When the venue closes next: as long as yesterday's hours run past midnight, at their end. Unknown for a day without
 * hours, and for one with a break in them.
 */
export function closingTime(schedule: MaybeSchedule, now: Date): Date | undefined {
  const lastNight = closingOf(addDays(now, -1), schedule);
  return lastNight && lastNight > now ? lastNight : closingOf(now, schedule);
}

function closingOf(day: Date, schedule: MaybeSchedule): Date | undefined {
  const readable = readSchedule(schedule);
  const periods = readable?.in_work ? joinAdjoining(periodsOf(readable, dayKeyOf(day))) : [];
  if (periods.length !== 1) return undefined;

  const [opening, closing] = [periods[0].from, periods[0].till].map((time) => atTime(day, time));
  if (isNaN(closing.getTime())) return undefined;
  return closing <= opening ? addDays(closing, 1) : closing;
}

/** No valid date where the venue has set no hour. */
function atTime(day: Date, [hour, minute]: [string, string]): Date {
  return new Date(day.getFullYear(), day.getMonth(), day.getDate(), Number(hour), Number(minute));
}
