import type { Coordinates } from './distance';

/** Where the device is. */
export interface GeoPosition extends Coordinates {
  /** In metres. */
  accuracy: number;
}
