import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { InitializableService } from '../../core/platform/initializable-service';
import type { OrderCodeRequest } from '../../core/records/buyer';
import { AcquiringCardsStore } from './acquiring-cards-store';

/** Brings onto the device what a buyer needs at the cash desk, before the network is gone. */
@Injectable({ providedIn: 'root' })
export class OfflineStageService extends InitializableService {
  private readonly api = inject(ApiService);
  private readonly acquiringCards = inject(AcquiringCardsStore);

  constructor() {
    super([inject(ApiService)]);
  }

  /** Call for a buyer who is logged in, or about to be. Fails with the first request that fails; the others go on. */
  async cacheOfflineData(): Promise<void> {
    await Promise.all([this.api.buyerInfo(), this.cacheCode()]);
  }

  private async cacheCode() {
    await this.acquiringCards.load();
    await this.api.generateCode(this.codeRequest());
  }

  private codeRequest(): OrderCodeRequest {
    const card = this.acquiringCards.list()[0];
    return card?.id ? { card_payment: true, card_id: card.id } : { card_payment: false };
  }
}
