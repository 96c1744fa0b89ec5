import { TestBed } from '@angular/core/testing';
import { provideAppStores } from '../../../testing/app-stores';
import type { AppSettings } from '../records/start';
import { AppSettingsStateService } from './app-settings-state-service';

/** Numbers as texts, and fields that are there without a value. */
const odd = (settings: object) => settings as AppSettings;

describe('AppSettingsStateService', () => {
  it.each<{ data: AppSettings; gives: Partial<AppSettingsStateService> }>([
    { data: {}, gives: { cache_ttl: 3600, mainPageTypeDefault: false, isMonoShowCase: false } },
    { data: { cache_ttl: 0 }, gives: { cache_ttl: 3600 } },
    { data: { cache_ttl: 600 }, gives: { cache_ttl: 600 } },
    { data: { form_children_default_display: true }, gives: { form_children_enabled: true } },
    { data: { app_store_id: '42' }, gives: { apple_store_id: '42' } },
    { data: { main_page_type: 2, menu_view: 2 }, gives: { mainPageTypeCatalog: true, productView: 'row' } },
    {
      data: odd({ main_page_type: '2', common_code_type: '3' }),
      gives: { mainPageTypeCatalog: true, common_code_type: 3 },
    },
    {
      data: odd({ cache_ttl: null, menu_view: 'wide', google_play_id: '42' }),
      gives: { cache_ttl: 3600, google_play_id: '42' },
    },
  ])('reads $data as $gives', async ({ data, gives }) => {
    TestBed.configureTestingModule({ providers: [provideAppStores()] });
    const settings = TestBed.inject(AppSettingsStateService);
    expect(settings.cache_ttl).toBe(0);
    await settings.setData(data);
    expect(settings).toMatchObject(gives);
  });
});
