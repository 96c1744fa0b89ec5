import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { PageData } from '../core/page-data/page-data';
import type { BalanceBlock, MainPageContent } from '../core/records/main-page';
import { StyleStateService } from '../core/settings/style-state-service';
import { InlineCssComponentBase } from '../core/styling/inline-css-component-base';
import { BrandCardOutlet } from './brand-card-outlet';
import { BrandCards } from './brand-cards';
import { BlockCardDefaultComponent } from './default/block-card-default-component';

/** The place of the balance card on the main page: shows the card of the brand, or the default one. */
@Component({
  selector: 'main-page-block-card',
  imports: [BlockCardDefaultComponent, BrandCardOutlet],
  template: `
    @if (cards.ownCard(); as card) {
      <ng-container [brandCard]="card" [block]="block()" [data]="data()" />
    } @else {
      <block-card-default [block]="block()" [data]="data()" />
    }
  `,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainPageBlockCardComponent extends InlineCssComponentBase {
  private readonly style = inject(StyleStateService);
  protected readonly cards = inject(BrandCards);

  readonly block = input.required<BalanceBlock>();
  readonly data = input.required<PageData<MainPageContent>>();

  /** As CSS and not on the element itself, so that a card's style sheet can take the margins away. */
  protected override inlineCss(): string {
    if (this.cards.ownCard()?.reachesEdges) return '';
    const vertical = this.style.getBlockBalanceVerticalMargin();
    const horizontal = this.style.getBlockBalanceHorizontalMargin();
    return `.element { margin: ${vertical}px ${horizontal}px; }`;
  }
}
