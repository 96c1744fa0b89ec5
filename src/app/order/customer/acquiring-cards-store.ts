import { computed, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { cardKindName, cardsIn } from '../../core/buyer/card-kinds';
import { type Id, isSameId } from '../../core/records/common';
import type { SavedCard } from '../../core/records/buyer';
import { Awaited, SingleFlight, waitAMoment } from '../../core/requests/guards';
import { Loaded } from '../../core/requests/loaded';
import { ForgetService } from '../../core/storage/forget-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';

/** The saved bank cards that an order can be charged to: those of the bank that the shop works with. */
@Injectable({ providedIn: 'root' })
export class AcquiringCardsStore {
  private readonly api = inject(ApiService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly answer = new Loaded(async () => {
    const { acquiring_id } = this.settings;
    const reply = await this.api.loadAcquiringCard({ acquiring_id }, true);
    return { acquiring_id, cards: cardsIn(reply) };
  });
  private readonly lastUsedId = signal<Id | null>(null);
  private readonly firstLoad = new SingleFlight<void>();
  private readonly firstAnswer = new Awaited();

  /** Whether the buyer has a card will be known in a moment. After a while nobody waits for it any more. */
  readonly isAwaited = this.firstAnswer.isAwaited;

  readonly isKnown = computed(() => !!this.answer.value());
  readonly list = computed(() => this.answer.value()?.cards ?? []);
  readonly cardListExists = computed(() => this.list().length > 0);
  /** The one that the guest has chosen last since the app was started. */
  readonly lastUsedCard = computed(() => this.find(this.lastUsedId()));

  constructor() {
    inject(ForgetService).onForgetBuyer(() => {
      this.answer.set(undefined);
      this.lastUsedId.set(null);
    });
    effect(() => {
      const answer = this.answer.value();
      if (answer && answer.acquiring_id !== this.settings.acquiring_id) untracked(() => void this.loadAnew());
    });
  }

  /** Settles in any case: without an answer the cards stay as they were. */
  async load(force = false): Promise<void> {
    if (force) return this.answer.load();
    if (!this.isKnown()) await this.firstLoad.run(() => this.loadFirst());
  }

  /** For when the known ones are out of date: none is proposed or charged before the answer is there. Settles in any case. */
  loadAnew(): Promise<void> {
    this.answer.set(undefined);
    return this.loadFirst();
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
    void this.firstAnswer.until(waitAMoment(answer));
    return answer;
  }

  private find(cardId: Id | null): SavedCard | undefined {
    return this.list().find(({ id }) => isSameId(id, cardId));
  }
}
