/*
 * Keeps the places an order depends on in one NgRx feature state and wraps it for the rest of the
 * app. Each setter dispatches an action, the reducer writes its payload into the state, and the
 * getters read it back through signals; two of the fields can also be followed as observables. The
 * feature has to be registered with the store before the service is used, because the selectors
 * look the state up under its name.
 */
import { inject, Injectable } from '@angular/core';
import { createActionGroup, createFeature, createReducer, emptyProps, on, props, Store } from '@ngrx/store';
import { fieldSignals } from '../../core/field-signals';
import type { Id } from '../../core/records/common';
import type { SalePoint } from '../../core/records/places';

interface OrderSalePointState {
  /** Chosen by the guest, or the venue of the guest's table. */
  orderSalePoint: SalePoint | null;
  brandId: Id | null;
  /**
   * A text whatever setCityId was given, while brandId keeps the type it came in.
   */
  cityId: string | null;
  deliveryAddressId: Id | null;
  /** The sale point that serves the delivery address. */
  deliverySalePointId: Id | null;
}

/**
 * The payload key of a Set action is spelled like its field in OrderSalePointState. The reducer
 * relies on it: a key spelled otherwise would land in the state as an extra field and leave the
 * real one unchanged.
 */
export const orderSalePointActions = createActionGroup({
  source: 'OrderSalePoint',
  events: {
    'Clear SalePoint': emptyProps(),
    'Set OrderSalePoint': props<{ orderSalePoint: SalePoint | null }>(),
    'Set BrandId': props<{ brandId: Id | null }>(),
    'Set CityId': props<{ cityId: string | null }>(),
    'Set DeliveryAddressId': props<{ deliveryAddressId: Id | null }>(),
    'Set DeliverySalePointId': props<{ deliverySalePointId: Id | null }>(),
  },
});

/**
 * Only the starting point: clearState resets its two fields by actions and doesn't come back to
 * these values.
 */
const defaults: OrderSalePointState = {
  orderSalePoint: null,
  brandId: null,
  cityId: null,
  deliveryAddressId: '',
  deliverySalePointId: '',
};

/**
 * One handler serves the five Set actions. It takes `type` off, so that the action's name doesn't
 * get into the state, and copies the rest: setBrandId(7) dispatches brandId: 7 and changes that
 * field alone.
 */
export const orderSalePointState = createFeature({
  name: 'OrderSalePointState',
  reducer: createReducer(
    defaults,
    on(orderSalePointActions.clearSalePoint, (state) => ({ ...state, orderSalePoint: null })),
    on(
      orderSalePointActions.setOrderSalePoint,
      orderSalePointActions.setBrandId,
      orderSalePointActions.setCityId,
      orderSalePointActions.setDeliveryAddressId,
      orderSalePointActions.setDeliverySalePointId,
      (state, { type, ...field }) => ({ ...state, ...field }),
    ),
  ),
});

/** Where the order goes, and the brand and city that the guest works in. Callers tell the server themselves. */
@Injectable({ providedIn: 'root' })
export class OrderSalePointStateService {
  private readonly store = inject(Store);
  private readonly state = fieldSignals(
    this.store.selectSignal(orderSalePointState.selectOrderSalePointStateState),
  );

  /**
   * Gives the present value on subscription, then only changes. Objects are compared by reference,
   * so a new copy of the same sale point counts as a change.
   */
  readonly orderSalePoint$ = this.store.select(orderSalePointState.selectOrderSalePoint);
  readonly deliveryAddressId$ = this.store.select(orderSalePointState.selectDeliveryAddressId);

  get orderSalePoint(): SalePoint | null {
    return this.state.orderSalePoint();
  }

  get brandId(): Id | null {
    return this.state.brandId();
  }

  get cityId(): string | null {
    return this.state.cityId();
  }

  get deliveryAddressId(): Id | null {
    return this.state.deliveryAddressId();
  }

  get deliverySalePointId(): Id | null {
    return this.state.deliverySalePointId();
  }

  setOrderSalePoint(orderSalePoint: SalePoint | null) {
    this.store.dispatch(orderSalePointActions.setOrderSalePoint({ orderSalePoint }));
  }

  setBrandId(brandId: Id | null) {
    this.store.dispatch(orderSalePointActions.setBrandId({ brandId }));
  }

  /** Always kept as a text: stored replies are found by their request. */
  setCityId(cityId: Id | null) {
    // 12 becomes '12', but an id of 0 becomes null, not '0'.
    this.store.dispatch(orderSalePointActions.setCityId({ cityId: cityId ? String(cityId) : null }));
  }

  setDeliveryAddressId(deliveryAddressId: Id | null) {
    this.store.dispatch(orderSalePointActions.setDeliveryAddressId({ deliveryAddressId }));
  }

  setDeliverySalePointId(deliverySalePointId: Id | null) {
    this.store.dispatch(orderSalePointActions.setDeliverySalePointId({ deliverySalePointId }));
  }

  /**
   * Leaves the same state as setOrderSalePoint(null).
   */
  clearOrderSalePoint() {
    this.store.dispatch(orderSalePointActions.clearSalePoint());
  }

  /** Brand, city and delivery address stay. */
  clearState() {
    // Two actions, so two states follow one another: after the first, deliverySalePointId still
    // has its old value.
    this.clearOrderSalePoint();
    this.setDeliverySalePointId(null);
  }
}
