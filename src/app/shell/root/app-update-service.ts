import { inject, Injectable } from '@angular/core';
import type { AppUpdatePlugin } from '@capawesome/capacitor-app-update';
import { AlertService } from '../../core/dialogs/alert-service';
import { PlatformService } from '../../core/platform/platform-service';
import { VariablesStateService } from '../../core/texts/variables-state-service';

/**
 * Offers the newest version of the app in the store's own dialog, where the store has one. The phone fetches it while the
 * guest goes on. Installing it starts the app anew, so the guest says when; who declines is asked at the next start.
 */
@Injectable({ providedIn: 'root' })
export class AppUpdateService {
  private readonly alert = inject(AlertService);
  private readonly platform = inject(PlatformService);
  private readonly texts = inject(VariablesStateService);

  async inAppUpdate(): Promise<void> {
    if (!this.platform.isAndroid) return;
    try {
      const { AppUpdate, AppUpdateAvailability, FlexibleUpdateInstallStatus } =
        await import('@capawesome/capacitor-app-update');
      const { updateAvailability, flexibleUpdateAllowed, installStatus } = await AppUpdate.getAppUpdateInfo();
      if (installStatus === FlexibleUpdateInstallStatus.DOWNLOADED) return await this.install(AppUpdate);
      if (updateAvailability !== AppUpdateAvailability.UPDATE_AVAILABLE || !flexibleUpdateAllowed) return;

      await AppUpdate.addListener('onFlexibleUpdateStateChange', ({ installStatus }) => {
        if (installStatus === FlexibleUpdateInstallStatus.DOWNLOADED) void this.install(AppUpdate);
      });
      await AppUpdate.startFlexibleUpdate();
    } catch (error) {
      console.warn('The store tells nothing about updates', error);
    }
  }

  private async install(store: AppUpdatePlugin) {
    const isWanted = await this.alert.confirm({
      header: this.texts.getVariable('appUpdateInstall.header'),
      noText: this.texts.getVariable('appUpdateInstall.rejectLabel'),
      yesText: this.texts.getVariable('global.refreshLabel'),
    });
    if (isWanted) await store.completeFlexibleUpdate();
  }
}
