import { inject, InjectionToken } from '@angular/core';
import { GLOBAL_WINDOW } from '../platform/global-window';

/**
 * Begins the keys of settings and cached replies. It follows the start page and stays for the whole run, also when
 * the guest chooses another organisation: the device keeps its token that way.
 */
export const STORAGE_PREFIX = new InjectionToken<string>('Storage prefix', {
  providedIn: 'root',
  factory: () => `${inject(GLOBAL_WINDOW).ORGANIZATION_ID ?? ''}_`,
});
