import { ChangeDetectionStrategy, Component, computed, ViewEncapsulation } from '@angular/core';
import type { TextBlock } from '../../core/records/main-page';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { BlockFrame } from '../../ui/blocks/block-frame';
import { injectBlockTaps } from './block-taps';
import { LinkyHtmlExtPipe } from '../../ui/html/linky-html-ext-pipe';

/** A text of the brand. The app's own styles don't reach it, nor do the brand's reach the app. */
@Component({
  selector: 'main-page-block-text',
  imports: [AppMetricaIdDirective, LinkyHtmlExtPipe],
  template: `
    <div
      class="block"
      [attr.role]="content().action_code ? 'button' : null"
      [attr.tabindex]="content().action_code ? 0 : null"
      [appMetricaId]="content().element_code"
      [innerHTML]="content().text | linkyHtmlExt"
      (click)="onClick()"
      (keydown.enter)="press($event)"
      (keydown.space)="press($event)"
    ></div>
  `,
  styles: `
    :host {
      display: block;
    }

    .block {
      position: relative;
      overflow: hidden;
      padding: 5px;
    }

    [role='button'] {
      cursor: pointer;
    }
  `,
  encapsulation: ViewEncapsulation.ExperimentalIsolatedShadowDom,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainPageBlockTextComponent extends BlockFrame<TextBlock> {
  private readonly taps = injectBlockTaps();

  protected readonly content = computed(() => this.block().text_content ?? {});

  /** A link in the text answers keys by itself. */
  protected press(event: Event) {
    if (event.target !== event.currentTarget) return;
    event.preventDefault();
    (event.target as HTMLElement).click();
  }

  protected async onClick() {
    const { action_code, action_params, upper_block_product_showcase_id } = this.content();
    void (await this.taps())?.run('text', {
      action: action_code,
      parameter: action_params,
      showcaseId: upper_block_product_showcase_id,
    });
  }
}
