import { inject, Injectable } from '@angular/core';
import { GLOBAL_WINDOW } from './global-window';

/** Reads the query of the page address. */
@Injectable({ providedIn: 'root' })
export class UrlParseService {
  private readonly windowRef = inject(GLOBAL_WINDOW);

  /** The pieces "name=value" in their order; an address without a query has none. */
  getParamsList(): string[] {
    const query = this.windowRef.location.search.slice(1);
    return query ? query.split('&') : [];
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
