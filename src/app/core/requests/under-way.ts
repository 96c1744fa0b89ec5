import { computed, Injectable, signal } from '@angular/core';

/** What a tap has set in motion before anything can be shown. The root shows a sign when it takes more than a moment. */
@Injectable({ providedIn: 'root' })
export class UnderWay {
  private readonly count = signal(0);
  readonly isWaiting = computed(() => this.count() > 0);

  /** `const product = await this.underWay.until(this.load(id));` */
  async until<Result>(work: Promise<Result>): Promise<Result> {
    this.count.update((count) => count + 1);
    try {
      return await work;
    } finally {
      this.count.update((count) => count - 1);
    }
  }
}
