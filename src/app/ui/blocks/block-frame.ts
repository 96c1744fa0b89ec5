import { computed, Directive, inject, input } from '@angular/core';
import { ImageService } from '../../core/pictures/image-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { BlockStyle, MainPageBlock } from '../../core/records/main-page';
import { InlineCssComponentBase } from '../../core/styling/inline-css-component-base';

/**
 * The frame of every block that a brand lays out on the platform: margins around the component, borders around its
 * element "block", and the brand's own CSS. Tells how much room there is inside.
 */
@Directive()
export abstract class BlockFrame<Block extends MainPageBlock> extends InlineCssComponentBase {
  private readonly platform = inject(PlatformService);
  protected readonly images = inject(ImageService);

  readonly block = input.required<Block>();

  /** An empty field counts as missing. */
  protected readonly style = computed<BlockStyle>(() => {
    const fields = Object.entries(this.block().style ?? {}).filter(([, value]) => value !== null);
    return Object.fromEntries(fields);
  });

  /** Width between the borders, in pixels. */
  protected readonly width = computed(() => {
    const { marginHorizontal = 0, borderWidthHorizontal = 0 } = this.style();
    return this.platform.width - 2 * marginHorizontal - 2 * borderWidthHorizontal;
  });

  /** Width divided by height of the block's pictures; nothing when the platform gives no size. */
  protected readonly ratio = computed(() => {
    const { width = 0, height = 0 } = this.block().image_param ?? {};
    return width > 0 && height > 0 ? width / height : undefined;
  });

  /** Further declarations for the content. */
  protected contentCss(): string {
    return '';
  }

  protected override inlineCss(): string {
    const { marginVertical = 0, marginHorizontal = 0, customCss = '' } = this.style();
    const { borderWidthVertical = 0, borderWidthHorizontal = 0, borderColor = 'transparent' } = this.style();
    return `
      .element { margin: ${marginVertical}px ${marginHorizontal}px; }
      .element > .block {
        border: solid ${borderColor};
        border-width: ${borderWidthVertical}px ${borderWidthHorizontal}px;
        ${this.contentCss()}
      }
      ${customCss}`;
  }
}
