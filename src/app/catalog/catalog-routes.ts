import type { Routes } from '@angular/router';
import { paths } from '../core/navigation/paths';
import { pageRoute, withData } from '../core/page-data/page-route';

/** The pages of the catalogue. */
export const catalogRoutes: Routes = [
  pageRoute(
    paths.catalogue,
    withData(
      async () => (await import('./categories/shop-category-list-page')).ShopCategoryListPage,
      async () => (await import('./catalog-loaders')).shopCategoryListLoader,
    ),
  ),
  pageRoute(
    paths.category,
    withData(
      async () => (await import('./products/shop-product-list-page')).ShopProductListPage,
      async () => (await import('./catalog-loaders')).shopProductListLoader,
    ),
  ),
  pageRoute(paths.brands, async () => ({
    component: (await import('./brands/brands-list-page')).BrandsListPage,
  })),
];
