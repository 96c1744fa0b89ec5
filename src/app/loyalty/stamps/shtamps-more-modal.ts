/*
 * Puts the stamp details in a sheet with a close button under them. Title and groups come in as
 * inputs, for instance from a tap on the stamps card, and go on unchanged to ShtampsDetails, which
 * draws them.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import { reportVisit } from '../../core/marketing/report-visit';
import type { ShtampsModalGroup } from '../../core/records/stamps';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { AppButton } from '../../ui/button/app-button';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { ShtampsDetails } from './shtamps-details';

/** All stamps of the buyer, café by café. Brands speak of it in their CSS by its inner element. */
@Component({
  selector: 'shtamps-more-modal',
  imports: [AppButton, SheetFrame, ShtampsDetails, VarTextPipe],
  template: `
    <app-sheet-frame heading="" [spokenClose]="false">
      @if (sellsSubscriptions) {
        <tmq-brulavo-shtamps-more-modal [title]="title()" [data]="data()" />
      } @else {
        <tmq-default-shtamps-more-modal [title]="title()" [data]="data()" />
      }
      <button footer type="button" appButton quiet (click)="sheet.close()">
        {{ 'global.closeLabel' | var_text }}
      </button>
    </app-sheet-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShtampsMoreModal {
  /**
   * Decides only which tag the template uses. Both tags are selectors of ShtampsDetails, which
   * reads the same rule again to choose its kind of card.
   */
  protected readonly sellsSubscriptions = inject(OrgService).rules.sellsSubscriptions;
  protected readonly sheet = inject<SheetHandle<'ShtampsMoreModal'>>(SheetHandle);

  readonly title = input.required<string>();
  readonly data = input.required<ShtampsModalGroup[]>();

  constructor() {
    // Runs once for each sheet that is created. The required inputs are not set yet at this point,
    // so reading title() or data() here would throw.
    reportVisit('shtamps-more-modal');
  }
}
