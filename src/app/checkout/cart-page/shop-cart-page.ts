/*
 * Joins the stored cart, the presents and the calculated answer into signals for the template, and
 * turns taps into changes of the shared cart services. A change of a count goes to the cart
 * service first and then through `calculate`, which asks for new sums; clearing the cart makes no
 * such request here. On the way to the checkout the permission to pay and the sum are checked
 * first, then a refused promo code is dropped, and only then does the page navigate.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter, map, pairwise } from 'rxjs';
import { OrgService } from '../../core/brands/org-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { EcomGoal } from '../../core/marketing/ecom-goal';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import { NavService } from '../../core/navigation/nav-service';
import { paths } from '../../core/navigation/paths';
import { BusyAction } from '../../core/requests/guards';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { CartStateService } from '../../order/cart-state/cart-state-service';
import { OrderCartStateService } from '../../order/cart-state/order-cart-state-service';
import type { CartItem } from '../../order/cart/cart-item';
import { CartCalculation } from '../../order/cart/cart-calculation';
import { OrderObstacles } from '../../order/cart/order-obstacles';
import { PresentService } from '../../order/cart/present-service';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { OrderParamsUserInfoStateService } from '../../order/customer/order-params-user-info-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { MobileOrderService } from '../../order/table/mobile-order-service';
import { OrderStateService } from '../../order/table/order-state-service';
import { RegisteredDeskCartComponent } from '../../table-service/registered-desk-cart-component';
import { AppButton } from '../../ui/button/app-button';
import { AppCounter } from '../../ui/counter/app-counter';
import { EmptyState } from '../../ui/empty/empty-state';
import { OrderParamsButtonComponent } from '../../ui/order-params/order-params-button-component';
import { PageFrame } from '../../ui/page/page-frame';
import { AnotherCalculation } from '../totals/another-calculation';
import { OrderMessages } from '../totals/order-messages';
import { OrderTotals } from '../totals/order-totals';
import { BonusWriteOff } from './bonus-write-off';
import { CartDish } from './cart-dish';
import { cartPageRows } from './cart-page-rows';
import { CartPresent } from './cart-present';
import { CartRecommendations } from './cart-recommendations';
import { CutleryRow } from './cutlery-row';
import { PromocodeField } from './promocode-field';
import { refusesPromocode, saysNoSuchCode } from './promocode-messages';

/**
 * The cart. It shows the one that is stored, at every moment: a tap changes that cart, the screen follows at once, and
 * the platform calculates what stands there. A price that may still change is seen not to count.
 */
