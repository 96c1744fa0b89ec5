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
import type { ShopProduct } from '../../core/records/catalog';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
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
  private readonly settings = inject(AppSettingsStateService);

  readonly product = input.required<ShopProduct>();

  /** The pictures appear together, as soon as the first one is there. */
  protected readonly imgWasLoad = signal(false);
  protected readonly isContainImageDisplay = computed(() => this.settings.isContainImageDisplayInProductCard);
  protected readonly pictures = computed(() => {
    const { images_url, image_url } = this.product();
    return (images_url ?? [image_url])
      .map((url) => this.images.resizeCover({ url, width: 200, height: 200, coefficient: 4, format: 'jpg' }))
      .filter((address) => address !== null);
  });

  constructor() {
    effect(() => {
      if (this.pictures().length > 1) void loadSlides();
    });
  }
}
