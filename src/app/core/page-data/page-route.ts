import type { Route } from '@angular/router';

/**
 * The route of a page whose code, its loader included, is fetched when the page is first needed:
 *
 *     pageRoute('promocode', async () => ({
 *       component: (await import('./promocode/promocode-page')).PromocodePage,
 *       resolve: { data: emptyLoader },
 *     }))
 *
 * The page finds the route's parameters, query and data in inputs of the same name.
 */
export const pageRoute = (path: string, load: () => Promise<Omit<Route, 'path'>>): Route => ({
  path,
  loadChildren: async () => [{ path: '', ...(await load()) }],
});
