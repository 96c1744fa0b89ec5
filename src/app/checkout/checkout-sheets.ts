import type { SheetScreens } from '../core/sheets/sheet-screens';

export const checkoutSheets: SheetScreens = {
  OrderCodePage: {
    load: async () => (await import('./order-code/order-code-page')).OrderCodePage,
    size: 'large-height',
  },
  CutleryModal: {
    load: async () => (await import('./params/cutlery-modal')).CutleryModal,
    size: 'auto-height',
  },
  OrderParamsModal: {
    load: async () => (await import('./params/order-params-modal')).OrderParamsModal,
    size: 'auto-height',
  },
  OrderTimeModal: {
    load: async () => (await import('./params/order-time-modal')).OrderTimeModal,
    size: 'auto-height',
  },
  ShopCustomerInfoModal: {
    load: async () => (await import('./params/customer-info-modal')).CustomerInfoModal,
    size: 'auto-height',
  },
  ShopPaymentTypeModal: {
    load: async () => (await import('./params/payment-type-modal')).PaymentTypeModal,
    size: 'auto-height',
  },
};
