import { inject, Injectable } from '@angular/core';
import { PlatformService } from '../../core/platform/platform-service';

/** Offers the newest version of the app in the store's own dialog, where the store has one. */
@Injectable({ providedIn: 'root' })
export class AppUpdateService {
  private readonly platform = inject(PlatformService);

  async inAppUpdate(): Promise<void> {
    if (!this.platform.isAndroid) return;
    try {
      const { AppUpdate, AppUpdateAvailability } = await import('@capawesome/capacitor-app-update');
      const { updateAvailability, flexibleUpdateAllowed } = await AppUpdate.getAppUpdateInfo();
      const isOffered =
        updateAvailability === AppUpdateAvailability.UPDATE_AVAILABLE && flexibleUpdateAllowed;
      if (isOffered) await AppUpdate.startFlexibleUpdate();
    } catch (error) {
      console.warn('The store tells nothing about updates', error);
    }
  }
}
