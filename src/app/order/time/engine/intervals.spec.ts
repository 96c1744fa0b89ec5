/*
 * Checks which interval and date are proposed to a guest, through proposeOrderTime() alone. Most
 * tests take the rules of one Monday with three active intervals and change the time, the week or
 * the list. The last group passes intervals listed by date as a third argument, and these then
 * take the place of the shop's own.
 */
import type { DeliveryIntervals, IntervalPeriod } from '../../../core/records/cart';
import type { FullDeliveryTime } from '../records';
import { type OrderTimeRules, rulesFromSettings } from './order-time-rules';
import { proposeOrderTime } from './propose-order-time';

/**
 * The date in 2020 has no effect: the engine takes the time of day from it and puts it on the day
 * in question. `next` is the id of the interval that follows, `nextDay` how many days later it
 * does.
 */
const interval = (id: number, start: string, end: string, next: number, nextDay = 0): IntervalPeriod => ({
  id,
  start_period: `2020-01-01T${start}:00`,
  end_period: `2020-01-01T${end}:00`,
  is_active: true,
  next_period: next,
  next_day: nextDay,
});
const morning = interval(1, '10:00', '12:00', 2);
const noon = interval(2, '12:00', '15:00', 3);
const evening = interval(3, '18:00', '21:00', 1, 1);
const switchedOff = { ...interval(4, '21:00', '22:00', 1, 1), is_active: false };

/**
 * For intervals these hours merely decide whether a day is open; they don't cut off an interval.
 */
const usual = { delivery_time_from: '09:00:00', delivery_time_till: '21:00:59' };
const everyDay: FullDeliveryTime = {
  mon: usual,
  tue: usual,
  wed: usual,
  thu: usual,
  fri: usual,
  sat: usual,
  sun: usual,
};

/** What applies on Monday, the 4th of March 2024. */
function monday(time: string, changed: Partial<OrderTimeRules> = {}): OrderTimeRules {
  // The interval type sets all waiting times and margins to 0. `changed` comes last, so a test can
  // override any rule, `daysAhead` included.
  return {
    ...rulesFromSettings({ delivery_type: 'interval', delivery_add_days: 30 }, true),
    now: new Date(`2024-03-04T${time}`),
    week: everyDay,
    isDayOnly: false,
    intervals: [morning, noon, evening, switchedOff],
    intervalDays: [],
    ...changed,
  };
}

/**
 * The Swedish locale writes local time as "2024-03-04 10:00:00", which compares easily with the
 * expected texts.
 */
const shown = (date: Date | null) => date?.toLocaleString('sv');
const idsOf = (intervals: IntervalPeriod[]) => intervals.map(({ id }) => id);

describe('the intervals on offer', () => {
  // The date is the start of the first interval on offer. At 11:00 the morning runs and names noon
  // as the next, so 12:00 is the earliest start. At 18:30 the evening names the morning one day
  // later, which rules out all of today. A `next_day` given as text has to become a number first:
  // added to the 4th, "1" would otherwise make 41.
  it.each<[string, OrderTimeRules, string, number[]]>([
    ['all, before the first one', monday('08:00'), '2024-03-04 10:00:00', [1, 2, 3]],
    ['those after the running one', monday('11:00'), '2024-03-04 12:00:00', [2, 3]],
    ['those after a gap', monday('16:00'), '2024-03-04 18:00:00', [3]],
    ["tomorrow's, during the last one", monday('18:30'), '2024-03-05 10:00:00', [1, 2, 3]],
    ["tomorrow's, after closing", monday('23:00'), '2024-03-05 10:00:00', [1, 2, 3]],
    [
      "tomorrow's, also where the shop writes numbers as texts",
      monday('18:30', { intervals: [morning, { ...evening, next_day: '1' }] }),
      '2024-03-05 10:00:00',
      [1, 3],
    ],
    [
      'those of the next open day',
      monday('18:30', { week: { mon: usual, thu: usual } }),
      '2024-03-07 10:00:00',
      [1, 2, 3],
    ],
    [
      "on the last day of a month, the next month's",
      { ...monday('0:00'), now: new Date('2024-02-29T20:00') },
      '2024-03-01 10:00:00',
      [1, 2, 3],
    ],
  ])('are %s', (_, rules, expected, ids) => {
    const { date, intervalPeriods, intervalPeriod } = proposeOrderTime({}, rules);

    expect(shown(date)).toBe(expected);
    expect(idsOf(intervalPeriods)).toEqual(ids);
    expect(intervalPeriod.id).toBe(ids[0]);
  });

  it('begin with the earliest one still to come, wherever the shop has listed it', () => {
    const rules = monday('11:00', { intervals: [evening, switchedOff, noon, morning] });

    expect(shown(proposeOrderTime({}, rules).date)).toBe('2024-03-04 12:00:00');
    expect(
      idsOf(proposeOrderTime({}, { ...rules, now: new Date('2024-03-04T08:00') }).intervalPeriods),
    ).toEqual([1, 2, 3]);
    // After the last interval, the latest in the day's order decides what follows: the evening,
    // though it is listed first here, leads to the next morning.
    expect(shown(proposeOrderTime({}, { ...rules, now: new Date('2024-03-04T22:00') }).date)).toBe(
      '2024-03-05 10:00:00',
    );
  });

  it('are none when the shop has none: then there is no date either', () => {
    const date = new Date('2024-03-06T12:00');
    // Even a wished date gives no proposal, since no day of the week ahead has an active interval.
    const result = proposeOrderTime({ date, time: date }, monday('11:00', { intervals: [switchedOff] }));

    expect(result).toMatchObject({ date: null, intervalPeriod: {}, intervalPeriods: [] });
  });
});
describe('a chosen interval', () => {
  // Ids match as text or number, and the times come from the shop's interval, so `{ id: '3' }` is
  // enough. Where the wished day has nothing on offer, the chosen interval is dropped with it:
  // yesterday's evening becomes this morning at 10:00, not tonight at 18:00.
  it.each<[string, string, string, IntervalPeriod, string]>([
    ['stays while it is on offer', '11:00', '2024-03-04T18:00', evening, '2024-03-04 18:00:00'],
    ['stays when another day is chosen', '11:00', '2024-03-04T18:00', { id: '3' }, '2024-03-04 18:00:00'],
    [
      'that has passed gives way to the first on offer',
      '13:00',
      '2024-03-04T10:00',
      morning,
      '2024-03-04 18:00:00',
    ],
    ['of yesterday is no wish for today', '08:00', '2024-03-03T18:00', evening, '2024-03-04 10:00:00'],
    // Same day of the month as today, but not today.
    ['of the next month has not passed', '20:00', '2024-04-04T10:00', morning, '2024-04-04 10:00:00'],
  ])('%s', (_, now, day, intervalPeriod, expected) => {
    const date = new Date(day);
    // Counted from the 5th of March, 60 days reach to the 4th of May. The usual 30 would end at
    // the very moment wished for in the last case.
    const rules = monday(now, { daysAhead: 60 });

    expect(shown(proposeOrderTime({ date, time: date, intervalPeriod }, rules).date)).toBe(expected);
  });
});

