import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { NavService } from '../navigation/nav-service';
import { PlatformService } from '../platform/platform-service';
import { LoadingStatus } from './app-state';
import { AppStateService } from './app-state-service';

const russia = { id: 'ru', name: 'Россия', countryCode: 'RU' };
const belarus = { id: 'by', name: 'Беларусь', countryCode: 'BY' };

describe('AppStateService', () => {
  const nav = { setCountry: vi.fn(), navigateRoot: vi.fn() };

  function start(offered: object[], storedId?: string, isAndroid = false) {
    localStorage.clear();
    if (storedId) localStorage.setItem('AppState', JSON.stringify({ organizationId: storedId }));
    window.ORGANIZATIONS = JSON.stringify(offered);
    window.ORGANIZATION_ID = 'start page';
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: NavService, useValue: nav },
        { provide: PlatformService, useValue: { isAndroid } },
      ],
    });
    return TestBed.inject(AppStateService);
  }

  function statusOf(service: AppStateService) {
    let current: LoadingStatus | undefined;
    service.loadingStatus().subscribe((status) => (current = status));
    return current;
  }

  beforeEach(() => vi.clearAllMocks());

  it.each([
    { case: 'the only one', offered: [russia], stored: undefined, chosen: 'ru', global: 'start page' },
    { case: 'the stored one', offered: [russia, belarus], stored: 'by', chosen: 'by', global: 'by' },
    { case: 'the only one left', offered: [russia], stored: 'kz', chosen: 'ru', global: 'start page' },
    {
      case: 'none of several',
      offered: [russia, belarus],
      stored: undefined,
      chosen: '',
      global: 'start page',
    },
    {
      case: 'none, as the old one is gone',
      offered: [russia, belarus],
      stored: 'kz',
      chosen: '',
      global: 'start page',
    },
    { case: 'none, as there is none', offered: [], stored: undefined, chosen: '', global: 'start page' },
  ])('starts with $case', async ({ offered, stored, chosen, global }) => {
    const service = start(offered, stored);
    await service.init();
    await service.init();

    expect(service.getOrganizationId()).toBe(chosen);
    expect(window.ORGANIZATION_ID).toBe(global);
    expect(statusOf(service)).toBe(chosen ? LoadingStatus.ReadyToLoad : LoadingStatus.NotReady);
    expect(nav.setCountry).toHaveBeenCalledTimes(chosen ? 0 : 1);
  });

  it('leaves it to the stub page of Android to begin the loading', async () => {
    const service = start([russia], 'ru', true);
    await service.init();
    expect(nav.navigateRoot).toHaveBeenCalledWith('/stub', { animated: false });
    expect(statusOf(service)).toBe(LoadingStatus.NotReady);
  });

  it('keeps the stored choice when something happens before it is read back', async () => {
    const service = start([russia, belarus], 'by');
    service.setLoadingState();
    await service.init();
    expect(service.getOrganizationId()).toBe('by');
  });

  it('has a new choice on the device before the app is restarted', async () => {
    const service = start([russia, belarus]);
    await service.init();
    await service.setOrganizationId('by');
    expect(JSON.parse(localStorage.getItem('AppState')!).organizationId).toBe('by');
  });

  it('starts without the settings and the cart of an organisation that is no longer offered', async () => {
    const service = start([russia, belarus], 'kz');
    Object.assign(localStorage, { 'start page_app-start_{}': '{}', 'start page_cart': '{"count":1}' });
    await service.init();
    expect(Object.keys(localStorage)).toEqual(['AppState']);
  });

  it('fails when the start page names no organisations', async () => {
    const service = start([]);
    window.ORGANIZATIONS = 'none';
    await expect(service.init()).rejects.toThrow();
  });
});
