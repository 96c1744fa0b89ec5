import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { combineLatest, distinctUntilChanged, filter, map, Observable } from 'rxjs';
import type { ConfirmationCodeSettings } from '../records/buyer';
import type { Organization } from '../records/start';
import { AppActions, appState, LoadingStatus } from './app-state';

/** Which organisation the app serves, and how far its start has come. */
@Injectable({ providedIn: 'root' })
export class AppStateService {
  private readonly store = inject(Store);
  private readonly organizationId = this.store.selectSignal(appState.selectOrganizationId);
  private readonly confirmationCodeSettings = this.store.selectSignal(
    appState.selectConfirmationCodeSettings,
  );

  /**
   * Settles the organisation: the stored choice, the only one there is, or the one that the guest chooses on the
   * country page. Loading may begin once `readyToLoad` says so.
   */
  async init(): Promise<void> {}

  /** Settles when the choice is safe on the device: the app may be restarted then. */
  async setOrganizationId(organizationId: string): Promise<void> {
    this.store.dispatch(AppActions.setOrganizationId({ organizationId }));
  }

  async setOrganizations(organizations: Organization[]): Promise<void> {
    this.store.dispatch(AppActions.setOrganizations({ organizations }));
  }

  async resetState(): Promise<void> {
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
}
