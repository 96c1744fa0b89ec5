import { ChangeDetectionStrategy, Component, computed, inject, OnDestroy } from '@angular/core';
import { NavService } from '../../core/navigation/nav-service';
import { ImageService } from '../../core/pictures/image-service';
import type { Brand } from '../../core/records/shop-settings';
import { BusyAction } from '../../core/requests/guards';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { OrderService } from '../../order/flow/order-service';
import { CartStore } from '../../order/params/cart-store';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { OrderTypeStateService } from '../../order/type/order-type-state-service';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { EmptyState } from '../../ui/empty/empty-state';
import { MessagesButtonComponent } from '../../ui/messages/messages-button-component';
import { PageFrame } from '../../ui/page/page-frame';
import { TilePicture } from '../../ui/pictures/tile-picture';

/** The brands of an organisation that has several, each with a catalogue of its own. A cart holds products of one. */
@Component({
  selector: 'app-brands-list',
  imports: [AppMetricaIdDirective, EmptyState, MessagesButtonComponent, PageFrame, TilePicture, VarTextPipe],
  template: `
    <app-page-frame
      start="main"
      menuItem="brands"
      location="brands-page"
      [heading]="'brands-list.header.title' | var_text"
    >
      <app-messages-button end appMetricaId="message-button-click" />
      <div class="brands">
        @for (brand of brands(); track brand.id) {
          <button
            type="button"
            class="app-surface"
            data-location-qa="brands-page"
            data-block-qa="brand-block"
            [attr.aria-label]="brand.name"
            (click)="choose(brand)"
          >
            @if (picture(brand); as address) {
              <img appTilePicture alt="" [src]="address" />
            }
          </button>
        } @empty {
          <app-empty-state icon="dinner" heading="Здесь пока ничего нет" text="Загляните сюда чуть позже" />
        }
      </div>
    </app-page-frame>
  `,
  styles: `
    .brands {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--app-space-12);
      padding: var(--app-space-8) var(--app-space-16) var(--app-space-16);
    }

    app-empty-state {
      grid-column: 1 / -1;
    }

    button {
      overflow: hidden;
      aspect-ratio: 1;
      padding: 0;

      &:active {
        opacity: 0.8;
      }
    }

    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrandsListPage implements OnDestroy {
  private readonly cart = inject(ShopCartService);
  private readonly cartStore = inject(CartStore);
  private readonly images = inject(ImageService);
  private readonly nav = inject(NavService);
  private readonly orders = inject(OrderService);
  private readonly orderType = inject(OrderTypeStateService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly settings = inject(ShopSettingsStore);

  private readonly question = new BusyAction();
  private hasLedOn = false;
  protected readonly brands = computed(() => this.settings.getBrandListByCity(this.place.cityId));

  /** Where there is nothing to choose, the page leads on by itself, and on the way back to the main page. */
  ionViewWillEnter() {
    const [brand, another] = this.brands();
    if (!brand || another) return;
    void (this.hasLedOn ? this.nav.main() : this.choose(brand));
    this.hasLedOn = true;
  }

  ngOnDestroy() {
    if (this.orders.isCartEmpty()) this.cartStore.setBrandId(null);
  }

  protected async choose(brand: Brand) {
    if (await this.question.run(() => this.settleCart(brand))) await this.nav.shopCategoryList();
  }

  protected picture({ img }: Brand): string | null {
    return this.images.resizeCover({ url: img, width: 100, height: 100, coefficient: 2 });
  }

  /** False when the guest would rather stay. */
  private async settleCart(brand: Brand): Promise<boolean> {
    if (this.startsAfresh() && this.orders.checkEmptyCart()) this.beginWith(brand);
    else if (String(brand.id) !== String(this.place.brandId)) {
      const answer = this.orders.checkEmptyCart() ? 'new' : await this.orders.suggestNewOrder();
      if (!answer) return false;
      if (answer === 'new') this.beginWith(brand);
    }
    return true;
  }

  /** There is no order yet that could go on: it has no brand, or nobody is known to deliver it. */
  private startsAfresh(): boolean {
    const { brandId, deliverySalePointId } = this.place;
    const { type } = this.orderType;
    return !brandId || (!!type && !type.isTakeAway && !deliverySalePointId);
  }

  private beginWith(brand: Brand) {
    this.cart.clear();
    this.cartStore.setBrandId(brand.id);
  }
}
