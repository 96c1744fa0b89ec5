/** How a history speaks: the page of purchases, the profile and single brands each have words of their own. */
export interface HistoryStyle {
  /** It begins with the orders of the app and not with everything that was bought. */
  ordersFirst?: boolean;
  /** Each price has two decimals, and a single piece no count. */
  exactPrices?: boolean;
  words: (text: (key: string) => string) => HistoryWords;
}

export interface HistoryWords {
  nothingYet: string;
  /** Before the number of an order. */
  order: string;
  deliveryTime: string;
  status: string;
  bonuses: string;
  /** Below what was bought without an order in the app. */
  bought?: string;
}

export const styleOfPage: HistoryStyle = {
  words: (text) => ({
    nothingYet: text('myPurchases.noOrdersMessage'),
    order: text('myPurchases.list.deliveryNumberLabel'),
    deliveryTime: text('myPurchases.list.deliveryTimeLabel'),
    status: text('myPurchases.list.orderStatusLabel'),
    bonuses: text('myPurchases.list.bonusesAddedLabel'),
  }),
};

export const styleOfProfile: HistoryStyle = {
  words: (text) => ({
    nothingYet: text('profile.purchasesInfo.noOrdersMessage'),
    order: `${text('profile.purchasesInfo.orderNumberLabel')} №:`,
    deliveryTime: text('profile.purchasesInfo.estimateDeliveryTimeLabel'),
    status: `${text('profile.purchasesInfo.orderStatusTitle')}:`,
    bonuses: text('profile.balance.bonusesLabel'),
  }),
};
