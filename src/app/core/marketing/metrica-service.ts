import { Injectable } from '@angular/core';
import { AppMetrica } from './app-metrica';
import type { BoughtItem } from './app-metrica-plugin';

/** Reports named events and purchases to analytics. A report that fails is logged and nothing else. */
@Injectable({ providedIn: 'root' })
export class MetricaService {
  /** Names of events: of each page, by its path without a query, and of a placed order. */
  readonly map: Readonly<Record<string, string>> = {
    '/main': 'main-page',
    '/shop/category-list': 'category-list-page',
    '/shop/cart': 'cart-page',
    '/shop/order': 'order-page',
    '/brands/list': 'brands-page',
    '/profile/view': 'profile-page',
    '/purchase/list': 'purchase-list-page',
    '/sale_point/list': 'sale-point-list-page',
    '/feedback/list': 'feedback-list-page',
    '/invite_friend/code': 'invite-friend-page',
    '/present_bonus': 'present-bonus-page',
    '/promocode': 'promocode-page',
    '/recipes/list': 'recipes-page',
    '/sign_up': 'signup-page',
    '/social/list': 'social-list-page',
    '/social/earn_bonus_list': 'social-earn-bonus-page',
    order_has_created: 'order-has-created',
  };

  event(name: string): Promise<void> {
    return this.report(AppMetrica.reportEvent({ name }));
  }

  openProductCard(id: string, productName: string): Promise<void> {
    return this.report(AppMetrica.openProductCard({ id, productName }));
  }

  addCartItem(id: string, productName: string): Promise<void> {
    return this.report(AppMetrica.addCartItem({ id, productName }));
  }

  removeCartItem(id: string, productName: string): Promise<void> {
    return this.report(AppMetrica.removeCartItem({ id, productName }));
  }

  buyItems(items: BoughtItem[]): Promise<void> {
    return this.report(AppMetrica.buyItems({ items }));
  }

  private async report(call: Promise<void>) {
    try {
      await call;
    } catch (error) {
      console.warn('Analytics did not take an event', error);
    }
  }
}
