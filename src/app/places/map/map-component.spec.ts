/*
 * Mounts the map component in a small host screen and checks it against a fake drawn map, so no
 * real map script is needed. The tests steer the host's signals and the promise that `draw`
 * returns, then look at the calls that reached the fake and at the events the host collected. The
 * fakes are shared by the tests, so their records are emptied before each one.
 */
import { Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import type { Coordinates } from '../../core/geolocation/distance';
import { GeopositionStateService } from '../../core/geolocation/geoposition-state-service';
import { MapComponent } from './map-component';
import type { DrawnMap, MapMark } from './map-records';
import { MapService } from './map-service';

/**
 * The longitude is fixed, so a single number tells places apart in the expectations.
 */
const place = (latitude: number): Coordinates => ({ latitude, longitude: 37 });

@Component({
  imports: [MapComponent],
  template: `
    @if (isOpen()) {
      <app-map
        [center]="center"
        [zoom]="10"
        [marks]="marks()"
        [followsPosition]="follows()"
        (movedByGuest)="moves.push('moved')"
      />
    }
  `,
})
class Screen {
  /**
   * Setting this to false takes the map component out of the view and destroys it.
   */
  readonly isOpen = signal(true);
  readonly center = place(1);
  readonly marks = signal<MapMark[]>([]);
  readonly follows = signal(true);
  readonly moves: string[] = [];
  /**
   * Being required, it throws when read while `isOpen` is false.
   */
  readonly map = viewChild.required(MapComponent);
}

describe('MapComponent', () => {
  // `satisfies` checks the fake against the interface but keeps the mock types, so `mock` and its
  // calls stay reachable.
  const drawn = {
    center: place(9),
    moveTo: vi.fn(),
    showMarks: vi.fn(),
    showAreas: vi.fn(),
    showPosition: vi.fn(),
    whenResting: vi.fn(),
    fit: vi.fn(),
    remove: vi.fn(),
  } satisfies DrawnMap;
  const draw = vi.fn();
  // A timeout runs after the promise continuations already queued, such as those that follow the
  // answer of `draw`.
  const settled = () => new Promise((resolve) => setTimeout(resolve));

  beforeEach(() => {
    vi.clearAllMocks();
    // Clearing keeps implementations; the reset also drops a pending promise that an earlier test
    // gave to `draw`.
    draw.mockReset().mockResolvedValue(drawn);
    vi.stubGlobal(
      'ResizeObserver',
      class {
        /**
         * The callback given to the constructor is never called, so no test here reaches `fit`.
         */
        observe() {}
        disconnect() {}
      },
    );
    TestBed.configureTestingModule({
      providers: [provideAppStores(), { provide: MapService, useValue: { draw } }],
    });
  });

  it('shows marks and the guest, and goes where the guest is for as long as it should', async () => {
    const position = TestBed.inject(GeopositionStateService);
    const fixture = TestBed.createComponent(Screen);
    const screen = fixture.componentInstance;
    const mark = { ...place(2), name: 'Пруд' };
    screen.marks.set([mark]);
    await fixture.whenStable();
    expect(draw).toHaveBeenCalledExactlyOnceWith(expect.any(HTMLElement), place(1), 10);
    expect(drawn.showMarks).toHaveBeenLastCalledWith([mark]);
    expect(drawn.showPosition).not.toHaveBeenCalled();

    position.setGeoPosition({ ...place(3), accuracy: 5 });
    await fixture.whenStable();
    // The position arrives without a zoom, so the map keeps its own.
    expect(drawn.moveTo).toHaveBeenCalledExactlyOnceWith({ ...place(3), accuracy: 5 });

    // The component reads this input untracked: the change alone moves nothing, and the next
    // position is the first to obey it.
    screen.follows.set(false);
    position.setGeoPosition({ ...place(4), accuracy: 5 });
    await fixture.whenStable();
    expect(drawn.showPosition).toHaveBeenLastCalledWith({ ...place(4), accuracy: 5 });
    // Still the one call for place 3; place 4 only got its mark.
    expect(drawn.moveTo).toHaveBeenCalledTimes(1);
  });

  it('goes to a place that was asked for while it was loading', async () => {
    let answer!: (map: DrawnMap) => void;
    // The promise runs its function at once, so `answer` is set as soon as this line is done, well
    // before it is called.
    draw.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    const fixture = TestBed.createComponent(Screen);
    await fixture.whenStable();
    // No map is kept yet, so this only stores the target. Once `draw` answers, the target differs
    // from the one it started with (none), and the map is moved there once.
    fixture.componentInstance.map().moveTo(place(5), 17);
    answer(drawn);
    await settled();
    expect(drawn.moveTo).toHaveBeenCalledExactlyOnceWith(place(5), 17);
  });

  it.each(['pointerdown', 'keydown', 'pointermove', 'wheel'])(
    'notices that the guest moves it, also where the map service keeps the %s to itself',
    async (type) => {
      const fixture = TestBed.createComponent(Screen);
      await settled();
      const canvas = (fixture.nativeElement as HTMLElement).querySelector('.canvas')!;
      // The event never bubbles up from the canvas. Only a listener in the capture phase, on the
      // way down, can still notice it.
      canvas.addEventListener(type, (event) => event.stopPropagation());
      const { moves } = fixture.componentInstance;
      // The listener that the component handed to the fake; calling it plays a map that has come
      // to rest.
      const rest = drawn.whenResting.mock.lastCall?.[0] as () => void;
      rest();
      expect(moves).toEqual([]);
      // `buttons` matters to `pointermove` alone, which counts only while a button is held.
      canvas.dispatchEvent(Object.assign(new Event(type, { bubbles: true }), { buttons: 1 }));
      rest();
      // One entry for each type, by two ways: `pointerdown` and `keydown` set a flag that the
      // second rest reports, while `pointermove` and `wheel` report at once and the rest adds
      // nothing.
      expect(moves).toEqual(['moved']);
    },
  );

  it('offers another try when it can’t be loaded', async () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    // Only the first call fails; the second falls back to the default answer from `beforeEach`.
    draw.mockRejectedValueOnce(new Error('offline'));
    const fixture = TestBed.createComponent(Screen);
    await settled();
    await fixture.whenStable();
    // Asked anew each time, because the button comes and goes with the state of the map.
    const button = () => (fixture.nativeElement as HTMLElement).querySelector('button');
    button()?.click();
    await settled();
    await fixture.whenStable();
    // This also proves that the button was there: without it the optional click does nothing and
    // the count stays at 1.
    expect(draw).toHaveBeenCalledTimes(2);
    expect(button()).toBeNull();
  });

  it('leaves nothing behind, even when it is closed before it is there', async () => {
    let answer!: (map: DrawnMap) => void;
    draw.mockReturnValue(new Promise((resolve) => (answer = resolve)));
    const fixture = TestBed.createComponent(Screen);
    await fixture.whenStable();
    fixture.componentInstance.isOpen.set(false);
    await fixture.whenStable();
    // The component is already destroyed when the map arrives, so it must remove the map itself;
    // no cleanup had been registered for it.
    answer(drawn);
    await settled();
    expect(drawn.remove).toHaveBeenCalledOnce();
  });
});
