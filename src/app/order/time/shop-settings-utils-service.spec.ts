/*
 * Checks how ShopSettingsUtilsService merges schedules and turns them into delivery hours and into
 * words for today. The schedules come from two builders: one writes each time as a plain text, the
 * other as lists that run in parallel. Both fill Monday only, and the clock stands on a Monday, so
 * that the same schedules also serve as today's hours. Parsing, merging and wording lie behind the
 * service and are tested through its four methods.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { CLOCK } from '../../core/platform/clock';
import type { OrderTimeSchedule, SalePoint } from '../../core/records/places';
import { ShopSettingsUtilsService } from './shop-settings-utils-service';

/**
 * The builders read these by position, 0 to 3, so the order here has to match theirs.
 */
type Times = [startHour: string, startMinute: string, endHour: string, endMinute: string];

/** A schedule with hours on Mondays only. */
const withMonday = (times: Times): OrderTimeSchedule => ({
  in_work: { mon: 'on' },
  time_start_hours: { mon: times[0] },
  time_start_minutes: { mon: times[1] },
  time_end_hours: { mon: times[2] },
  time_end_minutes: { mon: times[3] },
});

/**
 * Each index across the four lists makes up one period: for 10:00–14:00 and 15:00–22:00 the start
 * hours are ['10', '15'] and the end hours ['14', '22'].
 */
const withMondayPeriods = (...periods: Times[]): OrderTimeSchedule => ({
  in_work: { mon: 'on' },
  time_start_hours: { mon: periods.map((period) => period[0]) },
  time_start_minutes: { mon: periods.map((period) => period[1]) },
  time_end_hours: { mon: periods.map((period) => period[2]) },
  time_end_minutes: { mon: periods.map((period) => period[3]) },
});

/**
 * An hour lies between the two, so they count as separate periods and are not joined in words.
 */
const beforeNoon: Times = ['10', '00', '14', '00'];
const afterNoon: Times = ['15', '00', '22', '00'];

