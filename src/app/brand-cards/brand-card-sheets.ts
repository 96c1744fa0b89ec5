/*
 * Describes the code type sheet, whose page is imported only when load is called.
 */
import type { SheetScreens } from '../core/sheets/sheet-screens';

export const brandCardSheets = {
  OrderCodeTypePage: {
    load: async () => (await import('./order-code-type-page')).OrderCodeTypePage,
    size: 'auto-height',
  },
} satisfies SheetScreens;
