import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward } from 'ionicons/icons';
import { OrgService } from '../../core/brands/org-service';
import { NavService } from '../../core/navigation/nav-service';
import type { StampsBlock } from '../../core/records/main-page';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { AppStamp } from './app-stamp';
import {
  groupsOf,
  isFull,
  isSubscription,
  type ShtampsTile,
  tilesOf,
  tilesWithSubscription,
} from './stamp-cards';
import { StampRow } from './stamp-row';

/**
 * A card with all promotions: how many stamps the buyer has, and how many are missing for the present. A tap shows the
 * details. Where cups are also sold ahead, these have details of their own, and each promotion is a button.
 */
@Component({
  selector: 'tmq-default-redesigned-block-shtamps, tmq-brulavo-redesigned-block-shtamps',
  imports: [AppStamp, IonIcon, NgTemplateOutlet, StampRow, VarTextPipe],
  templateUrl: './redesigned-block-shtamps-component.html',
  styleUrl: './redesigned-block-shtamps-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.from-main]': 'isFromMain()', '[style.margin]': 'margin()' },
})
export class RedesignedBlockShtampsComponent {
  private readonly nav = inject(NavService);
  protected readonly sellsSubscriptions = inject(OrgService).rules.sellsSubscriptions;

  readonly block = input.required<StampsBlock>();
  /** There it stands between other blocks. */
  readonly isFromMain = input(false);

  private readonly promotions = computed(() => this.block().data ?? []);
  protected readonly startTitle = computed(() => this.promotions()[0]?.title ?? '');
  protected readonly startData = computed(() =>
    this.sellsSubscriptions ? tilesWithSubscription(this.promotions()) : tilesOf(this.promotions()),
  );
  /** One promotion alone has room for all its stamps. */
  protected readonly singleShtampAction = computed(() =>
    this.startData().length === 1 ? this.startData()[0] : undefined,
  );
  protected readonly margin = computed(() => {
    const { marginVertical = 8, marginHorizontal = 16 } = this.block().style ?? {};
    return this.isFromMain() ? `${marginVertical}px ${marginHorizontal}px` : null;
  });

  protected readonly arrow = chevronForward;
  protected readonly isFull = isFull;

  /** The cups that are left, or the stamps that are there, of how many. */
  protected counted(tile: ShtampsTile) {
    const isLeft = this.sellsSubscriptions && !this.singleShtampAction() && isSubscription(tile);
    const count = isLeft ? tile.maxValue - tile.value : tile.value;
    const percent = isLeft ? 100 - tile.valuePercent : tile.valuePercent;
    return { isLeft, percent, count, spoken: `${count} из ${tile.maxValue}` };
  }

  /** Without a promotion all of them are shown. */
  protected async onNextClick(tile?: ShtampsTile) {
    const isAbonement = !!tile && isSubscription(tile);
    const shown = this.promotions().filter((one) => !tile || isSubscription(one) === isAbonement);
    const data = groupsOf(shown, isAbonement);
    await this.nav.openModal('ShtampsMoreModal', { title: this.startTitle(), data });
  }
}
