/*
 * Fetches the texts of one organisation through the public API. The reply is passed on as it
 * comes, with the groups two levels down, under `data.data`.
 */
import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import type { TextGroup } from '../texts/variables-state-service';
import { PublicApi } from './public-api';

@Injectable({ providedIn: 'root' })
export class LangService {
  private readonly api = inject(PublicApi);

  /** The texts of an organisation, already in their groups. */
  findOne(organizationId: string): Observable<{ data: { data: TextGroup } }> {
    return this.api.get('/lang', { organizationId });
  }
}
