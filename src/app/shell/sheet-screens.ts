import { SheetScreens } from '../core/sheets/sheet-screens';

/** The screen and the height of every sheet. */
export const sheetScreens: SheetScreens = {};
