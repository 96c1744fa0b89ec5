import { inject } from '@angular/core';
import { AppSettingsStateService } from '../core/settings/app-settings-state-service';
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
};
