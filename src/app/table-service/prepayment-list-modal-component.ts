/*
 * Lists a table's bill in a sheet. The reply it is given may hold the items itself or inside a
 * nested order, and one computed value turns both forms into a single bill for the template.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { TableBillReply } from '../core/records/tables';
import { SheetHandle } from '../core/sheets/sheet-handle';
import { VarTextPipe } from '../core/texts/var-text-pipe';
import { AppButton } from '../ui/button/app-button';
import { SheetFrame } from '../ui/sheet/sheet-frame';

/** What has been ordered at the table so far. */
@Component({
  selector: 'app-prepayment-list-modal',
  imports: [AppButton, SheetFrame, VarTextPipe],
  templateUrl: './prepayment-list-modal-component.html',
  styleUrl: './prepayment-list-modal-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrepaymentListModalComponent {
  protected readonly sheet = inject<SheetHandle<'PrepaymentListModalComponent'>>(SheetHandle);

  readonly order = input.required<TableBillReply>();

  /**
   * Items on the reply itself win. If they are missing or an empty list, the nested order is
   * copied instead; spreading a missing order gives an empty object, so the template gets an
   * object in either case.
   */
  protected readonly bill = computed(() => {
    const { order, ...reply } = this.order();
    return reply.items?.length ? reply : { ...order };
  });
}
