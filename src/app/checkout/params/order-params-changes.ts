import { computed, inject, Injectable, signal } from '@angular/core';
import { AcquiringCardsStore } from '../../core/api/acquiring-cards-store';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import type { BuyerInfo } from '../../core/records/buyer';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { OrderParamsUserInfoStateService } from '../../order/customer/order-params-user-info-state-service';
import { CartStore } from '../../order/params/cart-store';
import { OrderTimeProposals } from '../../order/time/order-time-proposals';
import { OrderTypesOnOffer } from '../../order/type/order-types-on-offer';
import { ChooseAddressService } from '../../order/place/choose-address-service';
import { DeliveryAddressesStore } from '../../order/place/delivery-addresses-store';
import { StatefullService } from '../../order/state/statefull-service';
import { ShownOrderTimeService } from '../../order/time/shown-order-time-service';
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
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly cards = inject(AcquiringCardsStore);
  private readonly cart = inject(ShopCartService);
  private readonly cartStore = inject(CartStore);
  private readonly orderTimes = inject(OrderTimeProposals);
  private readonly offeredTypes = inject(OrderTypesOnOffer);
  private readonly chooseAddress = inject(ChooseAddressService);
  private readonly customer = inject(OrderParamsUserInfoStateService);
  private readonly defaults = inject(OrderParamsAndPageService);
  private readonly nav = inject(NavService);
  private readonly shownTime = inject(ShownOrderTimeService);
  private readonly statefull = inject(StatefullService);
  private readonly types = inject(OrderTypeStateService);

  private readonly cardsKnown = signal(false);
  /** Until then nobody can say whether the guest has a card. */
  readonly areCardsKnown = this.cardsKnown.asReadonly();

  private readonly buyerSearches = signal(0);
  /** What the order lacks about the buyer may come by itself: until then nobody has to fill it in. */
  readonly isBuyerAwaited = computed(() => this.buyerSearches() > 0);
  readonly isNameMissing = computed(() => !this.isBuyerAwaited() && !this.customer.checkValidFullName());

  private readonly placeSearches = signal(0);
  /** The place that belongs to a new order type is still being looked up: until then no sum is the right one. */
  readonly isChangingPlace = computed(() => this.placeSearches() > 0);
  /** There is no time at which the order could be had, and none on its way. */
  readonly isTimeMissing = computed(
    () => this.shownTime.isMissing && !this.isChangingPlace() && !this.orderTimes.isTimeAwaited(),
  );

  /**
   * Call when a screen with these parameters opens, with the order type if that is settled. What is known stands there
   * at once; the rest comes by itself. A place that belongs to the type already stays.
   */
  prepare(settledType?: OrderType | null) {
    const { type } = this.types;
    const nextType = settledType ?? type ?? this.offeredTypes.correctOrderTypes.at(0);
    const isSettled = nextType?.code === type?.code && (!settledType || !this.cartStore.isAddressEmpty);
    if (nextType && !isSettled) void this.changeOrderType(nextType);
    void this.fillInBuyer();
    void this.addresses.load();
    void this.orderTimes.keepOrderTimeAhead();
    void this.loadCards();
  }

  /** With the address or the sale point that the guest had for this type the last time. */
  async changeOrderType(type: OrderType): Promise<void> {
    this.defaults.clearComments(type.code);
    this.cartStore.setType(type);
    this.statefull.set({ type: type.value });
    await this.restorePlace(type);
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
    const isCardChosen = await this.nav.openModal('ShopPaymentTypeModal');
    if (isCardChosen) await this.cards.load(true);
  }

  private async loadCards() {
    await this.cards.load();
    this.cardsKnown.set(true);
    this.defaults.autoSetCard();
  }

  private async restorePlace(type: OrderType) {
    this.placeSearches.update((count) => count + 1);
    try {
      if (type.isDelivery) await this.chooseAddress.setDeliveryAddress();
      else this.chooseAddress.setSalePoint();
      this.cartStore.setFullDeliveryTime();
    } catch (error) {
      console.error('The place of the last order could not be restored', error);
    } finally {
      this.placeSearches.update((count) => count - 1);
    }
  }

  /** What the platform knows about the buyer, where the order says nothing yet. */
  private async fillInBuyer() {
    this.buyerSearches.update((count) => count + 1);
    try {
      const { name, surname, phone }: BuyerInfo = await this.api.buyerInfo();
      if (!this.customer.getName()) this.customer.setName(name ?? '');
      if (!this.customer.getSurname()) this.customer.setSurname(surname ?? '');
      if (!this.customer.getPhone()) this.customer.setPhone(phone ?? '');
    } catch (error) {
      void this.alert.error(error);
    } finally {
      this.buyerSearches.update((count) => count - 1);
    }
  }
}
