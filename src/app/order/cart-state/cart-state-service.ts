import { inject, Injectable } from '@angular/core';
import { createActionGroup, createFeature, createReducer, on, props, Store } from '@ngrx/store';
import { fieldSignals } from '../../core/field-signals';
import { amountOf } from '../../core/formatting/hundredths';
import type { CalcedCart } from '../../core/records/cart';
import type { Id } from '../../core/records/common';
import type { PaymentTypeCode } from '../../core/records/shop-settings';
import type { NewCardPayment } from '../params/cart-params';
import { cartCalculated } from './cart-calculated';

interface CartState {
  paymentType: PaymentTypeCode | '';
  /** The guest has chosen the payment type; automatic choices leave it alone. */
  paymentTypeChanged: boolean;
  /** The note that the guest pays cash with. */
  changeFrom: number | string | null;
  writeOffBonus: number;
  promocode: string;
  /** A calculation of the cart is running, or the last one has to be made anew: no sum is final. */
  loading: boolean;
  /** An order is being placed. */
  loadingOrder: boolean;
  acquiringCardId: Id | null;
  /** The guest has chosen the card. */
  acquiringCardChanged: boolean;
  /** The last calculation; empty while there is none. */
  calcedCart: Partial<CalcedCart>;
  /** Showcase and action of the shop button that was pressed last. */
  showCaseIdFromBtn: Id | null;
  actionFromBtn: string;
  newCardPayment: NewCardPayment;
}

export const cartActions = createActionGroup({
  source: 'Cart',
  events: {
    'Set Payment Type': props<Pick<CartState, 'paymentType' | 'paymentTypeChanged'>>(),
    'Set Change From': props<Pick<CartState, 'changeFrom'>>(),
    'Set Acquiring Card Id': props<Pick<CartState, 'acquiringCardId'>>(),
    'Set Acquiring Card Changed': props<Pick<CartState, 'acquiringCardChanged'>>(),
    'Set Write Off Bonus': props<Pick<CartState, 'writeOffBonus'>>(),
    'Set Loading': props<Pick<CartState, 'loading'>>(),
    'Set Loading Order': props<Pick<CartState, 'loadingOrder'>>(),
    'Set Show Case Id From Btn': props<Pick<CartState, 'showCaseIdFromBtn'>>(),
    'Set Action From Btn': props<Pick<CartState, 'actionFromBtn'>>(),
    'Set Promocode': props<Pick<CartState, 'promocode'>>(),
    'Set Calced Cart': props<Pick<CartState, 'calcedCart'>>(),
    'Set New Card Payment Is Bind': props<Pick<NewCardPayment, 'isBind'>>(),
    'Set New Card Payment Is Active': props<Pick<NewCardPayment, 'isActive'>>(),
  },
});

const defaults: CartState = {
  paymentType: '',
  paymentTypeChanged: false,
  changeFrom: null,
  writeOffBonus: 0,
  promocode: '',
  loading: false,
  loadingOrder: false,
  acquiringCardId: null,
  acquiringCardChanged: false,
  calcedCart: {},
  showCaseIdFromBtn: '',
  actionFromBtn: '',
  newCardPayment: { isActive: false, isBind: true },
};

export const cartState = createFeature({
  name: 'CartState',
  reducer: createReducer(
    defaults,
    on(cartActions.setPaymentType, (state, { paymentType, paymentTypeChanged }) => ({
      ...state,
      paymentType,
      // None is no choice.
      paymentTypeChanged: !!paymentType && (state.paymentTypeChanged || paymentTypeChanged),
    })),
    on(
      cartActions.setChangeFrom,
      cartActions.setAcquiringCardId,
      cartActions.setAcquiringCardChanged,
      cartActions.setWriteOffBonus,
      cartActions.setLoading,
      cartActions.setLoadingOrder,
      cartActions.setShowCaseIdFromBtn,
      cartActions.setActionFromBtn,
      cartActions.setPromocode,
      cartActions.setCalcedCart,
      (state, { type, ...field }) => ({ ...state, ...field }),
    ),
    on(cartCalculated, (state, { calcedCart, isFinal }) => ({
      ...state,
      calcedCart,
      loading: !isFinal,
      // When the platform takes fewer than it was asked for, the guest reads so: no more are asked for from then on.
      writeOffBonus: Math.min(state.writeOffBonus, amountOf(calcedCart.writeOffBonus) || state.writeOffBonus),
    })),
    on(
      cartActions.setNewCardPaymentIsBind,
      cartActions.setNewCardPaymentIsActive,
      (state, { type, ...field }) => ({ ...state, newCardPayment: { ...state.newCardPayment, ...field } }),
    ),
  ),
});

