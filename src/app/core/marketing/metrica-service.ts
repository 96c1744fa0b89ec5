import { Injectable } from '@angular/core';
import { paths } from '../navigation/paths';
import { AppMetrica } from './app-metrica';
import type { BoughtItem } from './app-metrica-plugin';

/** Reports named events and purchases to analytics. A report that fails is logged and nothing else. */
@Injectable({ providedIn: 'root' })
export class MetricaService {
  /** Names of events: of each page, by its path without a query, and of a placed order. */
  readonly map: Readonly<Record<string, string>> = {
    [paths.main]: 'main-page',
    [paths.catalogue]: 'category-list-page',
    [paths.cart]: 'cart-page',
    [paths.order]: 'order-page',
    [paths.brands]: 'brands-page',
    [paths.profile]: 'profile-page',
    [paths.purchases]: 'purchase-list-page',
    [paths.salePoints]: 'sale-point-list-page',
    [paths.feedback]: 'feedback-list-page',
    [paths.inviteFriend]: 'invite-friend-page',
    [paths.presentBonus]: 'present-bonus-page',
    [paths.promocode]: 'promocode-page',
    [paths.recipes]: 'recipes-page',
    [paths.signUp]: 'signup-page',
    [paths.socials]: 'social-list-page',
    [paths.socialEarnBonus]: 'social-earn-bonus-page',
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
