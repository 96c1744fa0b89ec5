import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  numberAttribute,
  OnInit,
  signal,
} from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { chevronForward } from 'ionicons/icons';
import { OrderCodeService } from '../../core/cashier-code/order-code-service';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import { CLOCK } from '../../core/platform/clock';
import { DeviceNetworkService } from '../../core/platform/device-network-service';
import { onReturn } from '../../core/platform/on-return';
import type { Id } from '../../core/records/common';
import { BusyAction, NewestWins, waitAMoment } from '../../core/requests/guards';
import { ModalFitContentHeightDirective } from '../../core/sheets/modal-fit-content-height-directive';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { AcquiringCardsStore } from '../../order/customer/acquiring-cards-store';
import { AppButton } from '../../ui/button/app-button';
import { EmptyState } from '../../ui/empty/empty-state';
import { SafeHtmlPipe } from '../../ui/html/safe-html-pipe';

/** After that a code may have run out. */
const lifeOfCode = 5 * 60_000;

/** The code that the guest shows at the counter: one that tells who they are, or one that also pays with a saved card. */
@Component({
  selector: 'app-order-code-page',
  imports: [
    AppButton,
    EmptyState,
    IonContent,
    IonFooter,
    IonIcon,
    IonSpinner,
    ModalFitContentHeightDirective,
    SafeHtmlPipe,
    VarTextPipe,
  ],
  templateUrl: './order-code-page.html',
  styleUrl: './order-code-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderCodePage implements OnInit {
  private readonly cards = inject(AcquiringCardsStore);
  private readonly cartState = inject(CartStateService);
  private readonly clock = inject(CLOCK);
  private readonly codes = inject(OrderCodeService);
  private readonly device = inject(DeviceNetworkService);
  private readonly nav = inject(NavService);
  private readonly requests = new NewestWins();
  protected readonly sheet = inject<SheetHandle<'OrderCodePage'>>(SheetHandle);

  /** Openers tell it, but the common code needs no permission. */
  readonly commonCodeEnabled = input(false);
  readonly cardPaymentEnabled = input(false);
  readonly cardPaymentSelected = input(false);
  readonly codeTypeCommon = input(0, { transform: numberAttribute });
  readonly codeTypePayment = input(0, { transform: numberAttribute });

  private readonly selectedCardId = signal<Id | null>(null);
  protected readonly cardTitle = computed(() => this.cards.getTitle(this.selectedCardId()));
  protected readonly needsCard = computed(() => this.cardPaymentSelected() && !this.selectedCardId());
  /** Nothing while the first answer, or the one for another card, is on its way. */
  protected readonly codeTemplateHtml = signal<string[] | undefined>(undefined);
  /** By the page or the guest. Once is enough: whoever has closed it decides when to see their cards again. */
  private wasListOpened = false;
  /** When the codes on show were asked for. */
  private askedAt = this.clock();
  protected readonly retry = new BusyAction();
  protected readonly chevron = chevronForward;

  constructor() {
    reportVisit('order-code-modal');
    onReturn(() => void this.renewOldCode());
  }

  ngOnInit() {
    void (this.cardPaymentSelected() ? this.startCardPayment() : this.loadData());
  }

  protected readonly changeAcquiringCard = async () => {
    this.wasListOpened = true;
    const choice = { selectMode: true, onlyRecurrent: true, fromOrderPage: true };
    const chosen = await this.nav.openModal('AcquiringCardListModal', choice);
    if (chosen) await this.showCodeOf(chosen === true ? this.cartState.acquiringCardId : chosen);
  };

  protected readonly loadData = async () => {
    const askedAt = this.clock();
    const isNewest = this.requests.start();
    const codes = await this.requestCodes();
    if (isNewest()) this.show(codes, askedAt);
  };

  protected isNumberCodeTemplate(code: string): boolean {
    return !Number.isNaN(Number(code));
  }

  private async startCardPayment() {
    const isNewest = this.requests.start();
    const list = this.cards.load(true);
    // One that the app knows may have been deleted elsewhere.
    await (this.cards.cardListExists() ? waitAMoment(list) : list);
    if (!isNewest() || this.sheet.isClosed) return;
    await this.showCodeOf(this.cartState.acquiringCardId);
    const canChoose = this.cardPaymentEnabled() && this.cards.cardListExists();
    if (this.needsCard() && canChoose && !this.wasListOpened) await this.changeAcquiringCard();
  }

  /** The code of the card before goes at once: it must never stand beside another card's name. */
  private async showCodeOf(cardId: Id | null) {
    this.selectedCardId.set(this.cards.has(cardId) ? cardId : null);
    this.codeTemplateHtml.set(undefined);
    await this.loadData();
  }

  /** The phone was put away with the code on show. That one stays until a newer one is there. */
  private async renewOldCode() {
    if (!(await this.device.isConnected())) return;
    const askedAt = this.clock();
    const isOld = askedAt.getTime() - this.askedAt.getTime() > lifeOfCode;
    if (!isOld || !this.codeTemplateHtml()?.length) return;
    const type = this.cardPaymentSelected() ? this.codeTypePayment() : this.codeTypeCommon();
    const isNewest = this.requests.start();
    const codes = await this.codes.getNewerCodeHtml(type, this.selectedCardId());
    if (isNewest() && codes.length) this.show(codes, askedAt);
  }

  private show(codes: string[], askedAt: Date) {
    this.codeTemplateHtml.set(codes);
    this.askedAt = askedAt;
  }

  private async requestCodes(): Promise<string[]> {
    if (!this.cardPaymentSelected()) return this.codes.getCodeHtml(this.codeTypeCommon());
    const card = this.selectedCardId();
    return card ? this.codes.getCodeHtml(this.codeTypePayment(), card) : [];
  }
}
