import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { AlertService } from '../../core/dialogs/alert-service';
import type { SalePoint } from '../../core/records/places';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { coordinatesOf } from '../../order/place/sale-point-distance';
import type { MapArea } from '../map/map-records';
import { areasOf } from './delivery-zones';

/** Where the cafés of the guest's city, or of the chosen brand, deliver to. */
@Injectable({ providedIn: 'root' })
export class DeliveryAreas {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly place = inject(OrderSalePointStateService);

  /** Without an answer there are none: the map is of use all the same. */
  async load(): Promise<MapArea[]> {
    const { cityId, brandId } = this.place;
    try {
      const ofCity = await this.api.salePointList(cityId ? { city_id: cityId } : {}, true);
      const ofBrand = brandId ? await this.salePointsOf(brandId) : undefined;
      const salePoints = ofBrand ?? ofCity.sale_point_list ?? [];
      return areasOf(salePoints.filter(hasZone), !this.appSettings.isAddressAddWithMap);
    } catch (error) {
      console.warn('The delivery zones could not be loaded', error);
      return [];
    }
  }

  private async salePointsOf(brandId: string | number): Promise<SalePoint[] | undefined> {
    try {
      return (await this.api.selfSalePointList({ brand_id: brandId }, true)).sale_point_list;
    } catch (error) {
      void this.alert.error(error);
      return undefined;
    }
  }
}

const hasZone = (salePoint: SalePoint) => coordinatesOf(salePoint) && salePoint.delivery_zone?.length;
