import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  signal,
  untracked,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { call } from 'ionicons/icons';
import { OrgService } from '../../core/brands/org-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { GeolocationService } from '../../core/geolocation/geolocation-service';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import { type Id, isSameId } from '../../core/records/common';
import type { SalePoint } from '../../core/records/places';
import { BusyAction } from '../../core/requests/guards';
import { Loaded } from '../../core/requests/loaded';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { ChooseAddressService } from '../../order/place/choose-address-service';
import { DistanceTextPipe } from '../../order/place/distance-text-pipe';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { reorderByDistance } from '../../order/place/sale-point-distance';
import { ShopSettingsUtilsService } from '../../order/time/shop-settings-utils-service';
import { OrderTypeAddressLabelKey } from '../../order/type/order-type-tables';
import { OrderTypeStateService } from '../../order/type/order-type-state-service';
import { ChoiceList } from '../../ui/choice/choice-list';
import { EmptyState } from '../../ui/empty/empty-state';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { findSalePoints } from '../browse/find-sale-points';
import { PlacesBar, type PlacesView } from '../browse/places-bar';
import { SalePointsMap } from '../browse/sale-points-map';
import { OrderSalePoints } from './order-sale-points';

/** The guest chooses where to collect the order, or where to have it. Where there is only one place, it is taken at once. */
@Component({
  selector: 'app-order-sale-point-list-modal',
  imports: [ChoiceList, EmptyState, IonIcon, PlacesBar, SalePointsMap, SheetFrame, VarTextPipe],
  providers: [DistanceTextPipe],
  templateUrl: './order-sale-point-list-modal.html',
  styleUrl: './order-sale-point-list-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderSalePointListModal {
  private readonly alert = inject(AlertService);
  private readonly chooseAddressService = inject(ChooseAddressService);
  private readonly distanceText = inject(DistanceTextPipe);
  private readonly geolocation = inject(GeolocationService);
  private readonly hours = inject(ShopSettingsUtilsService);
  private readonly nav = inject(NavService);
  private readonly offered = inject(OrderSalePoints);
  private readonly place = inject(OrderSalePointStateService);
  private readonly sheet = inject<SheetHandle<'OrderSalePointListModal'>>(SheetHandle);
  private readonly texts = inject(VariablesStateService);

  protected readonly hasSearch = inject(OrgService).rules.searchesSalePoints;
  protected readonly titleKey =
    OrderTypeAddressLabelKey[inject(OrderTypeStateService).currentType || 'isTakeAway'];
  protected readonly callIcon = call;
  protected readonly markedClass = 'choose-sale-point';
  protected readonly view = signal<PlacesView | undefined>('info');
  protected readonly search = signal('');
  protected readonly chosenId = signal(this.currentId());
  protected readonly choice = new BusyAction();

  protected readonly salePoints = new Loaded(() => this.load());
  protected readonly list = computed(() =>
    reorderByDistance(this.salePoints.value() ?? [], this.geolocation.position()),
  );
  protected readonly found = computed(() => findSalePoints(this.list(), this.search()));
  protected readonly options = computed(
    () =>
      this.salePoints.value() &&
      this.found().map((point) => ({
        value: point.id,
        label: point.name,
        noteHtml: point.short_description,
        detail: this.distanceText.transform(point.distance),
        point,
      })),
  );

  constructor() {
    reportVisit('order-sale-point-list-modal');
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Before the row in which it stands: that would choose its own.
    element.addEventListener('click', (tap) => this.chooseMarked(tap), { capture: true });
    void this.salePoints.load();
    effect(() => {
      const [onlyOne, ...others] = this.salePoints.value() ?? [];
      if (onlyOne && !others.length) untracked(() => void this.choose(onlyOne.id));
    });
  }

  protected choose(id: Id) {
    return this.choice.run(async () => {
      const point = this.list().find((point) => isSameId(point.id, id));
      if (point && this.chooseAddressService.setSalePoint(point)) return void (await this.sheet.close(true));
      this.chosenId.set(this.currentId());
      await this.alert.error(this.texts.getVariable('global.somethingWentWrong'));
    });
  }

  /** The platform's own markup may offer a sale point, too: `<b class="choose-sale-point" sale-point-id="7">`. */
  private chooseMarked(tap: Event) {
    const marked = (tap.target as Element).closest(`.${this.markedClass}`);
    if (!marked) return;
    tap.stopPropagation();
    void this.choose(marked.getAttribute('sale-point-id') ?? '');
  }

  protected async openCard(currentPoint: SalePoint) {
    const result = await this.nav.openModal('SalePointShortInfoModal', { currentPoint });
    if (result === 'isClosed') await this.sheet.close();
  }

  protected callSalePoint({ phone_number }: SalePoint) {
    return this.nav.externalUrl(`tel:+${phone_number}`);
  }

  private async load(): Promise<SalePoint[]> {
    const salePoints = this.hours.getWorkingTime(await this.offered.load());
    if (salePoints.length !== 1) void this.geolocation.updatePosition();
    return salePoints;
  }

  private currentId(): Id | undefined {
    return this.place.orderSalePoint?.id;
  }
}
