/*
 * Runs closingTime over a table of schedules, each with a fixed moment and the closing expected
 * for it. The helper open() turns short lists of days and times into a schedule, and one test body
 * serves all the rows. The moments carry no zone and are read as local time, just as the tested
 * code builds its dates.
 */
import type { OrderTimeSchedule } from '../../core/records/places';
import { closingTime } from './closing-time';

type Times = string | string[];

/** The same hours on every day that is named. 1 June 2026 is a Monday. */
function open(days: string, from: Times, till: Times): OrderTimeSchedule {
  // Part 0 is the hour, part 1 the minute. A list of times gives each day a list: "mon" from 10:00
  // and 15:00 yields { mon: ['10', '15'] } as hours.
  const at = (times: Times, part: 0 | 1) => {
    const values = [times].flat().map((time) => time.split(':')[part]);
    const ofDay = Array.isArray(times) ? values : values[0];
    return Object.fromEntries(days.split(' ').map((day) => [day, ofDay]));
  };
  return {
    in_work: at(from, 0),
    time_start_hours: at(from, 0),
    time_start_minutes: at(from, 1),
    time_end_hours: at(till, 0),
    time_end_minutes: at(till, 1),
  };
}

const week = 'sun mon tue wed thu fri sat';

describe('The closing time of a venue', () => {
  it.each([
    ['today', open('sun mon', '10:00', '22:30'), '2026-06-01T20:00', '2026-06-01T22:30'],
    ['today, also afterwards', open('sun mon', '10:00', '22:30'), '2026-06-01T23:00', '2026-06-01T22:30'],
    ['after midnight', open('sun mon', '18:00', '02:00'), '2026-06-01T20:00', '2026-06-02T02:00'],
    ['of last night', open('sun mon', '18:00', '02:00'), '2026-06-01T01:30', '2026-06-01T02:00'],
    [
      'of parts without a break',
      open('mon', ['00:00', '12:00'], ['12:00', '22:00']),
      '2026-06-01T20:00',
      '2026-06-01T22:00',
    ],
    [
      'of the next day, where hours go on',
      open('mon tue', '00:00', '00:00'),
      '2026-06-01T23:30',
      '2026-06-03T00:00',
    ],
    ['far away round the clock', open(week, '00:00', '00:00'), '2026-06-01T23:30', '2026-06-09T00:00'],
    ['far away until 23:59, too', open(week, '00:00', '23:59'), '2026-06-01T23:30', '2026-06-08T23:59'],
    ['far away from ten to ten', open(week, '10:00', '10:00'), '2026-06-01T09:30', '2026-06-09T10:00'],
    ['unknown with a break', open('mon', ['10:00', '15:00'], ['14:00', '22:00']), '2026-06-01T20:00', null],
    ['unknown without hours', open('mon', '--:--', '--:--'), '2026-06-01T20:00', null],
    ['unknown on a day off', open('tue', '10:00', '22:00'), '2026-06-01T20:00', null],
    ['unknown without a schedule', undefined, '2026-06-01T20:00', null],
    ['unknown when it can’t be read', '{', '2026-06-01T20:00', null],
  ])('is %s', (_, schedule, now, closing) => {
    // Unknown is undefined in the code but null in the table. A null closing has to pass through
    // as it is, since new Date(null) would be a valid date in 1970.
    expect(closingTime(schedule, new Date(now)) ?? null).toEqual(closing && new Date(closing));
  });
});
