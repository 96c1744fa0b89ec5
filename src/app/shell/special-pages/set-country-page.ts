/*
 * Asks for the country before the app has one, then stores the answer and reloads. `CountryChoice`
 * writes the mark into `organizationId`, which enables the button, and the button runs
 * `setCountry` through `restart`. Unlike the sheet that changes the country later, it asks for no
 * confirmation and forgets nothing.
 */
import { afterNextRender, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { MenuController } from '@ionic/angular/menu-controller';
import { AppLoadingStateService } from '../../core/app-state/app-loading-state-service';
import { AppStateService } from '../../core/app-state/app-state-service';
import { NavService } from '../../core/navigation/nav-service';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { BusyAction } from '../../core/requests/guards';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { AppButton } from '../../ui/button/app-button';
import { CountryChoice } from './country-choice';

/** The first question of a build for several countries. The start goes on, from the beginning, with the answer. */
@Component({
  selector: 'app-set-country-page',
  imports: [AppButton, CountryChoice, IonContent, IonFooter, VarTextPipe],
  template: `
    <ion-content>
      <div class="question">
        <h1>{{ 'setCountryModal.title' | var_text }}</h1>
        <app-country-choice
          screen="app-set-country-page"
          [organizations]="organizations()"
          [(organizationId)]="organizationId"
        />
      </div>
    </ion-content>
    <ion-footer class="ion-no-border">
      <button
        type="button"
        appButton
        [busy]="restart.busy()"
        [disabled]="!organizationId()"
        (click)="restart.run(setCountry)"
      >
        {{ 'global.confirmLabelVar1' | var_text }}
      </button>
    </ion-footer>
  `,
  styles: `
    .question {
      max-width: 440px;
      margin: 0 auto;
      padding: 40vh var(--app-space-16) var(--app-space-16);
    }

    h1 {
      margin: 0 0 var(--app-space-16);
      font-size: var(--app-text-title);
      font-weight: 700;
      line-height: 1.3;
      text-align: center;
      text-wrap: balance;
    }

    ion-footer {
      max-width: 440px;
      margin: 0 auto;
      padding: var(--app-space-8) var(--app-space-16) calc(var(--app-space-12) + var(--ion-safe-area-bottom));
    }
  `,
})
export class SetCountryPage {
  private readonly appState = inject(AppStateService);
  private readonly appLoadingState = inject(AppLoadingStateService);
  private readonly nav = inject(NavService);
  private readonly windowRef = inject(GLOBAL_WINDOW);

  protected readonly organizations = toSignal(this.appState.organizations(), { initialValue: [] });
  /**
   * No country is marked beforehand, so the button stays disabled until the guest chooses one.
   */
  protected readonly organizationId = signal('');
  /**
   * Drives the busy look of the button while the choice is being stored.
   */
  protected readonly restart = new BusyAction();

  constructor() {
    // Taken during construction, the only time here when `inject` works; the callback below runs
    // after the first render.
    const menu = inject(MenuController);
    // Without this a swipe could still draw the menu over the question.
    afterNextRender(() => void menu.swipeGesture(false));
  }

  /**
   * Ionic calls this as the page comes in. The splash screen has to go now, since the question
   * can't be answered beneath it.
   */
  ionViewWillEnter() {
    this.appLoadingState.setSplashScreenState(false);
  }

  protected readonly setCountry = async () => {
    // Keeps an empty id from being stored, the same rule that disables the button.
    if (!this.organizationId()) return;
    // Awaited, because the start after the reload is to find the answer already stored.
    await this.appState.setOrganizationId(this.organizationId());
    // The start runs its steps once a page load, so a reload is what takes it through them again,
    // now with a country.
    this.nav.urlWithReload(this.windowRef.location.pathname);
  };
}
