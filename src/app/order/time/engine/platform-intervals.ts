import type { DeliveryIntervals, IntervalPeriod } from '../../../core/records/cart';
import { isSameDay, latest } from './calendar';
import type { OrderTimeRules } from './order-time-rules';
import type { Proposal } from './proposal';

/**
 * For the brand whose intervals the platform counts out day by day: the wished day with the chosen interval, or the
 * first interval still to come. A day that the platform leaves out has no date and nothing on offer. None: there is no
 * interval at all.
 */
export function proposePlatformInterval(
  wished: Date | undefined,
  chosen: IntervalPeriod | undefined,
  intervals: DeliveryIntervals,
  { now }: OrderTimeRules,
): Proposal | undefined {
  const offered = Object.entries(intervals)
    .flatMap(([day, dayIntervals]) =>
      dayIntervals.map(({ id, start, end }) => ({
        id,
        start_period: localInstant(day, start),
        end_period: localInstant(day, end),
      })),
    )
    .filter(({ start_period }) => start_period >= now.getTime())
    .sort((one, other) => one.start_period - other.start_period);
  if (!offered.length) return undefined;

  const startsOn = (day: Date) =>
    offered.filter((interval) => isSameDay(new Date(interval.start_period), day));
  const first = new Date(offered[0].start_period);
  const [lastDay] = startsOn(new Date(offered[offered.length - 1].start_period));
  const day = latest(wished ?? first, first);
  const intervalPeriods = startsOn(day);
  // Each day counts its intervals anew, so the id alone doesn't tell whether the chosen one is still there.
  const intervalPeriod =
    intervalPeriods.find(
      ({ id, start_period }) => id === chosen?.id && start_period === chosen.start_period,
    ) ?? intervalPeriods.at(0);
  return {
    date: startOf(intervalPeriod),
    minDate: first,
    maxDate: new Date(lastDay.start_period),
    intervalPeriod,
    intervalPeriods,
  };
}

function localInstant(day: string, time: string): number {
  return new Date(`${day}T${time}:00`).getTime();
}

function startOf(interval: { start_period: number } | undefined): Date | null {
  return interval ? new Date(interval.start_period) : null;
}
