import { cartState } from './cart-state/cart-state-service';
import { orderCartState } from './cart-state/order-cart-state-service';
import { orderCommentState } from './customer/order-comment-state-service';
import { orderParamsUserInfoState } from './customer/order-params-user-info-state-service';
import { orderParamsPaymentsState } from './params/order-params-payments-state-service';
import { orderSalePointState } from './place/order-sale-point-state-service';
import { modifiersState } from './products/modifiers-state-service';
import { orderState } from './table/order-state-service';
import { orderDateTimeState } from './time/order-date-time-state-service';
import { orderTypeState } from './type/order-type-state-service';

/** The stores of the order, for registration and for tests. */
export const orderStores = [
  orderState,
  orderParamsUserInfoState,
  orderTypeState,
  orderParamsPaymentsState,
  orderDateTimeState,
  orderSalePointState,
  orderCommentState,
  orderCartState,
  cartState,
  modifiersState,
];
