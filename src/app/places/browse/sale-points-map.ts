import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  output,
  untracked,
  viewChild,
} from '@angular/core';
import { GeolocationService } from '../../core/geolocation/geolocation-service';
import type { SalePoint } from '../../core/records/places';
import {
  coordinatesOf,
  defaultCenter,
  getCenterBySalePointList,
} from '../../order/place/sale-point-distance';
import { MapComponent } from '../map/map-component';
import type { MapMark } from '../map/map-records';
import { findSalePoints, markedSalePoints } from './find-sale-points';

/**
 * Cafés on a map. A search leaves the marks of those that it finds, or all when it finds none, and moves the map to a
 * single one.
 *
 *     <app-sale-points-map [salePoints]="list()" [search]="search()" (tapped)="open($event)" />
 */
@Component({
  selector: 'app-sale-points-map',
  imports: [MapComponent],
  template: `<app-map [center]="center()" [zoom]="10" [marks]="marks()" [followsPosition]="!onlyPlace()" />`,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SalePointsMap {
  private readonly position = inject(GeolocationService).position;

  readonly salePoints = input.required<readonly SalePoint[]>();
  readonly search = input('');
  /** Each mark bears the logo of its brand. */
  readonly withLogos = input(false, { transform: booleanAttribute });
  readonly tapped = output<SalePoint>();

  private readonly map = viewChild(MapComponent);

  protected readonly center = computed(
    () => this.position() ?? getCenterBySalePointList([...this.salePoints()]) ?? defaultCenter,
  );
  private readonly found = computed(() =>
    findSalePoints(this.salePoints(), this.search(), ['name', 'address_street']),
  );
  protected readonly onlyPlace = computed(
    () => (this.found().length === 1 ? coordinatesOf(this.found()[0]!) : undefined),
    { equal: (one, other) => one?.latitude === other?.latitude && one?.longitude === other?.longitude },
  );
  // The list is sorted anew with each position of the guest: the marks need not be drawn anew for that.
  private readonly marked = computed(
    () => markedSalePoints(this.found().length ? this.found() : this.salePoints()),
    {
      equal: (one, other) =>
        one.length === other.length && one.every(({ id }) => other.some((same) => same.id === id)),
    },
  );
  protected readonly marks = computed(() => this.marked().map((point) => this.markOf(point)));

  constructor() {
    effect(() => {
      this.search();
      const place = this.onlyPlace() ?? untracked(this.position);
      if (place) this.map()?.moveTo(place);
    });
  }

  private markOf(point: SalePoint): MapMark {
    return {
      ...(coordinatesOf(point) ?? defaultCenter),
      name: point.name,
      picture: this.withLogos() ? point.brand_logo : undefined,
      whenTapped: () => this.tapped.emit(this.salePoints().find(({ id }) => id === point.id) ?? point),
    };
  }
}
