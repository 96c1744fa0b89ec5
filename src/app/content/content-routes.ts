import type { Routes } from '@angular/router';
import { forBuyers } from '../core/page-data/for-buyers';
import { pageRoute } from '../core/page-data/page-route';

const loaders = () => import('./content-loaders');
const socialLoaders = () => import('./social-loaders');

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
    resolve: { data: (await socialLoaders()).feedbackListLoader },
  })),
  pageRoute('recipes/list', async () => ({
    component: (await import('./recipes/recipes-list-page')).RecipesListPage,
    canActivate: [forBuyers],
    resolve: { data: (await loaders()).recipesListLoader },
  })),
  pageRoute('social/list', async () => ({
    component: (await import('./social/social-list-page')).SocialListPage,
    resolve: { data: (await socialLoaders()).socialListLoader },
  })),
  pageRoute('social/earn_bonus_list', async () => ({
    component: (await import('./social/social-earn-bonus-list-page')).SocialEarnBonusListPage,
    canActivate: [forBuyers],
    resolve: { data: (await socialLoaders()).socialEarnBonusListLoader },
  })),
  pageRoute('social/earn_bonus_item/:type/:id', async () => ({
    component: (await import('./social/social-earn-bonus-item-page')).SocialEarnBonusItemPage,
    canActivate: [forBuyers],
    resolve: { data: (await socialLoaders()).socialEarnBonusItemLoader },
  })),
  pageRoute('sign_up', async () => ({
    component: (await import('./booking/sign-up-page')).SignUpPage,
    canActivate: [forBuyers],
    resolve: { data: (await loaders()).signUpLoader },
  })),
];
