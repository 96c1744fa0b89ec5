import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { ApiService } from '../../core/api/api-service';
import { LibraryFunctionsService } from '../../core/formatting/library-functions-service';
import { GeolocationService } from '../../core/geolocation/geolocation-service';
import { NavService } from '../../core/navigation/nav-service';
import { readList } from '../../core/outside/read-json';
import { ImageService } from '../../core/pictures/image-service';
import { KeyboardService } from '../../core/platform/keyboard-service';
import type { SalePoint } from '../../core/records/places';
import { NewestWins } from '../../core/requests/guards';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import {
  coordinatesOf,
  defaultCenter,
  getCenterBySalePointList,
  reorderByDistance,
} from '../../order/place/sale-point-distance';
import { ShopSettingsUtilsService } from '../../order/time/shop-settings-utils-service';
import { findSalePoints } from '../../places/browse/find-sale-points';
import { MapComponent } from '../../places/map/map-component';
import type { MapMark } from '../../places/map/map-records';
import { EmptyState } from '../../ui/empty/empty-state';
import { SpokenSearch } from '../../ui/form/spoken-search';

const longestAddress = 75;
const tileHeight = 132;

/** The main page of brands that begin with a map: all cafés of the city on it, and below it a tile for each. */
@Component({
  selector: 'main-page-map',
  imports: [EmptyState, IonSearchbar, IonSpinner, MapComponent, SpokenSearch, VarTextPipe],
  templateUrl: './main-page-map-component.html',
  styleUrl: './main-page-map-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainPageMapComponent {
  private readonly api = inject(ApiService);
  private readonly functions = inject(LibraryFunctionsService);
  private readonly geolocation = inject(GeolocationService);
  private readonly hours = inject(ShopSettingsUtilsService);
  private readonly images = inject(ImageService);
  private readonly nav = inject(NavService);
  private readonly place = inject(OrderSalePointStateService);
  protected readonly keyboard = inject(KeyboardService);

  private readonly map = viewChild(MapComponent);
  private readonly loads = new NewestWins();
  /** Nothing before the answer: those of the former city go at once. */
  protected readonly salePoints = signal<SalePoint[] | undefined>(undefined);

  protected readonly search = signal('');
  protected readonly isMissing = signal(false);
  protected readonly center = computed(
    () => this.geolocation.position() ?? getCenterBySalePointList(this.salePoints() ?? []) ?? defaultCenter,
  );
  protected readonly marks = computed(() => this.salePoints()?.flatMap((point) => this.markOf(point)) ?? []);
  private readonly nearest = computed(() =>
    reorderByDistance(this.salePoints() ?? [], this.geolocation.position()),
  );
  protected readonly tiles = computed(() =>
    findSalePoints(this.nearest(), this.search()).map((point) => ({
      point,
      picture: this.pictureOf(point),
      address: this.functions.cutText(point.address_street ?? '', longestAddress),
      types: point.order_types_payment ?? {},
    })),
  );
  protected readonly isLoading = computed(() => !this.salePoints() && !this.isMissing());

  constructor() {
    // The city, when there are several, is settled after the page has opened, and may be changed on it.
    effect(() => {
      const { cityId, brandId } = this.place;
      void untracked(() => this.load(cityId, brandId));
    });
    void this.geolocation.updatePosition();
  }

  protected async load(cityId = this.place.cityId, brandId = this.place.brandId) {
    const isNewest = this.loads.start();
    this.salePoints.set(undefined);
    this.isMissing.set(false);
    const request = { ...(cityId && { city_id: cityId }), ...(brandId && { brand_id: brandId }) };
    try {
      const { sale_point_list = [] } = await this.api.salePointList(request);
      if (!isNewest()) return;
      this.salePoints.set(this.hours.getWorkingTime(sale_point_list));
      if (!this.geolocation.position()) this.map()?.moveTo(this.center());
    } catch (error) {
      console.warn('The cafés could not be loaded', error);
      if (isNewest()) this.isMissing.set(true);
    }
  }

  protected open(salePointInfo: SalePoint) {
    void this.nav.openModal('SalePointFullInfoModal', { salePointInfo });
  }

  private markOf(point: SalePoint): MapMark[] {
    const place = coordinatesOf(point);
    const { name, brand_logo: picture } = point;
    return place ? [{ ...place, name, picture, whenTapped: () => this.open(point) }] : [];
  }

  private pictureOf({ mobile_app_content_items }: SalePoint): string | null {
    const [content] = mobile_app_content_items ?? [];
    const [preview] = readList<string>(content?.content_images_preview);
    const [picture] = readList<string>(content?.content_images);
    return this.images.resizeCover({
      url: preview ?? picture,
      width: -32,
      height: tileHeight,
      coefficient: 2,
    });
  }
}
