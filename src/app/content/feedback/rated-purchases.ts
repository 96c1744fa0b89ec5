/*
 * Sorts purchases into the types of a review and tells which types a shop offers, so that
 * suggestions can be matched to them.
 */
import type { PurchaseHistoryItem } from '../../core/records/history';
import { OrderType } from '../../core/records/order-type';

/** What a review is about: a visit, or an order. */
export type FeedbackType = 'restaurant' | 'takeAway' | 'delivery';

export function typeOf({ order_type }: PurchaseHistoryItem): FeedbackType | undefined {
  // Has to come before the conversions, since Number(null) is 0 and not a missing type.
  if (order_type == null) return 'restaurant';
  if (Number(order_type) === OrderType.TYPE_DELIVERY) return 'delivery';
  return Number(order_type) === OrderType.TYPE_TAKE_AWAY ? 'takeAway' : undefined;
}

interface Shop {
  is_individual_delivery_payment: boolean;
  is_take_away_enabled: boolean;
  is_delivery_enabled: boolean;
  delivery_payment_groups: readonly { delivery?: boolean; takeaway?: boolean }[];
}

/**
 * A visit comes first and is offered by every shop. With individual payments, one group that
 * allows an order type is enough to offer it.
 */
export function offeredTypes(shop: Shop): FeedbackType[] {
  const groups = shop.delivery_payment_groups;
  const orders: (FeedbackType | false)[] = shop.is_individual_delivery_payment
    ? [
        groups.some(({ delivery }) => delivery) && 'delivery',
        groups.some(({ takeaway }) => takeaway) && 'takeAway',
      ]
    : [shop.is_take_away_enabled && 'takeAway', shop.is_delivery_enabled && 'delivery'];
  return ['restaurant', ...orders.filter((type) => type !== false)];
}
