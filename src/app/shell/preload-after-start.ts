import { inject, Injectable, Injector, runInInjectionContext } from '@angular/core';
import { PreloadingStrategy, Route } from '@angular/router';
import { catchError, delay, EMPTY, filter, firstValueFrom, from, Observable, switchMap } from 'rxjs';
import { AppLoadingStateService } from '../core/app-state/app-loading-state-service';
import { idle } from '../core/platform/idle';
import { Overlays } from '../core/sheets/overlays';
import { SHEET_SCREENS } from '../core/sheets/sheet-screens';

/**
 * Fetches the code of all pages and sheets once the guest sees the main page, so that nothing has to be fetched when
 * they open one. It holds up neither the start nor a tap: one comes after the other, whenever the phone is idle.
 */
@Injectable({ providedIn: 'root' })
export class PreloadAfterStart implements PreloadingStrategy {
  private readonly injector = inject(Injector);
  private readonly overlays = inject(Overlays);
  private readonly sheets = inject(SHEET_SCREENS);
  private lastTurn: Promise<unknown> = firstValueFrom(
    inject(AppLoadingStateService).hasMainPageLoaded().pipe(filter(Boolean), delay(2000)),
  );

  preload(_route: Route, load: () => Observable<unknown>): Observable<unknown> {
    // Whoever opens the page tries again.
    return from(this.turn()).pipe(
      switchMap(load),
      catchError(() => EMPTY),
    );
  }

  async preloadSheets(): Promise<void> {
    const { overlays } = this;
    const frames = [
      () => overlays.sheets(),
      () => overlays.dialogs(),
      () => overlays.notices(),
      // Dialogs and notices need it, too.
      () => import('../core/outside/clean-html'),
    ];
    for (const load of [...frames, ...Object.values(this.sheets).map((screen) => screen.load)]) {
      await this.turn();
      await runInInjectionContext<Promise<unknown>>(this.injector, load).catch(() =>
        console.warn('A sheet could not be fetched ahead'),
      );
    }
  }

  private turn(): Promise<unknown> {
    return (this.lastTurn = this.lastTurn.then(idle));
  }
}
