import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  effect,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { cartOutline } from 'ionicons/icons';
import { amountOf, rounded } from '../../core/formatting/hundredths';
import { NavService } from '../../core/navigation/nav-service';
import { KeyboardService } from '../../core/platform/keyboard-service';
import { BusyAction } from '../../core/requests/guards';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { OrderCartStateService } from '../../order/cart-state/order-cart-state-service';
import { sumOfDishes } from '../../order/cart/cart-totals';
import { OrderService } from '../../order/flow/order-service';
import { CartStore } from '../../order/params/cart-store';
import { MobileOrderService } from '../../order/table/mobile-order-service';

const stepMs = 100;
const steps = 10;

/**
 * The way to the cart, over the catalogue: `<app-shop-cart-button slot="fixed" />`. It counts up and down to each new sum
 * of the cart, and is away while there is none.
 */
@Component({
  selector: 'app-shop-cart-button',
  imports: [IonIcon, VarTextPipe],
  template: `
    @if (displaySum()) {
      <button type="button" data-action="place-order" (click)="goToCart()">
        <ion-icon aria-hidden="true" [icon]="icon" />
        <span class="label">{{ 'shop.cart.checkoutLabel' | var_text }}</span>
        <b
          >{{ displaySum() }}&nbsp;<span class="ruble-visible">{{
            'global.currencySign' | var_text
          }}</span></b
        >
      </button>
    }
  `,
  styleUrl: './shop-cart-button-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '[class.container-bottom]': 'keyboard.isShowing()' },
})
export class ShopCartButtonComponent {
  private readonly cart = inject(CartStore);
  private readonly cartState = inject(CartStateService);
  private readonly nav = inject(NavService);
  private readonly orderCart = inject(OrderCartStateService);
  private readonly orders = inject(OrderService);
  private readonly tables = inject(MobileOrderService);
  private readonly tap = new BusyAction();
  private timer?: ReturnType<typeof setInterval>;
  protected readonly keyboard = inject(KeyboardService);
  protected readonly icon = cartOutline;

  /** What the platform has counted last; until it has, the phone's own sum. */
  private readonly sum = computed(() => {
    const { purchaseAmount, paymentAmount } = this.cartState.calcedCart ?? {};
    const sum = amountOf(purchaseAmount) || amountOf(paymentAmount) || sumOfDishes(this.orderCart);
    return this.orderCart.sum && rounded(sum);
  });

  protected readonly displaySum = signal(untracked(this.sum));

  constructor() {
    effect(() => {
      const sum = this.sum();
      untracked(() => this.countTo(sum));
    });
    inject(DestroyRef).onDestroy(() => clearInterval(this.timer));
  }

  protected goToCart() {
    return this.tap.run(async () => {
      if (!(await this.tables.isAllowToPay())) return;
      if (this.cart.isAddressEmpty && (await this.orders.setupOrderType())) await this.orders.setupAddress();
      if (!this.cart.isAddressEmpty) await this.nav.shopCart();
    });
  }

  private countTo(sum: number) {
    clearInterval(this.timer);
    const difference = Math.round(sum - this.displaySum());
    if (!difference) return this.displaySum.set(sum);

    const step = Math.sign(difference) * Math.max(1, Math.abs(difference) / steps);
    this.timer = setInterval(() => {
      const next = Math.round(this.displaySum() + step);
      const isThere = step > 0 ? next >= sum : next <= sum;
      this.displaySum.set(isThere ? sum : next);
      if (isThere) clearInterval(this.timer);
    }, stepMs);
  }
}
