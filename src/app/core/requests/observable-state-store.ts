import { DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { defer, delayWhen, finalize, of, timer } from 'rxjs';
import { CLOCK } from '../platform/clock';

interface RequestOptions<Reply> {
  /** Tells the requests of a store apart. */
  name: string;
  source: () => Promise<Reply>;
  next: (reply: Reply) => void;
  /** The screen that asks. When it is gone before the reply, the reply is dropped and the call never settles. */
  context: DestroyRef;
  isShowLoading?: boolean;
  /** Milliseconds for which a faster reply is held back, so that a loading sign doesn't just flash up. */
  delayTime?: number;
  /** The request is left out while the store's last success is younger. */
  timeCacheSeconds?: number;
  /** Asks the platform even then. */
  isForceCache?: boolean;
}

/**
 * Base of small stores that belong to screens: one record, and one gate for the requests that fill it. The requests
 * share the moment of the last success; one that failed last time is never left out.
 */
export abstract class ObservableStateStore<State extends object> {
  private readonly clock = inject(CLOCK);
  private readonly record = signal({} as State);
  private readonly isLoading = signal(false);
  private readonly failed = new Set<string>();
  private ttl = 0;

  /** On while a request that shows its loading is under way. */
  readonly loading = this.isLoading.asReadonly();

  constructor(initialState: State) {
    this.record.set(initialState);
  }

  getProp<Key extends keyof State>(key: Key): State[Key] {
    return this.record()[key];
  }

  protected updateState<Key extends keyof State>(key: Key, value: State[Key]) {
    this.record.update((record) => ({ ...record, [key]: value }));
  }

  /** Settles when `next` has run, or at once when the store is fresh. */
  protected async runObservable<Reply>(options: RequestOptions<Reply>): Promise<void> {
    const {
      name,
      source,
      next,
      context,
      isShowLoading = true,
      delayTime = 0,
      timeCacheSeconds = 0,
    } = options;
    if (!options.isForceCache && this.isFresh(name, timeCacheSeconds)) return;

    const earliest = new Date(this.now() + delayTime);
    if (isShowLoading) this.isLoading.set(true);
    await new Promise<void>((resolve, reject) => {
      defer(source)
        .pipe(
          delayWhen(() => (delayTime ? timer(earliest) : of(null))),
          takeUntilDestroyed(context),
          finalize(() => isShowLoading && this.isLoading.set(false)),
        )
        .subscribe({
          next: (reply) => {
            next(reply);
            this.failed.delete(name);
            if (timeCacheSeconds) this.ttl = this.now();
            resolve();
          },
          error: (error: unknown) => {
            this.failed.add(name);
            reject(error);
          },
        });
    });
  }

  private isFresh(name: string, seconds: number): boolean {
    if (!seconds || !this.ttl || this.failed.has(name)) return false;
    return this.now() - this.ttl <= seconds * 1000;
  }

  private now(): number {
    return this.clock().getTime();
  }
}
