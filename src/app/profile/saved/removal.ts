import { inject, signal } from '@angular/core';
import { AlertService } from '../../core/dialogs/alert-service';
import type { Id } from '../../core/records/common';

/** Takes rows out of a list, one at a time. Made in a screen's fields. */
export class Removal {
  private readonly alert = inject(AlertService);
  private readonly current = signal<Id | null>(null);

  /** The row that is being taken away, or asked about. */
  readonly id = this.current.asReadonly();

  /** A failure is shown to the buyer. */
  async run(id: Id, remove: (id: Id) => Promise<void>): Promise<void> {
    if (this.current() !== null) return;
    this.current.set(id);
    try {
      await remove(id);
    } catch (error) {
      void this.alert.error(error);
    }
    this.current.set(null);
  }
}
