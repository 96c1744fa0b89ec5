import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { Platform } from '@ionic/angular/platform';
import { AlertService } from '../../core/dialogs/alert-service';
import { pathOf, paths } from '../../core/navigation/paths';
import { PlatformService } from '../../core/platform/platform-service';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';

/** Behind these pages there is nothing to go back to. */
const rootPages: string[] = [
  paths.main,
  paths.offline,
  paths.redirectUpdate,
  paths.setCountry,
  paths.catalogue,
];

// The kit closes its own pop-ups at 100, then the side menu, and goes back a page at 0.
const beforePopUps = 110;
const beforePages = 10;

/** What the phone's back button does. Whatever none of the steps here takes is left to the UI kit. */
@Injectable({ providedIn: 'root' })
export class HardwareBackService {
  private readonly kit = inject(Platform);
  private readonly router = inject(Router);
  private readonly alert = inject(AlertService);
  private readonly ctrl = inject(ModalCtrlService);
  private readonly settings = inject(AppSettingsStateService);
  private readonly platform = inject(PlatformService);
  private readonly orderSalePointStateService = inject(OrderSalePointStateService);

  enable() {
    this.kit.backButton.subscribeWithPriority(beforePopUps, async (leaveToKit) => {
      if (!(await this.closeTopMost())) leaveToKit();
    });
    this.kit.backButton.subscribeWithPriority(beforePages, (leaveToKit) => {
      if (this.isExitAppByRoute()) this.platform.exitApp();
      else leaveToKit();
    });
  }

  /** Without a city there is nothing to show, so the sheet that asks for one can only be left with the app. */
  isExitAppByNotSelectedCities(): boolean {
    return this.ctrl.getOpenModals().includes('CitiesListPage') && !this.orderSalePointStateService.cityId;
  }

  isExitAppByRoute(): boolean {
    const { url } = this.router;
    // Buttons lead to the catalogue with a query. Where it is the first page, it is so all the same.
    return rootPages.includes(this.settings.mainPageTypeCatalog ? pathOf(url) : url);
  }

  private async closeTopMost(): Promise<boolean> {
    if (await this.alert.removeAllAlerts()) return true;
    if (this.isExitAppByNotSelectedCities()) {
      this.platform.exitApp();
      return true;
    }
    return this.ctrl.closeModal();
  }
}
