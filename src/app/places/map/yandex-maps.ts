/*
 * Translates between the app's map records and the `ymaps` script, in both directions. Each
 * request first waits until the script is loaded and ready, and only then uses its classes or
 * functions. `draw` hands out an object for one map, which remembers what it has put there so that
 * the next marks, areas or position can replace it. Texts are turned into markup on their way to
 * the script, and its answers come back as plain records.
 */
import { inject, Injectable } from '@angular/core';
import type { Coordinates } from '../../core/geolocation/distance';
import { cleanHtml, escapeHtml } from '../../core/outside/clean-html';
import { ScriptLoader } from '../../core/outside/script-loader';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import type { DrawnMap, FoundAddress, MapArea, MapBalloon, MapMark } from './map-records';

/**
 * The labels are only documentation: a swapped pair would still compile. Convert with `pairOf` and
 * `placeOf`, which keep latitude first: 55.7 and 37.6 become [55.7, 37.6].
 */
type Pair = [latitude: number, longitude: number];

interface MapObject {
  events: { add(event: string, listener: () => void): void };
}

interface Collection {
  add(object: object): void;
  remove(object: object): void;
}

/** What the service's script (version 2.1) puts on the page, as far as the app uses it. */
interface MapScript {
  ready(callback: () => void): void;
  Map: new (
    element: HTMLElement,
    state: { center: Pair; zoom: number; controls: string[] },
    options: object,
  ) => {
    geoObjects: Collection;
    container: { fitToViewport(): void };
    events: { add(event: 'actionend', listener: () => void): void };
    panTo(place: Pair): unknown;
    setCenter(place: Pair, zoom: number, options: { duration: number }): unknown;
    getCenter(): Pair;
    destroy(): void;
  };
  Placemark: new (place: Pair, properties: object, options: object) => MapObject;
  GeoObject: new (feature: { geometry: object; properties: object }, options: object) => MapObject;
  Clusterer: new (options: object) => { add(objects: MapObject[]): void };
  /**
   * Only `then` is assumed of the answer. That is enough for `await`, but `catch` and `finally`
   * can't be counted on.
   */
  geocode(
    question: Pair | string,
    options: object,
  ): PromiseLike<{ geoObjects: { get(index: number): AddressObject | undefined } }>;
  suggest(text: string): PromiseLike<{ value: string }[]>;
}

interface AddressObject {
  geometry: { getCoordinates(): Pair };
  getAddressLine(): string;
  getLocalities(): string[];
  getThoroughfare(): string | undefined;
  getPremiseNumber(): string | undefined;
}

const pairOf = ({ latitude, longitude }: Coordinates): Pair => [latitude, longitude];
const placeOf = ([latitude, longitude]: Pair): Coordinates => ({ latitude, longitude });

/** The one place that knows whose maps these are. The script's address, with its keys, comes from the deployment. */
@Injectable({ providedIn: 'root' })
export class YandexMaps {
  private readonly scripts = inject(ScriptLoader);
  /**
   * `ymaps` is optional because it appears only once the script has run.
   */
  private readonly page = inject(GLOBAL_WINDOW) as Window & { ymaps?: MapScript };

  async draw(element: HTMLElement, center: Coordinates, zoom: number): Promise<DrawnMap> {
    // The arguments are evaluated first, so the map's constructor never runs without the script. A
    // failed load rejects the promise, and the map component then offers another try.
    return new YandexMap(await this.script(), element, center, zoom);
  }

  async geocode(question: Coordinates | string): Promise<FoundAddress | undefined> {
    const script = await this.script();
    const request = typeof question === 'string' ? question : pairOf(question);
    const answer = await script.geocode(request, { kind: 'house', results: 1 });
    // With nothing found this is undefined, and so is the whole result; callers must expect that.
    const found = answer.geoObjects.get(0);
    return (
      found && {
        ...placeOf(found.geometry.getCoordinates()),
        line: found.getAddressLine(),
        localities: found.getLocalities(),
        street: found.getThoroughfare() ?? '',
        premise: found.getPremiseNumber() ?? '',
      }
    );
  }

  async suggest(text: string): Promise<string[]> {
    const script = await this.script();
    return (await script.suggest(text)).map(({ value }) => value);
  }

  private async script(): Promise<MapScript> {
    await this.scripts.load(this.page.DEPLOYMENT?.mapScriptAddress);
    // Read after the load, not when the service is created, when it might not be there yet.
    const script = this.page.ymaps;
    // A script can load and still not leave its global behind. Throwing here makes `draw`,
    // `geocode` and `suggest` reject with a clear reason instead of failing on a property of
    // undefined.
    if (!script) throw new Error('The script of the map is not what it should be');
    // The global exists before its modules are usable, so the callback is turned into a promise to
    // wait for.
    await new Promise<void>((resolve) => script.ready(resolve));
    return script;
  }
}

