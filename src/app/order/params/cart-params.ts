import type { CutleryCounts, IntervalPeriod } from '../../core/records/cart';
import type { Id } from '../../core/records/common';
import type { OrderTimeSchedule, SalePoint } from '../../core/records/places';
import type { PaymentTypeCode } from '../../core/records/shop-settings';
import type { OrderType } from '../../core/records/order-type';

/** When the guest wants the order, instead of as soon as possible. */
export interface ChosenTime {
  date: Date;
  intervalPeriod: IntervalPeriod;
}

export interface NewCardPayment {
  /** The guest pays with a card that isn't saved yet. */
  isActive: boolean;
  /** That card is to be saved. */
  isBind: boolean;
}

/** All order choices in one record. The device keeps it with the cart. */
export interface CartParams {
  orderType: OrderType | null;
  orderSalePoint: SalePoint | null;
  deliveryAddressId: Id | null;
  deliverySalePointId: Id | null;
  deliverySalePointOrderTime: OrderTimeSchedule | null;
  name: string;
  surname: string;
  middleName: string;
  phone: string;
  comment: string;
  requiredComment: boolean;
  changeFrom: number | string | null;
  writeOffBonus: number;
  promocode: string;
  persons: number;
  cutlery: CutleryCounts;
  paymentType: PaymentTypeCode | '';
  acquiringCardId: Id | null;
  newCardPayment: NewCardPayment;
  brandId: Id | null;
  cityId: Id | null;
  chosenTime: ChosenTime | null;
}
