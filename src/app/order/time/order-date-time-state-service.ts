/*
 * Keeps the chosen order time, its limits and the intervals on offer in one NgRx feature, and
 * passes each new proposal on to the server's copy. Setters dispatch one action per field, a
 * single reducer case merges it into the state, and getters and streams read the result back.
 * `setOrderDateTime` is the main way in: it writes a proposal field by field and mirrors it last,
 * because the mirrored interval is read from the store. The delivery type and the brand's rules
 * decide whether a day with an interval or a time of day is sent.
 */
import { inject, Injectable } from '@angular/core';
import { createActionGroup, createFeature, createReducer, on, props, Store } from '@ngrx/store';
import { distinctUntilChanged, map } from 'rxjs';
import { fieldSignals } from '../../core/field-signals';
import { OrgService } from '../../core/brands/org-service';
import { CLOCK } from '../../core/platform/clock';
import type { IntervalPeriod } from '../../core/records/cart';
import type { OrderTimeSchedule } from '../../core/records/places';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderStateService } from '../table/order-state-service';
import { StatefullService } from '../state/statefull-service';
import { addDays } from './engine/calendar';
import type { OrderTimeResult } from './records';

/**
 * An empty object in `intervalPeriod` stands for no choice, while missing dates are null.
 */
interface OrderDateTimeState {
  date: Date | null;
  time: Date | null;
  intervalPeriod: IntervalPeriod;
  isNearestTime: boolean;
  /** The hours of the sale point that serves the delivery address. */
  deliverySalePointOrderTime: OrderTimeSchedule | null;
  minDate: Date | null;
  maxDate: Date | null;
  hoursOptions: string;
  minutesOptions: string;
  /** Carries no meaning of its own: each flip tells the catalogue that the guest confirmed an order time. */
  changedFlag: boolean;
  /** The order has a date. Until then its parameters count as incomplete. */
  dateHasChanged: boolean;
  /**
   * The intervals on offer for the proposed day, of which `intervalPeriod` is the chosen one.
   */
  correctIntervalPeriods: IntervalPeriod[];
}

const defaults: OrderDateTimeState = {
  date: null,
  time: null,
  intervalPeriod: {},
  isNearestTime: true,
  deliverySalePointOrderTime: null,
  minDate: null,
  maxDate: null,
  hoursOptions: '',
  minutesOptions: '',
  changedFlag: false,
  dateHasChanged: false,
  correctIntervalPeriods: [],
};

/**
 * Ties the payload of an action to a key of the state. The reducer spreads payloads straight into
 * the state, so a differently named property would land beside the field instead of in it.
 */
type Field<Name extends keyof OrderDateTimeState> = Pick<OrderDateTimeState, Name>;

/**
 * NgRx derives the creators' names from these strings: "Set MinDate" becomes `setMinDate`.
 * Rewording an event therefore renames its creator.
 */
export const orderDateTimeActions = createActionGroup({
  source: 'OrderDateTime',
  events: {
    'Set Time': props<Field<'time'>>(),
    'Set Date': props<Field<'date'>>(),
    'Set isNearestTime': props<Field<'isNearestTime'>>(),
    'Set IntervalPeriod': props<Field<'intervalPeriod'>>(),
    'Set MinDate': props<Field<'minDate'>>(),
    'Set MaxDate': props<Field<'maxDate'>>(),
    'Set HoursOptions': props<Field<'hoursOptions'>>(),
    'Set MinutesOptions': props<Field<'minutesOptions'>>(),
    'Set CorrectIntervalPeriods': props<Field<'correctIntervalPeriods'>>(),
    'Set DateHasChanged': props<Field<'dateHasChanged'>>(),
    'Set DeliverySalePointOrderTime': props<Field<'deliverySalePointOrderTime'>>(),
    'Set ChangedFlag': props<Field<'changedFlag'>>(),
  },
});

/**
 * One case serves all the setters: it drops the action's `type` and merges the rest. A new action
 * has to be added to the list, or dispatching it changes nothing. The selectors take their names
 * from the feature's name and the state's keys.
 */
