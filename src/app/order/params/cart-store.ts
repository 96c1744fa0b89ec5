import { computed, inject, Injectable } from '@angular/core';
import { CLOCK } from '../../core/platform/clock';
import type { OrderRequestParams, StatefullItems } from '../../core/records/cart';
import type { Id } from '../../core/records/common';
import { OrderType, type OrderTypeFlag } from '../../core/records/order-type';
import type { PaymentTypeCode } from '../../core/records/shop-settings';
import { CartStateService } from '../cart-state/cart-state-service';
import { OrderCartStateService } from '../cart-state/order-cart-state-service';
import { OrderSalePointStateService } from '../place/order-sale-point-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { StatefullService } from '../state/statefull-service';
import { OrderStateService } from '../table/order-state-service';
import { HoursOfOrder } from '../time/hours-of-order';
import { OrderDateTimeStateService } from '../time/order-date-time-state-service';
import { OrderTypeValue } from '../type/order-type-tables';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { OrderTypesOnOffer } from '../type/order-types-on-offer';
import type { CartParams } from './cart-params';
import { OrderChoices } from './order-choices';
import { OrderParamsPaymentsStateService } from './order-params-payments-state-service';
import { includesSalePoint } from './payment-types';
import { ShowcaseService } from './showcase-service';

/**
 * The order's parameters as a whole: reads them together, restores them, and answers where the order goes and what it
 * lacks. Its changes are done when a call returns; the server's copy follows by itself.
 */
@Injectable({ providedIn: 'root' })
export class CartStore {
  private readonly clock = inject(CLOCK);
  private readonly choices = inject(OrderChoices);
  private readonly hours = inject(HoursOfOrder);
  private readonly shopSettingsStore = inject(ShopSettingsStore);
  private readonly showcase = inject(ShowcaseService);
  private readonly statefull = inject(StatefullService);
  private readonly orderStateService = inject(OrderStateService);
  private readonly offered = inject(OrderTypesOnOffer);
  private readonly orderTypeStateService = inject(OrderTypeStateService);
  private readonly orderDateTimeStateService = inject(OrderDateTimeStateService);
  private readonly orderSalePointStateService = inject(OrderSalePointStateService);
  private readonly orderCartStateService = inject(OrderCartStateService);
  private readonly cartStateService = inject(CartStateService);
  private readonly lastPayments = inject(OrderParamsPaymentsStateService);

  private readonly params = computed(() => this.choices.read());

  get cartParams(): CartParams {
    return this.params();
  }

  /** The order type is missing, or the address or sale point that it needs. */
  get isAddressEmpty(): boolean {
    const type = this.orderTypeStateService.type;
    if (!type) return true;
    if (type.isDelivery) return !this.orderSalePointStateService.deliveryAddressId;
    return type.needSalePoint && !this.chosenSalePointId;
  }

  /** Where no hours are known, the guest chooses no time: the platform settles it. */
  get isImportantParamsEmpty(): boolean {
    const { dateHasChanged } = this.orderDateTimeStateService;
    return this.isAddressEmpty || (this.shopSettingsStore.hasDeliveryTime && !dateHasChanged);
  }

  /** The sale point that serves the order. At a table it is the venue. */
  get addressPointId(): Id | null {
    const type = this.orderTypeStateService.type;
    if (!type || this.isAddressEmpty) return null;
    if (type.isDelivery) return this.orderSalePointStateService.deliverySalePointId || null;
    const venue = type.isOrderInShop ? this.orderStateService.getPhysicalSalePoint() : null;
    return venue?.id ?? this.chosenSalePointId;
  }

  /**
   * When the order is wanted. Where no hours are known, the guest reads no time, and what they have chosen for another
   * place counts only there.
   */
  get timeOfOrder(): Pick<
    OrderDateTimeStateService,
    'date' | 'dateHasChanged' | 'isNearestTime' | 'intervalPeriod'
  > {
    const { delivery_type, hasDeliveryTime } = this.shopSettingsStore;
    const isSettledByPlatform = !this.isAddressEmpty && !hasDeliveryTime && delivery_type !== 'interval';
    return isSettledByPlatform
      ? { date: null, dateHasChanged: true, isNearestTime: true, intervalPeriod: {} }
      : this.orderDateTimeStateService;
  }

  /**
   * What requests for the catalogue, a calculation and an order say about time and place. A time that is over says
   * nothing, and at a table there is none.
   */
  get orderRequestParams(): OrderRequestParams {
    const { date, dateHasChanged } = this.timeOfOrder;
    const isAhead = !!date && date >= this.clock() && !this.orderStateService.getIsMobileOrderActive();
    return {
      order_time: isAhead && dateHasChanged ? orderTimeText(date) : null,
      physical_sale_point_id: this.requestedSalePointId,
    };
  }

  get cityName(): string | null {
    return this.shopSettingsStore.getCityName(this.orderSalePointStateService.cityId);
  }

