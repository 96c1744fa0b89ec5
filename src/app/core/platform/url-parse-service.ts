import { inject, Injectable } from '@angular/core';
import { GLOBAL_WINDOW } from './global-window';

/**
 * The query with which the page was opened. It is read when the app starts, because the first navigation takes it out
 * of the address.
 */
@Injectable({ providedIn: 'root' })
export class UrlParseService {
  private readonly query = inject(GLOBAL_WINDOW).location.search.slice(1);

  /** The pieces "name=value" in their order; an address without a query has none. */
  getParamsList(): string[] {
    return this.query ? this.query.split('&') : [];
  }

  /** Empty for a name without a value. Absent when the name is missing or its value is no valid encoding. */
  getQueryParam(name: string): string | undefined {
    const pieces = this.getParamsList().filter((piece) => piece.split('=')[0] === name);
    const piece = pieces.at(-1);
    return piece === undefined ? undefined : decode(piece.split('=')[1] ?? '');
  }
}

function decode(value: string): string | undefined {
  try {
    return decodeURIComponent(value);
  } catch {
    return undefined;
  }
}
