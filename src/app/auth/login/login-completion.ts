import { inject, Injectable } from '@angular/core';
import { OrderCodeService } from '../../core/cashier-code/order-code-service';
import { OrvikLoginService } from '../../core/marketing/orvik-login-service';
import { waitAMoment } from '../../core/requests/guards';
import { AuthService } from '../../core/session/auth-service';
import { MainMenuService } from '../../actions/menus/main-menu-service';
import { OfflineStageService } from '../../order/customer/offline-stage-service';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { AuthRestrictionService } from './auth-restriction-service';

/**
 * What follows the platform's yes, whichever way the guest came: by code, by registration or through a social network.
 * From that yes on the device is the buyer's: whatever fails here is logged, and the login stands.
 */
@Injectable({ providedIn: 'root' })
export class LoginCompletion {
  private readonly auth = inject(AuthService);
  private readonly authRestriction = inject(AuthRestrictionService);
  private readonly mainMenu = inject(MainMenuService);
  private readonly offlineStage = inject(OfflineStageService);
  private readonly orderCode = inject(OrderCodeService);
  private readonly orvikLogin = inject(OrvikLoginService);
  private readonly place = inject(OrderSalePointStateService);

  /** Settles when the buyer is logged in. What remains is refreshed behind the guest's back. */
  async complete({ menus = true, offlineCode = true } = {}): Promise<void> {
    await this.authRestriction.end();
    await waitAMoment(this.offlineStage.cacheOfflineData());
    this.auth.login();
    void this.orvikLogin.passLoginToOrvik();
    if (menus) void this.refreshMenus();
    if (offlineCode) void this.orderCode.getNewOfflineOrderCode();
  }

  private async refreshMenus() {
    try {
      await this.mainMenu.callApiMainMenu(this.place.cityId, true);
    } catch (error) {
      console.error('After the login: no menus', error);
    }
  }
}
