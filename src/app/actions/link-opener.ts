import { inject, Injectable } from '@angular/core';
import { Browser } from '@capacitor/browser';
import { NavService } from '../core/navigation/nav-service';
import { addressForPhone, openableAddress } from '../core/outside/addresses';
import { PlatformService } from '../core/platform/platform-service';

/** Opens the addresses that the platform attaches to buttons and messages. */
@Injectable({ providedIn: 'root' })
export class LinkOpener {
  private readonly nav = inject(NavService);
  private readonly platform = inject(PlatformService);

  /** On a phone in the app that handles the address, in a browser on a sheet. */
  async openInternal(address: string, title: string) {
    const url = openableAddress(address);
    if (!url) return;
    if (this.platform.isNativePlatform() && !this.isPdfLinkAndroid(url)) {
      return this.nav.externalUrl(url);
    }
    await this.nav.openModal('UrlInternalModal', { url, title });
  }

  async openExternal(address: string) {
    const url = openableAddress(address);
    const isWebPage = !!url && /^https?:/i.test(url);
    if (this.platform.isIos && isWebPage) return Browser.open({ url: addressForPhone(url) });
    return this.nav.externalUrl(address);
  }

  /** Android has no app of its own for a PDF. */
  isPdfLinkAndroid(address: string): boolean {
    return this.platform.isAndroid && address.toLowerCase().endsWith('.pdf');
  }
}
