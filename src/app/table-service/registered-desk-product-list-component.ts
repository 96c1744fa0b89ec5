/*
 * Lists products with a price and a plus button. A tap prepares the row, tries to add the product
 * as it is, and only after success has the cart calculated and a pop-up confirm it. The button is
 * disabled for products that can't be ordered.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { add } from 'ionicons/icons';
import { rounded } from '../core/formatting/hundredths';
import { NavService } from '../core/navigation/nav-service';
import type { ShopProduct } from '../core/records/catalog';
import type { ProductRow } from '../core/records/pages';
import { VarTextPipe } from '../core/texts/var-text-pipe';
import { ShopCartService } from '../order/cart/shop-cart-service';
import { OrderService } from '../order/flow/order-service';
import { ProductPurchase } from '../order/products/product-purchase';
import { FriendsPrice } from './friends-price';

/** The dishes of a category for a guest at a table: one tap puts one of them into the cart. */
@Component({
  selector: 'app-registered-desk-product-list',
  imports: [FriendsPrice, IonIcon, VarTextPipe],
  template: `
    <ul class="app-surface">
      @for (row of productList(); track row.product.id) {
        <li>
          <span class="name">{{ row.product.name }}</span>
          <span class="buy">
            @if (row.product.price) {
              <app-friends-price
                [price]="leastPrice(row.product)"
                [title]="row.product.quantity_min ? ('shop.productList.regDesk.priceTitle' | var_text) : ''"
              />
            }
            <button
              type="button"
              class="add"
              [attr.aria-label]="('waiter.cart.addToOrderLabel' | var_text) + ': ' + row.product.name"
              [disabled]="!purchase.isOrderable(row.product)"
              (click)="addToCart(row)"
            >
              <ion-icon aria-hidden="true" [icon]="icon" />
            </button>
          </span>
        </li>
      }
    </ul>
  `,
  styleUrl: './table-list.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegisteredDeskProductListComponent {
  private readonly cart = inject(ShopCartService);
  private readonly nav = inject(NavService);
  private readonly orders = inject(OrderService);
  /**
   * Open to the template, which asks it for each row whether the button may be pressed.
   */
  protected readonly purchase = inject(ProductPurchase);

  /**
   * Rows are tracked by the product's id, so an id should occur only once in the list.
   */
  readonly productList = input.required<ProductRow[]>();

  /**
   * The template can't see the imported drawing, hence the field.
   */
  protected readonly icon = add;

  /** Of what one tap orders: goods by weight have a least amount. */
  protected leastPrice({ price, quantity_min }: ShopProduct): number {
    // At a price of 250 and a least amount of 0.3 this shows 75. A least amount that is missing or
    // 0 counts as one whole piece. The template asks only for products with a price other than 0.
    return rounded(price * (quantity_min || 1));
  }

  /** A dish that can't be cooked without a choice of the guest opens its card. */
  protected async addToCart(row: ProductRow) {
    const { product } = row;
    // Has to be finished before the product is added, hence the await.
    await this.orders.prepareCartData(row);
    // Without a truthy answer nothing was added here, so there is neither a calculation nor a
    // confirmation.
    if (!(await this.purchase.addAsProposed({ product }))) return;
    // Not awaited: the confirmation opens without waiting for the calculation.
    void this.cart.remoteCalcCart();
    // This pop-up has no title of its own and shows the product's name in its place.
    await this.nav.openModal('RegDeskAddToCart', { productName: product.name });
  }
}
