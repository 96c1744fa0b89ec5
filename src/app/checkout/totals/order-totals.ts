/*
 * Turns the cart and its last calculation into a list of titled sums, from the number of positions
 * down to what is left to pay. The platform's figures go first; where it gave no purchase amount,
 * the dishes in the cart are summed up instead. The page decides on the titles, on whether charges
 * are listed and on whether complaints are marked. Two signals from outside govern the look: one
 * dims sums that aren't final, the other puts a spinner in the first row of the checkout.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { amountOf, rounded } from '../../core/formatting/hundredths';
import type { Amount } from '../../core/records/common';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { OrderCartStateService } from '../../order/cart-state/order-cart-state-service';
import { isService } from '../../order/cart/cart-lines';
import { CartCalculation } from '../../order/cart/cart-calculation';
import { OrderObstacles } from '../../order/cart/order-obstacles';
import { sumOfDishes } from '../../order/cart/cart-totals';

interface Sum {
  /**
   * Shown with a colon after it, so it must not bring its own. The template also tracks rows by
   * it.
   */
  title: string;
  value: string | number;
  /** The platform complains about the order. */
  isInvalid?: boolean;
}

/** The keys of the titles. Some of them end in a colon. */
const titles = {
  cart: {
    positions: 'shop.cart.total.positionsTitle',
    purchase: 'shop.cart.total.orderAmount',
    discount: 'shop.cart.total.discountTitle',
    bonuses: 'shop.cart.total.payByBonusesTitle',
    payment: 'shop.cart.total.totalAmount',
  },
  order: {
    positions: 'shop.order.totals.positionsLabel',
    purchase: 'shop.order.totals.sumTotalTitle',
    discount: 'shop.order.totals.discountTitle',
    bonuses: 'shop.order.totals.bonusesToWriteOffTitle',
    payment: 'shop.order.totals.totalPaymentAmount',
  },
};

/**
 * What the order comes to. Until it is calculated anew, the former sums keep their places and are seen not to count.
 * The checkout lists charges here, such as that for the delivery; the cart has rows of its own for them.
 */
@Component({
  selector: 'app-order-totals',
  imports: [IonSpinner],
  template: `
    <dl [class.waiting]="!isSumFinal()" [attr.aria-busy]="isAwaited()">
      @for (sum of sums(); track sum.title; let isFirst = $first) {
        <div>
          <dt>{{ sum.title }}:</dt>
          <dd [class.invalid]="sum.isInvalid">
            @if (isFirst && page() === 'order' && isAwaited()) {
              <ion-spinner name="crescent" aria-label="Считаем" />
            } @else {
              {{ sum.value }}
            }
          </dd>
        </div>
      }
    </dl>
  `,
  styles: `
    dl {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-8);
      margin: 0;
    }

    div {
      display: flex;
      align-items: baseline;
      justify-content: space-between;
      gap: var(--app-space-12);
    }

    dt {
      min-width: 0;
      overflow-wrap: break-word;
    }

    dd {
      flex: none;
      margin: 0;
      font-variant-numeric: tabular-nums;
      transition: opacity 0.15s;

      &.invalid {
        color: var(--app-danger-color);
      }
    }

    // Most answers come at once: no sum blinks for them.
    .waiting dd:not(:has(ion-spinner)) {
      opacity: 0.4;
      transition-delay: 0.3s;
    }

    ion-spinner {
      width: 1em;
      height: 1em;
      vertical-align: -0.125em;
    }

    div:last-child {
      font-size: var(--app-text-title);
      font-weight: 700;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderTotals {
  private readonly orderCart = inject(OrderCartStateService);
  private readonly texts = inject(VariablesStateService);
  private readonly cartState = inject(CartStateService);
  private readonly obstacles = inject(OrderObstacles);
  protected readonly isSumFinal = inject(CartCalculation).isSumFinal;

  /** Also while it isn't known yet where the order goes, or when: the guest sees why they can't order. */
  protected readonly isAwaited = computed(() => this.obstacles.has('calculating'));

  /**
   * Required, as the titles are looked up by it: its values are the two keys of titles.
   */
  readonly page = input.required<keyof typeof titles>();

  /**
   * The charges among the cart's products, whatever the page: the cart doesn't list them, but its
   * count of dishes has to leave them out.
   */
  private readonly services = computed(() =>
    Object.values(this.orderCart.products).filter(({ product }) => isService(product)),
  );

  /**
   * The order matters to the template: the first row is where the spinner goes, and the last one
   * is styled as the total.
   */
  protected readonly sums = computed<Sum[]>(() => {
    const calculated = this.cartState.calcedCart;
    const { discountTesmaro = 0, writeOffBonus = 0 } = calculated;
    const isCheckout = this.page() === 'order';
    // Marks the positions and the charges, at the checkout alone. The cart shows the same sums
    // unmarked.
    const isInvalid = isCheckout && !!calculated.errorMessages?.length;
    const services = isCheckout ? this.services() : [];
    // Discount and bonuses go through amountOf because '0.00' is a text and would pass for true.
    // The purchase and payment amounts use ?? instead, so that a 0 from the platform is shown as 0
    // and just a missing or null one is replaced. A charge without an amount of its own shows the
    // price of its product.
    return [
      { title: this.title('positions'), value: this.countOfDishes(), isInvalid },
      {
        title: this.title('purchase'),
        value: this.money(calculated.purchaseAmount ?? sumOfDishes(this.orderCart)),
      },
      ...(amountOf(discountTesmaro)
        ? [{ title: this.title('discount'), value: `-${this.money(discountTesmaro)}` }]
        : []),
      ...(amountOf(writeOffBonus) > 0
        ? [{ title: this.title('bonuses'), value: `-${this.money(writeOffBonus)}` }]
        : []),
      ...services.map(({ product, amount }) => ({
        title: product.name,
        value: this.money(amount ?? product.price),
        isInvalid,
      })),
      { title: this.title('payment'), value: this.money(calculated.paymentAmount ?? '…') },
    ];
  });

  /** Goods by weight count by their fractions. */
  private countOfDishes(): number {
    // Each charge counts as one in the cart's count. Rounding clears what fractions leave behind:
    // 1.2 of tea and a delivery make 2.2, and 2.2 - 1 gives 1.2000000000000002.
    return rounded(this.orderCart.count - this.services().length);
  }

  /**
   * Drops one colon at the end of the text, since the template adds its own: 'Итого:' would
   * otherwise read 'Итого::'.
   */
  private title(name: keyof (typeof titles)['cart']): string {
    return this.texts.getVariable(titles[this.page()][name]).replace(/:$/, '');
  }

  /**
   * Prints the amount as it came, be it a number, a text or the '…' of an unknown payment. The
   * no-break space keeps the currency sign on the same line.
   */
  private money(amount: Amount): string {
    return `${amount}\u00a0${this.texts.getVariable('global.currencySign')}`;
  }
}
