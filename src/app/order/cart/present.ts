import type { Id } from '../../core/records/common';

/** Where a present can be had: 0 in an order or at a sale point, 1 only in an order, 2 only at a sale point. */
export type PresentRealizationChannel = 0 | 1 | 2;

export interface Present {
  id: Id;
  /** Equal to that of the product in the cart. */
  external_id: string;
  name?: string;
  images_url: string[];
  physical_sale_point_ids: string[];
  realization_channel: PresentRealizationChannel;
  expire_at?: string;
}

/** The sale points where the present that the guest looks at can be had. All null when there is none. */
export interface PresentSalePointFilter {
  id: Id | null;
  external_id: string | null;
  physical_sale_point_ids: string[] | null;
}
