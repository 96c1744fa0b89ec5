import { DOCUMENT, inject, InjectionToken } from '@angular/core';
// Declares the global `DEPLOYMENT`.
import type {} from '../deployment/deployment';

/** What the start page, and on a development machine an environment script, settle before any code of the app runs. */
interface StartPageGlobals {
  /** The organisation whose data the app shows. */
  ORGANIZATION_ID: string;
  /** JSON text of a list of `Organization`. */
  ORGANIZATIONS: string;
  /** The address with which the page was opened. */
  ORIGINAL_HREF_LOCATION: string;
  ENV: string;
  /** Dot-separated, the major version first. */
  APP_VERSION: string;
  /** Where a preview sends its marketing events. */
  ORVIK_API_URL?: string;
  /** The complete base address of the platform API, for a server on the developer's machine. It counts with … */
  API_URL?: string;
  /** … one of these two. */
  IS_FROM_LOCAL_WEB?: boolean;
  LIVERELOAD?: boolean;
  /** The page address may not choose the host of the platform API. */
  WEB_MO?: boolean;
}

declare global {
  // eslint-disable-next-line @typescript-eslint/no-empty-object-type
  interface Window extends StartPageGlobals {}
}

export const GLOBAL_WINDOW = new InjectionToken<Window>('Global window', {
  providedIn: 'root',
  factory: () => inject(DOCUMENT).defaultView as Window,
});
