/*
 * Keeps the guest's registration at a table in an NgRx feature and gives the rest of the app plain
 * getters and setters for it. A setter dispatches an action, the reducer copies the state with the
 * new value, and the getters read the result from a signal. A saved state comes back through the
 * load action. Leaving a table and forgetting the organization are two different resets: the first
 * keeps isAddOrderAllow, the second restores all defaults.
 */
import { inject, Injectable } from '@angular/core';
import { createActionGroup, createFeature, createReducer, emptyProps, on, props, Store } from '@ngrx/store';
import type { Observable } from 'rxjs';
import type { Id } from '../../core/records/common';
import type { SalePoint } from '../../core/records/places';
import { ForgetService } from '../../core/storage/forget-service';
import type { PersistedStore } from '../../core/storage/mobile-storage-manager';

export interface OrderState {
  /** Empty while the guest is at no table. */
  deskNumber: Id;
  deskTitle: string;
  /** The address in the table's QR code. Leaving the table needs it again. */
  deskQrUrl: string;
  /** The order placed at the table: further dishes join it. */
  orderId: Id;
  /**
   * Has an effect on isOrderOfTable only while a desk number is set. It isn't part of the
   * registration and outlasts it.
   */
  isAddOrderAllow: boolean;
  /**
   * Its order_time is where the closing time of the venue is read from; null while no venue is
   * known.
   */
  physicalSalePoint: SalePoint | null;
  showCaseId: Id;
  /** When the visit to this table began, in milliseconds; 0 until the table is watched. */
  visitStart: number;
}

/**
 * NgRx derives the creators and types from these names: 'Set qr url desk' becomes setQrUrlDesk
 * with the type '[Order] Set qr url desk'. Renaming an event changes both. 'Set showcase id' gives
 * setShowcaseId with a small "c", unlike the field showCaseId.
 */
export const orderActions = createActionGroup({
  source: 'Order',
  events: {
    'Load state': props<{ state: Partial<OrderState> }>(),
    'Reset state': emptyProps(),
    'Set qr url desk': props<{ qrUrlDesk: string }>(),
    'Set desk number': props<{ deskNumber: Id }>(),
    'Set desk title': props<{ deskTitle: string }>(),
    'Set showcase id': props<{ showCaseId: Id }>(),
    'Set order id': props<{ orderId: Id }>(),
    'Set is add order allow': props<{ isAddOrderAllow: boolean }>(),
    'Set physical sale point': props<{ physicalSalePoint: SalePoint | null }>(),
    'Set visit start': props<{ visitStart: number }>(),
    'Clear registered desk': emptyProps(),
  },
});

/**
 * What leaving a table wipes. Because of the Omit type, a required field added to OrderState
 * doesn't compile until it has an empty value here.
 */
const noTable: Omit<OrderState, 'isAddOrderAllow'> = {
  deskNumber: '',
  deskTitle: '',
  deskQrUrl: '',
  orderId: '',
  physicalSalePoint: null,
  showCaseId: '',
  visitStart: 0,
};

const defaults: OrderState = { ...noTable, isAddOrderAllow: false };

/**
 * The selector's name, selectOrderStateState, is built from the feature's name. Loading lays the
 * saved fields over the current ones, so a field that wasn't saved keeps its value.
 */
export const orderState = createFeature({
  name: 'OrderState',
  reducer: createReducer(
    defaults,
    on(orderActions.loadState, (current, { state }) => ({ ...current, ...state })),
    on(orderActions.resetState, () => defaults),
    on(orderActions.setQrUrlDesk, (state, { qrUrlDesk }) => ({ ...state, deskQrUrl: qrUrlDesk })),
    on(orderActions.setDeskNumber, (state, { deskNumber }) => ({ ...state, deskNumber })),
    on(orderActions.setDeskTitle, (state, { deskTitle }) => ({ ...state, deskTitle })),
    on(orderActions.setShowcaseId, (state, { showCaseId }) => ({ ...state, showCaseId })),
    on(orderActions.setOrderId, (state, { orderId }) => ({ ...state, orderId })),
    on(orderActions.setIsAddOrderAllow, (state, { isAddOrderAllow }) => ({ ...state, isAddOrderAllow })),
    on(orderActions.setPhysicalSalePoint, (state, { physicalSalePoint }) => ({
      ...state,
      physicalSalePoint,
    })),
    on(orderActions.setVisitStart, (state, { visitStart }) => ({ ...state, visitStart })),
    on(orderActions.clearRegisteredDesk, (state) => ({ ...state, ...noTable })),
  ),
});

