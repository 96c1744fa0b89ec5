import { Injectable } from '@angular/core';
import type { Position } from '@capacitor/geolocation';

/** A position that the phone has determined within the last minute will do. */
const maximumAge = 60_000;

/** Where the phone is. */
@Injectable({ providedIn: 'root' })
export class GeolocationService {
  /** Asks the guest for leave when needed. Rejects when the phone doesn't tell, for whatever reason. */
  async requestPosition(timeout = 10_000): Promise<Position> {
    try {
      const { Geolocation } = await import('@capacitor/geolocation');
      return await Geolocation.getCurrentPosition({ timeout, maximumAge });
    } catch (error) {
      throw new Error(`[GeolocationService]: ${(error as Error).message}`, { cause: error });
    }
  }
}
