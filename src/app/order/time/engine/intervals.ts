import { readDate } from '../../../core/formatting/dates';
import type { IntervalPeriod, PeriodEnd } from '../../../core/records/cart';
import type { Id } from '../../../core/records/common';
import { addDays, latest, startOfDay } from './calendar';
import { firstServed, nextOpening, windowsOf } from './hours-of-a-day';
import type { OrderTimeRules } from './order-time-rules';
import type { Proposal } from './proposal';
import { latestTime } from './time-of-day';

/**
 * For orders in one of the shop's intervals: the wished day and interval while they are on offer, else the first that
 * are. None: no weekday has hours.
 */
export function proposeInterval(
  wished: Date | undefined,
  chosen: IntervalPeriod | undefined,
  rules: OrderTimeRules,
): Proposal | undefined {
  const firstDay = rules.isDayOnly ? firstDayOfChoice(rules) : firstOpenDay(rules);
  if (!firstDay) return undefined;

  const from = rules.isDayOnly ? startOfDay(firstDay) : startOfNext(rules);
  const day = dayWithIntervals(latest(wished ?? firstDay, firstDay), from, rules);
  const intervalPeriods = intervalsOn(day, from, rules);
  const intervalPeriod = intervalPeriods.find(({ id }) => isSameId(id, chosen?.id)) ?? intervalPeriods[0];
  return {
    date: intervalPeriod ? startOn(day, intervalPeriod) : day,
    minDate: from,
    maxDate: latestTime(firstDay, day, rules),
    intervalPeriod,
    intervalPeriods,
  };
}

/** Today until closing time, then the next day with hours. */
function firstOpenDay(rules: OrderTimeRules): Date | undefined {
  return firstServed(windowsOf(rules.now, rules), rules.now) ?? nextOpening(rules.now, rules);
}

/** Where guests choose only a day: the first interval day with hours, two days ahead or later. */
function firstDayOfChoice(rules: OrderTimeRules): Date | undefined {
  const { now, intervalDays } = rules;
  const week = [2, 3, 4, 5, 6, 7, 8].map((days) => addDays(now, days));
  return week
    .filter((day) => !intervalDays.length || intervalDays.includes(day.getDay()))
    .find((day) => windowsOf(day, rules).length > 0);
}

/** The wished day, or the next one on which an interval is left. */
function dayWithIntervals(wished: Date, from: Date, rules: OrderTimeRules): Date {
  const lastDay = addDays(rules.now, rules.daysAhead);
  for (let day: Date | undefined = wished; day && startOfDay(day) <= lastDay; day = nextOpening(day, rules)) {
    if (intervalsOn(day, from, rules).length) return day;
  }
  return wished;
}

function intervalsOn(day: Date, from: Date, rules: OrderTimeRules): IntervalPeriod[] {
  const earliest = latest(from, rules.now);
  return activeIntervals(rules).filter((interval) => startOn(day, interval) >= earliest);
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
  return following ? addDays(startOn(now, following), last?.next_day ?? 0) : now;
}

function activeIntervals({ intervals }: OrderTimeRules): IntervalPeriod[] {
  return intervals.filter((interval) => interval.is_active);
}

function startOn(day: Date, { start_period }: IntervalPeriod): Date {
  return withTimeOf(day, start_period);
}

function endOn(day: Date, { end_period }: IntervalPeriod): Date {
  return withTimeOf(day, end_period);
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

/** The shop's settings write the same number as a text in one place and as a number in another. */
function isSameId(one: Id | null | undefined, other: Id | null | undefined): boolean {
  return one != null && other != null && String(one) === String(other);
}
