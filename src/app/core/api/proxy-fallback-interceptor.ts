import { HttpErrorResponse, type HttpInterceptorFn, type HttpRequest } from '@angular/common/http';
import { inject } from '@angular/core';
import { catchError, throwError } from 'rxjs';
import type { Deployment } from '../deployment/deployment';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { endpoints, rulesOf, type Endpoint } from './endpoints';

const proxyPath = '/api/public/v1/proxy';

/** Sends a request once more, past the platform's proxy, when the proxy fails. What comes of that counts. */
export const proxyFallbackInterceptor: HttpInterceptorFn = (request, next) => {
  const { DEPLOYMENT } = inject(GLOBAL_WINDOW);
  return next(request).pipe(
    catchError((failure: unknown) => {
      const url = DEPLOYMENT && directUrl(request.url, DEPLOYMENT);
      const isRepeated = url && failure instanceof HttpErrorResponse && mayRepeat(request, failure.status);
      return isRepeated ? next(request.clone({ url })) : throwError(() => failure);
    }),
  );
};

/** After a 404 nothing has happened yet; after a 5xx an order may have been placed all the same. */
function mayRepeat(request: HttpRequest<unknown>, status: number): boolean {
  if (status === 404) return true;
  const endpoint = request.url.slice(request.url.lastIndexOf('/') + 1);
  const happensOnce = Object.hasOwn(endpoints, endpoint) && rulesOf(endpoint as Endpoint).once;
  return status >= 500 && !happensOnce;
}

function directUrl(url: string, deployment: Deployment): string | undefined {
  const [proxyHost, endpoint] = url.split(proxyPath, 2);
  if (endpoint === undefined) return undefined;
  const { directApiAddress, stagingDirectApiAddress } = deployment;
  const address = proxyHost.includes('stage') ? stagingDirectApiAddress : directApiAddress;
  return address && address.replace(/\/$/, '') + endpoint;
}
