import { ChangeDetectionStrategy, Component, inject, input, OnInit, signal } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { ToastControllerService } from '../../core/dialogs/toast-controller-service';
import type { ShopProduct } from '../../core/records/catalog';
import type { Id } from '../../core/records/common';
import type { SliderBlock } from '../../core/records/main-page';
import { UnderWay } from '../../core/requests/under-way';
import { AuthService } from '../../core/session/auth-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { CatalogueService } from '../../order/products/catalogue-service';
import { ProductPurchase } from '../../order/products/product-purchase';
import { MainPageBlockImageSliderComponent } from '../../ui/blocks/image-slider/main-page-block-image-slider-component';

/** What goes well with a product, for a buyer. Without an answer there is nothing to see. */
@Component({
  selector: 'app-related-recommendation',
  imports: [MainPageBlockImageSliderComponent],
  template: `
    @if (recommended(); as strip) {
      <div class="related-recommendation">
        <h2 class="related-recommendation__title">{{ strip.title }}:</h2>
        <main-page-block-image-slider
          [isFromItemPage]="true"
          [block]="strip.block"
          (putInCart)="putInCart($event.productId)"
        />
      </div>
    }
  `,
  styles: `
    .related-recommendation__title {
      margin: var(--app-space-24) 0 0;
      font-size: var(--app-text-body);
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RelatedRecommendationComponent implements OnInit {
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);
  private readonly cart = inject(ShopCartService);
  private readonly catalogue = inject(CatalogueService);
  private readonly notices = inject(ToastControllerService);
  private readonly purchase = inject(ProductPurchase);
  private readonly texts = inject(VariablesStateService);
  private readonly underWay = inject(UnderWay);

  readonly product = input.required<ShopProduct>();

  protected readonly recommended = signal<{ title: string; block: SliderBlock } | undefined>(undefined);

  ngOnInit() {
    if (this.auth.isLogged()) void this.loadRecommendation();
  }

  /** Nothing else on the card shows that the other product is in the cart. */
  protected async putInCart(productId: Id) {
    const product = await this.underWay.until(this.catalogue.getProductForOrder(productId));
    if (!product || !(await this.purchase.addAsProposed({ product }, 'RelatedProductModal'))) return;
    void this.cart.remoteCalcCart(true);
    const added = this.texts.getVariable('modal.profilePresents.cartPresent.addToCartLabel');
    this.notices.showNotice(`${product.name} ${added}`);
  }

  private async loadRecommendation() {
    try {
      const { data } = await this.api.relatedProductsRecommendation({ products_ids: [this.product().id] });
      if (data?.block?.slider_content?.length) this.recommended.set(data);
    } catch (error) {
      console.warn('What goes well with a product could not be loaded', error);
    }
  }
}
