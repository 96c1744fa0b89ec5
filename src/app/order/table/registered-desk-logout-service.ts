import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { SingleFlight } from '../../core/requests/guards';
import { ForgetService } from '../../core/storage/forget-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { StatefullService } from '../state/statefull-service';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { OrderStateService } from './order-state-service';

const timeBetweenChecks = 60_000;

/**
 * Ends the registration at a table. The platform frees the table when the bill is paid; the app asks for that once a
 * minute, so that nobody stays at a table they have left.
 */
@Injectable({ providedIn: 'root' })
export class RegisteredDeskLogoutService {
  private readonly api = inject(ApiService);
  private readonly orderType = inject(OrderTypeStateService);
  private readonly shopSettingsStore = inject(ShopSettingsStore);
  private readonly statefull = inject(StatefullService);
  private readonly table = inject(OrderStateService);
  private readonly request = new SingleFlight<boolean>();
  private checks?: ReturnType<typeof setInterval>;

  constructor() {
    inject(ForgetService).onForgetBuyer(() => this.forgetTable());
  }

  startWatching() {
    this.stopWatchAndUnsubscribe();
    this.checks = setInterval(() => void this.isStillAtTable(), timeBetweenChecks);
    void this.isStillAtTable();
  }

  stopWatchAndUnsubscribe() {
    clearInterval(this.checks);
  }

  /** The guest is at no table any more, whoever has ended it. */
  forgetTable() {
    this.stopWatchAndUnsubscribe();
    this.table.clearRegisteredDesk();
    this.shopSettingsStore.updateOrderTypes();
    if (!this.orderType.isInInstitution) return;
    // What still lies in the cart has to be ordered in another way.
    this.orderType.clearType();
    this.statefull.set({ type: null });
  }

  /** Asks the platform. Without an answer the guest stays where they are. */
  isStillAtTable(): Promise<boolean> {
    return this.request.run(() => this.check());
  }

  private async check(): Promise<boolean> {
    const code = this.table.getQrUrlDesk();
    const status = await this.api.statusDesk({ code_qr: code }).catch(() => undefined);
    if (status?.is_closed && code === this.table.getQrUrlDesk()) this.forgetTable();
    return this.table.getIsMobileOrderActive();
  }
}
