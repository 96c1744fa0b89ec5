import { computed, Directive, inject, input } from '@angular/core';
import { OrgService } from '../core/brands/org-service';
import { NavService } from '../core/navigation/nav-service';
import type { PageData } from '../core/page-data/page-data';
import type { BalanceBlock, BalanceBlockParams, MainPageContent } from '../core/records/main-page';
import { AuthService } from '../core/session/auth-service';
import { AppSettingsStateService } from '../core/settings/app-settings-state-service';
import { InlineCssComponentBase } from '../core/styling/inline-css-component-base';

/** What every balance card shows, and where its taps lead. */
@Directive()
export abstract class BalanceBlockBase extends InlineCssComponentBase {
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly auth = inject(AuthService);
  private readonly nav = inject(NavService);
  private readonly org = inject(OrgService);

  readonly block = input.required<BalanceBlock>();
  readonly data = input.required<PageData<MainPageContent>>();

  protected readonly content = computed(() => this.data().content());
  protected readonly params = computed<BalanceBlockParams>(() => this.block().params ?? {});

  /**
   * The page is loaded anew however the sheet was closed, and nobody waits for it. When that fails, it stays as it was,
   * and a buyer who still sees the card of a guest isn't asked to log in again.
   */
  async login(): Promise<boolean> {
    const isLoggedIn = this.auth.isLogged() || (await this.nav.openModal('LoginPage')) === true;
    this.data()
      .reload()
      .catch((error: unknown) => console.warn('The card could not be refreshed', error));
    return isLoggedIn;
  }

  profile() {
    return this.nav.profileView();
  }

  purchases() {
    return this.nav.purchaseList();
  }

  /** What the bonuses of promotions buy. */
  depositCatalogue() {
    return this.nav.shopProductList(this.org.rules.depositCategory);
  }

  /** The buyer's code for the counter, or what the brand shows in its place. A guest has none before the login. */
  async showPaymentCode(cardPaymentSelected = false): Promise<unknown> {
    if (!this.auth.isLogged() && !(await this.login())) return undefined;
    const { balance_generate_code = false, balance_card_payment_code = false } = this.params();
    const codes = {
      commonCodeEnabled: balance_generate_code,
      cardPaymentEnabled: balance_card_payment_code,
      cardPaymentSelected,
      codeTypeCommon: this.appSettings.common_code_type,
      codeTypePayment: this.appSettings.card_payment_code_type,
    };
    const { buyerCodeOpens } = this.org.rules;
    return buyerCodeOpens === 'profile' ? this.profile() : this.nav.openModal(buyerCodeOpens, codes);
  }
}
