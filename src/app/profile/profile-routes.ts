import type { Routes } from '@angular/router';
import { forBuyers } from '../core/page-data/for-buyers';
import { pageRoute } from '../core/page-data/page-route';

/** The pages of the guest's profile. */
export const profileRoutes: Routes = [
  pageRoute('profile/view', async () => ({
    component: (await import('./profile-view-page')).ProfileViewPage,
    canActivate: [forBuyers],
  })),
  pageRoute('purchase/list', async () => ({
    component: (await import('./purchases/purchase-list-page')).PurchaseListPage,
    canActivate: [forBuyers],
  })),
];
