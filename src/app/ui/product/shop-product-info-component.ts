/*
 * Turns a product into picture addresses of the right size and a text for its amount. All of it is
 * computed from the product input, the platform's width and the settings, and the template shows
 * the results. The slider is loaded only when there is more than one picture; its tags are custom
 * elements, which is why the component allows unknown ones.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  CUSTOM_ELEMENTS_SCHEMA,
  effect,
  inject,
  input,
  signal,
} from '@angular/core';
import { ImageService } from '../../core/pictures/image-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { ShopProduct } from '../../core/records/catalog';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { StyleStateService } from '../../core/settings/style-state-service';
import { SafeHtmlPipe } from '../html/safe-html-pipe';
import { loadSlides } from '../slides/load-slides';

/** What a product looks like and what it is: pictures, name and description. */
@Component({
  selector: 'app-shop-product-info',
  imports: [NgTemplateOutlet, SafeHtmlPipe],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  templateUrl: './shop-product-info-component.html',
  styleUrl: './shop-product-info-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductInfoComponent {
  private readonly images = inject(ImageService);
  private readonly platform = inject(PlatformService);
  private readonly style = inject(StyleStateService);
  private readonly settings = inject(AppSettingsStateService);

  readonly product = input.required<ShopProduct>();

  /** The pictures appear together, as soon as the first one is there. */
  protected readonly imgWasLoad = signal(false);
  protected readonly isContainImageDisplay = computed(() => this.settings.isContainImageDisplayInProductCard);
  /** Width by height. The place of the pictures has it before they are there. */
  protected readonly ratio = computed(() => this.style.getContentImageRateProduct() || 1);
  /**
   * The height follows from the width and the ratio: 390 wide at 1.5 gives 260. Without a rate the
   * ratio is 1 and the box is square.
   */
  protected readonly pictures = computed(() => {
    const { images_url, image_url } = this.product();
    const { width } = this.platform;
    const box = { width, height: Math.round(width / this.ratio()), coefficient: 2, format: 'jpg' };
    const resize = (url: string | undefined) =>
      this.isContainImageDisplay()
        ? this.images.resizeContain({ url, ...box })
        : this.images.resizeCover({ url, ...box });
    // Only a missing list falls back to the single picture; an empty one means no pictures. Null
    // stands for a picture without an address and is dropped.
    return (images_url ?? [image_url]).map(resize).filter((address) => address !== null);
  });

  /** For so much the price counts: "100 г". */
  protected readonly size = computed(() => {
    // Either part may be missing: 100 and "г" give "100 г", a factor alone stands without a space.
    const { price_factor, price_unit } = this.product();
    return [price_factor, price_unit].filter(Boolean).join(' ');
  });

  constructor() {
    // Runs again when the pictures change, so a later product with several of them still gets the
    // slider. Nothing waits for the loading.
    effect(() => {
      if (this.pictures().length > 1) void loadSlides();
    });
  }
}
