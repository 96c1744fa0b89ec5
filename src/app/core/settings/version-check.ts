import { computed, inject, Injectable } from '@angular/core';
import { GLOBAL_WINDOW } from '../platform/global-window';
import { AppSettingsStateService } from './app-settings-state-service';

/** Whether the platform still serves this version of the app. */
@Injectable({ providedIn: 'root' })
export class VersionCheck {
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly windowRef = inject(GLOBAL_WINDOW);

  /** The number before the first point of the version counts; a version without one is never outdated. */
  readonly isOutdated = computed(() => {
    const version = parseInt(this.windowRef.APP_VERSION, 10) || 0;
    return version > 0 && version < this.appSettings.major_app_version;
  });
}
