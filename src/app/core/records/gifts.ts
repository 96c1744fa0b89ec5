import type { ApiReply, Id } from './common';

/** Where a present can be had: 0 in an order or at a sale point, 1 only in an order, 2 only at a sale point. */
export type PresentRealizationChannel = 0 | 1 | 2;

/** A present of the guest, as "gift-list" delivers it. */
export interface GiftRecord {
  id: Id;
  /** Equal to that of the product that is given. */
  external_id: string;
  name?: string;
  /** JSON text of a list of addresses. */
  images_url?: string | null;
  /** "{12,15}", or "{}" for every sale point. */
  physical_sale_point_ids?: string | null;
  realization_channel: PresentRealizationChannel;
  expire_at?: string;
}

export interface GiftListReply extends ApiReply {
  list: GiftRecord[];
}

/** A present as the app shows it. */
export interface Present extends Omit<GiftRecord, 'images_url' | 'physical_sale_point_ids'> {
  /** One empty text when there is no picture. */
  images_url: string[];
  /** One empty text when every sale point gives the present. */
  physical_sale_point_ids: string[];
}
