import { inject, Injectable } from '@angular/core';
import { createActionGroup, createFeature, createReducer, emptyProps, on, props, Store } from '@ngrx/store';
import { distinctUntilChanged, map, type Observable } from 'rxjs';
import type { CartParams } from '../params/cart-params';
import { emptyCart, type OrderCart } from './order-cart';

interface OrderCartState {
  cart: OrderCart | null;
  /** Ids of the promotional products that were met in the cart. */
  promoPurchases: ReadonlySet<string>;
}

export const orderCartActions = createActionGroup({
  source: 'OrderCart',
  events: {
    'Set Cart': props<{ cart: OrderCart }>(),
    'Set Cart Products': props<{ products: OrderCart['products'] }>(),
    'Set Sum And Count': props<{ sum: number; count: number }>(),
    'Set Params': props<{ params: CartParams }>(),
    'Add Promo Purchases': props<{ productId: string }>(),
    'Delete Promo Purchases': props<{ productId: string }>(),
    'Clear Promo Purchases': emptyProps(),
  },
});

const defaults: OrderCartState = { cart: null, promoPurchases: new Set() };

const change = (state: OrderCartState, changes: Partial<OrderCart>): OrderCartState => ({
  ...state,
  cart: { ...(state.cart ?? emptyCart), ...changes },
});

export const orderCartState = createFeature({
  name: 'OrderCartState',
  reducer: createReducer(
    defaults,
    on(orderCartActions.setCart, (state, { cart }) => ({ ...state, cart })),
    on(orderCartActions.setCartProducts, (state, { products }) => change(state, { products })),
    on(orderCartActions.setSumAndCount, (state, { sum, count }) => change(state, { sum, count })),
    on(orderCartActions.setParams, (state, { params }) => change(state, { params })),
    on(orderCartActions.addPromoPurchases, (state, { productId }) => ({
      ...state,
      promoPurchases: new Set(state.promoPurchases).add(productId),
    })),
    on(orderCartActions.deletePromoPurchases, (state, { productId }) => ({
      ...state,
      promoPurchases: new Set([...state.promoPurchases].filter((id) => id !== productId)),
    })),
    on(orderCartActions.clearPromoPurchases, (state) => ({ ...state, promoPurchases: new Set<string>() })),
  ),
});

/** The cart that every screen shows. Stored carts are never changed in place: work on a copy and set it. */
@Injectable({ providedIn: 'root' })
export class OrderCartStateService {
  private readonly store = inject(Store);
  private readonly state = this.store.selectSignal(orderCartState.selectOrderCartStateState);

  readonly cart$ = this.store.select(orderCartState.selectCart);
  readonly sum$ = this.follow((cart) => cart?.sum || 0);
  readonly count$ = this.follow((cart) => cart?.count || 0);
  readonly products$ = this.follow((cart) => cart?.products ?? emptyCart.products);

  get cart(): OrderCart | null {
    return this.state().cart;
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

  get promoPurchases(): ReadonlySet<string> {
    return this.state().promoPurchases;
  }

  hasPromoPurchases(productId: string): boolean {
    return this.promoPurchases.has(productId);
  }

  setCart(cart: OrderCart) {
    this.store.dispatch(orderCartActions.setCart({ cart }));
  }

  setCartProducts(products: OrderCart['products']) {
    this.store.dispatch(orderCartActions.setCartProducts({ products }));
  }

  setSumAndCount(sum: number, count: number) {
    this.store.dispatch(orderCartActions.setSumAndCount({ sum, count }));
  }

  setParams(params: CartParams) {
    this.store.dispatch(orderCartActions.setParams({ params }));
  }

  addPromoPurchases(productId: string) {
    this.store.dispatch(orderCartActions.addPromoPurchases({ productId }));
  }

  deletePromoPurchases(productId: string) {
    this.store.dispatch(orderCartActions.deletePromoPurchases({ productId }));
  }

  clearPromoPurchases() {
    this.store.dispatch(orderCartActions.clearPromoPurchases());
  }

  private follow<Value>(read: (cart: OrderCart | null) => Value): Observable<Value> {
    return this.cart$.pipe(map(read), distinctUntilChanged());
  }
}
