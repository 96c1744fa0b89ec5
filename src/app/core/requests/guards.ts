import { computed, signal } from '@angular/core';

/**
 * Newest wins: for searches, calculations and lists, where an older answer must not replace a newer one.
 *
 *     const isNewest = this.runs.start();
 *     const reply = await this.api.search(text);
 *     if (isNewest()) this.found.set(reply.list);
 */
export class NewestWins {
  private runs = 0;

  start(): () => boolean {
    const run = ++this.runs;
    return () => run === this.runs;
  }
}

/**
 * Newest shown: for what stands on the screen while it is loaded anew, as `PageData` and `Loaded` do it. An answer counts
 * unless a newer one has been shown, so that a good one isn't lost when the request after it fails.
 */
export class NewestShown {
  private loads = 0;
  private shown = 0;

  start() {
    const load = ++this.loads;
    return {
      /** Whether nobody has asked anew: only then a failure is worth a word. */
      isNewest: () => load === this.loads,
      /** Whether the answer may be shown. From then on older ones may not. */
      show: () => {
        if (load < this.shown) return false;
        this.shown = load;
        return true;
      },
    };
  }
}

/** Busy until settled: for every button that sends. A second tap while the first one runs does nothing. */
export class BusyAction {
  private readonly running = signal(false);
  readonly busy = this.running.asReadonly();

  async run<Result>(action: () => Promise<Result>): Promise<Result | undefined> {
    if (this.running()) return undefined;
    this.running.set(true);
    try {
      return await action();
    } finally {
      this.running.set(false);
    }
  }
}

/**
 * Awaited: for what a screen can't say before it has come, however many ask for it.
 *
 *     private readonly search = new Awaited();
 *     readonly isAwaited = this.search.isAwaited;
 *     …
 *     const place = await this.search.until(this.api.findPlace());
 */
export class Awaited {
  private readonly count = signal(0);
  readonly isAwaited = computed(() => this.count() > 0);

  async until<Result>(work: Promise<Result>): Promise<Result> {
    this.count.update((count) => count + 1);
    try {
      return await work;
    } finally {
      this.count.update((count) => count - 1);
    }
  }
}

/** Single flight: callers that come while a load is under way share it. A settled load is forgotten. */
export class SingleFlight<Result> {
  private flight?: Promise<Result>;

  run(load: () => Promise<Result>): Promise<Result> {
    this.flight ??= load().finally(() => (this.flight = undefined));
    return this.flight;
  }
}

/** Wait at most: where a moment isn't the right measure. Gives nothing when the time is over. */
export async function waitAtMost<Result>(
  milliseconds: number,
  work: Promise<Result>,
): Promise<Result | undefined> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const tooLate = new Promise<undefined>(
    (resolve) => (timer = setTimeout(() => resolve(undefined), milliseconds)),
  );
  try {
    return await Promise.race([work, tooLate]);
  } finally {
    clearTimeout(timer);
  }
}

/** How long a guest may be kept from the next step by what it could do without, in milliseconds. */
export const aMoment = 3_000;

/** Wait a moment: for what a step would only like to have. Gives nothing when that is late, refused or lost. */
export function waitAMoment<Result>(work: Promise<Result>): Promise<Result | undefined> {
  return waitAtMost(
    aMoment,
    work.catch((error: unknown) => {
      console.warn('A step goes on without what it would have liked to have', error);
      return undefined;
    }),
  );
}
