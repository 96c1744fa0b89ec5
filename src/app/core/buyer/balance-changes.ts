import { Injectable } from '@angular/core';

/** Tells whoever has shown the buyer's bonuses, level or stamps that these may be others by now. */
@Injectable({ providedIn: 'root' })
export class BalanceChanges {
  private times = 0;

  /** Another number than before: ask the platform anew. */
  get count(): number {
    return this.times;
  }

  mayHaveChanged() {
    this.times++;
  }
}
