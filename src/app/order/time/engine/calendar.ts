import type { DayKey } from '../../../core/records/places';

const dayKeys: DayKey[] = ['sun', 'mon', 'tue', 'wed', 'thu', 'fri', 'sat'];

export function dayKeyOf(date: Date): DayKey {
  return dayKeys[date.getDay()];
}

/** The same time of day some days later, also when the clocks change in between. */
export function addDays(date: Date, days: number): Date {
  const later = new Date(date);
  later.setDate(date.getDate() + days);
  return later;
}

export function addMinutes(date: Date, minutes: number): Date {
  return new Date(date.getTime() + minutes * 60_000);
}

export function startOfDay(date: Date): Date {
  return new Date(date.getFullYear(), date.getMonth(), date.getDate());
}

export function isSameDay(one: Date, other: Date): boolean {
  return startOfDay(one).getTime() === startOfDay(other).getTime();
}

export function latest(one: Date, other: Date): Date {
  return one > other ? one : other;
}

/** Order times are compared by whole minutes: "until 21:30" includes 21:30:59. */
export function minuteOf(date: Date): number {
  return Math.floor(date.getTime() / 60_000);
}
