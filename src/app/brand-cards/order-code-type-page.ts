/*
 * Offers three ways to pay and opens the code page with the choice. All three buttons end in
 * openCode, which joins one flag for the choice with settings handed in by whoever opened this
 * sheet. The sheet handle serves the close button alone, so choosing a way does not close the
 * sheet.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { reportVisit } from '../core/marketing/report-visit';
import { NavService } from '../core/navigation/nav-service';
import { SheetHandle } from '../core/sheets/sheet-handle';
import { VarTextPipe } from '../core/texts/var-text-pipe';
import { AppButton } from '../ui/button/app-button';
import { SafeHtmlPipe } from '../ui/html/safe-html-pipe';

/** Asks how the guest is going to pay at the counter, and shows the code for it. Stays open under the code. */
@Component({
  selector: 'app-order-code-type-page',
  imports: [AppButton, SafeHtmlPipe, VarTextPipe],
  template: `
    <main id="order-code-type-select-modal">
      <div [innerHTML]="'order-code-type-select.card-payment-message' | var_text | safeHtml"></div>
      <button type="button" id="order-code-type-select-modal-cash" (click)="codeCommon()">
        {{ 'order-code-type-select.button.code-common' | var_text }}
      </button>
      <button type="button" id="order-code-type-select-modal-card-payment" (click)="codeCardPayment()">
        {{ 'order-code-type-select.button.code-card-payment' | var_text }}
      </button>
      <button type="button" id="order-code-type-select-modal-physical-card-payment" (click)="codeCommon()">
        {{ 'order-code-type-select.code-physical-card-payment' | var_text }}
      </button>
      <footer>
        <button type="button" appButton quiet (click)="sheet.close()">
          {{ 'global.closeLabel' | var_text }}
        </button>
      </footer>
    </main>
  `,
  styles: `
    main {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-8);
      padding: var(--app-space-32) var(--app-space-16)
        calc(var(--app-space-12) + var(--ion-safe-area-bottom, 0px));
    }

    div {
      margin-bottom: var(--app-space-4);
      color: var(--app-muted-text-color);
      font-size: var(--app-text-small);
      text-align: center;
    }

    main > button {
      height: 45px;
      border-radius: 8px;
      background: var(--app-element-background-color);
      color: var(--app-element-text-color);
      font: inherit;

      &:active {
        background: var(--app-element-tapped-background-color);
      }
    }

    footer {
      margin-top: var(--app-space-8);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderCodeTypePage {
  private readonly nav = inject(NavService);
  /**
   * The type argument ties the handle to this page's name, which the injected class alone cannot
   * tell.
   */
  protected readonly sheet = inject<SheetHandle<'OrderCodeTypePage'>>(SheetHandle);

  /**
   * Handed on to the code page unchanged; without a value from the opener it stays false and hides
   * or disables nothing here.
   */
  readonly commonCodeEnabled = input(false);
  readonly cardPaymentEnabled = input(false);
  readonly cardPaymentSelected = input(false);
  /**
   * The two code types are numbers this page never interprets: it passes both on, whichever button
   * is tapped, and 0 stands when none was given.
   */
  readonly codeTypeCommon = input(0);
  readonly codeTypePayment = input(0);

  /**
   * Runs once for each opened sheet, so a visit is counted even if no way to pay is chosen. Inputs
   * are not set yet at this point, so nothing here may depend on them.
   */
  constructor() {
    reportVisit('order-code-type-modal');
  }

  /**
   * Serves two buttons, cash and physical card: both lead to the same code.
   */
  protected codeCommon() {
    return this.openCode(false);
  }

  /**
   * Differs from codeCommon in the flag alone.
   */
  protected codeCardPayment() {
    return this.openCode(true);
  }

  private openCode(cardPaymentSelected: boolean) {
    // The inputs are read at the moment of the tap, so the code page gets plain values and not
    // signals. The flag is the argument of this call, which lets a guest come back and choose
    // another way.
    return this.nav.openModal('OrderCodePage', {
      cardPaymentSelected,
      cardPaymentEnabled: this.cardPaymentEnabled(),
      commonCodeEnabled: this.commonCodeEnabled(),
      codeTypeCommon: this.codeTypeCommon(),
      codeTypePayment: this.codeTypePayment(),
    });
  }
}
