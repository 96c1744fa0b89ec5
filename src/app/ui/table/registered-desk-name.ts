import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { OrderStateService } from '../../order/table/order-state-service';

/** Stands above the title of the pages on which a guest orders: venue and table. Away from a table it is empty. */
@Component({
  selector: 'app-registered-desk-name',
  template: `
    <span>{{ salePointName() }}</span>
    {{ deskTitle() }}
  `,
  styles: `
    :host {
      display: flex;
      justify-content: center;
      gap: 0.3em;
      // It has to fit above the title.
      font-size: min(var(--app-text-caption), 14px);
      font-weight: 400;
    }

    // On a narrow phone the venue gives way, not the table.
    span {
      overflow: hidden;
      text-overflow: ellipsis;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegisteredDeskName {
  private readonly table = inject(OrderStateService);

  protected readonly salePointName = computed(() => this.table.getPhysicalSalePoint()?.name);
  protected readonly deskTitle = computed(() => this.table.getOrderState().deskTitle);
}
