import { InjectionToken, Type } from '@angular/core';
import type { ModalId, SheetSize } from './sheet-table';

export interface SheetScreen {
  /** Fetches the screen's code when the sheet is opened. May inject, for sheets whose screen is a matter of settings. */
  load: () => Promise<Type<unknown>>;
  /** Without a size the sheet takes the whole height. */
  size?: SheetSize;
}

export type SheetScreens = Partial<Record<ModalId, SheetScreen>>;

/** The screen of every sheet. The shell provides them, so that nothing below it imports a screen. */
export const SHEET_SCREENS = new InjectionToken<SheetScreens>('Sheet screens', {
  providedIn: 'root',
  factory: () => ({}),
});
