import { Injectable } from '@angular/core';
import type {
  CalcCartItem,
  CutleryCounts,
  OrderRequestParams,
  PlaceOrderReply,
  WriteOffType,
} from '../../core/records/cart';
import type {
  ModifierAmounts,
  ModifiersInfo,
  ModifiersValue,
  ProductFeature,
  ProductListReply,
  ProductModifiers,
  ShopProduct,
} from '../../core/records/catalog';
import type { Id } from '../../core/records/common';
import type { OrderCart } from '../cart-state/order-cart';
import type { OrderType } from '../type/order-type';
import type { AddRequest, CartItem, RemoveRequest } from './cart-item';

/** The guest's cart: the only way to change it, to have it calculated and to order it. */
@Injectable({ providedIn: 'root' })
export class ShopCartService {
  /** Call once at start, when the settings and the shop settings are there. */
  async init(): Promise<void> {}

  async loadCart(): Promise<void> {}

  /** A copy: changing it changes nothing. */
  getCart(): OrderCart | null {
    return null;
  }

  saveCart() {}

  validateOrClearCart() {}

  handleAddItem(_request: AddRequest) {}

  add(_request: AddRequest) {}

  remove(_request: RemoveRequest) {}

  removeItem(_product: ShopProduct) {}

  handleUpdateMetrics(_change: {
    product: ShopProduct;
    modifiers?: ModifiersValue;
    modifiersDescription?: ProductModifiers;
  }) {}

  recalcCart() {}

  prepareDelivery(_product: ShopProduct) {}

  /** Empties the cart and the order choices; with `keepType` the order type and the address stay. */
  async clear(_keepType?: boolean): Promise<void> {}

  clearProducts() {}

  countProduct(_key: Id): number {
    return 0;
  }

  getDefaultFeature(_product: Pick<ShopProduct, 'features'>): ProductFeature {
    return { feature_id: '', is_default: false, price_diff: 0 };
  }

  getModifiersForProductId(_key: Id): ModifiersValue | null {
    return null;
  }

  getModifiersForForKitItemByProductId(_key: Id, _groupId: Id): ModifiersValue | ModifierAmounts | null {
    return null;
  }

  setModifiersForProductId(_key: Id, _modifiers: ModifiersValue) {}

  setKitGroupsForProductId(_key: Id, _groups: unknown) {}

  saveModifiersDataInfo(_info: ModifiersInfo) {}

  calcModifiersPrice(_modifiers?: ModifiersValue): number {
    return 0;
  }

  getPriceWithModifiers(_key: Id): number {
    return 0;
  }

  prepareItemsForCart(forRequest?: false): CartItem[];
  prepareItemsForCart(forRequest: true): CalcCartItem[];
  prepareItemsForCart(_forRequest = false): CartItem[] | CalcCartItem[] {
    return [];
  }

  increasePersons() {}

  decreasePersons() {}

  applyCutlery(_cutlery: CutleryCounts) {}

  async loadProducts(): Promise<ProductListReply | undefined> {
    return undefined;
  }

  async putInCart(_choice: { productId: Id; sliderId: Id }): Promise<void> {}

  /** Has the platform calculate the cart. The callback runs when this call's answer was applied. */
  async remoteCalcCart(_useCartItems = false, _done?: () => void): Promise<void> {}

  getWriteOffType(): WriteOffType {
    return 'max';
  }

  getDeliveryDate(_full = false): string | null {
    return null;
  }

  getOrderParams(): OrderRequestParams {
    return { order_time: null, physical_sale_point_id: null };
  }

  async actualizeOrderTime(): Promise<void> {}

  /** Gives true when a new order was placed, and paid where it is paid online. */
  async placeOrder(_keepType?: boolean): Promise<boolean> {
    return false;
  }

  async processContinuePayment(_orderType: OrderType | null, _order: PlaceOrderReply): Promise<boolean> {
    return false;
  }
}
