import type { OrderTypeFlag } from '../../core/records/order-type';

/** How the shop's payment groups call an order type. A booking is in none of them. */
export const OrderTypeValue = {
  isDelivery: 'delivery',
  isTakeAway: 'takeaway',
  isOrderInShop: 'in_institution',
  isPreorder: 'preorder',
} as const satisfies Record<OrderTypeFlag, string>;

/** The text over the row that shows where the order goes. */
export const OrderTypeAddressLabelKey: Record<OrderTypeFlag, string> = {
  isDelivery: 'modal.orderParams.deliveryAddressLabel',
  isTakeAway: 'modal.orderParams.takeawayAddressLabel',
  isPreorder: 'modal.orderParams.preorderAddressLabel',
  isOrderInShop: 'modal.orderParams.inShopAddressLabel',
};

/** A type that isn't here, such as a booking, is called by its own `name`. */
export const OrderTypeTitleKey: Record<OrderTypeFlag | 'noType', string> = {
  noType: 'order.type.noType',
  isPreorder: 'order.type.preorder',
  isDelivery: 'order.type.delivery',
  isTakeAway: 'order.type.takeaway',
  isOrderInShop: 'order.type.inShop',
};
