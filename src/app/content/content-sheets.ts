import type { SheetScreens } from '../core/sheets/sheet-screens';

export const contentSheets: SheetScreens = {
  ContentShowModal: {
    load: async () => (await import('./content-show/content-show-modal')).ContentShowModal,
    size: 'auto-height',
  },
  DefaultContentModalComponent: {
    load: async () =>
      (await import('./content-show/default-content-modal-component')).DefaultContentModalComponent,
    size: 'medium-height',
  },
  MessagesListModal: {
    load: async () => (await import('./messages/messages-list-modal')).MessagesListModal,
    size: 'large-height',
  },
};
