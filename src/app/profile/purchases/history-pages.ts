import { computed } from '@angular/core';
import type { Id } from '../../core/records/common';
import { BusyAction } from '../../core/requests/guards';
import { Loaded } from '../../core/requests/loaded';

export interface HistoryPage<Row> {
  list: Row[];
  /** How many rows a page can have. */
  limit?: number | null;
}

/** One list of the buyer's history. The platform sends it in pages: the newest rows first, further ones on demand. */
export class HistoryPages<Row extends { id: Id }> {
  private readonly furtherPage = new BusyAction();
  private readonly pages = new Loaded(async () => this.withKnownEnd(pageOf(await this.request({}))));

  /** Nothing until the first page is there. */
  readonly rows = computed(() => this.pages.value()?.rows);
  readonly hasMore = computed(() => !!this.pages.value()?.isFull);
  readonly failure = this.pages.failure;
  readonly isLoadingMore = this.furtherPage.busy;

  constructor(private readonly request: (body: { offset?: number }) => Promise<HistoryPage<Row>>) {}

  /** Asks for the newest rows. Settles in any case. */
  load(): Promise<void> {
    return this.pages.load();
  }

  /** Adds the next page. Rejects when it doesn't come. */
  async more(): Promise<void> {
    await this.furtherPage.run(async () => {
      const known = this.pages.value();
      if (!known) return;
      const { rows, isFull } = pageOf(await this.request({ offset: known.rows.length }));
      const current = this.pages.value()?.rows ?? [];
      // Loaded anew meanwhile, the list may have another end.
      if (current.at(-1)?.id !== known.rows.at(-1)?.id) return;
      // A purchase made meanwhile has moved the last row on to this page.
      const ids = new Set(current.map(({ id }) => id));
      this.pages.set({ rows: [...current, ...rows.filter(({ id }) => !ids.has(id))], isFull });
    });
  }

  forget() {
    this.pages.set(undefined);
  }

  /** Further pages stay as long as they follow the first one: who comes back to the list finds their place in it. */
  private withKnownEnd(first: Pages<Row>): Pages<Row> {
    const { rows = [], isFull = false } = this.pages.value() ?? {};
    const last = first.rows.at(-1)?.id;
    const place = rows.findIndex(({ id }) => id === last);
    const end = place < 0 ? [] : rows.slice(place + 1);
    return end.length ? { rows: [...first.rows, ...end], isFull } : first;
  }
}

interface Pages<Row> {
  rows: Row[];
  isFull: boolean;
}

/** A full page may have another one behind it. */
function pageOf<Row>({ list, limit }: HistoryPage<Row>): Pages<Row> {
  return { rows: list, isFull: list.length >= (limit ?? Infinity) };
}
