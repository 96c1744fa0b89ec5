/*
 * Asks the platform for an address when the sheet opens and shows the page behind it. A failure is
 * told in an alert, after which the sheet closes.
 */
import { ChangeDetectionStrategy, Component, inject, OnInit, signal } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { reportVisit } from '../../core/marketing/report-visit';
import type { ApiError } from '../../core/records/common';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { WebPage } from './web-page';

/** A page of the brand's partners, whose address the platform makes for this buyer. */
@Component({
  selector: 'cross-modal',
  imports: [VarTextPipe, WebPage],
  template: `<app-web-page [heading]="'cross.header.title' | var_text" [url]="url()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
})
export class CrossModal implements OnInit {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly sheet = inject(SheetHandle);

  /**
   * WebPage takes undefined for an address that is still on its way, and shows itself as loading
   * until then.
   */
  protected readonly url = signal<string | undefined>(undefined);

  constructor() {
    reportVisit('cross-modal');
  }

  async ngOnInit() {
    try {
      const { url } = await this.api.getCrossUrl();
      // Sends an answer without an address down the same path as a failed request.
      if (!url) throw new Error('The platform names no page');
      this.url.set(url);
    } catch (error) {
      // The guest may have closed the sheet while the request ran; then neither an alert nor a
      // second closing is wanted.
      if (this.sheet.isClosed) return;
      // Without an address there is nothing to wait for.
      await this.alert.error(error as ApiError);
      // Comes after the awaited alert, so the sheet stays in place until that has settled.
      await this.sheet.close();
    }
  }
}
