import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { ApplicationConfig, ErrorHandler, inject, provideAppInitializer } from '@angular/core';
import {
  provideRouter,
  RouteReuseStrategy,
  withComponentInputBinding,
  withHashLocation,
  withNavigationErrorHandler,
  withPreloading,
  withRouterConfig,
} from '@angular/router';
import { provideStoreDevtools } from '@ngrx/store-devtools';
import { IonicRouteStrategy } from '@ionic/angular/ionic-route-strategy';
import { firstRepliesInterceptor } from '../core/api/first-replies-interceptor';
import { networkStatusInterceptor } from '../core/api/network-status-interceptor';
import { proxyFallbackInterceptor } from '../core/api/proxy-fallback-interceptor';
import { AppErrorHandler } from '../core/platform/app-error-handler';
import { PreviewContextService } from '../core/platform/preview-context-service';
import { SHEET_SCREENS } from '../core/sheets/sheet-screens';
import { provideStores } from '../order/provide-stores';
import { providePhoneKit } from './phone-kit';
import { PreloadAfterStart } from './preload-after-start';
import { handlePageFailure } from './root/page-failures';
import { routes } from './routes';
import { sheetScreens } from './sheet-screens';

export const appConfig: ApplicationConfig = {
  providers: [
    provideHttpClient(
      withInterceptors([networkStatusInterceptor, proxyFallbackInterceptor, firstRepliesInterceptor]),
    ),
    provideRouter(
      routes,
      withHashLocation(),
      withComponentInputBinding(),
      withPreloading(PreloadAfterStart),
      withNavigationErrorHandler(handlePageFailure),
      withRouterConfig({ resolveNavigationPromiseOnError: true }),
    ),
    // Before the phone kit, which changes the page: this also measures the screen, see `PlatformService`.
    provideAppInitializer(() => inject(PreviewContextService).completeGlobals()),
    // Dialogs show markup from the platform; `AlertService` cleans it first.
    providePhoneKit({
      useSetInputAPI: true,
      mode: 'ios',
      innerHTMLTemplatesEnabled: true,
      animated: !matchMedia('(prefers-reduced-motion: reduce)').matches,
      // After each change of pages a screen reader begins with the name of the new one.
      focusManagerPriority: ['heading', 'content'],
    }),
    provideStores(),
    // Whoever has the extension for it sees each action and what it changes. A build for guests leaves it out.
    ngDevMode && '__REDUX_DEVTOOLS_EXTENSION__' in globalThis ? provideStoreDevtools() : [],
    { provide: ErrorHandler, useClass: AppErrorHandler },
    { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    { provide: SHEET_SCREENS, useValue: sheetScreens },
  ],
};
