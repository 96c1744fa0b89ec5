import { effect, inject, Injectable, Injector, untracked } from '@angular/core';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import { InitializableService } from '../../core/platform/initializable-service';
import type { OrderRequestParams } from '../../core/records/cart';
import type { ShopProduct } from '../../core/records/catalog';
import { type Id, isSameId } from '../../core/records/common';
import { AuthService } from '../../core/session/auth-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { OrderCartStateService } from '../cart-state/order-cart-state-service';
import { CartStore } from '../params/cart-store';
import { ShowcaseService } from '../params/showcase-service';
import { ChooseAddressService } from '../place/choose-address-service';
import { OrderTimeProposals } from '../time/order-time-proposals';
import { OrderTypesOnOffer } from '../type/order-types-on-offer';
import { OrderSalePointStateService } from '../place/order-sale-point-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { StatefullService } from '../state/statefull-service';
import { OrderStateService } from '../table/order-state-service';
import { OrderType } from '../../core/records/order-type';
import { OrderTypeStateService } from '../type/order-type-state-service';

/** A row of a product list or an entry of the cart. */
export interface ProductHolder {
  product: Pick<ShopProduct, 'allowed_physical_sale_points'>;
}

/**
 * Leads the guest through what an order needs before a product goes into the cart: login, order type, address or sale
 * point, and a sale point that sells the product. Each road ends at the first question or sheet that the guest
 * declines; callers ask `isInvalidOrderParams` and `isExcluded…` for the outcome.
 */
@Injectable({ providedIn: 'root' })
export class OrderService extends InitializableService {
  private readonly injector = inject(Injector);
  private readonly auth = inject(AuthService);
  private readonly nav = inject(NavService);
  private readonly alert = inject(AlertService);
  private readonly cart = inject(CartStore);
  private readonly chooseAddress = inject(ChooseAddressService);
  private readonly showcase = inject(ShowcaseService);
  private readonly orderTimes = inject(OrderTimeProposals);
  private readonly offeredTypes = inject(OrderTypesOnOffer);
  private readonly settings = inject(ShopSettingsStore);
  private readonly statefull = inject(StatefullService);
  private readonly table = inject(OrderStateService);
  private readonly orderTypeStateService = inject(OrderTypeStateService);
  private readonly orderSalePointStateService = inject(OrderSalePointStateService);
  private readonly orderCartStateService = inject(OrderCartStateService);
  private readonly variablesStateService = inject(VariablesStateService);

  constructor() {
    super([]);
  }

  /** Call once at start: from then on the order's time follows the opening hours that govern the order. */
  init() {
    const { injector } = this;
    effect(() => this.cart.setFullDeliveryTime(), { injector });
    effect(
      () => {
        // Each type has its own waiting time, and a table none. Untracked, since the new time would start the next update.
        const isAtTable = this.table.getIsMobileOrderActive();
        const isSettled = this.orderTypeStateService.type && this.settings.fullDeliveryTime;
        if (isAtTable || isSettled) untracked(() => this.orderTimes.updateOrderTime());
      },
      { injector },
    );
  }

  async prepareCartData(row: ProductHolder, checkZones = true): Promise<void> {
    if (!(await this.login())) return;
    // Whoever leaves the sheet without saying where the order goes has declined: it isn't opened a second time.
    if (!(await this.setupOrderType()) && this.isInvalidOrderParams()) return;
    await this.setupAddress();
    if (checkZones && !this.isInvalidOrderParams()) await this.checkIfAddressExistOnDelivery(row);
  }

  /** Whether an order type is settled. */
  async setupOrderType(alwaysAsk = false): Promise<boolean> {
    this.dropTypeNotOffered();
    if (this.orderTypeStateService.type) return true;
    const allowedTypes = this.offeredTypes.correctOrderTypes;
    if (allowedTypes.length === 1 && !alwaysAsk) {
      this.chooseType(allowedTypes[0]);
      return true;
    }
    const isConfirmed = await this.askForParams();
    return !!isConfirmed && !!this.orderTypeStateService.type;
  }

  /** The chosen order type goes when the shop takes no such orders any more. */
  dropTypeNotOffered() {
    const { type } = this.orderTypeStateService;
    if (!type || this.offeredTypes.correctOrderTypes.some(({ code }) => code === type.code)) return;
    this.orderTypeStateService.clearType();
    this.statefull.set({ type: null });
  }

  async setupAddress(): Promise<void> {
    const type = this.orderTypeStateService.type;
    if (!type || type.isOrderInShop) return;
    if (type.isDelivery) await this.changeDeliveryAddress();
    else await this.changeOrderSalePoint();
  }

  async changeDeliveryAddress(): Promise<void> {
    if (!(await this.login())) return;
    const hasAddress = !!this.orderSalePointStateService.deliveryAddressId;
    if (this.orderTypeStateService.isDelivery && hasAddress) return;
    await this.askForParamsAnew();
  }

  async changeOrderSalePoint(): Promise<void> {
    const hasSalePoint = !!this.orderSalePointStateService.orderSalePoint?.id;
    if (this.orderTypeStateService.type?.needSalePoint && hasSalePoint) return;
    await this.askForParamsAnew();
  }

  /** Where the shop finds the sale point by the address: offers another way when that one doesn't sell the product. */
  async checkIfAddressExistOnDelivery(row: ProductHolder): Promise<void> {
    if (this.isExcludedInDelivery(row)) await this.offerTakeAway(row);
    else if (this.isExcludedInTakeAway(row)) await this.alertInTakeAway(row);
  }

