import { computed, inject, Injectable } from '@angular/core';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { CartStateService } from '../cart-state/cart-state-service';
import { OrderCartStateService } from '../cart-state/order-cart-state-service';
import { AcquiringCardsStore } from '../customer/acquiring-cards-store';
import { KnownBuyer } from '../customer/known-buyer';
import { OrderCommentStateService } from '../customer/order-comment-state-service';
import { OrderService } from '../flow/order-service';
import { CartStore } from '../params/cart-store';
import { PaymentTypesOnOffer } from '../params/payment-types-on-offer';
import { LastPlace } from '../place/last-place';
import { OrderStateService } from '../table/order-state-service';
import { OrderTimeProposals } from '../time/order-time-proposals';
import { ShownOrderTimeService } from '../time/shown-order-time-service';
import { OrderTypeStateService } from '../type/order-type-state-service';
import { CartCalculation } from './cart-calculation';
import { isService } from './cart-lines';

/** How far the guest gets as long as an obstacle is there. */
type HeldBack =
  /** They can't go on from the cart, nor order on the last page. */
  | 'the cart'
  /** They reach the last page, where the button is grey. */
  | 'the order'
  /** The button can be tapped, and the answer says what is missing. */
  | 'the tap'
  /** They read a remark and can order. */
  | 'nothing';

/** They are over in a moment, and nobody needs to read about them. */
type Passing = 'placing' | 'saved cards' | 'calculating';
type Told =
  | 'empty cart'
  | 'name'
  | 'place'
  | 'time'
  | 'dish not sold now'
  | 'dish not sold there'
  | 'no answer'
  | 'refused'
  | 'objections'
  | 'sum of nothing'
  | 'table number'
  | 'payment type';

type Obstacle = { applies: () => boolean; holdsBack: HeldBack } & (
  { name: Passing; texts?: undefined } | { name: Told; texts: () => string[] }
);

/** Why an order can't go out, in the order in which a guest mends it. Every button and message about it asks here. */
@Injectable({ providedIn: 'root' })
export class OrderObstacles {
  private readonly buyer = inject(KnownBuyer);
  private readonly calculation = inject(CartCalculation);
  private readonly cart = inject(OrderCartStateService);
  private readonly cartState = inject(CartStateService);
  private readonly cartStore = inject(CartStore);
  private readonly comment = inject(OrderCommentStateService);
  private readonly lastPlace = inject(LastPlace);
  private readonly order = inject(OrderService);
  private readonly orderTimes = inject(OrderTimeProposals);
  private readonly orderType = inject(OrderTypeStateService);
  private readonly paymentTypes = inject(PaymentTypesOnOffer);
  private readonly savedCards = inject(AcquiringCardsStore);
  private readonly shownTime = inject(ShownOrderTimeService);
  private readonly table = inject(OrderStateService);
  private readonly texts = inject(VariablesStateService);

  private readonly list: Obstacle[] = [
    {
      name: 'empty cart',
      applies: () => this.dishes().length === 0,
      holdsBack: 'the cart',
      texts: () => [this.text('shop.cart.emptyTitle')],
    },
    { name: 'placing', applies: () => this.cartState.loadingOrder, holdsBack: 'the cart' },
    {
      // At a table nobody asks for it.
      name: 'name',
      applies: () => !this.table.getIsMobileOrderActive() && this.buyer.isNameMissing(),
      holdsBack: 'nothing',
      texts: () => [this.text('shop.order.notifications.invalidNameMessage')],
    },
    {
      name: 'place',
      applies: () => this.cartStore.isAddressEmpty && !this.lastPlace.isAwaited(),
      holdsBack: 'the order',
      texts: () => [this.text('shop.order.notifications.deliveryTimeOrAddressInvalid')],
    },
    {
      name: 'time',
      applies: () =>
        this.shownTime.isMissing && !this.lastPlace.isAwaited() && !this.orderTimes.isTimeAwaited(),
      holdsBack: 'the order',
      texts: () => [this.text('shop.order.notifications.deliveryTimeOrAddressInvalid')],
    },
    {
      name: 'dish not sold now',
      applies: () => this.dishes().some(({ product }) => product.is_active === false),
      holdsBack: 'the cart',
      texts: () => [this.text('shop.order.notifications.unavailableItemsMessage')],
    },
    {
      name: 'dish not sold there',
      applies: () => this.isSomethingNotSoldThere(),
      holdsBack: 'the order',
      texts: () => [this.text('shop.order.notifications.unavailableItemsMessage')],
    },
    {
      // Whoever has saved one would have to type it in on the bank's page.
      name: 'saved cards',
      applies: () =>
        this.cartStore.isCardPayment && !this.table.isOrderOfTable && this.savedCards.isAwaited(),
      holdsBack: 'the order',
    },
    { name: 'calculating', applies: () => this.answer() === 'awaited', holdsBack: 'the cart' },
    {
      name: 'no answer',
      applies: () => this.answer() === 'none',
      holdsBack: 'the cart',
      texts: () => [this.text('apiHelper.checkConnectionWarning')],
    },
    {
      name: 'refused',
      applies: () => this.answer() === 'no',
      holdsBack: 'the cart',
      texts: () => this.objections(),
    },
    {
      name: 'objections',
      applies: () => this.objections().length > 0,
      holdsBack: 'the order',
      texts: () => this.objections(),
    },
    {
      name: 'sum of nothing',
      // A booking may cost nothing.
      applies: () => (this.cartState.calcedCart.purchaseAmount ?? 1) <= 0 && !this.orderType.type?.isBooking,
      holdsBack: 'the tap',
      texts: () => [this.text('order.error.nullOrderSum')],
    },
    {
      name: 'table number',
      applies: () =>
        !this.table.getIsMobileOrderActive() && this.comment.requiredComment && !this.comment.comment.trim(),
      holdsBack: 'the tap',
      texts: () => [this.text('showOrderPage.alert.setTableNumber')],
    },
    {
      // What joins the order of a table is paid with it: nobody is asked how.
      name: 'payment type',
      applies: () => !this.table.isOrderOfTable && this.isPaymentTypeRefused(),
      holdsBack: 'the tap',
      texts: () => [this.text('order.selectPaymentTypeLabel')],
    },
  ];

