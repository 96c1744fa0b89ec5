/*
 * Fills two strips below the cart once for each visit, as soon as the sum is final. An effect
 * starts prepare, which takes the recommended blocks from the calculated cart, loads related
 * products for the rows, and publishes both in a single signal. Later calculations during the
 * visit don't replace the strips; they can only hide or show the recommended one. A tap on a
 * product adds it to the cart and has the cart calculated again.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
} from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import type { CartRecommendation } from '../../core/records/cart';
import type { Id } from '../../core/records/common';
import type { SliderBlock } from '../../core/records/main-page';
import { BusyAction, NewestWins, waitAtMost } from '../../core/requests/guards';
import { UnderWay } from '../../core/requests/under-way';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { CartCalculation } from '../../order/cart/cart-calculation';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { CatalogueService } from '../../order/products/catalogue-service';
import { ProductPurchase } from '../../order/products/product-purchase';
import { MainPageBlockImageSliderComponent } from '../../ui/blocks/image-slider/main-page-block-image-slider-component';

/** Not less: the second half of a double tap would add another dish. */
const patienceWithSum = 1_000;

interface RelatedProducts {
  title: string;
  block: SliderBlock;
}

/**
 * What else the guest might like: products that go well with those in the cart, and what the calculation of the cart
 * recommends. Both are chosen once for each visit to the page and come together, so that nothing moves below the guest's
 * finger.
 */
@Component({
  selector: 'app-cart-recommendations',
  imports: [MainPageBlockImageSliderComponent, VarTextPipe],
  template: `
    @if (recommended().related; as strip) {
      <section>
        <h2>{{ strip.title }}</h2>
        <main-page-block-image-slider
          [isFromCart]="true"
          [block]="strip.block"
          (putInCart)="putInCart($event)"
        />
      </section>
    }
    @if (isTesmaroRecommendation()) {
      <section>
        <h2>{{ 'showCartPage.addToOrderTitle' | var_text }}</h2>
        @for (block of recommended().blocks; track $index) {
          <main-page-block-image-slider
            [isFromCart]="!!block.cashbox_products?.length"
            [block]="block"
            (putInCart)="putInCart($event)"
          />
        }
      </section>
    }
  `,
  styles: `
    section {
      margin-top: var(--app-space-24);
    }

    h2 {
      margin: 0 0 var(--app-space-8);
      font-size: var(--app-text-title);
      font-weight: 700;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartRecommendations {
  private readonly api = inject(ApiService);
  private readonly cart = inject(ShopCartService);
  private readonly cartState = inject(CartStateService);
  private readonly catalogue = inject(CatalogueService);
  private readonly purchase = inject(ProductPurchase);
  private readonly calculation = inject(CartCalculation);
  private readonly underWay = inject(UnderWay);
  private readonly adding = new BusyAction();

  /** Counts how often the page has been shown. */
  readonly visit = input.required<number>();
  /**
   * Starts at 0, so a visit numbered 0 prepares nothing: the count has to begin above that.
   */
  private preparedVisit = 0;
  private readonly preparations = new NewestWins();

  /**
   * One object for both strips, so that they change in the same step. It also keeps the last
   * related products for a visit whose request fails.
   */
  protected readonly recommended = signal<{ related?: RelatedProducts; blocks: SliderBlock[] }>({
    blocks: [],
  });
  /** A calculation that has failed says nothing about them. */
  protected readonly isTesmaroRecommendation = computed(() => {
    // While canOrder is undefined the blocks of this visit stay. Once a calculation has succeeded,
    // its own blocks decide: with none, the section goes, though recommended still holds them.
    const { canOrder, blocks } = this.cartState.calcedCart;
    return this.recommended().blocks.length > 0 && (canOrder === undefined || !!blocks?.length);
  });

  constructor() {
    // Reads the visit and whether the sum is final, and so runs again when either changes. The
    // visit is marked before the loading starts, or the next final sum would start it again.
    // Untracked keeps the cart signals that prepare reads from becoming triggers as well.
    effect(() => {
      const visit = this.visit();
      if (visit === this.preparedVisit || !this.calculation.isSumFinal()) return;
      this.preparedVisit = visit;
      untracked(() => void this.prepare());
    });
  }

  protected putInCart({ productId, sliderId }: { productId: Id; sliderId: Id }) {
    // The action covers the recalculation too, up to patienceWithSum, and not just the adding. If
    // the product can't be had or isn't added, it ends early and the cart isn't calculated.
    return this.adding.run(async () => {
      const product = await this.underWay.until(this.catalogue.getProductForOrder(productId));
      if (!product) return;
      const origin = { whereAdded: 'recommend_slider', recommendSliderId: sliderId } as const;
      if (!(await this.purchase.addAsProposed({ product, ...origin }))) return;
      await waitAtMost(patienceWithSum, this.cart.remoteCalcCart(true));
    });
  }

  private async prepare() {
    const isNewest = this.preparations.start();
    // Taken before the first wait, so the blocks belong to the calculation that started this run,
    // even if the cart is calculated again while the related products load.
    const blocks = (this.cartState.calcedCart.blocks ?? []).map(toSlider);
    const related = await this.loadRelated();
    // If a newer visit has begun meanwhile, this result is dropped and can't overwrite the newer
    // one.
    if (isNewest()) this.recommended.set({ related, blocks });
  }

  /** Without an answer, those of the last visit. */
  private async loadRelated(): Promise<RelatedProducts | undefined> {
    const products_ids = this.cart.rows().map(({ product }) => product.id);
    try {
      // An empty cart sends no request and ends at the last return, as a reply without data does.
      const { data } = products_ids.length
        ? await this.api.relatedProductsRecommendation({ products_ids })
        : {};
      // A reply whose block has no slides is an answer, too: it removes the strip instead of
      // keeping the old one. The await inside the try matters: without it a failure in withNames
      // would escape the catch.
      if (data) return data.block?.slider_content?.length ? await this.withNames(data) : undefined;
    } catch (error) {
      console.warn('What goes well with the cart could not be loaded', error);
    }
    return this.recommended().related;
  }

  /** Slides may come without names. Of two for the same product the later one counts. */
  private async withNames({ title, block }: RelatedProducts): Promise<RelatedProducts | undefined> {
    // A Map keeps the place of a key's first entry but the value of its last. Slides for products
    // 7, 9, 7 become two: the later 7, then 9. Keys are strings because the names are looked up by
    // them.
    const slides = new Map((block.slider_content ?? []).map((slide) => [String(slide.action_params), slide]));
    // Without the names the strip is left out altogether. Otherwise the catalogue's name wins over
    // the slide's own, which remains for a product it doesn't list.
    const names = await this.catalogue.getNamesForOrder();
    if (!names) return undefined;
    const slider_content = [...slides].map(([id, slide]) => ({
      ...slide,
      name: names.get(id) ?? slide.name,
    }));
    return { title, block: { ...block, slider_content } };
  }
}

const side = 200;

function toSlider({
  id,
  slider_options,
  style,
  cashbox_products,
  slider_content,
}: CartRecommendation): SliderBlock {
  // Products are reshaped into slides that lead to the product and carry the id of their block as
  // parent. They take precedence below; an empty list falls back to the block's ready slides.
  const products = cashbox_products?.map((product) => ({
    file: product.images_url?.[0],
    name: product.name,
    action_code: 'shop_product',
    action_params: product.id,
    price: product.price,
    parent_slider_id: id,
  }));
  return {
    type: 'slider',
    slider_options,
    style,
    image_param: { width: side, height: side },
    cashbox_products,
    slider_content: products?.length ? products : slider_content,
  };
}
