/*
 * Draws one pressable row with the name and phone of the customer and opens their change through
 * OrderParamsChanges. The row is marked invalid while OrderObstacles holds 'name'. The phone has
 * its own line, which is kept even when there is no number.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { OrderObstacles } from '../../../order/cart/order-obstacles';
import { KnownBuyer } from '../../../order/customer/known-buyer';
import { OrderParamsUserInfoStateService } from '../../../order/customer/order-params-user-info-state-service';
import { AppRow } from '../../../ui/row/app-row';
import { OrderParamsAndPageService } from '../order-params-and-page-service';
import { OrderParamsChanges } from '../order-params-changes';

/** For whom the order is, and whom the courier calls. */
@Component({
  selector: 'app-contact-row',
  imports: [AppRow],
  template: `
    <button
      type="button"
      appRow
      stacked
      [label]="texts.getContactHeader()"
      [value]="isAwaited() ? '' : texts.getContactDescription()"
      [invalid]="obstacles.has('name')"
      (click)="changes.changeCustomerInfo()"
    >
      <!-- What is still looked up has its line already. -->
      {{ customer.getFormattedPhone() || ' ' }}
    </button>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactRow {
  private readonly buyer = inject(KnownBuyer);
  protected readonly changes = inject(OrderParamsChanges);
  protected readonly customer = inject(OrderParamsUserInfoStateService);
  protected readonly obstacles = inject(OrderObstacles);
  protected readonly texts = inject(OrderParamsAndPageService);

  /**
   * A name that is already there is shown at once, even while the buyer is still awaited. Only
   * with no name and a pending lookup does the value stay blank, in place of
   * getContactDescription. The phone does not depend on this.
   */
  protected readonly isAwaited = computed(() => this.buyer.isAwaited() && !this.customer.getName());
}
