/*
 * Runs the manager against a real store with one persisted record, AppState, and follows that
 * record in both directions. Changes may reach the device only after load() has put the stored
 * record back; otherwise the defaults of a fresh start would overwrite it.
 */
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideAppStores } from '../../../testing/app-stores';
import { AppActions, appState } from '../app-state/app-state';
import { MobileStorageManager, PERSISTED_STORES } from './mobile-storage-manager';
import { StorageService } from './storage-service';

describe('MobileStorageManager', () => {
  const chosenOrganization = () => TestBed.inject(Store).selectSignal(appState.selectOrganizationId)();
  const stored = () => JSON.parse(localStorage.getItem('AppState') ?? 'null');

  beforeEach(() => {
    localStorage.clear();
    const persisted = { name: 'AppState', load: (state: object) => AppActions.loadState({ state }) };
    TestBed.configureTestingModule({
      providers: [provideAppStores(), { provide: PERSISTED_STORES, useValue: persisted, multi: true }],
    });
  });

  it('writes nothing before the stored record is back, and every change after it', async () => {
    localStorage.setItem('AppState', '{"organizationId":"chosen"}');
    const manager = TestBed.inject(MobileStorageManager);
    const store = TestBed.inject(Store);
    const storage = TestBed.inject(StorageService);

    // This changes the state before load(). Nobody listens for changes yet, so the stored record
    // must come through untouched.
    store.dispatch(AppActions.setSplashScreen({ show: false }));
    await storage.written();
    expect(stored()).toEqual({ organizationId: 'chosen' });

    await manager.load();
    expect(chosenOrganization()).toBe('chosen');

    store.dispatch(AppActions.setOrganizationId({ organizationId: 'other' }));
    await storage.written();
    // The whole state is written, not just the changed field, so the other fields are left out of
    // the comparison.
    expect(stored()).toMatchObject({ organizationId: 'other' });
  });

  it('starts from the defaults when the stored record is unreadable', async () => {
    // The JSON breaks off in the middle, so no record is dispatched and organizationId keeps its
    // initial empty text.
    localStorage.setItem('AppState', '{"organ');
    await TestBed.inject(MobileStorageManager).load();
    expect(chosenOrganization()).toBe('');
  });
});
