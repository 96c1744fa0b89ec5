import { computed, inject, Injectable, Injector, runInInjectionContext } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { PreloadingStrategy, Route, Router } from '@angular/router';
import { defer, filter, firstValueFrom, lastValueFrom, Observable } from 'rxjs';
import { BootstrapService } from '../core/app-state/bootstrap-service';
import { idle } from '../core/platform/idle';
import { UnderWay } from '../core/requests/under-way';
import { Overlays } from '../core/sheets/overlays';
import { SHEET_SCREENS } from '../core/sheets/sheet-screens';

/**
 * Fetches the code of pages and sheets once all pages may open, so that nothing has to be fetched when the guest
 * taps. One comes after the other, and whatever a tap waits for goes first.
 */
@Injectable({ providedIn: 'root' })
export class PreloadAfterStart implements PreloadingStrategy {
  private readonly injector = inject(Injector);
  private readonly overlays = inject(Overlays);
  private readonly router = inject(Router);
  private readonly sheets = inject(SHEET_SCREENS);
  private readonly underWay = inject(UnderWay);
  private readonly isTapWaiting = toObservable(
    computed(() => !!this.router.currentNavigation() || this.underWay.isAwaited()),
  );
  private lastTurn: Promise<unknown> = inject(BootstrapService).ready();

  constructor() {
    const parts = [
      () => this.overlays.sheets(),
      () => this.overlays.dialogs(),
      () => this.overlays.notices(),
      // Dialogs and notices need it, too.
      () => import('../core/outside/clean-html'),
      // Draw the codes for the cashier, where there may be no connection.
      () => import('qrcode'),
      () => import('jsbarcode'),
    ];
    for (const load of parts) void this.fetch(load);
  }

  preload(_route: Route, load: () => Observable<unknown>): Observable<unknown> {
    return defer(() => this.fetch(() => lastValueFrom(load(), { defaultValue: null })));
  }

  preloadSheets() {
    for (const { load } of Object.values(this.sheets)) {
      void this.fetch(() => runInInjectionContext(this.injector, load));
    }
  }

  /** Settles in any case: whoever needs what couldn't be fetched asks for it again. */
  fetch(load: () => Promise<unknown>): Promise<unknown> {
    this.lastTurn = this.lastTurn
      .then(() => this.turn())
      .then(load)
      .catch(() => console.warn('Code could not be fetched ahead'));
    return this.lastTurn;
  }

  private async turn() {
    await idle();
    await firstValueFrom(this.isTapWaiting.pipe(filter((isWaiting) => !isWaiting)));
  }
}
