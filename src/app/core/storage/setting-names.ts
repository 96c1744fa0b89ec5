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
  'token',
  'isClientBuyerLogin',
  'isPlaceOfFormerBuyer',
] as const;

export type SettingName = (typeof settingNames)[number];

/** Only older versions have written and read them. */
export const formerSettingNames = ['last_order_payment_type', 'isFirstEnter'] as const;
