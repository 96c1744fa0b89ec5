import { computed } from '@angular/core';
import type { Id } from '../../core/records/common';
import { BusyAction } from '../../core/requests/guards';
import { Loaded } from '../../core/requests/loaded';

export interface HistoryPage<Row> {
  list: Row[];
  /** How many rows a page can have. */
  limit?: number;
}

/** One list of the buyer's history. The platform sends it in pages: the newest rows first, further ones on demand. */
export class HistoryPages<Row extends { id: Id }> {
  private readonly furtherPage = new BusyAction();
  private readonly pages = new Loaded(() => this.request({}).then(pageOf));

  /** Nothing until the first page is there. */
  readonly rows = computed(() => this.pages.value()?.rows);
  readonly hasMore = computed(() => !!this.pages.value()?.isFull);
  readonly failure = this.pages.failure;
  readonly isLoadingMore = this.furtherPage.busy;

  constructor(private readonly request: (body: { offset?: number }) => Promise<HistoryPage<Row>>) {}

  /** Begins anew with the first page. Settles in any case. */
  load(): Promise<void> {
    return this.pages.load();
  }

  /** Adds the next page. Rejects when it doesn't come. */
  async more(): Promise<void> {
    await this.furtherPage.run(async () => {
      const known = this.pages.value();
      if (!known) return;
      const { rows, isFull } = pageOf(await this.request({ offset: known.rows.length }));
      // Loaded anew meanwhile, the list has another end.
      if (this.pages.value() !== known) return;
      // A purchase made meanwhile has moved the last row on to this page.
      const ids = new Set(known.rows.map(({ id }) => id));
      this.pages.set({ rows: [...known.rows, ...rows.filter(({ id }) => !ids.has(id))], isFull });
    });
  }

  forget() {
    this.pages.set(undefined);
  }
}

/** A full page may have another one behind it. */
function pageOf<Row>({ list, limit = Infinity }: HistoryPage<Row>) {
  return { rows: list, isFull: list.length >= limit };
}
