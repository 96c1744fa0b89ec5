import { inject, Injectable } from '@angular/core';
import { AlertService } from '../core/dialogs/alert-service';
import type { Coordinates } from '../core/geolocation/distance';
import { GeolocationService } from '../core/geolocation/geolocation-service';
import { NavService } from '../core/navigation/nav-service';
import { GLOBAL_WINDOW } from '../core/platform/global-window';
import { PlatformService } from '../core/platform/platform-service';
import { BusyAction } from '../core/requests/guards';
import { UnderWay } from '../core/requests/under-way';
import { VariablesStateService } from '../core/texts/variables-state-service';
import { NavigationActionService } from './navigation-action-service';

/** Keys of a dialog's texts. */
type DialogKeys = [header: string, message: string];

const unknownPlace: DialogKeys = [
  'modal.defaultContent.yandexTaxi.coordsError.header',
  'modal.defaultContent.yandexTaxi.coordsError.message',
];
const unknownPosition: Record<'article' | 'salePoint', DialogKeys> = {
  article: [
    'modal.defaultContent.yandexTaxi.yourLocationError.header',
    'modal.defaultContent.yandexTaxi.yourLocationError.message',
  ],
  salePoint: ['global.errorLabel', 'modal.salePointFullInfo.errorLocation'],
};

/** Brings the guest to a venue, with the help of other apps. */
@Injectable({ providedIn: 'root' })
export class PlaceLinks {
  private readonly actions = inject(NavigationActionService);
  private readonly alert = inject(AlertService);
  private readonly deployment = inject(GLOBAL_WINDOW).DEPLOYMENT;
  private readonly geolocation = inject(GeolocationService);
  private readonly nav = inject(NavService);
  private readonly platform = inject(PlatformService);
  private readonly texts = inject(VariablesStateService);
  private readonly underWay = inject(UnderWay);
  /** A phone may take seconds to find out where it is. */
  private readonly taxi = new BusyAction();

  /** Where it is false, nothing on the screen calls one. */
  readonly offersTaxi = Boolean(this.deployment?.taxiAddress);
  readonly isCallingTaxi = this.taxi.busy;

  /** Shows the place in the phone's maps. */
  async openRoute(place: Coordinates | undefined): Promise<void> {
    if (!place) return;
    const maps = this.platform.isIos ? 'maps:?q=' : 'geo:';
    await this.nav.externalUrl(`${maps}${place.latitude},${place.longitude}`);
  }

  /** Opens the taxi app with the way from where the guest is. Without one end of it the guest reads which is missing. */
  async orderTaxi(place: Coordinates | undefined, shownAs: keyof typeof unknownPosition): Promise<void> {
    if (!place) return this.explain(unknownPlace);
    try {
      await this.taxi.run(() => this.openTaxi(place));
    } catch (error) {
      console.warn('No taxi without a position', error);
      await this.explain(unknownPosition[shownAs]);
    }
  }

  private async openTaxi({ latitude, longitude }: Coordinates) {
    const { coords } = await this.underWay.until(this.geolocation.requestPosition());
    const route = [
      `start-lat=${coords.latitude}`,
      `start-lon=${coords.longitude}`,
      `end-lat=${latitude}`,
      `end-lon=${longitude}`,
      'level=50',
      'ref=tesmaro',
      `appmetrica_tracking_id=${this.deployment?.taxiTrackingId}`,
    ].join('&');
    const address = `${this.deployment?.taxiAddress}/route?${route}`;
    this.actions.doAction({ action: 'url_external', action_param: address });
  }

  private async explain([header, message]: DialogKeys) {
    await this.alert.alert(this.texts.getVariable(header), this.texts.getVariable(message));
  }
}
