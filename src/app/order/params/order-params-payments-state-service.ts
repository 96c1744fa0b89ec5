import { inject, Injectable } from '@angular/core';
import { createActionGroup, createFeature, createReducer, on, props, Store } from '@ngrx/store';
import type { PaymentTypeCode } from '../../core/records/shop-settings';
import type { OrderType } from '../../core/records/order-type';

/** The code of an order type, and how the guest paid for it last: `{ 10: '200' }`. */
type LastPayment = Record<string, PaymentTypeCode>;

interface OrderParamsPaymentsState {
  /** One record for each order type, the latest at the end. */
  paymentTypes: LastPayment[];
}

export const orderParamsPaymentsActions = createActionGroup({
  source: 'OrderParamsPayments',
  events: { 'Set New Payment Type': props<{ newPaymentType: LastPayment }>() },
});

const defaults: OrderParamsPaymentsState = { paymentTypes: [] };

export const orderParamsPaymentsState = createFeature({
  name: 'OrderParamsPaymentsState',
  reducer: createReducer(
    defaults,
    on(orderParamsPaymentsActions.setNewPaymentType, ({ paymentTypes }, { newPaymentType }) => {
      const [orderType] = Object.keys(newPaymentType);
      const others = paymentTypes.filter((payment) => !(orderType in payment));
      return { paymentTypes: [...others, newPaymentType] };
    }),
  ),
});

/** Remembers until the app ends how the guest pays for each order type. */
@Injectable({ providedIn: 'root' })
export class OrderParamsPaymentsStateService {
  private readonly store = inject(Store);
  private readonly paymentTypes = this.store.selectSignal(orderParamsPaymentsState.selectPaymentTypes);

  setNewPaymentType({ code }: OrderType, paymentType: PaymentTypeCode) {
    const newPaymentType = { [String(code)]: paymentType };
    this.store.dispatch(orderParamsPaymentsActions.setNewPaymentType({ newPaymentType }));
  }

  getLastUsedPaymentType(orderTypeCode: number | undefined): PaymentTypeCode | null {
    const key = String(orderTypeCode);
    return this.paymentTypes().find((payment) => key in payment)?.[key] ?? null;
  }
}
