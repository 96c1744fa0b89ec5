import { inject } from '@angular/core';
import { ApiService } from '../core/api/api-service';
import { pageLoader } from '../core/page-data/page-loader';

export const inviteFriendLoader = pageLoader({ referral_code: '' }, () => {
  const api = inject(ApiService);
  return async (isReload) => ({
    referral_code: (await api.inviteReferralCode(isReload)).referral_code ?? '',
  });
});
