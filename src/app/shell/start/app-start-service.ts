import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { OfflineStageService } from '../../core/api/offline-stage-service';
import { AppStateService } from '../../core/app-state/app-state-service';
import { BootstrapService } from '../../core/app-state/bootstrap-service';
import { OrderCodeService } from '../../core/cashier-code/order-code-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { OrvikIntegrationService } from '../../core/marketing/orvik-integration-service';
import { OrvikLoginService } from '../../core/marketing/orvik-login-service';
import { NavService } from '../../core/navigation/nav-service';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { PlatformService } from '../../core/platform/platform-service';
import { AuthService } from '../../core/session/auth-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { ShopCartService } from '../../order/cart/shop-cart-service';
import { OrderService } from '../../order/flow/order-service';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { StatefullService } from '../../order/state/statefull-service';
import { waitAtMost } from '../../core/requests/guards';
import { MainMenuService } from '../../order/menus/main-menu-service';
import { WaiterBottomMenuService } from '../../order/menus/waiter-bottom-menu-service';
import { OrderStateService } from '../../order/table/order-state-service';
import { RegisteredDeskLogoutService } from '../../order/table/registered-desk-logout-service';
import { HardwareBackService } from '../back-button/hardware-back-service';
import { AppStartSettings } from './app-start-settings';
import { SocialLoginReply } from './social-login-reply';
import { VersionCheck } from './version-check';

/** For how long the menus and the question for the city may wait for the choices that the server has kept. */
const patienceWithServer = 1000;
const pauseBeforeAskingAgain = 3000;

interface Step {
  name: string;
  run: () => unknown;
  /**
   * What a failure means: "go on" logs it, "ask" tells the guest that the app can't start and offers another try.
   */
  onFailure: 'go on' | 'ask';
}

/**
 * Takes the app from a tap on its icon to a usable state, once a page load: the list below, each step after the
 * one before. Pages wait for `BootstrapService`, which is ready after the step "let pages load".
 */
