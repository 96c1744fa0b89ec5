import { computed, inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { cardKindName } from '../../core/buyer/card-kinds';
import { type Id, isSameId } from '../../core/records/common';
import type { SavedCard } from '../../core/records/buyer';
import { Awaited, SingleFlight, waitAtMost } from '../../core/requests/guards';
import { Loaded } from '../../core/requests/loaded';
import { ForgetService } from '../../core/storage/forget-service';

const patience = 5_000;

/** The bank cards that the buyer has saved. */
@Injectable({ providedIn: 'root' })
export class AcquiringCardsStore {
  private readonly api = inject(ApiService);
  private readonly answer = new Loaded(async () => {
    const { data } = await this.api.loadAcquiringCard({}, true);
    return (data ?? []).map(withTexts);
  });
  private readonly lastUsedId = signal<Id | null>(null);
  private readonly firstLoad = new SingleFlight<void>();
  private readonly firstAnswer = new Awaited();

  /** Whether the buyer has a card will be known in a moment. After a while nobody waits for it any more. */
  readonly isAwaited = this.firstAnswer.isAwaited;

  readonly isKnown = computed(() => !!this.answer.value());
  readonly list = computed(() => this.answer.value() ?? []);
  /** Why the last load has brought nothing. */
  readonly failure = this.answer.failure;
  readonly cardListExists = computed(() => this.list().length > 0);
  /** The one that the guest has chosen last since the app was started. */
  readonly lastUsedCard = computed(() => this.find(this.lastUsedId()));

  constructor() {
    inject(ForgetService).onForgetBuyer(() => {
      this.answer.set(undefined);
      this.lastUsedId.set(null);
    });
  }

  /** Settles in any case: without an answer the cards stay as they were. */
  async load(force = false): Promise<void> {
    if (force) return this.answer.load();
    if (!this.isKnown()) await this.firstLoad.run(() => this.loadFirst());
  }

  /** Rejects when the card is still there. */
  async delete(cardId: Id): Promise<void> {
    try {
      await this.api.deleteAcquiringCard({ card_id: cardId });
      this.answer.set(this.list().filter(({ id }) => !isSameId(id, cardId)));
    } catch (error) {
      // Perhaps only the reply was lost.
      await this.load(true);
      if (this.has(cardId)) throw error;
    }
  }

  use(cardId: Id) {
    this.lastUsedId.set(cardId);
  }

  /** Nothing may be charged to a card that isn't there: the buyer has deleted it, or the guest can't read which it is. */
  has(cardId: Id | null): boolean {
    return !!this.find(cardId);
  }

  /** "Visa •••• 1234"; empty for a card that isn't there. */
  getTitle(cardId: Id | null): string {
    const card = this.find(cardId);
    return card ? `${cardKindName(card.card_type)} •••• ${card.card_number.slice(-4)}`.trim() : '';
  }

  private loadFirst(): Promise<void> {
    const answer = this.answer.load();
    void this.firstAnswer.until(waitAtMost(patience, answer));
    return answer;
  }

  private find(cardId: Id | null): SavedCard | undefined {
    return this.list().find(({ id }) => isSameId(id, cardId));
  }
}

/** The bank doesn't tell the kind of every card. */
function withTexts(card: SavedCard): SavedCard {
  return { ...card, card_type: String(card.card_type ?? ''), card_number: String(card.card_number ?? '') };
}
