/** The keys of the texts in which the checkout page and the sheet differ: the platform words them one by one. */
export interface OrderRowTexts {
  /**
   * Stands before a single time, as "в" in "20.12.2026 в 14:30"; timeFrom and timeTill enclose an
   * interval instead.
   */
  timeIn: string;
  timeFrom: string;
  timeTill: string;
  readyDuringOpeningHours: string;
  /**
   * Used by DayOrderNote when there is no time to show.
   */
  readySoon: string;
  paymentMethod: string;
  changeFrom: string;
  changePlaceholder: string;
  /**
   * Stands in for the card's title when none is found and the cards are no longer awaited.
   */
  anotherCard: string;
}

/**
 * The values are keys, to be looked up before display. The declared type makes both sets complete:
 * a field added to the interface must be filled in here and below.
 */
export const pageRowTexts: OrderRowTexts = {
  timeIn: 'shop.order.time.separator',
  timeFrom: 'shop.order.time.fromPeriod',
  timeTill: 'shop.order.time.toPeriod',
  readyDuringOpeningHours: 'shop.order.takeOrder.inWorkingTimeMessage',
  readySoon: 'shop.order.takeOrder.readyInMessage',
  paymentMethod: 'shop.order.payments.methodLabel',
  changeFrom: 'shop.order.payments.changeFromLabel',
  changePlaceholder: 'shop.order.payments.changeInputPlaceholder',
  anotherCard: 'shop.order.payments.anotherCardLabel',
};

export const sheetRowTexts: OrderRowTexts = {
  timeIn: 'global.inLabel',
  timeFrom: 'global.fromLabelVar1',
  timeTill: 'global.toLabel',
  readyDuringOpeningHours: 'modal.orderParams.intervalDeliveryMessage',
  readySoon: 'modal.orderParams.inTimeDeliveryMessage',
  paymentMethod: 'modal.orderParams.paymentMethodLabel',
  changeFrom: 'modal.orderParams.changeFormLabel',
  changePlaceholder: 'modal.orderParams.changeFormPlaceholder',
  anotherCard: 'modal.orderParams.anotherCardLabel',
};
