import type { Coordinates } from '../../src/app/core/geolocation/distance.ts';
import type { DeliveryAddress } from '../../src/app/core/records/places.ts';
import { venues, type Venue } from '../cafe/places.ts';
import { locateIn } from '../town/search.ts';

/** Where an address lies; nothing when nobody knows its city. */
export function locate({ city = '', street = '', house = '' }: Partial<DeliveryAddress>) {
  return locateIn(city, `${street}, ${house}`);
}

/** The nearest of the venues that deliver to a place. */
export function nearestVenue(place: Coordinates): Venue | undefined {
  const [nearest] = venues
    .filter(({ zone }) => isInside(place, zone))
    .sort((one, other) => squaredDistance(one, place) - squaredDistance(other, place));
  return nearest;
}

/** Counts how often a line from the place to the east crosses the border: an odd number means inside. */
export function isInside({ latitude, longitude }: Coordinates, corners: Coordinates[]): boolean {
  const crossed = corners.filter((corner, index) => {
    const next = corners[(index + 1) % corners.length] ?? corner;
    if (corner.latitude > latitude === next.latitude > latitude) return false;
    const share = (latitude - corner.latitude) / (next.latitude - corner.latitude);
    return longitude < corner.longitude + share * (next.longitude - corner.longitude);
  });
  return crossed.length % 2 === 1;
}

/** Good enough to compare places of one city. A degree of longitude is about 0.56 of one of latitude there. */
function squaredDistance(one: Coordinates, other: Coordinates): number {
  return (one.latitude - other.latitude) ** 2 + ((one.longitude - other.longitude) * 0.56) ** 2;
}
