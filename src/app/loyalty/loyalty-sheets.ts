/*
 * Maps the name of each loyalty sheet to its size and to a function that imports its component on
 * demand, so a sheet's code is fetched only when the function is called.
 */
import type { SheetScreens } from '../core/sheets/sheet-screens';

export const loyaltySheets = {
  ProfilePresentItemModal: {
    load: async () => (await import('./presents/profile-present-item-modal')).ProfilePresentItemModal,
    size: 'medium-height',
  },
  ProfilePresentModal: {
    load: async () => (await import('./presents/profile-present-modal')).ProfilePresentModal,
    size: 'medium-height',
  },
  ProfileStatusModal: {
    load: async () => (await import('./status/profile-status-modal')).ProfileStatusModal,
    size: 'auto-height',
  },
  ShtampsMoreModal: {
    load: async () => (await import('./stamps/shtamps-more-modal')).ShtampsMoreModal,
    size: 'auto-height',
  },
} satisfies SheetScreens;
