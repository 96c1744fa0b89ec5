/*
 * Draws whichever pop-up its sheet was opened for: the sheet's id picks an entry of the table, and
 * the entry's text keys are looked up among the brand's texts. Inputs fill in what an entry leaves
 * open.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import type { ModalId } from '../../core/sheets/sheet-table';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { AppButton } from '../../ui/button/app-button';
import { SafeHtmlPipe } from '../../ui/html/safe-html-pipe';
import { type PopUp, tablePopUps } from './table-pop-ups';

/** The screen of all pop-ups in `tablePopUps`: a picture, a text, one or two answers. */
@Component({
  selector: 'app-table-pop-up',
  imports: [AppButton, SafeHtmlPipe, VarTextPipe],
  templateUrl: './table-pop-up.html',
  styleUrl: './table-pop-up.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.waiter]': 'popUp.isFromWaiter' },
})
export class TablePopUp {
  private readonly texts = inject(VariablesStateService);
  protected readonly sheet = inject<SheetHandle<ModalId>>(SheetHandle);
  /**
   * Read once at creation, so the sheet has to be injected above it. The table is partial and the
   * cast hides that: an id opened with this screen needs an entry.
   */
  protected readonly popUp = tablePopUps[this.sheet.id] as PopUp;

  readonly closedTime = input('');
  readonly productName = input('');
  readonly warningText = input('');

  /**
   * An entry without a title, such as RegDeskAddToCart, is headed by the product's name. A closing
   * time of 22:00 turns "Title" into "Title 22:00!".
   */
  protected readonly title = computed(() => {
    const title = this.popUp.title ? this.texts.getVariable(this.popUp.title) : this.productName();
    return this.closedTime() ? `${title} ${this.closedTime()}!` : title;
  });
  /**
   * RegDeskUnavailableDesk has no text of its own and relies on the warning passed in.
   */
  protected readonly text = computed(() =>
    this.popUp.text ? this.texts.getVariable(this.popUp.text) : this.warningText(),
  );
}
