import { inject, type InputSignal, type Type } from '@angular/core';
import type { CanActivateFn, ResolveFn, Route } from '@angular/router';
import { BootstrapService } from '../app-state/bootstrap-service';
import { routePath } from '../navigation/paths';
import type { PageData } from './page-data';

/**
 * The route of a page whose code, its loader included, is fetched when the page is first needed. The page opens after
 * the start, when the settings and the cart are there:
 *
 *     pageRoute(
 *       paths.promocode,
 *       async () => ({ component: (await import('./promocode/promocode-page')).PromocodePage }),
 *       { canActivate: [forBuyers] },
 *     )
 *
 * The page finds the route's parameters, query and data in inputs of the same name. In an address everything is text,
 * "false" too: a page reads a flag with `input(false, { transform: booleanAttribute })`.
 */
export const pageRoute = (
  path: string,
  load: () => Promise<Omit<Route, 'path'>>,
  options: Pick<Route, 'canActivate'> = {},
): Route => ({
  path: routePath(path),
  canActivate: [afterStart],
  loadChildren: async () => [{ path: '', ...options, ...(await load()) }],
});

/**
 * A page and the loader that gives it its `data`, which have to fit together. Both are fetched side by side:
 *
 *     pageRoute(
 *       paths.socials,
 *       withData(
 *         async () => (await import('./social/social-list-page')).SocialListPage,
 *         async () => (await import('./social-loaders')).socialListLoader,
 *       ),
 *     )
 */
export const withData =
  <Content extends object>(
    loadPage: () => Promise<Type<{ readonly data: InputSignal<PageData<Content>> }>>,
    loadLoader: () => Promise<ResolveFn<PageData<NoInfer<Content>>>>,
  ) =>
  async () => {
    const [component, data] = await Promise.all([loadPage(), loadLoader()]);
    return { component, resolve: { data } };
  };

const afterStart: CanActivateFn = async () => {
  await inject(BootstrapService).ready();
  return true;
};
