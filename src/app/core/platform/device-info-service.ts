import { Injectable } from '@angular/core';
import { Device } from '@capacitor/device';

@Injectable({ providedIn: 'root' })
export class DeviceInfoService {
  /** Stays the same for this device, whoever uses it. */
  async getUniqueDeviceId(): Promise<string> {
    return (await Device.getId()).identifier;
  }
}
