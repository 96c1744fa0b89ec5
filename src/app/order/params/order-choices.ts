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

/** How long a choice lasts, the shortest first: what ends one of them ends those before it too. */
const spans = ['while dishes are there', 'until ordered', 'while logged in', 'on this phone'] as const;
type Span = (typeof spans)[number];

interface Choice<Value> {
  read: () => Value;
  write: (value: Value) => void;
  empty: Value;
  lasts: Span;
  inAllTabs: boolean;
  /** Part of what the guest says yes to: never ordered otherwise than it stood on the screen. */
  isAgreedTo: boolean;
}

/** Everything that a guest chooses for an order: where it is kept, and how long it lasts. */
type Choices = { [Name in keyof CartParams]: Choice<CartParams[Name]> };

/** Reads, restores, resets and compares the order choices of all stores. */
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

  // prettier-ignore
  private readonly choices: Choices = {
    orderType: {
      read: () => this.type.type,
      write: (type) => (type ? this.type.setType(type) : this.type.clearType()),
      empty: null, lasts: 'while logged in', inAllTabs: true, isAgreedTo: true,
    },
    orderSalePoint: {
      read: () => this.place.orderSalePoint,
      write: (salePoint) => this.place.setOrderSalePoint(salePoint),
      empty: null, lasts: 'while logged in', inAllTabs: true, isAgreedTo: true,
    },
    deliveryAddressId: {
      read: () => this.place.deliveryAddressId,
      write: (id) => this.place.setDeliveryAddressId(id),
      empty: null, lasts: 'while logged in', inAllTabs: true, isAgreedTo: true,
    },
    deliverySalePointId: {
      read: () => this.place.deliverySalePointId,
      write: (id) => this.place.setDeliverySalePointId(id),
      // What counts is the café that serves the order, see `addressPointId`: a take-away has its own.
      empty: null, lasts: 'while logged in', inAllTabs: true, isAgreedTo: false,
    },
    deliverySalePointOrderTime: {
      read: () => this.dateTime.deliverySalePointOrderTime,
      write: (hours) => this.dateTime.setDeliverySalePointOrderTime(hours),
      empty: null, lasts: 'while logged in', inAllTabs: true, isAgreedTo: false,
    },
    name: {
      read: () => this.customer.getName(),
      write: (name) => this.customer.setName(name),
      empty: '', lasts: 'while logged in', inAllTabs: false, isAgreedTo: false,
    },
    surname: {
      read: () => this.customer.getSurname(),
      write: (surname) => this.customer.setSurname(surname),
      empty: '', lasts: 'while logged in', inAllTabs: false, isAgreedTo: false,
    },
    middleName: {
      read: () => this.customer.getMiddleName(),
      write: (middleName) => this.customer.setMiddleName(middleName),
      empty: '', lasts: 'while logged in', inAllTabs: false, isAgreedTo: false,
    },
    phone: {
      read: () => this.customer.getPhone(),
      write: (phone) => this.customer.setPhone(phone),
      empty: '', lasts: 'while logged in', inAllTabs: false, isAgreedTo: false,
    },
    comment: {
      read: () => this.comment.comment,
      write: (comment) => this.comment.setComment(comment),
      empty: '', lasts: 'until ordered', inAllTabs: false, isAgreedTo: false,
    },
    requiredComment: {
      read: () => this.comment.requiredComment,
      write: (isRequired) => this.comment.setRequiredComment(isRequired),
      empty: false, lasts: 'until ordered', inAllTabs: false, isAgreedTo: false,
    },
    changeFrom: {
      read: () => this.cart.changeFrom,
      write: (note) => this.cart.setChangeFrom(note),
      empty: 0, lasts: 'until ordered', inAllTabs: false, isAgreedTo: false,
    },
    writeOffBonus: {
      read: () => this.cart.writeOffBonus,
      write: (bonus) => this.cart.setWriteOffBonus(bonus),
      empty: 0, lasts: 'while dishes are there', inAllTabs: true, isAgreedTo: true,
    },
    promocode: {
      read: () => this.cart.promocode,
      write: (code) => this.cart.setPromocode(code),
      empty: '', lasts: 'while dishes are there', inAllTabs: true, isAgreedTo: true,
    },
    persons: {
      read: () => this.customer.getPersons(),
      write: (persons) => this.customer.setPersons(persons),
      empty: 1, lasts: 'while dishes are there', inAllTabs: false, isAgreedTo: false,
    },
    cutlery: {
      read: () => this.customer.getCutlery(),
      write: (cutlery) => this.customer.setCutlery(cutlery),
      empty: noCutlery, lasts: 'while dishes are there', inAllTabs: false, isAgreedTo: false,
    },
    paymentType: {
      read: () => this.cart.paymentType,
      write: (type) => this.cart.setPaymentType(type),
      empty: '', lasts: 'while logged in', inAllTabs: false, isAgreedTo: true,
    },
    acquiringCardId: {
      read: () => this.cart.acquiringCardId,
      write: (cardId) => {
        this.cart.setAcquiringCardId(cardId);
        // The next order begins with the card of the last one again.
        if (!cardId) this.cart.setAcquiringCardChanged(false);
      },
      // What counts is the card that is charged, see `chosenCardId`: the saved ones may come late.
      empty: null, lasts: 'until ordered', inAllTabs: false, isAgreedTo: false,
    },
    newCardPayment: {
      read: () => this.cart.newCardPayment,
      write: ({ isActive, isBind }) => {
        this.cart.setNewCardPaymentIsActive(isActive);
        this.cart.setNewCardPaymentIsBind(isBind);
      },
      // Whether another card is saved with the next order, the guest says anew.
      empty: { isActive: false, isBind: true }, lasts: 'until ordered', inAllTabs: false, isAgreedTo: true,
    },
    brandId: {
      read: () => this.place.brandId,
      write: (id) => this.place.setBrandId(id),
      empty: null, lasts: 'until ordered', inAllTabs: true, isAgreedTo: false,
    },
    cityId: {
      read: () => this.place.cityId,
      write: (id) => this.place.setCityId(id),
      empty: null, lasts: 'on this phone', inAllTabs: true, isAgreedTo: false,
    },
    chosenTime: {
      read: () => this.chosenTime,
      write: (chosen) => this.writeTime(chosen),
      // The nearest time, which nobody has chosen, is promised as well: what counts is the time on the screen.
      empty: null, lasts: 'until ordered', inAllTabs: false, isAgreedTo: false,
    },
  };
  private readonly names = Object.keys(this.choices) as (keyof CartParams)[];

  read(): CartParams {
    return this.readThose(this.names) as CartParams;
  }

  /** What a guest who has several tabs of a browser open chooses for all of them. */
  readShared(): Partial<CartParams> {
    return this.readThose(this.names.filter((name) => this.choices[name].inAllTabs));
  }

  readAgreedTo(): Partial<CartParams> {
    return this.readThose(this.names.filter((name) => this.choices[name].isAgreedTo));
  }

  write(params: Partial<CartParams>) {
    this.names.forEach((name) => this.writeOne(name, params[name]));
  }

  /** Takes away what lasts until then, and what lasts less long. */
  reset(ending: Span) {
    const isOver = ({ lasts }: { lasts: Span }) => spans.indexOf(lasts) <= spans.indexOf(ending);
    const over = this.names.filter((name) => isOver(this.choices[name]));
    over.forEach((name) => this.writeOne(name, this.choices[name].empty));
  }

  /**
   * The server knows best where the order goes; without its answer the device's own record counts. The order type is
   * left to the caller, who knows which ones are on offer.
   */
  restore(stored: Partial<CartParams>, server: StatefullItems | undefined) {
    const { orderType, ...all } = Object.fromEntries(
      this.names.map((name) => [name, stored[name] ?? this.choices[name].empty]),
    ) as unknown as CartParams;
    const place = this.placeOf(server ?? stateOf(stored));
    this.write({
      ...all,
      ...place,
      ...(isSameId(stored.deliveryAddressId, place.deliveryAddressId) ? {} : noDeliverySalePoint),
      chosenTime: this.timeStillWanted(stored.chosenTime, server?.is_nearest_delivery_time),
    });
    // Who wanted to pay with a card that isn't saved must not find a saved one charged after a restart.
    if (all.newCardPayment.isActive && !all.acquiringCardId) this.cart.setAcquiringCardChanged(true);
  }

  private readThose(names: (keyof CartParams)[]): Partial<CartParams> {
    return Object.fromEntries(names.map((name) => [name, this.choices[name].read()]));
  }

  private writeOne<Name extends keyof CartParams>(name: Name, value: CartParams[Name] | undefined) {
    if (value !== undefined) this.choices[name].write(value);
  }

  private placeOf(state: StatefullItems) {
    const salePointId = state.takeaway_physical_sale_point_id;
    return {
      orderSalePoint: this.settings.orderSalePoints.find(({ id }) => isSameId(id, salePointId)) ?? null,
      deliveryAddressId: state.address_id ?? null,
      brandId: state.brand_id ?? null,
      cityId: state.city_id ?? null,
    };
  }

  /** The next proposal tells whether the time can still be had. One that is over was no wish for today. */
  private timeStillWanted(chosen: ChosenTime | null | undefined, isNearest = !chosen): ChosenTime | null {
    const date = chosen && readDate(chosen.date);
    return !isNearest && date && date > this.clock() ? { ...chosen, date } : null;
  }

  private get chosenTime(): ChosenTime | null {
    if (this.dateTime.isNearestTime) return null;
    const { date, intervalPeriod } = this.dateTime;
    return date && { date, intervalPeriod };
  }

  private writeTime(chosen: ChosenTime | null) {
    this.dateTime.setIsNearestTime(!chosen);
    if (!chosen) return;
    this.dateTime.setDate(chosen.date);
    this.dateTime.setTime(chosen.date);
    this.dateTime.setIntervalPeriod(chosen.intervalPeriod);
  }
}

/** To compare choices by. Type and sale point count by their ids: the rest of their records may be refreshed. */
export function textOf({ orderType, orderSalePoint, ...others }: Partial<CartParams>): string {
  return JSON.stringify([orderType?.code, orderSalePoint?.id, others]);
}

/** Which sale point serves an address is known for the address of this device only. */
const noDeliverySalePoint = { deliverySalePointId: null, deliverySalePointOrderTime: null };

function stateOf(stored: Partial<CartParams>): StatefullItems {
  return {
    takeaway_physical_sale_point_id: stored.orderSalePoint?.id,
    address_id: stored.deliveryAddressId,
    brand_id: stored.brandId,
    city_id: stored.cityId,
  };
}
