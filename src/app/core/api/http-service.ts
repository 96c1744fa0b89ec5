/*
 * Turns the observables of the HTTP client into promises for callers that await a single reply.
 * Both methods take the address out of the options and leave the rest to `clientOptions`.
 */
import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';

export interface HttpRequestOptions {
  url: string;
  data?: unknown;
  headers?: Record<string, string>;
  timeoutSeconds?: number;
}

/** Requests as promises of the parsed reply. They reject with the client's own error, which carries the `status`. */
@Injectable({ providedIn: 'root' })
export class HttpService {
  private readonly http = inject(HttpClient);

  post<Reply>({ url, data, ...options }: HttpRequestOptions): Promise<Reply> {
    return firstValueFrom(this.http.post<Reply>(url, data, clientOptions(options)));
  }

  /**
   * Any `data` passed here is dropped: `clientOptions` picks out only headers and timeout.
   */
  get<Reply>({ url, ...options }: HttpRequestOptions): Promise<Reply> {
    return firstValueFrom(this.http.get<Reply>(url, clientOptions(options)));
  }
}

function clientOptions({
  headers,
  timeoutSeconds = 30,
}: Pick<HttpRequestOptions, 'headers' | 'timeoutSeconds'>) {
  // The client counts in milliseconds, so the default of 30 seconds becomes 30000.
  return { headers, timeout: timeoutSeconds * 1000 };
}
