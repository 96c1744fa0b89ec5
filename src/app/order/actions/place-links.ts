import { inject, Injectable } from '@angular/core';
import { GeolocationService } from '../../core/geolocation/geolocation-service';
import { NavService } from '../../core/navigation/nav-service';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { PlatformService } from '../../core/platform/platform-service';
import { NavigationActionService } from './navigation-action-service';

/** Coordinates as the platform writes them. */
export interface Destination {
  longitude: string;
  latitude: string;
}

/** Brings the guest to a venue, with the help of other apps. */
@Injectable({ providedIn: 'root' })
export class PlaceLinks {
  private readonly actions = inject(NavigationActionService);
  private readonly deployment = inject(GLOBAL_WINDOW).DEPLOYMENT;
  private readonly geolocation = inject(GeolocationService);
  private readonly nav = inject(NavService);
  private readonly platform = inject(PlatformService);

  /** Shows the place in the phone's maps. */
  openRoute({ latitude, longitude }: Destination): Promise<void> {
    const maps = this.platform.isIos ? 'maps:?q=' : 'geo:';
    return this.nav.externalUrl(`${maps}${latitude},${longitude}`);
  }

  /** Opens the taxi app with the way from where the guest is. Rejects when the phone doesn't know where that is. */
  async orderTaxi({ latitude, longitude }: Destination): Promise<void> {
    const { taxiAddress, taxiTrackingId } = this.deployment ?? {};
    if (!taxiAddress) return;
    const { coords } = await this.geolocation.requestPosition();
    const route = [
      `start-lat=${coords.latitude}`,
      `start-lon=${coords.longitude}`,
      `end-lat=${latitude}`,
      `end-lon=${longitude}`,
      'level=50',
      'ref=tesmaro',
      `appmetrica_tracking_id=${taxiTrackingId}`,
    ].join('&');
    this.actions.doAction({ action: 'url_external', action_param: `${taxiAddress}/route?${route}` });
  }
}
