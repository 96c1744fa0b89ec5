import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { amountOf } from '../../core/formatting/hundredths';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { CartCalculation } from '../../order/cart/cart-calculation';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { refusesPromocode } from './promocode-messages';
import { RedeemField } from './redeem-field';

const answers = {
  applied: 'shop.cart.bonuses.promocodeAppliedLabel',
  unknown: 'shop.cart.bonuses.promocodeInvalidMessage',
  unfit: 'shop.cart.bonuses.promocodeInvalidByTermsMessage',
} as const;

/**
 * The promo code of the order, and what the platform says to it. Whoever changes a code that was sent takes it back at
 * once.
 */
@Component({
  selector: 'app-promocode-field',
  imports: [RedeemField, VarTextPipe],
  template: `
    <h2>{{ 'shop.cart.bonuses.promocodeTitle' | var_text }}</h2>
    <app-redeem-field
      [label]="'shop.cart.bonuses.promocodeTitle' | var_text"
      [placeholder]="'shop.cart.bonuses.inputPromocodePlaceholder' | var_text"
      [action]="'global.applyLabel' | var_text"
      [maxLength]="10"
      [text]="code()"
      [step]="step()"
      [look]="answer() && (answer() === 'applied' ? 'success' : 'invalid')"
      [message]="answer() ? (answers[answer()!] | var_text) : ''"
      (typed)="changePromocodeText($event)"
      (submitted)="editPromocode()"
      (withdrawn)="changePromocodeText('')"
    />
  `,
  styleUrl: './redeem-block.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromocodeField {
  private readonly cart = inject(ShopCartService);
  private readonly cartState = inject(CartStateService);
  private readonly calculation = inject(CartCalculation);

  protected readonly answers = answers;

  /** What the guest has typed and not sent. Nothing: the field shows the code of the order. */
  private readonly typed = signal<string | undefined>(undefined);
  protected readonly code = computed(() => this.typed() ?? this.cartState.promocode);

  /** The code that the last sums were calculated with: while newer ones are on their way, its answer stays. */
  private readonly calculatedCode = linkedSignal<{ isFinal: boolean; code: string }, string | undefined>({
    source: () => ({ isFinal: this.calculation.isSumFinal(), code: this.cartState.promocode }),
    computation: ({ isFinal, code }, previous) => (isFinal ? code : previous?.value),
  });

  protected readonly step = computed(() => {
    if (this.typed() !== undefined || !this.code()) return 'typing';
    return this.cartState.loading && this.calculatedCode() !== this.code() ? 'asked' : 'answered';
  });

  protected readonly answer = computed<keyof typeof answers | undefined>(() => {
    const { canOrder, errorMessages = [], warningMessages = [], discountTesmaro } = this.cartState.calcedCart;
    const isRefused = errorMessages.some(refusesPromocode);
    // Without a word of the platform nobody knows what the code is good for.
    const isJudged = canOrder !== undefined || isRefused;
    if (this.step() !== 'answered' || !isJudged) return undefined;
    if (warningMessages.length) return isRefused ? undefined : 'unfit';
    const hasBroughtDish = this.cart.rows().some(({ is_promotional }) => is_promotional);
    return !isRefused && (amountOf(discountTesmaro) || hasBroughtDish) ? 'applied' : 'unknown';
  });

  protected changePromocodeText(text: string) {
    this.typed.set(text);
    if (this.cartState.promocode) this.send('');
  }

  protected editPromocode() {
    const code = this.code().trim();
    this.typed.set(undefined);
    this.send(code);
  }

  private send(code: string) {
    this.cartState.setPromocode(code);
    void this.cart.remoteCalcCart();
  }
}
