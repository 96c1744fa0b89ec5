import type { SheetScreens } from '../core/sheets/sheet-screens';

export const checkoutSheets: SheetScreens = {
  OrderCodePage: {
    load: async () => (await import('./order-code/order-code-page')).OrderCodePage,
    size: 'large-height',
  },
  OrderParamsModal: {
    load: async () => (await import('./params/order-params-modal')).OrderParamsModal,
    size: 'auto-height',
  },
};
