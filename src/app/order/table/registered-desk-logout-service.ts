import { DestroyRef, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { ApiService } from '../../core/api/api-service';
import { NavService } from '../../core/navigation/nav-service';
import { isPageOfOrder } from '../../core/navigation/paths';
import { CLOCK } from '../../core/platform/clock';
import { onReturn } from '../../core/platform/on-return';
import { SingleFlight } from '../../core/requests/guards';
import { ForgetService } from '../../core/storage/forget-service';
import { MobileStorageManager } from '../../core/storage/mobile-storage-manager';
import { CartStateService } from '../cart-state/cart-state-service';
import { OrderCartStateService } from '../cart-state/order-cart-state-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { StatefullService } from '../state/statefull-service';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { OrderTypeValue } from '../type/order-type-tables';
import { OrderStateService, persistedOrderState } from './order-state-service';

const timeBetweenChecks = 60_000;
const longestVisit = 12 * 60 * 60_000;

/**
 * Ends the registration at a table. The platform frees the table when the bill is paid; the app asks for that once a
 * minute, so that nobody stays at a table they have left. A visit that began too long ago ends by itself.
 */
@Injectable({ providedIn: 'root' })
export class RegisteredDeskLogoutService {
  private readonly api = inject(ApiService);
  private readonly cartState = inject(CartStateService);
  private readonly clock = inject(CLOCK);
  private readonly nav = inject(NavService);
  private readonly orderCart = inject(OrderCartStateService);
  private readonly orderType = inject(OrderTypeStateService);
  private readonly router = inject(Router);
  private readonly shopSettingsStore = inject(ShopSettingsStore);
  private readonly statefull = inject(StatefullService);
  private readonly storage = inject(MobileStorageManager);
  private readonly table = inject(OrderStateService);
  private readonly request = new SingleFlight<boolean>();
  private checks?: ReturnType<typeof setInterval>;

  constructor() {
    inject(ForgetService).onForgetBuyer(() => this.forgetTable());
    // While a phone sleeps its timers stand still: the next check may be a minute away, and the visit over for hours.
    onReturn(() => {
      if (this.table.getIsMobileOrderActive()) void this.watch();
    });
    inject(DestroyRef).onDestroy(() => this.stopWatchAndUnsubscribe());
  }

  startWatching() {
    this.stopWatchAndUnsubscribe();
    this.checks = setInterval(() => void this.watch(), timeBetweenChecks);
    void this.watch();
  }

  stopWatchAndUnsubscribe() {
    clearInterval(this.checks);
  }

  /** The guest is at no table any more, whoever has ended it. */
  forgetTable() {
    if (this.endOnDevice()) this.statefull.set({ type: null });
  }

  /** Asks nobody: a guest who has left and told nobody orders from elsewhere the next day. */
  endOldVisit(): Promise<void> {
    return this.endVisit(() => this.isVisitOld());
  }

  /** Asks the platform. Without an answer the guest stays where they are. */
  isStillAtTable(): Promise<boolean> {
    return this.request.run(() => this.check());
  }

  /** Whoever was about to order reads why their page is another one now. Everybody else has just paid. */
  private async watch() {
    if (await this.isStillAtTable()) return;
    const isOrdering = !!this.orderCart.count && !this.cartState.loadingOrder;
    if (isOrdering && isPageOfOrder(this.router.url)) await this.nav.openModal('RegDeskClosed');
  }

  private async check(): Promise<boolean> {
    await this.endOldVisit();
    if (!this.table.getIsMobileOrderActive()) return false;
    if (!this.table.getOrderState().visitStart) this.table.setVisitStart(this.clock().getTime());
    const code = this.table.getQrUrlDesk();
    const status = await this.api.statusDesk({ code_qr: code }).catch(() => undefined);
    if (status?.is_closed) await this.endVisit(() => code === this.table.getQrUrlDesk());
    return this.table.getIsMobileOrderActive();
  }

  /** The guest may have sat down anew in another tab: then they sit there in this one, too. */
  private async endVisit(isOver: () => boolean) {
    if (!isOver()) return;
    await this.storage.restoreStore(persistedOrderState);
    if (!isOver() && this.table.getIsMobileOrderActive()) return;
    if (this.endOnDevice()) void this.forgetTypeOfTable();
  }

  /** True when the order was one for the table: what still lies in the cart has to be ordered in another way. */
  private endOnDevice(): boolean {
    this.stopWatchAndUnsubscribe();
    this.table.clearRegisteredDesk();
    this.shopSettingsStore.updateOrderTypes();
    const { isInInstitution } = this.orderType;
    if (isInInstitution) this.orderType.clearType();
    return isInInstitution;
  }

  /** The guest may have left long ago, and chosen another type in another tab: the platform keeps that one. */
  private async forgetTypeOfTable() {
    const known = await this.statefull.get().catch(() => undefined);
    const isOfTable = !known || known.type === OrderTypeValue.isOrderInShop;
    if (isOfTable && !this.orderType.type) this.statefull.set({ type: null });
  }

  private isVisitOld(): boolean {
    const { visitStart } = this.table.getOrderState();
    return !!visitStart && this.clock().getTime() - visitStart > longestVisit;
  }
}
