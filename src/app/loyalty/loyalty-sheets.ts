import type { SheetScreens } from '../core/sheets/sheet-screens';

export const loyaltySheets: SheetScreens = {
  ShtampsMoreModal: {
    load: async () => (await import('./stamps/shtamps-more-modal')).ShtampsMoreModal,
    size: 'auto-height',
  },
};