export const orderDateTimeState = createFeature({
  name: 'OrderDateTimeState',
  reducer: createReducer(
    defaults,
    on(
      orderDateTimeActions.setTime,
      orderDateTimeActions.setDate,
      orderDateTimeActions.setIsNearestTime,
      orderDateTimeActions.setIntervalPeriod,
      orderDateTimeActions.setMinDate,
      orderDateTimeActions.setMaxDate,
      orderDateTimeActions.setHoursOptions,
      orderDateTimeActions.setMinutesOptions,
      orderDateTimeActions.setCorrectIntervalPeriods,
      orderDateTimeActions.setDateHasChanged,
      orderDateTimeActions.setDeliverySalePointOrderTime,
      orderDateTimeActions.setChangedFlag,
      (state, { type, ...changed }) => ({ ...state, ...changed }),
    ),
  ),
});

/**
 * When the order is wanted, and between which limits the guest may choose. A new proposal is stored whole and at once;
 * the server's copy follows by itself.
 */
@Injectable({ providedIn: 'root' })
export class OrderDateTimeStateService {
  private readonly store = inject(Store);
  private readonly clock = inject(CLOCK);
  private readonly shopSettingsStore = inject(ShopSettingsStore);
  private readonly org = inject(OrgService);
  private readonly table = inject(OrderStateService);
  private readonly statefull = inject(StatefullService);
  /**
   * One signal per field. The getters below read them, so a value that has just been dispatched is
   * there on the next line, which `mirror` relies on.
   */
  private readonly state = fieldSignals(
    this.store.selectSignal(orderDateTimeState.selectOrderDateTimeStateState),
  );

  readonly date$ = this.store.select(orderDateTimeState.selectDate);
  readonly intervalPeriod$ = this.store.select(orderDateTimeState.selectIntervalPeriod);
  /**
   * Each set stores a fresh copy of the interval, so `intervalPeriod$` emits even when the same
   * one is chosen again. Comparing the bare value keeps such repeats away from subscribers.
   * Without a chosen interval the value is undefined.
   */
  readonly startPeriod$ = this.intervalPeriod$.pipe(
    map((period) => period.start_period),
    distinctUntilChanged(),
  );
  readonly endPeriod$ = this.intervalPeriod$.pipe(
    map((period) => period.end_period),
    distinctUntilChanged(),
  );
  readonly deliverySalePointOrderTime$ = this.store.select(
    orderDateTimeState.selectDeliverySalePointOrderTime,
  );
  readonly changedFlag$ = this.store.select(orderDateTimeState.selectChangedFlag);

  get date() {
    return this.state.date();
  }

  get time() {
    return this.state.time();
  }

  get intervalPeriod() {
    return this.state.intervalPeriod();
  }

  get isNearestTime() {
    return this.state.isNearestTime();
  }

  get minDate() {
    return this.state.minDate();
  }

  get maxDate() {
    return this.state.maxDate();
  }

  get hoursOptions() {
    return this.state.hoursOptions();
  }

  get minutesOptions() {
    return this.state.minutesOptions();
  }

  get dateHasChanged() {
    return this.state.dateHasChanged();
  }

  get correctIntervalPeriods() {
    return this.state.correctIntervalPeriods();
  }

  get changedFlag() {
    return this.state.changedFlag();
  }

  get deliverySalePointOrderTime() {
    return this.state.deliverySalePointOrderTime();
  }

  setTime(time: Date | null) {
    this.store.dispatch(orderDateTimeActions.setTime({ time }));
  }

  setDate(date: Date | null) {
    this.store.dispatch(orderDateTimeActions.setDate({ date }));
  }

  setIsNearestTime(isNearestTime: boolean) {
    this.store.dispatch(orderDateTimeActions.setIsNearestTime({ isNearestTime }));
  }

  setMinDate(minDate: Date | null) {
    this.store.dispatch(orderDateTimeActions.setMinDate({ minDate }));
  }

  setMaxDate(maxDate: Date | null) {
    this.store.dispatch(orderDateTimeActions.setMaxDate({ maxDate }));
  }

  setHoursOptions(hoursOptions: string) {
    this.store.dispatch(orderDateTimeActions.setHoursOptions({ hoursOptions }));
  }

  setMinutesOptions(minutesOptions: string) {
    this.store.dispatch(orderDateTimeActions.setMinutesOptions({ minutesOptions }));
  }

  setDateHasChanged(dateHasChanged: boolean) {
    this.store.dispatch(orderDateTimeActions.setDateHasChanged({ dateHasChanged }));
  }

  setDeliverySalePointOrderTime(deliverySalePointOrderTime: OrderTimeSchedule | null) {
    this.store.dispatch(orderDateTimeActions.setDeliverySalePointOrderTime({ deliverySalePointOrderTime }));
  }

