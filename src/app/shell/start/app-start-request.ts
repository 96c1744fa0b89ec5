/*
 * Turns the token, the app's version and the facts about the device into the record sent at the
 * start, without looking anything up. `is_support_command_alive` is false for exactly 'ios' and
 * true for every other platform string.
 */
import type { AppStartRequest } from '../../core/records/start';

interface Device {
  platform: string;
  version: string;
  width: number;
  height: number;
  browserName: string;
  browserVersion: string;
}

/** What the platform is told before it gives the settings. */
export const appStartRequest = (token: string, appVersion: string, device: Device): AppStartRequest => ({
  token,
  os_platform: device.platform,
  os_version: device.version,
  app_version: appVersion,
  width: device.width,
  height: device.height,
  browser_name: device.browserName,
  browser_version: device.browserVersion,
  is_support_command_alive: device.platform !== 'ios',
});
