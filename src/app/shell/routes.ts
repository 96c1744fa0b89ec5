import type { CanActivateFn, ResolveFn, Route, Routes } from '@angular/router';
import { catalogRoutes } from '../catalog/catalog-routes';
import { checkoutRoutes } from '../checkout/checkout-routes';
import { contentRoutes } from '../content/content-routes';
import { forBuyers } from '../core/page-data/for-buyers';
import { pageRoute } from '../core/page-data/page-route';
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

/**
 * A page whose content is still to be built: it shows its title and the way back. Who builds the page puts its route
 * into the feature's own list and takes the line here away.
 */
const frame = (
  path: string,
  titleKey?: string,
  loader?: () => Promise<ResolveFn<unknown>>,
  canActivate: CanActivateFn[] = [],
): Route =>
  pageRoute(path, async () => ({
    component: (await import('./pages/frame-page')).FramePage,
    data: { titleKey, isForOrdering: path.startsWith('shop/') },
    resolve: loader ? { data: await loader() } : {},
    canActivate,
  }));

const contentLoaders = () => import('../content/content-loaders');
const socialLoaders = () => import('../content/social-loaders');

const unfinishedPages: Routes = [
  frame('sign_up', 'sign-up.header.title', async () => (await contentLoaders()).signUpLoader),
  frame('social/list', 'social.header.title', async () => (await socialLoaders()).socialListLoader),
  frame(
    'social/earn_bonus_list',
    'social-earn-bonus-list.header.title',
    async () => (await socialLoaders()).socialEarnBonusListLoader,
    [forBuyers],
  ),
  frame(
    'social/earn_bonus_item/:type/:id',
    'social-earn-bonus-item.header.title',
    async () => (await socialLoaders()).socialEarnBonusItemLoader,
  ),
];

/** The address of every page. `NavService` has a method for each of them. */
export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'main' },
  // Everybody's first page comes with the app itself, every other one when it is needed.
  { path: 'main', component: MainPage, resolve: { data: mainPageResolver } },
  ...specialPages,
  ...catalogRoutes,
  ...checkoutRoutes,
  ...contentRoutes,
  ...loyaltyRoutes,
  ...placesRoutes,
  ...profileRoutes,
  ...unfinishedPages,
];
