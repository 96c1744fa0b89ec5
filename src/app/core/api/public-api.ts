import { HttpClient } from '@angular/common/http';
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { GLOBAL_WINDOW } from '../platform/global-window';

/** What the platform tells everybody: no token, no envelope, no cache. A failure is the client's own error. */
@Injectable({ providedIn: 'root' })
export class PublicApi {
  private readonly http = inject(HttpClient);
  private readonly address = inject(GLOBAL_WINDOW).DEPLOYMENT?.publicApiAddress ?? '';

  get<Reply>(path: string, params: Record<string, string> = {}): Observable<Reply> {
    const headers = { accept: 'application/json' };
    return this.http.get<Reply>(this.address + path, { headers, params, timeout: 30_000 });
  }
}
