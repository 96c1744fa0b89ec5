import { inject, Injectable } from '@angular/core';
import { NavService } from '../../core/navigation/nav-service';
import type { ModifiersValue, ShopProduct } from '../../core/records/catalog';
import type { AddRequest } from '../cart/cart-item';
import { ShopCartService } from '../cart/shop-cart-service';
import { OrderService, type ProductHolder } from '../flow/order-service';
import { isKit } from './chosen-kit';
import { modifiersPrice } from './chosen-modifiers';
import { firstValue, isComplete, prepareModifiers } from './modifier-rules';

/** From a product in a list into the cart: who may, what is asked before, and one step more or less. */
@Injectable({ providedIn: 'root' })
export class ProductPurchase {
  private readonly cart = inject(ShopCartService);
  private readonly nav = inject(NavService);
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

  /**
   * For a tap that puts a product into the cart unseen, as its card would propose it. The card opens instead where the
   * kitchen needs a choice of the guest, or where the proposal costs more than they have read, above another
   * product's card in a sheet of its own. True when there is more of it in the cart now.
   */
  async addAsProposed(
    request: AddRequest & { product: ShopProduct },
    card?: 'RelatedProductModal',
  ): Promise<boolean> {
    const { product } = request;
    const modifiers = this.proposedModifiers(product);
    const count = this.cart.countProduct(product.id);
    if (modifiers && this.isOrderable(product)) this.cart.handleAddItem({ ...request, modifiers });
    else await this.nav.openModal(card ?? cardOf(product), { product });
    return this.cart.countProduct(product.id) > count;
  }

  removeOne(product: ShopProduct) {
    if (this.isAvailable(product)) this.cart.removeItem(product);
  }

  private proposedModifiers(product: ShopProduct): ModifiersValue | undefined {
    if (isKit(product)) return undefined;
    const { id, modifiers: offered } = product;
    const prepared = prepareModifiers(offered);
    const before = this.cart.getModifiersForProductId(id);
    const proposed = firstValue(prepared, before);
    const isPriceAsRead = !!before || !modifiersPrice(proposed, offered);
    return isComplete(prepared, proposed) && isPriceAsRead ? proposed : undefined;
  }
}

const cardOf = (product: ShopProduct) =>
  isKit(product) ? 'ShopProductViewComboModal' : 'ShopProductViewModal';
