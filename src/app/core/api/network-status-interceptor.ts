import { HttpErrorResponse, type HttpInterceptorFn } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { finalize, type Observable, tap } from 'rxjs';
import { DeviceNetworkService } from '../platform/device-network-service';
import { ApiSettingsService } from './api-settings-service';
import { isAskedByItself } from './endpoints';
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

/** Watches the requests to the platform API; all others pass unseen. */
export const networkStatusInterceptor: HttpInterceptorFn = (request, next) => {
  const platform = inject(ApiSettingsService).getUrl();
  if (!request.url.startsWith(platform)) return next(request);

  const watch = inject(NetworkWatch);
  const answer = next(request).pipe(tap({ error: (failure: unknown) => watch.report(failure) }));
  return isAskedByItself(request.url.slice(platform.length)) ? answer : measured(answer, watch);
};

function measured<Answer>(answer: Observable<Answer>, watch: NetworkWatch): Observable<Answer> {
  let isLate = false;
  const timer = setTimeout(() => {
    isLate = true;
    watch.setSlow(true);
  }, slowAfter);
  return answer.pipe(
    finalize(() => {
      clearTimeout(timer);
      if (!isLate) watch.setSlow(false);
    }),
  );
}
