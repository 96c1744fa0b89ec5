/*
 * Fetches the buyer from the API and passes the data on through the events of the marketing
 * integration; a failure on the way is only logged.
 */
import { inject, Injectable } from '@angular/core';
import { ApiService } from '../api/api-service';
import { OrvikIntegrationService } from './orvik-integration-service';

/** Tells the marketing service who the buyer is. */
@Injectable({ providedIn: 'root' })
export class OrvikLoginService {
  private readonly api = inject(ApiService);
  private readonly orvik = inject(OrvikIntegrationService);

  /** Never fails: the login is valid without it. */
  async passLoginToOrvik(): Promise<void> {
    try {
      const buyer = await this.api.buyerInfo(true);
      // `||` turns empty strings as well as absent fields into null, while the phone goes on
      // unchanged.
      this.orvik.getEvents().authorize({
        phone: buyer.phone,
        email: buyer.email || null,
        firstName: buyer.name || null,
        lastName: buyer.surname || null,
        secondName: buyer.middle_name || null,
        userId: buyer.id || null,
      });
    } catch (error) {
      console.error('The marketing service does not know the buyer', error);
    }
  }
}
