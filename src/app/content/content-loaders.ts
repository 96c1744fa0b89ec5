import { inject } from '@angular/core';
import { ApiService } from '../core/api/api-service';
import { pageLoader } from '../core/page-data/page-loader';
import { ImageService } from '../core/pictures/image-service';
import type {
  ContentCategoryReply,
  ContentItem,
  ContentListItem,
  SignupPageRecord,
} from '../core/records/pages';
import { OrderSalePointStateService } from '../order/place/order-sale-point-state-service';

export const contentCategoryLoader = pageLoader<Partial<ContentCategoryReply>>({}, (route) => {
  const api = inject(ApiService);
  const images = inject(ImageService);
  const place = inject(OrderSalePointStateService);

  const withThumbnail = (item: ContentListItem): ContentListItem => {
    const img = item.images?.[0];
    return {
      ...item,
      img,
      small_img: images.resizeCover({ url: img, width: 100, height: 100, coefficient: 2 }),
    };
  };

  return async () => {
    const reply = await api.contentCategory(route.params['id'] as string, place.cityId, true);
    return { category: reply.category, list: (reply.list ?? []).map(withThumbnail) };
  };
});

const emptyItem: ContentItem = {
  title: '',
  show_title: false,
  text: '',
  images: [],
  image_ratio: 0,
  button_text: '',
  button_action: '',
  button_action_param: '',
  physical_sale_point: {},
  custom_css: '',
};

export const contentItemLoader = pageLoader(emptyItem, (route) => {
  const api = inject(ApiService);
  return async () => {
    const { item } = await api.contentItem(route.params['id'] as string);
    if (!item) throw new Error('There is nothing to show');
    return { ...emptyItem, ...item };
  };
});

export const recipesListLoader = pageLoader<object>({}, () => {
  const api = inject(ApiService);
  return () => api.recipesList();
});

export const signUpLoader = pageLoader<SignupPageRecord>({}, () => {
  const api = inject(ApiService);
  return (isReload) => api.signupPage(isReload);
});
