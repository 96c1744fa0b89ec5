/*
 * Maps the names of sheets to a loader and a size. Each loader imports its component only when
 * called, so listing a sheet here doesn't pull in its code.
 */
import type { SheetScreens } from '../core/sheets/sheet-screens';

/**
 * Shared by all the names that show the same pop-up. Without "as const" the size would widen to
 * string before the check against SheetScreens sees it.
 */
const tablePopUp = {
  load: async () => (await import('./pop-ups/table-pop-up')).TablePopUp,
  size: 'pop-up',
} as const;

export const tableSheets = {
  CallWaiter: {
    load: async () => (await import('./pop-ups/call-waiter-popover-component')).CallWaiterPopoverComponent,
    size: 'pop-up',
  },
  PrepaymentListModalComponent: {
    load: async () => (await import('./prepayment-list-modal-component')).PrepaymentListModalComponent,
    size: 'auto-height',
  },
  RegDeskAcceptedOrder: tablePopUp,
  RegDeskAddToCart: tablePopUp,
  RegDeskClearCart: tablePopUp,
  RegDeskClosed: tablePopUp,
  RegDeskExitImpossible: tablePopUp,
  RegDeskExitSubmit: tablePopUp,
  RegDeskPreorder: tablePopUp,
  RegDeskSitDown: tablePopUp,
  RegDeskSubmitCart: tablePopUp,
  RegDeskTimeError: tablePopUp,
  RegDeskTimeWarning: tablePopUp,
  RegDeskUnavailableDesk: tablePopUp,
  RegistrationDeskModalComponent: {
    load: async () => (await import('./registration-desk-modal-component')).RegistrationDeskModalComponent,
    size: 'large-height',
  },
  WaiterComing: tablePopUp,
} satisfies SheetScreens;
