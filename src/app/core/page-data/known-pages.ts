import { inject, Injectable } from '@angular/core';
import { ForgetService } from '../storage/forget-service';
import type { PageData } from './page-data';

const mostPages = 30;

/** What pages have shown in this run: whoever comes back to one needn't wait for the platform. */
@Injectable({ providedIn: 'root' })
export class KnownPages {
  private circumstances: () => unknown = () => '';
  private readonly pages = new Map<string, PageData<object>>();

  constructor() {
    inject(ForgetService).onForgetBuyer(() => this.pages.clear());
  }

  /** Whatever the content of pages depends on besides their address, such as the city and the showcase. */
  dependOn(circumstances: () => unknown) {
    this.circumstances = circumstances;
  }

  /** Two pages with the same key have the same content, apart from what has changed on the platform. */
  keyOf(address: string): string {
    return JSON.stringify([address, this.circumstances()]);
  }

  find<Content extends object>(key: string): PageData<Content> | undefined {
    const page = this.pages.get(key) as PageData<Content> | undefined;
    if (page) this.keep(key, page);
    return page;
  }

  /** Call with each new content: under the keys of its former ones the page isn't known any more. The oldest gives way. */
  keep(key: string, page: PageData<object>) {
    for (const [other, known] of this.pages) {
      if (other === key || known === page) this.pages.delete(other);
    }
    this.pages.set(key, page);
    const [oldest] = this.pages.keys();
    if (this.pages.size > mostPages && oldest) this.pages.delete(oldest);
  }
}
