import { SheetScreens } from '../core/sheets/sheet-screens';

const tablePopUp = {
  load: async () => (await import('../table-service/pop-ups/table-pop-up')).TablePopUp,
  size: 'pop-up',
} as const;

/** The screen and the height of every sheet. */
export const sheetScreens: SheetScreens = {
  AddChildrenModalComponent: {
    load: async () =>
      (await import('../auth/registration/add-children-modal-component')).AddChildrenModalComponent,
    size: 'auto-height',
  },
  AgreementPage: {
    load: async () => (await import('../auth/login/agreement-page')).AgreementPage,
    size: 'large-height',
  },
  CallWaiter: {
    load: async () =>
      (await import('../table-service/pop-ups/call-waiter-popover-component')).CallWaiterPopoverComponent,
    size: 'pop-up',
  },
  CitiesListPage: {
    load: async () => (await import('./cities/cities-list-page')).CitiesListPage,
    size: 'large-height',
  },
  ContentShowModal: {
    load: async () => (await import('../content/content-show/content-show-modal')).ContentShowModal,
    size: 'auto-height',
  },
  DefaultContentModalComponent: {
    load: async () =>
      (await import('../content/content-show/default-content-modal-component')).DefaultContentModalComponent,
    size: 'medium-height',
  },
  LoginConfirmPage: {
    load: async () => (await import('../auth/login/login-confirm-page')).LoginConfirmPage,
    size: 'large-height',
  },
  LoginPage: {
    load: async () => (await import('../auth/login/login-page')).LoginPage,
    size: 'large-height',
  },
  MessagesListModal: {
    load: async () => (await import('../content/messages/messages-list-modal')).MessagesListModal,
    size: 'large-height',
  },
  OrderCodePage: {
    load: async () => (await import('../checkout/order-code/order-code-page')).OrderCodePage,
    size: 'large-height',
  },
  OrderCodeTypePage: {
    load: async () => (await import('../brand-cards/order-code-type-page')).OrderCodeTypePage,
    size: 'auto-height',
  },
  PrepaymentListModalComponent: {
    load: async () =>
      (await import('../table-service/prepayment-list-modal-component')).PrepaymentListModalComponent,
    size: 'auto-height',
  },
  RegDeskAcceptedOrder: tablePopUp,
  RegDeskAddToCart: tablePopUp,
  RegDeskClearCart: tablePopUp,
  RegDeskExitImpossible: tablePopUp,
  RegDeskExitSubmit: tablePopUp,
  RegDeskPreorder: tablePopUp,
  RegDeskSubmitCart: tablePopUp,
  RegDeskTimeError: tablePopUp,
  RegDeskTimeWarning: tablePopUp,
  RegDeskUnavailableDesk: tablePopUp,
  RegistrationDeskModalComponent: {
    load: async () =>
      (await import('../table-service/registration-desk-modal-component')).RegistrationDeskModalComponent,
    size: 'large-height',
  },
  RegistrationPage: {
    load: async () => (await import('../auth/registration/registration-page')).RegistrationPage,
    size: 'large-height',
  },
  SetCountryModalComponent: {
    load: async () => (await import('./special-pages/set-country-modal-component')).SetCountryModalComponent,
    size: 'large-height',
  },
  WaiterComing: tablePopUp,
};
