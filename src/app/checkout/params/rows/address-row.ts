import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { CartStore } from '../../../order/params/cart-store';
import { AppRow } from '../../../ui/row/app-row';
import { OrderParamsAndPageService } from '../order-params-and-page-service';
import { OrderParamsChanges } from '../order-params-changes';

/** Where the order goes, or where the guest collects it. */
@Component({
  selector: 'app-address-row',
  imports: [AppRow],
  template: `
    <button
      type="button"
      appRow
      stacked
      [label]="texts.getAddressHeader()"
      [value]="isAwaited() ? texts.getLastAddress() : texts.getAddressDescription()"
      [invalid]="isMissing() && !isAwaited()"
      (click)="changes.changeAddress()"
    ></button>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddressRow {
  private readonly cartStore = inject(CartStore);
  protected readonly changes = inject(OrderParamsChanges);
  protected readonly texts = inject(OrderParamsAndPageService);

  protected readonly isMissing = computed(() => this.cartStore.isAddressEmpty);
  protected readonly isAwaited = computed(() => this.isMissing() && this.changes.isChangingPlace());
}
