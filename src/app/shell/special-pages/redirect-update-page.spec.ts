/*
 * Checks where the button of the update page leads, with one run per row: the platform, the two
 * store ids and the expected address. An undefined address means that the tap must trigger no
 * action.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideAppStores } from '../../../testing/app-stores';
import { PlatformService } from '../../core/platform/platform-service';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { RedirectUpdatePage } from './redirect-update-page';

describe('RedirectUpdatePage', () => {
  // In the last two rows the id of the own platform is empty while the other one is filled, so
  // falling back to the wrong store would fail.
  it.each([
    [true, '123', 'my.app', 'https://apps.apple.com/ru/app/id123'],
    [false, '123', 'my.app', 'https://play.google.com/store/apps/details?id=my.app&hl=ru&gl=US'],
    [true, '', 'my.app', undefined],
    [false, '123', '', undefined],
  ])(
    'leads to the store (iOS %s, ids %j and %j): %s',
    async (isIos, apple_store_id, google_play_id, address) => {
      const doAction = vi.fn();
      // Version 2 against the `major_app_version` of 3 makes the app outdated; otherwise the page
      // would have no button to click.
      window.APP_VERSION = '2.1.0';
      TestBed.configureTestingModule({
        providers: [
          provideAppStores(),
          provideIonicAngular(),
          { provide: PlatformService, useValue: { isIos } },
          {
            provide: AppSettingsStateService,
            useValue: { apple_store_id, google_play_id, major_app_version: 3 },
          },
          { provide: NavigationActionService, useValue: { doAction } },
        ],
      });
      const fixture = TestBed.createComponent(RedirectUpdatePage);
      await fixture.whenStable();

      fixture.nativeElement.querySelector('button[appButton]').click();
      expect(doAction.mock.calls).toEqual(
        address ? [[{ action: 'url_external', action_param: address }]] : [],
      );
    },
  );
});
