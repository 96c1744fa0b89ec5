import { Injectable } from '@angular/core';
import { App, Network } from './phone-features';

/** What the device knows about its own connection. */
@Injectable({ providedIn: 'root' })
export class DeviceNetworkService {
  /** A device that can't tell counts as connected. */
  async isConnected(): Promise<boolean> {
    try {
      const { connected, connectionType } = await Network.getStatus();
      return connected && connectionType !== 'none';
    } catch {
      return true;
    }
  }

  /** Calls when the connection may be another one: it has changed, or the app has come back to the front. */
  onChange(callback: () => void) {
    Network.addListener('networkStatusChange', callback);
    App.addListener('appStateChange', callback);
  }
}