describe('ShopSettingsUtilsService', () => {
  let schedules: ShopSettingsUtilsService;

  beforeEach(() => {
    // The text names no time zone and is read as local time, so it is Monday wherever the tests
    // run.
    TestBed.configureTestingModule({
      // A Monday.
      providers: [provideAppStores(), { provide: CLOCK, useValue: () => new Date('2024-03-04T12:00') }],
    });
    schedules = TestBed.inject(ShopSettingsUtilsService);
  });

  describe('merging a schedule with the additional one', () => {
    const base = withMonday(beforeNoon);

    it('adds its periods, whether they come as records or as texts', () => {
      // The base has plain texts and the result has lists: '10' and ['15'] become ['10', '15'].
      const merged = withMondayPeriods(beforeNoon, afterNoon);

      expect(schedules.mergeOrderTimes(base, withMondayPeriods(afterNoon))).toEqual(merged);
      expect(
        schedules.mergeOrderTimes(JSON.stringify(base), JSON.stringify(withMondayPeriods(afterNoon))),
      ).toEqual(merged);
    });

    // With nothing to add, the base even keeps its plain texts and isn't turned into lists of one.
    // Plain texts are fine in the base but add nothing when they come in the additional schedule.
    it.each([
      ['there is none', null],
      ['it has texts in place of lists', withMonday(afterNoon)],
      ['no day works', { ...withMondayPeriods(afterNoon), in_work: {} }],
      ["it can't be read", '{"in_work'],
    ])('leaves it as it is when %s', (_, additional) => {
      expect(schedules.mergeOrderTimes(base, additional)).toEqual(base);
    });

    // getWorkingTime leaves order_time_additional on the sale points it returns, so passing them
    // through it again merges the same periods a second time.
    it('does not add the same periods twice', () => {
      const merged = schedules.mergeOrderTimes(base, withMondayPeriods(afterNoon));

      expect(schedules.mergeOrderTimes(merged, withMondayPeriods(afterNoon))).toEqual(merged);
    });

    // '[]' is valid JSON, so unlike a text that breaks off it gives a schedule without hours, not
    // null.
    it.each([
      ['it is an empty list', '[]'],
      ['its times are missing', { ...base, time_start_hours: undefined, time_end_hours: null }],
    ])('leaves hours that can’t be read empty when %s', (_, unreadable) => {
      const days = schedules.mergeOrderTimes(unreadable as never, withMondayPeriods(afterNoon));

      expect(days).toMatchObject({ time_start_hours: {}, time_end_hours: {} });
    });

    it("gives none when the schedule itself can't be read", () => {
      expect(schedules.mergeOrderTimes('{"in_work', withMondayPeriods(afterNoon))).toBeNull();
    });
  });

  // An end is carried to its last second, so 21:00 becomes 21:00:59. The outer hours run from the
  // first start to the last end, and the parts are listed only where the schedule has lists. Lists
  // of unequal length give as many periods as the shortest: with the single end hour '14' only
  // 10:00–14:00 is left, still as a list of one.
  it.each<[string, OrderTimeSchedule, object]>([
    [
      'a single period',
      withMonday(['09', '30', '21', '00']),
      { delivery_time_from: '09:30:00', delivery_time_till: '21:00:59', delivery_time_parts: false },
    ],
    [
      'a break',
      withMondayPeriods(beforeNoon, afterNoon),
      {
        delivery_time_from: '10:00:00',
        delivery_time_till: '22:00:59',
        delivery_time_parts: [
          { delivery_time_from: '10:00:00', delivery_time_till: '14:00:59' },
          { delivery_time_from: '15:00:00', delivery_time_till: '22:00:59' },
        ],
      },
    ],
    [
      'no times set',
      withMonday(['--', '--', '--', '--']),
      { delivery_time_from: '00:00:00', delivery_time_till: '23:59:59', delivery_time_parts: false },
    ],
    [
      'lists of unequal length',
      { ...withMondayPeriods(beforeNoon, afterNoon), time_end_hours: { mon: ['14'] } },
      {
        delivery_time_from: '10:00:00',
        delivery_time_till: '14:00:59',
        delivery_time_parts: [{ delivery_time_from: '10:00:00', delivery_time_till: '14:00:59' }],
      },
    ],
  ])('turns a day into delivery hours: %s', (_, schedule, monday) => {
    // Tuesday isn't in `in_work`; a day that was asked for keeps its key and gets null.
    expect(schedules.getDeliveryTime(schedule, ['mon', 'tue'])).toEqual({ mon: monday, tue: null });
  });

  // The last three columns are the long wording, the short one and is_all_day. Periods are joined
  // where one ends as the next starts, and 23:59 counts as meeting 00:00: 10–14, 14–20, 20–23:59
  // and 00–02 become 10:00 to 02:00.
  it.each<[string, OrderTimeSchedule, string, string, boolean]>([
    [
      'a single period',
      withMonday(['10', '00', '22', '00']),
      'Открыто с 10:00 до 22:00',
      '10:00 - 22:00',
      false,
    ],
    ['no times set', withMonday(['--', '--', '--', '--']), 'Открыто с --:-- до --:--', '--:-- - --:--', true],
    [
      'a break',
      withMondayPeriods(beforeNoon, afterNoon),
      'Открыто с 10:00 до 14:00, с 15:00 до 22:00',
      'с 10:00 - 14:00, с 15:00 - 22:00',
      false,
    ],
    [
      'periods that adjoin, also at midnight',
      withMondayPeriods(
        beforeNoon,
        ['14', '00', '20', '00'],
        ['20', '00', '23', '59'],
        ['00', '00', '02', '00'],
      ),
      'Открыто с 10:00 до 02:00',
      'с 10:00 - 02:00',
      false,
    ],
  ])("tells today's opening hours: %s", (_, schedule, period, shortPeriod, is_all_day) => {
    expect(schedules.getWorkingTimeForSalePoint(schedule)).toEqual({
      period,
      shortPeriod,
      is_all_day,
      working_today: true,
      available_hours: false,
    });
  });

  it('completes sale points without touching the given ones', () => {
    // Writing to a frozen object throws in a module, so a change made in place would fail the
    // test.
    const salePoint: SalePoint = Object.freeze({
      id: 1,
      name: 'На Баумана',
      order_time: JSON.stringify(withMonday(beforeNoon)),
      order_time_additional: withMondayPeriods(afterNoon),
    });
    // The broken text merges to null, which the service stores as undefined, and the wording for
    // today is then empty.
    const unreadable: SalePoint = { id: 2, name: 'На Кремлёвской', order_time: '{' };

    const [complete, withoutHours] = schedules.getWorkingTime([salePoint, unreadable]);

    expect(complete.order_time).toEqual(withMondayPeriods(beforeNoon, afterNoon));
    expect(complete.working_time_today?.working_today).toBe(true);
    expect(withoutHours).toMatchObject({
      order_time: undefined,
      working_time_today: { period: '', working_today: false },
    });
  });
});
