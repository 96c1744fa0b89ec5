import type { Amount, ApiReply, Id } from './common';
import type { KitChoice, ModifierAmounts, ProductRecord, WhereAdded } from './catalog';
import type { SliderBlock } from './main-page';
import type { PaymentTypeCode } from './shop-settings';

export interface CutleryCounts {
  spoon: number;
  fork: number;
  knife: number;
  sticks: number;
}

/** When a delivery interval starts or ends: a date-time text, or an instant in milliseconds. */
export type PeriodEnd = string | number;

/** A delivery interval. Of its two ends only the local time of day counts. */
export interface IntervalPeriod {
  id?: Id;
  start_period?: PeriodEnd;
  end_period?: PeriodEnd;
  is_active?: boolean;
  /** The interval that follows, and how many days later it comes. */
  next_period?: Id | null;
  next_day?: Amount | null;
}

/** The intervals on offer as the platform counts them: a day such as "2024-05-03" with its hours ("10:30"). */
export type DeliveryIntervals = Record<string, { id: Id; start: string; end: string }[]>;

/** One line of a cart, as sent. */
export interface CalcCartItem {
  id: string;
  count: number;
  feature_id: string;
  is_promotional?: boolean;
  modifiers?: ModifierAmounts;
  kit?: KitChoice;
  where_added?: WhereAdded;
  recommend_slider_id?: Id;
}

/** "fix": exactly this many bonuses; "max": as many as the rules allow. */
export type WriteOffType = 'fix' | 'max';

export interface OrderRequestParams {
  order_time: string | null;
  physical_sale_point_id: Id | null;
}

export interface CalcCartRequest extends OrderRequestParams {
  delivery_type: null;
  delivery_address_id: null;
  items: CalcCartItem[];
  writeOffType: WriteOffType;
  writeOffBonus: number;
  promocodeText: string;
  delivery_date: string | null;
  is_nearest_delivery_time: boolean;
  brand_id: Id | null;
}

export interface CalcedCartLine {
  product?: ProductRecord;
  amount: Amount;
  count?: Amount | null;
}

export interface CalcedCart {
  items: CalcedCartLine[];
  buyer_name: string;
  buyer_phone: string;
  purchaseAmount: number;
  paymentAmount: number;
  discountTesmaro: Amount;
  writeOffBonus: Amount;
  maxWriteOffBonus: number;
  errorMessages: string[];
  warningMessages: string[];
  canOrder: boolean;
  blocks: CartRecommendation[];
}

/** Products that the platform recommends with a cart, or pictures of them alone. */
export type CartRecommendation = Omit<SliderBlock, 'type'>;

export type CalcCartReply = ApiReply & CalcedCart;

export interface PlaceOrderRequest {
  phone: string;
  name: string;
  surname: string;
  middle_name: string;
  date: string | null;
  comment: string;
  changeFrom: number | string | null;
  payment_type: PaymentTypeCode | '';
  writeOffType: WriteOffType;
  write_off_bonus: number;
  promocodeText: string;
  items: CalcCartItem[];
  delivery_type: string;
  interval_period: IntervalPeriod;
  persons: number;
  cutlery: CutleryCounts | null;
  is_nearest_delivery_time: boolean;
  brand_id: Id | null;
  order_time: OrderRequestParams;
  allowCardBinding: boolean;
  card_id?: Id;
  physical_sale_point_id: Id | null;
}

/** Dishes for the open order of a table. */
export interface EditOrderRequest extends PlaceOrderRequest {
  order_id: Id;
  order_type?: number;
}

export interface PlaceOrderReply extends ApiReply {
  order_id: Id;
  order_code?: string;
  external_order_code?: string;
  discount_tesmaro?: Amount;
  /** Date and time with a blank between them, local time of the venue. */
  shipping_date?: string;
  interval_period?: IntervalPeriod | null;
  payment_amount?: Amount;
  write_off_bonus?: Amount;
  continue_payment?: boolean;
  payment_url?: string;
  payment_id?: Id;
  error?: string;
}

/** A placed order, as the guest is shown it. */
export interface PlacedOrder extends Omit<PlaceOrderReply, 'shipping_date'> {
  shipping_date?: Date;
}

/** The order choices that the server keeps for a buyer. */
export interface StatefullItems {
  type?: string | null;
  address_id?: Id | null;
  takeaway_physical_sale_point_id?: Id | null;
  delivery_interval?: {
    start_period?: PeriodEnd;
    end_period?: PeriodEnd;
    actual_day: number;
    id?: Id;
  } | null;
  delivery_date?: string | null;
  is_nearest_delivery_time?: boolean;
  brand_id?: Id | null;
  city_id?: Id | null;
  showcase_id?: Id | null;
}
