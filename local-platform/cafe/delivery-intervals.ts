import type { DeliveryIntervals, IntervalPeriod } from '../../src/app/core/records/cart.ts';
import { after, days, localText } from './time.ts';

/** Two-hour deliveries: id, start and end. */
const deliveries = [
  { id: 1, start: '10:00', end: '12:00' },
  { id: 2, start: '12:00', end: '14:00' },
  { id: 3, start: '14:00', end: '16:00' },
  { id: 4, start: '16:00', end: '18:00' },
  { id: 5, start: '18:00', end: '20:00' },
  { id: 6, start: '20:00', end: '22:00' },
];

/** The deliveries of every day, as the app's settings hold them. Each knows the one that follows it. */
export function intervalPeriods(): IntervalPeriod[] {
  return deliveries.map(({ id, start, end }, index) => {
    const isLast = index === deliveries.length - 1;
    return {
      id,
      start_period: `2020-01-01T${start}:00`,
      end_period: `2020-01-01T${end}:00`,
      is_active: true,
      next_period: isLast ? deliveries[0]?.id : id + 1,
      next_day: isLast ? 1 : 0,
    };
  });
}

/** What can still be had today and on the next two days, by day. Days without any are left out. */
export function openIntervals(now: Date): DeliveryIntervals {
  const [today = '', time = ''] = localText(now).split(' ');
  const coming = [1, 2].map((count) => localText(after(now, days(count))).slice(0, 10));
  const left = deliveries.filter(({ start }) => start > time);
  return Object.fromEntries([
    ...(left.length ? [[today, left]] : []),
    ...coming.map((day) => [day, deliveries]),
  ]);
}
