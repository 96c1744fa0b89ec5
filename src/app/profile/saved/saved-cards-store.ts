import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { cardsIn } from '../../core/buyer/card-kinds';
import { type Id, isSameId } from '../../core/records/common';
import { Loaded } from '../../core/requests/loaded';
import { ForgetService } from '../../core/storage/forget-service';
import { AcquiringCardsStore } from '../../order/customer/acquiring-cards-store';

/** All bank cards that the buyer has saved, those of a bank that the shop has left included. */
@Injectable({ providedIn: 'root' })
export class SavedCardsStore {
  private readonly api = inject(ApiService);
  private readonly forOrders = inject(AcquiringCardsStore);
  private readonly answer = new Loaded(async () => cardsIn(await this.api.loadAcquiringCard({}, true)));

  /** Nothing until it is known. */
  readonly list = this.answer.value;
  /** Why the last load has brought nothing. */
  readonly failure = this.answer.failure;

  constructor() {
    inject(ForgetService).onForgetBuyer(() => this.answer.set(undefined));
  }

  /** Settles in any case: without an answer the cards stay as they were. */
  load(): Promise<void> {
    return this.answer.load();
  }

  /** For when there is another one: nobody sees a list without it. Settles in any case. */
  loadAnew(): Promise<void> {
    this.answer.set(undefined);
    return this.load();
  }

  /** Rejects when the card is still there. */
  async delete(cardId: Id): Promise<void> {
    const isOther = ({ id }: { id: Id }) => !isSameId(id, cardId);
    try {
      await this.api.deleteAcquiringCard({ card_id: cardId });
      this.answer.set(this.list()?.filter(isOther));
    } catch (error) {
      // Perhaps only the reply was lost. Orders forget the card only when it is known to be gone.
      await this.load();
      if (!this.list()?.every(isOther)) throw error;
    }
    void this.forOrders.loadAnew();
  }
}
