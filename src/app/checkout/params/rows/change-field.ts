/*
 * Takes the sum the guest will pay with and keeps it in the cart state as changeFrom. Typed text
 * is reduced to digits, written back to the input and then stored, so the field and the state
 * follow each other. The parent supplies the label and placeholder as text keys, which the
 * template translates.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { LibraryFunctionsService } from '../../../core/formatting/library-functions-service';
import { digitsOf } from '../../../core/phone/phone-mask';
import { VarTextPipe } from '../../../core/texts/var-text-pipe';
import { CartStateService } from '../../../order/cart-state/cart-state-service';
import { ShopSettingsStore } from '../../../order/settings/shop-settings-store';
import { CartStore } from '../../../order/params/cart-store';
import { PaymentTypesOnOffer } from '../../../order/params/payment-types-on-offer';

/**
 * Counts digits after cleaning, so spaces and currency signs in the typed text use up none of the
 * ten.
 */
const maxDigits = 10;

/** Asks who pays cash for the note that needs change. It is there only while that is a question. */
@Component({
  selector: 'app-change-field',
  imports: [VarTextPipe],
  template: `
    @if (isShown()) {
      <label>
        {{ label() | var_text }}
        <input
          #field
          type="text"
          inputmode="numeric"
          autocomplete="off"
          [placeholder]="placeholder() | var_text"
          [value]="cartState.changeFrom || ''"
          (input)="take(field)"
        />
      </label>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    label {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 0 var(--app-space-12);
      min-height: 52px;
      border-bottom: 1px solid var(--app-line-color);
    }

    input {
      flex: 1 1 8em;
      min-width: 0;
      min-height: var(--app-touch-size);
      padding: 0;
      border: 0;
      background: none;
      color: inherit;
      font: inherit;
      text-align: end;
      outline: none;

      &::placeholder {
        color: var(--app-surface-muted-color);
        opacity: 1;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeField {
  private readonly cartStore = inject(CartStore);
  private readonly paymentTypes = inject(PaymentTypesOnOffer);
  private readonly library = inject(LibraryFunctionsService);
  private readonly settings = inject(ShopSettingsStore);
  protected readonly cartState = inject(CartStateService);

  /** Keys of texts. */
  readonly label = input.required<string>();
  readonly placeholder = input.required<string>();

  /**
   * Three conditions must hold together: cash is chosen, the shop allows change to be set, and
   * code 100 is on offer. The last one tests for the key alone, so an empty label would still
   * count.
   */
  protected readonly isShown = computed(
    () =>
      this.cartStore.isCashPayment &&
      this.settings.allow_set_change &&
      '100' in this.paymentTypes.correctPaymentTypes,
  );

  protected take(field: HTMLInputElement) {
    const digits = digitsOf(field.value);
    // Written to the element directly, because the value binding touches it only when the stored
    // value changes. After "12", typing "12a" leaves 12 in the state, and the letter would
    // otherwise stay visible.
    field.value = digits.slice(0, maxDigits);
    // The helper gets the uncut digits and the limit, and does its own cutting. What it returns
    // may be a number, as 500 for "500", or a string, as for more than ten digits or an empty
    // field.
    this.cartState.setChangeFrom(this.library.cutInputValue(digits, maxDigits));
  }
}
