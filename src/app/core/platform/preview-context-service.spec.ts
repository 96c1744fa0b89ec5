import { TestBed } from '@angular/core/testing';
import type { Deployment } from '../deployment/deployment';
import { StorageService } from '../storage/storage-service';
import { PreviewContextService } from './preview-context-service';

describe('PreviewContextService', () => {
  const prefix = 'mobile_zirk_';

  async function open(address: string) {
    history.replaceState(null, '', address);
    return reload();
  }

  async function reload() {
    TestBed.resetTestingModule();
    const service = TestBed.inject(PreviewContextService);
    await service.doInit();
    return service;
  }

  beforeEach(() => {
    localStorage.clear();
    Object.assign(window, {
      ORGANIZATION_ID: 'own',
      ORGANIZATIONS: '[{"id":"own"}]',
      APP_VERSION: '2.1.0',
      ENV: 'prod',
    });
    window.DEPLOYMENT = { previewHosts: ['preview.example'] } as Deployment;
  });

  afterEach(() => {
    history.replaceState(null, '', '/');
    delete window.DEPLOYMENT;
    delete window.ORVIK_API_URL;
  });

  it('takes the token out of the address, and finds it again after a reload', async () => {
    const service = await open('/?x=1&t=secret#/main');
    expect(service.envParams.t).toBe('secret');
    expect(location.href).toMatch(/\/#\/main$/);
    expect(window.ORIGINAL_HREF_LOCATION).toBe(location.href);
    expect((await reload()).envParams.t).toBe('secret');
  });

  it.each([
    ['a query without a token ends the preview', '/?x=1', undefined],
    ['an address without a query goes on with it', '/', 'secret'],
  ])('%s', async (_, address, token) => {
    await open('/?t=secret');
    expect((await open(address)).envParams.t).toBe(token);
  });

  it('forgets the token for good at a logout', async () => {
    await (await open('/?t=secret')).removeToken();
    expect((await reload()).envParams.t).toBeUndefined();
  });

  it('lets the address choose the organisation only when the start page names none', async () => {
    await open('/?o=other');
    expect(window.ORGANIZATION_ID).toBe('own');
    expect(localStorage.getItem(`${prefix}o`)).toBeNull();

    window.ORGANIZATIONS = '[]';
    await open('/?o=other');
    expect(window.ORGANIZATION_ID).toBe('other');
    expect(JSON.parse(window.ORGANIZATIONS)).toEqual([{ id: 'other', name: 'Россия', countryCode: 'RU' }]);
  });

  it.each([
    ['https://preview.example/events', 'https://preview.example/events'],
    ['https://elsewhere.example/events', undefined],
    ['https://preview.example@elsewhere.example/', undefined],
  ])('sends marketing events to %s only if the deployment knows the host', async (address, accepted) => {
    await open(`/?orvik_api_url=${encodeURIComponent(address)}`);
    expect(window.ORVIK_API_URL).toBe(accepted);
  });

  it('goes on with the address when the device store is broken', async () => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    history.replaceState(null, '', '/?t=secret');
    const refuse = () => Promise.reject(new Error('broken'));
    TestBed.configureTestingModule({
      providers: [{ provide: StorageService, useValue: { get: refuse, set: refuse } }],
    });
    const service = TestBed.inject(PreviewContextService);
    await service.ready();
    expect(service.envParams.t).toBe('secret');
  });
});
