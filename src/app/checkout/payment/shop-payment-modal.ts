import { AfterViewInit, ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { EcomGoal } from '../../core/marketing/ecom-goal';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import { reportVisit } from '../../core/marketing/report-visit';
import type { Id } from '../../core/records/common';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { AcquiringCardPaymentService } from './acquiring-card-payment-service';
import { BankPage } from './bank-page';

/**
 * The guest pays for an order on the bank's page. Whether it is paid, the opener asks the platform: once that has the
 * money, nobody needs to wait for what the page says.
 */
@Component({
  selector: 'app-shop-payment-modal',
  imports: [BankPage, VarTextPipe],
  template: `
    <app-bank-page
      [heading]="'shop-payment.header.title' | var_text"
      [url]="url()"
      [paymentId]="paymentId()"
      (answered)="sheet.close($event.success === true)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'ion-page' },
})
export class ShopPaymentModal implements AfterViewInit {
  private readonly orvik = inject(OrvikIntegrationService);
  protected readonly sheet = inject<SheetHandle<'ShopPaymentModal'>>(SheetHandle);

  readonly url = input('');
  readonly paymentId = input<Id>();

  constructor() {
    reportVisit('shop-payment-modal');
    const payments = inject(AcquiringCardPaymentService);
    effect(() => {
      if (!payments.isPageSilent()) return;
      payments.stopWatchAndUnsubscribe();
      void this.sheet.close(true);
    });
  }

  ngAfterViewInit() {
    this.orvik.getEvents().goal(EcomGoal.VisitPaymentPage);
  }
}