  /**
   * To signal anything the caller must pass the opposite of the current value, since
   * `changedFlag$` doesn't emit when the flag stays the same.
   */
  setChangedFlag(changedFlag: boolean) {
    this.store.dispatch(orderDateTimeActions.setChangedFlag({ changedFlag }));
  }

  /** An empty interval changes nothing: `clearIntervalPeriod` takes one away. */
  setIntervalPeriod(intervalPeriod?: IntervalPeriod | null) {
    // Covers null, undefined and an object without keys alike.
    if (!intervalPeriod || !Object.keys(intervalPeriod).length) return;
    this.store.dispatch(
      orderDateTimeActions.setIntervalPeriod({ intervalPeriod: copyPeriod(intervalPeriod) }),
    );
  }

  clearIntervalPeriod() {
    // Dispatches directly, because `setIntervalPeriod` would ignore the empty object.
    this.store.dispatch(orderDateTimeActions.setIntervalPeriod({ intervalPeriod: {} }));
  }

  setCorrectIntervalPeriods(periods: IntervalPeriod[]) {
    const correctIntervalPeriods = periods.map(copyPeriod);
    this.store.dispatch(orderDateTimeActions.setCorrectIntervalPeriods({ correctIntervalPeriods }));
  }

  /** Where guests choose only a day and an interval, the first one lies two days ahead. */
  getMinDate(date: Date | null): Date | null {
    // When both conditions hold, the given date is disregarded, even if it is null: at noon on 4
    // March the first day is 6 March at noon.
    return this.isInterval && this.org.rules.ordersForDays ? addDays(this.clock(), 2) : date;
  }

  setOrderDateTime(result: OrderTimeResult | null) {
    // Without a result the stored proposal stays untouched and nothing is mirrored.
    if (!result) return;
    // Each call dispatches on its own, so a subscriber of `date$` can run while the interval and
    // the limits are still those of the previous proposal.
    this.setDate(result.date);
    this.setTime(result.time);
    this.setIsNearestTime(result.isNearestTime);
    // The list on offer decides, not the period itself: an empty period passed to the setter would
    // leave the former choice standing.
    if (result.intervalPeriods.length) this.setIntervalPeriod(result.intervalPeriod);
    else this.clearIntervalPeriod();
    this.setMinDate(this.getMinDate(result.minDate));
    this.setMaxDate(result.maxDate);
    this.setHoursOptions(result.hoursOptions);
    this.setMinutesOptions(result.minutesOptions);
    this.setCorrectIntervalPeriods(result.intervalPeriods);
    this.setDateHasChanged(!!result.date);
    // Has to come after the interval is stored, since `mirror` takes it from the state and not
    // from the result.
    this.mirror(result);
  }

  /** Date, interval and offered intervals stay: the next proposal replaces them. */
  clearState() {
    // The time stays as well, and nothing is mirrored, so the server's copy keeps the last
    // proposal.
    this.setIsNearestTime(true);
    this.setDateHasChanged(false);
    this.setMinDate(null);
    this.setMaxDate(null);
    this.setHoursOptions('');
    this.setMinutesOptions('');
  }

  private get isInterval(): boolean {
    // Read anew on each use, so a changed delivery type takes effect with the next proposal.
    return this.shopSettingsStore.delivery_type === 'interval';
  }

  private mirror({ date, isNearestTime }: OrderTimeResult) {
    const { start_period, end_period, id } = this.intervalPeriod;
    // While a mobile order is active, a time of day is sent even where the shop works with
    // intervals.
    const isInterval = this.isInterval && !this.table.getIsMobileOrderActive();
    // At most one of interval and date is filled, and without a date both are null, which also
    // clears an earlier value. The date is UTC cut to 19 characters: 06:05:00.250Z on 5 March 2024
    // becomes "2024-03-05T06:05:00". The zone mark is lost, so whoever reads it must know that it
    // is UTC.
    this.statefull.set({
      delivery_interval:
        isInterval && date ? { start_period, end_period, actual_day: date.getTime(), id } : null,
      delivery_date: isInterval || !date ? null : date.toISOString().slice(0, 19),
      is_nearest_delivery_time: isNearestTime,
    });
  }
}

/** Intervals come with more than the store promises. */
function copyPeriod(period: IntervalPeriod): IntervalPeriod {
  // Picks the six known fields and drops whatever else came along; a field that is missing ends up
  // undefined. The store thus holds its own object, apart from the caller's.
  const { start_period, end_period, id, is_active, next_day, next_period } = period;
  return { start_period, end_period, id, is_active, next_day, next_period };
}
