import { inject, Injectable } from '@angular/core';
import { NavService } from '../../core/navigation/nav-service';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { AcquiringCardsStore } from '../../order/customer/acquiring-cards-store';
import { KnownBuyer } from '../../order/customer/known-buyer';
import { CartStore } from '../../order/params/cart-store';
import { OrderTimeProposals } from '../../order/time/order-time-proposals';
import { OrderTypesOnOffer } from '../../order/type/order-types-on-offer';
import { DeliveryAddressesStore } from '../../order/place/delivery-addresses-store';
import { LastPlace } from '../../order/place/last-place';
import { StatefullService } from '../../order/state/statefull-service';
import type { OrderType } from '../../core/records/order-type';
import { OrderTypeStateService } from '../../order/type/order-type-state-service';
import { OrderParamsAndPageService } from './order-params-and-page-service';

/**
 * What a guest can do to the parameters of an order, on the checkout page as in the sheet. Each choice is in the stores
 * at once, and whatever it changes about the price is calculated anew.
 */
@Injectable({ providedIn: 'root' })
export class OrderParamsChanges {
  private readonly addresses = inject(DeliveryAddressesStore);
  private readonly cards = inject(AcquiringCardsStore);
  private readonly cart = inject(ShopCartService);
  private readonly cartStore = inject(CartStore);
  private readonly orderTimes = inject(OrderTimeProposals);
  private readonly offeredTypes = inject(OrderTypesOnOffer);
  private readonly buyer = inject(KnownBuyer);
  private readonly defaults = inject(OrderParamsAndPageService);
  private readonly lastPlace = inject(LastPlace);
  private readonly nav = inject(NavService);
  private readonly statefull = inject(StatefullService);
  private readonly types = inject(OrderTypeStateService);

  /**
   * Call when a screen with these parameters opens, with the order type if that is settled. What is known stands there
   * at once; the rest comes by itself. A place that belongs to the type already stays.
   */
  prepare(settledType?: OrderType | null) {
    const { type } = this.types;
    const nextType = settledType ?? type ?? this.offeredTypes.correctOrderTypes.at(0);
    const isSettled = nextType?.code === type?.code && (!settledType || !this.cartStore.isAddressEmpty);
    if (nextType && !isSettled) void this.changeOrderType(nextType);
    void this.buyer.fillIn();
    void this.addresses.load();
    void this.orderTimes.keepOrderTimeAhead();
    void this.cards.load();
  }

  /** With the address or the sale point that the guest had for this type the last time. */
  async changeOrderType(type: OrderType): Promise<void> {
    this.defaults.clearComments(type.code);
    this.cartStore.setType(type);
    this.statefull.set({ type: type.value });
    await this.lastPlace.restore(type);
    await this.cart.remoteCalcCart();
  }

  async changeAddress(): Promise<void> {
    if (this.types.isDelivery) {
      await this.nav.openModal('DeliveryAddressListModal', { selectMode: true, changeAddress: true });
    } else {
      await this.nav.openModal('OrderSalePointListModal');
    }
    await this.cart.remoteCalcCart();
  }

  async setOrderTime(): Promise<void> {
    await this.nav.openModal('OrderTimeModal');
  }

  async changeCustomerInfo(): Promise<void> {
    await this.nav.openModal('ShopCustomerInfoModal');
  }

  async changePaymentType(): Promise<void> {
    await this.nav.openModal('ShopPaymentTypeModal');
  }
}
