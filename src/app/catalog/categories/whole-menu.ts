import { computed, effect, inject, Injectable, linkedSignal, signal, untracked } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import type { Id } from '../../core/records/common';
import type { ProductRow } from '../../core/records/pages';
import { aMoment, NewestWins } from '../../core/requests/guards';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { OrderService } from '../../order/flow/order-service';
import { ShowcaseService } from '../../order/params/showcase-service';
import { OrderDateTimeStateService } from '../../order/time/order-date-time-state-service';
import { productRows } from '../products/product-rows';

interface Question {
  ids: Id[];
  order: object;
  time: boolean;
}

/**
 * The products of all categories, for the list that shows them together. The platform is asked for every category at
 * once, and again whenever the order's place or time has changed. A category that can't be had costs no other one, and
 * one that is late counts as empty until it comes.
 */
@Injectable()
export class WholeMenu {
  private readonly api = inject(ApiService);
  private readonly sheets = inject(ModalCtrlService);
  private readonly showcase = inject(ShowcaseService);
  private readonly orders = inject(OrderService);
  private readonly orderTime = inject(OrderDateTimeStateService);
  private readonly toRows = productRows();
  private readonly runs = new NewestWins();
  private readonly categoryIds = signal<Id[]>([]);
  private readonly found = signal<ReadonlyMap<Id, ProductRow[]>>(new Map());
  private readonly missing = signal<ReadonlySet<Id>>(new Set());

  /** Until every category has been answered once. */
  readonly isLoading = signal(true);
  readonly isIncomplete = computed(() => this.missing().size > 0);

  private readonly wish = computed<Question>(
    () => ({
      ids: this.categoryIds(),
      order: { ...this.orders.getOrderParams(), product_showcase_id: this.showcase.menuShowCaseId },
      time: this.orderTime.changedFlag,
    }),
    { equal: (one, other) => JSON.stringify(one) === JSON.stringify(other) },
  );

  /** On a sheet the guest may change the place, and then the time: the menu follows once, when they are back. */
  private readonly question = linkedSignal<{ wish: Question; isCovered: boolean }, Question>({
    source: () => ({ wish: this.wish(), isCovered: this.sheets.getIsOpenStatus() }),
    computation: ({ wish, isCovered }, before) =>
      isCovered && before?.value.ids.length ? before.value : wish,
  });

  constructor() {
    effect(() => {
      if (this.question().ids.length) untracked(() => void this.load());
    });
    // Late is what hasn't come a moment after the last answer. Before the first one only the line is slow.
    effect((onCleanup) => {
      const { ids } = this.question();
      const late = () => ids.filter((id) => !this.found().has(id));
      if (late().length === ids.length) return;
      // Asked anew then: one may have come right before.
      const waiting = setTimeout(() => late().forEach((id) => this.put(id, [])), aMoment);
      onCleanup(() => clearTimeout(waiting));
    });
  }

  show(categoryIds: Id[]) {
    this.categoryIds.set(categoryIds);
  }

  /** Nothing while the first answer is still to come. */
  productsOf(categoryId: Id): ProductRow[] | undefined {
    return this.found().get(categoryId);
  }

  async load(): Promise<void> {
    const isNewest = this.runs.start();
    const { ids, order } = this.question();
    const missing = new Set<Id>();
    await Promise.all(
      ids.map(async (id) => {
        const rows = await this.request({ ...order, category_id: id });
        if (!rows) missing.add(id);
        if (isNewest()) this.put(id, rows ?? []);
      }),
    );
    if (!isNewest()) return;
    this.missing.set(missing);
    this.isLoading.set(false);
  }

  private put(categoryId: Id, rows: ProductRow[]) {
    this.found.update((found) => new Map(found).set(categoryId, rows));
  }

  private async request(request: object): Promise<ProductRow[] | undefined> {
    try {
      return this.toRows((await this.api.shopProductListPage(request, true)).product_list);
    } catch (error) {
      console.warn('A category of the menu could not be loaded', error);
      return undefined;
    }
  }
}
