import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  model,
  signal,
} from '@angular/core';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import { aMoment } from '../../core/requests/guards';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { AppButton } from '../../ui/button/app-button';
import { EmptyState } from '../../ui/empty/empty-state';
import { AppChoice } from '../../ui/form/app-choice';
import { ChoiceTray } from '../../ui/form/choice-tray';
import { entryOfOrder, entryOfPurchase, type HistoryEntry } from './history-entry';
import { styleOfPage } from './history-style';
import { OrderRepetition } from './order-repetition';
import { PurchaseCard } from './purchase-card';
import { PurchaseHistory } from './purchase-history';

/** The orders placed in the app, or everything that the buyer has bought. */
export type DisplayType = 'mobile' | 'all';

/** The buyer's history, from which an order can be had once more. Whoever shows it loads it. */
@Component({
  selector: 'app-default-purchases-info',
  imports: [AppButton, AppChoice, ChoiceTray, EmptyState, PurchaseCard, VarTextPipe],
  templateUrl: './default-purchases-info-component.html',
  styleUrl: './default-purchases-info-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPurchasesInfoComponent {
  private readonly alert = inject(AlertService);
  private readonly nav = inject(NavService);
  private readonly texts = inject(VariablesStateService);
  protected readonly history = inject(PurchaseHistory);

  readonly look = input(styleOfPage);
  /** Nothing until the guest has tapped a tab. */
  readonly chosenType = model<DisplayType>();
  protected readonly words = computed(() => this.look().words((key) => this.text(key)));

  protected readonly repetition = new OrderRepetition({
    nothingLeft: 'myPurchases.alert.positionsOutOfStock',
    someLeft: 'myPurchases.alert.somePositionsOutOfStock',
  });

  /** The purchases have waited for the orders long enough. From then on they stay: the guest may be reading them. */
  private readonly areOrdersLate = signal(false);
  /** Orders come first. Who has none, or can't have them now, still sees what they have bought. */
  protected readonly displayType = computed(() => {
    const { rows, failure } = this.history.orders;
    const isWithoutOrders = this.areOrdersLate() || rows()?.length === 0 || (!rows() && failure());
    return this.chosenType() ?? (isWithoutOrders ? 'all' : 'mobile');
  });
  protected readonly tabs = computed(() => {
    if (!this.history.orders.rows()?.length) return [];
    const tabs: { type: DisplayType; label: string }[] = [
      { type: 'all', label: this.text('profile.order-history.all-orders', 'Все покупки') },
      { type: 'mobile', label: this.text('profile.order-history.mobile-app', 'Из приложения') },
    ];
    return this.look().ordersFirst ? tabs.reverse() : tabs;
  });

  protected readonly pages = computed(() =>
    this.displayType() === 'mobile' ? this.history.orders : this.history.purchases,
  );
  /** An order may be missing in either list. */
  protected readonly isOld = computed(() => !!(this.history.orders.failure() ?? this.pages().failure()));
  protected readonly entries = computed<HistoryEntry[] | undefined>(() =>
    this.displayType() === 'mobile'
      ? this.history.orders.rows()?.map(entryOfOrder)
      : this.history.purchases.rows()?.map(entryOfPurchase),
  );

  constructor() {
    effect((onCleanup) => {
      if (!this.history.purchases.rows() || this.history.orders.rows()) return;
      const wait = setTimeout(() => this.areOrdersLate.set(true), aMoment);
      onCleanup(() => clearTimeout(wait));
    });
  }

  protected changeDisplayType(type: DisplayType) {
    this.chosenType.set(type);
  }

  protected goToPurchase({ purchaseId }: HistoryEntry) {
    if (purchaseId !== null) void this.nav.openModal('PurchaseShowModal', { purchaseId });
  }

  protected copyOrder({ repeatedId }: HistoryEntry) {
    if (repeatedId !== null) void this.repetition.repeat(repeatedId);
  }

  protected async showMore() {
    const isStillHere = this.nav.noteWhereabouts();
    try {
      await this.pages().more();
    } catch (error) {
      if (isStillHere()) void this.alert.error(error);
    }
  }

  private text(key: string, ownText?: string): string {
    return this.texts.getVariable(key, ownText);
  }
}
