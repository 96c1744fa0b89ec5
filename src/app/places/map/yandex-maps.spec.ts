/*
 * Runs the map service against a small fake of `ymaps`, handed in through the window provider,
 * with a script loader that resolves at once. The fake keeps two records: the objects now on the
 * map, and each feature constructed, in order. The tests compare these, and the answers of
 * `geocode`, with what the app's own records should hold. Asking for `MapService` also exercises
 * the factory that chooses the implementation.
 */
import { TestBed } from '@angular/core/testing';
import { ScriptLoader } from '../../core/outside/script-loader';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { MapService } from './map-service';

interface Drawn {
  feature: { geometry: object; properties: Record<string, string> };
  options: object;
  /**
   * Filled only when a listener is added to the object, whatever the event is called.
   */
  tap?: () => void;
}

describe('MapService', () => {
  // Objects leave it when they are removed, so its size tells what is still on the map.
  const onMap = new Set<unknown>();
  const drawn: Drawn[] = [];
  const panTo = vi.fn();
  const geocode = vi.fn();
  const ymaps = {
    ready: (callback: () => void) => callback(),
    geocode,
    Map: class {
      geoObjects = {
        add: (object: unknown) => onMap.add(object),
        remove: (object: unknown) => onMap.delete(object),
      };
      panTo = panTo;
    },
    GeoObject: class {
      /**
       * `own` is read only when a listener is added, which is after the constructor has set it.
       */
      events = { add: (_: string, tap: () => void) => (this.own.tap = tap) };
      private readonly own: Drawn;
      constructor(feature: Drawn['feature'], options: object) {
        // The same object is recorded and kept, so a listener added later shows up in `drawn` too.
        drawn.push((this.own = { feature, options }));
      }
    },
    Clusterer: class {
      /**
       * It swallows the marks, so `onMap` counts the cluster and not what is in it.
       */
      add = vi.fn();
    },
  };
  let maps: MapService;

  beforeEach(() => {
    onMap.clear();
    // Emptied in place, because the fake class pushes into this very array.
    drawn.length = 0;
    TestBed.configureTestingModule({
      providers: [
        { provide: GLOBAL_WINDOW, useValue: { DEPLOYMENT: { mapScriptAddress: '/map.js' }, ymaps } },
        { provide: ScriptLoader, useValue: { load: async () => {} } },
      ],
    });
    maps = TestBed.inject(MapService);
  });

  it('tells of marks and areas without running what stands in their names', async () => {
    const map = await maps.draw(document.body, { latitude: 55, longitude: 37 }, 10);
    const whenTapped = vi.fn();
    const balloon = {
      heading: 'Кафе <img src=x onerror=alert(1)>',
      text: '<b>Зона</b>',
      html: '<i onclick="alert(1)">у пруда</i><script>alert(1)</script>',
    };
    const place = { latitude: 55.76, longitude: 37.64, name: 'Кафе <у пруда>' };
    map.showMarks([{ ...place, balloon, picture: 'logo.png', whenTapped }]);
    map.showMarks([{ ...place, balloon, whenTapped }]);
    // Two calls, one cluster: the second call took away the cluster of the first.
    expect(onMap.size).toBe(1);
    // Index 1 is the mark of the second call. Its name, heading and text are escaped and show
    // their tags as characters, while `html` keeps the `i` element but loses the `onclick` and the
    // script.
    expect(drawn[1]?.feature).toEqual({
      geometry: { type: 'Point', coordinates: [55.76, 37.64] },
      properties: {
        hintContent: 'Кафе &lt;у пруда&gt;',
        balloonContentHeader: 'Кафе &lt;img src=x onerror=alert(1)&gt;',
        balloonContentBody: '<p>&lt;b&gt;Зона&lt;/b&gt;</p><i>у пруда</i>',
      },
    });
    drawn[1]?.tap?.();
    expect(whenTapped).toHaveBeenCalledOnce();
  });

  it('knows the parts of an address, and that there may be none', async () => {
    const found = {
      geometry: { getCoordinates: () => [55.76, 37.64] },
      getAddressLine: () => 'Россия, Москва, Мясницкая улица, 15',
      getLocalities: () => ['Москва'],
      // The service may know no street; the record then holds an empty string, not undefined.
      getThoroughfare: () => undefined,
      getPremiseNumber: () => '15',
    };
    geocode.mockResolvedValueOnce({ geoObjects: { get: () => found } });
    expect(await maps.geocode({ latitude: 55.7, longitude: 37.6 })).toEqual({
      latitude: 55.76,
      longitude: 37.64,
      line: 'Россия, Москва, Мясницкая улица, 15',
      localities: ['Москва'],
      street: '',
      premise: '15',
    });
    // Latitude comes first in the pair, and only one result is asked for.
    expect(geocode).toHaveBeenCalledExactlyOnceWith([55.7, 37.6], { kind: 'house', results: 1 });
    // An answer without a first object becomes undefined instead of a record with empty parts.
    geocode.mockResolvedValueOnce({ geoObjects: { get: () => undefined } });
    expect(await maps.geocode('нигде')).toBeUndefined();
  });
});
