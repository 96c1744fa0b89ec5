import type { IntervalPeriod } from '../../core/records/cart';
import type { DayKey } from '../../core/records/places';

/** From when until when orders are served: "09:30:00" to "21:00:59". Without a text the day is open at that end. */
export interface DeliveryHours {
  delivery_time_from?: string | null;
  delivery_time_till?: string | null;
}

/** The hours of a day; with a break in them, its parts as well. */
export interface DeliveryDay extends DeliveryHours {
  delivery_time_parts?: false | DeliveryHours[];
}

/** The hours of every weekday. Nothing is served on a day that is missing or null. */
export type FullDeliveryTime = Partial<Record<DayKey, DeliveryDay | null>>;

export interface OrderTimeRequest {
  date?: Date | null;
  time?: Date | null;
  isDelivery?: boolean;
  isNearestTime?: boolean;
  intervalPeriod?: IntervalPeriod;
  /** Ask the platform again for the intervals, where a brand takes them from there. */
  shouldGetRemoteData?: boolean;
}

/** A proposal for the order's time. Without a date there is no day on which the order could be served. */
export interface OrderTimeResult {
  date: Date | null;
  time: Date | null;
  minDate: Date | null;
  maxDate: Date | null;
  /** Two-digit values joined by commas, as the time wheel takes them. */
  hoursOptions: string;
  minutesOptions: string;
  isNearestTime: boolean;
  intervalPeriod: IntervalPeriod;
  /** The intervals on offer for the date. */
  intervalPeriods: IntervalPeriod[];
}

/** What the guest chose in the time picker. */
export interface OrderTimeChange {
  date: Date;
  isNearestTime: boolean;
  intervalPeriod: IntervalPeriod;
}
