/*
 * Merges the sheet tables of the features with two sheets of the shell into one record keyed by
 * `ModalId`. The `Record` type makes the compiler report an id that has no entry, while two tables
 * that share a key pass unnoticed and the one spread later wins.
 */
import { authSheets } from '../auth/auth-sheets';
import { brandCardSheets } from '../brand-cards/brand-card-sheets';
import { catalogSheets } from '../catalog/catalog-sheets';
import { checkoutSheets } from '../checkout/checkout-sheets';
import { contentSheets } from '../content/content-sheets';
import type { SheetScreen } from '../core/sheets/sheet-screens';
import type { ModalId } from '../core/sheets/sheet-table';
import { loyaltySheets } from '../loyalty/loyalty-sheets';
import { placesSheets } from '../places/places-sheets';
import { profileSheets } from '../profile/profile-sheets';
import { tableSheets } from '../table-service/table-sheets';

/** The screen and the height of every sheet: each feature brings its own. */
export const sheetScreens: Record<ModalId, SheetScreen> = {
  ...authSheets,
  ...brandCardSheets,
  ...catalogSheets,
  ...checkoutSheets,
  ...contentSheets,
  ...loyaltySheets,
  ...placesSheets,
  ...profileSheets,
  ...tableSheets,
  CitiesListPage: {
    // Importing this record does not pull in the screen: its code is asked for when `load` is
    // called.
    load: async () => (await import('./cities/cities-list-page')).CitiesListPage,
    size: 'large-height',
  },
  SetCountryModalComponent: {
    load: async () => (await import('./special-pages/set-country-modal-component')).SetCountryModalComponent,
    size: 'large-height',
  },
};
