import type { DeliveryAddress } from '../../src/app/core/records/places.ts';
import { cities, venues, type Point, type Venue } from '../cafe/places.ts';

/** Where an address lies; nothing when the café knows no such city. */
export function locate({ city = '', street = '' }: Partial<DeliveryAddress>): Point | undefined {
  const known = cities.find(({ name }) => sameName(city, name));
  return known && (known.streets.find(({ name }) => sameName(street, name)) ?? known.centre);
}

/** The nearest of the venues that deliver to a place. */
export function nearestVenue(place: Point): Venue | undefined {
  const [nearest] = venues
    .filter(({ zone }) => isInside(place, zone))
    .sort((one, other) => squaredDistance(one, place) - squaredDistance(other, place));
  return nearest;
}

/** Counts how often a line from the place to the east crosses the border: an odd number means inside. */
export function isInside({ latitude, longitude }: Point, corners: Point[]): boolean {
  const crossed = corners.filter((corner, index) => {
    const next = corners[(index + 1) % corners.length] ?? corner;
    if (corner.latitude > latitude === next.latitude > latitude) return false;
    const share = (latitude - corner.latitude) / (next.latitude - corner.latitude);
    return longitude < corner.longitude + share * (next.longitude - corner.longitude);
  });
  return crossed.length % 2 === 1;
}

/** "ул. Мясницкая" and "мясницкая" are one street. */
function sameName(written: string, known: string): boolean {
  const plain = (name: string) => name.toLowerCase().replaceAll('ё', 'е').trim();
  return plain(written).includes(plain(known));
}

/** Good enough to compare places of one city. A degree of longitude is about 0.56 of one of latitude there. */
function squaredDistance(one: Point, other: Point): number {
  return (one.latitude - other.latitude) ** 2 + ((one.longitude - other.longitude) * 0.56) ** 2;
}
