import { ChangeDetectionStrategy, Component, computed, inject, ViewEncapsulation } from '@angular/core';
import { TrustedHtml } from '../../core/outside/trusted-html';
import type { TextBlock } from '../../core/records/main-page';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { BlockFrame } from '../../ui/blocks/block-frame';
import { injectBlockTaps } from './block-taps';

/** A text of the brand. The app's own styles don't reach it, nor do the brand's reach the app. */
@Component({
  selector: 'main-page-block-text',
  imports: [AppMetricaIdDirective],
  template: `
    <div
      class="block"
      [attr.role]="content().action_code ? 'button' : null"
      [attr.tabindex]="content().action_code ? 0 : null"
      [appMetricaId]="content().element_code"
      [innerHTML]="html()"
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
  private readonly trustedHtml = inject(TrustedHtml);

  protected readonly content = computed(() => this.block().text_content ?? {});
  private readonly text = computed(() => this.content().text);
  /** Changes with the text only: a new reply of the platform doesn't stop a video in it. */
  protected readonly html = computed(() => this.trustedHtml.cleanStyled(this.text()));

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
