import type { IntervalPeriod } from '../../../core/records/cart';
import type { ShopSettings } from '../../../core/records/shop-settings';
import type { FullDeliveryTime } from '../records';

/** What applies to the time of an order. Everything the engine's rules need to know besides the guest's wish. */
export interface OrderTimeRules {
  now: Date;
  week: FullDeliveryTime;
  /** The guest chooses an interval instead of a time of day. */
  isInterval: boolean;
  /** The guest chooses a day only; with intervals, one of the `intervalDays` at least two days ahead. */
  isDayOnly: boolean;
  /** From taking an order to having it ready. */
  waitMinutes: number;
  /** When the shop begins to work on orders, counted from its opening. Before it, when negative. */
  openingMinutes: number;
  /** How long before closing a day's last order has to be ready. */
  closingMinutes: number;
  stepMinutes: number;
  /** How many days ahead a date can be chosen. */
  daysAhead: number;
  intervals: IntervalPeriod[];
  /** Weekday numbers. Sunday is 0. */
  intervalDays: number[];
}

type TimeSettings = Pick<
  ShopSettings,
  | 'delivery_type'
  | 'delivery_time_min_minutes'
  | 'creating_order_time_minutes'
  | 'min_order_time_from_outlet_work'
  | 'time_during_close_outlet'
  | 'delivery_time_step_minutes'
  | 'delivery_add_days'
>;

type Minutes = Pick<OrderTimeRules, 'waitMinutes' | 'openingMinutes' | 'closingMinutes' | 'stepMinutes'>;

export const minutesInDay = 24 * 60;
const noMinutes: Minutes = { waitMinutes: 0, openingMinutes: 0, closingMinutes: 0, stepMinutes: 0 };

/** The part of the rules that follows from the shop's settings. An interval allows for its own delays. */
export function rulesFromSettings(settings: TimeSettings, isDelivery: boolean) {
  const isInterval = settings.delivery_type === 'interval';
  return {
    isInterval,
    daysAhead: settings.delivery_add_days ?? 366,
    ...(isInterval ? noMinutes : minutesFromSettings(settings, isDelivery)),
  };
}

function minutesFromSettings(settings: TimeSettings, isDelivery: boolean): Minutes {
  return {
    waitMinutes: isDelivery
      ? (settings.delivery_time_min_minutes ?? 60)
      : (settings.creating_order_time_minutes ?? 30),
    openingMinutes: settings.min_order_time_from_outlet_work ?? -30,
    closingMinutes: settings.time_during_close_outlet ?? 30,
    stepMinutes: settings.delivery_time_step_minutes ?? 15,
  };
}
