import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { combineLatest, distinctUntilChanged, filter, map, Observable } from 'rxjs';
import { NavService } from '../navigation/nav-service';
import { readJson } from '../outside/read-json';
import { paths } from '../navigation/paths';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { PlatformService } from '../platform/platform-service';
import type { ConfirmationCodeSettings } from '../records/buyer';
import type { Organization } from '../records/start';
import { ForgetService } from '../storage/forget-service';
import { MobileStorageManager } from '../storage/mobile-storage-manager';
import { StorageService } from '../storage/storage-service';
import { AppActions, appState, LoadingStatus } from './app-state';

/** Which organisation the app serves, and how far its start has come. */
@Injectable({ providedIn: 'root' })
export class AppStateService {
  private readonly store = inject(Store);
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private readonly nav = inject(NavService);
  private readonly platform = inject(PlatformService);
  private readonly storageManager = inject(MobileStorageManager);
  private readonly storage = inject(StorageService);
  private readonly forgetService = inject(ForgetService);
  private readonly organizationId = this.store.selectSignal(appState.selectOrganizationId);
  private readonly confirmationCodeSettings = this.store.selectSignal(
    appState.selectConfirmationCodeSettings,
  );

  private initialisation?: Promise<void>;

  /**
   * Settles the organisation: the stored choice, the only one there is, or the one that the guest chooses on the
   * country page. Loading may begin once `readyToLoad` says so. Runs once, however often it is called.
   */
  init(): Promise<void> {
    return (this.initialisation ??= this.settleOrganization());
  }

  /** Settles when the choice is safe on the device: the app may be restarted then. */
  async setOrganizationId(organizationId: string): Promise<void> {
    this.store.dispatch(AppActions.setOrganizationId({ organizationId }));
    await this.storage.written();
  }

  setOrganizations(organizations: Organization[]) {
    this.store.dispatch(AppActions.setOrganizations({ organizations }));
  }

  resetState() {
    this.store.dispatch(AppActions.resetState());
  }

  setReadyToLoadState() {
    this.store.dispatch(AppActions.setReadyToLoadState());
  }

  setLoadingState() {
    this.store.dispatch(AppActions.setLoadingState());
  }

  setLoadingErrorState() {
    this.store.dispatch(AppActions.setLoadingErrorState());
  }

  setReadyToDisplayState() {
    this.store.dispatch(AppActions.setReadyToDisplayState());
  }

  loadingStatus(): Observable<LoadingStatus> {
    return this.store.select(appState.selectLoadingStatus);
  }

  /** The loading status from the moment on when the organisation is settled. */
  readyToLoad(): Observable<LoadingStatus> {
    return this.loadingStatus().pipe(filter((status) => status > LoadingStatus.NotReady));
  }

  organizations(): Observable<Organization[]> {
    return this.store.select(appState.selectOrganizations);
  }

  currentOrganization(): Observable<Organization | undefined> {
    return combineLatest([this.organizations(), this.store.select(appState.selectOrganizationId)]).pipe(
      map(([organizations, id]) => organizations.find((organization) => organization.id === id)),
      distinctUntilChanged(),
    );
  }

  getOrganizationId(): string {
    return this.organizationId();
  }

  setConfirmationCodeSettings(confirmationCodeSettings: ConfirmationCodeSettings) {
    this.store.dispatch(AppActions.setConfirmationCodeSettings({ confirmationCodeSettings }));
  }

  getConfirmationCodeSettings(): ConfirmationCodeSettings | null {
    return this.confirmationCodeSettings();
  }

  private async settleOrganization() {
    await this.storageManager.load();
    const organizations = this.offeredOrganizations();
    this.setOrganizations(organizations);

    const storedId = this.getOrganizationId();
    if (organizations.some(({ id }) => id === storedId)) {
      this.windowRef.ORGANIZATION_ID = storedId;
      return this.beginLoading();
    }

    if (storedId) {
      await this.forgetService.forgetOrganization();
      await this.storageManager.clear();
    }
    this.resetState();
    this.setOrganizations(organizations);

    if (organizations.length !== 1) {
      await this.nav.setCountry();
      return;
    }
    await this.setOrganizationId(organizations[0].id);
    await this.beginLoading();
  }

  private offeredOrganizations(): Organization[] {
    const organizations = readJson<Organization[]>(this.windowRef.ORGANIZATIONS);
    if (!Array.isArray(organizations)) throw new Error('The start page names no organisations');
    return organizations;
  }

  /** On Android the stub page lets the loading begin. */
  private async beginLoading() {
    if (this.platform.isAndroid) await this.nav.navigateRoot(paths.stub, { animated: false });
    else this.setReadyToLoadState();
  }
}
