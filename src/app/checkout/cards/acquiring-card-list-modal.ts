import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  OnInit,
  untracked,
} from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { cardPicture, cardsIn, groupedCardNumber } from '../../core/buyer/card-kinds';
import { AlertService } from '../../core/dialogs/alert-service';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import type { SavedCard } from '../../core/records/buyer';
import { type Id, isSameId } from '../../core/records/common';
import { BusyAction, waitAtMost } from '../../core/requests/guards';
import { Loaded } from '../../core/requests/loaded';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { AcquiringCardsStore } from '../../order/customer/acquiring-cards-store';
import { CartStore } from '../../order/params/cart-store';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { AppButton } from '../../ui/button/app-button';
import { ChoiceList, type ChoiceOption } from '../../ui/choice/choice-list';
import { SheetFrame } from '../../ui/sheet/sheet-frame';

/** Stands for a card that isn't saved. */
const anotherCard = 'another card';

/** For the app's own list of cards. Not less: at the counter a card that isn't in it brings no code. */
const patience = 10_000;

/** With which card the guest pays: a saved one, or another, which may be saved on the way. Each tap counts at once. */
@Component({
  selector: 'app-acquiring-card-list-page',
  imports: [AppButton, ChoiceList, SheetFrame, VarTextPipe],
  templateUrl: './acquiring-card-list-modal.html',
  styleUrl: './acquiring-card-list-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AcquiringCardListModal implements OnInit {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly cards = inject(AcquiringCardsStore);
  private readonly cartState = inject(CartStateService);
  private readonly cartStore = inject(CartStore);
  private readonly nav = inject(NavService);
  private readonly settings = inject(ShopSettingsStore);
  private readonly sheet = inject<SheetHandle<'AcquiringCardListModal'>>(SheetHandle);
  private readonly sheets = inject(ModalCtrlService);
  private readonly texts = inject(VariablesStateService);

  /** Whether a saved card can be chosen. */
  readonly selectMode = input(false);
  /** Only cards that the café may charge without the guest. */
  readonly onlyRecurrent = input<boolean>();
  readonly fromOrderPage = input(false);

  private readonly answer = new Loaded(async () => {
    const request = { acquiring_id: this.settings.acquiring_id, only_recurrent: this.onlyRecurrent() };
    return cardsIn(await this.api.loadAcquiringCard(request, true));
  });
  protected readonly cardOptions = computed(() => {
    const cards = this.answer.value() ?? (this.answer.failure() && []);
    return cards?.map((card) => this.optionOf(card));
  });
  protected readonly anotherCardOption = computed<ChoiceOption<Id>[]>(() => [
    {
      value: anotherCard,
      label: this.texts.getVariable('modal.shop.anotherCard'),
      picture: { address: 'cards/another.svg', name: '' },
    },
  ]);

  protected readonly isNewCardMethod = computed(
    () => !this.cartState.acquiringCardId && this.cartState.newCardPayment.isActive,
  );
  protected readonly isBindCard = computed(() => this.cartState.newCardPayment.isBind);
  protected readonly chosen = computed<Id | undefined>(
    () => this.cartState.acquiringCardId ?? (this.isNewCardMethod() ? anotherCard : undefined),
  );
  protected readonly application = new BusyAction();

  constructor() {
    reportVisit('acquiring-card-list-modal');
    effect(() => {
      const failure = this.answer.failure();
      if (failure) untracked(() => void this.alert.error(failure));
    });
  }

  ngOnInit() {
    // What the app knows stands there at once.
    const isOffered = (card: SavedCard) => !this.onlyRecurrent() || card.is_recurrent;
    if (this.cards.isKnown()) this.answer.set(this.cards.list().filter(isOffered));
    if (!this.cartState.acquiringCardId) this.cartStore.setActiveValueForNewCard(true);
    void this.loadCards();
  }

  protected choose(choice: Id) {
    const isSaved = choice !== anotherCard;
    this.cartStore.setActiveValueForNewCard(!isSaved);
    this.cartStore.setAcquiringCardId(isSaved ? choice : null);
    if (isSaved) this.cards.use(choice);
  }

  protected changeIsBind() {
    this.cartStore.changeBindValueForNewCard();
  }

  protected readonly apply = () => (this.mustRegisterCard ? this.registerCard() : this.takeChoice());

  /** Other banks than this one save a card while it is paid with. */
  private get mustRegisterCard(): boolean {
    return !this.settings.isAcquiringSber && this.isNewCardMethod() && this.isBindCard();
  }

  private async takeChoice() {
    const { acquiringCardId } = this.cartState;
    // Its row may have come before the app's own list. An order can wait for that, a cashier can't.
    const isLate = this.fromOrderPage() && acquiringCardId && !this.cards.has(acquiringCardId);
    if (isLate) await waitAtMost(patience, this.cards.load(true));
    await this.sheet.close(this.chosen() !== undefined);
  }

  /** For an order the guest finds the new card in the list. At the counter the sheet closes with it, or without one. */
  private async registerCard() {
    const acquiringId = this.settings.acquiring_id ?? '';
    const canDismiss = async () => this.sheets.getIsCanDismissValue();
    const answer = await this.nav.openModal('AcquiringCardAddModal', { acquiringId }, { canDismiss });
    const isRegistered = answer === true;
    // By now: on a slow line they come while the guest is at the bank.
    const known = this.cards.isKnown() ? this.cards.list() : undefined;
    // In any case: the bank may have taken the card without a word.
    const list = this.loadCards();
    if (isRegistered) await waitAtMost(patience, list);
    if (!this.fromOrderPage() || this.cartState.acquiringCardId) return;

    const card = isRegistered ? this.cardSince(known) : false;
    if (card !== undefined) await this.sheet.close(card);
  }

  /** The one that has come. Where nobody can tell, the guest has to choose it: none is charged by chance. */
  private cardSince(known: SavedCard[] | undefined): Id | undefined {
    const isNew = (card: SavedCard) => known?.every(({ id }) => !isSameId(id, card.id));
    const added = this.cards.list().filter((card) => card.is_recurrent && isNew(card));
    return added.length === 1 ? added[0].id : undefined;
  }

  /** The app learns them, too, since it charges no others. Settles then. */
  private loadCards(): Promise<void> {
    void this.answer.load();
    return this.cards.load(true);
  }

  private optionOf({ id, card_type, card_number }: SavedCard): ChoiceOption<Id> {
    return {
      value: id,
      label: groupedCardNumber(card_number),
      picture: cardPicture(card_type),
      disabled: !this.selectMode(),
    };
  }
}
