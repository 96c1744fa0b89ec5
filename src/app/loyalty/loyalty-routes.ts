import type { Routes } from '@angular/router';
import { paths } from '../core/navigation/paths';
import { forBuyers } from '../core/page-data/for-buyers';
import { pageRoute, withData } from '../core/page-data/page-route';

/** The pages of the loyalty programme. */
export const loyaltyRoutes: Routes = [
  pageRoute(
    paths.inviteFriend,
    withData(
      async () => (await import('./invite-friend/invite-friend-page')).InviteFriendPage,
      async () => (await import('./loyalty-loaders')).inviteFriendLoader,
    ),
    { canActivate: [forBuyers] },
  ),
  pageRoute(
    paths.presentBonus,
    async () => ({ component: (await import('./present-bonus/present-bonus-page')).PresentBonusPage }),
    { canActivate: [forBuyers] },
  ),
  pageRoute(
    paths.promocode,
    async () => ({ component: (await import('./promocode/promocode-page')).PromocodePage }),
    { canActivate: [forBuyers] },
  ),
];
