/*
 * Shows one present and leads the buyer to it. Putting it into the cart goes through the type of
 * order, the search for the matching product and the purchase itself, and any of these can end the
 * attempt; success switches the view and remembers the product, so that it can be removed again.
 * The ways to the cart and to the sale points both close the sheet with `true` first, which tells
 * the opener that the buyer is being led elsewhere.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { DatexPipe } from '../../core/formatting/datex-pipe';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import { ImageService } from '../../core/pictures/image-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { ShopProduct } from '../../core/records/catalog';
import type { ApiError } from '../../core/records/common';
import type { Present } from '../../core/records/gifts';
import { BusyAction } from '../../core/requests/guards';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { PresentService } from '../../order/cart/present-service';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { OrderService } from '../../order/flow/order-service';
import { CatalogueService } from '../../order/products/catalogue-service';
import { ProductPurchase } from '../../order/products/product-purchase';
import { AppButton } from '../../ui/button/app-button';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { RewardHeading } from '../reward-heading';

/**
 * Values of a present's `realization_channel`, as `isHadBy` compares them.
 */
const channel = { both: 0, online: 1, offline: 2 };

/** Width by height. */
const pictureRatio = 2;

/** One present, and how to get it: with an order, or at the counter. */
@Component({
  selector: 'app-profile-present-item-modal',
  imports: [AppButton, DatexPipe, RewardHeading, SheetFrame, VarTextPipe],
  templateUrl: './profile-present-item-modal.html',
  styleUrl: './profile-present-item-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilePresentItemModal {
  private readonly actions = inject(NavigationActionService);
  private readonly cart = inject(ShopCartService);
  private readonly catalogue = inject(CatalogueService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly images = inject(ImageService);
  private readonly nav = inject(NavService);
  private readonly order = inject(OrderService);
  private readonly platform = inject(PlatformService);
  private readonly presents = inject(PresentService);
  private readonly purchase = inject(ProductPurchase);
  private readonly texts = inject(VariablesStateService);
  protected readonly sheet = inject<SheetHandle<'ProfilePresentItemModal'>>(SheetHandle);

  readonly present = input.required<Present>();

  protected readonly view = signal<'present' | 'take' | 'cart'>('present');
  /** The product that was put into the cart for the present. */
  private readonly comparedProduct = signal<ShopProduct | undefined>(undefined);
  /** Why it can't be put there. */
  protected readonly failure = signal('');
  protected readonly adding = new BusyAction();

  protected readonly pictureRatio = pictureRatio;
  protected readonly picture = computed(() => {
    const { width } = this.platform;
    // The height follows from the screen's width: 390 wide gives 195 high.
    const size = { width, height: Math.round(width / pictureRatio), coefficient: 2 };
    return this.images.resizeCover({ url: this.present().images_url[0], ...size });
  });
  /**
   * An empty list has no first id, so it offers no addresses.
   */
  protected readonly isAddress = computed(() => !!this.present().physical_sale_point_ids[0]);
  protected readonly isOnlineRealization = computed(() => this.isHadBy(channel.online));
  protected readonly isOfflineRealization = computed(() => this.isHadBy(channel.offline));

  constructor() {
    reportVisit('profile-present-item-modal');
  }

  /**
   * The failure of a former attempt is cleared first. If no type of order is settled, the attempt
   * ends without a message and the view stays as it is.
   */
  protected addToCart() {
    return this.adding.run(async () => {
      this.failure.set('');
      if (!(await this.order.setupOrderType())) return;
      try {
        await this.addProduct(await this.catalogue.getProductFromProductId(this.present().id));
      } catch (error) {
        // Only the description that comes with the error is shown; without one the text stays
        // empty.
        this.failure.set((error as ApiError).error_description ?? '');
      }
    });
  }

  protected removeFromCart() {
    // Set only by a successful `addProduct`, so there is nothing to remove before that. The view
    // returns to the present in either case.
    const product = this.comparedProduct();
    if (product) this.cart.remove({ product });
    this.view.set('present');
  }

  protected async goToCart() {
    // Started without waiting, so the sheet closes without delay while the cart is being
    // calculated.
    void this.cart.remoteCalcCart();
    // The cart opens only if the sheet has really closed.
    if (await this.sheet.close(true)) this.actions.doAction({ action: 'cart', action_param: '' });
  }

  /** The page of the sale points shows only those where the present can be had. */
  protected async goToAddresses() {
    const { id, external_id, physical_sale_point_ids } = this.present();
    // Kept as one object because it is compared by identity further down: an equal set of places
    // stored by someone else is still a different object.
    const places = { id, external_id, physical_sale_point_ids };
    if (!(await this.sheet.close(true))) return;
    // Stored before the page opens, so that the limited choice is already there when it does.
    this.presents.setSalePointsForPresent(places);
    const hasOpened = await this.nav.salePointList();
    // Otherwise they would wait for whoever opens that page next. By now they may be those of another present.
    if (!hasOpened && this.presents.getSalePointsForPresent() === places)
      this.presents.cancelSalePointsForPresent();
  }

  private async addProduct(product: ShopProduct | undefined) {
    // Who has closed the sheet meanwhile no longer waits for it.
    if (this.destroyRef.destroyed) return;
    if (!product) return this.failure.set(this.texts.getVariable('shop.product.notFoundError'));
    // A product that wasn't added in the end leaves the sheet on the present, with no failure
    // shown.
    if (!(await this.purchase.addAsProposed({ product }))) return;
    // Remembered before the view changes, since `removeFromCart` relies on it from then on.
    this.comparedProduct.set(product);
    this.view.set('cart');
  }

  private isHadBy(way: number): boolean {
    // A present for both channels answers yes to either question: with 0 both are true, with 1
    // only the online one, with 2 only the offline one.
    return [channel.both, way].includes(this.present().realization_channel);
  }
}
