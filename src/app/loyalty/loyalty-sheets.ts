import type { SheetScreens } from '../core/sheets/sheet-screens';

export const loyaltySheets: SheetScreens = {};
