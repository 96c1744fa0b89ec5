import { inject } from '@angular/core';
import type { CanActivateFn, Route } from '@angular/router';
import { BootstrapService } from '../app-state/bootstrap-service';

/**
 * The route of a page whose code, its loader included, is fetched when the page is first needed. The page opens after
 * the start, when the settings and the cart are there:
 *
 *     pageRoute('promocode', async () => ({
 *       component: (await import('./promocode/promocode-page')).PromocodePage,
 *       canActivate: [forBuyers],
 *     }))
 *
 * The page finds the route's parameters, query and data in inputs of the same name. In an address everything is text,
 * "false" too: a page reads a flag with `input(false, { transform: booleanAttribute })`.
 */
export const pageRoute = (path: string, load: () => Promise<Omit<Route, 'path'>>): Route => ({
  path,
  canActivate: [afterStart],
  loadChildren: async () => [{ path: '', ...(await load()) }],
});

const afterStart: CanActivateFn = async () => {
  await inject(BootstrapService).ready();
  return true;
};
