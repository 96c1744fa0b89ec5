import { inject } from '@angular/core';
import { ActivatedRouteSnapshot, ResolveFn, Router } from '@angular/router';
import { ApiService } from '../../core/api/api-service';
import { PageData } from '../../core/page-data/page-data';
import type { HistoryReply, OrderHistoryItem, PurchaseHistoryItem } from '../../core/records/history';
import type { SocialEarnBonusItem, SocialEarnBonusList } from '../../core/records/pages';
import { AuthService } from '../../core/session/auth-service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { pageLoader } from './page-loader';

/**
 * For pages that only a buyer has: a guest is led to the main page and asked to log in. Who does comes back to the
 * page; who doesn't stays on the main page, and nothing is shown.
 */
function forBuyers<Content extends object>(
  load: ResolveFn<PageData<Content>>,
): ResolveFn<PageData<Content> | null> {
  return async (route, state) => {
    const auth = inject(AuthService);
    const router = inject(Router);
    const sheets = inject(ModalCtrlService);
    const loading = auth.isLogged() ? load(route, state) : null;
    await sheets.removeAllModals();
    if (loading) return loading as Promise<PageData<Content>>;

    void auth.suggestLoginIfUnlogged(true).then((loggedIn) => loggedIn && router.navigateByUrl(state.url));
    return new Promise<never>(() => {});
  };
}

export const feedbackListLoader = forBuyers(
  pageLoader<{ list: unknown[] }>({ list: [] }, () => {
    const api = inject(ApiService);
    return async (isReload) => ({ list: (await api.getBrandRatingList(isReload)).rating_list ?? [] });
  }),
);

const noBonuses: SocialEarnBonusList = {
  bonus_for_group: 0,
  bonus_for_post: 0,
  max_bonus: 0,
  groups: '',
  posts: '',
};

export const socialEarnBonusListLoader = forBuyers(
  pageLoader(noBonuses, () => {
    const api = inject(ApiService);
    return async (isReload) => {
      const { bonus_for_group, bonus_for_post, max_bonus, groups, posts } =
        await api.socialEarnBonusList(isReload);
      return { bonus_for_group, bonus_for_post, max_bonus, groups, posts };
    };
  }),
);

const noTask: SocialEarnBonusItem = {
  group_bonus: 0,
  post_bonus: 0,
  is_type_fb: false,
  is_type_od: false,
  is_type_vk: false,
  is_type_inst: false,
  login_url: '',
  group_url: '',
  wall_post_url: '',
};

export const socialEarnBonusItemLoader = pageLoader(noTask, (route) => {
  const api = inject(ApiService);
  const request = socialTask(route);
  return async (isReload) => ({ ...noTask, ...(await api.socialEarnBonusItem(request, isReload)).social });
});

function socialTask({ params }: ActivatedRouteSnapshot) {
  const { type, id } = params as { type: string; id: string };
  return { social_id: type === 'group' ? id : null, post_id: type === 'post' ? id : null };
}

interface PurchaseListPage {
  orderData?: HistoryReply<OrderHistoryItem>;
  purchaseData?: HistoryReply<PurchaseHistoryItem>;
}

export const purchaseListLoader = pageLoader<PurchaseListPage>({}, () => {
  const api = inject(ApiService);
  return async () => {
    const [orderData, purchaseData] = await Promise.all([api.orderList({}), api.purchaseList({})]);
    return { orderData, purchaseData };
  };
});

export const inviteFriendLoader = pageLoader({ referral_code: '' }, () => {
  const api = inject(ApiService);
  return async (isReload) => ({
    referral_code: (await api.inviteReferralCode(isReload)).referral_code ?? '',
  });
});

export const socialListLoader = pageLoader<{ list: unknown[]; is_external: boolean }>(
  { list: [], is_external: false },
  () => {
    const api = inject(ApiService);
    return async (isReload) => {
      const { list, is_external } = await api.socialList(isReload);
      return { list: list ?? [], is_external: is_external ?? false };
    };
  },
);
