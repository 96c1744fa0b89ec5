/*
 * Draws the lines of the cart from its input, while the shared cart state decides whether the cart
 * counts as empty. A change of a counter travels up as an event, and the new amounts come back
 * down through the input. The buttons only navigate.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { NavService } from '../core/navigation/nav-service';
import { VarTextPipe } from '../core/texts/var-text-pipe';
import { OrderCartStateService } from '../order/cart-state/order-cart-state-service';
import type { CartItem } from '../order/cart/cart-item';
import { amountInCart } from '../order/products/product-amounts';
import { AppButton } from '../ui/button/app-button';
import { AppCounter } from '../ui/counter/app-counter';
import { EmptyState } from '../ui/empty/empty-state';
import { FriendsPrice } from './friends-price';

/**
 * What a guest at a table is about to order, and the way to the order or back to the menu. It changes nothing itself:
 * the page around it is told which line is to grow or to shrink.
 */
@Component({
  selector: 'app-registered-desk-cart',
  imports: [AppButton, AppCounter, EmptyState, FriendsPrice, VarTextPipe],
  template: `
    @if (isCartEmpty()) {
      <app-empty-state icon="bag" [heading]="'shop.cart.emptyTitle' | var_text" />
    }
    <ul class="app-surface">
      @for (item of items(); track $index) {
        <li>
          <span class="name">{{ item.product.name }}</span>
          <span class="buy">
            @if (item.product.amount ?? item.sum; as amount) {
              <app-friends-price
                [price]="amount"
                [title]="item.product.quantity_min ? ('waiter.cart.priceTitle' | var_text) : ''"
              />
            }
            <app-counter
              location="cart"
              [label]="item.product.name"
              [count]="item.count"
              [text]="amountInCart(item.product, item.count)"
              (countChange)="emitCalculate(item, $event > item.count ? 'add' : 'remove')"
            />
          </span>
        </li>
      }
    </ul>

    <div class="buttons">
      @if (!isCartEmpty()) {
        <button type="button" appButton (click)="nav.shopOrder()">
          <i class="app-icon-cocktail" aria-hidden="true"></i>&nbsp;{{
            'waiter.cart.placeOrderLabel' | var_text
          }}
        </button>
      }
      <button type="button" appButton [quiet]="!isCartEmpty()" (click)="nav.shop()">
        <i class="app-icon-dinner" aria-hidden="true"></i>&nbsp;{{ 'waiter.cart.addToOrderLabel' | var_text }}
      </button>
    </div>
  `,
  styleUrl: './table-list.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegisteredDeskCartComponent {
  /**
   * Used for its count alone; the lines themselves come from the page.
   */
  private readonly orderCart = inject(OrderCartStateService);
  protected readonly nav = inject(NavService);

  /**
   * The price of a line is the product's amount, or the line's sum where that is null or
   * undefined. An amount of 0 does not fall back to the sum, and as it is falsy the price is then
   * left out.
   */
  readonly items = input.required<CartItem[]>();
  /**
   * Carries a direction and no number, so whoever listens works out the new count.
   */
  readonly calculateItem = output<{ product: CartItem; action: 'add' | 'remove' }>();

  /**
   * A template reaches only members of its class, so the imported function needs this field.
   */
  protected readonly amountInCart = amountInCart;
  /**
   * Decides on the empty picture, the order button and how quiet the menu button looks. It looks
   * at the cart state and not at the items, so the two have to be kept in step by the page. A
   * computed value is refreshed only through signals read inside it.
   */
  protected readonly isCartEmpty = computed(() => !this.orderCart.count);

  /**
   * The template compares the counter's new value with the line's count: from 2 to 3 is "add",
   * from 2 to 1 is "remove".
   */
  protected emitCalculate(product: CartItem, action: 'add' | 'remove') {
    this.calculateItem.emit({ product, action });
  }
}
