import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import { amountOf } from '../../core/formatting/hundredths';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { RedeemField } from './redeem-field';

/**
 * How many bonuses the guest spends on the order. What the field shows is what the platform is asked for: whoever
 * changes it takes the former amount back at once.
 */
@Component({
  selector: 'app-bonus-write-off',
  imports: [RedeemField, VarTextPipe],
  template: `
    @let title = org.rules.bonusSpendingTitle || ('shop.cart.bonuses.writeOffLabel' | var_text);
    <h2>{{ title }}</h2>
    <p>{{ 'shop.cart.bonuses.maxWriteOffLabel' | var_text }} {{ most() ?? '…' }}</p>
    <app-redeem-field
      digitsOnly
      [label]="title"
      [placeholder]="'shop.cart.bonuses.inputAmountPlaceholder' | var_text"
      [action]="'shop.cart.bonuses.withdrawLabel' | var_text"
      [maxLength]="6"
      [isFixed]="!isGuestsChoice()"
      [text]="bonuses()"
      [step]="step()"
      [look]="look()"
      [message]="look() === 'invalid' ? ('shop.cart.bonuses.changeAmountErrorMessage' | var_text) : ''"
      (typed)="changeWriteOffBonusText($event)"
      (submitted)="editBonuses()"
      (withdrawn)="changeWriteOffBonusText('')"
    />
  `,
  styleUrl: './redeem-block.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BonusWriteOff {
  private readonly cart = inject(ShopCartService);
  private readonly cartState = inject(CartStateService);
  private readonly settings = inject(ShopSettingsStore);
  protected readonly org = inject(OrgService);

  /** What the guest has typed and the platform hasn't been asked for. Nothing: the field shows what it was asked for. */
  private readonly typed = signal<string | undefined>(undefined);
  /** The guest wants what is typed. Until the platform allows as many, the amount waits in the field. */
  private readonly isSubmitted = signal(false);

  /** Elsewhere the platform takes as many as it can. */
  protected readonly isGuestsChoice = computed(() => this.settings.allow_change_write_off_bonus_amount);
  /** Nobody knows before the cart is calculated. Then it is at least what was written off. */
  protected readonly most = computed(() => {
    const { canOrder, maxWriteOffBonus, writeOffBonus } = this.cartState.calcedCart;
    return canOrder === undefined ? undefined : amountOf(maxWriteOffBonus ?? writeOffBonus);
  });
  protected readonly bonuses = computed(() => {
    const { writeOffBonus, calcedCart } = this.cartState;
    const amount = this.isGuestsChoice() ? writeOffBonus : amountOf(calcedCart.writeOffBonus);
    return this.typed() ?? (amount ? String(amount) : '');
  });
  protected readonly step = computed(() => {
    if (this.typed() === undefined) return this.bonuses() ? 'answered' : 'typing';
    if (!this.isSubmitted()) return 'typing';
    return this.most() === undefined ? 'asked' : 'answered';
  });
  protected readonly look = computed(() => {
    const most = this.most();
    const amount = Number(this.bonuses());
    if (this.step() !== 'answered' || most === undefined || !amount) return undefined;
    return amount > most ? 'invalid' : 'success';
  });

  constructor() {
    effect(() => {
      this.most();
      untracked(() => this.writeOffSubmitted());
    });
  }

  protected changeWriteOffBonusText(text: string) {
    this.typed.set(text);
    this.isSubmitted.set(false);
    if (this.cartState.writeOffBonus) this.writeOff(0);
  }

  protected editBonuses() {
    this.isSubmitted.set(true);
    this.writeOffSubmitted();
  }

  private writeOffSubmitted() {
    const amount = Number(this.typed());
    const most = this.most();
    if (!this.isSubmitted() || most === undefined || amount > most) return;
    this.isSubmitted.set(false);
    this.typed.set(undefined);
    this.writeOff(amount);
  }

  private writeOff(amount: number) {
    this.cartState.setWriteOffBonus(amount);
    void this.cart.remoteCalcCart();
  }
}
