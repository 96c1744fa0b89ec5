import { inject, Injectable } from '@angular/core';
import { GLOBAL_WINDOW } from './global-window';
import { PlatformService } from './platform-service';

/** The hosts that a preview may name in the page address. Elsewhere no token and no personal data may go. */
@Injectable({ providedIn: 'root' })
export class PreviewHosts {
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private readonly platform = inject(PlatformService);
  private readonly hosts = this.windowRef.DEPLOYMENT?.previewHosts ?? [];

  /** A deployment that names no hosts has no previews, and neither has the phone shell. */
  areThere(): boolean {
    return this.hosts.length > 0 && !this.platform.isNativePlatform();
  }

  accept(address: string): boolean {
    return this.areThere() && URL.canParse(address) && this.hosts.includes(new URL(address).host);
  }
}