  /** All that apply at this moment. */
  readonly now = computed(() => this.list.filter(({ applies }) => applies()));

  /** Whether the guest can go on from the cart to the checkout. */
  readonly canCheckOut = computed(() => !this.holdsBack('the cart'));
  readonly canOrder = computed(() => !this.holdsBack('the cart') && !this.holdsBack('the order'));

  /** What the guest reads on the last page, before any tap. */
  readonly errors = computed(() => {
    // A lost connection is no fault of the order: it is shown as a warning.
    const isError = ({ name, holdsBack }: Obstacle) => holdsBack !== 'the tap' && name !== 'no answer';
    return [...new Set(this.now().filter(isError).flatMap(textsOf))];
  });
  /** What the platform has against the cart as it is, in its own words if it says any. */
  readonly objections = computed(() => {
    const { errorMessages = [] } = this.cartState.calcedCart;
    const isSilentNo = this.answer() === 'no' && !errorMessages.length;
    return isSilentNo ? [this.text('shop.order.notifications.refusedMessage')] : errorMessages;
  });

  private readonly dishes = computed(() =>
    Object.values(this.cart.products).filter(({ product }) => !isService(product)),
  );

  /** Whether the platform takes this cart. Until what a sum depends on has arrived, it is awaited. */
  private readonly answer = computed<'awaited' | 'none' | 'no' | 'yes'>(() => {
    const isTimeAwaited = this.shownTime.isMissing && this.orderTimes.isTimeAwaited();
    if (this.cartState.loading || this.lastPlace.isAwaited() || isTimeAwaited) return 'awaited';
    const { canOrder, errorMessages } = this.cartState.calcedCart;
    if (canOrder !== undefined) return canOrder ? 'yes' : 'no';
    if (errorMessages?.length) return 'no';
    return this.calculation.hasFailed() ? 'none' : 'awaited';
  });

  has(name: Obstacle['name']): boolean {
    return this.now().some((obstacle) => obstacle.name === name);
  }

  private holdsBack(what: HeldBack): boolean {
    return this.now().some(({ holdsBack }) => holdsBack === what);
  }

  /** Without a place nobody can say what is sold there. */
  private isSomethingNotSoldThere(): boolean {
    if (this.cartStore.isAddressEmpty) return false;
    return this.dishes().some(
      (entry) => this.order.isExcludedInDelivery(entry) || this.order.isExcludedInTakeAway(entry),
    );
  }

  /** The guest has chosen how to pay, and then another order type or café that doesn't take it. */
  private isPaymentTypeRefused(): boolean {
    const { paymentType } = this.cartState;
    const { correctPaymentTypes, correctPaymentTypesCount } = this.paymentTypes;
    return correctPaymentTypesCount > 0 && !(paymentType && paymentType in correctPaymentTypes);
  }

  private text(key: string): string {
    return this.texts.getVariable(key);
  }
}

export function textsOf({ texts }: Obstacle): string[] {
  return texts?.() ?? [];
}