class YandexMap implements DrawnMap {
  /**
   * Its type is inferred from the assignment in the constructor, which saves naming the script's
   * map class.
   */
  private readonly map;
  /**
   * The cluster, not the marks: removing this one object takes all its marks off the map.
   */
  private marks?: object;
  private areas: MapObject[] = [];
  private position?: MapObject;

  constructor(
    private readonly script: MapScript,
    element: HTMLElement,
    center: Coordinates,
    zoom: number,
  ) {
    this.map = new script.Map(
      element,
      { center: pairOf(center), zoom, controls: ['zoomControl'] },
      { yandexMapDisablePoiInteractivity: true, suppressMapOpenBlock: true },
    );
  }

  get center(): Coordinates {
    // Asked of the map each time, so it follows the movements of the guest as well.
    return placeOf(this.map.getCenter());
  }

  moveTo(place: Coordinates, zoom?: number) {
    // Compared with undefined, so that a zoom of 0 still counts as one. `panTo` leaves the zoom
    // alone; with a zoom of 17, `setCenter` changes place and zoom together within 300
    // milliseconds.
    if (zoom === undefined) this.map.panTo(pairOf(place));
    else this.map.setCenter(pairOf(place), zoom, { duration: 300 });
  }

  showMarks(marks: MapMark[]) {
    if (this.marks) this.map.geoObjects.remove(this.marks);
    // The look belongs to the cluster as a whole, so one mark with a picture is enough to change
    // it for all groups.
    const arePictures = marks.some(({ picture }) => picture);
    const cluster = new this.script.Clusterer(
      arePictures ? { preset: 'islands#invertedBlackClusterIcons' } : {},
    );
    cluster.add(marks.map((mark) => this.markOf(mark)));
    this.map.geoObjects.add(cluster);
    this.marks = cluster;
  }

  showAreas(areas: MapArea[]) {
    // The old objects must go before the field is overwritten: it holds the only references by
    // which they can be removed.
    this.areas.forEach((area) => this.map.geoObjects.remove(area));
    this.areas = areas.map((area) => this.areaOf(area));
    this.areas.forEach((area) => this.map.geoObjects.add(area));
  }

  showPosition(place: Coordinates) {
    // There is no mark to remove before the first position. Later ones each get a new mark, so at
    // most one stands on the map.
    if (this.position) this.map.geoObjects.remove(this.position);
    this.position = new this.script.Placemark(
      pairOf(place),
      { hintContent: 'Вы здесь' },
      { preset: 'islands#geolocationIcon' },
    );
    this.map.geoObjects.add(this.position);
  }

  whenResting(listener: () => void) {
    // Each call adds a further listener and replaces none.
    this.map.events.add('actionend', listener);
  }

  fit() {
    this.map.container.fitToViewport();
  }

  remove() {
    this.map.destroy();
  }

  /**
   * What is left in `place` after the named parts are taken out is the coordinates. The picture
   * hangs from its upper left corner, so it is shifted by half its width and its whole height:
   * with 32 × 32 and an offset of [-16, -32], the middle of its lower edge stands on the place.
   */
  private markOf({ name, picture, balloon, whenTapped, ...place }: MapMark): MapObject {
    const properties = { hintContent: escapeHtml(name), ...balloonOf(balloon) };
    const mark = new this.script.GeoObject(
      { geometry: { type: 'Point', coordinates: pairOf(place) }, properties },
      picture
        ? {
            iconLayout: 'default#image',
            iconImageHref: picture,
            iconImageSize: [32, 32],
            iconImageOffset: [-16, -32],
          }
        : {},
    );
    // Added to the script's own click handling, and only for marks that have something to do.
    if (whenTapped) mark.events.add('click', whenTapped);
    return mark;
  }

  private areaOf({ rings, color, opacity, balloon }: MapArea): MapObject {
    // The script wants rings of pairs, so both levels are mapped and the order of the points is
    // kept, since their sense of rotation matters for the filling. With `nonZero`, a point inside
    // two rings of the same sense counts 2 and is filled; with opposite senses it counts 0 and
    // stays a hole.
    const coordinates = rings.map((ring) => ring.map(pairOf));
    return new this.script.GeoObject(
      { geometry: { type: 'Polygon', coordinates, fillRule: 'nonZero' }, properties: balloonOf(balloon) },
      { fillColor: color, strokeColor: color, strokeWidth: 3, opacity },
    );
  }
}

/** The service takes all texts as markup. */
function balloonOf({ heading, text, html }: MapBalloon = {}) {
  // The two sources are treated differently: `text` is escaped, so "<b>" is read as characters,
  // while `html` keeps its formatting and is cleaned instead. Escaping it as well would show its
  // tags to the guest. When both are given, the text comes first, as a paragraph of its own.
  const body = (text ? `<p>${escapeHtml(text)}</p>` : '') + cleanHtml(html);
  // Parts without content are left out as keys, so spreading the result adds nothing for them to
  // the properties of a mark.
  return {
    ...(heading ? { balloonContentHeader: escapeHtml(heading) } : {}),
    ...(body ? { balloonContentBody: body } : {}),
  };
}
