import { inject, Injectable } from '@angular/core';
import { AppStateService } from '../../core/app-state/app-state-service';
import { readJson } from '../../core/outside/read-json';
import { SettingsService } from '../../core/storage/settings-service';
import { CartStore } from '../params/cart-store';
import { OrderSalePointStateService } from './order-sale-point-state-service';

type StorageKey = 'lastDeliveryAddresses' | 'lastSalePoints';

/** Remembers where the guest's last orders went: the delivery address of each city, the sale point of each brand. */
@Injectable({ providedIn: 'root' })
export class ChooseAddressService {
  private readonly appState = inject(AppStateService);
  private readonly cartStore = inject(CartStore);
  private readonly place = inject(OrderSalePointStateService);
  private readonly settings = inject(SettingsService);

  /** For the city or brand of this moment. Null forgets. */
  async setStoragePoint(key: StorageKey, point: object | null): Promise<void> {
    const points = readJson<Record<string, unknown>>(this.settings.get(key));
    await this.settings.set(key, JSON.stringify({ ...points, [this.getMatcher(key)]: point }));
  }

  private getMatcher(key: StorageKey): string {
    if (key === 'lastSalePoints') return String(this.place.brandId);
    return this.cartStore.cityName ?? this.appState.getOrganizationId();
  }
}
