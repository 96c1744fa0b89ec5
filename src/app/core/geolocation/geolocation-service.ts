import { inject, Injectable, signal } from '@angular/core';
import type { Position } from '@capacitor/geolocation';
import { GeopositionStateService } from './geoposition-state-service';

/** A position that the phone has determined within the last minute will do. */
const maximumAge = 60_000;
/** Most positions are known at once; only a longer search is worth telling the guest. */
const noticeable = 50;

/** Where the phone is. Nobody looks for it by itself: a screen asks, and all that follow `position` hear of it. */
@Injectable({ providedIn: 'root' })
export class GeolocationService {
  private readonly state = inject(GeopositionStateService);
  private readonly searching = signal(false);
  private pendingNotice?: ReturnType<typeof setTimeout>;

  /** The last position of this run of the app, null before the first one. A search that fails leaves it as it is. */
  readonly position = this.state.geoPosition;
  /** On while `updatePosition` takes noticeably long. */
  readonly gettingLocation = this.searching.asReadonly();

  /** Asks the guest for leave when needed. Rejects when the phone doesn't tell, for whatever reason. */
  async requestPosition(timeout = 10_000): Promise<Position> {
    try {
      const { Geolocation } = await import('@capacitor/geolocation');
      const found = await Geolocation.getCurrentPosition({ timeout, maximumAge });
      const { latitude, longitude, accuracy } = found.coords;
      this.state.setGeoPosition({ latitude, longitude, accuracy });
      return found;
    } catch (error) {
      throw new Error(`[GeolocationService]: ${(error as Error).message}`, { cause: error });
    }
  }

  /** For screens that only follow `position`: they look the same when nothing is found. */
  async updatePosition(): Promise<void> {
    clearTimeout(this.pendingNotice);
    this.pendingNotice = setTimeout(() => this.searching.set(true), noticeable);
    try {
      await this.requestPosition();
    } catch (error) {
      console.warn('The map does without the position of the device', error);
    } finally {
      clearTimeout(this.pendingNotice);
      this.searching.set(false);
    }
  }
}
