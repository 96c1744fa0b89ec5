import { computed, inject, Injectable } from '@angular/core';
import { amountOf } from '../../core/formatting/hundredths';
import { InitializableService } from '../../core/platform/initializable-service';
import type { CalcCartItem, CutleryCounts } from '../../core/records/cart';
import type { KitChoice, ModifiersValue, ShopProduct } from '../../core/records/catalog';
import type { Id } from '../../core/records/common';
import { SettingsService } from '../../core/storage/settings-service';
import { CartStateService } from '../cart-state/cart-state-service';
import type { OrderCart, OrderCartEntry } from '../cart-state/order-cart';
import { OrderCartStateService } from '../cart-state/order-cart-state-service';
import { OrderParamsUserInfoStateService } from '../customer/order-params-user-info-state-service';
import { CartStore } from '../params/cart-store';
import { OrderReset } from '../params/order-reset';
import { sortedByGroups } from '../products/chosen-modifiers';
import { toShopProduct } from '../products/shop-product';
import { CartAnalytics } from './cart-analytics';
import { CartCalculation } from './cart-calculation';
import { CartContents } from './cart-contents';
import type { AddRequest, CartItem, RemoveRequest } from './cart-item';
import { CartInAllTabs } from './cart-in-all-tabs';
import { CartKeeper } from './cart-keeper';
import {
  type AddedUnits,
  choiceOf,
  entryKey,
  isService,
  withoutAmounts,
  withoutServices,
  withoutUnits,
  withUnits,
} from './cart-lines';
import { cartRows, spawnRequestItems } from './cart-rows';
import { OrderPlacement } from './placing/order-placement';

/**
 * The guest's cart, for every screen that shows it, changes it, has it calculated or orders it. A change is counted
 * and visible when the call returns; the device's copy follows by itself.
 */
@Injectable({ providedIn: 'root' })
export class ShopCartService extends InitializableService {
  private readonly cartStore = inject(CartStore);
  private readonly cartState = inject(CartStateService);
  private readonly orderCart = inject(OrderCartStateService);
  private readonly orderReset = inject(OrderReset);
  private readonly customer = inject(OrderParamsUserInfoStateService);
  private readonly contents = inject(CartContents);
  private readonly allTabs = inject(CartInAllTabs);
  private readonly keeper = inject(CartKeeper);
  private readonly calculation = inject(CartCalculation);
  private readonly placement = inject(OrderPlacement);
  private readonly analytics = inject(CartAnalytics);

  /** The rows of the cart pages: they follow every change, the guest's own as well as a calculated one. */
  readonly rows = computed(() => this.prepareItemsForCart());

  constructor() {
    super([inject(SettingsService)]);
  }

  /** Call once at start, when the shop settings are applied: it settles when the cart is back. */
  async init(): Promise<void> {
    await this.ready();
    await this.keeper.loadCart();
    this.allTabs.start();
  }

  /** A copy: changing it changes nothing. */
  getCart(): OrderCart | null {
    const { cart } = this.orderCart;
    return cart && structuredClone({ ...cart, params: this.cartStore.cartParams });
  }

  countProduct(key: Id): number {
    return this.entry(key)?.count ?? 0;
  }

  // What the guest puts in and takes out

  handleAddItem(request: AddRequest) {
    this.analytics.unitsAdded(request.product);
    this.add(request);
  }

  add({ whereAdded = 'cart', recommendSliderId = '', ...request }: AddRequest) {
    const units = unitsOf(request);
    const product = { ...units.product, where_added: whereAdded, recommend_slider_id: recommendSliderId };
    const products = isService(product) ? withoutServices(this.contents.products) : this.contents.products;
    if (product.is_promotional || !products[entryKey(product)]) this.analytics.productAdded(product);
    this.contents.change(withUnits(products, { ...units, product }));
  }

  /** Puts a product into the cart in place of whatever the cart holds of it. */
  replace(request: AddRequest) {
    const { [entryKey(request.product)]: former, ...others } = this.contents.products;
    if (former) {
      this.analytics.unitsRemoved(former.product);
      this.contents.change(others);
    }
    this.add(request);
  }

