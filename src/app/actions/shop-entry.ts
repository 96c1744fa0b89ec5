import { inject, Injectable } from '@angular/core';
import { OrgService } from '../core/brands/org-service';
import { NavService } from '../core/navigation/nav-service';
import { type Id, isSameId } from '../core/records/common';
import { AppSettingsStateService } from '../core/settings/app-settings-state-service';
import { CartStateService } from '../order/cart-state/cart-state-service';
import { DeliveryOverrideService } from '../order/flow/delivery-override-service';
import { OrderService } from '../order/flow/order-service';
import { CartStore } from '../order/params/cart-store';
import { OrderReset } from '../order/params/order-reset';
import { OrderSalePointStateService } from '../order/place/order-sale-point-state-service';
import { OrderTypeStateService } from '../order/type/order-type-state-service';

/** The way from a button of the platform into the catalogue, at the showcase that the button names. */
@Injectable({ providedIn: 'root' })
export class ShopEntry {
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly cart = inject(CartStore);
  private readonly reset = inject(OrderReset);
  private readonly cartState = inject(CartStateService);
  private readonly deliveryOverride = inject(DeliveryOverrideService);
  private readonly nav = inject(NavService);
  private readonly order = inject(OrderService);
  private readonly org = inject(OrgService);
  private readonly orderType = inject(OrderTypeStateService);
  private readonly place = inject(OrderSalePointStateService);

  /**
   * With a brand the guest orders there: dishes of another brand stay in the cart only until a new order begins, and
   * a café that was found for another brand doesn't serve this one. A menu in one list scrolls to the category.
   */
  async open(showCaseId: Id | null, brandId: Id | null = null, categoryId = showCaseId) {
    const isWorthKeeping = !this.cart.isAddressEmpty && this.isOfBrand(brandId);
    if (this.order.isCartEmpty() && !isWorthKeeping) this.reset.clear();
    const codeBefore = this.typeCode();
    if (!(await this.deliveryOverride.findDeliveryType(showCaseId, 'shop', codeBefore))) return;
    const { showcaseDecidesOrderType } = this.org.rules;
    if (showcaseDecidesOrderType && showCaseId) this.order.setBrandIdByShowCaseId(showCaseId);
    // Without a showcase of its own the button leads back to the one that has decided.
    if (!showcaseDecidesOrderType || showCaseId) this.cartState.setShowCaseIdFromBtn(showCaseId);
    this.cartState.setActionFromBtn('shop');

    const fits = this.fitsCart(codeBefore) && this.isBrandFree(brandId);
    const answer = fits ? 'continue' : await this.order.suggestNewOrder();
    if (!answer) return;
    if (answer === 'new') this.reset.clear();
    // Last, since every new beginning takes the brand away.
    if (brandId && this.isBrandFree(brandId)) this.cart.setBrandId(brandId);
    await this.nav.shopCategoryList(categoryId || undefined);
  }

  /** What lies in the cart can be ordered together with what the guest is about to see. */
  private fitsCart(codeBefore: number): boolean {
    return this.order.isCartEmpty() || this.appSettings.isMonoShowCase || this.typeCode() === codeBefore;
  }

  /** A cart holds dishes of one brand only. */
  private isBrandFree(brandId: Id | null): boolean {
    return this.order.isCartEmpty() || this.isOfBrand(brandId);
  }

  private isOfBrand(brandId: Id | null): boolean {
    return !brandId || isSameId(this.place.brandId, brandId);
  }

  private typeCode(): number {
    return this.orderType.type?.code ?? 0;
  }
}
