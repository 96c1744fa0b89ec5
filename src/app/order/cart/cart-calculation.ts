import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { CLOCK } from '../../core/platform/clock';
import type { CalcCartItem, CalcCartReply } from '../../core/records/cart';
import { NewestWins } from '../../core/requests/guards';
import { AuthService } from '../../core/session/auth-service';
import { CartStateService } from '../cart-state/cart-state-service';
import { OrderParamsUserInfoStateService } from '../customer/order-params-user-info-state-service';
import { CartStore } from '../params/cart-store';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { StatefullService } from '../state/statefull-service';
import { OrderDateTimeStateService } from '../time/order-date-time-state-service';
import { calculatedProducts } from './calculated-products';
import { CartContents } from './cart-contents';
import { OrderRequests } from './order-requests';

/**
 * For a buyer the platform decides what the cart costs and what can be ordered. Only the newest answer counts, and
 * only for the cart that was sent. Without an answer the cart keeps its products but can't be ordered.
 */
@Injectable({ providedIn: 'root' })
export class CartCalculation {
  private readonly api = inject(ApiService);
  private readonly clock = inject(CLOCK);
  private readonly auth = inject(AuthService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly statefull = inject(StatefullService);
  private readonly cartStore = inject(CartStore);
  private readonly cartState = inject(CartStateService);
  private readonly customer = inject(OrderParamsUserInfoStateService);
  private readonly dateTime = inject(OrderDateTimeStateService);
  private readonly contents = inject(CartContents);
  private readonly requests = inject(OrderRequests);
  private readonly runs = new NewestWins();

  /** `itemsOf` is asked when the request goes out; `done` runs when this very call's answer has been applied. */
  async run(itemsOf = () => this.contents.requestItems(), done?: () => void): Promise<void> {
    const isNewest = this.runs.start();
    this.cartState.setLoading(this.auth.isLogged());
    if (!this.auth.isLogged()) return;

    await this.makeSureOfTime();
    await this.statefull.settled();
    if (!isNewest()) return;
    const items = itemsOf();
    const sent = this.contents.products;
    const reply = await this.ask(items);
    if (!isNewest()) return;
    if (this.contents.products !== sent) return this.run(itemsOf, done);

    if (reply) this.apply(reply);
    else this.cartState.setCalcedCart({});
    this.cartState.setLoading(false);
    if (reply) done?.();
  }

  /** An app that was left open overnight still holds the time of the evening before. */
  private async makeSureOfTime() {
    const { date } = this.dateTime;
    const isAhead = !!date && date > this.clock();
    if (!isAhead && !this.settings.hide_mobile_app_delivery_time) await this.cartStore.updateOrderTime();
  }

  private async ask(items: CalcCartItem[]): Promise<CalcCartReply | undefined> {
    try {
      return await this.api.shopCalcCart(this.requests.calcCart(items));
    } catch {
      return undefined;
    }
  }

  private apply(reply: CalcCartReply) {
    const { products } = this.contents;
    const isReadable = Array.isArray(reply.items);
    this.contents.change(isReadable ? calculatedProducts(reply.items, products) : products, reply);
    if (!this.customer.getName()) this.customer.setName(reply.buyer_name ?? '');
    if (!this.customer.getPhone()) this.customer.setPhone(reply.buyer_phone ?? '');
  }
}
