/*
 * Holds the guest on a notice while `VersionCheck` calls the app outdated, and goes to the main
 * page as soon as it does not. The constructor sets this up: it waits for the bootstrap, lets an
 * effect watch the version, and clears sheets, splash screen and menu swipe out of the way. A tap
 * on the button hands the store's address to the navigation action.
 */
import { afterNextRender, Component, effect, inject, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { MenuController } from '@ionic/angular/menu-controller';
import { BootstrapService } from '../../core/app-state/bootstrap-service';
import { NavService } from '../../core/navigation/nav-service';
import { StorePage } from '../../core/navigation/store-page';
import { AppLoadingStateService } from '../../core/app-state/app-loading-state-service';
import { VersionCheck } from '../../core/settings/version-check';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { SafeHtmlPipe } from '../../ui/html/safe-html-pipe';
import { AppButton } from '../../ui/button/app-button';

/** Stops an app that is too old for the platform. The way on leads through the store, or comes with newer settings. */
@Component({
  selector: 'app-redirect-update-page',
  imports: [AppButton, IonContent, SafeHtmlPipe, VarTextPipe],
  template: `
    <ion-content>
      @if (version.isOutdated()) {
        <div class="notice">
          <span class="notice-sign" aria-hidden="true">⚠️</span>
          <h1 [innerHTML]="'updatePage.title' | var_text | safeHtml"></h1>
          <p [innerHTML]="'updatePage.text' | var_text | safeHtml"></p>
          <button type="button" appButton (click)="goToStore()">
            {{ 'global.installLabel' | var_text }}
          </button>
        </div>
      }
    </ion-content>
  `,
  styleUrl: './notice.scss',
})
export class RedirectUpdatePage {
  private readonly navigationAction = inject(NavigationActionService);
  private readonly store = inject(StorePage);
  protected readonly version = inject(VersionCheck);

  constructor() {
    const nav = inject(NavService);
    // Holds the effect back until the bootstrap is ready; a version check that says "not outdated"
    // before that would send the guest on too early.
    const hasStarted = signal(false);
    void inject(BootstrapService)
      .ready()
      .then(() => hasStarted.set(true));
    // Runs again when the version check changes, so newer settings free the guest without a tap.
    // `untracked` keeps signals that are read during the navigation from becoming triggers of this
    // effect.
    effect(() => {
      if (hasStarted() && !this.version.isOutdated()) untracked(() => void nav.main());
    });
    // Fetched here because `inject` works during construction but not in the render callback
    // below.
    const menu = inject(MenuController);
    void inject(ModalCtrlService).removeAllModals();
    // The main page, which takes the splash screen away, may never come.
    inject(AppLoadingStateService).setSplashScreenState(false);
    afterNextRender(() => void menu.swipeGesture(false));
  }

  protected goToStore() {
    // Without an address for this store a tap does nothing.
    const { address } = this.store;
    if (address) this.navigationAction.doAction({ action: 'url_external', action_param: address });
  }
}
