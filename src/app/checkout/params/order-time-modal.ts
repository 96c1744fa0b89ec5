/*
 * Shows the time picker in a sheet and passes the guest's picks on to the order. The picker reads
 * its dates, hours, minutes and intervals straight from OrderDateTimeStateService, so the class
 * keeps no copy of the chosen time. Opening the sheet asks OrderTimeProposals to update the time,
 * and later picks go through the same service, which answers whether they were taken. The footer
 * button flips a flag in the shared state, closes the sheet and then has the cart calculated anew.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import { LibraryFunctionsService } from '../../core/formatting/library-functions-service';
import { reportVisit } from '../../core/marketing/report-visit';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { OrderTimeProposals } from '../../order/time/order-time-proposals';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { OrderDateTimeStateService } from '../../order/time/order-date-time-state-service';
import { OrderTimeComponent } from '../../ui/order-time/order-time-component';
import type { OrderTimeChange } from '../../order/time/records';
import { OrderTypeStateService } from '../../order/type/order-type-state-service';
import { AppButton } from '../../ui/button/app-button';
import { SheetFrame } from '../../ui/sheet/sheet-frame';

/** Asks when the order is wanted. Every pick counts at once; one that can't be had gives way to the nearest time. */
@Component({
  selector: 'app-order-time-modal',
  imports: [AppButton, OrderTimeComponent, SheetFrame, VarTextPipe],
  template: `
    <app-sheet-frame icon="time2" [heading]="heading()">
      <app-order-time
        [date]="orderTime.date"
        [minDate]="orderTime.minDate"
        [maxDate]="orderTime.maxDate"
        [isNearestTime]="orderTime.isNearestTime"
        [hours]="orderTime.hoursOptions"
        [minutes]="orderTime.minutesOptions"
        [deliveryType]="settings.delivery_type || 'time'"
        [intervalPeriods]="orderTime.correctIntervalPeriods"
        [intervalPeriod]="orderTime.intervalPeriod"
        (orderTimeChange)="changeOrderTime($event)"
      />
      <button footer type="button" appButton (click)="onNextClick()">
        {{ 'modal.orderTime.continueOrder' | var_text }}
      </button>
    </app-sheet-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderTimeModal {
  private readonly cart = inject(ShopCartService);
  private readonly orderTimes = inject(OrderTimeProposals);
  private readonly library = inject(LibraryFunctionsService);
  private readonly org = inject(OrgService);
  private readonly sheet = inject<SheetHandle<'OrderTimeModal'>>(SheetHandle);
  private readonly texts = inject(VariablesStateService);
  private readonly types = inject(OrderTypeStateService);
  protected readonly orderTime = inject(OrderDateTimeStateService);
  protected readonly settings = inject(ShopSettingsStore);

  /**
   * Orders for days come first and need no order type. Without a type the heading stays empty;
   * delivery reads modal.orderTime.timeDelivery, and any other type falls to
   * modal.orderTime.timeTakeAway.
   */
  protected readonly heading = computed(() => {
    if (this.org.rules.ordersForDays) return this.texts.getVariable('modal.orderTime.dateTakeAway');
    if (!this.types.type) return '';
    const name = this.types.isDelivery ? 'timeDelivery' : 'timeTakeAway';
    return this.texts.getVariable(`modal.orderTime.${name}`);
  });

  constructor() {
    reportVisit('order-time-modal');
    // A constructor cannot wait, so the picker may first show the time that the state already
    // holds.
    void this.orderTimes.updateOrderTime();
  }

  protected async changeOrderTime(change: OrderTimeChange) {
    // A truthy answer ends the matter. Otherwise the helper gets the wordings for delivery and for
    // take-away, and whether the order is a delivery.
    if (await this.orderTimes.checkAndChangeOrderTime(change)) return;
    await this.library.alertIfSalePointNotInPeriod(
      this.texts.getVariable('helper.deliveryNotWorking'),
      this.texts.getVariable('order.takeAwayNotWork.text'),
      this.types.isDelivery,
    );
  }

  protected async onNextClick() {
    // Flipped rather than set to true, so the value differs after each press, even when the time
    // itself stayed the same.
    this.orderTime.setChangedFlag(!this.orderTime.changedFlag);
    await this.sheet.close();
    // Starts once the sheet has closed and is not waited for, so a slow calculation does not hold
    // the sheet open.
    void this.cart.remoteCalcCart();
  }
}
