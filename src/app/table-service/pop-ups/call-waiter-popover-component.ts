import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { OrderStateService } from '../../order/table/order-state-service';
import { AppButton } from '../../ui/button/app-button';

/** Asks what the waiter is needed for. */
@Component({
  selector: 'app-call-waiter',
  imports: [AppButton, VarTextPipe],
  templateUrl: './call-waiter-popover-component.html',
  styleUrl: './call-waiter-popover-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CallWaiterPopoverComponent {
  private readonly table = inject(OrderStateService);
  protected readonly sheet = inject<SheetHandle<'CallWaiter'>>(SheetHandle);

  /** Without an order there is no bill; a tap on it says so. */
  protected readonly isRegisteredOrder = computed(() => Boolean(this.table.getOrderId()));
}
