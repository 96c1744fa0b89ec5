/*
 * Checks the time-of-day side of `proposeOrderTime` and `canStand` against hand-worked dates.
 * Rules are built from one set of shop settings and a weekly schedule, with the clock fixed on
 * Monday, 4 March 2024 unless a case moves it. The first groups cover the nearest time and wished
 * times, the next the limits and choices of the time wheel, the last a night when the clocks
 * change. One case runs through many combinations and holds the two functions to each other:
 * whatever is proposed must also be able to stand.
 */
import type { ShopSettings } from '../../../core/records/shop-settings';
import type { DeliveryDay, FullDeliveryTime } from '../records';
import { type OrderTimeRules, rulesFromSettings } from './order-time-rules';
import { canStand, proposeOrderTime } from './propose-order-time';

/**
 * With hours from 10:00 to 22:00 these settings make 10:30 the first and 21:30 the last moment of
 * a day, and the quarter-hour step decides what lies between. Most expected dates below rest on
 * these numbers, so changing one here shifts them.
 */
const settings: ShopSettings = {
  delivery_type: 'time',
  delivery_time_min_minutes: 60,
  creating_order_time_minutes: 30,
  min_order_time_from_outlet_work: -30,
  time_during_close_outlet: 30,
  delivery_time_step_minutes: 15,
  delivery_add_days: 366,
};

/**
 * Closing times carry 59 seconds, so "22:00" becomes 22:00:59, while an opening starts on the full
 * minute.
 */
const hours = (from: string, till: string): DeliveryDay => ({
  delivery_time_from: `${from}:00`,
  delivery_time_till: `${till}:59`,
});
const usual = hours('10:00', '22:00');
/**
 * Twenty minutes of opening are less than the half hour kept free at the start, so this day has
 * hours but no moment to order for.
 */
const tooShort = hours('10:00', '10:20');
const evening = hours('18:00', '02:00');
const bar = hours('18:00', '03:00');
/**
 * The last moment is 21:40, which is no quarter of an hour: a time of 21:32 rounds up to 21:45 and
 * misses the day.
 */
const oddClosing = hours('10:00', '22:10');
/**
 * Neither 13:59 nor 15:05 lies on a step, so rounding up can leave the first part or move past the
 * second opening.
 */
const oddBreak = { ...usual, delivery_time_parts: [hours('10:00', '13:59'), hours('15:05', '22:00')] };
/**
 * Monday's last moment is 23:55. Rounding 23:50 up gives 00:00 on Tuesday, which has no hours, so
 * Wednesday has to follow.
 */
const lateMonday = { mon: hours('10:00', '00:25'), wed: usual };
const notSet = { delivery_time_from: null, delivery_time_till: null };
const withBreak = {
  ...usual,
  delivery_time_parts: [hours('10:00', '14:00'), hours('15:00', '22:00')],
};

const everyDay = (day: DeliveryDay): FullDeliveryTime => ({
  mon: day,
  tue: day,
  wed: day,
  thu: day,
  fri: day,
  sat: day,
  sun: day,
});

/** What applies on Monday, the 4th of March 2024, to a delivery. */
function monday(time: string, week = everyDay(usual), changed: ShopSettings = {}): OrderTimeRules {
  // The settings' rules come first, so that the fixed clock, the week and the empty interval lists
  // win over them. The time has no zone and is read as local, like the expected dates, which keeps
  // the cases independent of the machine's zone.
  return {
    ...rulesFromSettings({ ...settings, ...changed }, true),
    now: new Date(`2024-03-04T${time}`),
    week,
    isDayOnly: false,
    intervals: [],
    intervalDays: [],
  };
}

const notice = (hours: number, time: string) =>
  monday(time, everyDay(usual), { delivery_time_min_minutes: hours * 60 });

/**
 * The Swedish locale writes local time as "2024-03-04 13:15:20", which compares easily with the
 * expected strings; a missing date gives undefined.
 */
