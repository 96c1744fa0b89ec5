/** The settings of an organisation: few and small, all held in memory. */
export const settingNames = [
  'cart',
  'last_order_payment_type',
  'token',
  'isClientBuyerLogin',
  'isFirstEnter',
  'lastDeliveryAddresses',
  'lastSalePoints',
  'isPlaceOfFormerBuyer',
  'orderBeingPaid',
  'isOrderOnItsWay',
] as const;

export type SettingName = (typeof settingNames)[number];
