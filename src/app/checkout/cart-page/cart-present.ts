/*
 * Shows one PresentRow: name and picture come from the present itself, while the modifiers come
 * from the cart item it was matched with. The purchase block appears only if the row has a price,
 * that is, when something added to the dish is still to be paid. Both buttons merely emit, so the
 * parent decides what opening and removing mean for the cart.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { ImageService } from '../../core/pictures/image-service';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { TilePicture } from '../../ui/pictures/tile-picture';
import { modifiersText, type PresentRow } from './cart-page-rows';

/** A dish in the cart that is a present. */
@Component({
  selector: 'app-cart-present',
  imports: [TilePicture, VarTextPipe],
  template: `
    <div class="picture">
      @if (picture(); as address) {
        <img appTilePicture alt="" [class.whole]="isContainImageDisplay()" [src]="address" />
      }
    </div>
    <div class="about">
      <span class="name">{{ row().present.name }}</span>
      <button type="button" class="link" (click)="opened.emit()">
        <i class="app-icon-gift" aria-hidden="true"></i>{{ 'shop.cart.presetLinkLabel' | var_text }}
      </button>
    </div>
    @if (row().price; as price) {
      <div class="purchase">
        <span class="note">{{ 'showCartPage.modifierLabel' | var_text }} {{ modifiers() }}.</span>
        <b class="price">{{ price.toFixed(2) }}&nbsp;{{ 'global.currencySign' | var_text }}</b>
      </div>
    }
    <button
      type="button"
      class="remove"
      [attr.aria-label]="('global.deleteLabel' | var_text) + ': ' + row().present.name"
      (click)="removed.emit()"
    >
      <i class="app-icon-close" aria-hidden="true"></i>
    </button>
  `,
  styleUrl: './cart-row.scss',
  styles: `
    :host {
      grid-template: 'picture about remove' auto 'picture purchase purchase' auto / 72px minmax(0, 1fr) auto;
    }

    .remove {
      display: flex;
      align-items: center;
      justify-content: center;
      grid-area: remove;
      width: var(--app-touch-size);
      height: var(--app-touch-size);
      margin: calc(-1 * var(--app-space-8)) calc(-1 * var(--app-space-12)) 0 0;
      font-size: 22px;
    }

    .link {
      display: flex;
      align-items: center;
      gap: var(--app-space-4);
      min-height: var(--app-touch-size);
      color: var(--app-link-color);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartPresent {
  private readonly images = inject(ImageService);
  private readonly settings = inject(AppSettingsStateService);

  /**
   * A price of 0 hides the whole purchase block, modifiers included. A coffee of 200 with syrup
   * for 40 arrives here with 40 and is shown as 40.00.
   */
  readonly row = input.required<PresentRow>();

  /** The guest wants to see what other presents there are. */
  readonly opened = output();
  /**
   * Carries no value: the parent has to take the present from the row it bound.
   */
  readonly removed = output();

  /**
   * Uses the first of the present's own pictures, not the dish's. images_url must be an array; if
   * it is empty, the url passed on is undefined. Without a resulting address the template leaves
   * the image out, but its frame stays.
   */
  protected readonly picture = computed(() =>
    this.images.resizeCoverW({ url: this.row().present.images_url[0], width: 100, coefficient: 2 }),
  );
  protected readonly isContainImageDisplay = computed(() => this.settings.isContainImageDisplayInCatalog);
  /**
   * Read by the template only inside the purchase block, and a computed signal is lazy, so a
   * present with nothing to pay never builds this text.
   */
  protected readonly modifiers = computed(() => modifiersText(this.row().item));
}
