import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { StyleRecord } from '../records/start';
import { PublicApi } from './public-api';

@Injectable({ providedIn: 'root' })
export class StyleService {
  private readonly api = inject(PublicApi);

  /** The theme of an organisation, if it has published one. */
  findOne(organizationId: string): Observable<{ data: { value: StyleRecord | null } | null }> {
    return this.api.get('/style', { organizationId });
  }
}
