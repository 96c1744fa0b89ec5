import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import { ApiService } from '../../core/api/api-service';
import { LangService } from '../../core/api/lang-service';
import { StyleService } from '../../core/api/style-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { AuthService } from '../../core/session/auth-service';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { AppStartSettings } from './app-start-settings';

describe('AppStartSettings', () => {
  const appStart = vi.fn();
  const reply = (common_code_type: number) => ({
    success: true,
    app_variables: {},
    style: {},
    app_settings: { common_code_type },
    shop_settings: {},
    integration_settings: {},
  });

  beforeEach(() => {
    appStart.mockReset();
    vi.spyOn(console, 'error').mockReturnValue();
    TestBed.configureTestingModule({
      providers: [
        provideAppStores(),
        { provide: ApiService, useValue: { appStart } },
        { provide: AlertService, useValue: {} },
        { provide: AuthService, useValue: { getToken: () => 'token' } },
        { provide: LangService, useValue: {} },
        { provide: StyleService, useValue: {} },
      ],
    });
  });

  it('starts with the stored settings and follows the server', async () => {
    let answer!: (newer: object) => void;
    appStart
      .mockResolvedValueOnce(reply(1))
      .mockReturnValueOnce(new Promise((resolve) => (answer = resolve)));
    const settings = TestBed.inject(AppSettingsStateService);
    const refreshed = new Promise((resolve) => TestBed.inject(AppStartSettings).load(resolve));
    await vi.waitFor(() => expect(settings.common_code_type).toBe(1));

    answer(reply(3));
    expect(await refreshed).toEqual({});
    expect(settings.common_code_type).toBe(3);
  });

  it('waits for the server when the stored settings are of no use', async () => {
    appStart.mockResolvedValueOnce({ success: true }).mockResolvedValueOnce(reply(3));
    await TestBed.inject(AppStartSettings).load(() => {});
    expect(TestBed.inject(AppSettingsStateService).common_code_type).toBe(3);
  });
});
