/*
 * Shows the bill of the table and lets the guest leave it. Both taps run through a BusyAction of
 * their own, and showPreorder also looks at the one for leaving, so that a bill that arrives late
 * opens nothing over a departure. Leaving takes one of two paths, depending on whether the table
 * has an order: with one the request goes out at once, without one the guest is asked first.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Router } from '@angular/router';
import { ApiService } from '../../core/api/api-service';
import { platformSays } from '../../core/api/platform-words';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import type { ApiError } from '../../core/records/common';
import { BusyAction } from '../../core/requests/guards';
import { UnderWay } from '../../core/requests/under-way';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { MobileOrderService } from '../../order/table/mobile-order-service';
import { OrderStateService } from '../../order/table/order-state-service';

/**
 * Stands in the title bar of the pages on which a guest orders: the bill of the table, and the way out. Away from a
 * table it is not there.
 */
@Component({
  selector: 'app-registered-desk-buttons',
  template: `
    @if (isAtTable()) {
      @if (isAddOrderAllow()) {
        <button type="button" aria-label="Предварительный счёт" (click)="showPreorder()">
          <i class="app-icon-precheck" aria-hidden="true"></i>
        </button>
      }
      <button type="button" aria-label="Покинуть столик" (click)="closeDesk()">
        <i class="app-icon-logout" aria-hidden="true"></i>
      </button>
    }
  `,
  styleUrl: './registered-desk-buttons-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegisteredDeskButtonsComponent {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly mobileOrderService = inject(MobileOrderService);
  private readonly nav = inject(NavService);
  private readonly router = inject(Router);
  private readonly table = inject(OrderStateService);
  private readonly texts = inject(VariablesStateService);
  private readonly underWay = inject(UnderWay);
  private readonly bill = new BusyAction();
  private readonly leaving = new BusyAction();

  protected readonly isAtTable = computed(() => this.table.getIsMobileOrderActive());
  /**
   * Hides the button for the bill alone: the way out depends on isAtTable only.
   */
  protected readonly isAddOrderAllow = computed(() => this.table.getOrderState().isAddOrderAllow);

  protected showPreorder() {
    const orderId = this.table.getOrderId();
    // Noted before the request, to be compared with the url after it: if they differ, the guest is
    // on another page and gets no sheet.
    const page = this.router.url;
    return this.bill.run(async () => {
      // Without an order no request is made and the falsy id passes through; a failed request
      // becomes undefined. Either way order is falsy below and RegDeskPreorder opens instead of
      // the bill.
      const bill = orderId && this.api.prepaymentBill({ order_id: orderId }).catch(() => undefined);
      const order = bill && (await this.underWay.until(bill));
      // The guest has gone on, or is about to leave.
      if (this.router.url !== page || this.leaving.busy()) return;
      if (order) await this.nav.openModal('PrepaymentListModalComponent', { order });
      else await this.nav.openModal('RegDeskPreorder');
    });
  }

  protected closeDesk() {
    // The order id is read when the action runs, so an order made since the page opened counts.
    return this.leaving.run(() =>
      this.table.getOrderId() ? this.logoutWithOrder() : this.logoutWithoutOrder(),
    );
  }

  private async logoutWithOrder() {
    try {
      await this.mobileOrderService.leaveTable();
    } catch (error) {
      const { error_description } = error as ApiError;
      // An open bill is told apart by the platform's wording, not by a code. A refusal with other
      // words, or with none, gets the general text.
      if (platformSays('the bill of the table is open', error_description))
        await this.nav.openModal('RegDeskExitImpossible');
      else await this.alert.alert('', this.texts.getVariable('global.baseErrorText'));
    }
  }

  private async logoutWithoutOrder() {
    // Only a strict true leaves the table: false and undefined, as from a sheet that gives no
    // answer, keep the guest there.
    if ((await this.nav.openModal('RegDeskExitSubmit')) !== true) return;
    try {
      await this.mobileOrderService.leaveTable();
    } catch (error) {
      // Here the platform's own words go to the sheet, with no attempt to tell one refusal from
      // another.
      const warningText = (error as ApiError).error_description;
      await this.nav.openModal('RegDeskUnavailableDesk', { warningText });
    }
  }
}
