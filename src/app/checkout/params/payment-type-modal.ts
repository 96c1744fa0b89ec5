/*
 * Offers the payment types as a list and stores the tapped one in the cart state, and per order
 * type for later orders. Code 200 takes a detour through a second modal where a card is selected,
 * and counts only if that modal answers true. The list is bound to a local signal that runs ahead
 * of the cart state, so a cancelled detour has to put the signal back.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal } from '@angular/core';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import type { PaymentTypeCode } from '../../core/records/shop-settings';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { PaymentTypesOnOffer } from '../../order/params/payment-types-on-offer';
import { OrderParamsPaymentsStateService } from '../../order/params/order-params-payments-state-service';
import { OrderTypeStateService } from '../../order/type/order-type-state-service';
import { AppButton } from '../../ui/button/app-button';
import { ChoiceList } from '../../ui/choice/choice-list';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { ChangeField } from './rows/change-field';

/** Asks how the guest pays. Who pays online goes on to the cards; without one, the former choice stays. */
@Component({
  selector: 'app-payment-type',
  imports: [AppButton, ChangeField, ChoiceList, SheetFrame, VarTextPipe],
  template: `
    <app-sheet-frame icon="coins" [heading]="'modal.paymentType.title' | var_text">
      <app-choice-list [options]="options()" [(chosen)]="chosen" (tapped)="changePaymentType($event)" />
      <app-change-field
        label="modal.paymentType.changeFromLabel"
        placeholder="modal.paymentType.changeFromPlaceholder"
      />
      <button footer type="button" appButton (click)="sheet.close()">
        {{ 'modal.paymentType.continueLabel' | var_text }}
      </button>
    </app-sheet-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaymentTypeModal {
  private readonly paymentTypes = inject(PaymentTypesOnOffer);
  private readonly lastPayments = inject(OrderParamsPaymentsStateService);
  private readonly nav = inject(NavService);
  private readonly types = inject(OrderTypeStateService);
  private readonly cartState = inject(CartStateService);
  protected readonly sheet = inject<SheetHandle<'ShopPaymentTypeModal'>>(SheetHandle);

  /**
   * Object.entries yields keys such as 100 and 200 in ascending order, whatever order they were
   * added in, and types them as plain strings, hence the cast.
   */
  protected readonly options = computed(() =>
    Object.entries(this.paymentTypes.correctPaymentTypes).map(([code, label]) => ({
      value: code as PaymentTypeCode | '',
      label,
    })),
  );

  /** What was tapped last, until it turns out that no card was chosen for it. */
  protected readonly chosen = linkedSignal<PaymentTypeCode | ''>(() => this.cartState.paymentType);

  constructor() {
    reportVisit('payment-type-modal');
  }

  protected async changePaymentType(code: PaymentTypeCode | '') {
    // The options may hold an empty code; tapping it stores nothing.
    if (!code) return;
    // Other types are stored at once and the sheet stays open, which leaves the guest time to fill
    // in the change field.
    if (code !== '200') return this.choose(code);
    // The comparison is strict: a modal dismissed with no result, or with anything but true,
    // counts as no card chosen.
    if ((await this.nav.openModal('AcquiringCardListModal', { selectMode: true })) === true) {
      this.choose(code);
      await this.sheet.close();
    } else {
      // The cart state has not changed here, so the linked signal would not reset by itself. With
      // 100 stored and 200 tapped, this brings the mark back to 100.
      this.chosen.set(this.cartState.paymentType);
    }
  }

  private choose(code: PaymentTypeCode) {
    const { type } = this.types;
    // Remembering needs an order type to file the code under; the cart state below takes the code
    // even without one.
    if (type) this.lastPayments.setNewPaymentType(type, code);
    this.cartState.setPaymentType(code, true);
  }
}
