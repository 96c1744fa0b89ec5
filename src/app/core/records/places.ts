import type { Amount, ApiReply, Id } from './common';

export type DayKey = 'mon' | 'tue' | 'wed' | 'thu' | 'fri' | 'sat' | 'sun';

/** One two-digit text ("09"), "--" where nothing is set, or a list of them where a day has several periods. */
export type DayTimes = Partial<Record<DayKey, string | string[]>>;

export interface OrderTimeSchedule {
  /** A day that is there, whatever its value, is a working day. */
  in_work: Partial<Record<DayKey, unknown>>;
  time_start_hours: DayTimes;
  time_start_minutes: DayTimes;
  time_end_hours: DayTimes;
  time_end_minutes: DayTimes;
}

export interface WorkingTimeToday {
  period: string;
  shortPeriod: string;
  is_all_day: boolean;
  working_today: boolean;
  available_hours: boolean;
}

export interface SalePoint {
  id: Id;
  name: string;
  address_street?: string;
  short_description?: string;
  mobile_app_description?: string;
  phone_number?: string;
  latitude?: Amount;
  longitude?: Amount;
  address_coord?: string;
  brand_logo?: string;
  mobile_app_content_items?: SalePointContent[];
  /** An object, or its JSON text. */
  order_time?: OrderTimeSchedule | string;
  order_time_additional?: OrderTimeSchedule | string | null;
  order_types_payment?: { delivery?: boolean; takeaway?: boolean; preorder?: boolean };
  /** A list of rings, or the JSON text of the JSON text of a single one. */
  delivery_zone?: string | ZonePoint[][];
  delivery_zones?: { name: string; coordinates: ZonePoint[] }[] | null;
  organization_brand_ids?: string;
  /** Metres from the device, set by the app. */
  distance?: number;
  /** Set by the app. */
  working_time_today?: WorkingTimeToday;
}

/** A corner of a delivery zone. One that lacks a coordinate doesn't count. */
export interface ZonePoint {
  latitude?: number;
  longitude?: number;
}

export interface SalePointContent {
  id: Id;
  content_title?: string;
  content_text?: string;
  content_style?: string;
  content_images?: string;
  content_images_preview?: string;
  video_url?: string;
  image_ratio?: number;
}

export interface SalePointListReply extends ApiReply {
  sale_point_list?: SalePoint[];
}

export interface DeliveryAddress {
  id: Id;
  city?: string;
  street?: string;
  house?: string;
  building?: string;
  bld?: string;
  str?: string;
  apartment?: string;
  porch?: string;
  level?: string;
  door_phone?: string;
}

export interface AddressListReply extends ApiReply {
  list: DeliveryAddress[];
}

export interface NearestSalePointReply extends ApiReply {
  result?: Pick<SalePoint, 'id' | 'order_time' | 'order_time_additional'> | null;
}
