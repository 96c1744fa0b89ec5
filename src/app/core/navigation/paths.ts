import type { Router } from '@angular/router';
import type { Id } from '../records/common';

/**
 * The address of every page, for the features' routes. `NavService` leads to them. What stands after a colon is filled
 * in by `pathWith`.
 */
export const paths = {
  main: '/main',
  brands: '/brands/list',
  cart: '/shop/cart',
  catalogue: '/shop/category-list',
  category: '/shop/product-list/:categoryId',
  contentItem: '/content/show/:id',
  contentList: '/content/list/:id',
  feedback: '/feedback/list',
  inviteFriend: '/invite_friend/code',
  offline: '/offline',
  order: '/shop/order',
  presentBonus: '/present_bonus',
  profile: '/profile/view',
  promocode: '/promocode',
  purchases: '/purchase/list',
  recipes: '/recipes/list',
  redirectUpdate: '/redirect_update_page',
  salePoint: '/sale_point/show/:id/:mode',
  salePoints: '/sale_point/list',
  setCountry: '/set_country_page',
  signUp: '/sign_up',
  socialEarnBonus: '/social/earn_bonus_list',
  socialTask: '/social/earn_bonus_item/:type/:id',
  socials: '/social/list',
  stub: '/stub',
} as const;

/** `pathWith(paths.contentItem, 12)` is "/content/show/12". */
export function pathWith(path: string, ...values: Id[]): string {
  const left = [...values];
  return path.replace(/:\w+/g, () => encodeURIComponent(left.shift() ?? ''));
}

/** The address of the page alone: what may stand after it only says how the page begins. */
export const pathOf = (address: string) => address.split(/[?#]/)[0];

/** The address of the page on which the guest is, or to which they are on the way. */
export const goalOf = (router: Router) => router.currentNavigation()?.extractedUrl.toString() ?? router.url;

/** Whether the guest is about to order there. */
export const isPageOfOrder = (address: string) =>
  [paths.cart, paths.order].some((path) => path === pathOf(address));

/** As the router's table wants it. */
export const routePath = (path: string) => path.slice(1);
