import type { Routes } from '@angular/router';
import { forBuyers } from '../core/page-data/for-buyers';
import { pageRoute } from '../core/page-data/page-route';

/** The pages of the loyalty programme. */
export const loyaltyRoutes: Routes = [
  pageRoute('invite_friend/code', async () => ({
    component: (await import('./invite-friend/invite-friend-page')).InviteFriendPage,
    canActivate: [forBuyers],
    resolve: { data: (await import('./loyalty-loaders')).inviteFriendLoader },
  })),
  pageRoute('present_bonus', async () => ({
    component: (await import('./present-bonus/present-bonus-page')).PresentBonusPage,
    canActivate: [forBuyers],
  })),
  pageRoute('promocode', async () => ({
    component: (await import('./promocode/promocode-page')).PromocodePage,
    canActivate: [forBuyers],
  })),
];
