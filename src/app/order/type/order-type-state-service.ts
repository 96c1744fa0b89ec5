/*
 * Keeps the chosen order type in the NgRx store, starting from null. The service dispatches the
 * actions, the reducer replaces the type, and the getters read it back through one signal, so
 * templates and computed values that use them follow each change. The feature has to be registered
 * with the store, or its selector finds no state.
 */
import { inject, Injectable } from '@angular/core';
import { createActionGroup, createFeature, createReducer, emptyProps, on, props, Store } from '@ngrx/store';
import type { OrderType, OrderTypeFlag } from '../../core/records/order-type';

export const orderTypeActions = createActionGroup({
  source: 'OrderType',
  events: { 'Set Type': props<{ orderType: OrderType }>(), 'Clear Type': emptyProps() },
});

interface OrderTypeState {
  orderType: OrderType | null;
}

const defaults: OrderTypeState = { orderType: null };

export const orderTypeState = createFeature({
  name: 'OrderTypeState',
  reducer: createReducer(
    defaults,
    on(orderTypeActions.setType, (state, { orderType }) => ({ ...state, orderType })),
    on(orderTypeActions.clearType, (state) => ({ ...state, orderType: null })),
  ),
});

/** The order type that the guest has chosen. Callers tell the server themselves. */
@Injectable({ providedIn: 'root' })
export class OrderTypeStateService {
  private readonly store = inject(Store);
  private readonly orderType = this.store.selectSignal(orderTypeState.selectOrderType);

  /**
   * Gives the current type on subscribing and then each different one.
   */
  readonly type$ = this.store.select(orderTypeState.selectOrderType);

  get type(): OrderType | null {
    return this.orderType();
  }

  get isDelivery(): boolean {
    return !!this.type?.isDelivery;
  }

  get isInInstitution(): boolean {
    return !!this.type?.isOrderInShop;
  }

  /**
   * False without a type as well as inside the venue; a booking or takeaway counts as needing one.
   */
  get isAddressNeeded(): boolean {
    return !!this.type && !this.type.isOrderInShop;
  }

  /**
   * A booking gives '' just as no type does; look at `type` to tell them apart.
   */
  get currentType(): OrderTypeFlag | '' {
    const type = this.type;
    if (type?.isDelivery) return 'isDelivery';
    if (type?.isTakeAway) return 'isTakeAway';
    if (type?.isPreorder) return 'isPreorder';
    if (type?.isOrderInShop) return 'isOrderInShop';
    return '';
  }

  setType(orderType: OrderType) {
    this.store.dispatch(orderTypeActions.setType({ orderType }));
  }

  clearType() {
    this.store.dispatch(orderTypeActions.clearType());
  }
}
