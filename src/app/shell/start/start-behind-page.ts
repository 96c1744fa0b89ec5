/*
 * Runs the later part of the start as an ordered list of steps, beside two tasks that go their own
 * way: the refresh of the settings and the greeting after the main page has loaded. Two promises
 * tie these together: newestSettings, which start() sets before the steps run, and lastOrder,
 * which one step sets for a later one. A step that returns a promise gives runSteps something to
 * wait for; one that uses "void" starts its work and lets the next step begin. The city is settled
 * before the menus, because these are loaded for the chosen city.
 */
import { inject, Injectable } from '@angular/core';
import { filter, firstValueFrom } from 'rxjs';
import { AppLoadingStateService } from '../../core/app-state/app-loading-state-service';
import { AppStateService } from '../../core/app-state/app-state-service';
import { BootstrapService } from '../../core/app-state/bootstrap-service';
import { OrderCodeService } from '../../core/cashier-code/order-code-service';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import { OrvikLoginService } from '../../core/marketing/orvik-login-service';
import { MessagesService } from '../../core/messages/messages-service';
import { NavService } from '../../core/navigation/nav-service';
import { KnownPages } from '../../core/page-data/known-pages';
import { AnotherTry } from '../../core/requests/another-try';
import { waitAMoment } from '../../core/requests/guards';
import { AuthService } from '../../core/session/auth-service';
import { VersionCheck } from '../../core/settings/version-check';
import { PushService } from '../../content/messages/push-service';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { OrderService } from '../../order/flow/order-service';
import { RestoredOrder } from '../../order/flow/restored-order';
import { MainMenuService } from '../../actions/menus/main-menu-service';
import { WaiterBottomMenuService } from '../../actions/menus/waiter-bottom-menu-service';
import { OfflineStageService } from '../../order/customer/offline-stage-service';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { OrderStateService } from '../../order/table/order-state-service';
import { RegisteredDeskLogoutService } from '../../order/table/registered-desk-logout-service';
import { CityChoice } from '../cities/city-choice';
import { pageCircumstances } from '../root/page-circumstances';
import { BrowserBack } from '../back-button/browser-back';
import { PreloadAfterStart } from '../preload-after-start';
import { AppUpdateService } from '../root/app-update-service';
import { LinksIntoApp } from '../root/links-into-app';
import { NavigationReports } from '../root/navigation-reports';
import { AppStartSettings } from './app-start-settings';
import { SocialLoginReply } from './social-login-reply';
import { runSteps, type Step } from './steps';

/**
 * The second half of the start: everything that the first picture of the main page can do without. All other pages
 * wait for the step "let all pages open".
 */
