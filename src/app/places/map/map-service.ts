import { inject, Injectable } from '@angular/core';
import type { Coordinates } from '../../core/geolocation/distance';
import type { DrawnMap, FoundAddress } from './map-records';
import { YandexMaps } from './yandex-maps';

/** The map service, as far as the app needs one. Whoever draws the maps is known to the implementation alone. */
@Injectable({ providedIn: 'root', useFactory: (): MapService => inject(YandexMaps) })
export abstract class MapService {
  abstract draw(element: HTMLElement, center: Coordinates, zoom: number): Promise<DrawnMap>;

  /** The house nearest to a place, or the one that an address names. */
  abstract geocode(question: Coordinates | string): Promise<FoundAddress | undefined>;

  /** Whole addresses that begin like the text. */
  abstract suggest(text: string): Promise<string[]>;
}
