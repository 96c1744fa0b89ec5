/*
 * Maps sheet names, such as the 'PurchaseShowModal' given to openModal, to their components, whose
 * code is imported only when `load` is called.
 */
import type { SheetScreens } from '../core/sheets/sheet-screens';

export const profileSheets = {
  ProfileBonusModalComponent: {
    load: async () => (await import('./bonuses/profile-bonus-modal-component')).ProfileBonusModalComponent,
    size: 'auto-height',
  },
  PurchaseShowModal: {
    load: async () => (await import('./purchases/purchase-show-modal')).PurchaseShowModal,
    size: 'auto-height',
  },
} satisfies SheetScreens;