  isInvalidOrderParams(): boolean {
    return this.cart.isAddressEmpty;
  }

  isExcludedInDelivery({ product }: ProductHolder): boolean {
    if (!this.settings.is_salepoint_autodetecting || !this.orderTypeStateService.isDelivery) return false;
    const { deliverySalePointId } = this.orderSalePointStateService;
    return !deliverySalePointId || !isSoldAt(product, deliverySalePointId);
  }

  isExcludedInTakeAway({ product }: ProductHolder): boolean {
    const type = this.orderTypeStateService.type;
    if (!this.settings.is_salepoint_autodetecting || !type || type.isDelivery) return false;
    const salePointId = this.orderSalePointStateService.orderSalePoint?.id;
    return !!salePointId && !isSoldAt(product, salePointId);
  }

  /** What catalogue requests carry: the sale point that serves the order, or the order's time. */
  getOrderParams(bySalePoint = true): Partial<OrderRequestParams> {
    if (this.settings.delivery_type === 'interval') return {};
    const { physical_sale_point_id, order_time } = this.cart.orderRequestParams;
    return bySalePoint ? { physical_sale_point_id } : { order_time };
  }

  async suggestNewOrder(): Promise<'new' | 'continue' | ''> {
    const answer = await this.alert.askUser<'new' | 'continue' | ''>({
      header: this.text('shop.cart.newOrderAlert.header'),
      buttons: [
        { text: this.text('shop.cart.newOrderAlert.newOrder'), handlerValue: 'new' },
        { text: this.text('shop.cart.newOrderAlert.continueOrder'), handlerValue: 'continue' },
        { text: this.text('global.cancelLabelVar1'), handlerValue: '', role: 'cancel' },
      ],
    });
    return answer ?? '';
  }

  isCartEmpty(): boolean {
    return this.orderCartStateService.count === 0;
  }

  /** The same question under its older name. */
  checkEmptyCart(): boolean {
    return this.isCartEmpty();
  }

  setBrandIdByShowCaseId(showCaseId: Id | null) {
    this.cart.setBrandId(this.settings.getBrandIdByShowCaseId(showCaseId));
  }

  private async offerTakeAway(row: ProductHolder) {
    const canTakeAway = this.offeredTypes.correctOrderTypes.some((type) => !type.isDelivery);
    if (canTakeAway && (await this.confirm('shop.order.addressIsNotInDeliveryZoneAlert'))) {
      this.setTakeAwayType();
      await this.nav.openModal('OrderSalePointListModal');
      if (!this.isExcludedInTakeAway(row)) return;
    }
    await this.alertInTakeAway(row, true);
  }

  /** The product can't be had here: the guest may choose everything anew, and isn't offered the same place again. */
  private async alertInTakeAway(row: ProductHolder, isAddressRefused = false) {
    if (!(await this.confirm('shop.order.onlyInTakeAwayAlert'))) return;
    if (isAddressRefused) void this.chooseAddress.setStoragePoint('lastDeliveryAddresses', null);
    const isSalePointRefused = this.orderTypeStateService.type?.needSalePoint;
    if (isSalePointRefused) void this.chooseAddress.setStoragePoint('lastSalePoints', null);
    this.orderTypeStateService.clearType();
    this.orderSalePointStateService.clearState();
    this.orderSalePointStateService.setDeliveryAddressId(null);
    this.statefull.set({ address_id: null, type: null, takeaway_physical_sale_point_id: null });
    await this.prepareCartData(row);
  }

  /** The last type that isn't a delivery stays chosen. */
  private setTakeAwayType() {
    this.offeredTypes.correctOrderTypes
      .filter((type) => !type.isDelivery)
      .forEach((type) => this.chooseType(type));
  }

  private chooseType(type: OrderType) {
    this.cart.setType(type);
    this.statefull.set({ type: type.value });
  }

  private async askForParamsAnew() {
    if (!(await this.login())) return;
    this.orderTypeStateService.clearType();
    await this.askForParams();
  }

  /** Only a buyer has addresses and can be asked for one. */
  private async login(): Promise<boolean> {
    if (!this.auth.isLogged()) await this.nav.openModal('LoginPage', { isFromOrder: false });
    return this.auth.isLogged();
  }

  private async askForParams() {
    if (!(await this.login())) return undefined;
    const { showCaseType } = this.showcase;
    if (!showCaseType) return this.nav.openModal('OrderParamsModal', { isSmall: true });
    const orderType = new OrderType(showCaseType.code, showCaseType.name);
    return this.nav.openModal('OrderParamsModal', { isSmall: true, orderType });
  }

  private confirm(messageKey: string) {
    return this.alert.confirm({
      header: '',
      message: this.text(messageKey),
      yesText: this.text('global.yesLabel'),
      noText: this.text('global.cancelLabel'),
    });
  }

  private text(key: string): string {
    return this.variablesStateService.getVariable(key);
  }
}

/** An empty list means every sale point; an amount of 0 that the product is sold out there. */
function isSoldAt({ allowed_physical_sale_points: places }: ProductHolder['product'], salePointId: Id) {
  if (!places?.length) return true;
  return places.some(
    ({ id, amount }) => isSameId(id, salePointId) && (amount === undefined || parseInt(`${amount}`) > 0),
  );
}
