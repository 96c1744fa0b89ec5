/*
 * Runs ApiHelperService against a stubbed HttpService, with localStorage and the app's stores
 * behind it. Before each test the stubs are reset, the globals set and the service built anew,
 * with a clock that moves only when a test changes now. Tests queue replies and then look at what
 * was sent, how the call settled, whether the app restarts and what was stored. The cache tests
 * mostly store one reply and queue a different one, so the result tells whether the store or the
 * platform has served.
 */
import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';
import { provideAppStores } from '../../../testing/app-stores';
import { AlertService } from '../dialogs/alert-service';
import { ToastControllerService } from '../dialogs/toast-controller-service';
import type { Deployment } from '../deployment/deployment';
import { CLOCK } from '../platform/clock';
import { PlatformService } from '../platform/platform-service';
import { AuthService } from '../session/auth-service';
import { AppSettingsStateService } from '../settings/app-settings-state-service';
import { StorageService } from '../storage/storage-service';
import { ApiHelperService } from './api-helper-service';
import { HttpService } from './http-service';
import { NetworkStateService, type NetworkStatus } from './network-state-service';

const connectionFailed = 'Проверьте стабильность подключения к интернету';

describe('ApiHelperService', () => {
  // This object and auth are made once for all tests, which is why beforeEach clears their calls
  // and the logout flag.
  const http = { post: vi.fn(), get: vi.fn() };
  const auth = {
    ready: async () => {},
    // Reads the variable at the time of the call, so a test can still log the buyer in after the
    // service is built.
    isLogged: () => isLogged,
    getToken: () => 'token',
    isLoggingOut: false,
    logoutWithReload: vi.fn(async () => {}),
  };
  let isLogged: boolean;
  let now: number;
  // Replaced with each alert that opens. Calling it plays the guest who closes the dialog; until
  // then the promise of the alert stays open.
  let closeDialog: () => void;
  let alerts: { alert: ReturnType<typeof vi.fn>; removeAllAlerts: ReturnType<typeof vi.fn> };
  let api: ApiHelperService;

  beforeEach(() => {
    localStorage.clear();
    // The country shows whether the device was cleaned: it has to outlive a plain 401 and be gone
    // after a clean restart, while the token stays in place.
    Object.assign(localStorage, { org_token: 'token', country: 'RU' });
    isLogged = false;
    now = 1_000_000_000;
    auth.isLoggingOut = false;
    auth.logoutWithReload.mockClear();
    http.post.mockReset();
    alerts = {
      alert: vi.fn(() => new Promise<void>((resolve) => (closeDialog = resolve))),
      removeAllAlerts: vi.fn(() => closeDialog()),
    };
    // Set before the service is injected below, so that code which reads these globals while it is
    // being built finds them.
    Object.assign(window, { ORGANIZATION_ID: 'org', APP_VERSION: '2.1.0' });
    window.DEPLOYMENT = {
      apiProtocol: 'https',
      apiHost: 'api.example/v1',
      previewHosts: [] as string[],
    } as Deployment;
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: HttpService, useValue: http },
        { provide: AuthService, useValue: auth },
        { provide: AlertService, useValue: alerts },
        { provide: ToastControllerService, useValue: { apiErrMessage$: new Subject<NetworkStatus>() } },
        { provide: PlatformService, useValue: { ready: async () => {}, platform: 'ios', version: '18.1' } },
        { provide: CLOCK, useValue: () => new Date(now) },
      ],
    });
    api = TestBed.inject(ApiHelperService);
  });

  afterEach(() => {
    vi.useRealTimers();
    delete window.DEPLOYMENT;
  });

  // Queues a reply for one request; several are served in the order in which they were queued,
  // ahead of any lasting behaviour of the mock.
  const answer = (reply: unknown) => http.post.mockResolvedValueOnce(reply);
  const refuse = (error_description: string) => answer({ success: false, error_description });
  /** Waits for the restart to begin: nobody may go on after the call that led to it. */
  async function restartsDuring(...calls: Promise<unknown>[]) {
    const goOn = vi.fn();
    // Given for both outcomes, so a call that rejects is noticed just like one that resolves.
    calls.forEach((call) => call.then(goOn, goOn));
    // The calls of both stubs are counted together: exactly one means either an open dialog with
    // no logout yet, or a logout without any dialog.
    await vi.waitFor(() =>
      expect([alerts.alert.mock.calls, auth.logoutWithReload.mock.calls].flat()).toHaveLength(1),
    );
    expect(goOn).not.toHaveBeenCalled();
  }

  it('says who asks', async () => {
    answer({ success: true });
    await api.post('sign-up', { person: 2 });
    expect(http.post).toHaveBeenCalledWith({
      url: 'https://api.example/v1/sign-up',
      data: { person: 2 },
      headers: {
        Authorization: 'token',
        OrganizationId: 'org',
        AppVersion: '2.1.0',
        OsPlatform: 'ios',
        OsVersion: '18.1',
      },
      timeoutSeconds: undefined,
    });
    // An order that the kitchen takes its time to accept is no lost one.
    answer({ success: true });
    await api.post('shop-place-order', {});
    expect(http.post).toHaveBeenLastCalledWith(expect.objectContaining({ timeoutSeconds: 60 }));
  });

  // The request itself succeeds in these cases, so the body alone decides. A record without a true
  // success rejects with its own text; the string, the null and the empty list reject with the
  // text about the connection.
  it.each([
    ['a refusal is the reply itself', { success: false, error_description: 'Нет мест' }, 'Нет мест'],
    ['only the boolean counts as success', { success: 'true', error_description: 'Странно' }, 'Странно'],
    ['a reply that is no record', 'Bad gateway', connectionFailed],
    ['an empty reply', null, connectionFailed],
    ['an empty list', [], connectionFailed],
  ])('%s', async (_, reply, error_description) => {
    answer(reply);
    await expect(api.post('sign-up')).rejects.toMatchObject({ error_description });
  });

  it('names the connection when nothing comes back, also to a guest who is not authorised', async () => {
    const connection = vi.spyOn(navigator, 'onLine', 'get');
    // Status, whether the browser is online, and the expected isUnsent. Only status 0 while
    // offline counts as unsent: a 500 is an answer, so that request did go out, whatever the
    // browser says.
    for (const [status, isConnected, isUnsent] of [
      [0, true, false],
      [0, false, true],
      [401, true, false],
      [500, false, false],
    ] as const) {
      connection.mockReturnValue(isConnected);
      http.post.mockRejectedValueOnce({ status });
      await expect(api.post('sign-up')).rejects.toEqual({
        error_description: connectionFailed,
        url: 'https://api.example/v1/sign-up',
        isUnsent,
      });
    }
    connection.mockRestore();
    // Nobody is logged in here, so even the 401 leads to no dialog and no restart.
    expect(alerts.alert).not.toHaveBeenCalled();
  });

  describe('restarts the app', () => {
    it('once, however many requests of a buyer are not authorised, and keeps what the device knows', async () => {
      isLogged = true;
      // A lasting rejection rather than a queued one, as both requests below need their own 401.
      http.post.mockRejectedValue({ status: 401 });
      await restartsDuring(api.post('sign-up'), api.post('order-list'));

      closeDialog();
      await vi.waitFor(() => expect(auth.logoutWithReload).toHaveBeenCalledOnce());
      // Counted again after the logout, in case the second request opened a dialog of its own in
      // the meantime.
      expect(alerts.alert).toHaveBeenCalledOnce();
      expect(localStorage.getItem('country')).toBe('RU');
    });

    it.each(['Требуется очистка кеша', 'Ошибка авторизации', 'Покупатель организации не найден'])(
      'with a clean device after "%s"',
      async (text) => {
        // These texts arrive as ordinary refusals and the guest isn't logged in, so it is the
        // wording that brings about the restart.
        refuse(text);
        await restartsDuring(api.post('sign-up'));
        closeDialog();
        await vi.waitFor(() => expect(auth.logoutWithReload).toHaveBeenCalledOnce());
        expect({ ...localStorage }).toEqual({ org_token: 'token' });
      },
    );

    it('with the reason when the organisation is gone', async () => {
      refuse('Организация не найдена');
      await restartsDuring(api.post('sign-up'));
      // No dialog is closed before this: the one call that restartsDuring has counted is the
      // logout itself, which carries the reason.
      expect(auth.logoutWithReload).toHaveBeenCalledWith(
        'Приложение больше не работает. Вы можете его удалить.',
      );
    });
  });

  describe('cached replies', () => {
    const list = (force?: boolean) =>
      api.postCached({ url: 'sale-point-list', requestData: { city_id: 1 }, force });
    // Enough for every endpoint here to keep it.
    const told = { success: true, app_settings: {}, side_menu: [{}], bottom_menu: [] };
    const first = { ...told, sale_point_list: [{ name: 'first' }] };
    const second = { ...told, sale_point_list: [{ name: 'second' }] };

    async function cacheFirst() {
      // The lifetime is in seconds and its end is excluded: with 60, a reply that is 59 seconds
      // old still serves and one of 60 doesn't.
      await TestBed.inject(AppSettingsStateService).setData({ cache_ttl: 60 });
      answer(first);
      await list();
      // The reply is returned without waiting for the store, so the entry may appear a little
      // later. Its key holds the endpoint and the request data.
      await vi.waitFor(() => expect(localStorage.getItem('org_sale-point-list_{"city_id":1}')).toBeTruthy());
      // Stays unused in the queue when the cache serves.
      answer(second);
    }

    // The age in seconds, whether the call is forced, the state of the network, and the reply that
    // is expected.
    it.each([
      ['a young one serves', 59, false, 'Ok', first],
      ['an old one does not', 60, false, 'Ok', second],
      ['a forced call asks the platform', 1, true, 'Ok', second],
      ['a forced call without a network takes a young one', 1, true, 'offline', first],
      ['a forced call without a network tries all the same when it is old', 60, true, 'offline', second],
      ['a forced call finds out that the platform is back', 1, true, 'Error', second],
    ])('%s', async (_, age, force, status, reply) => {
      await cacheFirst();
      now += age * 1000;
      const connection = vi.spyOn(navigator, 'onLine', 'get').mockReturnValue(status !== 'offline');
      // "offline" and "Error" both report a bad network here and differ only in navigator.onLine.
      // That is why a forced call at the age of 1 takes the stored reply in one case and asks the
      // platform in the other.
      TestBed.inject(NetworkStateService).updateNetworkStatus(status === 'Ok', false);
      expect(await list(force)).toEqual(reply);
      connection.mockRestore();
    });

    it('a forced call takes a young one when the platform fails again, and no old one', async () => {
      await cacheFirst();
      // The reset also drops the second reply that cacheFirst has queued; it would otherwise be
      // served before the failure.
      http.post.mockReset().mockRejectedValue({ status: 504 });
      TestBed.inject(NetworkStateService).updateNetworkStatus(false, false);
      expect(await list(true)).toEqual(first);
      // The one request shows that the platform was asked before the stored reply was taken.
      expect(http.post).toHaveBeenCalledOnce();
      // Brings the age to exactly 60 seconds, so the same failure now has nothing to fall back on.
      now += 60_000;
      await expect(list(true)).rejects.toBeTruthy();
    });

    it('a failed refresh leaves the old one in place', async () => {
      await cacheFirst();
      http.post.mockReset().mockRejectedValueOnce({ status: 0 });
      // Unlike in the test above, the network wasn't known to be bad beforehand, so the forced
      // call fails although a young reply is stored.
      await expect(list(true)).rejects.toBeTruthy();
      expect(await list()).toEqual(first);
    });

    it('before the first settings only "app-start" serves, whatever its age', async () => {
      for (const url of ['app-start', 'main-menu'] as const) {
        answer(first);
        await api.postCached({ url });
        await vi.waitFor(() => expect(localStorage.getItem(`org_${url}_{}`)).toBeTruthy());
      }
      // More than eleven days in milliseconds.
      now += 1_000_000_000;
      // Queued only once: had "app-start" asked the platform, it would have used up this reply and
      // "main-menu" would have got none.
      answer(second);
      expect(await api.postCached({ url: 'app-start' })).toEqual(first);
      expect(await api.postCached({ url: 'main-menu' })).toEqual(second);
    });

    it.each([
      { case: 'a platform that is down', failure: { status: 503 }, cached: 'sale-point-list', serves: true },
      { case: 'a buyer’s own data', failure: { status: 503 }, cached: 'status-data', serves: false },
      { case: 'a refusal', failure: undefined, cached: 'sale-point-list', serves: false },
    ] as const)('what if an old reply is all there is: $case', async ({ failure, cached, serves }) => {
      await TestBed.inject(AppSettingsStateService).setData({ cache_ttl: 60 });
      answer(first);
      await api.postCached({ url: cached });
      await vi.waitFor(() => expect(localStorage.getItem(`org_${cached}_{}`)).toBeTruthy());
      // An hour against a lifetime of 60 seconds: the stored reply has run out in each case, so it
      // can serve only as a last resort.
      now += 3_600_000;
      // A refusal is an answer from a platform that works, so it is passed on instead of being
      // covered by the old reply.
      if (failure) http.post.mockReset().mockRejectedValue(failure);
      else answer({ success: false, error_description: 'Нет' });
      const asked = api.postCached({ url: cached });
      if (serves) expect(await asked).toEqual(first);
      else await expect(asked).rejects.toBeTruthy();
    });

    it('one stored while the clock was ahead has run out', async () => {
      await cacheFirst();
      // The stored reply now has an age of minus one second. Comparing the age with the lifetime
      // alone would let it pass as young.
      now -= 1000;
      expect(await list()).toEqual(second);
    });

    it('one that was asked for before the guest changed what it tells is not kept', async () => {
      // Assigned as soon as the promise is made, which lets the test hold the request open and
      // answer it when it likes.
      let reply!: (late: object) => void;
      http.post.mockReset().mockReturnValue(new Promise((resolve) => (reply = resolve)));
      const asked = api.postCached({ url: 'buyer-info' });
      // The request has to be out before the replies are forgotten; otherwise it wouldn't be the
      // late one that this test is about.
      await vi.waitFor(() => expect(http.post).toHaveBeenCalled());
      await api.forgetReplies('buyer-info');
      reply({ success: true, phone: '79990000000' });
      await asked;
      // Lets pending writes finish first, so that a missing entry isn't just one that hasn't
      // arrived yet.
      await TestBed.inject(StorageService).written();
      expect(localStorage.getItem('org_buyer-info_{}')).toBeNull();
    });

    it('a full device is no failure, and its message about the request stays out of the log', async () => {
      const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
      // The message repeats the storage key, and with it the token from the request data. Only the
      // name of the error may reach the log.
      const full = new DOMException('No room for org_app-start_{"token":"secret"}', 'QuotaExceededError');
      // Set on the prototype, so it also catches the instance that the service has been given.
      vi.spyOn(StorageService.prototype, 'set').mockRejectedValue(full);
      answer(first);
      expect(await api.postCached({ url: 'app-start', requestData: { token: 'secret' } })).toEqual(first);
      await vi.waitFor(() =>
        expect(warn.mock.calls).toEqual([['"app-start" is not cached: QuotaExceededError']]),
      );
      vi.restoreAllMocks();
    });

    it('keeps nothing of a buyer who is logging out', async () => {
      answer({ success: true, phone: '79990000000' });
      const reply = api.postCached({ url: 'buyer-info' });
      // Raised while the reply is still on its way: the state at the time of storing counts, not
      // the one at the time of asking.
      auth.isLoggingOut = true;
      await reply;
      // The flag is still up, yet the menu is stored, as it isn't the buyer's own. Its entry also
      // marks the moment by which an earlier write of the buyer's data would be expected to show.
      answer(first);
      await api.postCached({ url: 'main-menu' });
      await vi.waitFor(() => expect(localStorage.getItem('org_main-menu_{}')).toBeTruthy());
      expect(Object.keys(localStorage).filter((key) => key.includes('buyer-info'))).toEqual([]);
    });
  });

  it('tells the guest about a bad network with each request of theirs, and whenever it gets bad again', async () => {
    const notices: string[] = [];
    TestBed.inject(ToastControllerService).apiErrMessage$.subscribe((status) => notices.push(status));
    const network = TestBed.inject(NetworkStateService);
    network.updateNetworkStatus(true, true);
    // The network has just become slow, but no request of the guest has met it yet, so nothing is
    // said.
    expect(notices).toEqual([]);
    answer({ success: true });
    // This request doesn't count as one of the guest's and stays silent on the same slow network
    // on which "sign-up" brings a notice.
    await api.post('get-table-status');
    expect(notices).toEqual([]);
    answer({ success: true });
    await api.post('sign-up');
    expect(notices).toEqual(['Slow']);
    // The network recovers and then fails. After that first notice the new trouble is told at
    // once, without another request.
    network.updateNetworkStatus(true, false);
    network.updateNetworkStatus(false, false);
    expect(notices).toEqual(['Slow', 'Error']);
  });
});