  get isCashPayment(): boolean {
    return this.cartStateService.paymentType === '100';
  }

  get isCardPayment(): boolean {
    return this.cartStateService.paymentType === '200';
  }

  /** Restores the order choices at start: without the server's answer from the device's record alone. */
  loadCartParams(stored: Partial<CartParams> | undefined, server: StatefullItems | undefined) {
    if (!stored) return;
    this.choices.restore(stored, server);
    this.restoreType(server?.type ?? new OrderType(stored.orderType?.code).value, server);
    this.restorePayment(stored.paymentType);
  }

  /** Some choices as another tab of the browser has them. The platform knows of them already. */
  takeOver({ orderType, ...params }: Partial<CartParams>) {
    this.choices.write(params);
    const { type } = this.orderTypeStateService;
    // A tab that has just left its table has no type, and takes none away. One that has ordered has no place either.
    const isKept = !orderType && !this.isAddressEmpty;
    // At a table there is one type only, and the other tab may know nothing of the table.
    if (isKept || type?.isOrderInShop || type?.code === orderType?.code) return;
    const chosen = this.offered.correctOrderTypes.find(({ code }) => code === orderType?.code);
    if (chosen) this.setType(chosen);
    else this.orderTypeStateService.clearType();
  }

  setType(type: OrderType) {
    this.showcase.setDeliveryTypeOf(type);
    this.orderTypeStateService.setType(type);
  }

  /** A brand is only taken away from an empty cart, unless it is forced. */
  setBrandId(brandId: Id | null, force = false) {
    if (!brandId && !force && this.orderCartStateService.sum) return;
    this.orderSalePointStateService.setBrandId(brandId);
    this.statefull.set({ brand_id: brandId });
    if (brandId) this.showcase.forgetButtonOfOtherBrand(brandId);
  }

  setCityId(cityId: Id | null) {
    this.orderSalePointStateService.setCityId(cityId);
    this.statefull.set({ city_id: cityId });
  }

  clearCityId() {
    this.setCityId(null);
  }

  /** The guest has chosen a card. */
  setAcquiringCardId(cardId: Id | null) {
    this.cartStateService.setAcquiringCardId(cardId);
    this.cartStateService.setAcquiringCardChanged(true);
  }

  /** The sale point delivers. */
  isDeliveryActualSalePoint(salePointId: Id): boolean {
    return this.takesOrders(salePointId, 'isDelivery');
  }

  /** Each sale point may take orders in its own ways. */
  takesOrders(salePointId: Id, type: OrderTypeFlag): boolean {
    if (!this.shopSettingsStore.is_individual_delivery_payment) return true;
    return this.shopSettingsStore.delivery_payment_groups.some(
      (group) => group[OrderTypeValue[type]] && includesSalePoint(group, salePointId),
    );
  }

  /** Puts the opening hours that govern the current order in force. */
  setFullDeliveryTime() {
    this.shopSettingsStore.setFullDeliveryTime(this.hours.find());
  }

  getIsNewCardInfo() {
    return this.cartStateService.newCardPayment;
  }

  changeBindValueForNewCard() {
    this.cartStateService.setNewCardPaymentIsBind(!this.cartStateService.newCardPayment.isBind);
  }

  setActiveValueForNewCard(isActive: boolean) {
    this.cartStateService.setNewCardPaymentIsActive(isActive);
  }

  private get chosenSalePointId(): Id | null {
    return this.orderSalePointStateService.orderSalePoint?.id ?? null;
  }

  /** Unlike `addressPointId` it is null for an order in the venue, which the platform knows by its table. */
  private get requestedSalePointId(): Id | null {
    const type = this.orderTypeStateService.type;
    if (type?.isDelivery) return this.orderSalePointStateService.deliverySalePointId || null;
    return type?.needSalePoint ? this.chosenSalePointId : null;
  }

  /** One that is chosen by now stays. One that the shop no longer offers is settled anew when it is needed. */
  private restoreType(value: string | undefined, server: StatefullItems | undefined) {
    const type = this.offered.correctOrderTypes.find((offered) => offered.value === value);
    if (!type || this.orderTypeStateService.type) return;
    this.setType(type);
    if (server && !server.type) this.statefull.set({ type: type.value });
  }

  /** Who wanted to pay this cart in cash must not find a bank card charged after a restart. */
  private restorePayment(paymentType: PaymentTypeCode | '' | undefined) {
    const { type } = this.orderTypeStateService;
    if (type && paymentType && this.orderCartStateService.count) {
      this.lastPayments.setNewPaymentType(type, paymentType);
    }
  }
}

/** "2024-3-5 9:05": local time, and only the minutes have two digits. */
function orderTimeText(date: Date): string {
  const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('-');
  return `${day} ${date.getHours()}:${String(date.getMinutes()).padStart(2, '0')}`;
}
