/*
 * Turns one DishRow from cartPageRows into the values its template shows, all of them computed
 * from the row input, the picture and its fit also from the image service and the app settings.
 * The component keeps no state and changes no cart: what the guest wants done leaves through
 * outputs without a value, so the parent has to know which row it bound.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { ImageService } from '../../core/pictures/image-service';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { isKit } from '../../order/products/chosen-kit';
import { amountInCart } from '../../order/products/product-amounts';
import { AppCounter } from '../../ui/counter/app-counter';
import { TilePicture } from '../../ui/pictures/tile-picture';
import { modifiersText, type DishRow } from './cart-page-rows';

/** A dish in the cart: what it is, what was added to it, how many of it, what they cost. */
@Component({
  selector: 'app-cart-dish',
  imports: [AppCounter, TilePicture, VarTextPipe],
  templateUrl: './cart-dish.html',
  styleUrl: './cart-row.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.inactive]': '!isActive()' },
})
export class CartDish {
  private readonly images = inject(ImageService);
  private readonly settings = inject(AppSettingsStateService);

  readonly row = input.required<DishRow>();
  /** The platform has calculated the price as it stands here. */
  readonly isFinal = input.required<boolean>();

  readonly opened = output();
  readonly more = output();
  readonly fewer = output();

  protected readonly product = computed(() => this.row().item.product);
  /**
   * Only an explicit false makes a dish inactive; a product without the field counts as active.
   * The host's inactive class hangs on this too.
   */
  protected readonly isActive = computed(() => this.product().is_active !== false);
  /**
   * An inactive dish shows its message even when has_error is missing; only has_error set to false
   * silences it. An active dish never shows one.
   */
  protected readonly error = computed(() => {
    const { error_message, has_error } = this.product();
    return !this.isActive() && has_error !== false ? error_message : '';
  });
  protected readonly canOpen = computed(() => !isKit(this.product()));
  protected readonly picture = computed(() =>
    this.images.resizeCoverW({ url: this.product().image_url, width: 100, coefficient: 2 }),
  );
  protected readonly isContainImageDisplay = computed(() => this.settings.isContainImageDisplayInCatalog);

  protected readonly modifiers = computed(() => modifiersText(this.row().item));
  /**
   * Works on the row's count, which is already without presents: of three coffees with one given
   * away, it is asked about two.
   */
  protected readonly amount = computed(() => amountInCart(this.product(), this.row().count));
  /** What a promo code has brought comes and goes with the code. */
  protected readonly isFixed = computed(() => !!this.row().item.is_promotional);
  protected readonly canHaveMore = computed(
    () => this.isActive() && !this.isFixed() && !this.product().is_promocode_item,
  );
  /**
   * Angular templates can't read the global Infinity, so it has to be a field.
   */
  protected readonly noLimit = Infinity;
}
