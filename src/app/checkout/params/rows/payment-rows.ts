/*
 * Shows the chosen payment type in a pressable row and places the change field below it. For card
 * payments the row gets a second line: the card's title, dots while the cards are awaited, or the
 * text for another card. A press goes to OrderParamsChanges, and what it changes comes back
 * through the shared cart state.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { VarTextPipe } from '../../../core/texts/var-text-pipe';
import { CartStateService } from '../../../order/cart-state/cart-state-service';
import { AcquiringCardsStore } from '../../../order/customer/acquiring-cards-store';
import { CartStore } from '../../../order/params/cart-store';
import { AppRow } from '../../../ui/row/app-row';
import { OrderParamsAndPageService } from '../order-params-and-page-service';
import { OrderParamsChanges } from '../order-params-changes';
import { ChangeField } from './change-field';
import type { OrderRowTexts } from './order-row-texts';

/** How the guest pays: with which card, or with which note. */
@Component({
  selector: 'app-payment-rows',
  imports: [AppRow, ChangeField, VarTextPipe],
  template: `
    <button
      type="button"
      appRow
      stacked
      [label]="keys().paymentMethod | var_text"
      [value]="texts.getTypePaymentName(cartState.paymentType)"
      (click)="changes.changePaymentType()"
    >
      @if (cartStore.isCardPayment) {
        {{ cardTitle() || (cards.isAwaited() ? '…' : (keys().anotherCard | var_text)) }}
      }
    </button>
    <app-change-field [label]="keys().changeFrom" [placeholder]="keys().changePlaceholder" />
  `,
  styles: `
    :host {
      display: block;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentRows {
  protected readonly cards = inject(AcquiringCardsStore);
  protected readonly cartState = inject(CartStateService);
  protected readonly cartStore = inject(CartStore);
  protected readonly changes = inject(OrderParamsChanges);
  protected readonly texts = inject(OrderParamsAndPageService);

  /**
   * The change field receives its two keys untranslated, since it looks them up itself; the keys
   * for this row pass through var_text in the template.
   */
  readonly keys = input.required<OrderRowTexts>();

  /**
   * Follows the card id in the cart state. An empty title is what sends the template on to the
   * dots or the fallback text.
   */
  protected readonly cardTitle = computed(() => this.cards.getTitle(this.cartState.acquiringCardId));
}
