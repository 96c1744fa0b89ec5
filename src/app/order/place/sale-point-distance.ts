import { type Coordinates, getDistanceInMeter } from '../../core/geolocation/distance';
import type { SalePoint } from '../../core/records/places';

/** Where maps open when neither the guest's position nor the sale points tell a better place. */
export const defaultCenter: Coordinates = { latitude: 55.75393030000001, longitude: 37.620795000000044 };

/** Nothing when the platform doesn't know where the sale point is. */
export function coordinatesOf(salePoint: Pick<SalePoint, 'latitude' | 'longitude'>): Coordinates | undefined {
  const [latitude, longitude] = [Number(salePoint.latitude), Number(salePoint.longitude)];
  return latitude && longitude ? { latitude, longitude } : undefined;
}

/** The nearest first, each with its distance. While no position is known, the list stays as the platform gave it. */
export function reorderByDistance(salePoints: SalePoint[], position: Coordinates | null): SalePoint[] {
  return position ? sortSalePointsByDistance(calcSalePointsDistance(salePoints, position)) : salePoints;
}

export function calcSalePointsDistance(salePoints: SalePoint[], position: Coordinates): SalePoint[] {
  return salePoints.map((salePoint) => {
    const place = coordinatesOf(salePoint);
    return place ? { ...salePoint, distance: getDistanceInMeter(position, place) } : salePoint;
  });
}

/** Sale points without a distance come last, in their former order. */
export function sortSalePointsByDistance(salePoints: SalePoint[]): SalePoint[] {
  const rank = ({ distance }: SalePoint) => distance || Number.MAX_VALUE;
  return salePoints.toSorted((one, other) => rank(one) - rank(other));
}

/** The middle of all sale points whose position stands in their `address_coord`: "(longitude,latitude)". */
export function getCenterBySalePointList(salePoints: SalePoint[]): Coordinates | undefined {
  return middleOf(
    salePoints.map(({ address_coord }) => readCoordinates(address_coord)).filter((place) => !!place),
  );
}

export function middleOf(places: readonly Coordinates[]): Coordinates | undefined {
  if (!places.length) return undefined;
  const mean = (field: keyof Coordinates) =>
    places.reduce((sum, place) => sum + place[field], 0) / places.length;
  return { latitude: mean('latitude'), longitude: mean('longitude') };
}

/** Reads "(longitude,latitude)". */
export function readCoordinates(text: unknown): Coordinates | undefined {
  if (typeof text !== 'string') return undefined;
  const parts = text.replace('(', '').replace(')', '').split(',');
  const [longitude, latitude] = parts.map((part) => (part.trim() ? Number(part) : NaN));
  const isPair = parts.length === 2 && Number.isFinite(longitude) && Number.isFinite(latitude);
  return isPair ? { latitude, longitude } : undefined;
}
