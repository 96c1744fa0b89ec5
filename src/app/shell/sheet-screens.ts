import { SheetScreens } from '../core/sheets/sheet-screens';

/** The screen and the height of every sheet. */
export const sheetScreens: SheetScreens = {
  OrderCodePage: {
    load: async () => (await import('../checkout/order-code/order-code-page')).OrderCodePage,
    size: 'large-height',
  },
  OrderCodeTypePage: {
    load: async () => (await import('../brand-cards/order-code-type-page')).OrderCodeTypePage,
    size: 'auto-height',
  },
  SetCountryModalComponent: {
    load: async () => (await import('./special-pages/set-country-modal-component')).SetCountryModalComponent,
    size: 'large-height',
  },
};
