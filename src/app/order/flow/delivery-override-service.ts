import { inject, Injectable } from '@angular/core';
import { OrgService } from '../../core/brands/org-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import { type Id, isSameId } from '../../core/records/common';
import { BusyAction } from '../../core/requests/guards';
import { AuthService } from '../../core/session/auth-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { CartStateService } from '../cart-state/cart-state-service';
import { OrderReset } from '../params/order-reset';
import { findDeliveryOverrideType } from '../settings/delivery-override-type';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { OrderType } from '../../core/records/order-type';
import { OrderService } from './order-service';

/** Actions of the platform's buttons that lead into the catalogue. */
export const shopActions = ['shop', 'shop_group', 'shop_product'];

/**
 * Where guests don't choose an order type: it follows from the showcase of the button that they press.
 * A cart holds products of one type only.
 */
@Injectable({ providedIn: 'root' })
export class DeliveryOverrideService {
  private readonly authService = inject(AuthService);
  private readonly shopSettingsStore = inject(ShopSettingsStore);
  private readonly nav = inject(NavService);
  private readonly org = inject(OrgService);
  private readonly alertService = inject(AlertService);
  private readonly variablesStateService = inject(VariablesStateService);
  private readonly cartStateService = inject(CartStateService);
  private readonly order = inject(OrderService);
  private readonly reset = inject(OrderReset);
  /** The guest answers one question at a time: what is tapped twice asks once. */
  private readonly question = new BusyAction();

  /** Whether the pressed button may go on. One without a showcase decides nothing. */
  async findDeliveryType(
    showCaseId: Id | null,
    action: string | undefined,
    currentTypeCode: number,
  ): Promise<boolean> {
    const isNew = !!showCaseId && !isSameId(showCaseId, this.cartStateService.showCaseIdFromBtn);
    if (!this.org.rules.showcaseDecidesOrderType || !shopActions.includes(action ?? '') || !isNew)
      return true;
    return (await this.question.run(() => this.settleType(showCaseId, currentTypeCode))) ?? false;
  }

  private async settleType(showCaseId: Id, currentTypeCode: number): Promise<boolean> {
    if (!(await this.authService.suggestLoginIfUnlogged())) return false;

    const override = await this.typeOfShowCase(showCaseId);
    if (!override) return false;
    if (override.code !== currentTypeCode) {
      if (!(await this.cartResetHandler())) return false;
      this.cartStateService.setShowCaseIdFromBtn(showCaseId);
      this.order.setBrandIdByShowCaseId(showCaseId);
    }
    this.shopSettingsStore.setDeliveryType(override.deliveryType);
    const orderType = new OrderType(override.code, override.name);
    const isConfirmed = (await this.nav.openModal('OrderParamsModal', { isSmall: true, orderType })) === true;
    // The way into the catalogue asks about the same showcase once more.
    if (isConfirmed) this.cartStateService.setShowCaseIdFromBtn(showCaseId);
    return isConfirmed;
  }

  /** Whether the cart is free for products of another type: empty, or emptied for a new order. */
  async cartResetHandler(): Promise<boolean> {
    if (this.order.isCartEmpty()) return true;
    const answer = await this.alertService.askUser({
      header: this.text('order.deliveryOverride.cartResetWarning.header'),
      buttons: [
        { text: this.text('order.deliveryOverride.cartResetWarning.acceptLabel'), handlerValue: 'new' },
        {
          text: this.text('order.deliveryOverride.cartResetWarning.rejectLabel'),
          handlerValue: 'cancel',
          role: 'cancel',
        },
      ],
    });
    if (answer !== 'new') return false;
    this.reset.clear();
    return true;
  }

  private async typeOfShowCase(showCaseId: Id | null) {
    try {
      return findDeliveryOverrideType(this.shopSettingsStore.delivery_payment_groups, showCaseId);
    } catch (error) {
      await this.alertService.alert(this.text('global.errorLabel'), (error as Error).message);
      return undefined;
    }
  }

  private text(key: string): string {
    return this.variablesStateService.getVariable(key);
  }
}
