/*
 * Plays the store's side of an update: each test sets what the store reports, runs `inAppUpdate()`
 * and counts downloads, questions and installations. The first test goes from an available version
 * through the download to the guest's answer, the second starts with the download already done.
 */
import { TestBed } from '@angular/core/testing';
import { AppUpdate } from '@capawesome/capacitor-app-update';
import { AlertService } from '../../core/dialogs/alert-service';
import { PlatformService } from '../../core/platform/platform-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { AppUpdateService } from './app-update-service';

// The rest of the module stays real, since the service compares the reported numbers with its
// enums.
vi.mock('@capawesome/capacitor-app-update', async (original) => ({
  ...(await original<object>()),
  AppUpdate: {
    getAppUpdateInfo: vi.fn(),
    addListener: vi.fn(),
    startFlexibleUpdate: vi.fn(),
    completeFlexibleUpdate: vi.fn(async () => {}),
  },
}));

const [available, inProgress] = [2, 3];
const [downloading, downloaded] = [2, 11];

describe('AppUpdateService', () => {
  const store = vi.mocked(AppUpdate);
  const confirm = vi.fn();

  beforeEach(() => {
    // The calls are counted per test, and `mock.calls[0]` below has to be the listener of this
    // test's service.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertService, useValue: { confirm } },
        { provide: PlatformService, useValue: { isAndroid: true } },
        { provide: VariablesStateService, useValue: { getVariable: (key: string) => key } },
      ],
    });
  });

  const finds = (updateAvailability: number, installStatus: number) => {
    const info = { updateAvailability, installStatus, flexibleUpdateAllowed: true };
    store.getAppUpdateInfo.mockResolvedValue(info as never);
    return TestBed.inject(AppUpdateService).inAppUpdate();
  };

  it.each([
    [true, 1],
    [false, 0],
  ])('asks once a new version has been fetched; answer %s', async (answer, installations) => {
    confirm.mockResolvedValue(answer);
    // Install status 0 is not `downloaded` (11) and availability is 2, so the service adds its
    // listener and starts the download.
    await finds(available, 0);
    expect(store.startFlexibleUpdate).toHaveBeenCalledOnce();
    // Takes the listener that the service handed to the store and calls it as the store would.
    const tell = (installStatus: number) =>
      store.addListener.mock.calls[0]![1]({ installStatus, bytesDownloaded: 7, totalBytesToDownload: 7 });
    tell(downloading);
    expect(confirm).not.toHaveBeenCalled();
    tell(downloaded);
    // The installation follows the answer asynchronously: yes gives one call, no gives none.
    await vi.waitFor(() => expect(store.completeFlexibleUpdate).toHaveBeenCalledTimes(installations));
    expect(confirm).toHaveBeenCalledOnce();
  });

  it('asks at a later start, and fetches nothing anew', async () => {
    confirm.mockResolvedValue(true);
    // The service looks at the install status first. Judged by availability 3 alone, it would
    // return without asking.
    await finds(inProgress, downloaded);
    expect(store.completeFlexibleUpdate).toHaveBeenCalledOnce();
    expect(store.startFlexibleUpdate).not.toHaveBeenCalled();
  });
});
