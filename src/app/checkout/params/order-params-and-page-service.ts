import { inject, Injectable } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import { type Id, isSameId } from '../../core/records/common';
import type { PaymentTypeCode } from '../../core/records/shop-settings';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { AcquiringCardsStore } from '../../order/customer/acquiring-cards-store';
import { OrderCommentStateService } from '../../order/customer/order-comment-state-service';
import { OrderParamsUserInfoStateService } from '../../order/customer/order-params-user-info-state-service';
import { CartStore } from '../../order/params/cart-store';
import { PaymentTypesOnOffer } from '../../order/params/payment-types-on-offer';
import { OrderParamsPaymentsStateService } from '../../order/params/order-params-payments-state-service';
import { LastPlace } from '../../order/place/last-place';
import { ChooseAddressService } from '../../order/place/choose-address-service';
import { DeliveryAddressService } from '../../order/place/delivery-address-service';
import { DeliveryAddressesStore } from '../../order/place/delivery-addresses-store';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { OrderType, type OrderTypeFlag } from '../../core/records/order-type';
import { OrderTypeAddressLabelKey } from '../../order/type/order-type-tables';
import { OrderTypeStateService } from '../../order/type/order-type-state-service';

const timeHeaders: Record<OrderTypeFlag, string> = {
  isDelivery: 'delivery',
  isTakeAway: 'takeaway',
  isPreorder: 'preorder',
  isOrderInShop: 'order',
};

/**
 * What the rows of an order say for the order type of this moment, and what is chosen for the guest until they choose
 * by themselves. The `autoSet…` methods belong into an effect of the screen: they follow the order type, and what comes
 * late.
 */
@Injectable({ providedIn: 'root' })
export class OrderParamsAndPageService {
  private readonly addresses = inject(DeliveryAddressesStore);
  private readonly addressTexts = inject(DeliveryAddressService);
  private readonly cards = inject(AcquiringCardsStore);
  private readonly cartState = inject(CartStateService);
  private readonly cartStore = inject(CartStore);
  private readonly paymentTypes = inject(PaymentTypesOnOffer);
  private readonly chooseAddress = inject(ChooseAddressService);
  private readonly comment = inject(OrderCommentStateService);
  private readonly customer = inject(OrderParamsUserInfoStateService);
  private readonly lastPayments = inject(OrderParamsPaymentsStateService);
  private readonly lastPlace = inject(LastPlace);
  private readonly org = inject(OrgService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly texts = inject(VariablesStateService);
  private readonly types = inject(OrderTypeStateService);

  /** An order in the venue needs none. Some shops keep it to themselves, but nobody can order without one. */
  get isAddressShown(): boolean {
    const isMissing = this.cartStore.isAddressEmpty && !this.lastPlace.isAwaited();
    return this.types.isAddressNeeded && (isMissing || !this.settings.hide_mobile_app_shippinng_address);
  }

  get isCommentMissing(): boolean {
    return this.comment.requiredComment && !this.comment.comment.trim();
  }

  getAddressHeader(): string {
    if (this.org.rules.ordersForDays) return this.text('order.addressHeader');
    const { headedAs } = this;
    return headedAs && this.text(OrderTypeAddressLabelKey[headedAs]);
  }

  /** Empty while the title of a chosen delivery address isn't known yet. */
  getAddressDescription(): string {
    const { type } = this.types;
    const { deliveryAddressId, orderSalePoint } = this.place;
    if (type?.isDelivery) {
      return deliveryAddressId ? this.titleOf(deliveryAddressId) : this.text('order.address.empty');
    }
    if (!type?.needSalePoint) return '';
    return orderSalePoint?.name || this.text(`order.address.${type.isTakeAway ? 'takeAway' : 'preorder'}`);
  }

  /** Where the last delivery went, while it is looked up whether this one can go there as well. */
  getLastAddress(): string {
    return this.addressTexts.prettyPrint(this.chooseAddress.getStoragePoint('lastDeliveryAddresses'));
  }

  getTimeHeader(): string {
    if (this.org.rules.ordersForDays) return this.text('order.dateHeader.implicit');
    const { headedAs } = this;
    return headedAs && this.text(`order.dateHeader.dateAndTime.${timeHeaders[headedAs]}`);
  }

  getContactHeader(): string {
    return this.text(
      this.types.isDelivery ? 'order.contactHeader.contactData' : 'order.contactHeader.yourData',
    );
  }

  getContactDescription(): string {
    return this.customer.getName()
      ? this.customer.getFullName()
      : this.text('order.contactDescription.fullName');
  }

  getCommentAreaName(kind: 'title' | 'placeholder'): string {
    if (this.isTableNumber) return this.text('order.commentAreaPlaceholder.tableNumber');
    const name = kind === 'title' ? 'orderComment' : 'comment';
    return this.text(`order.commentAreaPlaceholder.${name}`);
  }

  /** Call before the order type changes: the number of a table is no comment, and a comment no number. */
  clearComments(newTypeCode: number | undefined) {
    const typeCode = this.types.type?.code;
    if (!this.org.rules.preordersNameTable || !typeCode || !newTypeCode) return;
    const isPreorder = [typeCode, newTypeCode].map((code) => code === OrderType.TYPE_PREORDER);
    if (isPreorder[0] !== isPreorder[1]) this.comment.setComment('');
  }

  getTypePaymentName(paymentType: PaymentTypeCode | ''): string {
    return (
      (paymentType && this.paymentTypes.correctPaymentTypes[paymentType]) ||
      this.text('order.selectPaymentTypeLabel')
    );
  }

  autoSetRequiredComment() {
    this.comment.setRequiredComment(this.isTableNumber);
  }

  /** As the guest paid last time for this order type, else online, else whatever the shop takes. */
  autoSetPaymentType() {
    if (this.cartState.paymentTypeChanged) return;
    const allowed = Object.keys(this.paymentTypes.correctPaymentTypes) as PaymentTypeCode[];
    const lastUsed = this.lastPayments.getLastUsedPaymentType(this.types.type?.code);
    const paymentType = allowed.find((code) => code === lastUsed) ?? allowed.at(1) ?? allowed.at(0) ?? '';
    if (paymentType !== this.cartState.paymentType) this.cartState.setPaymentType(paymentType);
  }

  /** Once for each order: afterwards the card counts as chosen. That of a cart from before a restart stays. */
  autoSetCard() {
    const { acquiringCardChanged, acquiringCardId } = this.cartState;
    if (acquiringCardChanged || !this.cards.cardListExists()) return;
    const before = this.cards.has(acquiringCardId) ? acquiringCardId : null;
    this.cartStore.setAcquiringCardId(before ?? this.cards.lastUsedCard()?.id ?? this.cards.list()[0].id);
  }

  /** The last address is on the phone, so its title needn't wait for the buyer's list. */
  private titleOf(addressId: Id): string {
    const last = this.chooseAddress.getStoragePoint('lastDeliveryAddresses');
    const isLast = isSameId(last?.id, addressId);
    return this.addresses.getTitle(addressId) || (isLast ? this.getLastAddress() : '');
  }

  /** A booking has no headings of its own. */
  private get headedAs(): OrderTypeFlag | '' {
    return this.types.type?.isBooking ? 'isPreorder' : this.types.currentType;
  }

  private get isTableNumber(): boolean {
    return this.org.rules.preordersNameTable && !!this.types.type?.isPreorder;
  }

  private text(key: string): string {
    return this.texts.getVariable(key);
  }
}
