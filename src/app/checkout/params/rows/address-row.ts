/*
 * Draws one pressable row with the address of the order and opens the address change through
 * OrderParamsChanges. The row turns invalid while OrderObstacles holds 'place'. Its value comes
 * from one of two texts, depending on whether the last place is still awaited.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { OrderObstacles } from '../../../order/cart/order-obstacles';
import { CartStore } from '../../../order/params/cart-store';
import { LastPlace } from '../../../order/place/last-place';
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
      [invalid]="obstacles.has('place')"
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
  private readonly lastPlace = inject(LastPlace);
  protected readonly changes = inject(OrderParamsChanges);
  protected readonly obstacles = inject(OrderObstacles);
  protected readonly texts = inject(OrderParamsAndPageService);

  /**
   * An address already in the cart wins: the row then shows its description even if the last place
   * is still awaited. Only an empty address together with a pending lookup switches to
   * getLastAddress.
   */
  protected readonly isAwaited = computed(() => this.cartStore.isAddressEmpty && this.lastPlace.isAwaited());
}
