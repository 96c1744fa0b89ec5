import type { SheetScreens } from '../core/sheets/sheet-screens';

export const loyaltySheets: SheetScreens = {
  ProfileStatusModal: {
    load: async () => (await import('./status/profile-status-modal')).ProfileStatusModal,
    size: 'auto-height',
  },
  ShtampsMoreModal: {
    load: async () => (await import('./stamps/shtamps-more-modal')).ShtampsMoreModal,
    size: 'auto-height',
  },
};
