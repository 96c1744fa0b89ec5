import { DestroyRef, effect, inject, Injectable, Injector } from '@angular/core';
import { AuthService } from '../../core/session/auth-service';
import { OrderCartStateService } from '../cart-state/order-cart-state-service';
import { CartStore } from '../params/cart-store';
import { OrderChoices, textOf } from '../params/order-choices';
import { CartCalculation } from './cart-calculation';
import { withoutServices } from './cart-lines';
import { withTotals } from './cart-totals';
import { readStoredCart } from './stored-cart';

/**
 * A browser may show the app in several tabs, with one cart on the device and one place of the order on the platform.
 * What the guest changes about either in one tab is there in all of them. How the order is paid, its time, its comment
 * and whom it is for stay as the guest reads them in each tab. Phones have no tabs, and old browsers no way to tell them.
 */
@Injectable({ providedIn: 'root' })
export class CartInAllTabs {
  private readonly auth = inject(AuthService);
  private readonly calculation = inject(CartCalculation);
  private readonly cartStore = inject(CartStore);
  private readonly choices = inject(OrderChoices);
  private readonly destroyRef = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly orderCart = inject(OrderCartStateService);
  /** What all tabs know. */
  private shared = '';

  /** Call once, when the cart is back: an empty one that is still to be filled must not reach the others. */
  start() {
    if (typeof BroadcastChannel === 'undefined') return;
    // A preview has a login of its own, and a cart of its own with it.
    const channel = new BroadcastChannel(`cart of ${this.auth.getToken()}`);
    this.destroyRef.onDestroy(() => channel.close());
    channel.addEventListener('message', ({ data }) => this.takeOver(data));
    this.shared = this.wishes();
    effect(() => this.tell(channel), { injector: this.injector });
  }

  private tell(channel: BroadcastChannel) {
    const wishes = this.wishes();
    // Who logs out leaves nothing to take over.
    if (wishes === this.shared || this.auth.isLoggingOut) return;
    this.shared = wishes;
    const { products } = this.orderCart;
    channel.postMessage(JSON.stringify({ products, params: this.choices.readShared() }));
  }

  private takeOver(text: string) {
    const { products, params = {} } = readStoredCart(text);
    this.orderCart.setCart(withTotals(products));
    this.cartStore.takeOver(params);
    this.shared = this.wishes();
    void this.calculation.run();
  }

  /** What the guest has chosen by themselves. All else follows from it in every tab. */
  private wishes(): string {
    // Who serves an address follows from it.
    const { deliverySalePointId, deliverySalePointOrderTime, ...choices } = this.choices.readShared();
    const dishes = Object.entries(withoutServices(this.orderCart.products)).map(
      ([key, { features, modifiers, kit }]) => {
        const counts = Object.entries(features).map(([id, { count }]) => [id, count]);
        return [key, counts, modifiers?.single, modifiers?.groups, kit];
      },
    );
    return JSON.stringify(dishes) + textOf(choices);
  }
}
