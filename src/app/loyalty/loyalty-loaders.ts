/*
 * Supplies the page for inviting a friend with a referral code and the number of referrals, and
 * puts an empty string or 0 where the answer of the API lacks one.
 */
import { inject } from '@angular/core';
import { ApiService } from '../core/api/api-service';
import { pageLoader } from '../core/page-data/page-loader';
import type { ReferralCodeInfo } from '../core/records/buyer';

const nobodyInvited: ReferralCodeInfo = { referral_code: '', amount_referrals: 0 };

export const inviteFriendLoader = pageLoader(nobodyInvited, () => {
  const api = inject(ApiService);
  return async (isReload) => {
    const { referral_code, amount_referrals } = await api.inviteReferralCode(isReload);
    return { referral_code: referral_code ?? '', amount_referrals: Number(amount_referrals ?? 0) };
  };
});
