import { inject, Injectable } from '@angular/core';
import type { ShopProduct } from '../../core/records/catalog';
import { ShopCartService } from '../cart/shop-cart-service';
import { OrderService, type ProductHolder } from '../flow/order-service';
import { isKit } from './chosen-kit';

/** From a product in a list into the cart: who may, what is asked before, and one step more or less. */
@Injectable({ providedIn: 'root' })
export class ProductPurchase {
  private readonly cart = inject(ShopCartService);
  private readonly orders = inject(OrderService);

  /** It is sold today. A product that says nothing about it is. */
  isAvailable({ available_today }: ShopProduct): boolean {
    return available_today !== false;
  }

  /** It is on sale at all. */
  isActive({ is_active }: ShopProduct): boolean {
    return is_active === undefined || !!is_active;
  }

  isOrderable(product: ShopProduct): boolean {
    return this.isAvailable(product) && this.isActive(product);
  }

  /** The guest has something to choose first, on the product's card. */
  hasChoices(product: ShopProduct): boolean {
    return isKit(product) || Object.keys(product.modifiers ?? {}).length > 0;
  }

  /**
   * Leads the guest through login, order type and address, as far as they are missing. False when the product can't be
   * ordered, or the guest has declined something on the way; they have been told by then.
   */
  async mayOrder(row: ProductHolder & { product: ShopProduct }): Promise<boolean> {
    if (!this.isOrderable(row.product)) return false;
    await this.orders.prepareCartData(row);
    const isExcluded = this.orders.isExcludedInDelivery(row) || this.orders.isExcludedInTakeAway(row);
    return !isExcluded && !this.orders.isInvalidOrderParams();
  }

  addOne(product: ShopProduct) {
    if (!this.isOrderable(product)) return;
    this.cart.handleAddItem({ product });
    void this.cart.remoteCalcCart();
  }

  removeOne(product: ShopProduct) {
    if (this.isAvailable(product)) this.cart.removeItem(product);
  }
}
