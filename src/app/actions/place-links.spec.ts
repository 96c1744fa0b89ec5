/*
 * Checks which address PlaceLinks hands over for a route and for a taxi, and which texts the guest
 * reads when one end of the way is missing. The provided collaborators are stubs that record their
 * calls, so the tests compare whole addresses and text keys. The mocks and the platform object are
 * shared between the tests; the mocks are reset and the service is built anew before each one.
 */
import { TestBed } from '@angular/core/testing';
import { AlertService } from '../core/dialogs/alert-service';
import { GeolocationService } from '../core/geolocation/geolocation-service';
import { NavService } from '../core/navigation/nav-service';
import { GLOBAL_WINDOW } from '../core/platform/global-window';
import { PlatformService } from '../core/platform/platform-service';
import { VariablesStateService } from '../core/texts/variables-state-service';
import { NavigationActionService } from './navigation-action-service';
import { PlaceLinks } from './place-links';

describe('PlaceLinks', () => {
  const doAction = vi.fn();
  const externalUrl = vi.fn();
  const requestPosition = vi.fn();
  const alert = vi.fn();
  const platform = { isIos: false };
  // Longitude stands first here, while the map addresses put latitude 55.7 first, so a mix-up of
  // the two would fail the tests.
  const café = { longitude: 37.6, latitude: 55.7 };
  let links: PlaceLinks;

  beforeEach(() => {
    [alert, doAction, externalUrl, requestPosition].forEach((mock) => mock.mockReset());
    // PlaceLinks reads DEPLOYMENT while it is being constructed, so the stub has to be provided
    // before the inject below.
    const DEPLOYMENT = { taxiAddress: 'https://taxi.example', taxiTrackingId: '12' };
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertService, useValue: { alert } },
        { provide: GeolocationService, useValue: { requestPosition } },
        { provide: GLOBAL_WINDOW, useValue: { DEPLOYMENT } },
        { provide: NavigationActionService, useValue: { doAction } },
        { provide: NavService, useValue: { externalUrl } },
        { provide: PlatformService, useValue: platform },
        { provide: VariablesStateService, useValue: { getVariable: (key: string) => key } },
      ],
    });
    links = TestBed.inject(PlaceLinks);
  });

  it.each([
    [true, 'maps:?q=55.7,37.6'],
    [false, 'geo:55.7,37.6'],
  ])('show the way in the phone’s maps (iOS: %s)', async (isIos, address) => {
    // openRoute reads isIos at call time, so the flag may change after the service has been built.
    platform.isIos = isIos;
    await links.openRoute(café);
    expect(externalUrl).toHaveBeenCalledExactlyOnceWith(address);
  });

  it('call a taxi to where the guest is', async () => {
    // The guest's position becomes the start of the way and the café its end.
    requestPosition.mockResolvedValue({ coords: { latitude: 55.5, longitude: 37 } });
    await links.orderTaxi(café, 'salePoint');
    expect(doAction).toHaveBeenCalledExactlyOnceWith({
      action: 'url_external',
      action_param:
        'https://taxi.example/route?start-lat=55.5&start-lon=37&end-lat=55.7&end-lon=37.6&level=50&ref=tesmaro&appmetrica_tracking_id=12',
    });
  });

  it('tell which end of the way is missing', async () => {
    vi.spyOn(console, 'warn').mockImplementationOnce(() => {});
    requestPosition.mockRejectedValue(new Error('Denied'));
    // Three ways to lack an end: no venue is explained before a position is asked for, a refused
    // position gets the texts for 'salePoint', and a route without a venue ends silently. Hence
    // two alerts for three calls.
    await links.orderTaxi(undefined, 'salePoint');
    await links.orderTaxi(café, 'salePoint');
    await links.openRoute(undefined);
    // The getVariable stub returns the key itself, so the alerts show keys instead of texts.
    expect(alert.mock.calls).toEqual([
      [expect.any(String), 'modal.defaultContent.yandexTaxi.coordsError.message'],
      ['global.errorLabel', 'modal.salePointFullInfo.errorLocation'],
    ]);
    expect([doAction, externalUrl].map((mock) => mock.mock.calls)).toEqual([[], []]);
  });
});
