/*
 * Lists the sheets of the checkout by name, each with a loader that imports its component only
 * when called, so that none of them weighs on the first load.
 */
import type { SheetScreens } from '../core/sheets/sheet-screens';

/**
 * A key is the name a sheet is opened by, as `CutleryRow` does with 'CutleryModal', and may differ
 * from the class: `ShopCustomerInfoModal` loads `CustomerInfoModal`. `satisfies` checks the
 * entries and keeps the exact keys in the type.
 */
export const checkoutSheets = {
  AcquiringCardAddModal: {
    load: async () => (await import('./cards/acquiring-card-add-modal')).AcquiringCardAddModal,
    size: 'large-height',
  },
  AcquiringCardListModal: {
    load: async () => (await import('./cards/acquiring-card-list-modal')).AcquiringCardListModal,
    size: 'auto-height',
  },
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
  ShopOrderResultModal: {
    load: async () => (await import('./result/shop-order-result-modal')).ShopOrderResultModal,
    size: 'auto-height',
  },
  ShopPaymentModal: {
    // The one entry without a size, which `SheetScreens` permits.
    load: async () => (await import('./payment/shop-payment-modal')).ShopPaymentModal,
  },
  ShopPaymentTypeModal: {
    load: async () => (await import('./params/payment-type-modal')).PaymentTypeModal,
    size: 'auto-height',
  },
} satisfies SheetScreens;
