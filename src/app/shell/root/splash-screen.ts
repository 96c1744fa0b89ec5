import { DOCUMENT, effect, inject, Injectable, Injector } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { fromEvent, merge } from 'rxjs';
import { AppLoadingStateService } from '../../core/app-state/app-loading-state-service';
import { PlatformService } from '../../core/platform/platform-service';
import { StyleStateService } from '../../core/settings/style-state-service';
import { matchStatusBar } from './status-bar';

/** Keeps the phone's splash screen before the app as long as the app asks for it. A browser has none. */
@Injectable({ providedIn: 'root' })
export class SplashScreenFollower {
  private readonly injector = inject(Injector);
  private readonly loading = inject(AppLoadingStateService);
  private readonly platform = inject(PlatformService);
  private readonly style = inject(StyleStateService);
  private readonly isWanted = toSignal(this.loading.splashScreenState(), {
    initialValue: true,
  });

  constructor() {
    // Whatever the app has to ask at its start, such as the city, must not wait behind the splash screen.
    const document = inject(DOCUMENT);
    merge(fromEvent(document, 'ionAlertWillPresent'), fromEvent(document, 'ionModalWillPresent'))
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.loading.setSplashScreenState(false));
  }

  start() {
    if (!this.platform.isNativePlatform()) return;
    effect(
      (onCleanup) => {
        const wanted = this.isWanted();
        const waiting = setTimeout(() => void (wanted ? this.show() : this.hide()), wanted ? 0 : 500);
        onCleanup(() => clearTimeout(waiting));
      },
      { injector: this.injector },
    );
  }

  /** The phone's first splash screen goes away by itself. It is exchanged for one that doesn't. */
  async renew() {
    const { SplashScreen } = await import('@capacitor/splash-screen');
    await SplashScreen.hide();
    await this.show();
  }

  private async show() {
    const { SplashScreen } = await import('@capacitor/splash-screen');
    // On a slow start the first page may be there before this script.
    if (this.isWanted()) await SplashScreen.show({ autoHide: false });
  }

  private async hide() {
    const { SplashScreen } = await import('@capacitor/splash-screen');
    const color = this.style.getNavBackgroundColor();
    if (color) await matchStatusBar(color).catch(() => undefined);
    await SplashScreen.hide();
  }
}
