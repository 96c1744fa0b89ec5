import type { Routes } from '@angular/router';
import { paths } from '../core/navigation/paths';
import { pageRoute, withData } from '../core/page-data/page-route';

/** The pages of the cafés and addresses. */
export const placesRoutes: Routes = [
  pageRoute(
    paths.salePoints,
    withData(
      async () => (await import('./sale-point-list-page/sale-point-list-page')).SalePointListPage,
      async () => (await import('./place-loaders')).salePointListLoader,
    ),
  ),
  pageRoute(
    paths.salePoint,
    withData(
      async () => (await import('./sale-point-page/sale-point-show-page')).SalePointShowPage,
      async () => (await import('./place-loaders')).salePointLoader,
    ),
  ),
];
