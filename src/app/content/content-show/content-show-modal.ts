import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { reportVisit } from '../../core/marketing/report-visit';
import type { Id } from '../../core/records/common';
import { DefaultContentModalComponent } from './default-content-modal-component';

/** Shows a page of the brand over the page from which it was opened. */
@Component({
  selector: 'app-content-show-modal',
  imports: [DefaultContentModalComponent],
  template: ` <tmq-default-content-modal [itemId]="itemId()" [galvoriaDisableImg]="galvoriaDisableImg()" /> `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentShowModal {
  readonly itemId = input<Id>('');
  /** Some openers pass it; the page shows the same with and without. */
  readonly closeAll = input(false);
  readonly galvoriaDisableImg = input(false);

  constructor() {
    reportVisit('content-show-modal');
  }
}
