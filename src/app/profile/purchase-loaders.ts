/*
 * Loads both lists of the buyer's history at once for a page; if either request fails, the whole
 * load does.
 */
import { inject } from '@angular/core';
import { ApiService } from '../core/api/api-service';
import { pageLoader } from '../core/page-data/page-loader';
import type { HistoryReply, OrderHistoryItem, PurchaseHistoryItem } from '../core/records/history';

interface PurchaseListPage {
  orderData?: HistoryReply<OrderHistoryItem>;
  purchaseData?: HistoryReply<PurchaseHistoryItem>;
}

export const purchaseListLoader = pageLoader<PurchaseListPage>({}, () => {
  // Taken before the async function starts, because inject() no longer works after an await.
  const api = inject(ApiService);
  return async () => {
    const [orderData, purchaseData] = await Promise.all([api.orderList({}), api.purchaseList({})]);
    return { orderData, purchaseData };
  };
});
