import type { SheetScreens } from '../core/sheets/sheet-screens';

export const placesSheets: SheetScreens = {
  DeliveryAddressListModal: {
    load: async () =>
      (await import('./delivery-address/delivery-address-list-modal')).DeliveryAddressListModal,
    size: 'auto-height',
  },
  OrderListModal: {
    load: async () => (await import('./order-list/order-list-modal')).OrderListModal,
    size: 'auto-height',
  },
  SalePointListModal: {
    load: async () => (await import('./sale-points/sale-point-list-modal')).SalePointListModal,
    size: 'auto-height',
  },
  modalWindow: {
    load: async () => (await import('./delivery-address/delivery-address-add-modal')).DeliveryAddressAddModal,
    size: 'large-height',
  },
};
