import { inject, Injectable } from '@angular/core';
import type { Id } from '../../core/records/common';
import type { MainPageReply } from '../../core/records/main-page';
import { ReplyCache, type ApiCacheEntry } from '../../core/storage/reply-cache';
import { StorageService } from '../../core/storage/storage-service';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';

export interface MainPageRequest {
  city_id?: Id;
}

/** What the main page is asked for, and the reply that an earlier run of the app has left on the device. */
@Injectable({ providedIn: 'root' })
export class AppLoadingService {
  private readonly place = inject(OrderSalePointStateService);
  private readonly replies = inject(ReplyCache);
  private readonly storage = inject(StorageService);

  /** The page of the guest's city. At the start only the device knows it. */
  async getMainPageReqData(): Promise<MainPageRequest> {
    const city = this.place.cityId ?? (await this.storage.get('cityId')).value;
    // Always a text: the stored reply is found by its request.
    return city ? { city_id: String(city) } : {};
  }

  getMainPageCache(request: MainPageRequest): Promise<ApiCacheEntry<MainPageReply> | undefined> {
    return this.replies.read<MainPageReply>('main-page', request);
  }
}
