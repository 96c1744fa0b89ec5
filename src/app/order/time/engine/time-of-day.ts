import { addDays, addMinutes, latest, minuteOf } from './calendar';
import { isWithin, type TimeWindow, windowsOf, windowsReaching } from './hours-of-a-day';
import type { OrderTimeRules } from './order-time-rules';
import type { Proposal } from './proposal';

/** For orders at a time of day: the wished time, or the nearest one. None: no weekday has hours. */
export function proposeTime(wished: Date | undefined, rules: OrderTimeRules): Proposal | undefined {
  const nearest = nearestTime(rules);
  if (!nearest) return undefined;

  const date = (wished && possibleTime(wished, rules)) ?? nearest;
  return {
    date,
    minDate: nearest,
    maxDate: latestTime(nearest, rules),
    isNearestTime: minuteOf(date) === minuteOf(nearest),
  };
}

/**
 * The first moment at which an order of now can be had: the proposal for those in a hurry, and the beginning of the
 * time wheel.
 */
export function nearestTime(rules: OrderTimeRules): Date | undefined {
  const ready = addMinutes(rules.now, rules.waitMinutes);
  for (let days = -1; days <= 7; days++) {
    const time = firstWithin(windowsOf(addDays(ready, days), rules), ready, rules);
    if (time) return time;
  }
  return undefined;
}

/**
 * The time that a wish comes to, if it can be had at all. Whoever chooses only a day gets that day, whatever hour
 * came along with it.
 */
export function possibleTime(wished: Date, rules: OrderTimeRules): Date | undefined {
  const nearest = nearestTime(rules);
  if (!nearest) return undefined;
  if (rules.isDayOnly) return firstWithin(windowsOf(wished, rules), nearest, rules);

  const time = roundUp(wished, rules.stepMinutes);
  if (minuteOf(time) < minuteOf(nearest)) return undefined;
  return windowsReaching(wished, rules).some((window) => isWithin(window, time)) ? time : undefined;
}

/** The last moment that can be chosen. It belongs to the last day's evening, also when that closes after midnight. */
function latestTime(nearest: Date, rules: OrderTimeRules): Date {
  const { daysAhead } = rules;
  if (rules.isDayOnly) return addDays(nearest, daysAhead);
  for (let days = daysAhead; days >= -1; days--) {
    const last = windowsOf(addDays(nearest, days), rules).at(-1);
    if (last) return last.closing;
  }
  return nearest;
}

/** The first step of the time wheel that lies in one of the windows and not before the given moment. */
function firstWithin(windows: TimeWindow[], from: Date, { stepMinutes }: OrderTimeRules): Date | undefined {
  for (const window of windows) {
    const time = roundUp(latest(from, window.opening), stepMinutes);
    if (isWithin(window, time)) return time;
  }
  return undefined;
}

/** Up to the next step of the hour; each hour begins anew. A time that stands on a step stays as it is. */
function roundUp(time: Date, stepMinutes: number): Date {
  const minutes = time.getMinutes();
  if (stepMinutes <= 1 || minutes % stepMinutes === 0) return time;
  // Counted in elapsed minutes: the clock's own hour may come twice in the night when the clocks are put back.
  return addMinutes(time, Math.min(Math.ceil(minutes / stepMinutes) * stepMinutes, 60) - minutes);
}
