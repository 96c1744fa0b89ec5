import { inject } from '@angular/core';
import { ApiService } from '../core/api/api-service';
import { pageLoader } from '../core/page-data/page-loader';
import type { SalePointPage } from '../core/records/pages';
import type { SalePoint } from '../core/records/places';
import { OrderSalePointStateService } from '../order/place/order-sale-point-state-service';
import { placeRequest } from '../order/place/place-request';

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

export const salePointListLoader = pageLoader<{ list: SalePoint[] }>({ list: [] }, () => {
  const api = inject(ApiService);
  const place = inject(OrderSalePointStateService);
  return async (isReload) => {
    const request = placeRequest(place.cityId, place.brandId);
    return { list: (await api.salePointList(request, isReload)).sale_point_list ?? [] };
  };
});
