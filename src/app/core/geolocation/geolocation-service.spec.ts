import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { GeolocationService } from './geolocation-service';

const { getCurrentPosition } = vi.hoisted(() => ({ getCurrentPosition: vi.fn() }));
vi.mock('@capacitor/geolocation', () => ({ Geolocation: { getCurrentPosition } }));

const fix = { coords: { latitude: 55.76, longitude: 37.64, accuracy: 12, speed: 1 }, timestamp: 7 };
const position = { latitude: 55.76, longitude: 37.64, accuracy: 12 };

describe('GeolocationService', () => {
  let service: GeolocationService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideAppStores()] });
    service = TestBed.inject(GeolocationService);
  });

  it('tells everybody where the device is, and keeps it when a later search fails', async () => {
    expect(service.position()).toBeNull();
    getCurrentPosition.mockResolvedValueOnce(fix);
    expect(await service.requestPosition(500)).toBe(fix);
    expect(getCurrentPosition).toHaveBeenCalledExactlyOnceWith({ timeout: 500, maximumAge: 60_000 });
    expect(service.position()).toEqual(position);

    getCurrentPosition.mockRejectedValueOnce(new Error('denied'));
    await expect(service.requestPosition()).rejects.toThrow('[GeolocationService]: denied');
    expect(service.position()).toEqual(position);
  });

  it('speaks of a search only when it lasts', async () => {
    vi.useFakeTimers();
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    let refuse!: (reason: Error) => void;
    getCurrentPosition.mockReturnValueOnce(new Promise((_, reject) => (refuse = reject)));
    const search = service.updatePosition();
    await vi.advanceTimersByTimeAsync(49);
    expect(service.gettingLocation()).toBe(false);
    await vi.advanceTimersByTimeAsync(1);
    expect(service.gettingLocation()).toBe(true);
    refuse(new Error('timeout'));
    await search;
    expect(service.gettingLocation()).toBe(false);
    vi.useRealTimers();
  });
});
