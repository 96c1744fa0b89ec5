/*
 * Renders the sums of the order as a list, taking each figure from the latest calculation and, for
 * some, from the cart when the calculation has none. Two independent signs tell the guest how far
 * to rely on them: values are dimmed until the sum is final, and the positions and services turn
 * red when the calculation reports errors. Services are ordinary entries of the cart, so they are
 * picked out once, listed by name in rows of their own and taken off the number of positions. The
 * component only reads; it never starts a calculation.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { OrderCartStateService } from '../../order/cart-state/order-cart-state-service';
import { isService } from '../../order/cart/cart-lines';
import { CartReadiness } from '../../order/cart/cart-readiness';

/** What the order comes to. Until it is calculated anew, the former sums keep their places and are seen not to count. */
@Component({
  selector: 'app-order-totals',
  imports: [IonSpinner, VarTextPipe],
  template: `
    <dl [class.waiting]="!isSumFinal()" [attr.aria-busy]="cartState.loading">
      <div>
        <dt>{{ 'shop.order.totals.positionsLabel' | var_text }}:</dt>
        <dd [class.invalid]="hasErrors()">
          @if (cartState.loading) {
            <ion-spinner name="crescent" aria-label="Считаем" />
          } @else {
            {{ positions() }}
          }
        </dd>
      </div>
      <div>
        <dt>{{ 'shop.order.totals.sumTotalTitle' | var_text }}:</dt>
        <dd>
          {{ calculated().purchaseAmount ?? orderCart.sum }}&nbsp;{{ 'global.currencySign' | var_text }}
        </dd>
      </div>
      @if (calculated().discountTesmaro; as discount) {
        <div>
          <dt>{{ 'shop.order.totals.discountTitle' | var_text }}:</dt>
          <dd>-{{ discount }}&nbsp;{{ 'global.currencySign' | var_text }}</dd>
        </div>
      }
      @if (writeOff() > 0) {
        <div>
          <dt>{{ 'shop.order.totals.bonusesToWriteOffTitle' | var_text }}:</dt>
          <dd>-{{ writeOff() }}&nbsp;{{ 'global.currencySign' | var_text }}</dd>
        </div>
      }
      @for (service of services(); track service.product.id) {
        <div>
          <dt>{{ service.product.name }}:</dt>
          <dd [class.invalid]="hasErrors()">
            {{ service.amount ?? service.product.amount ?? service.product.price }}&nbsp;{{
              'global.currencySign' | var_text
            }}
          </dd>
        </div>
      }
      <div class="total">
        <dt>{{ 'shop.order.totals.totalPaymentAmount' | var_text }}:</dt>
        <dd>{{ calculated().paymentAmount ?? '…' }}&nbsp;{{ 'global.currencySign' | var_text }}</dd>
      </div>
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

    .waiting dd:not(:has(ion-spinner)) {
      opacity: 0.4;
    }

    ion-spinner {
      width: 1em;
      height: 1em;
      vertical-align: -0.125em;
    }

    .total {
      font-size: var(--app-text-title);
      font-weight: 700;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderTotals {
  protected readonly cartState = inject(CartStateService);
  protected readonly orderCart = inject(OrderCartStateService);
  /**
   * Taken off its service, this is called by the template on the component, so it must stay a
   * signal or a function that needs no service as its this.
   */
  protected readonly isSumFinal = inject(CartReadiness).isSumFinal;

  /**
   * The calculation may lack single sums. The template then shows the cart's own sum for the
   * purchase, but only an ellipsis for the payment, because the cart alone can't tell what is
   * finally to be paid. A calculated 0 is a real value and is shown as 0.
   */
  protected readonly calculated = computed(() => this.cartState.calcedCart);
  /**
   * An absent list and an empty one both mean no errors.
   */
  protected readonly hasErrors = computed(() => !!this.calculated().errorMessages?.length);
  /**
   * A missing write-off becomes 0, and the template leaves its row out unless the value is above
   * 0.
   */
  protected readonly writeOff = computed(() => this.calculated().writeOffBonus ?? 0);
  /** The delivery itself, for example. */
  protected readonly services = computed(() =>
    Object.values(this.orderCart.products).filter(({ product }) => isService(product)),
  );
  /**
   * Each service entry takes off one, whatever it costs: a count of 5 with one delivery among the
   * products gives 4 positions.
   */
  protected readonly positions = computed(() => this.orderCart.count - this.services().length);
}
