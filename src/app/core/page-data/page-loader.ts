import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, ResolveFn } from '@angular/router';
import { BootstrapService } from '../app-state/bootstrap-service';
import { AlertService } from '../dialogs/alert-service';
import { PageData } from './page-data';
import type { ApiError } from '../records/common';

type LoadPage<Content> = (isReload: boolean) => Promise<Content>;

/** Adds what arrives when the page is shown already. */
type UpdatePage<Content> = (change: Partial<Content>) => void;

/**
 * The data loader of a route: the page opens when its data is there, and finds it as route data `data`.
 *
 * `prepare` may inject services and reads the route; what it returns runs for the first load and for each reload.
 * A failure is shown to the guest. After a failed first load the page that was shown stays.
 */
export function pageLoader<Content extends object>(
  initial: Content,
  prepare: (route: ActivatedRouteSnapshot, update: UpdatePage<Content>) => LoadPage<Content>,
): ResolveFn<PageData<Content>> {
  return async (route) => {
    const alert = inject(AlertService);
    const bootstrap = inject(BootstrapService);
    const load = prepare(route, (change) => page.update(change));
    const page = new PageData<Content>(initial, async (isReload) => {
      try {
        return await load(isReload);
      } catch (error) {
        void alert.error(error as ApiError);
        throw error;
      }
    });
    await bootstrap.ready();
    await page.load();
    return page;
  };
}

/** For pages that read everything from the stores: they open without waiting, and can be asked to reload. */
export const emptyLoader = pageLoader<object>({}, () => () => Promise.resolve({}));
