import { ChangeDetectionStrategy, Component, computed, effect, inject, input } from '@angular/core';
import { WidgetService } from '../../core/marketing/widget-service';
import type { WidgetBlock } from '../../core/records/main-page';

/** A place on the page into which the marketing service draws one of its widgets. */
@Component({
  selector: 'main-page-block-widget',
  template: `<div class="main-page-block-widget" [id]="containerId()"></div>`,
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainPageBlockWidgetComponent {
  private readonly widgets = inject(WidgetService);

  readonly block = input.required<WidgetBlock>();
  /** The block's place among all blocks of the page. */
  readonly index = input.required<number>();

  private readonly hash = computed(() => this.block().widget_hash);
  protected readonly containerId = computed(() => `main-page-block-widget${this.index()}`);

  constructor() {
    // Every reply of the platform brings a block of its own: the widget is drawn anew with it.
    effect(() => {
      const hash = this.block().widget_hash;
      if (hash) this.widgets.callEmbed.next([hash, this.containerId()]);
    });
    // Until then the old one stays, so that the page doesn't jump.
    effect((onCleanup) => {
      const hash = this.hash();
      if (hash && this.containerId()) onCleanup(() => void this.widgets.close(hash));
    });
  }
}
