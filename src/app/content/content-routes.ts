import type { Routes } from '@angular/router';
import { pageRoute } from '../core/page-data/page-route';

const loaders = () => import('./content-loaders');

/** The pages of the articles, reviews and social tasks. */
export const contentRoutes: Routes = [
  pageRoute('content/list/:id', async () => ({
    component: (await import('./content-list/content-list-page')).ContentListPageComponent,
    resolve: { data: (await loaders()).contentCategoryLoader },
  })),
  pageRoute('content/show/:id', async () => ({
    component: (await import('./content-show/content-show-page')).ContentShowPageComponent,
    resolve: { data: (await loaders()).contentItemLoader },
  })),
];
