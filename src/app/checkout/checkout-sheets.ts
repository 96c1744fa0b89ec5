import type { SheetScreens } from '../core/sheets/sheet-screens';

export const checkoutSheets: SheetScreens = {
  OrderCodePage: {
    load: async () => (await import('./order-code/order-code-page')).OrderCodePage,
    size: 'large-height',
  },
};
