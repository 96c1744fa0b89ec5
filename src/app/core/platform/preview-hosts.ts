import { inject, Injectable } from '@angular/core';
import { GLOBAL_WINDOW } from './global-window';
import { PlatformService } from './platform-service';

/** The hosts that a preview may name in the page address. Elsewhere no token and no personal data may go. */
@Injectable({ providedIn: 'root' })
export class PreviewHosts {
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private readonly platform = inject(PlatformService);

  /** The phone shell has no previews, so it accepts none. */
  accept(address: string): boolean {
    if (this.platform.isNativePlatform() || !URL.canParse(address)) return false;
    return this.windowRef.DEPLOYMENT?.previewHosts.includes(new URL(address).host) ?? false;
  }
}
