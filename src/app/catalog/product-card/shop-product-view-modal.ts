import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  OnInit,
  untracked,
} from '@angular/core';
import { rounded } from '../../core/formatting/hundredths';
import { MetricaService } from '../../core/marketing/metrica-service';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import type { ModifierAmounts, ModifiersValue, ShopProduct } from '../../core/records/catalog';
import { BusyAction } from '../../core/requests/guards';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { entryKey } from '../../order/cart/cart-lines';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { OrderService } from '../../order/flow/order-service';
import { firstKit, isKit, isKitComplete, kitTotal } from '../../order/products/chosen-kit';
import { modifiersPrice } from '../../order/products/chosen-modifiers';
import { firstValue, isComplete, prepareModifiers } from '../../order/products/modifier-rules';
import { ModifiersStateService } from '../../order/products/modifiers-state-service';
import {
  amountInCart,
  countAfterTap,
  firstCount,
  portionsOf,
  stepOf,
} from '../../order/products/product-amounts';
import { ProductPurchase } from '../../order/products/product-purchase';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { AppButton } from '../../ui/button/app-button';
import { AppCounter } from '../../ui/counter/app-counter';
import { ShopBadgeComponent } from '../../ui/product/shop-badge-component';
import { ShopProductInfoComponent } from '../../ui/product/shop-product-info-component';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { ShopProductKitComponent } from '../kits/shop-product-kit-component';
import { ShopProductModifiersComponent } from '../modifiers/shop-product-modifiers-component';
import { RelatedRecommendationComponent } from './related-recommendation-component';

/** More of one dish nobody can count here. */
const most = 99;

/**
 * One dish, large: what it is, what is added to it, how many of it. Nothing reaches the cart before the button is
 * pressed. For a dish of a kit the sheet only asks what is added to it, and closes with the answer.
 */
@Component({
  selector: 'app-shop-product-view-modal',
  imports: [
    AppButton,
    AppCounter,
    RelatedRecommendationComponent,
    SheetFrame,
    ShopBadgeComponent,
    ShopProductInfoComponent,
    ShopProductKitComponent,
    ShopProductModifiersComponent,
    VarTextPipe,
  ],
  templateUrl: './shop-product-view-modal.html',
  styleUrl: './shop-product-view-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopProductViewModal implements OnInit {
  private readonly cart = inject(ShopCartService);
  private readonly metrica = inject(MetricaService);
  private readonly knownModifiers = inject(ModifiersStateService);
  private readonly nav = inject(NavService);
  private readonly orders = inject(OrderService);
  private readonly purchase = inject(ProductPurchase);
  private readonly settings = inject(ShopSettingsStore);
  private readonly sheet = inject<SheetHandle<'ShopProductViewModal' | 'RelatedProductModal'>>(SheetHandle);

  readonly product = input.required<ShopProduct>();
  readonly fromKit = input(false);
  /** What was added to the dish of a kit before. */
  readonly chosenModifiers = input<ModifiersValue | ModifierAmounts>();
  /** Opened outside the catalogue: who buys goes on in it. */
  readonly fromMainRecommendation = input(false);
  readonly viewType = input<'row' | 'column'>();
  readonly hideProduct = input(false);

  protected readonly most = most;
  protected readonly isRelated = this.sheet.id === 'RelatedProductModal';
  protected readonly toCart = new BusyAction();
  protected readonly isFixed = computed(() => !!this.product().is_promotional);
  protected readonly isOrderable = computed(() => this.purchase.isOrderable(this.product()));
  protected readonly isForOrdering = computed(() => !this.settings.hide_mobile_app_cart);

  private readonly key = computed(() => entryKey(this.product()));
  // The cart is asked once: what changes in it later must not undo what the guest chooses here.
  private readonly inCart = computed(() => {
    const key = this.key();
    return untracked(() => this.cart.countProduct(key));
  });
  private readonly complete = computed(() => {
    const product = this.product();
    return untracked(() => this.knownModifiers.complete(product));
  });

  protected readonly offered = computed(() => prepareModifiers(this.complete().modifiers));
  protected readonly modifiers = linkedSignal(() => {
    const key = this.key();
    const before = this.fromKit()
      ? this.chosenModifiers()
      : untracked(() => this.cart.getModifiersForProductId(key));
    return firstValue(this.offered(), before);
  });
  protected readonly kit = linkedSignal(() => {
    const key = this.key();
    return firstKit(
      this.product(),
      untracked(() => this.cart.getKitForProductId(key)),
    );
  });
  protected readonly count = linkedSignal(() => this.inCart() || firstCount(this.product()));

  protected readonly shownCount = computed(() => Math.min(this.count(), most));
  protected readonly amount = computed(() => amountInCart(this.product(), this.shownCount()));
  protected readonly step = computed(() => stepOf(this.product()));
  protected readonly isChosen = computed(
    () => isComplete(this.offered(), this.modifiers()) && isKitComplete(this.product(), this.kit()),
  );
  protected readonly price = computed(() => {
    const extras = modifiersPrice(this.modifiers(), this.complete().modifiers);
    return rounded(this.count() * (kitTotal(this.product(), this.kit()) + extras));
  });

  constructor() {
    reportVisit('shop-product-view-modal');
  }

  ngOnInit() {
    this.knownModifiers.remember(this.product());
    void this.metrica.openProductCard(this.key(), this.product().name);
  }

  protected setCount(count: number) {
    this.count.update((before) => countAfterTap(this.product(), before, count));
  }

  protected goToCart() {
    return this.toCart.run(async () => {
      if (!(await this.orders.setupOrderType(true))) return;
      this.changeCart();
      void this.cart.remoteCalcCart();
      if (this.fromMainRecommendation()) void this.nav.shopCategoryList();
      await this.sheet.close();
    });
  }

  protected closeModalForKit() {
    return this.sheet.close(this.modifiers());
  }

  private changeCart() {
    const product = this.complete();
    const choice = { product, modifiers: this.modifiers(), ...(isKit(product) && { kit: this.kit() }) };
    const difference = this.count() - this.inCart();
    for (const count of portionsOf(product, this.inCart(), difference)) {
      this.cart.handleAddItem({ ...choice, count });
    }
    portionsOf(product, this.inCart(), -difference).forEach(() => this.cart.remove({ product }));
    this.cart.handleUpdateMetrics(choice);
  }
}
