import type { Routes } from '@angular/router';
import { brandProfileRoutes } from '../brand-profiles/brand-profile-routes';
import { catalogRoutes } from '../catalog/catalog-routes';
import { checkoutRoutes } from '../checkout/checkout-routes';
import { contentRoutes } from '../content/content-routes';
import { loyaltyRoutes } from '../loyalty/loyalty-routes';
import { mainPageResolver } from '../main-page/loading/main-page-data-loader';
import { MainPage } from '../main-page/main-page';
import { placesRoutes } from '../places/places-routes';
import { profileRoutes } from '../profile/profile-routes';

/** Pages outside the normal flow: they have no menu, and none of them waits for data. */
const specialPages: Routes = [
  {
    path: 'offline',
    loadComponent: () => import('./special-pages/offline-page').then(({ OfflinePage }) => OfflinePage),
  },
  {
    path: 'redirect_update_page',
    loadComponent: () =>
      import('./special-pages/redirect-update-page').then(({ RedirectUpdatePage }) => RedirectUpdatePage),
  },
  {
    path: 'set_country_page',
    loadComponent: () =>
      import('./special-pages/set-country-page').then(({ SetCountryPage }) => SetCountryPage),
  },
  {
    path: 'stub',
    loadComponent: () =>
      import('./special-pages/default-stub-page').then(({ DefaultStubPage }) => DefaultStubPage),
  },
];

/** The address of every page. `NavService` has a method for each of them. */
export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'main' },
  // Everybody's first page comes with the app itself, every other one when it is needed.
  { path: 'main', component: MainPage, resolve: { data: mainPageResolver } },
  ...specialPages,
  ...brandProfileRoutes,
  ...catalogRoutes,
  ...checkoutRoutes,
  ...contentRoutes,
  ...loyaltyRoutes,
  ...placesRoutes,
  ...profileRoutes,
];
