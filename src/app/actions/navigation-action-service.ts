import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import { BootstrapService } from '../core/app-state/bootstrap-service';
import { OrgService } from '../core/brands/org-service';
import { AlertService } from '../core/dialogs/alert-service';
import { MainPageUpdateService } from '../core/navigation/main-page-update-service';
import { NavService } from '../core/navigation/nav-service';
import type { Id } from '../core/records/common';
import { BusyAction, NewestWins } from '../core/requests/guards';
import { UnderWay } from '../core/requests/under-way';
import { AuthService } from '../core/session/auth-service';
import { AppSettingsStateService } from '../core/settings/app-settings-state-service';
import { VariablesStateService } from '../core/texts/variables-state-service';
import { OrderCartStateService } from '../order/cart-state/order-cart-state-service';
import { OrderService } from '../order/flow/order-service';
import { CatalogueService } from '../order/products/catalogue-service';
import { MobileOrderService } from '../order/table/mobile-order-service';
import { OrderStateService } from '../order/table/order-state-service';
import { LinkOpener } from './link-opener';
import { ShopEntry } from './shop-entry';
import { WaiterCall } from './waiter-call';

/** What the platform attaches to menu items, buttons, messages and links: what happens on a tap. */
export interface NavigationActionRecord {
  action: string;
  action_param?: Id | null;
  title?: string;
  showCaseId?: Id | null;
  /** For "shop": the guest comes from a place of this brand, and orders there. */
  brandId?: Id | null;
}

type Handler = (parameter: Id, title: string, showCaseId: Id | null, brandId: Id | null) => unknown;

