import { inject } from '@angular/core';
import { ActivatedRouteSnapshot } from '@angular/router';
import { ApiService } from '../core/api/api-service';
import { pageLoader } from '../core/page-data/page-loader';
import { GLOBAL_WINDOW } from '../core/platform/global-window';
import type {
  BrandRatingItem,
  SocialEarnBonusItem,
  SocialEarnBonusList,
  SocialLink,
} from '../core/records/pages';

export const feedbackListLoader = pageLoader<{ list: BrandRatingItem[] }>({ list: [] }, () => {
  const api = inject(ApiService);
  return async (isReload) => ({ list: (await api.getBrandRatingList(isReload)).rating_list ?? [] });
});

const noBonuses: SocialEarnBonusList = {
  bonus_for_group: 0,
  bonus_for_post: 0,
  max_bonus: 0,
  groups: [],
  posts: [],
};

const hasFacebookTasks = () => !!inject(GLOBAL_WINDOW).DEPLOYMENT?.hasFacebookTasks;

export const socialEarnBonusListLoader = pageLoader(noBonuses, () => {
  const api = inject(ApiService);
  const hasFacebook = hasFacebookTasks();
  const isOffered = ({ type }: { type: string }) => hasFacebook || type !== 'facebook';
  return async (isReload) => {
    const { bonus_for_group, bonus_for_post, max_bonus, ...tasks } = await api.socialEarnBonusList(isReload);
    const groups = (tasks.groups || []).filter(isOffered);
    const posts = (tasks.posts || []).filter(isOffered);
    return { bonus_for_group, bonus_for_post, max_bonus, groups, posts };
  };
});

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
  const hasFacebook = hasFacebookTasks();
  return async (isReload) => {
    const { social } = await api.socialEarnBonusItem(request, isReload);
    return { ...noTask, ...social, is_type_fb: hasFacebook && social.is_type_fb };
  };
});

function socialTask({ params }: ActivatedRouteSnapshot) {
  const { type, id } = params as { type: string; id: string };
  return { social_id: type === 'group' ? id : null, post_id: type === 'post' ? id : null };
}

export const socialListLoader = pageLoader<{ list: SocialLink[]; is_external: boolean }>(
  { list: [], is_external: false },
  () => {
    const api = inject(ApiService);
    return async (isReload) => {
      const { list, is_external } = await api.socialList(isReload);
      return { list: list ?? [], is_external: is_external ?? false };
    };
  },
);
