/** In decimal degrees. */
export interface Coordinates {
  latitude: number;
  longitude: number;
}

const earthRadius = 6_372_795;

/** The way along the earth's surface, in metres. */
export function getDistanceInMeter(one: Coordinates, other: Coordinates): number {
  const [latitude, otherLatitude] = [radians(one.latitude), radians(other.latitude)];
  const turn = radians(other.longitude - one.longitude);
  const { sin, cos } = Math;
  const y = Math.hypot(
    cos(otherLatitude) * sin(turn),
    cos(latitude) * sin(otherLatitude) - sin(latitude) * cos(otherLatitude) * cos(turn),
  );
  const x = sin(latitude) * sin(otherLatitude) + cos(latitude) * cos(otherLatitude) * cos(turn);
  return earthRadius * Math.atan2(y, x);
}

const radians = (degrees: number) => (degrees * Math.PI) / 180;
