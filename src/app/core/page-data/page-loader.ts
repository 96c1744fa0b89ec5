import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, ResolveFn, Router } from '@angular/router';
import { AlertService } from '../dialogs/alert-service';
import { pathOf } from '../navigation/paths';
import { KnownPages } from './known-pages';
import { PageData } from './page-data';

type LoadPage<Content> = (isReload: boolean) => Promise<Content>;

/** Adds what arrives when the page is shown already. */
type UpdatePage<Content> = (change: (content: Content) => Partial<Content>) => void;

/** Of a failure, as long as the page is in front or on its way: nobody reads errors about what they have left. */
type TellGuest = (error: unknown) => void;

/**
 * The data loader of a route: the page opens when its data is there, and finds it as route data `data`. Data that was
 * shown before in this run opens the page at once, and is refreshed behind it.
 *
 * `prepare` may inject services and reads the route; what it returns runs for the first load and for each reload.
 * A failure is shown to the guest. After a failed first load the page that was shown stays.
 */
export function pageLoader<Content extends object>(
  initial: Content,
  prepare: (
    route: ActivatedRouteSnapshot,
    update: UpdatePage<Content>,
    tellGuest: TellGuest,
  ) => LoadPage<Content>,
): ResolveFn<PageData<Content>> {
  return async (route, { url }) => {
    const alert = inject(AlertService);
    const knownPages = inject(KnownPages);
    const router = inject(Router);
    const known = knownPages.find<Content>(knownPages.keyOf(url));
    if (known) {
      void known.refresh();
      return known;
    }

    const tellGuest = (error: unknown) => {
      const underWay = router.currentNavigation()?.extractedUrl.toString() ?? '';
      if ([router.url, underWay].map(pathOf).includes(pathOf(url))) void alert.error(error);
    };
    const request = prepare(route, (change) => page.update(change), tellGuest);
    const load = async (isReload: boolean) => {
      const keyOfRequest = knownPages.keyOf(url);
      const content = await request(isReload);
      if (keyOfRequest === knownPages.keyOf(url)) knownPages.keep(keyOfRequest, page);
      return content;
    };
    const page = new PageData<Content>(initial, load, tellGuest);
    await page.load();
    return page;
  };
}
