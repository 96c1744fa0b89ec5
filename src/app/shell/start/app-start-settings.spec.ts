import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { ApiService } from '../../core/api/api-service';
import { LangService } from '../../core/api/lang-service';
import { StyleService } from '../../core/api/style-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { AuthService } from '../../core/session/auth-service';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { StyleStateService } from '../../core/settings/style-state-service';
import { ReplyCache } from '../../core/storage/reply-cache';
import { AppStartSettings } from './app-start-settings';

describe('AppStartSettings', () => {
  const appStart = vi.fn();
  const stored = vi.fn();
  const settings = () => TestBed.inject(AppSettingsStateService);
  const reply = (common_code_type: number) => ({
    success: true,
    app_variables: {},
    style: { appMaxWidth: common_code_type },
    app_settings: { common_code_type },
    shop_settings: {},
    integration_settings: {},
  });

  beforeEach(() => {
    appStart.mockReset();
    stored.mockReset();
    vi.spyOn(console, 'error').mockReturnValue();
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: ApiService, useValue: { appStart } },
        { provide: AlertService, useValue: {} },
        { provide: AuthService, useValue: { getToken: () => 'token' } },
        { provide: LangService, useValue: {} },
        { provide: StyleService, useValue: {} },
        { provide: ReplyCache, useValue: { read: stored } },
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
      stored.mockResolvedValue(entry);
      expect(await TestBed.inject(AppStartSettings).restore()).toBe(false);
    },
  );
});
