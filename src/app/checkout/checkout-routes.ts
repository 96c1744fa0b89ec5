import type { Routes } from '@angular/router';
import { pageRoute } from '../core/page-data/page-route';

/** The pages of the cart and the checkout. */
export const checkoutRoutes: Routes = [
  pageRoute('shop/order', async () => ({
    component: (await import('./order-page/shop-order-page')).ShopOrderPage,
  })),
];
