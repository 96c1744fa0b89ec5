import { ResolveFn, Route, Routes } from '@angular/router';
import { mainPageResolver } from '../main-page/loading/main-page-data-loader';
import { MainPage } from '../main-page/main-page';
import { shopCategoryListLoader, shopProductListLoader } from './loaders/catalog-loaders';
import {
  contentCategoryLoader,
  contentItemLoader,
  emptyLoader,
  recipesListLoader,
  salePointListLoader,
  salePointLoader,
  signUpLoader,
} from './loaders/content-loaders';
import {
  feedbackListLoader,
  inviteFriendLoader,
  purchaseListLoader,
  socialEarnBonusItemLoader,
  socialEarnBonusListLoader,
  socialListLoader,
} from './loaders/loyalty-loaders';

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

/** A page whose content is still to be built: it shows its title and the way back. */
const frame = (path: string, titleKey?: string, loader?: ResolveFn<unknown>): Route => ({
  path,
  loadComponent: () => import('./pages/frame-page').then(({ FramePage }) => FramePage),
  data: { titleKey, isForOrdering: path.startsWith('shop/') },
  resolve: loader ? { data: loader } : {},
});

/** The address of every page. `NavService` has a method for each of them. */
export const routes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'main' },
  // Everybody's first page comes with the app itself, every other one when it is needed.
  { path: 'main', component: MainPage, resolve: { data: mainPageResolver } },
  ...specialPages,
  frame('content/list/:id', undefined, contentCategoryLoader),
  frame('content/show/:id', undefined, contentItemLoader),
  frame('profile/view', 'profile.header.title'),
  frame('purchase/list', 'my-purchases.header.title', purchaseListLoader),
  frame('invite_friend/code', 'invite-friend.header.title', inviteFriendLoader),
  frame('sale_point/list', 'sale-point-list.header.title', salePointListLoader),
  frame('recipes/list', 'recipeListPage.title', recipesListLoader),
  frame('sale_point/show/:id/:mode', 'organization-sale-point-info.header.title', salePointLoader),
  frame('shop/category-list', 'shop.category-list.header.title', shopCategoryListLoader),
  frame('shop/product-list/:categoryId', 'shop.product-list.header.title', shopProductListLoader),
  frame('shop/cart', 'shop.cart.header.title', emptyLoader),
  frame('shop/order', 'shop.order.header.title', emptyLoader),
  frame('present_bonus', 'present-bonus.header.title', emptyLoader),
  frame('promocode', 'promocodePage.title'),
  frame('feedback/list', 'rating.header.title', feedbackListLoader),
  frame('sign_up', 'sign-up.header.title', signUpLoader),
  frame('social/list', 'social.header.title', socialListLoader),
  frame('social/earn_bonus_list', 'social-earn-bonus-list.header.title', socialEarnBonusListLoader),
  frame('social/earn_bonus_item/:type/:id', 'social-earn-bonus-item.header.title', socialEarnBonusItemLoader),
  frame('brands/list', 'brands-list.header.title'),
];
