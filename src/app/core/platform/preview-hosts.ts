import { Capacitor } from '@capacitor/core';

/**
 * Whether an address that the page address names may receive the device token and personal data: only when its host
 * is on the deployment's list, and never in the phone shell.
 */
export function isPreviewAddress(address: string, windowRef: Window): boolean {
  if (Capacitor.isNativePlatform() || !URL.canParse(address)) return false;
  return windowRef.DEPLOYMENT?.previewHosts.includes(new URL(address).host) ?? false;
}
