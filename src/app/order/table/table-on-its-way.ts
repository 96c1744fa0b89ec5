import { computed, inject, Injectable, signal } from '@angular/core';
import { CLOCK } from '../../core/platform/clock';
import { TabStore } from '../../core/platform/tab-store';
import { UrlParseService } from '../../core/platform/url-parse-service';

/** The table's code in the address of its QR code. The tab keeps it under this name until the matter is settled. */
export const tableParameter = 'qr-url-desk';
const timeOfCode = `${tableParameter}-time`;
/** A guest who hasn't reached the table by then has given it up. */
const longestWay = 60 * 60_000;

/** Whether a link is just taking the guest to a table: until they sit there, or know why not. */
@Injectable({ providedIn: 'root' })
export class TableOnItsWay {
  private readonly address = inject(UrlParseService);
  private readonly clock = inject(CLOCK);
  private readonly tab = inject(TabStore);
  /** The code of that table. */
  readonly code = signal<string | null>(null);
  readonly isAwaited = computed(() => this.code() !== null);

  /** The first navigation takes it out of the page's address, and the choice of a country starts the app anew. */
  keep() {
    const table = this.address.getQueryParam(tableParameter);
    if (table) this.keepCode(table);
    else if (this.isOld()) this.tab.remove(tableParameter);
    this.code.set(this.tab.get(tableParameter));
  }

  /** A phone may have to start the app anew as well: where the login has ended, for example. */
  keepCode(table: string) {
    this.tab.set(tableParameter, table);
    this.tab.set(timeOfCode, String(this.clock().getTime()));
  }

  private isOld(): boolean {
    return this.clock().getTime() - Number(this.tab.get(timeOfCode)) > longestWay;
  }
}
