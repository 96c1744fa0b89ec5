import type { DeliveryHours } from '../records';
import { addDays, addMinutes, dayKeyOf, latest, minuteOf, startOfDay } from './calendar';
import { minutesInDay, type OrderTimeRules } from './order-time-rules';

/** When orders can be ready, from the opening's minute to the closing's, both included. */
export interface TimeWindow {
  opening: Date;
  closing: Date;
}

type HoursRules = Pick<OrderTimeRules, 'week' | 'waitMinutes' | 'openingMinutes' | 'closingMinutes'>;

/**
 * The windows of a day, one for each part between its breaks; the last one may run past midnight. Only the day's first
 * opening and last closing are moved by the shop's margins; a part that is too short for them is left out. None:
 * nothing is served on that day.
 */
export function windowsOf(day: Date, rules: HoursRules): TimeWindow[] {
  const hours = rules.week[dayKeyOf(day)];
  if (!hours) return [];
  const parts = hours.delivery_time_parts || [];
  const windows = (parts.length ? parts : [hours])
    .map((part) => placePart(part, day))
    .sort((one, other) => one.opening.getTime() - other.opening.getTime());
  const first = windows[0];
  const last = windows[windows.length - 1];
  last.closing = addMinutes(last.closing, -rules.closingMinutes);
  const openMinutes = minuteOf(last.closing) - minuteOf(first.opening);
  first.opening = latest(addMinutes(first.opening, leadMinutes(openMinutes, rules)), startOfDay(day));
  return windows.filter(({ opening, closing }) => opening <= closing);
}

/** The windows in which a time of this day may lie: the evening before may run past midnight. */
export function windowsReaching(day: Date, rules: HoursRules): TimeWindow[] {
  return [...windowsOf(addDays(day, -1), rules), ...windowsOf(day, rules)];
}

export function isWithin({ opening, closing }: TimeWindow, time: Date): boolean {
  return minuteOf(opening) <= minuteOf(time) && minuteOf(time) <= minuteOf(closing);
}

/**
 * How long after its opening a day's first order is ready. Work begins with the opening; but whole days of waiting, and
 * waiting that no opening hours have room for, are notice that the guest gives.
 */
function leadMinutes(openMinutes: number, { waitMinutes, openingMinutes }: HoursRules): number {
  const lead = (waitMinutes % minutesInDay) + openingMinutes;
  if (lead > openMinutes) return Math.max(openingMinutes, 0);
  return waitMinutes < minutesInDay ? lead : Math.max(lead, 0);
}

function placePart(part: DeliveryHours, day: Date): TimeWindow {
  const opening = atTime(day, part.delivery_time_from || '00:00:00');
  const closing = atTime(day, part.delivery_time_till || '23:59:59');
  // Hours that end before they start run past midnight; "00:00 to 00:00" means around the clock.
  return { opening, closing: closing <= opening ? addDays(closing, 1) : closing };
}

function atTime(day: Date, time: string): Date {
  const [hours, minutes] = time.split(':').map(Number);
  return new Date(day.getFullYear(), day.getMonth(), day.getDate(), hours, minutes);
}
