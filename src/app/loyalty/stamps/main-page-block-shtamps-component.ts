import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import type { StampsBlock } from '../../core/records/main-page';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { RedesignedBlockShtampsComponent } from './redesigned-block-shtamps-component';

/** The buyer's stamp cards, for the main page and the profile. Brands speak of it in their CSS by its inner element. */
@Component({
  selector: 'main-page-block-shtamps',
  imports: [AppMetricaIdDirective, RedesignedBlockShtampsComponent],
  template: `
    @if (sellsSubscriptions) {
      <tmq-brulavo-redesigned-block-shtamps
        [appMetricaId]="block().element_code"
        [block]="block()"
        [isFromMain]="isFromMain()"
      />
    } @else {
      <tmq-default-redesigned-block-shtamps
        [appMetricaId]="block().element_code"
        [block]="block()"
        [isFromMain]="isFromMain()"
      />
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainPageBlockShtampsComponent {
  protected readonly sellsSubscriptions = inject(OrgService).rules.sellsSubscriptions;

  /** All promotions in one block. */
  readonly block = input.required<StampsBlock>();
  readonly isFromMain = input(false);
}
