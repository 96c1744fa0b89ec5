import type { Routes } from '@angular/router';
import { pageRoute } from '../core/page-data/page-route';

const loaders = () => import('./catalog-loaders');

/** The pages of the catalogue. */
export const catalogRoutes: Routes = [
  pageRoute('shop/category-list', async () => ({
    component: (await import('./categories/shop-category-list-page')).ShopCategoryListPage,
    resolve: { data: (await loaders()).shopCategoryListLoader },
  })),
  pageRoute('shop/product-list/:categoryId', async () => ({
    component: (await import('./products/shop-product-list-page')).ShopProductListPage,
    resolve: { data: (await loaders()).shopProductListLoader },
  })),
  pageRoute('brands/list', async () => ({
    component: (await import('./brands/brands-list-page')).BrandsListPage,
  })),
];
