import { HttpErrorResponse, type HttpInterceptorFn, HttpResponse } from '@angular/common/http';
import { inject } from '@angular/core';
import { from, identity, of, switchMap, throwError, timeout } from 'rxjs';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { waitAtMost } from '../requests/guards';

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

/** Enough to read an answer that has come, and not felt by anybody whose answers haven't. */
const moment = 20;

/**
 * Settles when settings and main page have been read, if they are there. An app that begins before has the browser draw it
 * without them first, and once more with them.
 */
export async function firstRepliesInReach(): Promise<void> {
  const [settings, page] = window.FIRST_REPLIES ?? [];
  if (settings) await waitAtMost(moment, Promise.allSettled([settings.reply, page?.reply]));
}

/**
 * Gives each of those replies to the request that asks for the same. One that got lost is asked for again. The app begins
 * with these requests: as soon as it asks the platform for anything else, what is left of the replies is out of date.
 */
export const firstRepliesInterceptor: HttpInterceptorFn = (request, next) => {
  const replies = inject(GLOBAL_WINDOW).FIRST_REPLIES ?? [];
  const token = request.headers.get('Authorization');
  // Texts and styles of the brand, which come from elsewhere, have none.
  if (!token) return next(request);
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
