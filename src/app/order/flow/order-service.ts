import { Injectable } from '@angular/core';
import type { OrderRequestParams } from '../../core/records/cart';
import type { ShopProduct } from '../../core/records/catalog';
import type { Id } from '../../core/records/common';

/** A row of a product list or an entry of the cart. */
export interface ProductHolder {
  product: Pick<ShopProduct, 'allowed_physical_sale_points'>;
}

/** Leads the guest through what an order needs before a product goes into the cart. */
@Injectable({ providedIn: 'root' })
export class OrderService {
  /** Call once at start: from then on the order's time follows the opening hours in force. */
  init() {}

  async prepareCartData(_row: ProductHolder, _checkZones = true): Promise<void> {}

  /** Whether an order type is settled. */
  async setupOrderType(_alwaysAsk = false): Promise<boolean> {
    return false;
  }

  async setupAddress(): Promise<void> {}

  async changeDeliveryAddress(): Promise<void> {}

  async changeOrderSalePoint(): Promise<void> {}

  async checkIfAddressExistOnDelivery(_row: ProductHolder): Promise<void> {}

  isInvalidOrderParams(): boolean {
    return true;
  }

  isExcludedInDelivery(_row: ProductHolder): boolean {
    return false;
  }

  isExcludedInTakeAway(_row: ProductHolder): boolean {
    return false;
  }

  /** What the requests for catalogue and order carry: the sale point that serves the order, or its time. */
  getOrderParams(_bySalePoint = true): Partial<OrderRequestParams> {
    return {};
  }

  async suggestNewOrder(): Promise<'new' | 'continue' | ''> {
    return '';
  }

  checkEmptyCart(): boolean {
    return true;
  }

  isCartEmpty(): boolean {
    return true;
  }

  setBrandIdByShowCaseId(_showCaseId: Id) {}
}
