/*
 * Maps the names of sheets to functions that import their components on demand, most with a size
 * beside them. Opening goes by name: ContentTaps passes 'DefaultContentModalComponent' to
 * openModal, so a renamed key has to change at its callers too.
 */
import type { SheetScreens } from '../core/sheets/sheet-screens';

/**
 * The satisfies at the end checks each entry against SheetScreens but keeps the exact keys in the
 * type, which an annotation would widen.
 */
export const contentSheets = {
  ContentShowModal: {
    load: async () => (await import('./content-show/content-show-modal')).ContentShowModal,
    size: 'auto-height',
  },
  CrossModal: {
    load: async () => (await import('./web-pages/cross-modal')).CrossModal,
  },
  DefaultContentModalComponent: {
    load: async () =>
      (await import('./content-show/default-content-modal-component')).DefaultContentModalComponent,
    size: 'medium-height',
  },
  FeedbackAddModal: {
    load: async () => (await import('./feedback/feedback-add-modal')).FeedbackAddModal,
    size: 'auto-height',
  },
  MessagesListModal: {
    load: async () => (await import('./messages/messages-list-modal')).MessagesListModal,
    size: 'large-height',
  },
  SignupModal: {
    load: async () => (await import('./booking/signup-modal')).SignupModal,
    size: 'medium-height',
  },
  SignupServiceListModal: {
    load: async () => (await import('./booking/signup-service-list-modal')).SignupServiceListModal,
    size: 'auto-height',
  },
  UrlInternalModal: {
    load: async () => (await import('./web-pages/url-internal-modal')).UrlInternalModal,
    size: 'large-height',
  },
} satisfies SheetScreens;
