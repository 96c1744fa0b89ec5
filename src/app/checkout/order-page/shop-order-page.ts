import {
  afterNextRender,
  ChangeDetectionStrategy,
  ChangeDetectorRef,
  Component,
  computed,
  DestroyRef,
  effect,
  EnvironmentInjector,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { Router } from '@angular/router';
import { AlertService } from '../../core/dialogs/alert-service';
import { amountOf, rounded } from '../../core/formatting/hundredths';
import { EcomGoal } from '../../core/marketing/ecom-goal';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import { NavService } from '../../core/navigation/nav-service';
import { CLOCK } from '../../core/platform/clock';
import { BusyAction } from '../../core/requests/guards';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { OrderObstacles } from '../../order/cart/order-obstacles';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { CartStore } from '../../order/params/cart-store';
import { OrderTimeProposals } from '../../order/time/order-time-proposals';
import { PaymentTypesOnOffer } from '../../order/params/payment-types-on-offer';
import { LastPlace } from '../../order/place/last-place';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { MobileOrderService } from '../../order/table/mobile-order-service';
import { OrderStateService } from '../../order/table/order-state-service';
import { ShownOrderTimeService } from '../../order/time/shown-order-time-service';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { AppButton } from '../../ui/button/app-button';
import { EmptyState } from '../../ui/empty/empty-state';
import { SafeHtmlPipe } from '../../ui/html/safe-html-pipe';
import { MessagesButtonComponent } from '../../ui/messages/messages-button-component';
import { PageFrame } from '../../ui/page/page-frame';
import { OrderParamsAndPageService } from '../params/order-params-and-page-service';
import { OrderParamsChanges } from '../params/order-params-changes';
import { AddressRow } from '../params/rows/address-row';
import { CommentField } from '../params/rows/comment-field';
import { ContactRow } from '../params/rows/contact-row';
import { DayOrderNote } from '../params/rows/day-order-note';
import { pageRowTexts } from '../params/rows/order-row-texts';
import { OrderTypeBar } from '../params/rows/order-type-bar';
import { PaymentRows } from '../params/rows/payment-rows';
import { TimeRow } from '../params/rows/time-row';
import { AnotherCalculation } from '../totals/another-calculation';
import { OrderMessages } from '../totals/order-messages';
import { OrderTotals } from '../totals/order-totals';

const minute = 60_000;

/**
 * The last page before an order. It stands at once, with all that the phone knows; what the platform adds fills its
 * place. An order goes out only for what the guest reads here: whatever changes the price is calculated first.
 */
@Component({
  selector: 'app-shop-order',
  imports: [
    AnotherCalculation,
    AddressRow,
    AppButton,
    AppMetricaIdDirective,
    CommentField,
    ContactRow,
    DayOrderNote,
    EmptyState,
    MessagesButtonComponent,
    OrderMessages,
    OrderTotals,
    OrderTypeBar,
    PageFrame,
    PaymentRows,
    SafeHtmlPipe,
    TimeRow,
    VarTextPipe,
  ],
  templateUrl: './shop-order-page.html',
  styleUrl: './shop-order-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopOrderPage {
  private readonly alert = inject(AlertService);
  private readonly cart = inject(ShopCartService);
  private readonly cartStore = inject(CartStore);
  private readonly clock = inject(CLOCK);
  private readonly orderTimes = inject(OrderTimeProposals);
  private readonly paymentTypes = inject(PaymentTypesOnOffer);
  private readonly changes = inject(OrderParamsChanges);
  private readonly mobileOrder = inject(MobileOrderService);
  private readonly lastPlace = inject(LastPlace);
  private readonly orderState = inject(OrderStateService);
  private readonly orvik = inject(OrvikIntegrationService);
  private readonly router = inject(Router);
  private readonly settings = inject(ShopSettingsStore);
  private readonly shownTime = inject(ShownOrderTimeService);
  private readonly texts = inject(VariablesStateService);
  protected readonly cartState = inject(CartStateService);
  protected readonly defaults = inject(OrderParamsAndPageService);
  protected readonly nav = inject(NavService);
  protected readonly obstacles = inject(OrderObstacles);

  protected readonly keys = pageRowTexts;
  protected readonly placing = new BusyAction();
  private readonly wasTapped = signal(false);

  protected readonly table = computed(() => this.orderState.getOrderState());
  protected readonly isAtTable = computed(() => this.orderState.getIsMobileOrderActive());
  /** What is ordered joins the open order of the table, and is paid with it. */
  protected readonly isOrderOfTable = computed(() => this.orderState.isOrderOfTable);

  protected readonly dishes = computed(() =>
    this.cart.prepareItemsForCart().map(({ product, count, sum }) => ({
      name: product.name,
      count,
      // As the guest has chosen it, with its size and all that was added.
      price: rounded(amountOf(product.amount ?? sum) / count),
    })),
  );
  protected readonly isCartEmpty = computed(() => this.obstacles.has('empty cart'));
  protected readonly isTimeShown = computed(() => {
    // The order type may go while the guest reads. Nothing says then what the time is for.
    if (!this.cartStore.cartParams.orderType) return false;
    return this.shownTime.isShown || (this.lastPlace.isAwaited() && this.shownTime.isShownByShop);
  });
  protected readonly isPaymentShown = computed(() => this.paymentTypes.correctPaymentTypesCount > 0);
  protected readonly isCommentMissing = computed(
    () => this.wasTapped() && this.obstacles.has('table number'),
  );

  constructor() {
    this.changes.prepare();
    this.setupPaymentType();
    effect(() => this.defaults.autoSetPaymentType());
    effect(() => this.defaults.autoSetCard());
    effect(() => this.defaults.autoSetRequiredComment());
    this.calculateWhatIsShown();
    this.keepTimeAhead();
    this.keepWhatWasOrdered();
  }

  protected placeOrder() {
    return this.placing.run(async () => {
      if (!(await this.mobileOrder.isAllowToPay())) return;
      this.wasTapped.set(true);
      if (this.isCommentMissing()) {
        void this.alert.alert('', this.texts.getVariable('showOrderPage.alert.setTableNumber'));
      } else if (this.obstacles.has('payment type')) {
        await this.changes.changePaymentType();
      } else {
        // Chosen for another order type: where nothing is paid, it says nothing.
        if (!this.isPaymentShown()) this.cartState.setPaymentType('');
        await this.cart.placeOrder(true);
      }
    });
  }

  private setupPaymentType() {
    const offered: Record<string, unknown> = this.settings.payment_types ?? {};
    if (!Object.keys(offered).length || offered[this.cartState.paymentType]) return;
    this.defaults.autoSetPaymentType();
    const chosen = { item_id: this.cartState.paymentType };
    afterNextRender(() => this.orvik.getEvents().goal(EcomGoal.SelectPaymentMethod, chosen));
  }

  /**
   * Now, and whenever the order is wanted at another time or place, or comes from another café: each may have its own
   * prices. A place may come late, when the sheet in which it was chosen has been closed for long.
   */
  private calculateWhatIsShown() {
    const shown = computed(() => {
      const { addressPointId, cartParams } = this.cartStore;
      const { orderType, deliveryAddressId } = cartParams;
      return JSON.stringify([this.shownTime.time, orderType?.code, deliveryAddressId, addressPointId]);
    });
    effect(() => {
      shown();
      if (!this.lastPlace.isAwaited()) untracked(() => this.cart.remoteCalcCart());
    });
  }

  /**
   * While the guest reads and types, the nearest time moves on, with the minutes of the clock. They see it here and not
   * only after their tap.
   */
  private keepTimeAhead() {
    let timer: ReturnType<typeof setTimeout>;
    const awaitNextMinute = () => {
      timer = setTimeout(keepAhead, minute - (this.clock().getTime() % minute));
    };
    const keepAhead = () => {
      if (!this.placing.busy()) void this.orderTimes.keepOrderTimeAhead();
      awaitNextMinute();
    };
    awaitNextMinute();
    inject(DestroyRef).onDestroy(() => clearTimeout(timer));
  }

  /** A placed order empties the cart, but what was ordered stays in sight behind its result, until that leads away. */
  private keepWhatWasOrdered() {
    const page = inject(ChangeDetectorRef);
    const follow = () => {
      if (!this.isCartEmpty()) page.reattach();
      else if (this.placing.busy()) page.detach();
      else if (!this.router.currentNavigation()) page.reattach();
    };
    // An effect of the page itself would run when the dishes are gone from it.
    const following = effect(follow, { injector: inject(EnvironmentInjector) });
    inject(DestroyRef).onDestroy(() => following.destroy());
  }
}
