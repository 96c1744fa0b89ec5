/*
 * Asks for a card registration as soon as the sheet opens and hands its address and payment id to
 * the bank's page. That page's answer ends the sheet, which closes with true for a registered card
 * and with false otherwise. A registration that can't be loaded closes it with false as well.
 */
import { ChangeDetectionStrategy, Component, inject, input, OnInit, signal } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { reportVisit } from '../../core/marketing/report-visit';
import type { Id } from '../../core/records/common';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import type { BankAnswer } from '../payment/bank-answer';
import { BankPage } from '../payment/bank-page';

/** The guest registers a card on the bank's page. Whoever needs it has to load the cards anew. */
@Component({
  selector: 'app-acquiring-card-add-page',
  imports: [BankPage, VarTextPipe],
  template: `
    <app-bank-page
      [heading]="'acquiring-add-card.header.title' | var_text"
      [url]="registration()?.url"
      [paymentId]="registration()?.payment_id"
      (answered)="finish($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
})
export class AcquiringCardAddModal implements OnInit {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly sheet = inject<SheetHandle<'AcquiringCardAddModal'>>(SheetHandle);
  private readonly texts = inject(VariablesStateService);

  readonly acquiringId = input.required<Id>();

  /**
   * Undefined until the platform has answered; the bank's page gets no address until then.
   */
  protected readonly registration = signal<{ url: string; payment_id: Id } | undefined>(undefined);

  constructor() {
    reportVisit('acquiring-card-add-modal');
  }

  /**
   * The earliest hook in which the required acquirer id can be read.
   */
  async ngOnInit() {
    try {
      const request = { acquiring_id: this.acquiringId() };
      this.registration.set(await this.api.loadAcquiringCardRegistration(request));
    } catch (error) {
      // The guest may have closed the sheet during the request. Then there is nothing to tell and
      // nothing left to close.
      if (this.sheet.isClosed) return;
      await this.alert.error(error);
      await this.sheet.close(false);
    }
  }

  protected async finish({ success, error_description }: BankAnswer) {
    // Only an explicit true counts, so an answer without the field is a failure.
    const isRegistered = success === true;
    if (!isRegistered)
      await this.alert.alert(this.texts.getVariable('modal.shop.errorRegistration'), error_description);
    // Reached after the alert's promise is fulfilled, or directly on success.
    await this.sheet.close(isRegistered);
  }
}
