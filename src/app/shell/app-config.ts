import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { ApplicationConfig, ErrorHandler, inject, isDevMode, provideAppInitializer } from '@angular/core';
import {
  provideRouter,
  RouteReuseStrategy,
  withComponentInputBinding,
  withHashLocation,
  withPreloading,
} from '@angular/router';
import { IonicRouteStrategy, provideIonicAngular } from '@ionic/angular';
import { provideState, provideStore } from '@ngrx/store';
import { AppErrorHandler } from '../core/platform/app-error-handler';
import { PreviewContextService } from '../core/platform/preview-context-service';
import { SHEET_SCREENS } from '../core/sheets/sheet-screens';
import { coreStores } from '../core/stores';
import { orderStores } from '../order/stores';
import { PreloadAfterStart } from './preload-after-start';
import { routes } from './routes';
import { sheetScreens } from './sheet-screens';

export const appConfig: ApplicationConfig = {
  providers: [
    provideHttpClient(withInterceptors([])),
    provideRouter(routes, withHashLocation(), withComponentInputBinding(), withPreloading(PreloadAfterStart)),
    provideIonicAngular({ useSetInputAPI: true, mode: 'ios' }),
    provideStore(),
    ...[...coreStores, ...orderStores].map((store) => provideState(store)),
    provideAppInitializer(() => inject(PreviewContextService).doInit()),
    { provide: ErrorHandler, useClass: AppErrorHandler },
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    { provide: SHEET_SCREENS, useValue: sheetScreens },
  ],
};
