import type { SheetScreens } from '../core/sheets/sheet-screens';

export const catalogSheets: SheetScreens = {};
