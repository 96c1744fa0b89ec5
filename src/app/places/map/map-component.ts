import {
  afterNextRender,
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import type { Coordinates } from '../../core/geolocation/distance';
import { GeolocationService } from '../../core/geolocation/geolocation-service';
import { BusyAction } from '../../core/requests/guards';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { defaultCenter } from '../../order/place/sale-point-distance';
import { EmptyState } from '../../ui/empty/empty-state';
import type { DrawnMap, MapArea, MapMark } from './map-records';
import { MapService } from './map-service';

/**
 * A map with marks, areas and the guest's own position, as large as its parent. What stands in it lies over the map:
 *
 *     <app-map [center]="center()" [zoom]="10" [marks]="marks()" followsPosition />
 */
@Component({
  selector: 'app-map',
  imports: [EmptyState, VarTextPipe],
  templateUrl: './map-component.html',
  styleUrl: './map-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    // A sheet around the map must not take the finger's way over the map for its own.
    '(touchstart)': '$event.stopPropagation()',
    '(mousedown)': '$event.stopPropagation()',
  },
})
export class MapComponent {
  private readonly geolocation = inject(GeolocationService);
  private readonly maps = inject(MapService);
  private readonly destroyRef = inject(DestroyRef);

  /** Where the map begins. Later changes don't move it: that is what `moveTo` is for. */
  readonly center = input<Coordinates>(defaultCenter);
  readonly zoom = input.required<number>();
  readonly marks = input<MapMark[]>([]);
  readonly areas = input<MapArea[]>([]);
  /** Each new position of the device moves the map there. Its own mark is shown in any case. */
  readonly followsPosition = input(false, { transform: booleanAttribute });

  /** The guest, and not the app, moves the map or changes its zoom. */
  readonly movedByGuest = output();
  /** The map stands still with this place in its middle: at its beginning, and after a movement or a zoom. */
  readonly rested = output<Coordinates>();

  private readonly canvas = viewChild.required<ElementRef<HTMLElement>>('canvas');
  private readonly map = signal<DrawnMap | undefined>(undefined);
  private target?: { place: Coordinates; zoom?: number };
  /** By the guest, since the map stood still. Whether that moves anything is seen once it stands still again. */
  private isTouched = false;

  protected readonly isMissing = signal(false);
  protected readonly loading = new BusyAction();

  constructor() {
    this.listenToGuest(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement);
    afterNextRender(() => void this.draw());
    effect(() => this.map()?.showMarks(this.marks()));
    effect(() => this.map()?.showAreas(this.areas()));
    effect(() => this.showPosition(this.geolocation.position()));
  }

  /** Before the map is there, it will begin at this place. Without a zoom the map keeps the one it has. */
  moveTo(place: Coordinates, zoom?: number) {
    this.target = { place, zoom };
    this.isTouched = false;
    untracked(this.map)?.moveTo(place, zoom);
  }

  protected draw() {
    return this.loading.run(async () => {
      try {
        const element = this.canvas().nativeElement;
        const start = this.target;
        const map = await this.maps.draw(element, start?.place ?? this.center(), start?.zoom ?? this.zoom());
        if (this.destroyRef.destroyed) return map.remove();
        if (this.target && this.target !== start) map.moveTo(this.target.place, this.target.zoom);
        this.keep(map, element);
        this.isMissing.set(false);
      } catch (error) {
        console.warn('The map could not be loaded', error);
        this.isMissing.set(true);
      }
    });
  }

  /** On the events' way down to the map: its service may keep them from coming up again. */
  private listenToGuest(host: HTMLElement) {
    const way = { capture: true, passive: true };
    host.addEventListener('pointerdown', () => (this.isTouched = true), way);
    host.addEventListener('keydown', () => (this.isTouched = true), way);
    host.addEventListener('pointermove', ({ buttons }) => buttons && this.movedByGuest.emit(), way);
    host.addEventListener('wheel', () => this.movedByGuest.emit(), way);
  }

  private keep(map: DrawnMap, element: HTMLElement) {
    map.whenResting(() => {
      if (this.isTouched) this.movedByGuest.emit();
      this.isTouched = false;
      this.rested.emit(map.center);
    });
    this.rested.emit(map.center);
    // On a page that lies below another one the element has no size, and the map would lose its middle.
    const size = new ResizeObserver(() => element.clientWidth && map.fit());
    size.observe(element);
    this.destroyRef.onDestroy(() => {
      size.disconnect();
      map.remove();
    });
    this.map.set(map);
  }

  private showPosition(position: Coordinates | null) {
    const map = this.map();
    if (!map || !position) return;
    map.showPosition(position);
    if (untracked(this.followsPosition)) map.moveTo(position);
  }
}
