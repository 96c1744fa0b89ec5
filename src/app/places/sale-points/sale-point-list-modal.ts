import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { reportVisit } from '../../core/marketing/report-visit';
import type { Id } from '../../core/records/common';
import type { SalePoint } from '../../core/records/places';
import { Loaded } from '../../core/requests/loaded';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { placeRequest } from '../../order/place/place-request';
import { ChoiceList } from '../../ui/choice/choice-list';
import { EmptyState } from '../../ui/empty/empty-state';
import { SheetFrame } from '../../ui/sheet/sheet-frame';

/** The guest names a sale point: for a booking, or for a review. */
@Component({
  selector: 'sale-point-list-modal',
  imports: [ChoiceList, EmptyState, SheetFrame, VarTextPipe],
  template: `
    <app-sheet-frame
      id="sale-point-modal"
      icon="comment"
      [heading]="'sale-point-list.header.title' | var_text"
      [headingMark]="{ location: 'sale-point-modal', text: 'title-modal' }"
    >
      @if (list.failure(); as failure) {
        <app-empty-state
          heading="Список не загрузился"
          [text]="failure.error_description ?? ''"
          (action)="list.load()"
        />
      } @else {
        <app-choice-list
          data-location="sale-point-modal"
          data-action="list-sale-point"
          location="sale-point-modal"
          action="sale-point"
          rowId="sale-point-modal-item"
          [options]="options()"
          [chosen]="currentSalePointId() ?? undefined"
          (tapped)="chooseSalePoint($event)"
        />
      }
    </app-sheet-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalePointListModal {
  private readonly api = inject(ApiService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly sheet = inject<SheetHandle<'SalePointListModal'>>(SheetHandle);

  readonly currentSalePointId = input<Id | null>();

  protected readonly list = new Loaded(() => this.loadSalePointList());
  protected readonly options = computed(() =>
    this.list.value()?.map(({ id, name }) => ({ value: id, label: name })),
  );

  constructor() {
    reportVisit('sale-point-list-modal');
    void this.list.load();
  }

  protected async chooseSalePoint(id: Id) {
    await this.sheet.close(this.list.value()?.find((salePoint) => salePoint.id === id));
  }

  private async loadSalePointList(): Promise<SalePoint[]> {
    const { cityId, brandId } = this.place;
    const reply = await this.api.salePointList(placeRequest(cityId, brandId));
    return prepareData(reply.sale_point_list ?? []);
  }
}

/** Each sale point once, in the order of their numbers. */
function prepareData(salePoints: SalePoint[]): SalePoint[] {
  const byId: Record<Id, SalePoint> = {};
  for (const salePoint of salePoints) byId[salePoint.id] ??= salePoint;
  // Numbers come first in an object, the smallest at its head.
  return Object.values(byId);
}
