import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { goalOf, pathOf, paths } from '../../core/navigation/paths';
import type { MainPageReply } from '../../core/records/main-page';
import { ReplyCache, type ApiCacheEntry } from '../../core/storage/reply-cache';
import { StorageService } from '../../core/storage/storage-service';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { mainPageRequest, type MainPageRequest } from './main-page-request';

/** The main page, and what leads to it. */
const ways: string[] = ['/', paths.main, paths.stub];

/** What the main page is asked for, and the reply that an earlier run of the app has left on the device. */
@Injectable({ providedIn: 'root' })
export class AppLoadingService {
  private readonly place = inject(OrderSalePointStateService);
  private readonly replies = inject(ReplyCache);
  private readonly router = inject(Router);
  private readonly storage = inject(StorageService);

  /** Whether the guest is on the way to the main page, or there. */
  isMainPageLoading(): boolean {
    return ways.includes(pathOf(goalOf(this.router)));
  }

  /** The page of the guest's city. At the start only the device knows it. */
  async getMainPageReqData(): Promise<MainPageRequest> {
    return mainPageRequest(this.place.cityId ?? (await this.storage.get('cityId')).value);
  }

  getMainPageCache(request: MainPageRequest): Promise<ApiCacheEntry<MainPageReply> | undefined> {
    return this.replies.read<MainPageReply>('main-page', request);
  }
}
