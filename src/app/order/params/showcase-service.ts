import { inject, Injectable } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import { type Id, isSameId } from '../../core/records/common';
import type { OrderType } from '../../core/records/order-type';
import { CartStateService } from '../cart-state/cart-state-service';
import { OrderSalePointStateService } from '../place/order-sale-point-state-service';
import {
  type DeliveryOverrideType,
  findDeliveryOverrideType,
  findDeliveryTypeOf,
} from '../settings/delivery-override-type';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderStateService } from '../table/order-state-service';
import { OrderTypesOnOffer } from '../type/order-types-on-offer';

/** Which part of the catalogue the guest is shown, and what it settles about the order where showcases decide. */
@Injectable({ providedIn: 'root' })
export class ShowcaseService {
  private readonly cartState = inject(CartStateService);
  private readonly offered = inject(OrderTypesOnOffer);
  private readonly org = inject(OrgService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly table = inject(OrderStateService);

  get showCaseId(): Id | null {
    const { brandId } = this.place;
    return brandId ? this.settings.getShowCaseIdByBrandId(brandId) : null;
  }

  /** The showcase whose products the catalogue shows: the chosen brand's, else that of the guest's table. */
  get menuShowCaseId(): Id | null {
    return this.showCaseId || this.table.getShowCaseId() || null;
  }

  /**
   * Where showcases decide, the order type that the guest's showcase stands for. Whoever came without one, through the
   * menu, chooses a type like everywhere else.
   */
  get showCaseType(): DeliveryOverrideType | null {
    if (!this.org.rules.showcaseDecidesOrderType) return null;
    const showCaseId = this.cartState.showCaseIdFromBtn || this.menuShowCaseId;
    try {
      const type = findDeliveryOverrideType(this.settings.delivery_payment_groups, showCaseId);
      return this.offered.correctOrderTypes.some(({ code }) => code === type.code) ? type : null;
    } catch {
      return null;
    }
  }

  /** Where showcases decide, the order type settles how a time is chosen. */
  setDeliveryTypeOf(type: OrderType) {
    if (!this.org.rules.showcaseDecidesOrderType) return;
    const { showCaseType } = this;
    const ofShowCase = showCaseType?.code === type.code ? showCaseType?.deliveryType : undefined;
    const deliveryType = ofShowCase ?? findDeliveryTypeOf(type, this.settings.delivery_payment_groups);
    if (deliveryType) this.settings.setDeliveryType(deliveryType);
  }

  /** The button that was pressed last says nothing any more about where the guest orders. */
  forgetButtonOfOtherBrand(brandId: Id) {
    const brandOfButton = this.settings.getBrandIdByShowCaseId(this.cartState.showCaseIdFromBtn);
    if (!isSameId(brandOfButton, brandId)) this.cartState.setShowCaseIdFromBtn('');
  }
}
