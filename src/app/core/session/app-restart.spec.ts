/*
 * Checks when AppRestart logs out: by itself after five seconds, or only once the guest closes the
 * dialog. The fake alert stays open until `closeDialog` runs, be it called by a test or through
 * `removeAllAlerts`. The clock is a plain number that fake timers don't move, so a test sets the
 * time between restarts itself.
 */
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { AlertService } from '../dialogs/alert-service';
import { CLOCK } from '../platform/clock';
import { StorageService } from '../storage/storage-service';
import { AppRestart } from './app-restart';
import { AuthService } from './auth-service';

describe('AppRestart', () => {
  const logoutWithReload = vi.fn(async () => {});
  let closeDialog: () => void;
  let now: number;

  beforeEach(() => {
    now = 1_000_000_000;
    logoutWithReload.mockClear();
    const alerts = {
      alert: () => new Promise<void>((resolve) => (closeDialog = resolve)),
      removeAllAlerts: () => closeDialog(),
    };
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: AuthService, useValue: { logoutWithReload } },
        { provide: AlertService, useValue: alerts },
        { provide: CLOCK, useValue: () => new Date(now) },
      ],
    });
    vi.useFakeTimers();
  });

  afterEach(() => vi.useRealTimers());

  it('comes after five seconds without an answer of the guest', async () => {
    void TestBed.inject(AppRestart).logoutReloadApp();
    await vi.advanceTimersByTimeAsync(4999);
    expect(logoutWithReload).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    expect(logoutWithReload).toHaveBeenCalledOnce();
  });

  it('comes by itself twice in a row, and then only when the guest wants to', async () => {
    const waited: boolean[] = [];
    for (let restart = 0; restart < 4; restart++) {
      // Every restart begins a new run. The last one comes after a run in which all was well.
      if (restart === 3) now += 60_000;
      logoutWithReload.mockClear();
      // A new instance each time, as one restarts only once; the count lives on in the tab's
      // store. It goes 1, 2, 3, and the third waits for the guest. Then 60,000 ms have passed,
      // which is no longer below the limit, and it is 1 again.
      void TestBed.runInInjectionContext(() => new AppRestart()).logoutReloadApp();
      await vi.advanceTimersByTimeAsync(10_000);
      waited.push(logoutWithReload.mock.calls.length === 0);
      // Lets the third one finish, so that its logout is over before the mock is cleared.
      closeDialog();
      await vi.advanceTimersByTimeAsync(0);
    }
    expect(waited).toEqual([false, false, true, false]);
  });

  it('comes also when the device store can’t be cleared', async () => {
    vi.spyOn(console, 'error').mockImplementationOnce(() => {});
    vi.spyOn(TestBed.inject(StorageService), 'clear').mockRejectedValueOnce(new Error('broken'));
    expect(TestBed.inject(AppRestart).beginAfter('Требуется очистка кеша')).toBe(true);
    await vi.advanceTimersByTimeAsync(5000);
    expect(logoutWithReload).toHaveBeenCalledOnce();
  });
});
