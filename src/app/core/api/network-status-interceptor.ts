import { HttpErrorResponse, type HttpInterceptorFn } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { finalize, tap } from 'rxjs';
import { DeviceNetworkService } from '../platform/device-network-service';
import { ApiSettingsService } from './api-settings-service';
import { NetworkStateService } from './network-state-service';

const slowAfter = 3000;

/** Keeps the network status true to the device and to the last requests. */
@Injectable({ providedIn: 'root' })
export class NetworkWatch {
  private readonly networkStateService = inject(NetworkStateService);
  private readonly device = inject(DeviceNetworkService);
  private lastReport = Promise.resolve();
  private isSlow = false;

  constructor() {
    this.device.onChange(() => this.report());
    this.report();
  }

  setSlow(isSlow: boolean) {
    this.isSlow = isSlow;
    this.report();
  }

  /** Reports take effect in the order in which they began, however long the device takes to answer. */
  report(failure?: unknown) {
    const isApiDown = failure instanceof HttpErrorResponse && failure.status >= 500;
    const isConnected = this.device.isConnected();
    this.lastReport = this.lastReport.then(async () =>
      this.networkStateService.updateNetworkStatus((await isConnected) && !isApiDown, this.isSlow),
    );
  }
}

/** Measures the requests to the platform API; all others pass unseen. */
export const networkStatusInterceptor: HttpInterceptorFn = (request, next) => {
  if (!request.url.startsWith(inject(ApiSettingsService).getUrl())) return next(request);

  const watch = inject(NetworkWatch);
  let isLate = false;
  const timer = setTimeout(() => {
    isLate = true;
    watch.setSlow(true);
  }, slowAfter);
  return next(request).pipe(
    tap({ error: (failure: unknown) => watch.report(failure) }),
    finalize(() => {
      clearTimeout(timer);
      if (!isLate) watch.setSlow(false);
    }),
  );
};
