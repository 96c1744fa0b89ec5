import type { Routes } from '@angular/router';
import { brandProfileRoutes } from '../brand-profiles/brand-profile-routes';
import { catalogRoutes } from '../catalog/catalog-routes';
import { checkoutRoutes } from '../checkout/checkout-routes';
import { contentRoutes } from '../content/content-routes';
import { paths, routePath } from '../core/navigation/paths';
import { loyaltyRoutes } from '../loyalty/loyalty-routes';
import { mainPageResolver } from '../main-page/loading/main-page-data-loader';
import { MainPage } from '../main-page/main-page';
import { placesRoutes } from '../places/places-routes';
import { profileRoutes } from '../profile/profile-routes';

import { OfflinePage } from './special-pages/offline-page';

/** Pages outside the normal flow: they have no menu, and none of them waits for data. */
const specialPages: Routes = [
  {
    path: routePath(paths.offline),
    component: OfflinePage,
  },
  {
    path: routePath(paths.redirectUpdate),
    loadComponent: async () => (await import('./special-pages/redirect-update-page')).RedirectUpdatePage,
  },
  {
    path: routePath(paths.setCountry),
    loadComponent: async () => (await import('./special-pages/set-country-page')).SetCountryPage,
  },
  {
    path: routePath(paths.stub),
    loadComponent: async () => (await import('./special-pages/default-stub-page')).DefaultStubPage,
  },
];

/** Every page. `NavService` has a method for each of them. */
export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: routePath(paths.main) },
  // Everybody's first page comes with the app itself, every other one when it is needed.
  { path: routePath(paths.main), component: MainPage, resolve: { data: mainPageResolver } },
  ...specialPages,
  ...brandProfileRoutes,
  ...catalogRoutes,
  ...checkoutRoutes,
  ...contentRoutes,
  ...loyaltyRoutes,
  ...placesRoutes,
  ...profileRoutes,
];
