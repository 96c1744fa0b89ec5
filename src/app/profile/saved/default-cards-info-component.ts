/*
 * Lists the buyer's saved bank cards and lets them delete one or, depending on the bank, add one.
 * The rows follow `SavedCardsStore`, loaded with each visit. Orders have a card list and a chosen
 * card of their own, so deleting and adding also bring those up to date.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { cardPicture, groupedCardNumber } from '../../core/buyer/card-kinds';
import { NavService } from '../../core/navigation/nav-service';
import { type Id, isSameId } from '../../core/records/common';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { AcquiringCardsStore } from '../../order/customer/acquiring-cards-store';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { ProfileSections } from '../profile-sections';
import { Removal } from './removal';
import { SavedCardsStore } from './saved-cards-store';
import { SavedList } from './saved-list';

/**
 * In milliseconds: how long the delete buttons stay disabled after a card has gone.
 */
const longestDoubleTap = 500;

/** The bank cards with which the buyer pays in the app. */
@Component({
  selector: 'app-default-cards-info',
  imports: [SavedList, VarTextPipe],
  template: `
    <app-saved-list
      icon="card"
      [rows]="rows()"
      [failure]="cards.failure()"
      [removedId]="removal.id()"
      [emptyText]="'profile.cardsInfo.noCardsMessage' | var_text"
      [hint]="settings.isAcquiringSber ? ('profile.cardsInfo.howToAddCardMessage' | var_text) : ''"
      [addLabel]="settings.isAcquiringSber ? '' : ('profile.cardsInfo.addCardLabel' | var_text)"
      (removed)="removal.run($event, deleteCard)"
      (added)="addCard()"
      (retried)="cards.load()"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultCardsInfoComponent {
  private readonly cardsForOrders = inject(AcquiringCardsStore);
  private readonly cartState = inject(CartStateService);
  private readonly nav = inject(NavService);
  private readonly sheets = inject(ModalCtrlService);
  protected readonly cards = inject(SavedCardsStore);
  /** This bank saves a card only while it is paid with. */
  protected readonly settings = inject(ShopSettingsStore);

  protected readonly removal = new Removal();
  /**
   * An unknown list stays undefined, so the placeholder is shown instead of the message for no
   * cards.
   */
  protected readonly rows = computed(() =>
    this.cards.list()?.map(({ id, card_type, card_number }) => ({
      id,
      label: groupedCardNumber(card_number),
      picture: cardPicture(card_type),
    })),
  );

  constructor() {
    inject(ProfileSections).loadWithEachVisit(() => this.cards.load());
  }

  /**
   * `removal.run` awaits this whole function, the pause at its end included, and keeps its mark
   * until then. It is an arrow function because the template passes it on without its object.
   */
  protected readonly deleteCard = async (id: Id) => {
    // Rejects when the card could not be shown to be gone; then the chosen card stays chosen and
    // `Removal` shows the error.
    await this.cards.delete(id);
    // Clears the choice only if it was this card: deleting card 7 leaves a chosen card 8 alone.
    // Otherwise the cart would still point to a deleted card.
    if (isSameId(this.cartState.acquiringCardId, id)) this.cartState.setAcquiringCardId(null);
    // The next card has moved up to where the finger is: the rest of a double tap is not meant for it.
    await new Promise((resolve) => setTimeout(resolve, longestDoubleTap));
  };

  protected async addCard() {
    const acquiringId = this.settings.acquiring_id ?? '';
    // A function, so that the value is read when closing is tried and not when the sheet opens.
    const canDismiss = async () => this.sheets.getIsCanDismissValue();
    // A truthy result empties the list before loading, so the old rows without the new card are
    // not seen. Otherwise they stay in view while the list is loaded.
    const isAdded = await this.nav.openModal('AcquiringCardAddModal', { acquiringId }, { canDismiss });
    // In any case: the bank may have taken the card without a word.
    void (isAdded ? this.cards.loadAnew() : this.cards.load());
    // The cards offered for orders live in a separate store, which the load above does not touch.
    void this.cardsForOrders.load(true);
  }
}
