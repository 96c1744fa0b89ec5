import { TestBed } from '@angular/core/testing';
import { AlertService } from '../dialogs/alert-service';
import { ScriptLoader } from '../outside/script-loader';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { StorageService } from '../storage/storage-service';
import { VkIdService } from './vk-id-service';

const state = { success: true, app_id: 1, state: 'ours', code_challenge: 'riddle' };

/** The app, opened at an address, on a device that keeps what it is given. */
function openAt(address: string, stored = new Map<string, string>()) {
  const login = vi.fn();
  const windowRef = {
    location: new URL(address),
    history: {
      state: null,
      replaceState: vi.fn((_: unknown, __: string, next: URL) => (windowRef.location = next)),
    },
    ORIGINAL_HREF_LOCATION: address,
    VKIDSDK: {
      Config: { init: vi.fn() },
      Auth: { login },
      OneTap: class {
        render = vi.fn();
      },
    },
  };
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({
    providers: [
      { provide: GLOBAL_WINDOW, useValue: windowRef },
      { provide: AlertService, useValue: {} },
      { provide: ScriptLoader, useValue: { load: async () => {} } },
      {
        provide: StorageService,
        useValue: {
          get: async (key: string) => ({ value: stored.get(key) ?? null }),
          set: async (key: string, value: object) => void stored.set(key, JSON.stringify(value)),
          remove: async (key: string) => void stored.delete(key),
        },
      },
    ],
  });
  return { service: TestBed.inject(VkIdService), windowRef, login, stored };
}

describe('VkIdService', () => {
  const back = 'https://cafe.example/app/?code=c&state=ours&device_id=d&type=code_v2&qr-url-desk=7#/main';

  it('takes a reply out of the page address, and accepts it once', async () => {
    const { service, stored, windowRef } = openAt('https://cafe.example/app/');
    await service.initSdk(state, document.createElement('div'));
    const redirectUrl = 'https://cafe.example/app/';
    const asked = { app: 1, state: 'ours', codeChallenge: 'riddle', redirectUrl };
    expect(windowRef.VKIDSDK.Config.init).toHaveBeenCalledExactlyOnceWith(asked);

    const returned = openAt(back, stored);
    expect(returned.windowRef.location.href).toBe('https://cafe.example/app/?qr-url-desk=7#/main');
    expect(returned.windowRef.ORIGINAL_HREF_LOCATION).not.toContain('code');
    await returned.service.checkSearchParams();
    expect(returned.service.getPayload()).toEqual({
      code: 'c',
      state: 'ours',
      device_id: 'd',
      type: 'code_v2',
      redirectURI: 'https://cafe.example/app/',
    });

    vi.spyOn(console, 'warn').mockImplementationOnce(() => {});
    const again = openAt(back, stored);
    await again.service.checkSearchParams();
    expect(again.service.getPayload()).toBeUndefined();
  });

  it('refuses the reply to another login, although this device has begun one', async () => {
    const { service, stored } = openAt('https://cafe.example/app/');
    await service.initSdk(state, document.createElement('div'));

    vi.spyOn(console, 'warn').mockImplementationOnce(() => {});
    const returned = openAt(back.replace('state=ours', 'state=theirs'), stored);
    await returned.service.checkSearchParams();
    expect(returned.service.getPayload()).toBeUndefined();
  });

  it('tells a guest who gives up from a login that fails', async () => {
    const { service, login } = openAt('https://cafe.example/');
    login.mockRejectedValueOnce({ code: 102 });
    await expect(service.auth(state)).resolves.toBeUndefined();
    login.mockRejectedValueOnce({ code: 103 });
    await expect(service.auth(state)).rejects.toEqual({ code: 103 });
    login.mockResolvedValueOnce({ code: 'c', state: 'ours', device_id: 'd' });
    const payload = { code: 'c', state: 'ours', device_id: 'd', type: 'code_v2' };
    await expect(service.auth(state)).resolves.toEqual({ ...payload, redirectURI: 'https://cafe.example/' });
    login.mockResolvedValueOnce({ code: 'c', state: 'theirs', device_id: 'd' });
    await expect(service.auth(state)).rejects.toThrow();
  });
});
