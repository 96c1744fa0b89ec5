import { computed, inject, Injectable, signal } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import type { OrderRequestParams, StatefullItems } from '../../core/records/cart';
import { type Id, isSameId } from '../../core/records/common';
import type { Brand, PaymentTypeCode } from '../../core/records/shop-settings';
import { CLOCK } from '../../core/platform/clock';
import { ForgetService } from '../../core/storage/forget-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { CartStateService } from '../cart-state/cart-state-service';
import { emptyCart } from '../cart-state/order-cart';
import { OrderCartStateService } from '../cart-state/order-cart-state-service';
import { OrderCommentStateService } from '../customer/order-comment-state-service';
import { noCutlery, OrderParamsUserInfoStateService } from '../customer/order-params-user-info-state-service';
import { OrderSalePointStateService } from '../place/order-sale-point-state-service';
import {
  type DeliveryOverrideType,
  findDeliveryOverrideType,
  findDeliveryTypeOf,
} from '../settings/delivery-override-type';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { StatefullService } from '../state/statefull-service';
import { OrderStateService } from '../table/order-state-service';
import { HoursOfOrder } from '../time/hours-of-order';
import { OrderDateTimeStateService } from '../time/order-date-time-state-service';
import { OrderTimeService } from '../time/order-time-service';
import { ShownOrderTimeService } from '../time/shown-order-time-service';
import type { OrderTimeChange, OrderTimeRequest } from '../time/records';
import { offeredOrderTypes } from '../type/offered-order-types';
import { OrderType } from '../../core/records/order-type';
import { OrderTypeStateService } from '../type/order-type-state-service';
import type { CartParams } from './cart-params';
import { OrderChoices } from './order-choices';
import { OrderParamsPaymentsStateService } from './order-params-payments-state-service';
import { includesSalePoint, paymentTypesOfSalePoint, paymentTypesOfShop } from './payment-types';

/** The names of the payment types on offer, by their codes. */
export type PaymentTypes = Partial<Record<PaymentTypeCode, string>>;

/**
 * The order's parameters as a whole: reads them together, restores and resets them, and answers what the guest may
 * choose and what is still missing. Its changes are done when a call returns; the server's copy follows by itself.
 */
@Injectable({ providedIn: 'root' })
export class CartStore {
  private readonly clock = inject(CLOCK);
  private readonly choices = inject(OrderChoices);
  private readonly hours = inject(HoursOfOrder);
  private readonly orderTime = inject(OrderTimeService);
  private readonly shownOrderTime = inject(ShownOrderTimeService);
  private readonly shopSettingsStore = inject(ShopSettingsStore);
  private readonly variablesStateService = inject(VariablesStateService);
  private readonly statefull = inject(StatefullService);
  private readonly orderStateService = inject(OrderStateService);
  private readonly orderParamsUserInfoStateService = inject(OrderParamsUserInfoStateService);
  private readonly orderCommentStateService = inject(OrderCommentStateService);
  private readonly org = inject(OrgService);
  private readonly orderTypeStateService = inject(OrderTypeStateService);
  private readonly orderDateTimeStateService = inject(OrderDateTimeStateService);
  private readonly orderSalePointStateService = inject(OrderSalePointStateService);
  private readonly orderCartStateService = inject(OrderCartStateService);
  private readonly cartStateService = inject(CartStateService);
  private readonly lastPayments = inject(OrderParamsPaymentsStateService);

  private readonly proposals = signal(0);
  /** A time is being worked out. Where there was none, there may be one in a moment. */
  readonly isTimeAwaited = computed(() => this.proposals() > 0);

  private readonly params = computed(() => this.choices.read());
  private readonly orderTypes = computed(() =>
    this.shopSettingsStore.is_individual_delivery_payment
      ? this.orderTypesOfSalePoints()
      : this.shopSettingsStore.orderTypes,
  );
  private readonly paymentTypes = computed(() => this.namedPaymentTypes());

  constructor() {
    const forgetService = inject(ForgetService);
    forgetService.onForgetBuyer(() => this.choices.forgetBuyer());
    forgetService.onForgetOrganization(() => this.choices.forgetOrganization());
  }

  get cartParams(): CartParams {
    return this.params();
  }

  get correctOrderTypes(): OrderType[] {
    return this.orderTypes();
  }

  get correctPaymentTypes(): PaymentTypes {
    return this.paymentTypes();
  }