const shown = (date: Date | null) => date?.toLocaleString('sv');

describe('the nearest time', () => {
  // The first case shows the calculation: 12:07:20 plus 60 minutes is 13:07:20, and the next
  // quarter is eight minutes on, at 13:15:20. Rounding moves the minutes and leaves the seconds,
  // hence the odd 20 seconds in several results.
  it.each<[string, OrderTimeRules, string]>([
    ['in an hour, up to the next quarter', monday('12:07:20'), '2024-03-04 13:15:20'],
    [
      'sooner for a take-away',
      { ...monday('12:07:20'), ...rulesFromSettings(settings, false) },
      '2024-03-04 12:45:20',
    ],
    ['tomorrow, when it is too late for today', monday('21:10:00'), '2024-03-05 10:30:00'],
    ['at the opening', monday('06:00:00'), '2024-03-04 10:30:00'],
    ['in the last possible minute', monday('20:30:40'), '2024-03-04 21:30:40'],
    ['after a closed day', monday('21:10:00', { mon: usual, wed: usual }), '2024-03-06 10:30:00'],
    ['in a week', monday('21:10:00', { mon: usual }), '2024-03-11 10:30:00'],
    ['after the break', monday('13:10:00', everyDay(withBreak)), '2024-03-04 15:00:00'],
    [
      'at the first opening, in whatever order the parts of the day come',
      monday(
        '08:00:00',
        everyDay({ ...usual, delivery_time_parts: [hours('15:00', '22:00'), hours('10:00', '14:00')] }),
      ),
      '2024-03-04 10:30:00',
    ],
    [
      'after a day that is shorter than its margins',
      monday('08:00:00', { mon: tooShort, wed: usual }),
      '2024-03-06 10:30:00',
    ],
    ['at any hour, when none are set', monday('12:07:20', everyDay(notSet)), '2024-03-04 13:15:20'],
    [
      'at any hour, from 00:00 to 00:00',
      monday('12:07:20', everyDay(hours('00:00', '00:00'))),
      '2024-03-04 13:15:20',
    ],
    ['past midnight, while this evening runs', monday('23:10:00', { mon: evening }), '2024-03-05 00:15:00'],
    ['past midnight, while last evening runs', monday('00:10:00', { sun: evening }), '2024-03-04 01:15:00'],
    [
      'past midnight, after a bar has opened for the night',
      monday('00:20:00', everyDay(bar)),
      '2024-03-04 01:30:00',
    ],
    [
      'after the break, when the next step lies in it',
      monday('12:55:00', everyDay(oddBreak)),
      '2024-03-04 15:15:00',
    ],
    [
      'tomorrow, when the next step lies past closing',
      monday('20:32:00', everyDay(oddClosing)),
      '2024-03-05 10:30:00',
    ],
    [
      'after a closed day, when the next step lies on it',
      monday('22:50:00', lateMonday),
      '2024-03-06 10:30:00',
    ],
    ['in two days, when that much notice is asked for', notice(48, '12:00:00'), '2024-03-06 12:00:00'],
    ['at the opening after two days of notice, not before it', notice(48, '23:00:00'), '2024-03-07 10:00:00'],
    [
      'in the evening, with 11 hours of work from the opening on',
      notice(11, '12:00:00'),
      '2024-03-05 20:30:00',
    ],
    ['tomorrow, with 13 hours of notice', notice(13, '21:40:00'), '2024-03-05 10:45:00'],
    ['tomorrow, with 23 hours of notice', notice(23, '12:00:00'), '2024-03-05 11:00:00'],
  ])('is %s', (_, rules, expected) => {
    // Without a date and a time in the request no wish stands, so the nearest time itself comes
    // back and is marked as such.
    const { date, isNearestTime } = proposeOrderTime({ isNearestTime: true }, rules);

    expect(shown(date)).toBe(expected);
    expect(isNearestTime).toBe(true);
  });

  it('does not exist without a working day', () => {
    // The search goes from the day before to seven days after the ready moment. When no window
    // turns up there, no proposal exists and the result falls back to nulls.
    expect(proposeOrderTime({}, monday('12:00:00', { mon: null }))).toMatchObject({
      date: null,
      minDate: null,
      maxDate: null,
      isNearestTime: false,
    });
  });
});

