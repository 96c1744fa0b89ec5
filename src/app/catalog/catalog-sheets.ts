/*
 * Ties each sheet name of the catalogue to a function that imports its component and to a size.
 * The imports stand inside the load functions, so a sheet's code is fetched when load is called,
 * not with this table.
 */
import type { SheetScreen, SheetScreens } from '../core/sheets/sheet-screens';

const productCard: SheetScreen = {
  load: async () => (await import('./product-card/shop-product-view-modal')).ShopProductViewModal,
  size: 'auto-height',
};

/**
 * Checked against SheetScreens by satisfies, which keeps the exact keys in the type.
 */
export const catalogSheets = {
  RelatedProductModal: productCard,
  ShopProductKitSelectModalComponent: {
    load: async () =>
      (await import('./kits/shop-product-kit-select-modal-component')).ShopProductKitSelectModalComponent,
    size: 'large-height',
  },
  ShopProductViewComboItemModal: {
    load: async () =>
      (await import('./combos/shop-product-view-combo-item-modal')).ShopProductViewComboItemModal,
    size: 'large-height',
  },
  ShopProductViewComboModal: {
    load: async () => (await import('./combos/shop-product-view-combo-modal')).ShopProductViewComboModal,
    size: 'large-height',
  },
  ShopProductViewModal: productCard,
} satisfies SheetScreens;
