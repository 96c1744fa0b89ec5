/*
 * Puts an object named ymaps on the window and answers its calls with Leaflet, so code written for
 * the one interface runs on the other. Marks, polygons and clusters each carry a Leaflet layer,
 * and the map adds or removes whatever has one. Addresses are not known here: geocoding and
 * suggestions are fetched from the server under /outside/. The whole of installMap is sent to the
 * browser as source text, so it must not use a value from outside its own body; the imports are
 * types and vanish.
 */
import type * as Leaflet from 'leaflet';
import type { Address } from '../../town/search.ts';

type Pair = [number, number];
interface Feature {
  geometry: { type: 'Point' | 'Polygon'; coordinates: Pair | Pair[][] };
  properties?: { balloonContentHeader?: string; balloonContentBody?: string; hintContent?: string };
}
interface Look {
  preset?: string;
  iconImageHref?: string;
  iconImageSize?: Pair;
  iconImageOffset?: Pair;
  fillColor?: string;
  strokeColor?: string;
  strokeWidth?: number;
  opacity?: number;
}

/** The script interface of the map service, as far as the app uses it. Runs in the browser, after the library that drags and zooms. */
export function installMap() {
  const L = (window as unknown as { L: typeof Leaflet }).L;
  const tooClose = 44;

  /** Sends each event under the name that the service has for it. */
  const eventsOf = (layer: Leaflet.Evented, names: Record<string, string> = {}) => ({
    add: (name: string, listener: () => void) => void layer.on(names[name] ?? name, listener),
  });

  // The anchor is the point of the box that lies on the coordinates. By default it is the centre;
  // the pin's 40 in a box of 36 lifts the box 4 pixels above its place.
  const icon = (className: string, html = '', size = 36, anchor = size / 2) =>
    L.divIcon({
      className: `map-${className}`,
      html,
      iconSize: [size, size],
      iconAnchor: [size / 2, anchor],
    });

  /** The guest's own position lies below the places that the guest looks for. */
  const isOwn = ({ preset }: Look) => preset === 'islands#geolocationIcon';

  // The service counts the offset from the place to the picture's corner, the library from the
  // corner to the place, so the signs turn: [-15, -40] becomes [15, 40]. A picture without size or
  // offset falls back to the pin.
  const iconOf = ({ preset, iconImageHref, iconImageSize: size, iconImageOffset: offset }: Look) => {
    if (isOwn({ preset })) return icon('position', '', 22);
    if (!iconImageHref || !size || !offset) return icon('pin', '<i></i>', 36, 40);
    return L.icon({ iconUrl: iconImageHref, iconSize: size, iconAnchor: [-offset[0], -offset[1]] });
  };

  /** The service takes markup where the library takes a text. */
  const textOf = (markup = '') => new DOMParser().parseFromString(markup, 'text/html').body.textContent ?? '';

  const shapeOf = ({ geometry, properties = {} }: Feature, look: Look): Leaflet.Layer => {
    const { type, coordinates } = geometry;
    const { fillColor, strokeColor: color, strokeWidth: weight, opacity = 1 } = look;
    const name = textOf(properties.hintContent);
    const shape =
      type === 'Point'
        ? L.marker(coordinates as Pair, {
            icon: iconOf(look),
            zIndexOffset: isOwn(look) ? -1000 : 0,
            title: name,
            alt: name,
          })
        : L.polygon(coordinates as Pair[][], {
            fillColor,
            color,
            weight,
            opacity,
            fillOpacity: opacity,
            fillRule: 'nonzero',
          });
    const { balloonContentHeader: header = '', balloonContentBody: body = '' } = properties;
    return header || body ? shape.bindPopup(`<b>${header}</b>${body}`) : shape;
  };

  class GeoObject {
    readonly layer;
    readonly events;

    constructor(feature: Feature, look: Look = {}) {
      this.layer = shapeOf(feature, look);
      this.events = eventsOf(this.layer);
    }
  }

  class Placemark extends GeoObject {
    constructor(coordinates: Pair, properties: Feature['properties'], look: Look) {
      super({ geometry: { type: 'Point', coordinates }, properties }, look);
    }
  }

  /** Marks that would lie on each other are drawn as one circle with their number; a tap on it zooms in. */
  class Clusterer {
    readonly layer = L.layerGroup();
    private marks: Leaflet.Marker[] = [];
    private readonly isDark: boolean;

    constructor({ preset = '' }: Look = {}) {
      this.isDark = preset.includes('Black');
      // Leaflet sets _map before it fires 'add' and clears it only after 'remove', so the map is
      // there in both listeners. on() returns the map, which is truthy, so the marks are arranged
      // at once and then after each zoom.
      this.layer.on('add', () => this.map.on('zoomend', this.arrange, this) && this.arrange());
      this.layer.on('remove', () => this.map.off('zoomend', this.arrange, this));
    }

    add(objects: GeoObject[]) {
      // Only objects with a point may come here, as arrange asks each for its getLatLng. Nothing
      // is redrawn by this: marks added while the layer is shown appear at the next zoomend.
      this.marks.push(...objects.map(({ layer }) => layer as Leaflet.Marker));
    }

    private get map(): Leaflet.Map {
      return (this.layer as unknown as { _map: Leaflet.Map })._map;
    }

    /**
     * Each mark joins the first group whose first mark is nearer than 44 pixels at the present
     * zoom, or opens a group. With marks at 0, 40 and 80 pixels on a line, the second joins the
     * first, but the third is 80 away from it and stays alone.
     */
    private arrange() {
      const groups: Leaflet.Marker[][] = [];
      const pixel = (mark: Leaflet.Marker) => this.map.project(mark.getLatLng());
      for (const mark of this.marks) {
        const near = groups.find(([first]) => first && pixel(first).distanceTo(pixel(mark)) < tooClose);
        if (near) near.push(mark);
        else groups.push([mark]);
      }
      this.layer.clearLayers();
      for (const group of groups) this.layer.addLayer(group.length > 1 ? this.circle(group) : group[0]!);
    }

    private circle(group: Leaflet.Marker[]): Leaflet.Layer {
      const bounds = L.latLngBounds(group.map((mark) => mark.getLatLng()));
      // icon puts map- before the first class only, so the second is written in full.
      const look = icon(this.isDark ? 'cluster map-cluster-dark' : 'cluster', String(group.length), 44);
      // Marks on one spot have bounds without size, which would ask for the deepest zoom; 17 is
      // the limit. The flight ends in a zoomend, which arranges the marks anew.
      const zoomIn = () => this.map.flyToBounds(bounds.pad(0.5), { duration: 0.4, maxZoom: 17 });
      return L.marker(bounds.getCenter(), { icon: look }).on('click', zoomIn);
    }
  }

  class Map {
    private readonly map: Leaflet.Map;
    readonly events;
    readonly container;
    readonly geoObjects = {
      add: ({ layer }: { layer: Leaflet.Layer }) => void this.map.addLayer(layer),
      remove: ({ layer }: { layer: Leaflet.Layer }) => void this.map.removeLayer(layer),
    };

    constructor(element: HTMLElement, { center, zoom }: { center: Pair; zoom: number }) {
      // One that is taken away while it zooms would fail a moment later.
      const still = { zoomAnimation: false, zoomControl: false, attributionControl: false };
      this.map = L.map(element, { center, zoom, ...still });
      // The tiles are 512 pixels wide, twice the library's usual side, so the address carries one
      // zoom less: zoom 13 asks for level 12.
      L.tileLayer('/outside/map-tile/{z}/{x}/{y}.svg', {
        tileSize: 512,
        zoomOffset: -1,
        minZoom: 7,
        maxZoom: 18,
      }).addTo(this.map);
      L.control.zoom({ zoomInTitle: 'Приблизить', zoomOutTitle: 'Отдалить' }).addTo(this.map);
      this.events = eventsOf(this.map, { actionend: 'moveend' });
      this.container = { fitToViewport: () => void this.map.invalidateSize({ animate: false }) };
    }

    panTo = (place: Pair) => void this.map.panTo(place);
    setCenter = (place: Pair, zoom: number) => void this.map.setView(place, zoom);
    destroy = () => void this.map.remove();

    getCenter(): Pair {
      const { lat, lng } = this.map.getCenter();
      return [lat, lng];
    }
  }

  const ask = async <Answer>(what: string, question: Pair | string): Promise<Answer> => {
    // A pair turns into text such as 55.7,37.6, the form that the geocoder on the server reads as
    // coordinates.
    const reply = await fetch(`/outside/${what}?${new URLSearchParams({ question: String(question) })}`);
    return (await reply.json()) as Answer;
  };

  const geocode = async (question: Pair | string) => {
    const address = await ask<Address | null>('map-geocode', question);
    const found = address && {
      geometry: { getCoordinates: () => [address.latitude, address.longitude] },
      getAddressLine: () => address.line,
      getLocalities: () => [address.city],
      getThoroughfare: () => address.street,
      getPremiseNumber: () => address.house,
    };
    return {
      metaData: { geocoder: { request: String(question) } },
      geoObjects: { get: () => found ?? undefined },
    };
  };

  const ymaps = {
    ready: (callback: () => void) => callback(),
    suggest: (text: string) => ask<{ value: string }[]>('map-suggest', text),
    geocode,
    Map,
    Placemark,
    GeoObject,
    Clusterer,
  };
  Object.assign(window, { ymaps });
}
