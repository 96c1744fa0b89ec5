/*
 * Builds the route table for articles, feedback, recipes, social tasks and sign-up. Each entry
 * joins a path to two async functions: one imports the page component, the other fetches the
 * loader that supplies the page's data. Neither is imported statically here, so listing the routes
 * doesn't pull in the pages or their loaders. The article list, the single article and the list of
 * socials carry no guard, while the other entries put forBuyers in canActivate.
 */
import type { Routes } from '@angular/router';
import { paths } from '../core/navigation/paths';
import { forBuyers } from '../core/page-data/for-buyers';
import { pageRoute, withData } from '../core/page-data/page-route';

/**
 * Wrapped in a function so that the import starts only when a route asks for it. Several routes
 * call it, yet the module is evaluated once.
 */
const loaders = () => import('./content-loaders');
/**
 * Feedback takes its loader from here too, not from the module above.
 */
const socialLoaders = () => import('./social-loaders');

/** The pages of the articles, reviews and social tasks. */
export const contentRoutes: Routes = [
  pageRoute(
    paths.contentList,
    withData(
      async () => (await import('./content-list/content-list-page')).ContentListPageComponent,
      async () => (await loaders()).contentCategoryLoader,
    ),
  ),
  pageRoute(
    paths.contentItem,
    withData(
      async () => (await import('./content-show/content-show-page')).ContentShowPageComponent,
      async () => (await loaders()).contentItemLoader,
    ),
  ),
  pageRoute(
    paths.feedback,
    withData(
      async () => (await import('./feedback/feedback-list-page')).FeedbackListPage,
      async () => (await socialLoaders()).feedbackListLoader,
    ),
    { canActivate: [forBuyers] },
  ),
  pageRoute(
    paths.recipes,
    withData(
      async () => (await import('./recipes/recipes-list-page')).RecipesListPage,
      async () => (await loaders()).recipesListLoader,
    ),
    { canActivate: [forBuyers] },
  ),
  pageRoute(
    paths.socials,
    withData(
      async () => (await import('./social/social-list-page')).SocialListPage,
      async () => (await socialLoaders()).socialListLoader,
    ),
  ),
  pageRoute(
    paths.socialEarnBonus,
    withData(
      async () => (await import('./social/social-earn-bonus-list-page')).SocialEarnBonusListPage,
      async () => (await socialLoaders()).socialEarnBonusListLoader,
    ),
    { canActivate: [forBuyers] },
  ),
  pageRoute(
    paths.socialTask,
    withData(
      async () => (await import('./social/social-earn-bonus-item-page')).SocialEarnBonusItemPage,
      async () => (await socialLoaders()).socialEarnBonusItemLoader,
    ),
    { canActivate: [forBuyers] },
  ),
  pageRoute(
    paths.signUp,
    withData(
      async () => (await import('./booking/sign-up-page')).SignUpPage,
      async () => (await loaders()).signUpLoader,
    ),
    { canActivate: [forBuyers] },
  ),
];
