import { inject, Injectable, signal } from '@angular/core';
import { AlertService } from '../dialogs/alert-service';
import { MainPageUpdateService } from '../navigation/main-page-update-service';
import { NavService } from '../navigation/nav-service';
import { InitializableService } from '../platform/initializable-service';
import { isUsableToken, PreviewContextService } from '../platform/preview-context-service';
import { ForgetService } from '../storage/forget-service';
import { GuidService } from '../storage/guid-service';
import { SettingsService } from '../storage/settings-service';

const delayBeforeReload = 500;

/**
 * Who this device is to the platform, and whether a buyer is logged in on it.
 *
 * The device keeps its token for good. A preview has a device store of its own: the token that its link lends, and its
 * login, live there.
 */
@Injectable({ providedIn: 'root' })
export class AuthService extends InitializableService {
  private readonly settingsService = inject(SettingsService);
  private readonly guidService = inject(GuidService);
  private readonly alert = inject(AlertService);
  private readonly nav = inject(NavService);
  private readonly preview = inject(PreviewContextService);
  private readonly mainPageUpdate = inject(MainPageUpdateService);
  private readonly forgetService = inject(ForgetService);
  private reloadStarted = false;
  private logoutStarted = false;
  private readonly loggedIn = signal(false);
  private token = '';

  constructor() {
    super([inject(SettingsService)]);
    // The next one doesn't know this buyer.
    this.forgetService.onForgetOrganization(() => this.setLoggedIn(false));
  }

  override doInit() {
    if (this.preview.token) {
      this.settingsService.set('token', this.preview.token);
      this.setLoggedIn(true);
    }
    this.token = this.deviceToken();
    this.loggedIn.set(isSet(this.settingsService.get('isClientBuyerLogin')));
    this.initResolve();
  }

  isLogged(): boolean {
    return this.loggedIn();
  }

  getToken(): string {
    return this.token;
  }

  /** True from the beginning of a logout to its end or to the restart after it: save nothing of the buyer then. */
  get isLoggingOut(): boolean {
    return this.logoutStarted || this.reloadStarted;
  }

  /** The platform has accepted the buyer's code: from now on the device is theirs. */
  login() {
    this.setLoggedIn(true);
    this.mainPageUpdate.setIsNeedUpdateLater(true);
  }

  /** Forgets the buyer on this device. Tells the platform nothing. */
  async logout(): Promise<void> {
    this.logoutStarted = true;
    this.setLoggedIn(false);
    await this.forgetService.forgetBuyer();
    this.logoutStarted = false;
  }

  /** Logs out and starts the app anew. Happens once, whoever asks for it meanwhile. */
  async logoutWithReload(errorText?: string): Promise<void> {
    if (this.reloadStarted) return;
    this.reloadStarted = true;
    await this.logout();
    if (errorText) await this.alert.error(errorText);
    this.mainPageUpdate.setIsNeedUpdateLater(true);
    setTimeout(() => this.nav.mainWithReload(), delayBeforeReload);
  }

  /** Sends a guest to the main page and offers the login there. Tells whether the buyer was logged in before. */
  async redirectMainUnlogged(): Promise<boolean> {
    if (this.loggedIn()) return true;
    await this.nav.main();
    await this.nav.openModal('LoginPage');
    return false;
  }

  /** Offers a guest the login. True when a buyer is logged in afterwards. */
  async suggestLoginIfUnlogged(goToMainFirst = false): Promise<boolean> {
    if (this.loggedIn()) return true;
    if (goToMainFirst) await this.nav.main();
    return (await this.nav.openModal('LoginPage', { isFromOrder: false })) === true;
  }

  private deviceToken(): string {
    const stored = this.settingsService.get('token');
    if (isUsableToken(stored)) return stored;
    const token = this.guidService.random();
    this.settingsService.set('token', token);
    this.setLoggedIn(false);
    return token;
  }

  private setLoggedIn(loggedIn: boolean) {
    this.loggedIn.set(loggedIn);
    this.settingsService.set('isClientBuyerLogin', String(loggedIn));
  }
}

/** A flag of this run is a text, one read at the start a boolean. */
function isSet(flag: unknown): boolean {
  return String(flag) === 'true';
}
