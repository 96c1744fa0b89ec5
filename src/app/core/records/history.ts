import type { Amount, ApiReply, Id } from './common';
import type { DeliveryAddress } from './places';

/** A dish or a good in the history. */
export interface PurchaseLine {
  name: string;
  /** "weight", "piece", or another unit. */
  unit_type?: string | null;
  quantity?: Amount;
  price?: Amount;
  /** Sum of the line. */
  amount?: Amount;
  /** The platform sends the JSON text of the list. */
  images_url?: string[] | string | null;
}

interface HistoryItemBase {
  id: Id;
  status: number;
  status_name: string;
  date: string;
  order_code?: string;
  /** Number of the order in the restaurant's own system. */
  external_order_code?: string;
  payment_amount: Amount;
  write_on_bonus?: Amount;
  items_as_objects?: PurchaseLine[] | null;
}

/** "order-list": an order that was placed in the app. */
export interface OrderHistoryItem extends HistoryItemBase {
  /** An order on its way may have none yet. */
  purchase_id?: Id | null;
  delivery_date?: string | null;
  /** JSON text of an `IntervalPeriod`. */
  interval_period?: string | null;
}

/** "purchase-list": any purchase, in the app or in a venue. */
export interface PurchaseHistoryItem extends HistoryItemBase {
  /** The order of the app that it came from. */
  order_id?: Id | null;
  order_type?: number | null;
  physical_sale_point_id?: Id | null;
  physical_sale_point_name?: string | null;
  /** What was bought, in words. */
  items?: string[];
}

/** "purchase-info": a purchase with everything that was in it. */
export interface PurchaseInfo {
  purchase: PurchaseDetails;
  /** The order in the app that it came from; empty for a purchase in a venue. */
  order?: PurchaseOrder | null;
}

export interface PurchaseDetails {
  id: Id;
  status: number;
  date: string;
  items?: PurchaseItem[];
  discount?: Amount;
  write_off_bonus?: Amount;
  write_on_bonus?: Amount;
  payment_amount: Amount;
  delivery_cost?: Amount;
}

export interface PurchaseItem extends PurchaseLine {
  images?: string[] | null;
}

export interface PurchaseOrder {
  id?: Id;
  order_code?: string;
  external_order_code?: string;
  delivery_address?: Partial<DeliveryAddress> | null;
}

export interface HistoryReply<Item> extends ApiReply {
  list: Item[];
  /** Size of a page. */
  limit?: number | null;
}
