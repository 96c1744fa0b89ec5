import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import { NavService } from '../../core/navigation/nav-service';
import type { ShtampsModalGroup, ShtampsModalItem } from '../../core/records/stamps';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { SafeHtmlPipe } from '../../ui/html/safe-html-pipe';
import { RewardHeading } from '../reward-heading';
import { AppStamp } from './app-stamp';
import { isFull } from './stamp-cards';
import { StampRow } from './stamp-row';

/** In what the kinds of cards differ. */
interface CardKind {
  icon: string;
  /** Where the present is seen: in a label above the rules, or behind the stamps. */
  present?: 'label' | 'stamp';
  /** Cups are counted down, and belong to a café. */
  isSubscription?: true;
  /** The rules are always there; elsewhere a button unfolds them. */
  withRules?: true;
  /** In place of the brand's own words. */
  rulesHeading?: string;
  placesLabel?: string;
}

const stamps: CardKind = { icon: 'ribbon', present: 'label' };
const stampsBesideSubscription: CardKind = {
  icon: 'ribbon',
  present: 'stamp',
  withRules: true,
  rulesHeading: 'Правила начисления',
  placesLabel: 'Кофейни',
};
const subscription: CardKind = {
  icon: 'abonements',
  isSubscription: true,
  rulesHeading: 'Правила пользования абонементом',
  placesLabel: 'Кофейни',
};

const mostSalePoints = 3;

/** The cards of the first sale points, with the rules of each promotion. */
@Component({
  selector: 'tmq-default-shtamps-more-modal, tmq-brulavo-shtamps-more-modal',
  imports: [AppStamp, RewardHeading, SafeHtmlPipe, StampRow, VarTextPipe],
  templateUrl: './shtamps-details.html',
  styleUrl: './shtamps-details.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShtampsDetails {
  private readonly nav = inject(NavService);
  private readonly org = inject(OrgService);
  private readonly texts = inject(VariablesStateService);

  readonly title = input.required<string>();
  readonly data = input.required<ShtampsModalGroup[]>();

  protected readonly outputData = computed(() => this.data().slice(0, mostSalePoints));
  protected readonly kind = computed(() => {
    if (!this.org.rules.sellsSubscriptions) return stamps;
    return this.data().every(({ isAbonement }) => isAbonement) ? subscription : stampsBesideSubscription;
  });
  protected readonly placesLabel = computed(
    () => this.kind().placesLabel ?? this.texts.getVariable('shtamps.list-of-places.button'),
  );

  private readonly unfolded = signal<readonly ShtampsModalItem[]>([]);
  protected readonly isSurprise = isFull;

  protected isUnfolded(row: ShtampsModalItem): boolean {
    return this.unfolded().includes(row);
  }

  protected openMoreInfo(row: ShtampsModalItem) {
    this.unfolded.update((rows) =>
      rows.includes(row) ? rows.filter((other) => other !== row) : [...rows, row],
    );
  }

  protected onNearestClick() {
    return this.nav.salePointList();
  }
}
