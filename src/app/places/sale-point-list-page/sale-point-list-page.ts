import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { GeolocationService } from '../../core/geolocation/geolocation-service';
import { NavService } from '../../core/navigation/nav-service';
import type { PageData } from '../../core/page-data/page-data';
import { KeyboardService } from '../../core/platform/keyboard-service';
import type { SalePoint } from '../../core/records/places';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import type { ModalId } from '../../core/sheets/sheet-table';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { PresentService } from '../../order/cart/present-service';
import { DistanceTextPipe } from '../../order/place/distance-text-pipe';
import { reorderByDistance } from '../../order/place/sale-point-distance';
import { ShopSettingsUtilsService } from '../../order/time/shop-settings-utils-service';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { EmptyState } from '../../ui/empty/empty-state';
import { SafeHtmlPipe } from '../../ui/html/safe-html-pipe';
import { MessagesButtonComponent } from '../../ui/messages/messages-button-component';
import { PageFrame } from '../../ui/page/page-frame';
import { findSalePoints } from '../browse/find-sale-points';
import { PlacesBar, type PlacesView } from '../browse/places-bar';
import { SalePointsMap } from '../browse/sale-points-map';

const ownSheets: ModalId[] = ['SalePointShortInfoModal', 'SalePointAllInfoModal', 'SalePointFullInfoModal'];

/** All cafés, the nearest first: as a list with today's hours, or on a map. */
@Component({
  selector: 'app-sale-point-list',
  imports: [
    AppMetricaIdDirective,
    DistanceTextPipe,
    EmptyState,
    MessagesButtonComponent,
    PageFrame,
    PlacesBar,
    SafeHtmlPipe,
    SalePointsMap,
    VarTextPipe,
  ],
  templateUrl: './sale-point-list-page.html',
  styleUrl: './sale-point-list-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalePointListPage {
  private readonly hours = inject(ShopSettingsUtilsService);
  private readonly keyboard = inject(KeyboardService);
  private readonly nav = inject(NavService);
  private readonly presents = inject(PresentService);
  private readonly sheets = inject(ModalCtrlService);
  protected readonly geolocation = inject(GeolocationService);

  /** From the route. */
  readonly data = input.required<PageData<{ list: SalePoint[] }>>();
  readonly openList = input(false, { transform: booleanAttribute });

  protected readonly view = linkedSignal<PlacesView | undefined>(() => (this.openList() ? 'info' : 'map'));
  protected readonly search = signal('');
  private readonly withHours = computed(() =>
    this.hours.getWorkingTime(
      this.data()
        .content()
        .list.filter((point) => this.hasPresent(point)),
    ),
  );
  protected readonly list = computed(() => reorderByDistance(this.withHours(), this.geolocation.position()));
  protected readonly found = computed(() => findSalePoints(this.list(), this.search()));

  /** The guest may have come to see where a present can be had. Without an id in it, that is everywhere. */
  private readonly presentPlaces = computed(() =>
    this.presents.getSalePointsForPresent().physical_sale_point_ids?.filter(Boolean).map(String),
  );

  constructor() {
    void this.geolocation.updatePosition();
    inject(DestroyRef).onDestroy(() => this.closeSheet());
  }

  /** The page may stay below another one, and serve whoever comes the next time. */
  ionViewDidLeave() {
    this.presents.cancelSalePointsForPresent();
  }

  protected changeView(view: PlacesView | undefined) {
    if (view === 'info') this.closeSheet();
    this.view.set(view);
  }

  protected openInfo(salePointInfo: SalePoint) {
    void this.nav.openModal('SalePointFullInfoModal', { salePointInfo });
  }

  protected openCard(currentPoint: SalePoint) {
    if (this.sheets.getIsOpenStatus()) return;
    void this.keyboard.hide();
    void this.nav.openModal('SalePointShortInfoModal', { currentPoint });
  }

  private hasPresent({ id }: SalePoint): boolean {
    const places = this.presentPlaces();
    return !places?.length || places.includes(String(id));
  }

  /** Only what this page has opened: a café's sheet may have led on to another one. */
  private closeSheet() {
    const top = this.sheets.getOpenModals().at(-1);
    if (top && ownSheets.includes(top)) void this.sheets.closeModal();
  }
}
