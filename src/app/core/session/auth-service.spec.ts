/*
 * Checks who is logged in across starts, logouts and a change of organisation, and what a logout
 * leaves on the device. Each `start` builds new services over the same browser storage, which is
 * how a test restarts the app, and waits until that storage is written before a test looks into
 * it. Navigation and alerts are fakes, so a reload is only a recorded call.
 */
import { TestBed } from '@angular/core/testing';
import type { Deployment } from '../deployment/deployment';
import { AlertService } from '../dialogs/alert-service';
import { NavService } from '../navigation/nav-service';
import { ForgetService } from '../storage/forget-service';
import { StorageService } from '../storage/storage-service';
import { AuthService } from './auth-service';

describe('AuthService', () => {
  const nav = { main: vi.fn(async () => {}), openModal: vi.fn(), mainWithReload: vi.fn() };
  const alert = { error: vi.fn(async () => {}) };

  async function start(): Promise<AuthService> {
    TestBed.resetTestingModule();
    TestBed.configureTestingModule({
      providers: [
        { provide: NavService, useValue: nav },
        { provide: AlertService, useValue: alert },
      ],
    });
    const auth = TestBed.inject(AuthService);
    await auth.ready();
    await TestBed.inject(StorageService).written();
    return auth;
  }

  // Keys in the browser's storage begin with the id of the organisation, `org` here.
  const stored = (name: string) => localStorage.getItem(`org_${name}`);

  beforeEach(() => {
    localStorage.clear();
    Object.assign(window, { ORGANIZATION_ID: 'org', ORGANIZATIONS: '[{"id":"org"}]' });
    [nav.main, nav.openModal, nav.mainWithReload, alert.error].forEach((mock) => mock.mockClear());
  });

  afterEach(() => {
    vi.useRealTimers();
    // The address and the deployment outlive a test, and could turn the next start into a preview.
    history.replaceState(null, '', '/');
    delete window.DEPLOYMENT;
  });

  it('gives the device a token at its first start, and keeps it through logouts and restarts', async () => {
    const auth = await start();
    const token = auth.getToken();
    expect(token).toMatch(/^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/);
    expect(auth.isLogged()).toBe(false);

    auth.login();
    await auth.logout();
    const restarted = await start();
    expect(restarted.getToken()).toBe(token);
    expect(restarted.isLogged()).toBe(false);
  });

  it('remembers the login', async () => {
    (await start()).login();
    expect((await start()).isLogged()).toBe(true);
  });

  it('asks for a new login when the organisation changes: the other one does not know the buyer', async () => {
    const auth = await start();
    auth.login();
    await TestBed.inject(ForgetService).forgetOrganization();
    expect(auth.isLogged()).toBe(false);
    expect((await start()).isLogged()).toBe(false);
  });

  it('is in a preview whom the link names, until the tab is closed, and leaves the device its own login', async () => {
    const token = (await start()).getToken();
    window.DEPLOYMENT = { previewHosts: ['preview.example'] } as Deployment;
    history.replaceState(null, '', '/?t=preview');
    // The second start stands for a reload in the same tab.
    for (const preview of [await start(), await start()]) {
      expect([preview.getToken(), preview.isLogged()]).toEqual(['preview', true]);
    }
    expect([stored('token'), stored('isClientBuyerLogin')]).toEqual([token, 'false']);

    // Session storage ends with the tab, so emptying it stands for closing the tab.
    sessionStorage.clear();
    const restarted = await start();
    expect([restarted.getToken(), restarted.isLogged()]).toEqual([token, false]);
  });

  it('has a new token where no request could carry the stored one', async () => {
    localStorage.setItem('org_token', 'потерян');
    // The stored word has seven letters, so 36 characters prove a new token.
    expect((await start()).getToken()).toHaveLength(36);
  });

  it('restarts once, after the first reason was read, and saves nothing of the buyer until then', async () => {
    const auth = await start();
    auth.login();
    localStorage.setItem('org_cart', '{}');
    vi.useFakeTimers();
    // Both calls are made before either has finished: the second comes while the first is under
    // way, and its message isn't shown.
    await Promise.all([auth.logoutWithReload('first'), auth.logoutWithReload('second')]);
    expect(alert.error.mock.calls).toEqual([['first']]);
    // `isLoggingOut` stays on although both calls have settled, as the reload is still 500 ms
    // away.
    expect([auth.isLogged(), auth.isLoggingOut, stored('cart')]).toEqual([false, true, null]);

    vi.advanceTimersByTime(499);
    expect(nav.mainWithReload).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(nav.mainWithReload).toHaveBeenCalledOnce();
  });

  it('lets a guest go on after a logout without a restart', async () => {
    const auth = await start();
    const logout = auth.logout();
    expect(auth.isLoggingOut).toBe(true);
    await logout;
    expect(auth.isLoggingOut).toBe(false);
  });

  // Only `true` means a login. The string is truthy too, so a loose check would take it for one.
  it.each([
    [true, true],
    [undefined, false],
    ['isActionAndCloseModals', false],
  ])('offers the login; the sheet closes with %j, so the answer is %s', async (closeValue, isLogged) => {
    const auth = await start();
    nav.openModal.mockResolvedValueOnce(closeValue);
    expect(await auth.suggestLoginIfUnlogged(true)).toBe(isLogged);
    // Vitest numbers the calls of all mocks in one sequence, so this proves that `main` is called
    // before the sheet opens.
    expect(nav.main.mock.invocationCallOrder[0]).toBeLessThan(nav.openModal.mock.invocationCallOrder[0]);

    auth.login();
    // Logged in now, so the answer comes without a second sheet.
    expect(await auth.suggestLoginIfUnlogged()).toBe(true);
    expect(nav.openModal).toHaveBeenCalledOnce();
  });
});
