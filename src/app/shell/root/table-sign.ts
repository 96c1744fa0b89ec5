import { ChangeDetectionStrategy, Component, computed, DOCUMENT, effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { AppLoadingStateService } from '../../core/app-state/app-loading-state-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { TableOnItsWay } from '../../order/table/table-on-its-way';

/** Requests end sooner, but code that is fetched over a dead line may never come: nobody is locked out by that. */
const patience = 60_000;

/**
 * Lies over the page while a link takes the guest to a table, and lets nobody tap it: a dish from there would be lost,
 * because the cart begins anew at the table. What the app has to ask comes up above it.
 */
@Component({
  selector: 'app-table-sign',
  imports: [IonSpinner, VarTextPipe],
  template: `
    @if (isShown()) {
      <div>
        <ion-spinner name="crescent" aria-hidden="true" />
        <p>{{ 'waiter.tableOnItsWay.text' | var_text }}</p>
      </div>
    }
  `,
  styleUrl: './table-sign.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'status' },
})
export class TableSign {
  private readonly document = inject(DOCUMENT);
  private readonly hasMainPageLoaded = toSignal(inject(AppLoadingStateService).hasMainPageLoaded());
  private readonly table = inject(TableOnItsWay);
  /** Before the main page come only those that ask for something themselves, such as the country. */
  protected readonly isShown = computed(() => this.table.isAwaited() && !!this.hasMainPageLoaded());

  constructor() {
    const pages = this.document.getElementById('my-content');
    effect((onCleanup) => {
      pages?.toggleAttribute('inert', this.isShown());
      if (!this.isShown()) return;
      const timer = setInterval(() => this.giveWay(), patience);
      onCleanup(() => clearInterval(timer));
    });
  }

  /** Whoever is asked something, such as their number, takes as long as they like. */
  private giveWay() {
    if (!this.document.querySelector('ion-modal, ion-alert')) this.table.code.set(null);
  }
}