  get correctPaymentTypesCount(): number {
    return Object.keys(this.paymentTypes()).length;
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

  /** What requests for the catalogue, a calculation and an order say about time and place. A time that is over says nothing. */
  get orderRequestParams(): OrderRequestParams {
    const { date, dateHasChanged } = this.orderDateTimeStateService;
    const isAhead = !!date && date >= this.clock();
    return {
      order_time: isAhead && dateHasChanged ? orderTimeText(date) : null,
      physical_sale_point_id: this.requestedSalePointId,
    };
  }

  get showCaseId(): Id | null {
    const { brandId } = this.orderSalePointStateService;
    return brandId ? this.shopSettingsStore.getShowCaseIdByBrandId(brandId) : null;
  }

  /** The showcase whose products the catalogue shows: the chosen brand's, else that of the guest's table. */
  get menuShowCaseId(): Id | null {
    return this.showCaseId || this.orderStateService.getShowCaseId() || null;
  }

  /**
   * Where showcases decide, the order type that the guest's showcase stands for. Whoever came without one, through the
   * menu, chooses a type like everywhere else.
   */
  get showCaseType(): DeliveryOverrideType | null {
    if (!this.org.rules.showcaseDecidesOrderType) return null;
    const showCaseId = this.cartStateService.showCaseIdFromBtn || this.menuShowCaseId;
    try {
      const type = findDeliveryOverrideType(this.shopSettingsStore.delivery_payment_groups, showCaseId);
      return this.correctOrderTypes.some(({ code }) => code === type.code) ? type : null;
    } catch {
      return null;
    }
  }

  get brands(): Brand[] {
    return this.shopSettingsStore.getBrandListByCity(this.orderSalePointStateService.cityId);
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
  takeOver(params: Partial<CartParams>) {
    this.choices.restore({ ...this.cartParams, ...params }, undefined);
    const { type } = this.orderTypeStateService;
    if (type?.code !== params.orderType?.code) {
      const chosen = this.correctOrderTypes.find(({ code }) => code === params.orderType?.code);
      if (chosen) this.setType(chosen);
      else this.orderTypeStateService.clearType();
    }
  }

  /**
   * Proposes a time anew; where that fails, the former proposal stands. True when the guest reads another time now
   * than before: it must not be ordered for unseen.
   */
  async updateOrderTime(): Promise<boolean> {
    const seen = JSON.stringify(this.shownOrderTime.time);
    const { date, time, isNearestTime, intervalPeriod } = this.orderDateTimeStateService;
    try {
      await this.proposeTime({ date, time, isNearestTime, intervalPeriod, shouldGetRemoteData: true });
    } catch (error) {
      console.error('The order time could not be updated', error);
    }
    return JSON.stringify(this.shownOrderTime.time) !== seen;
  }

  /** For screens that stay open: a time that can't be had any more gives way to another one. */
  async keepOrderTimeAhead(): Promise<void> {
    const { date } = this.orderDateTimeStateService;
    if (date && !this.orderTime.isStillAhead(date)) await this.updateOrderTime();
  }

  /** False when the chosen time can't be had: the nearest one is set instead. */
  async checkAndChangeOrderTime({ date, isNearestTime, intervalPeriod }: OrderTimeChange): Promise<boolean> {
    if (this.org.rules.ordersForDays && this.shopSettingsStore.delivery_type === 'time') {
      await this.proposeTime({ date, time: date, isNearestTime, intervalPeriod });
      this.orderDateTimeStateService.setIsNearestTime(isNearestTime);
      return true;
    }
    const isNearest = isNearestTime || this.orderTime.getNearestTimeValue(date);
    if (isNearest || !this.orderTime.checkDateOnCorrect(date)) {
      const now = this.clock();
      await this.proposeTime({ date: now, time: now, isNearestTime: true, intervalPeriod });
      return isNearest && !!this.orderDateTimeStateService.date;
    }
    await this.proposeTime({ date, time: date, isNearestTime: false, intervalPeriod });
    return true;
  }

  /** Empties the cart and the order choices; with `keepType` the order type and the address stay. */
  clear(keepType = false) {
    if (!keepType) this.clearTypeAndPlace();
    this.setBrandId(null, true);
    this.orderDateTimeStateService.clearState();
    this.orderDateTimeStateService.clearIntervalPeriod();
    if (this.shopSettingsStore.hasDeliveryTime) void this.updateOrderTime();

    this.orderParamsUserInfoStateService.setPersons(1);
    this.orderParamsUserInfoStateService.setCutlery(noCutlery);
    this.orderCommentStateService.reset();
    // Whether another card is saved with the next order, the guest says anew.
    this.cartStateService.setNewCardPaymentIsActive(false);
    this.cartStateService.setNewCardPaymentIsBind(true);
    this.cartStateService.setChangeFrom(0);
    this.cartStateService.setWriteOffBonus(0);
    // The next order begins with the card of the last one again.
    this.cartStateService.setAcquiringCardId(null);
    this.cartStateService.setAcquiringCardChanged(false);
    this.cartStateService.setPromocode('');
    this.cartStateService.setCalcedCart({});
    this.orderCartStateService.setCart(emptyCart);
    this.statefull.set({ brand_id: null, is_nearest_delivery_time: true });
  }

  setType(type: OrderType) {
    this.setDeliveryTypeOf(type);
    this.orderTypeStateService.setType(type);
  }

  /** A brand is only taken away from an empty cart, unless it is forced. */
  setBrandId(brandId: Id | null, force = false) {
    if (!brandId && !force && this.orderCartStateService.sum) return;
    this.orderSalePointStateService.setBrandId(brandId);
    this.statefull.set({ brand_id: brandId });
    if (brandId) this.forgetShowCaseOfOtherBrand(brandId);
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
    if (!this.shopSettingsStore.is_individual_delivery_payment) return true;
    return this.shopSettingsStore.delivery_payment_groups.some(
      (group) => group.delivery && includesSalePoint(group, salePointId),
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

  /** The button that was pressed last says nothing any more about where the guest orders. */
  private forgetShowCaseOfOtherBrand(brandId: Id) {
    const brandOfButton = this.shopSettingsStore.getBrandIdByShowCaseId(
      this.cartStateService.showCaseIdFromBtn,
    );
    if (!isSameId(brandOfButton, brandId)) this.cartStateService.setShowCaseIdFromBtn('');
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

  /** At a table there is one type only, and nothing to choose. */
  private clearTypeAndPlace() {
    const typeOfTable = this.correctOrderTypes.find(({ isOrderInShop }) => isOrderInShop);
    if (typeOfTable) this.orderTypeStateService.setType(typeOfTable);
    else this.orderTypeStateService.clearType();
    this.orderSalePointStateService.clearState();
    this.orderSalePointStateService.setDeliveryAddressId(null);
    this.orderDateTimeStateService.setDeliverySalePointOrderTime(null);
    this.setFullDeliveryTime();
    const type = typeOfTable?.value ?? null;
    this.statefull.set({ address_id: null, type, takeaway_physical_sale_point_id: null });
  }

  /** Where showcases decide, the order type settles how a time is chosen. */
  private setDeliveryTypeOf(type: OrderType) {
    if (!this.org.rules.showcaseDecidesOrderType) return;
    const { showCaseType } = this;
    const ofShowCase = showCaseType?.code === type.code ? showCaseType?.deliveryType : undefined;
    const groups = this.shopSettingsStore.delivery_payment_groups;
    const deliveryType = ofShowCase ?? findDeliveryTypeOf(type, groups);
    if (deliveryType) this.shopSettingsStore.setDeliveryType(deliveryType);
  }

  /** One that is chosen by now stays. One that the shop no longer offers is settled anew when it is needed. */
  private restoreType(value: string | undefined, server: StatefullItems | undefined) {
    const type = this.correctOrderTypes.find((offered) => offered.value === value);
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

  private async proposeTime(request: OrderTimeRequest) {
    const { isDelivery } = this.orderTypeStateService;
    this.proposals.update((count) => count + 1);
    try {
      const result = await this.orderTime.updateOrderTime({ ...request, isDelivery });
      this.orderDateTimeStateService.setOrderDateTime(result);
    } finally {
      this.proposals.update((count) => count - 1);
    }
  }

  private orderTypesOfSalePoints(): OrderType[] {
    const groups = this.shopSettingsStore.delivery_payment_groups;
    const enabled = {
      delivery: groups.some((group) => group.delivery),
      takeaway: groups.some((group) => group.takeaway),
      preorder: groups.some((group) => group.preorder),
      in_institution: groups.some((group) => group.in_institution),
    };
    return offeredOrderTypes(enabled, this.orderStateService.getIsMobileOrderActive(), (key) =>
      this.variablesStateService.getVariable(key),
    );
  }

  private namedPaymentTypes(): PaymentTypes {
    const type = this.orderTypeStateService.type;
    if (!type) return {};
    const settings = this.shopSettingsStore;
    const codes = settings.is_individual_delivery_payment
      ? paymentTypesOfSalePoint(settings.delivery_payment_groups, this.addressPointId, type)
      : paymentTypesOfShop(settings.payment_types);
    const names = settings.order_and_payment_types_tree?.[String(type.code)]?.payment_types_data;
    return Object.fromEntries(codes.map((code) => [code, names?.[code]?.name ?? '']));
  }
}

/** "2024-3-5 9:05": local time, and only the minutes have two digits. */
function orderTimeText(date: Date): string {
  const day = [date.getFullYear(), date.getMonth() + 1, date.getDate()].join('-');
  return `${day} ${date.getHours()}:${String(date.getMinutes()).padStart(2, '0')}`;
}
