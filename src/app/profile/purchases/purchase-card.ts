import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import type { HistoryEntry } from './history-entry';
import type { HistoryWords } from './history-style';
import { PurchaseLineRow } from './purchase-line-row';
import { AppButton } from '../../ui/button/app-button';

/** A purchase in the history. A tap opens its details. */
@Component({
  selector: 'app-purchase-card',
  imports: [PurchaseLineRow, AppButton, VarTextPipe],
  templateUrl: './purchase-card.html',
  styleUrl: './purchase-card.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'app-surface', role: 'listitem' },
})
export class PurchaseCard {
  readonly entry = input.required<HistoryEntry>();
  readonly words = input.required<HistoryWords>();
  readonly exactPrices = input(false);
  /** It is on its way into the cart once more. */
  readonly isRepeated = input(false);
  readonly opened = output<void>();
  readonly repeated = output<void>();
}