/** Does what the platform has attached to a button. The table below holds every action that the app knows. */
@Injectable({ providedIn: 'root' })
export class NavigationActionService {
  private readonly alert = inject(AlertService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly auth = inject(AuthService);
  private readonly bootstrap = inject(BootstrapService);
  private readonly org = inject(OrgService);
  private readonly catalogue = inject(CatalogueService);
  private readonly links = inject(LinkOpener);
  private readonly mainPageUpdate = inject(MainPageUpdateService);
  private readonly menus = inject(MenuController);
  private readonly nav = inject(NavService);
  private readonly order = inject(OrderService);
  private readonly orderCart = inject(OrderCartStateService);
  private readonly orderState = inject(OrderStateService);
  private readonly shopEntry = inject(ShopEntry);
  private readonly tables = inject(MobileOrderService);
  private readonly texts = inject(VariablesStateService);
  private readonly router = inject(Router);
  private readonly underWay = inject(UnderWay);
  private readonly waiterCall = inject(WaiterCall);
  /** By action and parameter: another button may be tapped while one is busy. */
  private readonly buttons = new Map<string, BusyAction>();
  private readonly taps = new NewestWins();

  private readonly map: Record<string, Handler> = {
    menu: () => this.menus.open('left'),
    home: () => this.openFirstPage(),
    catalog: () => this.nav.shopCategoryList(),
    feedback: this.withLogin(() => this.nav.feedbackList()),
    give_feedback: this.withLogin(() => this.nav.openModal('FeedbackAddModal')),
    purchase_history: this.withLogin(() => this.nav.purchaseList()),
    sale_point_list: () => this.nav.salePointList(true),
    sale_point_map: () => this.nav.salePointList(false),
    invite_friend_code: this.withLogin(() => this.nav.inviteFriend()),
    present_bonus: this.withLogin(() => this.nav.presentBonus()),
    promocode: this.withLogin(() => this.nav.promocode()),
    shop: (showCaseId, _title, _showCaseId, brandId) =>
      this.withLogin(() => this.shopEntry.open(showCaseId, brandId))(showCaseId),
    profile_change: this.withLogin(() => this.nav.profileEditAndScrollBottom(undefined, true)),
    profile: this.withLogin(() => this.nav.profileView()),
    signup: this.withLogin(() => this.nav.openModal('SignupModal')),
    messages: this.withLogin(() => this.nav.openModal('MessagesListModal')),
    kiosk_recipes: this.withLogin(() => this.nav.recipesList()),
    social_list: () => this.nav.socialList(),
    social_earn_bonus: this.withLogin(() => this.nav.socialEarnBonusList()),
    url_internal: (address, title) => this.links.openInternal(String(address), title),
    url_external: (address) => this.links.openExternal(String(address)),
    content_category: (id) => this.nav.contentList(id),
    content_item: (id) => this.nav.contentShow(id),
    shop_group: (categoryId, _title, showCaseId) => this.openCategory(categoryId, showCaseId),
    shop_product: (productId, _title, showCaseId) => this.openProduct(productId, showCaseId),
    cross: this.withLogin(() => this.nav.openModal('CrossModal')),
    register_desk: this.withLogin(() => this.openTable()),
    register_desk_from_deeplink: this.withLogin((code) => this.tables.registerDesk(String(code), true)),
    call_waiter: this.withLogin(() => this.waiterCall.start()),
    ident_code: this.withLogin(() => this.openOrderCode()),
    cart: this.withLogin(() => this.openCart()),
  };

  /** Starts the action and returns at once. */
  doAction(record: NavigationActionRecord) {
    void this.perform(record);
  }

  /** Settles when the guest is where the action leads, or has given it up. */
  async perform({ action, action_param, title, showCaseId, brandId }: NavigationActionRecord): Promise<void> {
    if (!Object.hasOwn(this.map, action)) {
      console.warn('NavigationActionService: action not found:', action, action_param);
      return;
    }
    await this.runOnce(`${action} ${action_param}`, () =>
      this.map[action](action_param ?? '', title ?? '', showCaseId ?? null, brandId ?? null),
    );
  }

  /** The action runs at once for a buyer, and for a guest after a login. */
  withLogin(handler: (parameter: Id) => unknown): (parameter: Id) => Promise<void> {
    return async (parameter) => {
      if (!this.auth.isLogged()) {
        if ((await this.nav.openModal('LoginPage')) !== true) return;
        this.mainPageUpdate.changeFlagToUpdateNow();
      }
      await handler(parameter);
    };
  }

  /** Unless the guest taps something else, or goes elsewhere, before the product is found. */
  async openProduct(productId: Id, showCaseId: Id | null, fromMainRecommendation = true) {
    const isNewest = this.startTap();
    const isStillHere = this.nav.noteWhereabouts();
    const isWanted = () => isNewest() && isStillHere();
    try {
      const product = await this.underWay.until(
        this.catalogue.getProductFromProductId(productId, showCaseId ?? undefined),
      );
      if (!isWanted()) return;
      if (product) await this.nav.openModal('ShopProductViewModal', { product, fromMainRecommendation });
      else await this.alert.error(this.texts.getVariable('shop.product.notFoundError'));
    } catch (error) {
      if (isWanted()) await this.alert.error(error);
    }
  }

  /**
   * Before the order choices are back nothing begins: "shop" would take the guest for one without any, and clear them.
   */
  private runOnce(name: string, run: () => unknown) {
    const button = this.buttons.get(name) ?? new BusyAction();
    this.buttons.set(name, button);
    return button.run(async () => {
      await this.underWay.until(this.bootstrap.ready());
      this.startTap();
      return run();
    });
  }

  /** A page that is still loading gives way to what the guest has tapped now. */
  private startTap(): () => boolean {
    this.router.currentNavigation()?.abort();
    return this.taps.start();
  }

  /** For some brands that is the catalogue. */
  private openFirstPage() {
    return this.appSettings.mainPageTypeCatalog ? this.nav.shopCategoryList() : this.nav.main();
  }

  /** In a menu that is one list, a category has no page of its own. */
  private openCategory(categoryId: Id, showCaseId: Id | null) {
    if (!this.appSettings.categoriesTypeSlider) return this.nav.shopProductList(categoryId);
    return this.withLogin(() => this.shopEntry.open(showCaseId, null, categoryId))(categoryId);
  }

  /** At a table the guest goes on ordering, anywhere else the table's code is scanned first. */
  private openTable() {
    if (!this.orderState.getQrUrlDesk()) return this.nav.openModal('RegistrationDeskModalComponent');
    const canAddDishes = this.orderState.getOrderState().isAddOrderAllow;
    return this.orderCart.count && canAddDishes ? this.nav.shopCart() : this.nav.shopCategoryList();
  }

  private openOrderCode() {
    return this.nav.openModal('OrderCodePage', {
      cardPaymentEnabled: false,
      cardPaymentSelected: false,
      codeTypeCommon: this.appSettings.common_code_type,
      codeTypePayment: 1,
      commonCodeEnabled: true,
    });
  }

  private async openCart() {
    if (!this.order.isCartEmpty()) return this.nav.shopCart();
    const toCatalog = await this.alert.confirm({
      header: this.texts.getVariable('shop.cart.emptyCartError.header'),
      message: '',
      ...this.answersToEmptyCart(),
    });
    return toCatalog && this.nav.shop();
  }

  private answersToEmptyCart() {
    if (!this.org.rules.emptyCartOffersCatalogue) return { noText: 'Ok', yesText: '' };
    return {
      noText: this.texts.getVariable('global.cancelLabel'),
      yesText: this.texts.getVariable('shop.cart.emptyCartError.acceptLabel'),
    };
  }
}
