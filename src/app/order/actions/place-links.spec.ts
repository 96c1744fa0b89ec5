import { TestBed } from '@angular/core/testing';
import { GeolocationService } from '../../core/geolocation/geolocation-service';
import { NavService } from '../../core/navigation/nav-service';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { PlatformService } from '../../core/platform/platform-service';
import { NavigationActionService } from './navigation-action-service';
import { PlaceLinks } from './place-links';

describe('PlaceLinks', () => {
  const doAction = vi.fn();
  const externalUrl = vi.fn();
  const requestPosition = vi.fn();
  const platform = { isIos: false };
  const café = { longitude: '37.60', latitude: '55.7' };
  let links: PlaceLinks;

  beforeEach(() => {
    [doAction, externalUrl, requestPosition].forEach((mock) => mock.mockReset());
    const DEPLOYMENT = { taxiAddress: 'https://taxi.example', taxiTrackingId: '12' };
    TestBed.configureTestingModule({
      providers: [
        { provide: GeolocationService, useValue: { requestPosition } },
        { provide: GLOBAL_WINDOW, useValue: { DEPLOYMENT } },
        { provide: NavigationActionService, useValue: { doAction } },
        { provide: NavService, useValue: { externalUrl } },
        { provide: PlatformService, useValue: platform },
      ],
    });
    links = TestBed.inject(PlaceLinks);
  });

  it.each([
    [true, 'maps:?q=55.7,37.60'],
    [false, 'geo:55.7,37.60'],
  ])('show the way in the phone’s maps (iOS: %s)', async (isIos, address) => {
    platform.isIos = isIos;
    await links.openRoute(café);
    expect(externalUrl).toHaveBeenCalledExactlyOnceWith(address);
  });

  it('call a taxi to where the guest is', async () => {
    requestPosition.mockResolvedValue({ coords: { latitude: 55.5, longitude: 37 } });
    await links.orderTaxi(café);
    expect(doAction).toHaveBeenCalledExactlyOnceWith({
      action: 'url_external',
      action_param:
        'https://taxi.example/route?start-lat=55.5&start-lon=37&end-lat=55.7&end-lon=37.60&level=50&ref=tesmaro&appmetrica_tracking_id=12',
    });
  });
});
