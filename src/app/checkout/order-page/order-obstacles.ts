/*
 * Derives two separate answers from the cart, the place, the time and the latest calculation: a
 * list of messages to show, and a yes or no for ordering. They share the check for unsold products
 * and the calculation's own errors, but they aren't opposites. A message may stand while ordering
 * is possible, and ordering may be refused without a message from here. The class keeps no state
 * of its own and works everything out from the injected services.
 */
import { computed, inject, Injectable } from '@angular/core';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { OrderCartStateService } from '../../order/cart-state/order-cart-state-service';
import { CartReadiness } from '../../order/cart/cart-readiness';
import { OrderService } from '../../order/flow/order-service';
import { CartStore } from '../../order/params/cart-store';
import { PaymentTypesOnOffer } from '../../order/params/payment-types-on-offer';
import { OrderStateService } from '../../order/table/order-state-service';
import { ShownOrderTimeService } from '../../order/time/shown-order-time-service';
import { OrderParamsChanges } from '../params/order-params-changes';

/** What still stands between the guest and the order, in words and for the button. */
@Injectable({ providedIn: 'root' })
export class OrderObstacles {
  private readonly cart = inject(OrderCartStateService);
  private readonly cartState = inject(CartStateService);
  private readonly cartStore = inject(CartStore);
  private readonly changes = inject(OrderParamsChanges);
  private readonly order = inject(OrderService);
  private readonly paymentTypes = inject(PaymentTypesOnOffer);
  private readonly readiness = inject(CartReadiness);
  private readonly shownTime = inject(ShownOrderTimeService);
  private readonly table = inject(OrderStateService);
  private readonly texts = inject(VariablesStateService);

  /**
   * While the place is being changed its message is held back, though canOrder still refuses.
   */
  private readonly isPlaceMissing = computed(
    () => this.cartStore.isAddressEmpty && !this.changes.isChangingPlace(),
  );
  /** At a table nobody asks for it. */
  private readonly isNameMissing = computed(
    () => !this.table.getIsMobileOrderActive() && this.changes.isNameMissing(),
  );
  private readonly isSomethingNotSold = computed(() => {
    const entries = Object.values(this.cart.products);
    // Only an explicit false counts, so a product without the flag passes. This comes before the
    // check of the place because it needs no place to be true.
    if (entries.some(({ product }) => product.is_active === false)) return true;
    // Without a place nobody can say what is sold there.
    if (this.cartStore.isAddressEmpty) return false;
    // Either exclusion is enough, and a single such entry holds up the whole cart.
    return entries.some(
      (entry) => this.order.isExcludedInDelivery(entry) || this.order.isExcludedInTakeAway(entry),
    );
  });

  /** A name that isn't complete is told, but doesn't stop the order. */
  readonly errors = computed(() => [
    ...(this.isNameMissing() ? [this.text('invalidNameMessage')] : []),
    ...(this.isPlaceMissing() || this.changes.isTimeMissing()
      ? [this.text('deliveryTimeOrAddressInvalid')]
      : []),
    ...(this.isSomethingNotSold() ? [this.text('unavailableItemsMessage')] : []),
    ...(this.cartState.calcedCart.errorMessages ?? []),
  ]);

  /**
   * A missing name is left out on purpose of these conditions, so it can appear in errors while
   * this is true. An obstacle from the readiness check works the other way: it refuses the order
   * here and adds no text to errors.
   */
  readonly canOrder = computed(
    () =>
      !this.readiness.obstacle() &&
      !this.cartState.calcedCart.errorMessages?.length &&
      !this.cartStore.isAddressEmpty &&
      !this.changes.isChangingPlace() &&
      !this.shownTime.isMissing &&
      !this.isSomethingNotSold(),
  );

  /** The guest has chosen how to pay, and then another order type or café that doesn't take it. */
  get isPaymentTypeRefused(): boolean {
    const { paymentType } = this.cartState;
    const { correctPaymentTypes, correctPaymentTypesCount } = this.paymentTypes;
    // With nothing on offer there is nothing to refuse, hence the count first. An empty choice
    // counts as refused too. If cash is the only key on offer, card gives true and cash gives
    // false.
    return correctPaymentTypesCount > 0 && !(paymentType && paymentType in correctPaymentTypes);
  }

  private text(name: string): string {
    return this.texts.getVariable(`shop.order.notifications.${name}`);
  }
}
