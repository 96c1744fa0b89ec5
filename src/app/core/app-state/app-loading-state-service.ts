import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { AppActions, appState } from './app-state';

/** Whether the splash screen covers the app, and whether the main page has been shown since the start. */
@Injectable({ providedIn: 'root' })
export class AppLoadingStateService {
  private readonly store = inject(Store);

  setSplashScreenState(show: boolean) {
    this.store.dispatch(AppActions.setSplashScreen({ show }));
  }

  splashScreenState() {
    return this.store.select(appState.selectSplashScreen);
  }

  setMainPageLoadedState() {
    this.store.dispatch(AppActions.setMainPageLoaded());
  }

  hasMainPageLoaded() {
    return this.store.select(appState.selectHasMainPageLoaded);
  }
}
