import { SheetScreens } from '../core/sheets/sheet-screens';

/** The screen and the height of every sheet. */
export const sheetScreens: SheetScreens = {
  SetCountryModalComponent: {
    load: async () => (await import('./special-pages/set-country-modal-component')).SetCountryModalComponent,
    size: 'large-height',
  },
};