/** What the guest chooses at the cart and the checkout, and the last calculation of the cart. */
@Injectable({ providedIn: 'root' })
export class CartStateService {
  private readonly store = inject(Store);
  private readonly state = fieldSignals(this.store.selectSignal(cartState.selectCartStateState));

  readonly loading$ = this.store.select(cartState.selectLoading);
  readonly loadingOrder$ = this.store.select(cartState.selectLoadingOrder);
  readonly calcedCart$ = this.store.select(cartState.selectCalcedCart);

  get paymentType() {
    return this.state.paymentType();
  }

  get paymentTypeChanged() {
    return this.state.paymentTypeChanged();
  }

  get changeFrom() {
    return this.state.changeFrom();
  }

  get acquiringCardId() {
    return this.state.acquiringCardId();
  }

  get acquiringCardChanged() {
    return this.state.acquiringCardChanged();
  }

  get writeOffBonus() {
    return this.state.writeOffBonus();
  }

  get loading() {
    return this.state.loading();
  }

  get loadingOrder() {
    return this.state.loadingOrder();
  }

  get showCaseIdFromBtn() {
    return this.state.showCaseIdFromBtn();
  }

  get actionFromBtn() {
    return this.state.actionFromBtn();
  }

  get promocode() {
    return this.state.promocode();
  }

  get calcedCart() {
    return this.state.calcedCart();
  }

  get newCardPayment() {
    return this.state.newCardPayment();
  }

  setPaymentType(paymentType: PaymentTypeCode | '', paymentTypeChanged = false) {
    this.store.dispatch(cartActions.setPaymentType({ paymentType, paymentTypeChanged }));
  }

  setChangeFrom(changeFrom: number | string | null) {
    this.store.dispatch(cartActions.setChangeFrom({ changeFrom }));
  }

  setAcquiringCardId(acquiringCardId: Id | null) {
    this.store.dispatch(cartActions.setAcquiringCardId({ acquiringCardId }));
  }

  setAcquiringCardChanged(acquiringCardChanged: boolean) {
    this.store.dispatch(cartActions.setAcquiringCardChanged({ acquiringCardChanged }));
  }

  setWriteOffBonus(writeOffBonus: number) {
    this.store.dispatch(cartActions.setWriteOffBonus({ writeOffBonus }));
  }

  setLoading(loading: boolean) {
    this.store.dispatch(cartActions.setLoading({ loading }));
  }

  setLoadingOrder(loadingOrder: boolean) {
    this.store.dispatch(cartActions.setLoadingOrder({ loadingOrder }));
  }

  setShowCaseIdFromBtn(showCaseIdFromBtn: Id | null) {
    this.store.dispatch(cartActions.setShowCaseIdFromBtn({ showCaseIdFromBtn }));
  }

  setActionFromBtn(actionFromBtn: string) {
    this.store.dispatch(cartActions.setActionFromBtn({ actionFromBtn }));
  }

  setPromocode(promocode: string) {
    this.store.dispatch(cartActions.setPromocode({ promocode }));
  }

  setCalcedCart(calcedCart: Partial<CalcedCart>) {
    this.store.dispatch(cartActions.setCalcedCart({ calcedCart }));
  }

  setNewCardPaymentIsBind(isBind: boolean) {
    this.store.dispatch(cartActions.setNewCardPaymentIsBind({ isBind }));
  }

  setNewCardPaymentIsActive(isActive: boolean) {
    this.store.dispatch(cartActions.setNewCardPaymentIsActive({ isActive }));
  }
}
