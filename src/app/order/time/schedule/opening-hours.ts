import type { DayKey, OrderTimeSchedule, WorkingTimeToday } from '../../../core/records/places';
import { hasPeriodList, notSet, periodsOf, type SchedulePeriod } from './schedule-periods';

interface OpeningTexts {
  open: string;
  from: string;
  to: string;
}

/** A day's opening hours in words: "Открыто с 10:00 до 14:00, с 15:00 до 22:00". */
export function openingHours(
  schedule: OrderTimeSchedule | undefined,
  day: DayKey,
  { open, from, to }: OpeningTexts,
): WorkingTimeToday {
  if (!schedule?.in_work) {
    return { period: '', shortPeriod: '', is_all_day: false, working_today: false, available_hours: false };
  }
  const periods = periodsOf(schedule, day);
  const shown = joinAdjoining(periods).map((period) => [period.from.join(':'), period.till.join(':')]);
  const long = shown.map(([start, end]) => `${from} ${start} ${to} ${end}`).join(', ');
  const shortLabel = hasPeriodList(schedule, day) ? `${from} ` : '';
  return {
    period: long && `${open} ${long}`,
    shortPeriod: shown.map(([start, end]) => `${shortLabel}${start} - ${end}`).join(', '),
    is_all_day: periods.some((period) => [...period.from, ...period.till].includes(notSet)),
    working_today: day in schedule.in_work,
    available_hours: false,
  };
}

/** Periods without a break between them are one. */
export function joinAdjoining(periods: SchedulePeriod[]): SchedulePeriod[] {
  const joined: SchedulePeriod[] = [];
  for (const period of periods) {
    const last = joined.at(-1);
    if (last && adjoin(last, period)) {
      joined[joined.length - 1] = { from: last.from, till: period.till };
    } else {
      joined.push(period);
    }
  }
  return joined;
}

function adjoin(earlier: SchedulePeriod, later: SchedulePeriod): boolean {
  const end = earlier.till.join(':');
  const start = later.from.join(':');
  if (end.includes(notSet)) return false;
  return end === start || (end === '23:59' && start === '00:00');
}
