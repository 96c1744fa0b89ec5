import { TestBed } from '@angular/core/testing';
import { InAppBrowser } from '@capgo/capacitor-inappbrowser';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { PlatformService } from '../../core/platform/platform-service';
import { FollowedBrowser } from './followed-browser';

vi.mock('@capgo/capacitor-inappbrowser', () => ({
  InAppBrowser: {
    addListener: vi.fn(async () => ({ remove: vi.fn() })),
    close: vi.fn(async () => {}),
    openWebView: vi.fn(async () => {}),
  },
}));

describe('FollowedBrowser on a phone', () => {
  const phone = vi.mocked(InAppBrowser);
  let browser: FollowedBrowser;

  beforeEach(() => {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        FollowedBrowser,
        { provide: GLOBAL_WINDOW, useValue: {} },
        { provide: PlatformService, useValue: { isNativePlatform: () => true } },
      ],
    });
    browser = TestBed.inject(FollowedBrowser);
  });

  /** All browsers that were ever opened hear it. */
  const guestIsAt = (url: string) =>
    phone.addListener.mock.calls
      .filter(([event]) => event === ('urlChangeEvent' as never))
      .forEach(([, listener]) => (listener as (event: object) => void)({ url }));

  it('tells once that the guest has arrived, however often the phone says so', async () => {
    const arrivesAt = vi.fn((address: string) => address.endsWith('/end'));
    await browser.open('https://network.example/post', { arrivesAt });
    ['/post', '/end', '/end'].forEach((path) => guestIsAt(`https://network.example${path}`));
    expect(arrivesAt).toHaveBeenCalledTimes(2);
    expect(phone.close).toHaveBeenCalledTimes(1);
  });

  it('opens once for two quick taps, and never after the guest has left', async () => {
    const login = 'https://network.example/login';
    await Promise.all([browser.open(login), browser.open(login)]);
    expect(phone.openWebView).toHaveBeenCalledTimes(1);
    const tap = browser.open(login);
    TestBed.resetTestingModule();
    await tap;
    expect(phone.openWebView).toHaveBeenCalledTimes(1);
  });

  it.each(['', 'javascript:alert(1)'])('does not open %j', async (address) => {
    vi.spyOn(console, 'error').mockImplementationOnce(() => {});
    await browser.open(address);
    expect(phone.openWebView).not.toHaveBeenCalled();
  });
});
