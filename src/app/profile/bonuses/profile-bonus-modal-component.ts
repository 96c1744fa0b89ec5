/*
 * Loads the buyer's bonus transactions as the sheet opens and turns them into rows of ready text.
 * The rows are computed from the loaded list and the switch that unfolds it, so either change
 * renews them without another request. The balance comes from whoever opens the sheet and is not
 * derived from the list.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { OrgService } from '../../core/brands/org-service';
import { showDate } from '../../core/formatting/dates';
import { reportVisit } from '../../core/marketing/report-visit';
import type { BonusTransaction } from '../../core/records/buyer';
import type { Amount } from '../../core/records/common';
import { Loaded } from '../../core/requests/loaded';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { AppButton } from '../../ui/button/app-button';
import { EmptyState } from '../../ui/empty/empty-state';
import { SheetFrame } from '../../ui/sheet/sheet-frame';

const shownAtFirst = 6;

/** When the buyer's bonuses came and went, and when they end. */
@Component({
  selector: 'app-profile-bonus',
  imports: [AppButton, EmptyState, SheetFrame, VarTextPipe],
  templateUrl: './profile-bonus-modal-component.html',
  styleUrl: './profile-bonus-modal-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileBonusModalComponent {
  private readonly api = inject(ApiService);
  protected readonly sheet = inject<SheetHandle<'ProfileBonusModalComponent'>>(SheetHandle);
  /** Some brands have a name of their own for bonuses. */
  protected readonly ownTitle = inject(OrgService).rules.titleOfBonuses;

  readonly balanceTotal = input<Amount>(0);

  /**
   * A reply without a list becomes an empty one, which keeps "no transactions" apart from a value
   * that is still undefined.
   */
  protected readonly transactions = new Loaded(async () => (await this.api.transactionsList({})).list ?? []);
  protected readonly isShowAllBonuses = signal(false);
  /**
   * Stays undefined as long as there is no loaded value. The cut comes before the mapping, so
   * hidden transactions are not formatted.
   */
  protected readonly rows = computed(() => {
    const all = this.transactions.value();
    return (this.isShowAllBonuses() ? all : all?.slice(0, shownAtFirst))?.map(rowOf);
  });
  /**
   * Six transactions fit and need no button; with seven it appears, until the rest is unfolded.
   */
  protected readonly hasMore = computed(
    () => !this.isShowAllBonuses() && (this.transactions.value()?.length ?? 0) > shownAtFirst,
  );

  constructor() {
    reportVisit('profile-bonus-modal');
    void this.transactions.load();
  }
}

/**
 * The sign is read from the text of the sum: -50 stays "-50" and is marked as written off, 50
 * becomes "+ 50", and a missing sum gives an empty amount.
 */
function rowOf({ transactions_sum, datetime_local, expire_at }: BonusTransaction) {
  const sum = String(transactions_sum ?? '');
  const writeOffBonus = sum.startsWith('-');
  return {
    writeOffBonus,
    amount: sum && (writeOffBonus ? sum : `+ ${sum}`),
    date: dayOf(datetime_local),
    expires: dayOf(expire_at),
  };
}

/** The day as it was written there, whatever zone this phone is in. */
function dayOf(time: string | null | undefined): string {
  // Cutting at the plus drops the offset, so "2030-05-01T23:30:00+03:00" is read as 23:30 on 1 May
  // and cannot slip to another day.
  return showDate(time && String(time).split('+')[0], 'dd.MM.yyyy');
}
