import { inject, Injectable } from '@angular/core';
import { Browser } from '@capacitor/browser';
import { NavService } from '../core/navigation/nav-service';
import { isOpenable } from '../core/outside/addresses';
import { PlatformService } from '../core/platform/platform-service';

/** Opens the addresses that the platform attaches to buttons and messages. */
@Injectable({ providedIn: 'root' })
export class LinkOpener {
  private readonly nav = inject(NavService);
  private readonly platform = inject(PlatformService);

  /** On a phone in the app that handles the address, in a browser on a sheet. */
  async openInternal(address: string, title: string) {
    if (this.platform.isNativePlatform() && !this.isPdfLinkAndroid(address)) {
      return this.nav.externalUrl(encoded(address));
    }
    if (address && isOpenable(address)) await this.nav.openModal('UrlInternalModal', { url: address, title });
  }

  async openExternal(address: string) {
    const isWebPage = /^https?:/i.test(address);
    if (this.platform.isIos && isWebPage) return Browser.open({ url: address });
    return this.nav.externalUrl(address);
  }

  /** Android has no app of its own for a PDF. */
  isPdfLinkAndroid(address: string): boolean {
    return this.platform.isAndroid && address.toLowerCase().endsWith('.pdf');
  }
}

/** Phones open only addresses whose letters outside the Latin alphabet are written in percent signs. */
const encoded = (address: string) => (URL.canParse(address) ? new URL(address).href : address);
