import { inject } from '@angular/core';
import { AppSettingsStateService } from '../core/settings/app-settings-state-service';
import type { SheetScreens } from '../core/sheets/sheet-screens';

const salePointPage = {
  load: async () => (await import('./sale-points/sale-point-full-info-modal')).SalePointFullInfoModal,
  size: 'large-height',
} as const;

export const placesSheets = {
  DeliveryAddressListModal: {
    load: async () =>
      (await import('./delivery-address/delivery-address-list-modal')).DeliveryAddressListModal,
    size: 'auto-height',
  },
  OrderListModal: {
    load: async () => (await import('./order-list/order-list-modal')).OrderListModal,
    size: 'auto-height',
  },
  OrderSalePointListModal: {
    load: async () => (await import('./sale-points/order-sale-point-list-modal')).OrderSalePointListModal,
    size: 'large-height',
  },
  SalePointAllInfoModal: salePointPage,
  SalePointFullInfoModal: salePointPage,
  SalePointListModal: {
    load: async () => (await import('./sale-points/sale-point-list-modal')).SalePointListModal,
    size: 'auto-height',
  },
  SalePointShortInfoModal: {
    load: async () => (await import('./sale-points/sale-point-short-info-modal')).SalePointShortInfoModal,
    size: 'auto-height',
  },
  // The brand has decided whether buyers show where they live on a map.
  modalWindow: {
    load: async () => {
      const { isAddressAddWithMap, isAddressAddWithMapAndAreas } = inject(AppSettingsStateService);
      return isAddressAddWithMap || isAddressAddWithMapAndAreas
        ? (await import('./delivery-address-map/delivery-address-map-add-modal')).DeliveryAddressMapAddModal
        : (await import('./delivery-address/delivery-address-add-modal')).DeliveryAddressAddModal;
    },
    size: 'large-height',
  },
} satisfies SheetScreens;
