import type { Routes } from '@angular/router';
import { paths } from '../core/navigation/paths';
import { forBuyers } from '../core/page-data/for-buyers';
import { pageRoute } from '../core/page-data/page-route';

/** The profile page itself depends on the brand: its route stands in `brand-profiles/`. */
export const profileRoutes: Routes = [
  pageRoute(
    paths.purchases,
    async () => ({ component: (await import('./purchases/purchase-list-page')).PurchaseListPage }),
    { canActivate: [forBuyers] },
  ),
];
