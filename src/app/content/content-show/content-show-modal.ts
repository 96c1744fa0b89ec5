import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import { reportVisit } from '../../core/marketing/report-visit';
import type { Id } from '../../core/records/common';
import { DefaultContentModalComponent } from './default-content-modal-component';

/** Shows a page of the brand over the page from which it was opened. Its CSS speaks of it by the inner element. */
@Component({
  selector: 'app-content-show-modal',
  imports: [DefaultContentModalComponent],
  template: `
    @if (offersBonuses) {
      <tmq-varnel-content-modal class="modal-content-wrapper" [itemId]="itemId()" />
    } @else {
      <tmq-default-content-modal
        class="modal-content-wrapper"
        [itemId]="itemId()"
        [galvoriaDisableImg]="galvoriaDisableImg()"
      />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContentShowModal {
  protected readonly offersBonuses = inject(OrgService).rules.articlesOfferBonuses;

  readonly itemId = input<Id>('');
  /** Some openers pass it; the page shows the same with and without. */
  readonly closeAll = input(false);
  readonly galvoriaDisableImg = input(false);

  constructor() {
    reportVisit('content-show-modal');
  }
}