@Injectable({ providedIn: 'root' })
export class AppStartService {
  private readonly alert = inject(AlertService);
  private readonly appStartSettings = inject(AppStartSettings);
  private readonly appState = inject(AppStateService);
  private readonly auth = inject(AuthService);
  private readonly backButton = inject(HardwareBackService);
  private readonly bootstrap = inject(BootstrapService);
  private readonly cart = inject(ShopCartService);
  private readonly mainMenu = inject(MainMenuService);
  private readonly nav = inject(NavService);
  private readonly offlineStage = inject(OfflineStageService);
  private readonly orderCode = inject(OrderCodeService);
  private readonly orders = inject(OrderService);
  private readonly orvikLogin = inject(OrvikLoginService);
  private readonly orvik = inject(OrvikIntegrationService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly platform = inject(PlatformService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly socialLoginReply = inject(SocialLoginReply);
  private readonly stateful = inject(StatefullService);
  private readonly table = inject(OrderStateService);
  private readonly tableWatch = inject(RegisteredDeskLogoutService);
  private readonly texts = inject(VariablesStateService);
  private readonly version = inject(VersionCheck);
  private readonly waiterMenu = inject(WaiterBottomMenuService);
  private readonly windowRef = inject(GLOBAL_WINDOW);

  private finishCityChoice!: () => void;
  /** Settles when no question for the city is to come, or to be closed, any more: links into the app wait for it. */
  readonly isCitySettled = new Promise<void>((resolve) => (this.finishCityChoice = resolve));

  private readonly steps: Step[] = [
    { name: 'settle the device and its token', run: () => this.settleDevice(), onFailure: 'ask' },
    { name: 'settle the organisation', run: () => this.appState.init(), onFailure: 'ask' },
    { name: 'listen to the back button', run: () => this.backButton.enable(), onFailure: 'go on' },
    {
      name: 'wait for the organisation',
      run: () => firstValueFrom(this.appState.readyToLoad()),
      onFailure: 'ask',
    },
    { name: 'load the settings', run: () => this.loadSettings(), onFailure: 'ask' },
    { name: 'bring the cart back', run: () => this.cart.init(), onFailure: 'go on' },
    { name: 'prepare ordering', run: () => this.orders.init(), onFailure: 'go on' },
    { name: 'show the menus of the last run', run: () => this.showStoredMenus(), onFailure: 'go on' },
    { name: 'let pages load', run: () => this.bootstrap.setReady(), onFailure: 'go on' },
    { name: 'finish a paid order', run: () => void this.cart.finishPaidOrder(), onFailure: 'go on' },
    { name: 'take up a social login', run: () => void this.socialLoginReply.handle(), onFailure: 'go on' },
    { name: 'choose the city', run: () => this.chooseCity(), onFailure: 'go on' },
    { name: 'load the menus', run: () => this.loadMenus(), onFailure: 'go on' },
    { name: 'offer the waiter at a table', run: () => this.waiterMenu.startWatching(), onFailure: 'go on' },
    { name: 'check the version', run: () => this.checkVersion(), onFailure: 'go on' },
    { name: 'watch the table of the last run', run: () => this.watchTable(), onFailure: 'go on' },
    { name: 'refresh what a buyer needs offline', run: () => this.refreshBuyer(), onFailure: 'go on' },
  ];

  async start(): Promise<void> {
    for (const step of this.steps) {
      try {
        await step.run();
      } catch (error) {
        console.error(`Start: could not ${step.name}`, error);
        if (step.onFailure === 'ask') return this.askForAnotherTry();
      }
    }
  }

  private async settleDevice() {
    await Promise.all([this.platform.ready(), this.auth.ready(), this.offlineStage.ready()]);
  }

  private async loadSettings() {
    this.appState.setLoadingState();
    try {
      await this.appStartSettings.load(({ error }) => {
        if (error) this.reportOldSettings(error);
        else this.checkVersion();
        this.startMarketing();
      });
    } catch (error) {
      this.appState.setLoadingErrorState();
      throw error;
    }
  }

  /** Whether the brand uses it, the newest settings say. */
  private startMarketing() {
    this.orvik.init().catch((error: unknown) => console.error('The marketing client did not start', error));
  }

  private reportOldSettings(error: unknown) {
    console.error('The settings could not be refreshed; the stored ones stay', error);
    this.appState.setLoadingErrorState();
  }

  /** With several cities the guest chooses one before anything is shown that depends on it. */
  private async chooseCity() {
    const takeover = this.takeOverCity();
    const isInTime = (await waitAtMost(patienceWithServer, takeover)) !== undefined;
    if (!isInTime) void takeover.then((isNew) => (isNew ? this.loadMenus() : undefined));
    if (this.isCityMissing()) await this.takeLastCity();

    const hasCity = () => Promise.resolve(!!this.place.cityId);
    while (this.isCityMissing()) {
      await this.nav.openModal('CitiesListPage', {}, { canDismiss: hasCity });
      // A page may have taken all sheets away.
      if (!this.place.cityId) await new Promise((resolve) => setTimeout(resolve, pauseBeforeAskingAgain));
    }
    this.finishCityChoice();
  }

  private isCityMissing(): boolean {
    const { is_multi_cities_enabled, cities } = this.shopSettings;
    const isChoice = is_multi_cities_enabled && cities.length > 0;
    return isChoice && !this.place.cityId && !this.version.isOutdated();
  }

  /** The city that the server remembers counts where the device has none. True when it has been taken over. */
  private async takeOverCity(): Promise<boolean> {
    try {
      const { city_id } = await this.stateful.get();
      if (!city_id || this.place.cityId) return false;
      this.place.setCityId(city_id);
      return true;
    } catch (error) {
      console.error('The choices kept on the server could not be read', error);
      return false;
    }
  }

  /** Without a connection nobody could choose one. */
  private async takeLastCity() {
    const last = await this.mainMenu.lastCity();
    if (this.shopSettings.cities.some(({ id }) => id === last)) this.place.setCityId(last ?? null);
  }

  private showStoredMenus() {
    return this.mainMenu.showStoredMenus(this.place.cityId);
  }

  private async loadMenus() {
    const log = (error: unknown) => console.warn('The menus could not be loaded', error);
    await this.mainMenu.callApiMainMenu(this.place.cityId, false).catch(log);
    await this.mainMenu.callApiMainMenu(this.place.cityId, true).catch(log);
  }

  private checkVersion() {
    if (this.version.isOutdated()) void this.nav.redirectUpdate();
  }

  private watchTable() {
    if (this.table.getIsMobileOrderActive()) this.tableWatch.startWatching();
  }

  private refreshBuyer() {
    if (!this.auth.isLogged()) return;
    const log = (error: unknown) => console.error('The offline copies could not be refreshed', error);
    this.offlineStage
      .cacheOfflineData()
      .then(() => this.orderCode.getNewOfflineOrderCode())
      .catch(log);
    void this.orvikLogin.passLoginToOrvik();
  }

  private async askForAnotherTry() {
    const again = await this.alert.confirm({
      header: this.texts.getVariable('bootstrapLoadError.header'),
      message: this.texts.getVariable('bootstrapLoadError.message'),
    });
    if (again) this.windowRef.location.reload();
    else await this.nav.offlinePage();
  }
}
