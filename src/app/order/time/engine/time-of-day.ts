import { addDays, addMinutes, dayKeyOf, minuteOf } from './calendar';
import { firstServed, isWithin, nextOpening, placeHours, windowsOf, windowsReaching } from './hours-of-a-day';
import type { OrderTimeRules } from './order-time-rules';
import type { Proposal } from './proposal';

/** For orders at a time of day: the wished time, or the nearest one. None: no weekday has hours. */
export function proposeTime(wished: Date | undefined, rules: OrderTimeRules): Proposal | undefined {
  const nearest = nearestTime(rules);
  const minDate = earliestTime(rules);
  if (!nearest || !minDate) return undefined;

  const date = (wished && possibleTime(wished, rules)) ?? nearest;
  return {
    date,
    minDate,
    maxDate: latestTime(minDate, date, rules),
    isNearestTime: minuteOf(date) === minuteOf(nearest),
  };
}

/** As soon as possible: when an order of this moment is ready, or when the next opening's first one is. */
export function nearestTime(rules: OrderTimeRules): Date | undefined {
  const ready = addMinutes(rules.now, rules.waitMinutes);
  const time = firstServed(windowsReaching(ready, rules), ready) ?? nextOpening(ready, rules);
  return time && roundUp(time, rules.stepMinutes);
}

/** The first moment that can be chosen. */
export function earliestTime(rules: OrderTimeRules): Date | undefined {
  const { now, week, waitMinutes } = rules;
  const ready = addMinutes(now, waitMinutes);
  // An order that is ready after midnight goes by the next weekday's hours, but as if they began today.
  const windows = placeHours(week[dayKeyOf(ready)], now, rules);
  return firstServed(windows, ready) ?? nextOpening(now, rules);
}

/**
 * The time that a wish comes to, if it can be had at all. Whoever chooses only a day gets that day, whatever hour
 * came along with it.
 */
export function possibleTime(wished: Date, rules: OrderTimeRules): Date | undefined {
  if (canBeHad(wished, rules)) return roundUp(wished, rules.stepMinutes);
  if (!rules.isDayOnly) return undefined;
  return windowsOf(wished, rules)
    .map(({ opening }) => opening)
    .find((opening) => canBeHad(opening, rules));
}

function canBeHad(time: Date, rules: OrderTimeRules): boolean {
  const earliest = earliestTime(rules);
  if (!earliest || minuteOf(time) < minuteOf(earliest)) return false;
  return windowsReaching(time, rules).some((window) => isWithin(window, time));
}

/** The last moment that can be chosen: at the hour when the day of the order closes. */
export function latestTime(earliest: Date, time: Date, rules: OrderTimeRules): Date {
  const last = addDays(earliest, rules.daysAhead);
  const closing = windowsOf(time, rules).at(-1)?.closing;
  if (closing) last.setHours(closing.getHours(), closing.getMinutes());
  return last;
}

/** Up to the next step of the hour. A time that stands on a step stays as it is. */
function roundUp(time: Date, stepMinutes: number): Date {
  const minutes = time.getMinutes();
  if (stepMinutes <= 1 || minutes % stepMinutes === 0) return time;
  const rounded = new Date(time);
  rounded.setMinutes(Math.ceil(minutes / stepMinutes) * stepMinutes);
  return rounded;
}
