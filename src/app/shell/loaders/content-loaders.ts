import { inject } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { ImageService } from '../../core/pictures/image-service';
import type {
  ContentCategoryReply,
  ContentItem,
  ContentListItem,
  SalePointPage,
} from '../../core/records/pages';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { pageLoader } from './page-loader';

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
    return { ...emptyItem, ...item };
  };
});

export const salePointLoader = pageLoader<SalePointPage>({}, (route) => {
  const api = inject(ApiService);
  return async (isReload) => {
    const point = await api.salePointInfo(route.params['id'] as string, isReload);
    return {
      name: point.name,
      address: point.address_street,
      short_description: point.short_description,
      description: point.mobile_app_description,
      mobile_app_description: point.mobile_app_description,
      phone_number: point.phone_number,
      latitude: point.latitude,
      longitude: point.longitude,
    };
  };
});

export const salePointListLoader = pageLoader<{ list: unknown[] }>({ list: [] }, () => {
  const api = inject(ApiService);
  const place = inject(OrderSalePointStateService);
  return async (isReload) => {
    const { cityId, brandId } = place;
    const request = { ...(cityId ? { city_id: cityId } : {}), ...(brandId ? { brand_id: brandId } : {}) };
    const reply = await api.salePointList(request, isReload);
    return { list: reply.sale_point_list ?? [] };
  };
});

export const recipesListLoader = pageLoader<object>({}, () => {
  const api = inject(ApiService);
  return () => api.recipesList();
});

export const signUpLoader = pageLoader<object>({}, () => {
  const api = inject(ApiService);
  return (isReload) => api.signupPage(isReload);
});

/** For pages that read everything from the stores: they open without waiting, and can be asked to reload. */
export const emptyLoader = pageLoader<object>({}, () => () => Promise.resolve({}));
