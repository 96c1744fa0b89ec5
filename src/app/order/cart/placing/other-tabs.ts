import { DestroyRef, inject, Injectable } from '@angular/core';
import { STORAGE_PREFIX } from '../../../core/storage/storage-prefix';
import { type CartProducts, withoutServices } from '../cart-lines';

/**
 * A browser may show the app in several tabs, with one guest and one cart between them. What was ordered in one of them
 * must not wait in the others to be ordered again, nor its comment and time go with their next order, which
 * `CartInAllTabs` leaves to each tab. Phones have no tabs, and old browsers no way to tell them.
 */
@Injectable({ providedIn: 'root' })
export class OtherTabs {
  private readonly prefix = inject(STORAGE_PREFIX);
  private readonly channel?: BroadcastChannel;
  private turn?: () => void;

  constructor() {
    if (typeof BroadcastChannel === 'undefined') return;
    const channel = new BroadcastChannel(`${this.prefix}ordered`);
    inject(DestroyRef).onDestroy(() => channel.close());
    this.channel = channel;
  }

  /** Only one tab orders at a time, until `endTurn`: false while another one is at it. A closed one has no turn. */
  async takeTurn(): Promise<boolean> {
    if (!('locks' in navigator)) return true;
    return new Promise((resolve) => {
      const wait = (lock: Lock | null) => {
        resolve(!!lock);
        return lock && new Promise<void>((end) => (this.turn = end));
      };
      // Where the browser refuses to keep anything, it shares no cart either.
      navigator.locks
        .request(`${this.prefix}ordering`, { ifAvailable: true }, wait)
        .catch(() => resolve(true));
    });
  }

  endTurn() {
    this.turn?.();
  }

  tellOrdered(products: CartProducts) {
    this.channel?.postMessage(dishesOf(products));
  }

  /** Asks for the cart of this tab, and tells when another one has ordered the same dishes. */
  onOrdered(cart: () => CartProducts, ordered: () => void) {
    this.channel?.addEventListener('message', ({ data }) => {
      if (data === dishesOf(cart())) ordered();
    });
  }
}

function dishesOf(products: CartProducts): string {
  const dishes = Object.entries(withoutServices(products)).map(([key, { count }]) => `${count} ${key}`);
  return dishes.sort().join();
}
