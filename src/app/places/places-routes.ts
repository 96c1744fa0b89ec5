import type { Routes } from '@angular/router';
import { pageRoute } from '../core/page-data/page-route';

/** The pages of the cafés and addresses. */
export const placesRoutes: Routes = [
  pageRoute('sale_point/list', async () => ({
    component: (await import('./sale-point-list-page/sale-point-list-page')).SalePointListPage,
    resolve: { data: (await import('./place-loaders')).salePointListLoader },
  })),
  pageRoute('sale_point/show/:id/:mode', async () => ({
    component: (await import('./sale-point-page/sale-point-show-page')).SalePointShowPage,
    resolve: { data: (await import('./place-loaders')).salePointLoader },
  })),
];
