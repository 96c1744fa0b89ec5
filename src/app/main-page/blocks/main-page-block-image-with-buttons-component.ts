/*
 * Draws a picture as the background of a block, with an optional tap area over it and the titled
 * buttons on top. Width, ratio and style lead to a height, the height to a picture address, and
 * contentCss writes both into the block's CSS together with the variables for the buttons. Taps
 * are turned into one common shape and passed to a service that is imported on demand. After a
 * pop-up has started, the block hides until its input changes.
 */
import { ChangeDetectionStrategy, Component, computed, linkedSignal } from '@angular/core';
import { cssUrl } from '../../core/outside/addresses';
import type { ImageBlock, ImageBlockButton } from '../../core/records/main-page';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { BlockFrame } from '../../ui/blocks/block-frame';
import { injectBlockTaps } from './block-taps';

/** As they stand on the picture, from its top to its bottom: two rows of two, and a wide one below. */
const buttonNames = ['button1', 'button2', 'button3', 'button4', 'button0'] as const;

/**
 * Milliseconds, counted from the answer of the tap service and not from the tap itself.
 */
const pauseBeforeHiding = 750;

/** A picture that leads somewhere, with up to five buttons on it. */
@Component({
  selector: 'main-page-block-image-with-buttons',
  imports: [AppMetricaIdDirective],
  template: `
    <div
      class="block main-page-block-image-with-buttons"
      [class.with-wide-button]="block().button0"
      [hidden]="isHidden()"
    >
      @if (block().action) {
        <button
          type="button"
          class="picture"
          [attr.aria-label]="block().title"
          [appMetricaId]="block().element_code"
          (click)="onClickBlock()"
        ></button>
      } @else if (block().element_code) {
        <div class="picture" [appMetricaId]="block().element_code"></div>
      }
      @for (button of buttons(); track button.className) {
        <button
          type="button"
          class="block-button"
          data-location="mainpage"
          [class]="button.className"
          [attr.data-action]="button.action"
          [appMetricaId]="button.element_code"
          (click)="onClickButton(button)"
        >
          <span class="title">{{ button.title }}</span>
        </button>
      }
    </div>
  `,
  styleUrl: './main-page-block-image-with-buttons-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainPageBlockImageWithButtonsComponent extends BlockFrame<ImageBlock> {
  private readonly taps = injectBlockTaps();

  /**
   * Spreading a missing button is harmless: it leaves an object with nothing but className, which
   * the filter drops for want of a title. The class name is unique within the list, so the
   * template can track by it.
   */
  protected readonly buttons = computed(() =>
    buttonNames
      .map((className) => ({ ...this.block()[className], className }))
      .filter((button) => button.title),
  );

  /** A picture that has shown its pop-up makes room; the next content of the page brings it back. */
  protected readonly isHidden = linkedSignal({ source: this.block, computation: () => false });

  private readonly height = computed(() => {
    const ratio = this.ratio();
    const { height = 0, borderWidthVertical = 0 } = this.style();
    // A ratio wins over the height in the style: 351 pixels at a ratio of 2.5 give 140. Without
    // one the stated height includes both borders, so 200 with borders of 2 leaves 196.
    return ratio ? Math.round(this.width() / ratio) : height - 2 * borderWidthVertical;
  });

  private readonly picture = computed(() => {
    const size = { url: this.block().image, width: this.width(), coefficient: 2 };
    // With a ratio the width alone is asked for, as 702x0 for 351 pixels; without one the picture
    // is requested for both measures, as 702x392 for 351 by 196.
    return this.ratio()
      ? this.images.resizeCoverW(size)
      : this.images.resizeCover({ ...size, height: this.height() });
  });

  protected override contentCss(): string {
    const { buttonHeight = 44, buttonInnerSpacing = 8, buttonOuterSpacing = 8 } = this.style();
    // These three may be null or undefined, and ?? then picks the fallback below; an opacity of 0
    // is kept.
    const { buttonBackgroundColor, buttonTextColor, buttonOpacity } = this.style();
    return `
      height: ${this.height()}px;
      background-image: ${cssUrl(this.picture())};
      --button-height: ${buttonHeight}px;
      --button-inner-spacing: ${buttonInnerSpacing}px;
      --button-outer-spacing: ${buttonOuterSpacing}px;
      --button-background: ${buttonBackgroundColor ?? 'var(--app-element-background-color)'};
      --button-color: ${buttonTextColor ?? 'var(--app-element-text-color)'};
      --button-opacity: ${buttonOpacity ?? 1};`;
  }

  protected async onClickBlock() {
    const { action, action_param, product_showcase_id, title } = this.block();
    const tap = { action, parameter: action_param, showcaseId: product_showcase_id, title };
    // The inner await loads the service, the outer one waits for the tap's result. If there is no
    // service, the result is undefined and the block stays visible.
    const isStarted = await (await this.taps())?.run('picture', tap);
    if (isStarted && action === 'orvik_widget') setTimeout(() => this.isHidden.set(true), pauseBeforeHiding);
  }

  protected async onClickButton({ action, action_param, product_showcase_id, title }: ImageBlockButton) {
    const tap = { action, parameter: action_param, showcaseId: product_showcase_id, title };
    // The result is of no interest here: a button doesn't hide the block, whatever its action.
    void (await this.taps())?.run('buttonOnPicture', tap);
  }
}
