import { HttpErrorResponse, type HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { from, identity, of, switchMap, throwError, timeout } from 'rxjs';
import { GLOBAL_WINDOW } from '../platform/global-window';

/** What the start page has asked the platform for, while the app was still on its way. */
export interface FirstReply {
  url: string;
  token: string;
  /** As it was sent. */
  body: string;
  reply: Promise<{ status: number; body?: unknown }>;
}

declare global {
  interface Window {
    FIRST_REPLIES?: FirstReply[];
  }
}

/**
 * Gives each of those replies to the request that asks for the same. One that got lost is asked for again. The app begins
 * with these requests: as soon as it asks for anything else, what is left of the replies is out of date.
 */
export const firstRepliesInterceptor: HttpInterceptorFn = (request, next) => {
  const replies = inject(GLOBAL_WINDOW).FIRST_REPLIES ?? [];
  const token = request.headers.get('Authorization');
  const index = replies.findIndex(
    (first) => first.url === request.url && first.token === token && first.body === request.serializeBody(),
  );
  if (index < 0) {
    replies.length = 0;
    return next(request);
  }
  const [{ reply, url }] = replies.splice(index, 1);
  return from(reply.catch(() => undefined)).pipe(
    switchMap((answer) => {
      if (!answer) return next(request);
      if (answer.status < 400) return of(new HttpResponse({ ...answer, url }));
      return throwError(() => new HttpErrorResponse({ ...answer, url }));
    }),
    request.timeout ? timeout(request.timeout) : identity,
  );
};
