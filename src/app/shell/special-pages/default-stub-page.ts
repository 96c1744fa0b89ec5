import { Component, inject } from '@angular/core';
import { AppStateService } from '../../core/app-state/app-state-service';
import { NavService } from '../../core/navigation/nav-service';
import { SplashScreenFollower } from '../root/splash-screen';

/**
 * Where a start on Android passes through: the phone's first splash screen is exchanged for one that stays until the
 * app takes it away, and loading may begin.
 */
@Component({
  selector: 'app-default-stub-page',
  template: '',
  styles: ':host { background: #524e4e; }',
  host: { class: 'ion-page' },
})
export class DefaultStubPage {
  private readonly appState = inject(AppStateService);
  private readonly nav = inject(NavService);
  private readonly splashScreen = inject(SplashScreenFollower);

  ionViewWillEnter() {
    this.splashScreen.renew().catch((error: unknown) => console.warn('No splash screen', error));
    this.appState.setReadyToLoadState();
    void this.nav.main();
  }
}
