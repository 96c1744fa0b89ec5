/*
 * Lays out picture buttons in a row of equal shares and passes a tap on one to the tap service.
 * The block's options decide whether the whole list or just its first entry is shown; that count
 * sets the height of the row, whereas the requested picture size depends on the full width alone.
 * Both heights come from heightOf, so they follow the same ratio.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import type { ButtonsBlock, PictureButton } from '../../core/records/main-page';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { BlockFrame } from '../../ui/blocks/block-frame';
import { injectBlockTaps } from './block-taps';
import { TilePicture } from '../../ui/pictures/tile-picture';

/**
 * Width divided by height, for a block that states no shape.
 */
const usualRatio = 2;

/** Pictures that are buttons, side by side. */
@Component({
  selector: 'main-page-block-with-buttons',
  imports: [AppMetricaIdDirective, TilePicture],
  template: `
    <div class="block">
      @for (button of buttons(); track $index) {
        <button
          type="button"
          data-location="mainpage"
          [appMetricaId]="button.element_code"
          [attr.aria-label]="button.title || block().title"
          [attr.data-action]="button.action_code"
          (click)="onClickButton(button)"
        >
          <img appTilePicture alt="" [src]="pictureOf(button)" />
        </button>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .block {
      display: flex;
      overflow: hidden;
      box-sizing: content-box;
    }

    button {
      flex: 1 1 0;
      min-width: 0;
      padding: 0;
      background: none;

      &:active {
        opacity: 0.7;
      }
    }

    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainPageBlockWithButtonsComponent extends BlockFrame<ButtonsBlock> {
  private readonly taps = injectBlockTaps();

  /** There is no way to the others when they don't stand side by side. */
  protected readonly buttons = computed(() => {
    const { block_content, block_options } = this.block();
    const buttons = block_content ?? [];
    // Only the presence of options matters, not their content: {} and [] both let the whole list
    // through. A missing list gives no buttons at all.
    return block_options ? buttons : buttons.slice(0, 1);
  });

  /** So high is a button that is as wide as so many pixels. */
  private readonly heightOf = (width: number) => Math.round(width / (this.ratio() ?? usualRatio));

  protected override contentCss(): string {
    const { borderWidthVertical = 0 } = this.style();
    // At least 1, so that a block without buttons doesn't divide by zero. With three buttons on
    // 355 pixels each gets 118.
    const width = Math.round(this.width() / Math.max(1, this.buttons().length));
    // The upper and lower borders are set to nothing and their thickness goes into the height
    // instead: at a ratio of 3, a width of 118 gives 39, and borders of 4 make it 47.
    return `
      border-block-width: 0;
      height: ${this.heightOf(width) + 2 * borderWidthVertical}px;`;
  }

  /** In the size that a button alone would have, whatever stands beside it. */
  protected pictureOf({ file }: PictureButton): string | null {
    const width = this.width();
    // For 355 pixels and a ratio of 3 this asks for 355 by 118, doubled to 710x236, with one
    // button or with three.
    return this.images.resizeCover({ url: file, width, height: this.heightOf(width), coefficient: 2 });
  }

  protected async onClickButton({
    action_code,
    action_params,
    upper_block_product_showcase_id,
  }: PictureButton) {
    // The title is the block's, even when the button has one of its own for its label.
    void (await this.taps())?.run('pictureButton', {
      action: action_code,
      parameter: action_params,
      showcaseId: upper_block_product_showcase_id,
      title: this.block().title,
    });
  }
}
