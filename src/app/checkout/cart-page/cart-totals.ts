/*
 * Builds the list of sums from the calculated cart, with the cart's own count and sum standing in
 * where possible. Everything is one computed signal, so a new calculation or a change in the cart
 * rewrites the list by itself.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { OrderCartStateService } from '../../order/cart-state/order-cart-state-service';
import { type Sum, SumList } from '../totals/sum-list';

/** What the cart comes to, as the platform has counted it. */
@Component({
  selector: 'app-cart-totals',
  imports: [SumList],
  template: '<app-sum-list [sums]="sums()" [isCalculating]="cartState.loading" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CartTotals {
  private readonly orderCart = inject(OrderCartStateService);
  private readonly texts = inject(VariablesStateService);
  protected readonly cartState = inject(CartStateService);

  /** How many of the cart's entries are charges and no goods. */
  readonly services = input.required<number>();

  protected readonly sums = computed<Sum[]>(() => {
    const { purchaseAmount, paymentAmount, discountTesmaro, writeOffBonus } = this.cartState.calcedCart;
    // The no-break space keeps amount and currency on one line. The amount is written as it comes,
    // without rounding.
    const money = (amount: number | string) =>
      `${amount}\u00a0${this.texts.getVariable('global.currencySign')}`;
    const title = (name: string) => this.texts.getVariable(`shop.cart.total.${name}`);
    // Charges aren't positions: a count of 4 with one delivery shows 3. Discount and bonuses
    // appear only if they aren't zero, and as negative amounts, so 30 reads -30. The order amount
    // can fall back to the cart's own sum, but the total can't and shows an ellipsis until it is
    // calculated; a total of 0 is shown as 0.
    return [
      { title: title('positionsTitle'), value: this.orderCart.count - this.services() },
      { title: title('orderAmount'), value: money(purchaseAmount ?? this.orderCart.sum) },
      ...(discountTesmaro ? [{ title: title('discountTitle'), value: money(-discountTesmaro) }] : []),
      ...(writeOffBonus ? [{ title: title('payByBonusesTitle'), value: money(-writeOffBonus) }] : []),
      { title: title('totalAmount'), value: money(paymentAmount ?? '…') },
    ];
  });
}
