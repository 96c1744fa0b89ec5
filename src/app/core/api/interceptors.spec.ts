/*
 * Runs requests through the three interceptors against a testing backend and looks at what goes
 * out, what the caller gets and which network status results. The order matters: the status
 * watcher is outermost, the proxy fallback comes next, and the early replies sit closest to the
 * backend. A failed early reply therefore reaches the fallback just as a failure from the server
 * would. The clock is faked, so slowness and timeouts are reached by advancing it.
 */
import { HttpClient, provideHttpClient, withInterceptors } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import type { Deployment } from '../deployment/deployment';
import { DeviceNetworkService } from '../platform/device-network-service';
import { type FirstReply, firstRepliesInterceptor } from './first-replies-interceptor';
import { NetworkStateService } from './network-state-service';
import { networkStatusInterceptor } from './network-status-interceptor';
import { proxyFallbackInterceptor } from './proxy-fallback-interceptor';

describe('requests on their way to the platform', () => {
  // Equals the address that the `DEPLOYMENT` set below leads to, so requests starting with it
  // count as requests to the platform.
  const proxy = 'https://api.example/api/public/v1/proxy/';
  let http: HttpTestingController;
  let failures: number[];
  let isConnected: boolean;

  // Subscribing is what sends the request. Only the status of a failure is kept; a successful
  // reply leaves no trace in `failures`.
  const ask = (url: string) =>
    TestBed.inject(HttpClient)
      .post(url, {})
      .subscribe({ error: ({ status }) => failures.push(status) });
  // `expectOne` throws unless exactly one such request is open, so this also asserts that the
  // request went out.
  const fail = (url: string, status: number) =>
    http.expectOne(url).flush(null, { status, statusText: 'Failed' });

  beforeEach(() => {
    vi.useFakeTimers();
    isConnected = true;
    failures = [];
    // Has to be there before the first injection, since the API address is chosen once, when its
    // service is built.
    window.DEPLOYMENT = {
      apiProtocol: 'https',
      apiHost: 'api.example/api/public/v1/proxy',
      directApiAddress: 'https://direct.example/',
      stagingDirectApiAddress: 'https://staging.example/',
    } as Deployment;
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        provideHttpClient(
          withInterceptors([networkStatusInterceptor, proxyFallbackInterceptor, firstRepliesInterceptor]),
        ),
        provideHttpClientTesting(),
        {
          provide: DeviceNetworkService,
          useValue: { isConnected: async () => isConnected, onChange: () => {} },
        },
      ],
    });
    http = TestBed.inject(HttpTestingController);
  });

  afterEach(() => {
    vi.useRealTimers();
    delete window.DEPLOYMENT;
    delete window.FIRST_REPLIES;
  });

  // All endpoints here but `order-list` are marked `once` in the rules: of the statuses tried, a
  // 404 alone has them sent again.
  describe('past a proxy that fails', () => {
    it.each([
      ['order-list', 404, true],
      ['order-list', 502, true],
      ['order-list', 400, false],
      ['order-list', 401, false],
      ['shop-place-order', 404, true],
      ['shop-place-order', 502, false],
      ['auth-register', 502, false],
      ['shop-edit-order', 500, false],
      ['present-bonus', 503, false],
    ])('"%s" after a %i goes out again: %s', (endpoint, status, isRepeated) => {
      ask(proxy + endpoint);
      fail(proxy + endpoint, status);
      // The repeated request fails with a different status, which shows that the caller hears of
      // the last failure only: a 502 for `order-list` ends as [500], for `shop-place-order` as
      // [502].
      if (isRepeated) fail(`https://direct.example/${endpoint}`, 500);
      // Fails if any request is still open, which proves that nothing was repeated where no
      // repetition is expected.
      http.verify();
      expect(failures).toEqual([isRepeated ? 500 : status]);
    });

    it('a staging proxy leads to the staging servers', () => {
      ask('https://stage.example/api/public/v1/proxy/order-list');
      fail('https://stage.example/api/public/v1/proxy/order-list', 502);
      http.expectOne('https://staging.example/order-list');
    });

    it('leaves other addresses and a missing connection alone', () => {
      ask('https://elsewhere.example/events');
      fail('https://elsewhere.example/events', 500);
      ask(`${proxy}order-list`);
      // A request that breaks off without an answer has the status 0, hence the 0 in the expected
      // list.
      http.expectOne(`${proxy}order-list`).error(new ProgressEvent('error'));
      http.verify();
      expect(failures).toEqual([500, 0]);
    });
  });

  describe('the network status', () => {
    const status = () => TestBed.inject(NetworkStateService).status;
    const answer = (endpoint: string) => http.expectOne(proxy + endpoint).flush({});

    it('is slow from the third second on, until a request is quick again', async () => {
      ask(`${proxy}order-list`);
      await vi.advanceTimersByTimeAsync(2999);
      expect(status()).toBe('Ok');
      await vi.advanceTimersByTimeAsync(1);
      expect(status()).toBe('Slow');
      answer('order-list');
      // Moves no time, but lets the promise chain of the status reports run. Without it the status
      // would be read before the last report has taken effect.
      await vi.advanceTimersByTimeAsync(0);
      expect(status()).toBe('Slow');

      // The late reply above didn't reset the slowness. This request is answered before its three
      // seconds are up, so it does.
      ask(`${proxy}main-menu`);
      answer('main-menu');
      await vi.advanceTimersByTimeAsync(0);
      expect(status()).toBe('Ok');
    });

    it('stays an error when a late request fails on the server', async () => {
      // This endpoint isn't sent again after a 503, so the failure reaches the watcher directly.
      // Being late, the request doesn't report itself as quick when it ends, and the error remains
      // the last word.
      ask(`${proxy}present-bonus`);
      await vi.advanceTimersByTimeAsync(5000);
      fail(`${proxy}present-bonus`, 503);
      await vi.advanceTimersByTimeAsync(0);
      expect(status()).toBe('Error');
    });

    it('is an error on a device without a connection', async () => {
      // Must change before the request, because the watcher asks the device as soon as the first
      // platform request creates it.
      isConnected = false;
      ask(`${proxy}order-list`);
      await vi.advanceTimersByTimeAsync(0);
      expect(status()).toBe('Error');
    });

    // The first address isn't the platform's; the second endpoint is marked `byItself`. Both stay
    // unanswered well past the limit of 3000 ms.
    it.each(['https://elsewhere.example/events', `${proxy}get-table-status`])(
      'is not measured by %s',
      async (url) => {
        ask(url);
        await vi.advanceTimersByTimeAsync(5000);
        expect(status()).toBe('Ok');
      },
    );
  });

  describe('that the start page has sent already', () => {
    const url = `${proxy}main-page`;
    const answer = async (status: number, body?: string) => ({ status, body });
    const replyOf = (first: Partial<FirstReply>) => {
      // Matches the request below in address, token and serialized body, `{}` being sent as '{}'.
      // Fields in `first` replace these to break the match or change the reply.
      window.FIRST_REPLIES = [{ url, token: 'own', body: '{}', reply: answer(200, 'early'), ...first }];
      const options = { headers: { Authorization: 'own' }, timeout: 30_000 };
      return new Promise((resolve, reject) =>
        TestBed.inject(HttpClient).post(url, {}, options).subscribe({ next: resolve, error: reject }),
      );
    };

    it('are answered by its reply, once', async () => {
      expect(await replyOf({})).toBe('early');
      expect(window.FIRST_REPLIES).toEqual([]);
    });

    // Functions rather than plain objects, so that the rejected promise comes into being only
    // inside the test that handles it.
    it.each<() => Partial<FirstReply>>([
      () => ({ token: 'another' }),
      () => ({ body: '{"city_id":"1"}' }),
      () => ({ url: `${proxy}main-menu` }),
      () => ({ reply: Promise.reject(new Error('lost')) }),
    ])('go out where it asked for something else, or in vain: %s', async (first) => {
      const reply = replyOf(first());
      // After a lost reply the request goes out only once the rejection has been caught, so
      // `expectOne` is tried until it succeeds.
      await vi.waitFor(() => http.expectOne(url).flush('later'));
      expect(await reply).toBe('later');
      // A request that matches nothing empties the list; a lost reply was taken out before it was
      // read.
      expect(window.FIRST_REPLIES).toEqual([]);
    });

    it('go past a proxy that has failed', async () => {
      const reply = replyOf({ reply: answer(502) });
      await vi.waitFor(() => http.expectOne('https://direct.example/main-page').flush('direct'));
      expect(await reply).toBe('direct');
    });

    it('are not waited for longer than for any other', async () => {
      // The expectation is attached before the clock moves, so the rejection already has a handler
      // when the timeout strikes.
      const reply = expect(replyOf({ reply: new Promise(() => {}) })).rejects.toThrow();
      await vi.advanceTimersByTimeAsync(30_000);
      await reply;
    });
  });
});
