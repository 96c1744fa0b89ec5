import { inject, Injectable } from '@angular/core';
import type { CalcCartItem, CalcedCart } from '../../core/records/cart';
import { ForgetService } from '../../core/storage/forget-service';
import { CartStateService } from '../cart-state/cart-state-service';
import { emptyCart, type OrderCart } from '../cart-state/order-cart';
import { OrderCartStateService } from '../cart-state/order-cart-state-service';
import { OrderReset } from '../params/order-reset';
import { CartAnalytics } from './cart-analytics';
import { isService, type CartProducts } from './cart-lines';
import { spawnRequestItems } from './cart-rows';
import { withTotals } from './cart-totals';

/** What lies in the cart. Every change is counted anew before any screen sees it. */
@Injectable({ providedIn: 'root' })
export class CartContents {
  private readonly orderCart = inject(OrderCartStateService);
  private readonly cartState = inject(CartStateService);
  private readonly reset = inject(OrderReset);
  private readonly analytics = inject(CartAnalytics);

  constructor() {
    inject(ForgetService).onForgetBuyer(() => this.orderCart.setCart(emptyCart));
  }

  get cart(): OrderCart {
    return this.orderCart.cart ?? emptyCart;
  }

  get products(): CartProducts {
    return this.cart.products;
  }

  change(products: CartProducts) {
    const cart = withTotals(products);
    this.orderCart.setCart(cart);
    this.analytics.cartChanged(cart);
  }

  /** Takes over what the platform has calculated. Until a calculation is final the cart counts as being calculated. */
  takeCalculated(products: CartProducts, calculated: CalcedCart, isFinal: boolean) {
    const cart = withTotals(products);
    this.orderCart.setCalculated(cart, calculated, isFinal);
    this.analytics.cartChanged(cart);
  }

  /** Empties the order choices as well; with `keepType` the order type and the address stay. */
  clear(keepType?: boolean) {
    this.reset.clear(keepType);
    this.analytics.cartChanged(emptyCart);
  }

  /** The cart for a calculation or an order. With nothing but charges in it, it is empty. */
  requestItems(): CalcCartItem[] {
    const entries = Object.values(this.products);
    if (entries.length && entries.every(({ product }) => isService(product))) this.change({});
    return spawnRequestItems(this.products, this.cartState.promocode);
  }
}
