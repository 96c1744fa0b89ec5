import type { SheetScreens } from '../core/sheets/sheet-screens';

export const catalogSheets: SheetScreens = {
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
  ShopProductViewModal: {
    load: async () => (await import('./product-card/shop-product-view-modal')).ShopProductViewModal,
    size: 'auto-height',
  },
};
