import { computed, inject, Injectable } from '@angular/core';
import type { PaymentTypeCode } from '../../core/records/shop-settings';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { CartStore } from './cart-store';
import { paymentTypesOfSalePoint, paymentTypesOfShop } from './payment-types';

/** The names of the payment types on offer, by their codes. */
export type PaymentTypes = Partial<Record<PaymentTypeCode, string>>;

/** How the guest may pay for an order of the chosen type at the chosen place. */
@Injectable({ providedIn: 'root' })
export class PaymentTypesOnOffer {
  private readonly cartStore = inject(CartStore);
  private readonly orderType = inject(OrderTypeStateService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly types = computed(() => this.namedTypes());

  get correctPaymentTypes(): PaymentTypes {
    return this.types();
  }

  get correctPaymentTypesCount(): number {
    return Object.keys(this.types()).length;
  }

  private namedTypes(): PaymentTypes {
    const { type } = this.orderType;
    if (!type) return {};
    const { settings } = this;
    const codes = settings.is_individual_delivery_payment
      ? paymentTypesOfSalePoint(settings.delivery_payment_groups, this.cartStore.addressPointId, type)
      : paymentTypesOfShop(settings.payment_types);
    const names = settings.order_and_payment_types_tree?.[String(type.code)]?.payment_types_data;
    const nameOf = (code: PaymentTypeCode) => names?.[code]?.name || settings.payment_types[code] || '';
    return Object.fromEntries(codes.map((code) => [code, nameOf(code)]));
  }
}
