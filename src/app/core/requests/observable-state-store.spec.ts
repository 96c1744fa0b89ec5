/*
 * Checks when a store leaves a request out, holds its reply back or drops it. A small subclass
 * opens the protected methods to the tests, and fake timers move both the delays and the clock by
 * which the age of a success is measured. Requests differ by name but share the moment of the last
 * success.
 */
import { DestroyRef, Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ObservableStateStore } from './observable-state-store';

@Injectable({ providedIn: 'root' })
class Profile extends ObservableStateStore<{ name: string }> {
  constructor() {
    super({ name: '' });
  }

  fetch(
    source: () => Promise<string>,
    options: { name?: string; delayTime?: number; isForceCache?: boolean } = {},
  ) {
    return this.runObservable({
      name: 'buyer',
      source,
      next: (name) => this.updateState('name', name),
      context: TestBed.inject(DestroyRef),
      timeCacheSeconds: 300,
      ...options,
    });
  }
}

describe('ObservableStateStore', () => {
  const answer = (name: string) => vi.fn(async () => name);
  const refuse = () => Promise.reject(new Error('refused'));
  let profile: Profile;

  beforeEach(() => {
    vi.useFakeTimers();
    profile = TestBed.inject(Profile);
  });

  afterEach(() => vi.useRealTimers());

  it('asks again only when its last success is too old, or when it must', async () => {
    await profile.fetch(answer('Анна'));
    // Exactly 300 seconds still count as fresh. The other name doesn't help, as the last success
    // is shared.
    vi.advanceTimersByTime(300_000);
    const late = answer('Ольга');
    await profile.fetch(late, { name: 'status' });
    expect(late).not.toHaveBeenCalled();
    await profile.fetch(late, { isForceCache: true });
    expect(profile.getProp('name')).toBe('Ольга');

    // The forced request renewed the moment, so the age counts from it: 300,001 ms is one too
    // many.
    vi.advanceTimersByTime(300_001);
    await profile.fetch(answer('Анна'));
    expect(profile.getProp('name')).toBe('Анна');
  });

  it('sends a request that failed, however fresh the others are', async () => {
    await expect(profile.fetch(refuse, { name: 'status' })).rejects.toThrow('refused');
    // This success makes the store fresh, but `status` stays marked as failed and is sent all the
    // same.
    await profile.fetch(answer('Анна'));
    await profile.fetch(answer('Ольга'), { name: 'status' });
    expect(profile.getProp('name')).toBe('Ольга');
  });

  it('holds a fast reply back, and shows that it loads until then', async () => {
    const fetched = profile.fetch(answer('Анна'), { delayTime: 500 });
    await vi.advanceTimersByTimeAsync(499);
    expect([profile.getProp('name'), profile.loading()]).toEqual(['', true]);
    await vi.advanceTimersByTimeAsync(1);
    await fetched;
    expect([profile.getProp('name'), profile.loading()]).toEqual(['Анна', false]);
  });

  it('drops the reply for a screen that is gone', async () => {
    // Not awaited: once the screen is gone, this promise never settles.
    void profile.fetch(answer('Анна'), { delayTime: 500 });
    TestBed.resetTestingModule();
    await vi.advanceTimersByTimeAsync(500);
    expect([profile.getProp('name'), profile.loading()]).toEqual(['', false]);
  });
});
