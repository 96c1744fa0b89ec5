import { effect, inject, Injectable, Injector } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AppLoadingStateService } from '../../core/app-state/app-loading-state-service';
import { PlatformService } from '../../core/platform/platform-service';
import { StyleStateService } from '../../core/settings/style-state-service';

/** Keeps the phone's splash screen before the app as long as the app asks for it. A browser has none. */
@Injectable({ providedIn: 'root' })
export class SplashScreenFollower {
  private readonly injector = inject(Injector);
  private readonly platform = inject(PlatformService);
  private readonly style = inject(StyleStateService);
  private readonly isWanted = toSignal(inject(AppLoadingStateService).splashScreenState(), {
    initialValue: true,
  });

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

  private async show() {
    const { SplashScreen } = await import('@capacitor/splash-screen');
    await SplashScreen.show({ autoHide: false });
  }

  private async hide() {
    const [{ SplashScreen }, { StatusBar }] = await Promise.all([
      import('@capacitor/splash-screen'),
      import('@capacitor/status-bar'),
    ]);
    const color = this.style.getNavBackgroundColor();
    if (color) await StatusBar.setBackgroundColor({ color }).catch(() => undefined);
    await SplashScreen.hide();
  }
}
