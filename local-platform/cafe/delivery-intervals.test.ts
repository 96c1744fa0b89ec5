import { deepEqual } from 'node:assert/strict';
import { test } from 'node:test';
import { openIntervals } from './delivery-intervals.ts';

const countsAt = (time: string) =>
  Object.entries(openIntervals(new Date(time))).map(([day, intervals]) => `${day}: ${intervals.length}`);

test('offers what is left of today by the clock of the café, and two whole days', () => {
  deepEqual(countsAt('2026-05-17T14:30:00Z'), ['2026-05-17: 2', '2026-05-18: 6', '2026-05-19: 6']);
  deepEqual(countsAt('2026-05-17T20:59:00Z'), ['2026-05-18: 6', '2026-05-19: 6']);
  deepEqual(countsAt('2026-05-17T21:01:00Z')[0], '2026-05-18: 6');
});
