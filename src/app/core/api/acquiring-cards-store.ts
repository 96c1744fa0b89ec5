import { computed, inject, Injectable, signal } from '@angular/core';
import type { Id } from '../records/common';
import type { SavedCard } from '../records/buyer';
import { ForgetService } from '../storage/forget-service';
import { ApiService } from './api-service';

const cardNames: Record<string, string> = { visa: 'Visa', mastercard: 'Mastercard', mir: 'Мир', jcb: 'JCB' };

/** The bank cards that the buyer has saved. */
@Injectable({ providedIn: 'root' })
export class AcquiringCardsStore {
  private readonly api = inject(ApiService);
  private readonly cards = signal<SavedCard[] | undefined>(undefined);

  readonly list = computed(() => this.cards() ?? []);
  readonly cardListExists = computed(() => this.list().length > 0);
  /** The platform sends the latest card first. */
  readonly lastUsedCard = computed<SavedCard | undefined>(() => this.list()[0]);

  constructor() {
    inject(ForgetService).onForgetBuyer(() => this.cards.set(undefined));
  }

  /** Settles in any case: without an answer the cards stay as they were. */
  async load(force = false): Promise<void> {
    if (this.cards() && !force) return;
    try {
      this.cards.set((await this.api.loadAcquiringCard({}, force)).data);
    } catch (error) {
      console.warn('The saved cards are not known', error);
    }
  }

  /** The buyer has deleted the card, here or on another phone. Nobody knows before the cards are loaded. */
  isDeleted(cardId: Id): boolean {
    return !!this.cards() && !this.list().some(({ id }) => String(id) === String(cardId));
  }

  /** "Visa •••• 1234"; empty for a card that isn't there. */
  getTitle(cardId: Id | null): string {
    const card = this.list().find(({ id }) => String(id) === String(cardId));
    if (!card) return '';
    const name = cardNames[card.card_type?.toLowerCase()] ?? card.card_type;
    return `${name} •••• ${card.card_number.slice(-4)}`;
  }
}
