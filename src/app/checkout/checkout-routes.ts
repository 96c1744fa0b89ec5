import type { Routes } from '@angular/router';
import { paths } from '../core/navigation/paths';
import { forBuyers } from '../core/page-data/for-buyers';
import { pageRoute } from '../core/page-data/page-route';

/** The pages of the cart and the checkout. */
export const checkoutRoutes: Routes = [
  pageRoute(
    paths.cart,
    async () => ({ component: (await import('./cart-page/shop-cart-page')).ShopCartPage }),
    { canActivate: [forBuyers] },
  ),
  pageRoute(
    paths.order,
    async () => ({ component: (await import('./order-page/shop-order-page')).ShopOrderPage }),
    { canActivate: [forBuyers] },
  ),
];
