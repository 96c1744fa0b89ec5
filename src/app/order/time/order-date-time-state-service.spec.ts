/*
 * Exercises the service through its public setters and getters, with the clock fixed and the
 * server's copy replaced by a list that records what would be sent. The cases follow a proposal
 * into the store and out to that list, for a time of day and for an interval, and then look at
 * what clearing leaves behind.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { OrgService } from '../../core/brands/org-service';
import { CLOCK } from '../../core/platform/clock';
import type { IntervalPeriod, StatefullItems } from '../../core/records/cart';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { StatefullService } from '../state/statefull-service';
import { OrderDateTimeStateService } from './order-date-time-state-service';
import type { OrderTimeResult } from './records';

const interval: IntervalPeriod = { id: 7, start_period: 'from', end_period: 'till', is_active: true };
/**
 * The date carries 250 milliseconds on purpose: the mirrored text must end at the seconds.
 */
const proposal: OrderTimeResult = {
  date: new Date('2024-03-05T06:05:00.250Z'),
  time: new Date('2024-03-05T05:00:00Z'),
  minDate: new Date('2024-03-05T06:00:00Z'),
  maxDate: new Date('2024-04-05T06:00:00Z'),
  hoursOptions: '00,01',
  minutesOptions: '00,30',
  isNearestTime: true,
  intervalPeriod: {},
  intervalPeriods: [],
};
const withInterval = {
  ...proposal,
  intervalPeriod: interval,
  intervalPeriods: [interval],
  isNearestTime: false,
};

describe('OrderDateTimeStateService', () => {
  const now = new Date('2024-03-04T12:07:20');
  // The service receives this very object, so a test can switch `ordersForDays` after the service
  // has been created; `beforeEach` puts it back.
  const rules = { ordersForDays: false };
  let mirrored: StatefullItems[];
  let settings: ShopSettingsStore;
  let dateTime: OrderDateTimeStateService;

  beforeEach(() => {
    mirrored = [];
    rules.ordersForDays = false;
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: CLOCK, useValue: () => now },
        { provide: StatefullService, useValue: { set: (items: StatefullItems) => mirrored.push(items) } },
        { provide: OrgService, useValue: { rules } },
      ],
    });
    settings = TestBed.inject(ShopSettingsStore);
    dateTime = TestBed.inject(OrderDateTimeStateService);
  });

  it('stores a proposal whole before the server knows of it', () => {
    dateTime.setOrderDateTime(proposal);

    const { date, time, minDate, maxDate, hoursOptions, minutesOptions, isNearestTime } = proposal;
    expect(dateTime).toMatchObject({
      date,
      time,
      minDate,
      maxDate,
      hoursOptions,
      minutesOptions,
      isNearestTime,
    });
    expect(dateTime.dateHasChanged).toBe(true);
  });

  it('mirrors a time of day in UTC', () => {
    dateTime.setOrderDateTime(proposal);

    expect(mirrored).toEqual([
      { delivery_interval: null, delivery_date: '2024-03-05T06:05:00', is_nearest_delivery_time: true },
    ]);
  });

  it('mirrors an interval with its day', () => {
    // The delivery type decides which of the two mirrored fields is filled: the day now travels in
    // milliseconds inside the interval, and `delivery_date` stays null.
    settings.setDeliveryType('interval');
    dateTime.setOrderDateTime(withInterval);

    expect(mirrored).toEqual([
      {
        delivery_interval: { start_period: 'from', end_period: 'till', actual_day: +proposal.date!, id: 7 },
        delivery_date: null,
        is_nearest_delivery_time: false,
      },
    ]);
  });

  it('forgets the chosen interval when none is on offer any more', () => {
    dateTime.setOrderDateTime(withInterval);
    // The second proposal offers no intervals. Its empty `intervalPeriod` alone would leave the
    // old choice in place, so the service has to clear it explicitly.
    dateTime.setOrderDateTime(proposal);

    expect(dateTime.intervalPeriod).toEqual({});
  });

  it('has no date, and an incomplete order, when there is no day to serve it on', () => {
    dateTime.setOrderDateTime(proposal);
    dateTime.setOrderDateTime({ ...proposal, date: null, minDate: null, maxDate: null });

    expect(dateTime.date).toBeNull();
    expect(dateTime.dateHasChanged).toBe(false);
    // The second proposal is mirrored as well, so the server's copy loses the earlier date.
    expect(mirrored.at(-1)).toMatchObject({ delivery_interval: null, delivery_date: null });
  });

  // Both conditions are needed. With `ordersForDays` alone the proposal's own limit stays; once
  // the delivery type is an interval too, 4 March 12:07:20 becomes 6 March at the same hour.
  it('sets the first day to two days from now where only a day and an interval are chosen', () => {
    rules.ordersForDays = true;
    dateTime.setOrderDateTime(proposal);
    expect(dateTime.minDate).toEqual(proposal.minDate);

    settings.setDeliveryType('interval');
    dateTime.setOrderDateTime(withInterval);
    expect(dateTime.minDate).toEqual(new Date('2024-03-06T12:07:20'));
  });

  it('keeps the chosen interval when an empty one is set', () => {
    dateTime.setIntervalPeriod(interval);
    dateTime.setIntervalPeriod({});
    // The stored copy also has `next_day` and `next_period` as undefined keys, which `toEqual`
    // overlooks and `toStrictEqual` would not.
    expect(dateTime.intervalPeriod).toEqual(interval);

    dateTime.clearIntervalPeriod();
    expect(dateTime.intervalPeriod).toEqual({});
  });

  it('keeps date and interval when the limits are cleared', () => {
    dateTime.setOrderDateTime(withInterval);
    // The proposal had set `isNearestTime` to false, so the true below comes from the clearing.
    dateTime.clearState();

    expect(dateTime.date).toEqual(proposal.date);
    expect(dateTime.intervalPeriod).toEqual(interval);
    expect(dateTime).toMatchObject({
      isNearestTime: true,
      dateHasChanged: false,
      minDate: null,
      hoursOptions: '',
    });
  });
});
