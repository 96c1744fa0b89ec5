import type { DeliveryIntervals } from '../../../core/records/cart';
import type { OrderTimeRequest, OrderTimeResult } from '../records';
import { windowsOf } from './hours-of-a-day';
import { proposeInterval } from './intervals';
import type { OrderTimeRules } from './order-time-rules';
import { proposePlatformInterval } from './platform-intervals';
import type { Proposal } from './proposal';
import { possibleTime, proposeTime } from './time-of-day';

/** Turns the guest's wish into a date that can be had, with everything the time picker needs to offer others. */
export function proposeOrderTime(
  request: OrderTimeRequest,
  rules: OrderTimeRules,
  platformIntervals?: DeliveryIntervals,
): OrderTimeResult {
  const stands = !!request.date && !!request.time && canStand(request.date, rules);
  const wished = stands && !request.isNearestTime ? request.date! : undefined;
  const proposal = propose(wished, request, rules, platformIntervals);
  return {
    date: proposal?.date ?? null,
    time: stands ? request.time! : rules.now,
    minDate: proposal?.minDate ?? null,
    maxDate: proposal?.maxDate ?? null,
    hoursOptions: twoDigitList(24),
    minutesOptions: twoDigitList(60, rules.stepMinutes),
    isNearestTime: proposal?.isNearestTime ?? false,
    intervalPeriod: proposal?.intervalPeriod ?? {},
    intervalPeriods: proposal?.intervalPeriods ?? [],
  };
}

/** Whether a date can stand as the guest's choice. Where an interval is chosen too, only its weekday matters. */
export function canStand(date: Date, rules: OrderTimeRules): boolean {
  return rules.isInterval ? windowsOf(date, rules).length > 0 : !!possibleTime(date, rules);
}

function propose(
  wished: Date | undefined,
  { intervalPeriod }: OrderTimeRequest,
  rules: OrderTimeRules,
  platformIntervals?: DeliveryIntervals,
): Proposal | undefined {
  if (platformIntervals) return proposePlatformInterval(wished, intervalPeriod, platformIntervals, rules);
  return rules.isInterval ? proposeInterval(wished, intervalPeriod, rules) : proposeTime(wished, rules);
}

/** The time wheel's choices: "00,15,30,45". */
function twoDigitList(end: number, step = 1): string {
  const values: string[] = [];
  for (let value = 0; value < end; value += Math.max(step, 1)) values.push(String(value).padStart(2, '0'));
  return values.join(',');
}
