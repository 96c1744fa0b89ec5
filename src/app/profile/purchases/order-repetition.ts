import { DestroyRef, inject, signal } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { amountOf } from '../../core/formatting/hundredths';
import { NavService } from '../../core/navigation/nav-service';
import type { Id } from '../../core/records/common';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { OrderCartStateService } from '../../order/cart-state/order-cart-state-service';
import { ShopCartService } from '../../order/cart/shop-cart-service';

/** Keys of what the guest reads when the shop no longer has everything. */
interface RepetitionTexts {
  nothingLeft: string;
  someLeft: string;
}

/**
 * Puts an earlier order into the cart, in place of whatever lies there, and leads to the cart. Made in a screen's
 * fields. One order at a time; a guest who has gone on to something else meanwhile keeps their cart as it is.
 */
export class OrderRepetition {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly cart = inject(ShopCartService);
  private readonly nav = inject(NavService);
  private readonly orderCart = inject(OrderCartStateService);
  private readonly screen = inject(DestroyRef);
  private readonly texts = inject(VariablesStateService);

  /** The order that is being repeated: its button shows it. */
  readonly orderId = signal<Id | null>(null);

  constructor(private readonly keys: RepetitionTexts) {}

  async repeat(orderId: Id): Promise<void> {
    if (this.orderId() !== null) return;
    const isStillHere = this.nav.noteWhereabouts();
    const isWanted = () => !this.screen.destroyed && isStillHere();
    this.orderId.set(orderId);
    try {
      await this.fillCart(orderId, isWanted);
    } catch (error) {
      if (isWanted()) void this.alert.error(error);
    } finally {
      this.orderId.set(null);
    }
  }

  private async fillCart(order_id: Id, isWanted: () => boolean): Promise<void> {
    if (!(await this.isCartFree())) return;
    const { cart, skippedProducts } = await this.api.copyOrder({ order_id });
    if (!isWanted()) return;
    const lines = cart?.filter(({ product }) => product);
    if (!lines?.length) return void this.alert.error(this.texts.getVariable(this.keys.nothingLeft));

    this.cart.clearProducts();
    for (const { product, feature_id, count, modifiers } of lines) {
      const feature = product.features?.[feature_id];
      this.cart.add({ product, feature, count: amountOf(count) || undefined, modifiers });
    }
    void this.cart.remoteCalcCart();
    await this.nav.shopCart();
    if (skippedProducts?.length) void this.alert.error(this.texts.getVariable(this.keys.someLeft));
  }

  /** Nobody loses what they have chosen without being asked. */
  private async isCartFree(): Promise<boolean> {
    if (!this.orderCart.count) return true;
    const isSure = await this.alert.confirm({
      header: 'Заменить корзину этим заказом?',
      message: 'То, что в ней сейчас лежит, пропадёт.',
      noText: this.texts.getVariable('global.cancelLabel'),
      yesText: 'Заменить',
    });
    return !!isSure;
  }
}
