/** A place on the earth, in decimal degrees. */
export interface GeoPoint {
  latitude: number;
  longitude: number;
}

/** Where the device is. */
export interface GeoPosition extends GeoPoint {
  /** In metres. */
  accuracy: number;
}

/** Where maps begin when nobody knows better. */
export const defaultCenter: GeoPoint = { latitude: 55.75393030000001, longitude: 37.620795000000044 };
