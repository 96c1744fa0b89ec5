/*
 * Lets services wait for one another on fake timers, where `Late` settles only through `finish`
 * and `Plain` once what it waits for has, to check how readiness, failure and lateness show.
 */
import { InitializableService } from './initializable-service';

class Late extends InitializableService {
  /**
   * Empty, because the inherited `doInit` would call `initResolve` at once.
   */
  override doInit() {}

  finish(reason?: unknown) {
    if (reason) this.initReject(reason);
    else this.initResolve();
  }
}

class Plain extends InitializableService {}

describe('InitializableService', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});

  beforeEach(() => {
    vi.useFakeTimers();
    warn.mockClear();
  });
  afterEach(() => vi.useRealTimers());

  it('is ready when the services it waits for are', async () => {
    const late = new Late();
    const ready = vi.fn();
    new Plain([late, new Plain()]).ready(ready);
    await vi.advanceTimersByTimeAsync(1000);
    expect(ready).not.toHaveBeenCalled();

    late.finish();
    await vi.advanceTimersByTimeAsync(0);
    expect(ready).toHaveBeenCalledOnce();
  });

  it('passes a failed set-up on to whoever waits', async () => {
    const late = new Late();
    const waiting = new Plain([new Plain([late])]).ready();
    late.finish('broken');
    await expect(waiting).rejects.toBe('broken');
  });

  it('names a service that is not ready after ten seconds, once', async () => {
    new Late();
    new Plain();
    // `Plain` cleared its timer when it resolved; that of `Late` fires once, at 10,000 ms, and
    // isn't set again.
    await vi.advanceTimersByTimeAsync(60_000);
    expect(warn.mock.calls).toEqual([['Late init wait']]);
  });
});