describe('a chosen time', () => {
  // A case without a week passes undefined, so `monday` falls back to its usual hours. The times
  // lie on quarters and come back unrounded, and each is later than the nearest one, 13:15:20. The
  // 01:00 on Wednesday belongs to Tuesday's evening, whose last moment is 01:30.
  it.each<[string, string, FullDeliveryTime?]>([
    ['later today', '2024-03-04T18:30'],
    ['at the last minute', '2024-03-05T21:30'],
    ['right after the break', '2024-03-05T15:00', everyDay(withBreak)],
    ['in the night after an open evening', '2024-03-06T01:00', { mon: usual, tue: evening }],
    ['on the same day of the next month', '2024-04-04T11:00'],
    ['before the step that a night of a bar ends with', '2024-03-05T02:15', everyDay(bar)],
  ])('stands: %s', (_, time, week) => {
    const date = new Date(time);
    const rules = monday('12:07:20', week);

    expect(canStand(date, rules)).toBe(true);
    // The time has to be sent along with the date: `proposeOrderTime` ignores a date that comes
    // alone.
    expect(proposeOrderTime({ date, time: date }, rules)).toMatchObject({ date, isNearestTime: false });
  });

  // Monday noon stays open in each of these weeks, so the refused wish falls back to 13:15:20. The
  // wish for 21:31 shows the edge: it rounds up to 21:45, past the last moment of 21:30.
  it.each<[string, string, FullDeliveryTime?]>([
    ['before an order can be ready', '2024-03-04T13:00'],
    ['in the night before, when the bar was closed', '2024-03-05T02:15', { mon: usual, tue: bar }],
    ['after the last minute', '2024-03-05T21:31'],
    ['on a closed day', '2024-03-05T12:00', { mon: usual }],
    ['during the break', '2024-03-05T14:30', everyDay(withBreak)],
    ['on a day that is shorter than its margins', '2024-03-05T18:00', { mon: usual, tue: tooShort }],
  ])('gives way to the nearest one: %s', (_, time, week) => {
    const date = new Date(time);
    const rules = monday('12:07:20', week);

    expect(canStand(date, rules)).toBe(false);
    expect(shown(proposeOrderTime({ date, time: date }, rules).date)).toBe('2024-03-04 13:15:20');
  });

  it('stays in a night that goes on after midnight', () => {
    const date = new Date('2024-03-04T02:15');
    // The clock stands on Sunday at 23:20 here and on Monday at 00:20 in the second check. Both
    // times 02:15 belongs to Sunday's opening, whose last moment is 02:30, so midnight must not
    // drop the wish.
    const before = { ...monday('00:20:00', everyDay(bar)), now: new Date('2024-03-03T23:20') };

    expect(proposeOrderTime({ date, time: date }, before)).toMatchObject({ date, isNearestTime: false });
    expect(proposeOrderTime({ date, time: date }, monday('00:20:00', everyDay(bar)))).toMatchObject({
      date,
      isNearestTime: false,
    });
  });

  it('keeps its day where only days are chosen, whatever hour came along', () => {
    const date = new Date('2024-03-07T23:40');
    const rules = { ...monday('23:40:00'), isDayOnly: true };

    // The hour 23:40 lies after closing, yet the day counts: its first possible moment, 10:30,
    // replaces the hour.
    expect(shown(proposeOrderTime({ date, time: date }, rules).date)).toBe('2024-03-07 10:30:00');
  });
});

