import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { MessagesButtonComponent } from '../../ui/messages/messages-button-component';
import { PageFrame } from '../../ui/page/page-frame';
import { DefaultPurchasesInfoComponent } from './default-purchases-info-component';
import { PurchaseHistory } from './purchase-history';

/** What the buyer has ordered and bought. */
@Component({
  selector: 'app-purchase-list',
  imports: [
    AppMetricaIdDirective,
    DefaultPurchasesInfoComponent,
    MessagesButtonComponent,
    PageFrame,
    VarTextPipe,
  ],
  template: `
    <app-page-frame menuItem="purchase_history" [heading]="'my-purchases.header.title' | var_text">
      <app-messages-button end appMetricaId="message-button-click" />
      <app-default-purchases-info />
    </app-page-frame>
  `,
  styles: `
    app-default-purchases-info {
      padding: var(--app-space-8) var(--app-space-16) var(--app-space-24);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PurchaseListPage {
  private readonly history = inject(PurchaseHistory);

  /** The kit keeps pages: a guest who comes back after an order finds this one as they have left it. */
  ionViewWillEnter() {
    void this.history.load();
  }
}
