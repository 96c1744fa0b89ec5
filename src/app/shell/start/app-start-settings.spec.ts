/*
 * Feeds AppStartSettings with mocked answers at four points, the stored reply, the platform's
 * reply, and the style and the texts published elsewhere, then reads the outcome from the
 * settings, style and text stores. A Map plays the device's storage, so what one restore() or
 * load() keeps is there for the next call in the same test. The service looks at DEPLOYMENT when
 * it is created, so a test has to set it before it first injects AppStartSettings.
 */
import { TestBed } from '@angular/core/testing';
import { NEVER, of, throwError } from 'rxjs';
import { provideAppStores } from '../../../testing/app-stores';
import { ApiService } from '../../core/api/api-service';
import { LangService } from '../../core/api/lang-service';
import { StyleService } from '../../core/api/style-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { PlatformService } from '../../core/platform/platform-service';
import { AuthService } from '../../core/session/auth-service';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { StyleStateService } from '../../core/settings/style-state-service';
import { ReplyCache } from '../../core/storage/reply-cache';
import { StorageService } from '../../core/storage/storage-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { AppStartSettings } from './app-start-settings';

describe('AppStartSettings', () => {
  const appStart = vi.fn();
  const stored = vi.fn();
  const publishedStyle = vi.fn();
  const publishedTexts = vi.fn();
  let DEPLOYMENT: { publicApiAddress?: string };
  const settings = () => TestBed.inject(AppSettingsStateService);
  // The same number goes into the style and the settings, so both stores show which reply was
  // applied.
  const reply = (common_code_type: number) => ({
    success: true,
    app_variables: {},
    style: { appMaxWidth: common_code_type },
    app_settings: { common_code_type },
    shop_settings: {},
    integration_settings: {},
  });

  /** The app's width, and its word for a shop. */
  const shown = () => [
    TestBed.inject(StyleStateService).getStyleStateInstance().appMaxWidth,
    TestBed.inject(VariablesStateService).getVariable('shop.name'),
  ];
  // Meets both conditions for asking elsewhere: the variable is the string 'true', not a boolean,
  // and use_brandapp_variables is set. Width 1 and the name 'Кафе' differ from everything
  // published below, so they reveal when the reply itself was used.
  const replyOfBrandWithPublicApi = {
    ...reply(1),
    app_variables: { 'mobile.use-gql.styles': 'true', 'shop.name': 'Кафе' },
    app_settings: { use_brandapp_variables: true },
  };

  beforeEach(() => {
    const kept = new Map<string, string>();
    DEPLOYMENT = { publicApiAddress: 'https://public.example' };
    appStart.mockReset();
    stored.mockReset();
    vi.spyOn(console, 'error').mockReturnValue();
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: ApiService, useValue: { appStart } },
        { provide: AlertService, useValue: {} },
        { provide: AuthService, useValue: { getToken: () => 'token' } },
        { provide: GLOBAL_WINDOW, useFactory: () => ({ DEPLOYMENT }) },
        { provide: LangService, useValue: { findOne: publishedTexts } },
        { provide: PlatformService, useValue: {} },
        { provide: ReplyCache, useValue: { readForStart: stored } },
        {
          provide: StorageService,
          useValue: {
            // Comes back as JSON text, because the service parses what it reads; a key that was
            // not set gives null.
            get: async (key: string) => ({ value: kept.get(key) ?? null }),
            // The service doesn't wait for set(), but the Map is filled during the call itself, so
            // the next read finds the value.
            set: async (key: string, value: unknown) => void kept.set(key, JSON.stringify(value)),
          },
        },
        { provide: StyleService, useValue: { findOne: publishedStyle } },
      ],
    });
  });

  it('follows the stored settings with those of today', async () => {
    stored.mockResolvedValue({ response: reply(1) });
    appStart.mockResolvedValue(reply(3));
    const start = TestBed.inject(AppStartSettings);
    expect(await start.restore()).toBe(true);
    expect(settings().common_code_type).toBe(1);
    await start.load();
    expect(settings().common_code_type).toBe(3);
    expect(TestBed.inject(StyleStateService).getStyleStateInstance().appMaxWidth).toBe(3);
  });

  it.each([undefined, { response: { success: true } }])(
    'knows a device without usable settings: %j',
    async (entry) => {
      // Undefined ends restore() at its first check. The other entry has neither app_settings nor
      // shop_settings, so store() throws and restore() turns that into false.
      stored.mockResolvedValue(entry);
      expect(await TestBed.inject(AppStartSettings).restore()).toBe(false);
    },
  );

  it('begins with what the brand has published last, and asks for that of today', async () => {
    stored.mockResolvedValue({ response: replyOfBrandWithPublicApi });
    appStart.mockResolvedValue(replyOfBrandWithPublicApi);
    const start = TestBed.inject(AppStartSettings);
    const publish = (appMaxWidth: number, name: string) => {
      publishedStyle.mockReturnValue(of({ data: { value: { appMaxWidth } } }));
      publishedTexts.mockReturnValue(of({ data: { data: { shop: { name } } } }));
    };
    // Nothing is kept yet, so even restore() has to ask: 500 is shown and kept. The load() further
    // down asks again although 500 is there, and 600 replaces it.
    publish(500, 'Пекарня');
    await start.restore();
    expect(shown()).toEqual([500, 'Пекарня']);
    publish(600, 'Кондитерская');
    await start.load();
    expect(shown()).toEqual([600, 'Кондитерская']);

    // A request without an end would leave restore() hanging, so its return shows that the kept
    // values were used without waiting for an answer.
    publishedStyle.mockReturnValue(NEVER);
    publishedTexts.mockReturnValue(NEVER);
    await start.restore();
    const refused = throwError(() => new Error('No connection'));
    publishedStyle.mockReturnValue(refused);
    publishedTexts.mockReturnValue(refused);
    await start.load();
    expect(shown()).toEqual([600, 'Кондитерская']);

    // An answer without a value is not a failure: the style of the reply, width 1, takes its
    // place. The texts are still refused and stay the kept ones.
    publishedStyle.mockReturnValue(of({ data: null }));
    await start.load();
    expect(shown()).toEqual([1, 'Кондитерская']);
  });

  it('takes the texts and the style of the reply where nothing else can be asked', async () => {
    // Without an address neither condition in the reply counts, and nothing is asked elsewhere.
    DEPLOYMENT = {};
    appStart.mockResolvedValue(replyOfBrandWithPublicApi);
    await TestBed.inject(AppStartSettings).load();
    expect(shown()).toEqual([1, 'Кафе']);
  });
});
