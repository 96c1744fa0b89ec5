import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { OrderStateService } from '../order/table/order-state-service';

/** Stands above the title of the pages on which a guest orders: venue and table. Away from a table it is empty. */
@Component({
  selector: 'app-registered-desk-name',
  template: '{{ name() }}',
  styles: `
    :host {
      display: block;
      overflow: hidden;
      font-size: var(--app-text-caption);
      font-weight: 400;
      text-overflow: ellipsis;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegisteredDeskName {
  private readonly table = inject(OrderStateService);

  protected readonly name = computed(() => {
    const { physicalSalePoint, deskTitle } = this.table.getOrderState();
    return [physicalSalePoint?.name, deskTitle].filter(Boolean).join(' ');
  });
}
