import { effect, inject, Injectable, Injector } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import type { StatefullItems } from '../../core/records/cart';
import type { Id } from '../../core/records/common';
import { waitAtMost } from '../../core/requests/guards';
import { AuthService } from '../../core/session/auth-service';
import { SettingsService } from '../../core/storage/settings-service';
import type { OrderCart } from '../cart-state/order-cart';
import { CartStore } from '../params/cart-store';
import { ChooseAddressService } from '../place/choose-address-service';
import { OrderSalePointStateService } from '../place/order-sale-point-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { StatefullService } from '../state/statefull-service';
import { OrderStateService } from '../table/order-state-service';
import { OrderType } from '../../core/records/order-type';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { CartContents } from './cart-contents';
import { readStoredCart } from './stored-cart';

/** Less than a moment: until the choices are back no other page opens, and there may be two answers to wait for. */
const patienceWithServer = 1_000;

/**
 * Brings the cart and the order choices back at start, and keeps them on the device from then on. Nothing is written
 * before everything is back, and nothing of a buyer who is logging out.
 */
@Injectable({ providedIn: 'root' })
export class CartKeeper {
  private readonly injector = inject(Injector);
  private readonly settingsService = inject(SettingsService);
  private readonly auth = inject(AuthService);
  private readonly statefull = inject(StatefullService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly org = inject(OrgService);
  private readonly orderType = inject(OrderTypeStateService);
  private readonly cartStore = inject(CartStore);
  private readonly chooseAddress = inject(ChooseAddressService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly table = inject(OrderStateService);
  private readonly contents = inject(CartContents);
  private loaded?: Promise<void>;

  loadCart(): Promise<void> {
    return (this.loaded ??= this.load());
  }

  private async load() {
    const { products, params } = readStoredCart(this.settingsService.get('cart'));
    try {
      if (!this.contents.cart.count) this.contents.change(products);
      await this.restoreChoices(params);
    } catch (error) {
      console.error('The cart could not be restored', error);
    }
    effect(() => this.saveCart(), { injector: this.injector });
  }

  private async restoreChoices(params: OrderCart['params']) {
    const { showcaseDecidesOrderType } = this.org.rules;
    if (!params && !showcaseDecidesOrderType) return;
    const server = await this.serverState();
    // A table has a showcase as well, but there is one order type only.
    const isChosenByShowCase = showcaseDecidesOrderType && !this.table.getIsMobileOrderActive();
    if (isChosenByShowCase && server?.showcase_id) this.restoreType(server.showcase_id);
    this.cartStore.loadCartParams(params, server);
    // Who delivered the last time serves until it is asked anew, see `RestoredOrder`.
    if (this.place.deliverySalePointId) return;
    await waitAtMost(patienceWithServer, this.chooseAddress.completeDeliveryAddress());
  }

  /** Reads everything before it looks at the logout, so that it runs again after the next change. */
  private saveCart() {
    const { products, count, sum } = this.contents.cart;
    const text = JSON.stringify({ products, count, sum, params: this.cartStore.cartParams });
    if (!this.auth.isLoggingOut) void this.settingsService.set('cart', text);
  }

  /** Late is as good as never: by then the guest may have chosen anew. */
  private serverState(): Promise<StatefullItems | undefined> {
    const state = this.statefull.getAtStart().catch(() => undefined);
    return waitAtMost(patienceWithServer, state);
  }

  private restoreType(showCaseId: Id) {
    try {
      this.orderType.setType(new OrderType(...this.settings.getDeliveryOverrideTypeItems(showCaseId)));
    } catch (error) {
      console.warn('The showcase of the last start has no order type', error);
    }
  }
}