@Component({
  selector: 'app-shop-cart',
  imports: [
    AnotherCalculation,
    AppButton,
    AppCounter,
    BonusWriteOff,
    CartDish,
    CartPresent,
    CartRecommendations,
    CutleryRow,
    EmptyState,
    OrderMessages,
    OrderParamsButtonComponent,
    OrderTotals,
    PageFrame,
    PromocodeField,
    RegisteredDeskCartComponent,
    VarTextPipe,
  ],
  templateUrl: './shop-cart-page.html',
  styleUrl: './shop-cart-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShopCartPage {
  private readonly alert = inject(AlertService);
  private readonly mobileOrder = inject(MobileOrderService);
  private readonly nav = inject(NavService);
  private readonly orderCart = inject(OrderCartStateService);
  private readonly org = inject(OrgService);
  private readonly presents = inject(PresentService);
  private readonly obstacles = inject(OrderObstacles);
  private readonly table = inject(OrderStateService);
  private readonly texts = inject(VariablesStateService);
  protected readonly cart = inject(ShopCartService);
  protected readonly cartState = inject(CartStateService);
  protected readonly customer = inject(OrderParamsUserInfoStateService);
  protected readonly settings = inject(ShopSettingsStore);

  protected readonly isOrderOfTable = computed(() => this.table.isOrderOfTable);

  protected readonly rows = computed(() => cartPageRows(this.cart.rows(), this.presents.presentsInCart));
  /**
   * A cart that holds nothing but a present isn't empty.
   */
  protected readonly isCartEmpty = computed(() => !this.rows().dishes.length && !this.rows().presents.length);
  protected readonly isSumFinal = inject(CartCalculation).isSumFinal;
  protected readonly canOrder = this.obstacles.canCheckOut;
  /**
   * An unknown code is reported beside its field, so it is left out here. The message that the
   * buyer has already used the code passes this filter, as `saysNoSuchCode` is narrower than
   * `refusesPromocode`.
   */
  protected readonly errors = computed(() =>
    this.obstacles.objections().filter((message) => !saysNoSuchCode(message)),
  );

  protected readonly visit = signal(0);
  protected readonly checkout = new BusyAction();
  /**
   * The address before the latest navigation. `pairwise` needs two finished navigations since the
   * page was built, so it is undefined until then. Cart, order and cart again give first the cart
   * and then the order.
   */
  private readonly cameFrom = toSignal(
    inject(Router).events.pipe(
      filter((event) => event instanceof NavigationEnd),
      map(({ urlAfterRedirects }) => urlAfterRedirects),
      pairwise(),
      map(([before]) => before),
    ),
  );

  constructor() {
    const orvik = inject(OrvikIntegrationService);
    // Runs once for each built page, after its first render, and not again when a kept page is
    // entered. The service is injected outside the callback, because `inject` needs the
    // constructor's context.
    afterNextRender(() => orvik.getEvents().goal(EcomGoal.VisitCartPage));
    // Reruns only when `isCartEmpty` changes. Without `untracked`, the signals that
    // `clearProducts` reads would become triggers of this effect as well.
    effect(() => {
      if (this.isCartEmpty()) untracked(() => this.cart.clearProducts());
    });
  }

  /**
   * Ionic can keep a page in its stack and show it again without building it, so whatever must be
   * fresh on each entry belongs here and not in the constructor.
   */
  ionViewWillEnter() {
    this.calculate();
    this.visit.update((visits) => visits + 1);
    // Without them every dish is paid, and the cart can be ordered all the same.
    this.presents.loadAndPreparePresentList().catch((error: unknown) => {
      // The promise isn't awaited, so a failure has to be caught here or it would surface as an
      // unhandled rejection. The calculation above doesn't wait for the presents.
      console.warn('The presents could not be loaded', error);
    });
  }

  protected increaseItemCount({ product, feature }: CartItem) {
    this.cart.handleAddItem({ product, feature });
    this.calculate();
  }

  protected decreaseItemCount({ product, feature }: CartItem) {
    this.cart.remove({ product, feature });
    this.calculate();
  }

  protected goToProduct({ product }: CartItem) {
    void this.nav.openModal('ShopProductViewModal', { product });
  }

  protected async openPresentModal() {
    // The calculation waits until the sheet has given its result, so that it includes a present
    // chosen there.
    await this.nav.openModal('ProfilePresentModal');
    this.calculate();
  }

  protected async removePresent(item: CartItem) {
    const isSure = await this.confirm('showCartPage.deleteGiftMessage', 'global.deleteLabel');
    // A present leaves the cart the way a dish does, through `remove` and a new calculation. After
    // a "no" nothing is asked of the platform.
    if (isSure) this.decreaseItemCount(item);
  }

  protected async clearCart() {
    const isSure = this.table.getIsMobileOrderActive()
      ? await this.nav.openModal('RegDeskClearCart')
      : await this.confirm('showCartPage.clearCartMessage', 'global.clearLabel');
    // The strict comparison matters because `openModal` can resolve with something other than a
    // boolean, for example undefined when nothing was chosen.
    if (isSure === true) this.cart.clearProducts();
  }

  protected goToShopCartOrder() {
    return this.checkout.run(async () => {
      // Both checks come before anything is changed: a guest who is stopped here or by a sum of 0
      // keeps the promo code and its message on this page.
      if (!(await this.mobileOrder.isAllowToPay())) return;
      if (this.orderCart.sum <= 0) {
        return void (await this.alert.error(this.texts.getVariable('showCartPage.error.zeroOrderSum')));
      }
      this.leaveRefusedCode();
      await this.nav.shopOrder();
    });
  }

  /** It brings nothing, and on the next page, where it can't be taken back, it would stand in the way of the order. */
  private leaveRefusedCode() {
    const { calcedCart } = this.cartState;
    const { errorMessages = [] } = calcedCart;
    if (!errorMessages.some(refusesPromocode)) return;
    this.cartState.setPromocode('');
    // Only the refusals go; of a refusal and one other objection the other stays. The sums are
    // kept as they are, without a new request, since the refused code had no part in them.
    const others = errorMessages.filter((message) => !refusesPromocode(message));
    this.cartState.setCalcedCart({ ...calcedCart, errorMessages: others });
  }

  /** Behind a cart that has just been ordered stands the checkout: nobody wants to go back there. */
  protected goBack() {
    const { emptyCartLeadsToCategory: category } = this.org.rules;
    // Until two navigations have ended `cameFrom` is undefined, which also leads to the ordinary
    // way back. Only a guest coming from the order page is sent to the category, or to the shop if
    // the rules name none.
    if (this.cameFrom() !== paths.order) return this.nav.back();
    return category ? this.nav.shopProductList(category) : this.nav.shop();
  }

  private calculate() {
    // The effect in the constructor clears an empty cart too, but it runs later. Here the clearing
    // has to come before the request, which is made for an empty cart as well.
    if (this.isCartEmpty()) this.cart.clearProducts();
    void this.cart.remoteCalcCart(true);
  }

  /**
   * Both arguments are text keys that are looked up here. The question stands in the header, so
   * the message stays empty.
   */
  private confirm(question: string, yes: string) {
    return this.alert.confirm({
      header: this.texts.getVariable(question),
      message: '',
      noText: this.texts.getVariable('global.cancelLabel'),
      yesText: this.texts.getVariable(yes),
    });
  }
}
