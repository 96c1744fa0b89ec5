import type { Routes } from '@angular/router';
import { pageRoute } from '../core/page-data/page-route';

/** The pages of the cafés and addresses. */
export const placesRoutes: Routes = [
  pageRoute('sale_point/show/:id/:mode', async () => ({
    component: (await import('./sale-point-page/sale-point-show-page')).SalePointShowPage,
    resolve: { data: (await import('./place-loaders')).salePointLoader },
  })),
];
