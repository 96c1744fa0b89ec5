import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, ResolveFn } from '@angular/router';
import { AlertService } from '../dialogs/alert-service';
import { KnownPages } from './known-pages';
import { PageData } from './page-data';

type LoadPage<Content> = (isReload: boolean) => Promise<Content>;

/** Adds what arrives when the page is shown already. */
type UpdatePage<Content> = (change: (content: Content) => Partial<Content>) => void;

/**
 * The data loader of a route: the page opens when its data is there, and finds it as route data `data`. Data that was
 * shown before in this run opens the page at once, and is refreshed behind it.
 *
 * `prepare` may inject services and reads the route; what it returns runs for the first load and for each reload.
 * A failure is shown to the guest. After a failed first load the page that was shown stays.
 */
export function pageLoader<Content extends object>(
  initial: Content,
  prepare: (route: ActivatedRouteSnapshot, update: UpdatePage<Content>) => LoadPage<Content>,
): ResolveFn<PageData<Content>> {
  return async (route, { url }) => {
    const alert = inject(AlertService);
    const knownPages = inject(KnownPages);
    const known = knownPages.find<Content>(knownPages.keyOf(url));
    if (known) {
      void known.refresh();
      return known;
    }

    const request = prepare(route, (change) => page.update(change));
    const load = async (isReload: boolean) => {
      const keyOfRequest = knownPages.keyOf(url);
      const content = await request(isReload);
      if (keyOfRequest === knownPages.keyOf(url)) knownPages.keep(keyOfRequest, page);
      return content;
    };
    const page = new PageData<Content>(initial, load, (error) => void alert.error(error));
    await page.load();
    return page;
  };
}
