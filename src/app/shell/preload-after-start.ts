import { inject, Injectable, Injector, runInInjectionContext } from '@angular/core';
import { PreloadingStrategy, Route } from '@angular/router';
import { catchError, delay, EMPTY, filter, firstValueFrom, from, Observable, switchMap } from 'rxjs';
import { AppLoadingStateService } from '../core/app-state/app-loading-state-service';
import { Overlays } from '../core/sheets/overlays';
import { SHEET_SCREENS } from '../core/sheets/sheet-screens';

/**
 * Fetches the code of all pages and sheets once the guest sees the main page: it doesn't hold up the start, and
 * nothing has to be fetched when the guest opens one.
 */
@Injectable({ providedIn: 'root' })
export class PreloadAfterStart implements PreloadingStrategy {
  private readonly injector = inject(Injector);
  private readonly overlays = inject(Overlays);
  private readonly sheets = inject(SHEET_SCREENS);
  private readonly started = firstValueFrom(
    inject(AppLoadingStateService).hasMainPageLoaded().pipe(filter(Boolean), delay(2000)),
  );

  preload(_route: Route, load: () => Observable<unknown>): Observable<unknown> {
    // Whoever opens the page tries again.
    return from(this.started).pipe(
      switchMap(load),
      catchError(() => EMPTY),
    );
  }

  async preloadSheets(): Promise<void> {
    await this.started;
    const { overlays } = this;
    const frames = [() => overlays.sheets(), () => overlays.dialogs(), () => overlays.notices()];
    for (const load of [...frames, ...Object.values(this.sheets).map((screen) => screen.load)]) {
      await runInInjectionContext<Promise<unknown>>(this.injector, load).catch(() =>
        console.warn('A sheet could not be fetched ahead'),
      );
    }
  }
}