/** A registration at a table survives a restart. */
export const persistedOrderState: PersistedStore = {
  name: orderState.name,
  load: (state: Partial<OrderState>) => orderActions.loadState({ state }),
};

/** The guest's registration at a table. It outlives a restart of the app. */
@Injectable({ providedIn: 'root' })
export class OrderStateService {
  private readonly store = inject(Store);
  /**
   * The signal serves the getters, which need the value at once; the observable below serves those
   * who follow changes.
   */
  private readonly state = this.store.selectSignal(orderState.selectOrderStateState);
  private readonly state$ = this.store.select(orderState.selectOrderStateState);

  constructor() {
    // Takes effect once something has injected this service. It resets everything, isAddOrderAllow
    // included.
    inject(ForgetService).onForgetOrganization(() => this.store.dispatch(orderActions.resetState()));
  }

  getOrderState$(): Observable<OrderState> {
    return this.state$;
  }

  getOrderState(): OrderState {
    return this.state();
  }

  /** The guest is registered at a table. */
  getIsMobileOrderActive(): boolean {
    // An empty string and 0 both count as no table, so a desk numbered 0 would never be active.
    return !!this.state().deskNumber;
  }

  /** What the guest orders joins the open order of the table, and is paid with it. */
  get isOrderOfTable(): boolean {
    return this.getIsMobileOrderActive() && this.state().isAddOrderAllow;
  }

  /**
   * Empty at no table, so it equals no scanned code that has any text.
   */
  getQrUrlDesk(): string {
    return this.state().deskQrUrl;
  }

  getShowCaseId(): Id {
    return this.state().showCaseId;
  }

  getOrderId(): Id {
    return this.state().orderId;
  }

  getPhysicalSalePoint(): SalePoint | null {
    return this.state().physicalSalePoint;
  }

  setQrUrlDesk(qrUrlDesk: string) {
    this.store.dispatch(orderActions.setQrUrlDesk({ qrUrlDesk }));
  }

  /**
   * This alone makes the registration active. Someone who follows the state sees the table as
   * taken before the fields that are set after it.
   */
  setDeskNumber(deskNumber: Id) {
    this.store.dispatch(orderActions.setDeskNumber({ deskNumber }));
  }

  setDeskTitle(deskTitle: string) {
    this.store.dispatch(orderActions.setDeskTitle({ deskTitle }));
  }

  setShowCaseId(showCaseId: Id) {
    this.store.dispatch(orderActions.setShowcaseId({ showCaseId }));
  }

  /**
   * An empty id means that no order has been placed at the table yet.
   */
  setOrderId(orderId: Id) {
    this.store.dispatch(orderActions.setOrderId({ orderId }));
  }

  setIsAddOrderAllow(isAddOrderAllow: boolean) {
    this.store.dispatch(orderActions.setIsAddOrderAllow({ isAddOrderAllow }));
  }

  setPhysicalSalePoint(physicalSalePoint: SalePoint | null) {
    this.store.dispatch(orderActions.setPhysicalSalePoint({ physicalSalePoint }));
  }

  setVisitStart(visitStart: number) {
    this.store.dispatch(orderActions.setVisitStart({ visitStart }));
  }

  /**
   * One action empties all the fields together, so nobody sees a table that is half left. The
   * order id goes too, which keeps a later table from adding to this one's order.
   */
  clearRegisteredDesk() {
    this.store.dispatch(orderActions.clearRegisteredDesk());
  }
}