  remove(request: RemoveRequest) {
    const { product, feature, count } = unitsOf(request);
    this.analytics.unitsRemoved(product);
    const { products } = this.contents;
    this.contents.change(
      isService(product) ? withoutServices(products) : withoutUnits(products, product, feature, count),
    );
  }

  removeItem(product: ShopProduct) {
    this.remove({ product });
    void this.remoteCalcCart();
  }

  /** Empties the cart and the order choices; with `keepType` the order type and the address stay. */
  clear(keepType?: boolean) {
    this.contents.clear(keepType);
  }

  /** The cart begins anew. How, where and when the guest orders stays. */
  clearProducts() {
    this.orderReset.clearWishesForDishes();
    if (!this.orderCart.count) return;
    Object.values(this.contents.products).forEach(({ product }) => this.analytics.unitsRemoved(product));
    this.contents.change({});
  }

  // Modifiers and kits

  /** The guest has confirmed a choice for a product: its entry in the cart, if there is one, takes it over. */
  handleUpdateMetrics(choice: Pick<AddRequest, 'product' | 'modifiers' | 'modifiersDescription' | 'kit'>) {
    const { products } = this.contents;
    const { product: chosen, ...units } = unitsOf(choice);
    const { id, is_promotional } = chosen;
    const entry = is_promotional ? undefined : products[id];
    if (!entry) return;
    // What the platform has said about the former kit is no longer true.
    const product = choice.kit ? { ...entry.product, kit_info: undefined } : entry.product;
    this.contents.change({ ...products, [id]: { ...withoutAmounts(entry), product, ...choiceOf(units) } });
  }

  getModifiersForProductId(key: Id): ModifiersValue | null {
    return this.entry(key)?.modifiers ?? null;
  }

  getKitForProductId(key: Id): KitChoice | undefined {
    return this.entry(key)?.kit;
  }

  /** The price of one unit as it lies in the cart. */
  getPriceWithModifiers(key: Id): number {
    const entry = this.entry(key);
    return amountOf(entry?.product.price) + (entry?.modifiers?.sum ?? 0);
  }

  // Calculating and ordering

  /** The rows of the cart pages; for a request, the items that stand for them. */
  prepareItemsForCart(forRequest?: false): CartItem[];
  prepareItemsForCart(forRequest: true): CalcCartItem[];
  prepareItemsForCart(forRequest = false): CartItem[] | CalcCartItem[] {
    const { products } = this.contents;
    const { promocode } = this.cartState;
    if (!forRequest) return cartRows(products, promocode);
    return spawnRequestItems(products, promocode).map(
      ({ where_added, recommend_slider_id, ...item }) => item,
    );
  }

  /**
   * Has the platform calculate the cart, for a buyer only. `done` runs when this call's answer has been applied: not
   * after a failure, and not when a newer call has taken its place.
   */
  remoteCalcCart(useCartItems = false, done?: () => void): Promise<void> {
    return this.calculation.run(useCartItems ? () => this.prepareItemsForCart(true) : undefined, done);
  }

  /** Call once at start: empties the cart when its order was paid just before the app was ended. */
  async finishPaidOrder(): Promise<void> {
    await this.placement.finishPaidOrder();
  }

  /** True when a new order was placed, and paid where it is paid online. */
  placeOrder(keepType?: boolean): Promise<boolean> {
    return this.placement.placeOrder(keepType);
  }

  // Who eats

  increasePersons() {
    this.customer.setPersons(this.customer.getPersons() + 1);
  }

  decreasePersons() {
    this.customer.setPersons(Math.max(1, this.customer.getPersons() - 1));
  }

  applyCutlery(cutlery: CutleryCounts) {
    this.customer.setCutlery(cutlery);
  }

  private entry(key: Id): OrderCartEntry | undefined {
    return this.contents.products[key];
  }
}

function unitsOf(request: Omit<AddRequest, 'whereAdded' | 'recommendSliderId'>): AddedUnits {
  const { product: record, modifiers, ...units } = structuredClone(request);
  const product = toShopProduct(record);
  return { ...units, product, modifiers: modifiers && sortedByGroups(modifiers, product.modifiers) };
}
