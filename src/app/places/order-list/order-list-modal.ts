import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { DatexPipe } from '../../core/formatting/datex-pipe';
import { reportVisit } from '../../core/marketing/report-visit';
import type { PurchaseHistoryItem } from '../../core/records/history';
import { Loaded } from '../../core/requests/loaded';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { OrderType } from '../../core/records/order-type';
import { EmptyState } from '../../ui/empty/empty-state';
import { SheetFrame } from '../../ui/sheet/sheet-frame';

/** Enough for the whole history. */
const limit = 100_000;
const shownItems = 3;

/** The buyer names one of their orders: for a review. */
@Component({
  selector: 'app-order-list-modal',
  imports: [DatexPipe, EmptyState, SheetFrame, VarTextPipe],
  templateUrl: './order-list-modal.html',
  styleUrl: './order-list-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderListModal {
  private readonly api = inject(ApiService);
  private readonly texts = inject(VariablesStateService);
  protected readonly sheet = inject<SheetHandle<'OrderListModal'>>(SheetHandle);

  readonly isDelivery = input(false);

  protected readonly purchases = new Loaded(async () => (await this.api.purchaseList({ limit })).list ?? []);
  protected readonly list = computed(() => {
    const code = this.isDelivery() ? OrderType.TYPE_DELIVERY : OrderType.TYPE_TAKE_AWAY;
    return this.purchases.value()?.filter(({ order_type }) => Number(order_type) === code);
  });

  protected readonly heading = computed(() => {
    const kind = this.isDelivery() ? 'delivery' : 'takeaway';
    return ['prefix', kind].map((part) => this.texts.getVariable(`modal.orderList.title.${part}`)).join(' ');
  });

  constructor() {
    reportVisit('order-list-modal');
    void this.purchases.load();
  }

  protected itemsOf({ items = [] }: PurchaseHistoryItem): string[] {
    const lines = items.slice(0, shownItems).map((name, index) => `${index + 1}. ${name}`);
    return items.length > shownItems ? [...lines, '...'] : lines;
  }

  protected numberOf({ order_id, external_order_code, order_code }: PurchaseHistoryItem) {
    return order_id && (external_order_code || order_code);
  }

  /** Only orders of the app tell how far they are. */
  protected statusKeyOf({ order_id, status }: PurchaseHistoryItem): string {
    const name = (order_id && { 1: 'inWork', 2: 'delivered' }[status]) || 'orderCompleted';
    return `modal.orderList.itemStatus.${name}`;
  }
}
