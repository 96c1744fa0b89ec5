import { TestBed } from '@angular/core/testing';
import { ApiHelperService } from '../../core/api/api-helper-service';
import { AppStateService } from '../../core/app-state/app-state-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { ApiError } from '../../core/records/common';
import { StatefullService } from './statefull-service';

describe('StatefullService', () => {
  const ready = () => Promise.resolve();
  const post = vi.fn();
  const get = vi.fn();
  const setReadyToDisplayState = vi.fn();
  let statefull: StatefullService;

  /** Requests under way, each with the means to end it. */
  let requests: { body: unknown; succeed: () => void; fail: (error?: ApiError) => void }[];

  beforeEach(() => {
    vi.useFakeTimers();
    requests = [];
    post.mockReset().mockImplementation(
      (_endpoint, body) =>
        new Promise<void>((resolve, reject) => {
          const noConnection = { error_description: 'Нет связи' };
          requests.push({ body, succeed: resolve, fail: (error = noConnection) => reject(error) });
        }),
    );
    get.mockReset().mockResolvedValue({ success: true, city_id: 3 });
    TestBed.configureTestingModule({
      providers: [
        { provide: ApiHelperService, useValue: { ready, post, get } },
        { provide: PlatformService, useValue: { ready } },
        { provide: AppStateService, useValue: { setReadyToDisplayState } },
      ],
    });
    statefull = TestBed.inject(StatefullService);
  });

  afterEach(() => vi.useRealTimers());

  const pass = (milliseconds = 0) => vi.advanceTimersByTimeAsync(milliseconds);

  it('writes in call order, one after another, and goes on after a failure', async () => {
    const warn = vi.spyOn(console, 'warn').mockReturnValue();
    statefull.set({ type: 'delivery' });
    statefull.set({ type: 'takeaway' });
    statefull.set({ city_id: 3 });
    expect(setReadyToDisplayState).toHaveBeenCalled();

    await pass();
    expect(requests.map(({ body }) => body)).toEqual([{ items: { type: 'delivery' } }]);
    requests[0].fail();
    await pass();
    expect(requests.at(-1)!.body).toEqual({ items: { type: 'takeaway' } });
    requests[1].succeed();
    await pass();
    expect(requests.at(-1)!.body).toEqual({ items: { city_id: 3 } });
    expect(warn).toHaveBeenCalledOnce();
  });

  it.each([
    ['a bad connection has lost, with the next ones', undefined, { address_id: 15, city_id: 3 }],
    ['the server has refused, never again', { success: false }, { city_id: 3 }],
  ])('sends what %s', async (_case, error, expected) => {
    vi.spyOn(console, 'warn').mockReturnValue();
    statefull.set({ address_id: 15 });
    await pass();
    requests[0].fail(error);
    statefull.set({ city_id: 3 });
    await pass();
    expect(requests.at(-1)!.body).toEqual({ items: expected });
  });

  it('is settled when the server knows the choices, after one more try where that is needed', async () => {
    vi.spyOn(console, 'warn').mockReturnValue();
    const settled = vi.fn();
    statefull.set({ address_id: 15 });
    void statefull.settled().then(settled);
    await pass();
    requests[0].fail();
    await pass();
    expect(requests.at(-1)!.body).toEqual({ items: { address_id: 15 } });
    expect(settled).not.toHaveBeenCalled();
    requests[1].succeed();
    await pass();
    expect(settled).toHaveBeenCalled();
  });

  it('reads what was written before', async () => {
    statefull.set({ city_id: 3 });
    const state = statefull.get();
    await pass();
    expect(get).not.toHaveBeenCalled();
    requests[0].succeed();
    await pass();
    expect(get).toHaveBeenCalledWith('get-state');
    expect(await state).toMatchObject({ city_id: 3 });
  });

  it('reads all the same when a write hangs', async () => {
    statefull.set({ city_id: 3 });
    const state = statefull.get();
    await pass(5_000);
    expect(await state).toMatchObject({ city_id: 3 });
  });
});