describe('where guests choose only a day', () => {
  // Two days after Monday is Wednesday, the 6th. With Monday and Friday as interval days, Friday
  // the 8th is the first from then on.
  it.each<[string, number[], string]>([
    ['two days ahead', [], '2024-03-06'],
    ['on the first interval day from then on', [1, 5], '2024-03-08'],
  ])('the first one is %s', (_, intervalDays, expected) => {
    const rules = monday('20:00', { isDayOnly: true, intervalDays });

    expect(shown(proposeOrderTime({}, rules).date)).toContain(expected);
  });
});

// Both days use the ids 1 and 2, so an id identifies an interval only together with its day.
describe('intervals that the platform counts out', () => {
  const intervals: DeliveryIntervals = {
    '2024-03-05': [
      { id: 1, start: '10:30', end: '12:00' },
      { id: 2, start: '12:00', end: '14:00' },
    ],
    '2024-04-05': [
      { id: 1, start: '11:00', end: '12:00' },
      { id: 2, start: '12:00', end: '14:00' },
    ],
  };
  const rules = monday('11:00');
  const choose = (date: Date, intervalPeriod: IntervalPeriod) =>
    proposeOrderTime({ date, time: date, intervalPeriod }, rules, intervals);

  it('begin with the first one, between the limits of their days', () => {
    const result = proposeOrderTime({}, rules, intervals);

    expect(shown(result.date)).toBe('2024-03-05 10:30:00');
    expect(shown(result.minDate)).toBe('2024-03-05 10:30:00');
    // The limit is the start of the last day's first interval, not the 30 days of the rules.
    expect(shown(result.maxDate)).toBe('2024-04-05 11:00:00');
    expect(idsOf(result.intervalPeriods)).toEqual([1, 2]);
    expect(result.intervalPeriod).toEqual({
      id: 1,
      start_period: new Date('2024-03-05T10:30').getTime(),
      end_period: new Date('2024-03-05T12:00').getTime(),
    });
  });

  it('keep the choice on its own day, and begin anew on another', () => {
    const second = proposeOrderTime({}, rules, intervals).intervalPeriods[1];

    expect(shown(choose(new Date('2024-03-05T00:00'), second).date)).toBe('2024-03-05 12:00:00');
    // This day has an interval with id 2 as well, at 12:00, but the choice was made for another
    // day and gives way to the first.
    expect(shown(choose(new Date('2024-04-05T00:00'), second).date)).toBe('2024-04-05 11:00:00');
  });

  it('offer nothing on a day that the platform leaves out', () => {
    const date = new Date('2024-03-20T12:00');

    // The day lies between the limits, yet no neighbouring day is proposed in its place.
    expect(choose(date, {})).toMatchObject({ date: null, intervalPeriod: {}, intervalPeriods: [] });
  });

  it('are offered while they are still to come', () => {
    // At 11:00 the interval from 10:30 has already begun, so the one at 12:00 comes first.
    const later = { ...rules, now: new Date('2024-03-05T11:00') };

    expect(shown(proposeOrderTime({}, later, intervals).date)).toBe('2024-03-05 12:00:00');
  });

  it('make no proposal when there are none', () => {
    // The rules still hold the shop's own intervals: an empty list from the platform does not fall
    // back on them.
    expect(proposeOrderTime({}, rules, {}).date).toBeNull();
  });
});
