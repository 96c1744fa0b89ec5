import {
  afterNextRender,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  EnvironmentInjector,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { LibraryFunctionsService } from '../../core/formatting/library-functions-service';
import { NavService } from '../../core/navigation/nav-service';
import { ImageService } from '../../core/pictures/image-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { ProductRow } from '../../core/records/pages';
import { BusyAction } from '../../core/requests/guards';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { OrderCartStateService } from '../../order/cart-state/order-cart-state-service';
import { isKit } from '../../order/products/chosen-kit';
import { ProductPurchase } from '../../order/products/product-purchase';
import { withModifiersByName } from '../../order/products/shop-product';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { AppCounter } from '../../ui/counter/app-counter';
import { TilePicture } from '../../ui/pictures/tile-picture';
import { ShopBadgeComponent } from '../../ui/product/shop-badge-component';
import { TruncatePipe } from '../kits/truncate-pipe';
import { HighlightPipe } from '../search/highlight-pipe';
import { tileTexts } from './tile-texts';

const truncate = new TruncatePipe();
/** From this width on a tile is larger than on any phone. */
const wideScreen = 600;

/** A product in a list: what it looks like, what it costs, how many of it lie in the cart. */
@Component({
  selector: 'app-shop-product',
  imports: [AppCounter, HighlightPipe, ShopBadgeComponent, TilePicture, VarTextPipe],
  templateUrl: './shop-product-component.html',
  styleUrl: './shop-product-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    class: 'app-surface',
    '[class.column]': "viewType() === 'column'",
    '[class.row]': "viewType() === 'row'",
    '[class.unavailable]': '!isAvailable()',
    '[attr.data-location-qa]': 'isOwnRow() ? "catalog" : null',
    '[attr.data-block-qa]': 'isOwnRow() ? "product-in-one-row" : null',
  },
})
export class ShopProductComponent {
  /** Outlives the tile, which may be gone when its card is closed. */
  private readonly injector = inject(EnvironmentInjector);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly images = inject(ImageService);
  private readonly library = inject(LibraryFunctionsService);
  private readonly nav = inject(NavService);
  private readonly orderCart = inject(OrderCartStateService);
  private readonly platform = inject(PlatformService);
  private readonly purchase = inject(ProductPurchase);
  private readonly settings = inject(AppSettingsStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly wording = inject(VariablesStateService);
  private readonly tap = new BusyAction();
  private readonly price = viewChild<ElementRef<HTMLButtonElement>>('price');
  /** Takes the place of the price as soon as something lies in the cart. */
  private readonly counter = viewChild(AppCounter);

  readonly productRow = input.required<ProductRow>();
  /** "column": two products in a row. "row": each one has its own, with the picture at the left. */
  readonly viewType = input.required<'column' | 'row'>();
  readonly search = input('');
  /** The tile stands in the list of the whole menu. */
  readonly inSlider = input(false, { transform: booleanAttribute });
  /** Leaves room for a remark: some product of the list has one. */
  readonly withNotes = input(false);

  /** For tools that look at the page from outside. */
  protected readonly isOwnRow = computed(() => this.viewType() === 'row' && !this.inSlider());

  protected readonly noLimit = Infinity;
  protected readonly product = computed(() => this.productRow().product);
  protected readonly isAvailable = computed(() => this.purchase.isAvailable(this.product()));
  protected readonly isActive = computed(() => this.purchase.isActive(this.product()));
  /** The CSS of brands knows it by a class. In the list of the whole menu only the counter has it. */
  protected readonly isUnavailableTile = computed(() => !this.inSlider() && !this.isAvailable());

  private readonly entry = computed(() => this.orderCart.products[this.product().id]);
  protected readonly count = computed(() => this.entry()?.count ?? 0);
  protected readonly texts = computed(() =>
    tileTexts(
      this.product(),
      { count: this.count(), sum: this.sum() },
      {
        sign: this.wording.getVariable('global.currencySign'),
        kilogram: this.wording.getVariable('global.kilogram'),
      },
    ),
  );

  protected readonly name = computed(() => {
    const { name = '' } = this.productRow();
    if (this.inSlider()) return this.library.cutText(name, 30);
    return this.viewType() === 'column' ? truncate.transform(name, { limit: 27 }) : name;
  });
  protected readonly note = computed(() => {
    if (this.isActive()) return this.texts().unitPrice;
    const reason = this.viewType() === 'row' && this.product().error_message;
    return reason || this.wording.getVariable('shop.product.unAvailableMessage');
  });

  protected readonly isContainImageDisplay = computed(() => this.settings.isContainImageDisplayInCatalog);
  protected readonly picture = computed(() => {
    const side = this.platform.width < wideScreen ? 200 : 400;
    const url = this.product().image_url;
    return this.images.resizeCover({ url, width: side, height: side, coefficient: 2, format: 'png' });
  });

  /** A menu to read opens its products to everybody, orderable or not; only the list of the whole menu doesn't. */
  protected readonly canOpen = computed(() => {
    if (this.isMenuToRead()) return !this.inSlider();
    return this.isAvailable() && this.isActive();
  });
  protected readonly canBuy = computed(() => {
    const isPriceOnly = this.isMenuToRead() && (this.inSlider() || this.viewType() === 'column');
    return this.isAvailable() && this.isActive() && !isPriceOnly;
  });

  private readonly isMenuToRead = computed(() => this.shopSettings.hide_mobile_app_cart);

  /** Rows of the whole menu tell the price without what was added to the dish. */
  private readonly sum = computed(() => {
    if (this.inSlider() && this.viewType() === 'row') return this.count() * this.product().price;
    return this.entry()?.sum ?? 0;
  });

  protected openProductModal() {
    return this.tap.run(async () => {
      if (this.isMenuToRead() || (await this.purchase.mayOrder(this.productRow()))) await this.showProduct();
    });
  }

  protected onProductPriceClick() {
    const hadFocus = this.hasFocus();
    return this.tap.run(async () => {
      if (!(await this.purchase.mayOrder(this.productRow()))) return;
      if (this.purchase.hasChoices(this.product())) await this.showProduct();
      else this.purchase.addOne(this.product());
      if (hadFocus && this.count()) this.passFocusOn();
    });
  }

  protected addOneItemToCart() {
    this.purchase.addOne(this.product());
  }

  protected removeOneItemFromCart() {
    const hadFocus = this.hasFocus();
    this.purchase.removeOne(this.product());
    if (hadFocus && !this.count()) this.passFocusOn();
  }

  private hasFocus(): boolean {
    return this.host.contains(document.activeElement);
  }

  /** Whoever has pressed price or counter with a keyboard goes on from the one that is there now. */
  private passFocusOn() {
    const focus = () => (this.counter() ?? this.price()?.nativeElement)?.focus({ preventScroll: true });
    afterNextRender(focus, { injector: this.injector });
  }

  private showProduct() {
    const product = this.inSlider() ? withModifiersByName(this.product()) : this.product();
    const isCombo = isKit(product) && !this.inSlider();
    if (isCombo) return this.nav.openModal('ShopProductViewComboModal', { product });
    const look = { viewType: this.viewType(), hideProduct: !!product.is_hidden };
    return this.nav.openModal('ShopProductViewModal', { product, ...look });
  }
}
