import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { ProfileCommonService } from '../../core/buyer/profile-common-service';
import type { HistoryReply, OrderHistoryItem, PurchaseHistoryItem } from '../../core/records/history';
import { UnderWay } from '../../core/requests/under-way';
import { ForgetService } from '../../core/storage/forget-service';
import { HistoryPage, HistoryPages } from './history-pages';

/**
 * What the buyer has ordered in the app, and everything that they have bought. Both lists outlive their screens: who
 * comes back sees them at once.
 */
@Injectable({ providedIn: 'root' })
export class PurchaseHistory {
  private readonly api = inject(ApiService);
  private readonly profile = inject(ProfileCommonService);
  private readonly underWay = inject(UnderWay);

  readonly orders = new HistoryPages((body) => this.withPictures(this.api.orderList(body)));
  readonly purchases = new HistoryPages((body) => this.withPictures(this.api.purchaseList(body)));

  constructor() {
    inject(ForgetService).onForgetBuyer(() => {
      this.orders.forget();
      this.purchases.forget();
    });
  }

  /**
   * Call whenever the lists come into view: a guest may be looking for the order that they have just sent. Settles in
   * any case.
   */
  async load(): Promise<void> {
    const answers = Promise.all([this.orders.load(), this.purchases.load()]);
    const isKnown = this.orders.rows() && this.purchases.rows();
    // The screen shows by itself that nothing is there yet.
    await (isKnown ? this.underWay.until(answers) : answers);
  }

  private async withPictures<Row extends OrderHistoryItem | PurchaseHistoryItem>(
    answer: Promise<HistoryReply<Row>>,
  ): Promise<HistoryPage<Row>> {
    const { list, limit } = await answer;
    return { list: this.profile.prepareImagesAsArray(list ?? []), limit };
  }
}
