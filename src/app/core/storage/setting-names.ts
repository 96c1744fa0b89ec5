/** They tell of the buyer, and go with a logout. */
export const settingsOfBuyer = [
  'cart',
  'lastDeliveryAddresses',
  'lastSalePoints',
  'orderBeingPaid',
  'isOrderOnItsWay',
] as const;

/** The settings of an organisation: few and small, all held in memory. */
export const settingNames = [
  ...settingsOfBuyer,
  'last_order_payment_type',
  'token',
  'isClientBuyerLogin',
  'isFirstEnter',
  'isPlaceOfFormerBuyer',
] as const;

export type SettingName = (typeof settingNames)[number];
