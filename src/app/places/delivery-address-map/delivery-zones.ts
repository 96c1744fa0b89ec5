import type { Coordinates } from '../../core/geolocation/distance';
import type { SalePoint, ZonePoint } from '../../core/records/places';
import type { MapArea } from '../map/map-records';

/**
 * The delivery zones of cafés as areas of a map. Cafés with the same zone are drawn all, but only the first of them can
 * be seen, or their colours would add up. A zone that can't be read ends the list.
 *
 * @param areNamed the zones that the cafés have given names to, instead of one for each café
 */
export function areasOf(salePoints: readonly SalePoint[], areNamed: boolean): MapArea[] {
  const drawn = new Set<string>();
  const areas: MapArea[] = [];
  try {
    for (const salePoint of salePoints) {
      const rings = prepareDeliveryZones(salePoint.delivery_zone ?? []);
      const border = rings[0]?.map(({ latitude, longitude }) => `${latitude},${longitude}`).join();
      const opacity = border && drawn.has(border) ? 0 : 0.5;
      if (border) drawn.add(border);
      areas.push(...(areNamed ? namedAreas(salePoint, opacity) : [areaOf(salePoint, rings, opacity)]));
    }
  } catch (error) {
    console.error('A delivery zone can’t be read', error);
  }
  return areas;
}

function areaOf({ name }: SalePoint, rings: Coordinates[][], opacity: number): MapArea {
  const title = `Зона доставки ${name}`;
  return { rings, color: '#00b900', opacity, balloon: { heading: title, text: title } };
}

const namedAreas = ({ delivery_zones }: SalePoint, opacity: number): MapArea[] =>
  (delivery_zones ?? []).map(({ name, coordinates }) => ({
    rings: prepareDeliveryZones([coordinates]),
    color: randomColor(),
    opacity,
    balloon: { text: name },
  }));

/** The platform sends borders in two forms: as a text that holds JSON twice over, or as a list of rings. */
export function prepareDeliveryZones(zone: string | ZonePoint[][]): Coordinates[][] {
  if (typeof zone !== 'string') return zone.map(completePoints);
  return [completePoints(JSON.parse(JSON.parse(zone) as string) as ZonePoint[])];
}

const completePoints = (ring: ZonePoint[]): Coordinates[] =>
  ring.flatMap(({ latitude, longitude }) => (latitude && longitude ? [{ latitude, longitude }] : []));

const randomColor = () =>
  `#${Math.floor(Math.random() * 0x1000000)
    .toString(16)
    .padStart(6, '0')}`;
