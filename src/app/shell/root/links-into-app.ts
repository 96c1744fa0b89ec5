import { inject, Injectable } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import { filter, firstValueFrom, map } from 'rxjs';
import { App } from '../../core/platform/phone-features';
import { AppLoadingStateService } from '../../core/app-state/app-loading-state-service';
import { nextPicture } from '../../core/platform/next-picture';
import { PlatformService } from '../../core/platform/platform-service';
import { TabStore } from '../../core/platform/tab-store';
import { VkIdService } from '../../core/session/vk-id-service';
import { VersionCheck } from '../../core/settings/version-check';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { NavigationActionService } from '../../actions/navigation-action-service';
import { tableParameter, TableOnItsWay } from '../../order/table/table-on-its-way';
import { CityChoice } from '../cities/city-choice';
import { closeSideMenu } from '../menus/close-side-menu';

/**
 * Takes up links that lead into the app: the QR code of a table registers the guest there, any other link opens its
 * page. All of them wait until the main page has been shown once, and until the guest has chosen a city.
 */
@Injectable({ providedIn: 'root' })
export class LinksIntoApp {
  private readonly actions = inject(NavigationActionService);
  private readonly city = inject(CityChoice);
  private readonly loading = inject(AppLoadingStateService);
  private readonly menus = inject(MenuController);
  private readonly platform = inject(PlatformService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly sheets = inject(ModalCtrlService);
  private readonly tab = inject(TabStore);
  private readonly tableOnItsWay = inject(TableOnItsWay);
  private readonly version = inject(VersionCheck);
  private readonly vkId = inject(VkIdService);
  private lastOrder?: Promise<void>;

  /** Begins when all pages may open. `lastOrder` settles when it is clear what has become of it. */
  start(lastOrder: Promise<void>) {
    this.lastOrder = lastOrder;
    if (this.platform.isNativePlatform()) {
      void App.addListener('appUrlOpen', ({ url }) => void this.open(url));
    }
    void this.takeToKeptTable();
  }

  private async open(link: string) {
    try {
      const { pathname, searchParams } = new URL(link);
      const table = searchParams.get(tableParameter);
      // A guest who scans a code twice goes on where they are: at the login, for example.
      if (table && table === this.tableOnItsWay.code()) return;
      if (table) return await this.takeToNewTable(table);
      if (!(await this.canFollow())) return;
      await this.clearTheWay();
      await this.router.navigateByUrl(pathname);
    } catch (error) {
      console.error('appUrlOpen error', error);
    }
  }

  private async takeToKeptTable() {
    const table = this.tab.get(tableParameter);
    if (table) await this.takeToTable(table);
    else await this.takeToNewTable(await this.tableInRoute());
  }

  private tableInRoute(): Promise<string> {
    const inRoute = this.route.queryParamMap.pipe(map((parameters) => parameters.get(tableParameter)));
    return firstValueFrom(inRoute.pipe(filter(Boolean)));
  }

  private takeToNewTable(table: string): Promise<void> {
    this.tableOnItsWay.keepCode(table);
    return this.takeToTable(table);
  }

  private async takeToTable(table: string) {
    this.tableOnItsWay.code.set(table);
    try {
      if (!(await this.canFollow())) return;
      // A guest who is just logging in through the social network registers at the table afterwards.
      if (this.vkId.getPayload()) this.vkId.setAfterAuthAction(() => void this.takeToTable(table));
      else await this.registerAtTable(table);
    } finally {
      // The guest may have scanned the code of another one meanwhile.
      if (this.tableOnItsWay.code() === table) this.tableOnItsWay.code.set(null);
    }
  }

  private async registerAtTable(table: string) {
    await this.isFreeToAnswer();
    await this.clearTheWay();
    await this.actions.perform({ action: 'register_desk_from_deeplink', action_param: table });
  }

  /**
   * The table may have a question. It comes after what the app has to say about the last order, and after the page to
   * which the guest's answer leads, or with which the brand begins: that would take the question away.
   */
  private async isFreeToAnswer() {
    await this.lastOrder;
    while (this.router.currentNavigation()) await nextPicture();
  }

  /** A page that opened earlier would take the question for the city away. Without its update the app opens none. */
  private async canFollow(): Promise<boolean> {
    await firstValueFrom(this.loading.hasMainPageLoaded().pipe(filter(Boolean)));
    await this.city.isSettled;
    return !this.version.isOutdated();
  }

  /** The bank's app leads back here as well: its page in this one has the last word. */
  private async clearTheWay() {
    void closeSideMenu(this.menus);
    const open = this.sheets.getOpenModals();
    const isPaying = open.includes('ShopPaymentModal') || open.includes('AcquiringCardAddModal');
    if (!isPaying) await this.sheets.removeAllModals();
  }
}
