import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import type { Id } from '../../core/records/common';
import type { SalePoint } from '../../core/records/places';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { CartStore } from '../../order/params/cart-store';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { placeRequest } from '../../order/place/place-request';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { OrderTypeStateService } from '../../order/type/order-type-state-service';

/** Which sale points can serve the order: those of its city and brand that take orders of its type. */
@Injectable({ providedIn: 'root' })
export class OrderSalePoints {
  private readonly api = inject(ApiService);
  private readonly cart = inject(CartStateService);
  private readonly cartStore = inject(CartStore);
  private readonly orderType = inject(OrderTypeStateService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly settings = inject(ShopSettingsStore);

  async load(): Promise<SalePoint[]> {
    const reply = await this.api.selfSalePointList(placeRequest(this.place.cityId, this.brandId()), true);
    return this.prepareData(reply.sale_point_list ?? []);
  }

  /** The button that led into the catalogue names a showcase, which counts even when it has no brand. */
  private brandId(): Id | null {
    const { showCaseIdFromBtn } = this.cart;
    return showCaseIdFromBtn ? this.settings.getBrandIdByShowCaseId(showCaseIdFromBtn) : this.place.brandId;
  }

  private prepareData(salePoints: SalePoint[]): SalePoint[] {
    const { currentType } = this.orderType;
    if (!currentType) return salePoints;
    return salePoints.filter(({ id }) => this.cartStore.takesOrders(id, currentType));
  }
}
