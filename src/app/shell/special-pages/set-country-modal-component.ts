import { Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { AppStateService } from '../../core/app-state/app-state-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { BusyAction } from '../../core/requests/guards';
import { ModalFitContentHeightDirective } from '../../core/sheets/modal-fit-content-height-directive';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { ForgetService } from '../../core/storage/forget-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { CountryChoice } from './country-choice';

/** Changes the country of the app. Another one has its own buyers, so everything that was known is forgotten. */
@Component({
  selector: 'app-set-country-modal',
  imports: [CountryChoice, IonButton, IonContent, IonFooter, ModalFitContentHeightDirective, VarTextPipe],
  template: `
    <ion-content appModalSwipeToClose>
      <main>
        <h1>{{ 'modal.setCountry.header.text' | var_text }}</h1>
        <app-country-choice
          screen="app-set-country-modal"
          [organizations]="organizations()"
          [(organizationId)]="organizationId"
        />
      </main>
    </ion-content>
    <ion-footer class="ion-no-border">
      <ion-button
        id="app-set-country-modal__button"
        expand="block"
        [disabled]="!organizationId() || change.busy()"
        (click)="change.run(setCountry)"
      >
        {{ 'global.selectLabel' | var_text }}
      </ion-button>
    </ion-footer>
  `,
  styles: `
    main {
      padding: var(--app-space-32) var(--app-space-16) var(--app-space-16);
    }

    h1 {
      margin: 0 0 var(--app-space-16);
      font-size: var(--app-text-title);
      font-weight: 700;
      line-height: 1.3;
    }

    ion-footer {
      padding: var(--app-space-8) var(--app-space-16) calc(var(--app-space-12) + var(--ion-safe-area-bottom));
    }
  `,
})
export class SetCountryModalComponent {
  private readonly appState = inject(AppStateService);
  private readonly alert = inject(AlertService);
  private readonly forget = inject(ForgetService);
  private readonly nav = inject(NavService);
  private readonly sheet = inject<SheetHandle<'SetCountryModalComponent'>>(SheetHandle);
  private readonly texts = inject(VariablesStateService);
  private readonly windowRef = inject(GLOBAL_WINDOW);

  protected readonly organizations = toSignal(this.appState.organizations(), { initialValue: [] });
  protected readonly organizationId = signal(this.appState.getOrganizationId());
  protected readonly change = new BusyAction();

  constructor() {
    reportVisit('set-country-modal');
  }

  protected readonly setCountry = async () => {
    const organizationId = this.organizationId();
    if (organizationId === this.appState.getOrganizationId()) return void this.sheet.close();
    if (!(await this.isConfirmed())) return;

    await this.forget.forgetOrganization();
    await this.appState.setOrganizationId(organizationId);
    this.nav.urlWithReload(this.windowRef.location.pathname);
  };

  private isConfirmed() {
    const text = (name: string) => this.texts.getVariable(`modal.setCountry.confirm.${name}`);
    return this.alert.confirm({
      header: text('header'),
      message: text('message'),
      noText: text('noText'),
      yesText: text('yesText'),
    });
  }
}
