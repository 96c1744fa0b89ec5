import { inject, Injectable } from '@angular/core';
import { ForgetService } from '../../core/storage/forget-service';
import { CartStateService } from '../cart-state/cart-state-service';
import { emptyCart } from '../cart-state/order-cart';
import { OrderCartStateService } from '../cart-state/order-cart-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { StatefullService } from '../state/statefull-service';
import { OrderDateTimeStateService } from '../time/order-date-time-state-service';
import { OrderTimeProposals } from '../time/order-time-proposals';
import { OrderTypesOnOffer } from '../type/order-types-on-offer';
import { CartStore } from './cart-store';
import { OrderChoices } from './order-choices';

/** Ends an order: what the guest chose for it is gone on the phone at once, and the platform's copy follows. */
@Injectable({ providedIn: 'root' })
export class OrderReset {
  private readonly cartState = inject(CartStateService);
  private readonly cartStore = inject(CartStore);
  private readonly choices = inject(OrderChoices);
  private readonly dateTime = inject(OrderDateTimeStateService);
  private readonly offered = inject(OrderTypesOnOffer);
  private readonly orderCart = inject(OrderCartStateService);
  private readonly orderTime = inject(OrderTimeProposals);
  private readonly settings = inject(ShopSettingsStore);
  private readonly statefull = inject(StatefullService);

  constructor() {
    const forgetService = inject(ForgetService);
    forgetService.onForgetBuyer(() => this.forget('while logged in'));
    // Cities, brands and sale points are those of one organisation.
    forgetService.onForgetOrganization(() => this.forget('on this phone'));
  }

  /** Empties the cart and the order choices; with `keepType` the order type and the address stay. */
  clear(keepType = false) {
    if (!keepType) this.clearTypeAndPlace();
    this.forget('until ordered');
    this.dateTime.clearState();
    this.dateTime.clearIntervalPeriod();
    if (this.settings.hasDeliveryTime) void this.orderTime.updateOrderTime();
    this.orderCart.setCart(emptyCart);
    this.statefull.set({ brand_id: null, is_nearest_delivery_time: true });
  }

  /** The cart begins anew: what the guest wanted for the former one, such as a code, is no wish for the next. */
  clearWishesForDishes() {
    this.forget('while dishes are there');
  }

  private forget(ending: Parameters<OrderChoices['reset']>[0]) {
    this.choices.reset(ending);
    this.cartState.setCalcedCart({});
  }

  /** At a table there is one type only, and nothing to choose. */
  private clearTypeAndPlace() {
    const typeOfTable = this.offered.correctOrderTypes.find(({ isOrderInShop }) => isOrderInShop) ?? null;
    this.choices.write({
      orderType: typeOfTable,
      orderSalePoint: null,
      deliveryAddressId: null,
      deliverySalePointId: null,
      deliverySalePointOrderTime: null,
    });
    this.cartStore.setFullDeliveryTime();
    const type = typeOfTable?.value ?? null;
    this.statefull.set({ address_id: null, type, takeaway_physical_sale_point_id: null });
  }
}
