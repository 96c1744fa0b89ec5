import { readDate } from '../../../core/formatting/dates';
import type { IntervalPeriod, PeriodEnd } from '../../../core/records/cart';
import { isSameId } from '../../../core/records/common';
import { addDays, latest, startOfDay } from './calendar';
import { windowsOf } from './hours-of-a-day';
import type { OrderTimeRules } from './order-time-rules';
import type { Proposal } from './proposal';

/**
 * For orders in one of the shop's intervals: the wished day and interval while they are on offer, else the first that
 * are. None: there is no day with an interval.
 */
export function proposeInterval(
  wished: Date | undefined,
  chosen: IntervalPeriod | undefined,
  rules: OrderTimeRules,
): Proposal | undefined {
  if (rules.isDayOnly) return proposeDay(wished, chosen, rules);

  const earliest = latest(startOfNext(rules), rules.now);
  const offeredOn = (day: Date) => intervalsFrom(earliest, day, rules);
  const firstDay = weekFrom(earliest).find((day) => offeredOn(day).length > 0);
  if (!firstDay) return undefined;

  const day = wished && offeredOn(wished).length ? wished : firstDay;
  const intervalPeriods = offeredOn(day);
  // Yesterday's hour was no wish for today.
  const stillChosen = wished && wished !== day ? undefined : chosen;
  const intervalPeriod = chosenOrFirst(intervalPeriods, stillChosen);
  return {
    date: startOn(day, intervalPeriod),
    minDate: startOn(firstDay, offeredOn(firstDay)[0]),
    maxDate: addDays(firstDay, rules.daysAhead),
    intervalPeriod,
    intervalPeriods,
  };
}

/**
 * Where guests choose only a day: from the first interval day with hours on, two days ahead or later. The shop may do
 * without intervals.
 */
function proposeDay(
  wished: Date | undefined,
  chosen: IntervalPeriod | undefined,
  rules: OrderTimeRules,
): Proposal | undefined {
  const { intervalDays } = rules;
  const firstDay = weekFrom(addDays(rules.now, 2))
    .filter((day) => !intervalDays.length || intervalDays.includes(day.getDay()))
    .find((day) => isOpenOn(day, rules));
  if (!firstDay) return undefined;

  const day = latest(wished ?? firstDay, firstDay);
  const intervalPeriods = activeIntervals(rules);
  const intervalPeriod = chosenOrFirst(intervalPeriods, chosen);
  return {
    date: intervalPeriod ? startOn(day, intervalPeriod) : day,
    minDate: startOfDay(firstDay),
    maxDate: addDays(firstDay, rules.daysAhead),
    intervalPeriod,
    intervalPeriods,
  };
}

function weekFrom(first: Date): Date[] {
  return [0, 1, 2, 3, 4, 5, 6, 7].map((days) => addDays(first, days));
}

function isOpenOn(day: Date, rules: OrderTimeRules): boolean {
  return windowsOf(day, rules).length > 0;
}

function intervalsFrom(earliest: Date, day: Date, rules: OrderTimeRules): IntervalPeriod[] {
  if (!isOpenOn(day, rules)) return [];
  return activeIntervals(rules).filter((interval) => startOn(day, interval) >= earliest);
}

function chosenOrFirst(offered: IntervalPeriod[], chosen: IntervalPeriod | undefined): IntervalPeriod {
  return offered.find(({ id }) => isSameId(id, chosen?.id)) ?? offered[0];
}

/**
 * The start of the interval that an order of this moment can reach. While an interval runs, and after the last one,
 * the shop says which one follows and how many days later.
 */
function startOfNext(rules: OrderTimeRules): Date {
  const { now } = rules;
  const intervals = activeIntervals(rules);
  const running = intervals.find((interval) => startOn(now, interval) < now && now <= endOn(now, interval));
  const later = intervals.find((interval) => startOn(now, interval) > now);
  if (!running && later) return startOn(now, later);

  const last = running ?? intervals.at(-1);
  const following = intervals.find(({ id }) => isSameId(id, last?.next_period));
  return following ? addDays(startOn(now, following), Number(last?.next_day ?? 0)) : now;
}

/** In the order of the day, however the shop has listed them. */
function activeIntervals({ now, intervals }: OrderTimeRules): IntervalPeriod[] {
  return intervals
    .filter((interval) => interval.is_active)
    .sort((one, other) => startOn(now, one).getTime() - startOn(now, other).getTime());
}

function startOn(day: Date, { start_period }: IntervalPeriod): Date {
  return withTimeOf(day, start_period);
}

/** An interval that ends before it starts runs past midnight. */
function endOn(day: Date, interval: IntervalPeriod): Date {
  const end = withTimeOf(day, interval.end_period);
  return end < startOn(day, interval) ? addDays(end, 1) : end;
}

function withTimeOf(day: Date, end: PeriodEnd | undefined): Date {
  const time = readDate(end ?? NaN);
  return new Date(
    day.getFullYear(),
    day.getMonth(),
    day.getDate(),
    time.getHours(),
    time.getMinutes(),
    time.getSeconds(),
  );
}
