import { inject, Injectable } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import { CLOCK } from '../../core/platform/clock';
import type { CalcCartItem, CalcCartRequest, PlaceOrderRequest, WriteOffType } from '../../core/records/cart';
import type { Id } from '../../core/records/common';
import type { PaymentTypeCode } from '../../core/records/shop-settings';
import { CartStateService } from '../cart-state/cart-state-service';
import { AcquiringCardsStore } from '../customer/acquiring-cards-store';
import { CartStore } from '../params/cart-store';
import { PaymentTypesOnOffer } from '../params/payment-types-on-offer';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderStateService } from '../table/order-state-service';

/** Writes the cart and the order choices of this moment the way the platform takes them. */
@Injectable({ providedIn: 'root' })
export class OrderRequests {
  private readonly settings = inject(ShopSettingsStore);
  private readonly cartStore = inject(CartStore);
  private readonly paymentTypes = inject(PaymentTypesOnOffer);
  private readonly cartState = inject(CartStateService);
  private readonly org = inject(OrgService);
  private readonly clock = inject(CLOCK);
  private readonly cards = inject(AcquiringCardsStore);
  private readonly table = inject(OrderStateService);

  calcCart(items: CalcCartItem[]): CalcCartRequest {
    const { writeOffBonus, promocode, brandId } = this.cartStore.cartParams;
    return {
      delivery_type: null,
      delivery_address_id: null,
      items,
      writeOffType: this.getWriteOffType(),
      writeOffBonus,
      promocodeText: promocode,
      delivery_date: this.getDeliveryDate()?.slice(0, 19) ?? null,
      is_nearest_delivery_time: this.cartStore.timeOfOrder.isNearestTime,
      brand_id: brandId,
      ...this.cartStore.orderRequestParams,
    };
  }

  placeOrder(items: CalcCartItem[]): PlaceOrderRequest {
    const choices = this.cartStore.cartParams;
    const place = this.cartStore.orderRequestParams;
    const cardId = this.chosenCardId;
    const paymentType = this.getPaymentType();
    return {
      phone: choices.phone,
      name: choices.name,
      surname: choices.surname,
      middle_name: choices.middleName,
      date: this.getDeliveryDate(),
      comment: choices.comment,
      // A note that was named before the guest chose a card is no question any more.
      changeFrom: paymentType === '100' ? choices.changeFrom : null,
      payment_type: paymentType,
      writeOffType: this.getWriteOffType(),
      write_off_bonus: choices.writeOffBonus,
      promocodeText: choices.promocode,
      items,
      delivery_type: this.settings.delivery_type ?? '',
      interval_period: this.cartStore.timeOfOrder.intervalPeriod,
      persons: choices.persons,
      cutlery: this.settings.is_cutlery_enabled ? choices.cutlery : null,
      is_nearest_delivery_time: this.cartStore.timeOfOrder.isNearestTime,
      brand_id: choices.brandId,
      order_time: place,
      allowCardBinding: this.getIsAllowBindCard(),
      ...(cardId && { card_id: cardId }),
      physical_sale_point_id: place.physical_sale_point_id,
    };
  }

  private getWriteOffType(): WriteOffType {
    return this.settings.allow_change_write_off_bonus_amount ? 'fix' : 'max';
  }

  /**
   * What joins the order of a table is paid with it, to the waiter. The guest has read nothing else, so that nothing may
   * be charged now, unless the venue takes money online only.
   */
  private getPaymentType(): PaymentTypeCode | '' {
    const { paymentType } = this.cartState;
    if (!this.table.isOrderOfTable) return paymentType;
    const offered = Object.keys(this.paymentTypes.correctPaymentTypes) as PaymentTypeCode[];
    return offered.find((type) => type !== '200') ?? offered.at(0) ?? paymentType;
  }

  /** An instant in UTC; where orders are for days, the day on the guest's calendar. */
  private getDeliveryDate(): string | null {
    const date = this.table.getIsMobileOrderActive() ? this.clock() : this.cartStore.timeOfOrder.date;
    if (!date || this.settings.hide_mobile_app_delivery_time) return null;
    return this.org.rules.ordersForDays ? calendarDay(date) : date.toISOString();
  }

  /** The saved card that the order is charged to. Who pays in cash keeps theirs for another time. */
  get chosenCardId(): Id | null {
    const { acquiringCardId } = this.cartState;
    const isCharged = this.cartStore.isCardPayment && !this.table.isOrderOfTable;
    return isCharged && this.cards.has(acquiringCardId) ? acquiringCardId : null;
  }

  /** The guest pays with a new card and wants to keep it. */
  private getIsAllowBindCard(): boolean {
    const { isActive, isBind } = this.cartState.newCardPayment;
    return isActive && isBind && !this.chosenCardId;
  }
}

function calendarDay(date: Date): string {
  const twoDigits = (part: number) => String(part).padStart(2, '0');
  return [date.getFullYear(), twoDigits(date.getMonth() + 1), twoDigits(date.getDate())].join('-');
}
