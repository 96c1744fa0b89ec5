import type { SheetScreens } from '../core/sheets/sheet-screens';

export const profileSheets: SheetScreens = {
  PurchaseShowModal: {
    load: async () => (await import('./purchases/purchase-show-modal')).PurchaseShowModal,
    size: 'auto-height',
  },
};
