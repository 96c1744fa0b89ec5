/*
 * Draws one bought thing as a row: a picture or a cart icon, the name and a price. The row keeps
 * no state of its own. Two computed signals turn the `line` input into a picture address and a
 * price text, and the template reads both, so a new `line` or `exactPrice` is enough to redraw it.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { amountOf } from '../../core/formatting/hundredths';
import { LibraryFunctionsService } from '../../core/formatting/library-functions-service';
import { ImageService } from '../../core/pictures/image-service';
import type { PurchaseItem } from '../../core/records/history';
import { TilePicture } from '../../ui/pictures/tile-picture';

/**
 * In pixels, the same 50 as the width and height of `.picture` in the styles: change them
 * together.
 */
const side = 50;

/** One thing that was bought: picture, name and price. */
@Component({
  selector: 'app-purchase-line',
  imports: [TilePicture],
  template: `
    <span class="picture">
      @if (picture(); as address) {
        <img appTilePicture alt="" [src]="address" />
      } @else {
        <i class="app-icon-shop-cart" aria-hidden="true"></i>
      }
    </span>
    <span class="text">
      <span class="name">{{ line().name }}</span>
      <span class="price">{{ price() }}</span>
    </span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--app-space-12);
    }

    .picture {
      display: flex;
      flex: none;
      align-items: center;
      justify-content: center;
      overflow: hidden;
      width: 50px;
      height: 50px;
      border-radius: var(--app-radius-small);
      background: var(--app-placeholder-color);
      color: var(--app-muted-text-color);
    }

    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }

    i {
      font-size: 22px;
    }

    /* Side by side while there is room, else one below the other. */
    .text {
      display: flex;
      flex: 1;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 var(--app-space-12);
      min-width: 0;
    }

    .name {
      flex: 1 1 5.5em;
      min-width: 0;
      overflow-wrap: break-word;
    }

    .price {
      flex: none;
      font-variant-numeric: tabular-nums;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PurchaseLineRow {
  private readonly images = inject(ImageService);
  private readonly words = inject(LibraryFunctionsService);

  readonly line = input.required<PurchaseItem>();
  /** With two decimals, and without a count where there is one piece. */
  readonly exactPrice = input(false);

  protected readonly picture = computed(() => {
    // `images` goes first; `images_url` counts only where `images` is no array.
    const { images, images_url } = this.line();
    // A text in place of the list has no picture in it.
    const [url] = [images, images_url].find((list) => Array.isArray(list)) ?? [];
    // With neither field a list, `url` is undefined and is handed on all the same. The template
    // shows the cart icon whenever the result is falsy.
    return this.images.resizeCover({ url, width: side, height: side, coefficient: 2 });
  });
  protected readonly price = computed(() => {
    const { price, quantity } = this.line();
    // The loose comparison catches undefined as well as null, while a price of 0 goes on to be
    // printed.
    if (!this.exactPrice() || price == null) return this.words.getCorrectWeightOrPiece(this.line());
    // An amount of 2 puts the quantity and ` x ` before the price; an amount of 1 or less puts
    // nothing there.
    const count = amountOf(quantity) > 1 ? `${this.words.cutItemParams(quantity)} x ` : '';
    // The no-break space keeps the currency sign on the same line as the number.
    return `${count}${this.words.cutItemParams(price)}\u00a0₽`;
  });
}
