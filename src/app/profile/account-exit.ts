import { inject, Injectable } from '@angular/core';
import { ApiService } from '../core/api/api-service';
import { AlertService } from '../core/dialogs/alert-service';
import { NavService } from '../core/navigation/nav-service';
import { BusyAction } from '../core/requests/guards';
import { UnderWay } from '../core/requests/under-way';
import { AuthService } from '../core/session/auth-service';
import { VariablesStateService } from '../core/texts/variables-state-service';
import { CartStore } from '../order/params/cart-store';
import { OrderStateService } from '../order/table/order-state-service';

/**
 * The two ways out of the account: for this phone, or for good. The platform is told first: when it can't be, the buyer
 * reads why, and everything is as before. Then the phone forgets the buyer, and the app starts anew.
 */
@Injectable({ providedIn: 'root' })
export class AccountExit {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);
  private readonly cartStore = inject(CartStore);
  private readonly nav = inject(NavService);
  private readonly table = inject(OrderStateService);
  private readonly texts = inject(VariablesStateService);
  private readonly underWay = inject(UnderWay);
  private readonly way = new BusyAction();

  logout(): Promise<void> {
    const question = {
      header: this.text('exit.header'),
      message: this.text('exit.message'),
    };
    return this.leave(question, () => this.api.logout());
  }

  removeAccount(): Promise<void> {
    const question = {
      header: this.text('delete.header'),
      message: this.text('delete.message'),
      noText: this.text('delete.rejectText'),
      yesText: this.text('delete.confirmText'),
    };
    return this.leave(question, () => this.api.clearClientBuyer());
  }

  private leave(question: Parameters<AlertService['confirm']>[0], tell: () => Promise<unknown>) {
    return this.way.run(async () => {
      if (this.hasOpenBill) return void (await this.nav.openModal('RegDeskExitImpossible'));
      if (!(await this.alert.confirm(question))) return;
      try {
        await this.underWay.until(tell());
      } catch (error) {
        return void this.alert.error(error);
      }
      // The next guest chooses their own.
      this.cartStore.clearCityId();
      await this.auth.logoutWithReload();
    });
  }

  /** Nobody leaves a table without paying. */
  private get hasOpenBill(): boolean {
    const { deskNumber, orderId } = this.table.getOrderState();
    return !!deskNumber && !!orderId;
  }

  private text(name: string): string {
    return this.texts.getVariable(`profile.confirmation.${name}`);
  }
}
