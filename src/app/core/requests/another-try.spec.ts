/*
 * Checks when AnotherTry repeats a request that keeps failing, with fake timers in place of real
 * waiting. A local helper sends a request, answers it with a 503 at once and reports the failure,
 * so that every run plans the next one. The tests count the runs and switch the connection through
 * a fake device service.
 */
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { networkStatusInterceptor } from '../api/network-status-interceptor';
import { DeviceNetworkService } from '../platform/device-network-service';
import { AnotherTry } from './another-try';

describe('AnotherTry', () => {
  let isConnected: boolean;
  let changes: (() => void)[];
  let tries: number;

  beforeEach(() => {
    vi.useFakeTimers();
    isConnected = true;
    changes = [];
    tries = 0;
    const onChange = (callback: () => void) => changes.push(callback);
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        provideHttpClient(withInterceptors([networkStatusInterceptor])),
        provideHttpClientTesting(),
        { provide: DeviceNetworkService, useValue: { isConnected: async () => isConnected, onChange } },
      ],
    });
  });

  afterEach(() => vi.useRealTimers());

  // Each try fails before `send` returns, so the pause counts from the same fake moment. `send`
  // may name `anotherTry` because it first runs when that is set.
  function tryInVain() {
    const platform = TestBed.inject(HttpTestingController);
    const anotherTry = TestBed.runInInjectionContext(() => new AnotherTry(send));
    function send() {
      tries++;
      TestBed.inject(HttpClient)
        .post('https:///set-state', {})
        .subscribe({ error: () => anotherTry.afterFailure() });
      platform.expectOne('https:///set-state').flush(null, { status: 503, statusText: 'Down' });
    }
    send();
    return anotherTry;
  }

  it('leaves a platform that is down more and more time, until nobody waits for it', async () => {
    const anotherTry = tryInVain();
    // The pause has doubled to 16 seconds by then, so a fifth try would come at 30.
    await vi.advanceTimersByTimeAsync(29_000);
    // After 2, 6 and 14 seconds.
    expect(tries).toBe(4);
    anotherTry.notNeeded();
    await vi.advanceTimersByTimeAsync(29_000);
    expect(tries).toBe(4);
  });

  it('comes at once when the phone is connected again', async () => {
    tryInVain();
    isConnected = false;
    changes.forEach((change) => change());
    await vi.advanceTimersByTimeAsync(1000);
    expect(tries).toBe(1);
    isConnected = true;
    // The planned try is due after 2 seconds and only one has passed, so the second try can come
    // only from this change.
    changes.forEach((change) => change());
    await vi.advanceTimersByTimeAsync(0);
    expect(tries).toBe(2);
  });
});
