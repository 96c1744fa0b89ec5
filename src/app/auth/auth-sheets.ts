/*
 * Maps the names of the login and registration sheets to the component and height of each. A
 * component is imported only when its load is called, which keeps it out of the code that reads
 * this map.
 */
import type { SheetScreens } from '../core/sheets/sheet-screens';

/**
 * satisfies checks the entries but keeps their exact keys in the type.
 */
export const authSheets = {
  AddChildrenModalComponent: {
    load: async () => (await import('./registration/add-children-modal-component')).AddChildrenModalComponent,
    size: 'auto-height',
  },
  AgreementPage: {
    load: async () => (await import('./login/agreement-page')).AgreementPage,
    size: 'large-height',
  },
  LoginConfirmPage: {
    load: async () => (await import('./login/login-confirm-page')).LoginConfirmPage,
    size: 'large-height',
  },
  LoginPage: {
    load: async () => (await import('./login/login-page')).LoginPage,
    size: 'large-height',
  },
  RegistrationPage: {
    load: async () => (await import('./registration/registration-page')).RegistrationPage,
    size: 'large-height',
  },
} satisfies SheetScreens;
