import { computed, inject, Injectable, signal } from '@angular/core';
import { cardKindName } from '../buyer/card-kinds';
import type { Id } from '../records/common';
import type { SavedCard } from '../records/buyer';
import { NewestWins, SingleFlight } from '../requests/guards';
import { ForgetService } from '../storage/forget-service';
import { ApiService } from './api-service';

/** The bank cards that the buyer has saved. */
@Injectable({ providedIn: 'root' })
export class AcquiringCardsStore {
  private readonly api = inject(ApiService);
  private readonly cards = signal<SavedCard[] | undefined>(undefined);
  private readonly lastUsedId = signal<Id | null>(null);
  private readonly firstLoad = new SingleFlight<void>();
  private readonly requests = new NewestWins();

  readonly isKnown = computed(() => !!this.cards());
  readonly list = computed(() => this.cards() ?? []);
  readonly cardListExists = computed(() => this.list().length > 0);
  /** The one that the guest has chosen last since the app was started. */
  readonly lastUsedCard = computed(() => this.find(this.lastUsedId()));

  constructor() {
    inject(ForgetService).onForgetBuyer(() => {
      // An answer that is still on its way belongs to the former buyer.
      this.requests.start();
      this.cards.set(undefined);
      this.lastUsedId.set(null);
    });
  }

  /** Settles in any case: without an answer the cards stay as they were. */
  async load(force = false): Promise<void> {
    if (force) return this.fetch(true);
    if (!this.isKnown()) await this.firstLoad.run(() => this.fetch(false));
  }

  use(cardId: Id) {
    this.lastUsedId.set(cardId);
  }

  /** The buyer has deleted the card, here or on another phone. Nobody knows before the cards are loaded. */
  isDeleted(cardId: Id): boolean {
    return this.isKnown() && !this.find(cardId);
  }

  /** "Visa •••• 1234"; empty for a card that isn't there. */
  getTitle(cardId: Id | null): string {
    const card = this.find(cardId);
    return card ? `${cardKindName(card.card_type)} •••• ${card.card_number.slice(-4)}` : '';
  }

  private find(cardId: Id | null): SavedCard | undefined {
    return this.list().find(({ id }) => String(id) === String(cardId));
  }

  private async fetch(force: boolean) {
    const isNewest = this.requests.start();
    try {
      const { data } = await this.api.loadAcquiringCard({}, force);
      if (isNewest()) this.cards.set(data);
    } catch (error) {
      console.warn('The saved cards are not known', error);
    }
  }
}
