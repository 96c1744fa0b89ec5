import { addDays, addMinutes, dayKeyOf } from '../time/engine/calendar';
import { joinAdjoining } from '../time/schedule/opening-hours';
import { type MaybeSchedule, periodsOf, readSchedule } from '../time/schedule/schedule-periods';

const yesterdayToNextWeek = [-1, 0, 1, 2, 3, 4, 5, 6, 7];

/**
 * When the venue closes next: as long as yesterday's hours run past midnight, at their end. Where the hours of a day go on
 * with those of the next one nobody closes in between; a venue that is always open does so in a week. Unknown for a day
 * without hours, and for one with a break in them.
 */
export function closingTime(schedule: MaybeSchedule, now: Date): Date | undefined {
  const [lastNight, ...days] = yesterdayToNextWeek.map((day) => hoursOf(addDays(now, day), schedule));
  let closing = (lastNight && lastNight.closing > now ? lastNight : days[0])?.closing;
  for (const next of days) {
    // Until "23:59" means until midnight.
    if (closing && next && next.opening <= addMinutes(closing, 1)) closing = next.closing;
  }
  return closing;
}

function hoursOf(day: Date, schedule: MaybeSchedule): { opening: Date; closing: Date } | undefined {
  const readable = readSchedule(schedule);
  const periods = readable?.in_work ? joinAdjoining(periodsOf(readable, dayKeyOf(day))) : [];
  if (periods.length !== 1) return undefined;

  const [opening, closing] = [periods[0].from, periods[0].till].map((time) => atTime(day, time));
  if (isNaN(closing.getTime())) return undefined;
  return { opening, closing: closing <= opening ? addDays(closing, 1) : closing };
}

/** No valid date where the venue has set no hour. */
function atTime(day: Date, [hour, minute]: [string, string]): Date {
  return new Date(day.getFullYear(), day.getMonth(), day.getDate(), Number(hour), Number(minute));
}
