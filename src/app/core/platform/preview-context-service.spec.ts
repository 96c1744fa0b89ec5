/*
 * Opens links one after another in the same tab and checks what a preview keeps, drops or writes
 * to the page's globals. `open` puts an address in place, and `reload` builds the services anew,
 * so state passes from one start to the next only through the address, the globals and the
 * browser's storage. Globals have to be set before either call, since services read them while
 * they are built.
 */
import { TestBed } from '@angular/core/testing';
import type { Deployment } from '../deployment/deployment';
import { StorageService } from '../storage/storage-service';
import { PreviewContextService } from './preview-context-service';

describe('PreviewContextService', () => {
  // What `h=preview.example/api` becomes without a `p`: the deployment's `https` in front, a slash
  // behind.
  const stage = 'https://preview.example/api/';

  function open(address: string) {
    history.replaceState(null, '', address);
    return reload();
  }

  function reload() {
    TestBed.resetTestingModule();
    const preview = TestBed.inject(PreviewContextService);
    preview.completeGlobals();
    return preview;
  }

  beforeEach(() => {
    localStorage.clear();
    Object.assign(window, {
      ORGANIZATION_ID: 'own',
      ORGANIZATIONS: '[{"id":"own"}]',
      APP_VERSION: '2.1.0',
      ENV: 'prod',
    });
    window.DEPLOYMENT = { apiProtocol: 'https', previewHosts: ['preview.example'] } as Deployment;
  });

  afterEach(() => {
    history.replaceState(null, '', '/');
    delete window.DEPLOYMENT;
    // The service sets this global but doesn't unset it: an accepted address would still stand
    // there in the next row.
    delete window.ORVIK_API_URL;
  });

  it('takes the token, and only that, out of the address', () => {
    expect(open('/?x=1&t=secret&qr-url-desk=7#/main').token).toBe('secret');
    expect(location.href).toMatch(/\/\?x=1&qr-url-desk=7#\/main$/);
    expect(window.ORIGINAL_HREF_LOCATION).toBe(location.href);
  });

  it.each([
    ['the platform of the link stays with its token', '/?t=a&h=preview.example/api', '/', true, stage],
    [
      'also when the address still names it',
      '/?t=a&h=preview.example/api',
      '/?h=preview.example/api',
      true,
      stage,
    ],
    ['another token belongs to its own platform', '/?t=a&h=preview.example/api', '/?t=b', true, undefined],
    ['another platform gets no token of the first one', '/?t=a', '/?h=preview.example/api', true, stage],
    ['a platform that nobody knows ends the preview', '/?t=a', '/?h=elsewhere.example', false, undefined],
    ['a token that no request can carry is none', '/', '/?t=%D1%82%0A', false, undefined],
  ])('%s', async (_, first, second, isOn, apiUrl) => {
    open(first);
    await TestBed.inject(StorageService).set('cart', 'of the first');
    const preview = open(second);
    expect([preview.isOn, preview.apiUrl]).toEqual([isOn, apiUrl]);
    // The cart comes back only within the same preview. A token in the second link begins another,
    // and so does the platform in the fourth row, which the first link lacked; both empty the
    // tab's store.
    const isSameGuest = isOn && !/[?&]t=/.test(second) && first.includes('h=');
    expect((await TestBed.inject(StorageService).get('cart')).value).toBe(
      isSameGuest ? 'of the first' : null,
    );
  });

  it('lends nobody’s login where the deployment has no previews', () => {
    window.DEPLOYMENT!.previewHosts = [];
    // The token is refused, yet `hideToken` still takes it out of the address, hence the empty
    // query.
    const { isOn, token } = open('/?t=secret');
    expect([isOn, token, location.search]).toEqual([false, undefined, '']);
  });

  it('leaves nothing on the device, and the device’s own data out of the preview', async () => {
    localStorage.setItem('own_cart', 'own');
    open('/?t=secret');
    const storage = TestBed.inject(StorageService);
    expect((await storage.get('own_cart')).value).toBeNull();
    await storage.set('own_cart', 'lent');
    expect({ ...localStorage }).toEqual({ own_cart: 'own' });
    // The address has lost its token by now; the `wasOn` saved in the tab keeps the preview on.
    reload();
    expect((await TestBed.inject(StorageService).get('own_cart')).value).toBe('lent');
  });

  it('lets the address choose the organisation only when the start page names none', () => {
    open('/?o=other');
    expect(window.ORGANIZATION_ID).toBe('own');

    // A list no longer than `[]` names nobody, so the address decides although `ORGANIZATION_ID`
    // is still set.
    window.ORGANIZATIONS = '[]';
    open('/?o=other');
    expect(window.ORGANIZATION_ID).toBe('other');
    expect(JSON.parse(window.ORGANIZATIONS)).toEqual([{ id: 'other', name: 'Россия', countryCode: 'RU' }]);
  });

  // What stands before an `@` is user information: the third address has the host
  // `elsewhere.example`, and `accept` compares hosts, not beginnings.
  it.each([
    ['https://preview.example/events', 'https://preview.example/events'],
    ['https://elsewhere.example/events', undefined],
    ['https://preview.example@elsewhere.example/', undefined],
  ])('sends marketing events to %s only if the deployment knows the host', (address, accepted) => {
    open(`/?orvik_api_url=${encodeURIComponent(address)}`);
    expect(window.ORVIK_API_URL).toBe(accepted);
  });
});