@Injectable({ providedIn: 'root' })
export class StartBehindPage {
  private readonly appState = inject(AppStateService);
  private readonly auth = inject(AuthService);
  private readonly bootstrap = inject(BootstrapService);
  private readonly browserBack = inject(BrowserBack);
  private readonly cart = inject(ShopCartService);
  private readonly city = inject(CityChoice);
  private readonly links = inject(LinksIntoApp);
  private readonly loading = inject(AppLoadingStateService);
  private readonly mainMenu = inject(MainMenuService);
  private readonly messages = inject(MessagesService);
  private readonly nav = inject(NavService);
  private readonly navigationReports = inject(NavigationReports);
  private readonly offlineStage = inject(OfflineStageService);
  private readonly orderCode = inject(OrderCodeService);
  private readonly orders = inject(OrderService);
  private readonly orvik = inject(OrvikIntegrationService);
  private readonly orvikLogin = inject(OrvikLoginService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly preload = inject(PreloadAfterStart);
  private readonly push = inject(PushService);
  private readonly restoredOrder = inject(RestoredOrder);
  private readonly settings = inject(AppStartSettings);
  private readonly socialLoginReply = inject(SocialLoginReply);
  private readonly table = inject(OrderStateService);
  private readonly tableWatch = inject(RegisteredDeskLogoutService);
  private readonly updates = inject(AppUpdateService);
  private readonly version = inject(VersionCheck);
  private readonly waiterMenu = inject(WaiterBottomMenuService);

  /**
   * Calls loadMenus() again, which reports its own outcome back here: notNeeded() after a success,
   * afterFailure() after an error.
   */
  private readonly menusAgain = new AnotherTry(() => this.loadMenus());
  /**
   * Already resolved until start() puts the running refresh in its place, so whoever reads it
   * earlier waits for nothing.
   */
  private newestSettings: Promise<void> = Promise.resolve();
  /**
   * Set by finishPaidOrder() and read by followGuest(), so those two steps must keep their order.
   */
  private lastOrder: Promise<void> = Promise.resolve();

  /**
   * The functions read the fields when they run, not when the list is built; that is how they get
   * the promises which start() and finishPaidOrder() put in place later. Each step is marked 'go
   * on', so that one failure doesn't cost the guest the steps behind it.
   */
  private readonly steps: Step[] = [
    { name: 'bring the cart back', run: () => this.cart.init(), onFailure: 'go on' },
    { name: 'prepare ordering', run: () => this.orders.init(), onFailure: 'go on' },
    {
      name: 'hold the last order against the newest settings',
      // Gets the promise itself and is not waited for: otherwise a slow refresh would hold up the
      // next step, which opens the other pages.
      run: () => void this.restoredOrder.holdAgainst(this.newestSettings),
      onFailure: 'go on',
    },
    { name: 'let all pages open', run: () => this.bootstrap.setReady(), onFailure: 'go on' },
    { name: 'finish a paid order', run: () => this.finishPaidOrder(), onFailure: 'go on' },
    { name: 'follow the guest', run: () => this.followGuest(), onFailure: 'go on' },
    { name: 'offer the waiter at a table', run: () => this.waiterMenu.startWatching(), onFailure: 'go on' },
    { name: 'watch the table of the last run', run: () => this.watchTable(), onFailure: 'go on' },
    { name: 'take up a social login', run: () => this.socialLoginReply.handle(), onFailure: 'go on' },
    // At the counter there may be no connection: they wait for nothing that could be late or lost.
    { name: 'renew the codes for the cashier', run: () => void this.renewCodes(), onFailure: 'go on' },
    // Since the last run the brand may have come to other cities.
    {
      name: 'wait for the newest settings',
      // This wait may end before the settings have come, which is why settleCity() looks again
      // once they are there.
      run: () => waitAMoment(this.newestSettings),
      onFailure: 'go on',
    },
    { name: 'choose the city', run: () => this.settleCity(), onFailure: 'go on' },
    { name: 'load the menus', run: () => void this.loadMenus(), onFailure: 'go on' },
    { name: 'check the version', run: () => this.checkVersion(), onFailure: 'go on' },
    { name: 'refresh what a buyer needs offline', run: () => this.refreshBuyer(), onFailure: 'go on' },
  ];

  constructor() {
    // Needed for this one call, so it isn't kept in a field.
    inject(KnownPages).dependOn(pageCircumstances());
  }

  /** Settings of the last run are refreshed on the way. */
  async start(hasOldSettings: boolean): Promise<void> {
    // Has to stand before runSteps(): steps that read the field earlier would find the resolved
    // promise from its declaration and take the stored settings for the newest.
    this.newestSettings = this.settleSettings(hasOldSettings);
    // Not awaited, as it lasts until the main page has loaded, and the steps should run in the
    // meantime.
    void this.greet();
    await runSteps(this.steps);
  }

  private async settleSettings(areOld: boolean) {
    try {
      // With fresh settings nothing is loaded again, but the version check and the marketing
      // client still follow.
      if (areOld) await this.settings.load();
      // The step "check the version" may have run on the stored settings by now. If those still
      // allowed this version and the new ones don't, this second check sends the guest to the
      // update.
      this.checkVersion();
    } catch (error) {
      // The error ends here, so newestSettings still resolves, and the steps and callbacks that
      // wait for it carry on with the stored settings.
      console.error('The settings could not be refreshed; the stored ones stay', error);
      this.appState.setLoadingErrorState();
    }
    // Whether the brand uses it, the newest settings say.
    this.orvik.init().catch((error: unknown) => console.error('The marketing client did not start', error));
  }

  /** On a slow line the newest settings come only after the first time. */
  private async settleCity() {
    // The first choice rests on the settings known at this moment, old or new.
    await this.city.settle();
    // Left to run behind the step, so the menus don't wait for a slow refresh. If the settings are
    // already there, the callback follows at once.
    void this.newestSettings.then(async () => {
      if (!this.city.isMissing()) return;
      await this.city.settle();
      // The step "load the menus" may have run without a city, so the menus are fetched again for
      // the one just settled.
      await this.loadMenus();
    });
  }

  /** On a new device there is no way to the other pages before they have come. */
  private async loadMenus() {
    // The city is read anew on each call, so another try after a change of city asks for the right
    // menus. Errors are caught here, which lets callers start this without handling a failure
    // themselves.
    try {
      await this.mainMenu.ensureMenus(this.place.cityId);
      this.menusAgain.notNeeded();
    } catch (error) {
      console.warn('The menus could not be loaded', error);
      this.menusAgain.afterFailure();
    }
  }

  /** The guest may have something to read about it: no step waits for that, but links to a table do. */
  private finishPaidOrder() {
    // Keeps the promise instead of returning it: runSteps has nothing to wait for, while
    // followGuest() can hand it to the links.
    this.lastOrder = this.cart.finishPaidOrder();
  }

  private followGuest() {
    this.navigationReports.start();
    this.browserBack.start();
    // Run before finishPaidOrder(), this would pass on the promise that is resolved from the
    // beginning, and the links would not wait for the paid order.
    this.links.start(this.lastOrder);
    this.messages.startCounting();
    this.preload.preloadSheets();
  }

  private async greet() {
    // Skips every false and goes on at the first true; later values are ignored.
    await firstValueFrom(this.loading.hasMainPageLoaded().pipe(filter(Boolean)));
    void this.updates.inAppUpdate();
    void this.push.init();
  }

  private checkVersion() {
    // The redirect is not awaited, so neither the step nor newestSettings is held up by the
    // navigation.
    if (this.version.isOutdated()) void this.nav.redirectUpdate();
  }

  private watchTable() {
    // Asked once, when the step runs: an order that becomes active at a table later is not picked
    // up from here.
    if (this.table.getIsMobileOrderActive()) this.tableWatch.startWatching();
  }

  private async renewCodes() {
    // For a guest who isn't logged in there is no code to renew, and the step ends without a
    // request.
    if (this.auth.isLogged()) await this.orderCode.getNewOfflineOrderCode();
  }

  private async refreshBuyer() {
    if (!this.auth.isLogged()) return;
    // Asks who the buyer is in any case: the offline copies take that answer.
    await this.orvikLogin.passLoginToOrvik();
    // Comes second on purpose, and is not reached if the call before it fails; the offline data
    // then stay as they were.
    await this.offlineStage.cacheOfflineData();
  }
}
