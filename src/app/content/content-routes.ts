import type { Routes } from '@angular/router';
import { forBuyers } from '../core/page-data/for-buyers';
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
  pageRoute('feedback/list', async () => ({
    component: (await import('./feedback/feedback-list-page')).FeedbackListPage,
    canActivate: [forBuyers],
    resolve: { data: (await import('./social-loaders')).feedbackListLoader },
  })),
  pageRoute('recipes/list', async () => ({
    component: (await import('./recipes/recipes-list-page')).RecipesListPage,
    resolve: { data: (await loaders()).recipesListLoader },
  })),
];
