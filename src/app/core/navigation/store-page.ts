import { inject, Injectable } from '@angular/core';
import { PlatformService } from '../platform/platform-service';
import { AppSettingsStateService } from '../settings/app-settings-state-service';

/** The app's own page in the store of this phone. */
@Injectable({ providedIn: 'root' })
export class StorePage {
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly platform = inject(PlatformService);

  /** Nothing while the platform hasn't named the app. */
  get address(): string | undefined {
    const { apple_store_id: appleId, google_play_id: googleId } = this.appSettings;
    if (this.platform.isIos)
      return appleId && `https://apps.apple.com/ru/app/id${encodeURIComponent(appleId)}`;
    return (
      googleId && `https://play.google.com/store/apps/details?id=${encodeURIComponent(googleId)}&hl=ru&gl=US`
    );
  }
}
