import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { OrgService } from '../../core/brands/org-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { showDate } from '../../core/formatting/dates';
import { NavService } from '../../core/navigation/nav-service';
import { CLOCK } from '../../core/platform/clock';
import { TabStore } from '../../core/platform/tab-store';
import type { ApiError } from '../../core/records/common';
import type { RegisterTableReply } from '../../core/records/tables';
import { waitAtMost } from '../../core/requests/guards';
import { UnderWay } from '../../core/requests/under-way';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { OrderCartStateService } from '../cart-state/order-cart-state-service';
import { ShopCartService } from '../cart/shop-cart-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { addMinutes } from '../time/engine/calendar';
import { closingTime } from './closing-time';
import { OrderStateService } from './order-state-service';
import { RegisteredDeskLogoutService } from './registered-desk-logout-service';
import { tableParameter } from './table-on-its-way';

/** So long before the venue closes the kitchen takes the last order from a table … */
const lastOrderMinutes = 60;
/** … and from this moment on a guest who sits down is told so. */
const warningMinutes = 105;

/**
 * How long a guest who is at the table waits for its menu, or for word that it is still theirs. Not less: on a slow line
 * the page below would lie open in between, and a tap there loses the menu.
 */
const patience = 10_000;

/**
 * Seats the guest at a table of the venue and lets them leave it again. The registration itself is kept by
 * `OrderStateService`. Failures are shown to the guest here, except where a method says otherwise.
 */
@Injectable({ providedIn: 'root' })
export class MobileOrderService {
  private readonly alert = inject(AlertService);
  private readonly apiService = inject(ApiService);
  private readonly clock = inject(CLOCK);
  private readonly nav = inject(NavService);
  private readonly orderCart = inject(OrderCartStateService);
  private readonly orderStateService = inject(OrderStateService);
  private readonly org = inject(OrgService);
  private readonly registeredDeskLogoutService = inject(RegisteredDeskLogoutService);
  private readonly shopCartService = inject(ShopCartService);
  private readonly shopSettingStore = inject(ShopSettingsStore);
  private readonly tab = inject(TabStore);
  private readonly underWay = inject(UnderWay);
  private readonly variablesStateService = inject(VariablesStateService);

  /**
   * Takes what a table's QR code says, or the code that a link into the app carried. False when the guest has to try
   * again. Once they have an answer, their own or the platform's, a reload of the page doesn't begin anew.
   */
  async registerDesk(code: string, isFromLink = false): Promise<boolean> {
    try {
      const isSeated = await this.sitDown(isFromLink ? code : this.prepareUrl(code), isFromLink);
      this.tab.remove(tableParameter);
      return isSeated;
    } catch (error) {
      const { error_description: warningText, success } = error as ApiError;
      if (success === false) this.tab.remove(tableParameter);
      await this.nav.openModal('RegDeskUnavailableDesk', { warningText });
      return false;
    }
  }

  private async sitDown(code: string, isFromLink: boolean): Promise<boolean> {
    await this.registeredDeskLogoutService.endOldVisit();
    if (await this.isAtTable(code)) {
      // They may have come back: a visit at noon doesn't end that of the evening.
      this.orderStateService.setVisitStart(this.clock().getTime());
      if (!isFromLink) await this.openMenu();
      return true;
    }
    if (!(await this.agreesToBeginAnew())) return false;
    const table = await this.underWay.until(this.apiService.registerDesk({ code_qr: code }));
    if (!table.table_id || !table.table_title) return false;
    await this.seat(code, table);
    return true;
  }

  /** Ask before the guest pays. After a "no" the app is on its main page already. */
  async isAllowToPay(): Promise<boolean> {
    if (!this.orderStateService.getIsMobileOrderActive()) return true;
    if (await this.checkRemainingTimeForPayingOrder()) return true;
    await this.logoutFromTableAndClearStateData();
    this.shopCartService.clear();
    void this.nav.main();
    return false;
  }

  /** Leaves for the main page with an empty cart. Rejects when the platform doesn't let the guest go. */
  async leaveTable(): Promise<void> {
    const code_qr = this.orderStateService.getQrUrlDesk();
    await this.underWay.until(this.apiService.closeDesk({ code_qr }));
    this.registeredDeskLogoutService.forgetTable();
    this.shopCartService.clear();
    // The guest has left, whatever becomes of the page.
    await this.nav.main().catch((error: unknown) => console.error(error));
  }

