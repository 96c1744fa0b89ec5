import { Injectable } from '@angular/core';
import type { StatefullItems } from '../../core/records/cart';
import type { Id } from '../../core/records/common';
import type { Brand, PaymentTypeCode } from '../../core/records/shop-settings';
import type { FullDeliveryTime, OrderTimeChange } from '../time/records';
import type { OrderType } from '../type/order-type';
import type { CartParams } from './cart-params';

/** The names of the payment types on offer, by their codes. */
export type PaymentTypes = Partial<Record<PaymentTypeCode, string>>;

/**
 * The order's parameters as a whole: reads them together, restores and resets them, and answers what the guest may
 * choose and what is still missing. Its changes are done when a call returns; the server's copy follows by itself.
 */
@Injectable({ providedIn: 'root' })
export class CartStore {
  get cartParams(): CartParams {
    return undefined!;
  }

  /** Changes with every order choice: whoever reads it in an `effect` runs after each of them. */
  get hashCartParams(): string {
    return '';
  }

  get correctOrderTypes(): OrderType[] {
    return [];
  }

  get correctPaymentTypes(): PaymentTypes {
    return {};
  }

  get correctPaymentTypesCount(): number {
    return 0;
  }

  get isAddressEmpty(): boolean {
    return true;
  }

  /** The sale point that serves the order. */
  get addressPointId(): Id | null {
    return null;
  }

  get isImportantParamsEmpty(): boolean {
    return true;
  }

  get showCaseId(): Id | null {
    return null;
  }

  get brands(): Brand[] {
    return [];
  }

  get cityName(): string | null {
    return null;
  }

  get isCashPayment(): boolean {
    return false;
  }

  get isCardPayment(): boolean {
    return false;
  }

  get isCourierCardPayment(): boolean {
    return false;
  }

  /** Takes what the server holds; without its answer, what the device has stored. */
  loadCartParams(_stored: Partial<CartParams> | undefined, _server: StatefullItems | undefined) {}

  async updateOrderTime(): Promise<void> {}

  /** False when the chosen time can't be had: the nearest one is set instead. */
  async checkAndChangeOrderTime(_choice: OrderTimeChange): Promise<boolean> {
    return false;
  }

  /** Empties the cart and the order choices; with `keepType` the order type and the address stay. */
  clear(_keepType = false) {}

  /** A brand is only taken away from an empty cart, unless it is forced. */
  setBrandId(_brandId: Id | null, _force = false) {}

  setCityId(_cityId: Id | null) {}

  clearCityId() {}

  setOrderType(_orderType: OrderType) {}

  setAcquiringCardId(_cardId: Id | null) {}

  /** The sale point delivers. */
  isDeliveryActualSalePoint(_salePointId: Id): boolean {
    return false;
  }

  getDefaultOrderTime(): FullDeliveryTime {
    return {};
  }

  /** Puts the delivery windows of the current order in force. */
  setFullDeliveryTime() {}

  getIsNewCardInfo(): { isActive: boolean; isBind: boolean } {
    return { isActive: false, isBind: true };
  }

  changeBindValueForNewCard() {}

  setActiveValueForNewCard(_isActive: boolean) {}
}
