import { inject, Injectable, injectAsync } from '@angular/core';
import { filter, firstValueFrom } from 'rxjs';
import { AppLoadingStateService } from '../../core/app-state/app-loading-state-service';
import { AppStateService } from '../../core/app-state/app-state-service';
import { BootstrapService } from '../../core/app-state/bootstrap-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { NavService } from '../../core/navigation/nav-service';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { nextPicture } from '../../core/platform/next-picture';
import { PlatformService } from '../../core/platform/platform-service';
import { waitAtMost } from '../../core/requests/guards';
import { AuthService } from '../../core/session/auth-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { AppLoadingService } from '../../main-page/loading/app-loading-service';
import { MainMenuService } from '../../actions/menus/main-menu-service';
import { OfflineStageService } from '../../order/customer/offline-stage-service';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { TableOnItsWay } from '../../order/table/table-on-its-way';
import { HardwareBackService } from '../back-button/hardware-back-service';
import { CityChoice } from '../cities/city-choice';
import { AppStartSettings } from './app-start-settings';
import { runSteps, type Step } from './steps';

/**
 * How long everything else may wait for the main page. On a new device the page itself waits for the network; when that
 * takes long, the time is better used.
 */
const patienceWithPage = { knownDevice: 1000, newDevice: 150 };

/**
 * Takes the app from a tap on its icon to the main page, once a page load: the list below, each step after the one
 * before. What the main page can do without begins behind it, see `StartBehindPage`.
 */
@Injectable({ providedIn: 'root' })
export class AppStartService {
  private readonly alert = inject(AlertService);
  private readonly appLoading = inject(AppLoadingService);
  private readonly appState = inject(AppStateService);
  private readonly auth = inject(AuthService);
  private readonly backButton = inject(HardwareBackService);
  private readonly bootstrap = inject(BootstrapService);
  private readonly city = inject(CityChoice);
  private readonly loading = inject(AppLoadingStateService);
  private readonly mainMenu = inject(MainMenuService);
  private readonly nav = inject(NavService);
  private readonly offlineStage = inject(OfflineStageService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly platform = inject(PlatformService);
  private readonly settings = inject(AppStartSettings);
  private readonly startBehindPage = injectAsync(() =>
    import('./start-behind-page').then((file) => file.StartBehindPage),
  );
  private readonly table = inject(TableOnItsWay);
  private readonly texts = inject(VariablesStateService);
  private readonly windowRef = inject(GLOBAL_WINDOW);
  /** The settings of the last run are there. */
  private isKnownDevice = false;

  private readonly steps: Step[] = [
    { name: 'keep the table of the page address', run: () => this.table.keep(), onFailure: 'go on' },
    { name: 'settle the device and its token', run: () => this.settleDevice(), onFailure: 'ask' },
    { name: 'settle the organisation', run: () => this.appState.init(), onFailure: 'ask' },
    { name: 'listen to the back button', run: () => this.backButton.enable(), onFailure: 'go on' },
    {
      name: 'wait for the organisation',
      run: () => firstValueFrom(this.appState.readyToLoad()),
      onFailure: 'ask',
    },
    { name: 'load the settings', run: () => this.loadSettings(), onFailure: 'ask' },
    { name: 'take up the city and its menus', run: () => this.takeUpCity(), onFailure: 'go on' },
    { name: 'let the main page open', run: () => this.bootstrap.setSettled(), onFailure: 'go on' },
    { name: 'let the guest see it', run: () => this.showPage(), onFailure: 'go on' },
    {
      name: 'start behind the page',
      run: async () => (await this.startBehindPage()).start(this.isKnownDevice),
      onFailure: 'ask',
    },
  ];

  async start(): Promise<void> {
    if (!(await runSteps(this.steps))) await this.askForAnotherTry();
  }

  private async settleDevice() {
    await Promise.all([this.platform.ready(), this.auth.ready(), this.offlineStage.ready()]);
  }

  private async loadSettings() {
    this.appState.setLoadingState();
    try {
      this.isKnownDevice = await this.settings.restore();
      if (!this.isKnownDevice) await this.settings.load();
    } catch (error) {
      this.appState.setLoadingErrorState();
      throw error;
    }
  }

  /** A new device asks for the menus together with its first page. Where it comes later, so do they. */
  private async takeUpCity() {
    await this.city.takeLast();
    if (this.isKnownDevice) await this.mainMenu.showStoredMenus(this.place.cityId);
    else if (!this.city.isMissing()) void this.mainMenu.ensureMenus(this.place.cityId).catch(() => {});
  }

  /** The guest sees the page before anything else asks for the phone's attention. */
  private async showPage() {
    if (!this.appLoading.isMainPageLoading()) return;
    const shown = this.loading.hasMainPageLoaded().pipe(filter(Boolean));
    const { knownDevice, newDevice } = patienceWithPage;
    await waitAtMost(this.isKnownDevice ? knownDevice : newDevice, firstValueFrom(shown));
    await nextPicture();
  }

  private async askForAnotherTry() {
    // Its sign would lie over the page to which this leads.
    this.table.code.set(null);
    const again = await this.alert.confirm({
      header: this.texts.getVariable('bootstrapLoadError.header'),
      message: this.texts.getVariable('bootstrapLoadError.message'),
    });
    if (again) this.windowRef.location.reload();
    else await this.nav.offlinePage();
  }
}