  /** Whoever scans the code of their table again stays there with their cart, unless that was another visit. */
  private async isAtTable(code: string): Promise<boolean> {
    const isSameTable = () => code === this.orderStateService.getQrUrlDesk();
    const isStillThere = () => waitAtMost(patience, this.registeredDeskLogoutService.isStillAtTable());
    // In another tab they may have moved on meanwhile.
    return isSameTable() && ((await isStillThere()) ?? true) && isSameTable();
  }

  private async logoutFromTableAndClearStateData() {
    try {
      await this.leaveTable();
    } catch {
      await this.alert.error(this.variablesStateService.getVariable('mobileOrder.logoutErrorMessage'));
    }
  }

  /** The code that stands in the address of a QR code; any other text is the code itself. */
  private prepareUrl(text: string): string {
    return new URLSearchParams(text.replace(/[?#]/g, '&')).get(tableParameter) || text;
  }

  /** Whoever sits down leaves the former table, and begins with an empty cart. */
  private async agreesToBeginAnew(): Promise<boolean> {
    if (this.orderStateService.getIsMobileOrderActive()) {
      return (await this.nav.openModal('RegDeskExitSubmit')) === true;
    }
    return !this.orderCart.count || (await this.nav.openModal('RegDeskSitDown')) === true;
  }

  /** The platform has counted the guest in. If anything fails now, nobody has sat down. */
  private async seat(code: string, table: RegisterTableReply) {
    try {
      this.takeTable(code, table);
      if (await this.checkRemainingWorkingHours()) await this.openMenu();
    } catch (error) {
      this.registeredDeskLogoutService.forgetTable();
      await this.apiService.closeDesk({ code_qr: code }).catch((error: unknown) => console.warn(error));
      throw error;
    }
  }

  private openMenu() {
    return waitAtMost(patience, this.nav.shop());
  }

  private takeTable(code: string, table: RegisterTableReply) {
    // With it goes the order of another table.
    this.orderStateService.clearRegisteredDesk();
    this.orderStateService.setQrUrlDesk(code);
    this.orderStateService.setDeskNumber(table.table_id ?? '');
    this.orderStateService.setDeskTitle(table.table_title ?? '');
    this.orderStateService.setShowCaseId(table.showcase_id ?? '');
    this.orderStateService.setPhysicalSalePoint(table.physical_sale_point ?? null);
    this.shopSettingStore.updateOrderTypes();
    this.shopCartService.clear();
    this.registeredDeskLogoutService.startWatching();
  }

  /** Whether the guest who has just sat down may order. Hours that nobody knows count as closed. */
  private async checkRemainingWorkingHours(): Promise<boolean> {
    if (!this.org.rules.tablesTakeLastOrders) return true;
    const closing = this.getSalePointRemainingAndClosedTime();
    if (!closing) return false;
    if (closing.remainingMinutes > warningMinutes) return true;
    if (closing.remainingMinutes > lastOrderMinutes) {
      const lastOrder = addMinutes(closing.closedTime, -lastOrderMinutes);
      await this.nav.openModal('RegDeskTimeWarning', { closedTime: showDate(lastOrder, 'HH:mm') });
      return true;
    }
    await this.logoutFromTableAndClearStateData();
    await this.nav.openModal('RegDeskTimeError');
    return false;
  }

  /** Whether a guest who has ordered may pay. Hours that nobody knows don't stop them. */
  private async checkRemainingTimeForPayingOrder(): Promise<boolean> {
    const closing = this.org.rules.tablesTakeLastOrders && this.getSalePointRemainingAndClosedTime();
    if (!closing || closing.remainingMinutes > lastOrderMinutes) return true;
    await this.nav.openModal('RegDeskTimeError');
    return false;
  }

  private getSalePointRemainingAndClosedTime() {
    const now = this.clock();
    const closedTime = closingTime(this.orderStateService.getPhysicalSalePoint()?.order_time, now);
    return closedTime && { closedTime, remainingMinutes: (closedTime.getTime() - now.getTime()) / 60_000 };
  }
}
