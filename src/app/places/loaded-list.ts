import { inject, signal } from '@angular/core';
import { AlertService } from '../core/dialogs/alert-service';
import { NewestWins } from '../core/requests/guards';

/**
 * The list of a sheet: asked for as soon as the sheet opens, and again by `load`. The newest answer counts. When none
 * comes, the guest reads why, and what was shown before stays.
 */
export class LoadedList<Item> {
  private readonly alert = inject(AlertService);
  private readonly loads = new NewestWins();
  private readonly loaded = signal<Item[] | undefined>(undefined);

  /** Nothing until the first answer. */
  readonly items = this.loaded.asReadonly();
  /** There is nothing to show, and nothing under way: offer another try. */
  readonly isMissing = signal(false);

  constructor(
    private readonly request: () => Promise<Item[]>,
    known?: Item[],
  ) {
    this.loaded.set(known);
    void this.load();
  }

  async load(): Promise<void> {
    const isNewest = this.loads.start();
    this.isMissing.set(false);
    try {
      const items = await this.request();
      if (isNewest()) this.loaded.set(items);
    } catch (error) {
      if (!isNewest()) return;
      this.isMissing.set(!this.loaded());
      await this.alert.error(error);
    }
  }
}
