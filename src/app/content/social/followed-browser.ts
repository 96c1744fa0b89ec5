import { DestroyRef, inject, Injectable } from '@angular/core';
import { openableAddress } from '../../core/outside/addresses';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import { PlatformService } from '../../core/platform/platform-service';
import { NewestWins } from '../../core/requests/guards';
import { UnderWay } from '../../core/requests/under-way';

/** How often a window of a browser is asked where it is. */
const pause = 300;

interface Following {
  /** Hears each address at which the guest arrives; true closes the browser, and then it hears no more. */
  arrivesAt?: (address: string) => boolean;
  /** Runs in every page of the network, when it is there. */
  script?: string;
}

/**
 * Shows pages of a social network beside the app and follows the guest there. On a phone it sees every address; a
 * browser tells only those of the app's own site, to which the network leads back.
 */
@Injectable()
export class FollowedBrowser {
  private readonly platform = inject(PlatformService);
  private readonly underWay = inject(UnderWay);
  private readonly windowRef = inject(GLOBAL_WINDOW);
  private readonly openings = new NewestWins();
  private closeOpen: () => unknown = () => {};

  constructor() {
    inject(DestroyRef).onDestroy(() => this.close());
  }

  /** Closes the one that is open. To be called at once after a tap, or browsers refuse the window. */
  async open(address: string, following: Following = {}): Promise<void> {
    this.close();
    const url = openableAddress(address);
    if (!url) {
      console.error('Not an address of a network:', address);
      return;
    }
    const isOpen = this.openings.start();
    if (this.platform.isNativePlatform()) {
      await this.underWay.until(this.openInApp(url, following, isOpen));
    } else this.openWindow(url, following);
  }

  close() {
    this.openings.start();
    this.closeOpen();
    this.closeOpen = () => {};
  }

  /** The phone announces an address more than once, and goes on while the browser closes. */
  private async openInApp(url: string, { arrivesAt, script }: Following, isOpen: () => boolean) {
    const { InAppBrowser } = await import('@capgo/capacitor-inappbrowser');
    if (!isOpen()) return;
    const listeners = [
      InAppBrowser.addListener('urlChangeEvent', ({ url }) => {
        if (isOpen() && arrivesAt?.(url)) this.close();
      }),
      InAppBrowser.addListener('browserPageLoaded', () => {
        if (isOpen() && script) void InAppBrowser.executeScript({ code: script });
      }),
    ];
    this.closeOpen = () => {
      listeners.forEach((listener) => void listener.then((handle) => handle.remove()));
      void InAppBrowser.close().catch(() => {});
    };
    try {
      await InAppBrowser.openWebView({ url });
    } catch (error) {
      console.error('A page of a network could not be opened', error);
      if (isOpen()) this.close();
    }
  }

  private openWindow(url: string, { arrivesAt }: Following) {
    const opened = this.windowRef.open(url, '_blank');
    if (!opened) return;
    // The network's pages must not lead the app elsewhere.
    opened.opener = null;
    let last = '';
    const timer = setInterval(() => {
      if (opened.closed) return clearInterval(timer);
      const address = addressOf(opened);
      if (address === last) return;
      last = address;
      if (arrivesAt?.(address)) this.close();
    }, pause);
    this.closeOpen = () => {
      clearInterval(timer);
      opened.close();
    };
  }
}

/** Nothing while the window shows a page of others. */
function addressOf(opened: Window): string {
  try {
    return opened.location.href;
  } catch {
    return '';
  }
}
