import { inject, Injectable } from '@angular/core';
import { createActionGroup, createFeature, createReducer, on, props, Store } from '@ngrx/store';
import { distinctUntilChanged, map, type Observable } from 'rxjs';
import type { CalcedCart } from '../../core/records/cart';
import { cartCalculated } from './cart-calculated';
import { emptyCart, type OrderCart } from './order-cart';

export const orderCartActions = createActionGroup({
  source: 'OrderCart',
  events: { 'Set Cart': props<{ cart: OrderCart }>() },
});

const defaults: { cart: OrderCart | null } = { cart: null };

export const orderCartState = createFeature({
  name: 'OrderCartState',
  reducer: createReducer(
    defaults,
    on(orderCartActions.setCart, cartCalculated, (_state, { cart }) => ({ cart })),
  ),
});

/** The cart that every screen shows. Stored carts are never changed in place: work on a copy and set it. */
@Injectable({ providedIn: 'root' })
export class OrderCartStateService {
  private readonly store = inject(Store);
  private readonly current = this.store.selectSignal(orderCartState.selectCart);

  readonly cart$ = this.store.select(orderCartState.selectCart);
  readonly sum$ = this.follow((cart) => cart?.sum || 0);
  readonly count$ = this.follow((cart) => cart?.count || 0);
  readonly products$ = this.follow((cart) => cart?.products ?? emptyCart.products);

  get cart(): OrderCart | null {
    return this.current();
  }

  get sum(): number {
    return this.cart?.sum || 0;
  }

  get count(): number {
    return this.cart?.count || 0;
  }

  get products(): OrderCart['products'] {
    return this.cart?.products ?? emptyCart.products;
  }

  setCart(cart: OrderCart) {
    this.store.dispatch(orderCartActions.setCart({ cart }));
  }

  /** The calculation lands in the state of the guest's choices, in the same step. */
  setCalculated(cart: OrderCart, calcedCart: CalcedCart, isFinal: boolean) {
    this.store.dispatch(cartCalculated({ cart, calcedCart, isFinal }));
  }

  private follow<Value>(read: (cart: OrderCart | null) => Value): Observable<Value> {
    return this.cart$.pipe(map(read), distinctUntilChanged());
  }
}
