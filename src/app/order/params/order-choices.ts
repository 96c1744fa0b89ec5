import { inject, Injectable } from '@angular/core';
import { readDate } from '../../core/formatting/dates';
import { CLOCK } from '../../core/platform/clock';
import type { StatefullItems } from '../../core/records/cart';
import { isSameId } from '../../core/records/common';
import { CartStateService } from '../cart-state/cart-state-service';
import { OrderCommentStateService } from '../customer/order-comment-state-service';
import { noCutlery, OrderParamsUserInfoStateService } from '../customer/order-params-user-info-state-service';
import { OrderSalePointStateService } from '../place/order-sale-point-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderDateTimeStateService } from '../time/order-date-time-state-service';
import { OrderTypeStateService } from '../type/order-type-state-service';
import type { CartParams, ChosenTime } from './cart-params';

/** Turns the order choices of all stores into one record, and back after a restart. */
@Injectable({ providedIn: 'root' })
export class OrderChoices {
  private readonly clock = inject(CLOCK);
  private readonly settings = inject(ShopSettingsStore);
  private readonly type = inject(OrderTypeStateService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly dateTime = inject(OrderDateTimeStateService);
  private readonly customer = inject(OrderParamsUserInfoStateService);
  private readonly comment = inject(OrderCommentStateService);
  private readonly cart = inject(CartStateService);

  read(): CartParams {
    return {
      orderType: this.type.type,
      orderSalePoint: this.place.orderSalePoint,
      deliveryAddressId: this.place.deliveryAddressId,
      deliverySalePointId: this.place.deliverySalePointId,
      deliverySalePointOrderTime: this.dateTime.deliverySalePointOrderTime,
      name: this.customer.getName(),
      surname: this.customer.getSurname(),
      middleName: this.customer.getMiddleName(),
      phone: this.customer.getPhone(),
      comment: this.comment.comment,
      requiredComment: this.comment.requiredComment,
      changeFrom: this.cart.changeFrom,
      writeOffBonus: this.cart.writeOffBonus,
      promocode: this.cart.promocode,
      persons: this.customer.getPersons(),
      cutlery: this.customer.getCutlery(),
      paymentType: this.cart.paymentType,
      acquiringCardId: this.cart.acquiringCardId,
      newCardPayment: this.cart.newCardPayment,
      brandId: this.place.brandId,
      cityId: this.place.cityId,
      chosenTime: this.chosenTime,
    };
  }

  /**
   * The server knows best where the order goes; without its answer the device's own record counts. The order type is
   * left to the caller, who knows which ones are on offer.
   */
  restore(stored: Partial<CartParams>, server: StatefullItems | undefined) {
    this.restorePlace(server ?? placeOf(stored));
    this.restoreDeliverySalePoint(stored);
    this.restoreTime(stored.chosenTime, server?.is_nearest_delivery_time);
    this.restoreCustomer(stored);
    this.cart.setChangeFrom(stored.changeFrom ?? null);
    this.cart.setWriteOffBonus(stored.writeOffBonus ?? 0);
    this.cart.setPromocode(stored.promocode ?? '');
    this.cart.setPaymentType(stored.paymentType ?? '');
    this.restoreCard(stored);
  }

  /** What belongs to the buyer and not to the device. */
  forgetBuyer() {
    this.restoreCustomer({});
    this.type.clearType();
    this.place.clearState();
    this.place.setDeliveryAddressId(null);
    this.dateTime.setIsNearestTime(true);
    this.restoreCard({});
    this.cart.setAcquiringCardChanged(false);
    this.cart.setWriteOffBonus(0);
    this.cart.setPromocode('');
    this.cart.setCalcedCart({});
  }

  /** Cities, brands and sale points are those of one organisation. */
  forgetOrganization() {
    this.restore({}, {});
  }

  private get chosenTime(): ChosenTime | null {
    if (this.dateTime.isNearestTime) return null;
    const { date, intervalPeriod } = this.dateTime;
    return date && { date, intervalPeriod };
  }

  /** The next proposal tells whether the time can still be had. One that is over was no wish for today. */
  private restoreTime(chosen: ChosenTime | null | undefined, isNearest = !chosen) {
    this.dateTime.setIsNearestTime(isNearest);
    const date = chosen && readDate(chosen.date);
    if (isNearest || !date || !(date > this.clock())) return;
    this.dateTime.setDate(date);
    this.dateTime.setTime(date);
    this.dateTime.setIntervalPeriod(chosen.intervalPeriod);
  }

  /** Who wanted to pay with a card that isn't saved must not find a saved one charged after a restart. */
  private restoreCard({ acquiringCardId = null, newCardPayment }: Partial<CartParams>) {
    const isNewCard = newCardPayment?.isActive ?? false;
    this.cart.setAcquiringCardId(acquiringCardId);
    this.cart.setNewCardPaymentIsActive(isNewCard);
    this.cart.setNewCardPaymentIsBind(newCardPayment?.isBind ?? true);
    if (isNewCard && !acquiringCardId) this.cart.setAcquiringCardChanged(true);
  }

  private restorePlace(state: StatefullItems) {
    const salePointId = state.takeaway_physical_sale_point_id;
    const salePoint = this.settings.orderSalePoints.find(({ id }) => isSameId(id, salePointId));
    this.place.setOrderSalePoint(salePoint ?? null);
    this.place.setDeliveryAddressId(state.address_id ?? null);
    this.place.setBrandId(state.brand_id ?? null);
    this.place.setCityId(state.city_id ?? null);
  }

  /** It serves the address that this device knows. The server may have another one by now. */
  private restoreDeliverySalePoint(stored: Partial<CartParams>) {
    const isSameAddress = isSameId(stored.deliveryAddressId, this.place.deliveryAddressId);
    const { deliverySalePointId = null, deliverySalePointOrderTime = null } = isSameAddress ? stored : {};
    this.place.setDeliverySalePointId(deliverySalePointId);
    this.dateTime.setDeliverySalePointOrderTime(deliverySalePointOrderTime);
  }

  private restoreCustomer(stored: Partial<CartParams>) {
    this.customer.setName(stored.name ?? '');
    this.customer.setSurname(stored.surname ?? '');
    this.customer.setMiddleName(stored.middleName ?? '');
    this.customer.setPhone(stored.phone ?? '');
    this.customer.setPersons(stored.persons ?? 1);
    this.customer.setCutlery(stored.cutlery ?? noCutlery);
    this.comment.setComment(stored.comment ?? '');
    this.comment.setRequiredComment(stored.requiredComment ?? false);
  }
}

function placeOf(stored: Partial<CartParams>): StatefullItems {
  return {
    takeaway_physical_sale_point_id: stored.orderSalePoint?.id,
    address_id: stored.deliveryAddressId,
    brand_id: stored.brandId,
    city_id: stored.cityId,
  };
}
