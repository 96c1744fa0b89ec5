/*
 * Creates the card component by hand, because a template can't choose the name of its host element
 * at run time. The inputs are handed on as signals, so later changes reach the card, while the
 * element's name is fixed at the start.
 */
import {
  createComponent,
  Directive,
  DOCUMENT,
  EnvironmentInjector,
  inject,
  input,
  inputBinding,
  OnInit,
  ViewContainerRef,
} from '@angular/core';
import type { PageData } from '../core/page-data/page-data';
import type { BalanceBlock, MainPageContent } from '../core/records/main-page';
import type { OwnCard } from './brand-card';
import { BrandCardComponent } from './brand-card-component';

/** Puts a brand's card into an element of its own name, by which the brand's CSS on the platform speaks of it. */
@Directive({ selector: '[brandCard]' })
export class BrandCardOutlet implements OnInit {
  private readonly document = inject(DOCUMENT);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly place = inject(ViewContainerRef);

  readonly brandCard = input.required<OwnCard>();
  readonly block = input.required<BalanceBlock>();
  readonly data = input.required<PageData<MainPageContent>>();

  /**
   * Required inputs can't be read in the constructor yet, and the name is needed here.
   */
  ngOnInit() {
    const card = createComponent(BrandCardComponent, {
      environmentInjector: this.environmentInjector,
      hostElement: this.document.createElement(`block-card-${this.brandCard().name}`),
      bindings: [
        inputBinding('card', this.brandCard),
        inputBinding('block', this.block),
        inputBinding('data', this.data),
      ],
    });
    // Inserting the view puts it under this container's change detection and destroys it with the
    // container.
    this.place.insert(card.hostView);
  }
}
