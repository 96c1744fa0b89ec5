import type { DeliveryDay, DeliveryHours } from '../records';
import { addDays, addMinutes, dayKeyOf, latest, minuteOf, startOfDay } from './calendar';
import type { OrderTimeRules } from './order-time-rules';

/** When orders can be ready, from the opening's minute to the closing's, both included. */
export interface TimeWindow {
  opening: Date;
  closing: Date;
}

type HoursRules = Pick<OrderTimeRules, 'week' | 'leadMinutes' | 'closingMinutes'>;

/**
 * The windows of a day, one for each part between its breaks. Only the day's first opening and last closing are moved
 * by the shop's margins; a part that is too short for them is left out. None: nothing is served on that day.
 */
export function windowsOf(day: Date, rules: HoursRules): TimeWindow[] {
  return placeHours(rules.week[dayKeyOf(day)], day, rules);
}

/** The windows in which a time of this day may lie: the evening before may run past midnight. */
export function windowsReaching(day: Date, rules: HoursRules): TimeWindow[] {
  return [...windowsOf(addDays(day, -1), rules), ...windowsOf(day, rules)];
}

/** The hours of any weekday, counted on a given date. */
export function placeHours(
  hours: DeliveryDay | null | undefined,
  day: Date,
  { leadMinutes, closingMinutes }: HoursRules,
): TimeWindow[] {
  if (!hours) return [];
  const parts = hours.delivery_time_parts || [];
  const windows = (parts.length ? parts : [hours])
    .map((part) => placePart(part, day))
    .sort((one, other) => one.opening.getTime() - other.opening.getTime());
  const first = windows[0];
  const last = windows[windows.length - 1];
  first.opening = latest(addMinutes(first.opening, leadMinutes), startOfDay(day));
  last.closing = addMinutes(last.closing, -closingMinutes);
  return windows.filter(({ opening, closing }) => opening <= closing);
}

export function isWithin({ opening, closing }: TimeWindow, time: Date): boolean {
  return minuteOf(opening) <= minuteOf(time) && minuteOf(time) <= minuteOf(closing);
}

/** The first moment of a day's windows that is not before the given one. */
export function firstServed(windows: TimeWindow[], from: Date): Date | undefined {
  const window = windows.find(({ closing }) => minuteOf(from) <= minuteOf(closing));
  if (!window) return undefined;
  return isWithin(window, from) ? from : window.opening;
}

/** When the next day with windows opens, or none within a week. */
export function nextOpening(after: Date, rules: HoursRules): Date | undefined {
  for (let days = 1; days <= 7; days++) {
    const [first] = windowsOf(addDays(after, days), rules);
    if (first) return first.opening;
  }
  return undefined;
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