describe('the time wheel', () => {
  const twoDays: ShopSettings = { delivery_add_days: 2 };

  // The last limit is searched backwards from the nearest time's day plus the days ahead. With two
  // days from Monday a bar's Wednesday night ends on Thursday at 02:30. With none, the search
  // still steps back to Sunday, whose night reaches into Monday.
  it.each<[string, OrderTimeRules, string, string]>([
    [
      'the last closing',
      monday('12:07:20', everyDay(usual), twoDays),
      '2024-03-04 13:15:20',
      '2024-03-06 21:30:00',
    ],
    [
      'the end of the last night',
      monday('00:20:00', everyDay(bar), twoDays),
      '2024-03-04 01:30:00',
      '2024-03-07 02:30:00',
    ],
    [
      'the last open day',
      monday('12:07:20', { mon: usual, tue: usual }, twoDays),
      '2024-03-04 13:15:20',
      '2024-03-05 21:30:00',
    ],
    [
      'the end of this night',
      monday('00:20:00', { sun: bar }, { delivery_add_days: 0 }),
      '2024-03-04 01:30:00',
      '2024-03-04 02:30:00',
    ],
  ])('reaches from the nearest time to %s', (_, rules, first, last) => {
    const wheel = proposeOrderTime({}, rules);

    expect([wheel.date, wheel.minDate, wheel.maxDate].map(shown)).toEqual([first, first, last]);
  });

  it('has the hours of the day and the steps of the shop', () => {
    const wheel = proposeOrderTime({}, monday('12:07:20'));

    expect(wheel.hoursOptions).toMatch(/^00,01,.*,22,23$/);
    expect(wheel.minutesOptions).toBe('00,15,30,45');
  });

  // Runs through 5 weeks, 8 waits and 6 clock times, 240 combinations in all. A proposal that
  // `canStand` refuses would be replaced as soon as it came back as a wish.
  it('offers nothing but what can stand', () => {
    const weeks = [everyDay(usual), everyDay(bar), everyDay(withBreak), everyDay(oddBreak), lateMonday];
    const waits = [0, 45, 60, 11 * 60, 13 * 60, 23 * 60, 48 * 60, 50 * 60];
    const times = ['00:20:00', '02:40:00', '09:59:30', '13:50:00', '21:10:00', '23:59:59'];
    for (const week of weeks) {
      for (const delivery_time_min_minutes of waits) {
        for (const time of times) {
          const rules = monday(time, week, { delivery_time_min_minutes });
          const { date, minDate } = proposeOrderTime({}, rules);
          // Counted in elapsed milliseconds, apart from the engine's own calendar helpers, so that
          // the check doesn't repeat their arithmetic.
          const ready = rules.now.getTime() + delivery_time_min_minutes * 60_000;

          expect(date && canStand(date, rules), `${time}, ${delivery_time_min_minutes} min`).toBe(true);
          expect(minDate).toEqual(date);
          expect(date!.getTime()).toBeGreaterThanOrEqual(ready);
        }
      }
    }
  });
});

// At 01:07 UTC Berlin's clocks have just gone from 03:00 back to 02:00. Ten minutes of waiting
// lead to 02:17, and the next step is 02:30, which exists twice that night. Setting the minutes on
// the local clock would pick the first 02:30, at 00:30 UTC, already past.
it('proposes no time in the past when the clocks are put back', () => {
  vi.stubEnv('TZ', 'Europe/Berlin');
  const aroundTheClock = everyDay(hours('00:00', '00:00'));
  // Overrides the wait directly, so the ready moment stays within the repeated hour.
  const rules = {
    ...monday('12:00:00', aroundTheClock),
    now: new Date('2024-10-27T01:07:00Z'),
    waitMinutes: 10,
  };

  // It is 02:07 for the second time.
  expect(rules.now.getHours()).toBe(2);
  expect(proposeOrderTime({}, rules).date).toEqual(new Date('2024-10-27T01:30:00Z'));
  vi.unstubAllEnvs();
});
