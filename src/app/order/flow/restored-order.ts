import { effect, inject, Injectable, Injector } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import { isSameId } from '../../core/records/common';
import type { SalePoint } from '../../core/records/places';
import { CartStore } from '../params/cart-store';
import { ChooseAddressService } from '../place/choose-address-service';
import { OrderSalePointStateService } from '../place/order-sale-point-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { OrderService } from './order-service';

/**
 * How and where the guest ordered in the last run serves until the platform has answered, and when its answer is lost.
 * What is no longer so by then isn't ordered; what the guest has chosen meanwhile counts, but for a café that refuses
 * the order type: that one is dropped at any later moment, too.
 */
@Injectable({ providedIn: 'root' })
export class RestoredOrder {
  private readonly injector = inject(Injector);
  private readonly cartStore = inject(CartStore);
  private readonly chooseAddress = inject(ChooseAddressService);
  private readonly order = inject(OrderService);
  private readonly org = inject(OrgService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly types = inject(OrderTypeStateService);

  /** Call at start, when the choices of the last run are back. */
  async holdAgainst(newestSettings: Promise<void>): Promise<void> {
    const restored = this.place.orderSalePoint;
    await newestSettings;
    // Where showcases decide, types are ordered that the shop doesn't offer by itself.
    if (!this.org.rules.showcaseDecidesOrderType) this.order.dropTypeNotOffered();
    this.refreshSalePoint(restored);
    effect(() => this.dropSalePointThatRefuses(), { injector: this.injector });
    await this.chooseAddress.completeDeliveryAddress();
  }

  private refreshSalePoint(restored: SalePoint | null) {
    const { orderSalePoint } = this.place;
    const ofToday = orderSalePoint && this.settings.getSalePointOfToday(orderSalePoint);
    // Whoever has just chosen one from the list of cafés knows better than the settings that it is there.
    if (ofToday || isSameId(orderSalePoint?.id, restored?.id)) this.place.setOrderSalePoint(ofToday ?? null);
  }

  /** From now on, whatever changes: the order type, the café, or how it takes orders. At a table the venue stays. */
  private dropSalePointThatRefuses() {
    const { orderSalePoint } = this.place;
    const { currentType } = this.types;
    if (!orderSalePoint || (currentType !== 'isTakeAway' && currentType !== 'isPreorder')) return;
    if (!this.cartStore.takesOrders(orderSalePoint.id, currentType)) this.place.clearOrderSalePoint();
  }
}
