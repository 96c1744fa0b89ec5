import { computed, inject, Injectable } from '@angular/core';
import { CartStateService } from '../cart-state/cart-state-service';
import { OrderCartStateService } from '../cart-state/order-cart-state-service';
import { isService } from './cart-lines';

/**
 * Why a cart can't be ordered:
 * - "empty": there is nothing in it but charges;
 * - "placing": an order is on its way, nothing else may happen until it is over;
 * - "calculating": a sum is on its way, and the ones on the screen may change;
 * - "no answer": there is no calculation. The platform can't be reached, or its message says why it makes none. It is
 *   asked again by itself;
 * - "inactive": a product in it can't be had now, its row says why;
 * - "refused": the platform doesn't take it as it is, its messages say why.
 */
export type CartObstacle = 'empty' | 'placing' | 'calculating' | 'no answer' | 'inactive' | 'refused';

/**
 * Whether the guest can order what lies in the cart, for every button that leads on to an order. It knows the cart
 * alone: what else an order needs (a place, a time, a way to pay) is for the checkout to ask.
 */
@Injectable({ providedIn: 'root' })
export class CartReadiness {
  private readonly cart = inject(OrderCartStateService);
  private readonly state = inject(CartStateService);

  /** The first reason that applies. None: it can be ordered. */
  readonly obstacle = computed<CartObstacle | null>(() => {
    const products = Object.values(this.cart.products).map(({ product }) => product);
    if (products.every(isService)) return 'empty';
    if (this.state.loadingOrder) return 'placing';
    if (this.state.loading) return 'calculating';
    if (!this.isCalculated()) return 'no answer';
    if (products.some(({ is_active }) => is_active === false)) return 'inactive';
    return this.state.calcedCart.canOrder ? null : 'refused';
  });

  /** The sums of the last calculation hold for the cart, the place and the time that stand on the screen. */
  readonly isSumFinal = computed(() => this.isCalculated() && !this.state.loading);

  private readonly isCalculated = computed(() => this.state.calcedCart.canOrder !== undefined);
}
