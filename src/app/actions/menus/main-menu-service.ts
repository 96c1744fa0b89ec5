import { inject, Injectable } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { MainPageUpdateService } from '../../core/navigation/main-page-update-service';
import { PlatformService } from '../../core/platform/platform-service';
import type { Id } from '../../core/records/common';
import type { MainMenuReply } from '../../core/records/start';
import { NewestWins } from '../../core/requests/guards';
import { ForgetService } from '../../core/storage/forget-service';
import { ReplyCache } from '../../core/storage/reply-cache';
import { StorageService } from '../../core/storage/storage-service';
import { NavigationStateService } from './navigation-state-service';
import { SideMenuIconService } from './side-menu-icon-service';

/**
 * Loads the side menu and the bottom menu of a city. When that fails the menus stay as they were, and those of the
 * last run are there from the start.
 */
@Injectable({ providedIn: 'root' })
export class MainMenuService {
  private readonly api = inject(ApiService);
  private readonly icons = inject(SideMenuIconService);
  private readonly mainPageUpdate = inject(MainPageUpdateService);
  private readonly navigation = inject(NavigationStateService);
  private readonly platform = inject(PlatformService);
  private readonly replies = inject(ReplyCache);
  private readonly storage = inject(StorageService);
  private readonly loads = new NewestWins();
  /** Unless it has failed. */
  private lastLoad?: { cityId?: Id | null; menus: Promise<void> };

  constructor() {
    // The next guest chooses their own.
    inject(ForgetService).onForgetBuyer(() => this.storage.remove('cityId'));
  }

  /** However old they are, and of whichever city: the guest finds the way without a network, or without newer ones. */
  async showStoredMenus(cityId: Id | null | undefined): Promise<void> {
    const stored = await this.replies.readForStart<MainMenuReply>('main-menu', await this.request(cityId));
    if (stored) this.setSideAndBottomMenu(stored.response);
  }

  /**
   * Without a city, the one of the last call counts. Settles when the menus are there, or when the city has none, and
   * rejects with the request.
   */
  async callApiMainMenu(cityId: Id | null | undefined, force: boolean, isForStart = false): Promise<void> {
    const isNewest = this.loads.start();
    const load = { cityId, menus: this.load(cityId, force, isForStart, isNewest) };
    this.lastLoad = load;
    try {
      await load.menus;
    } catch (error) {
      if (isNewest()) this.lastLoad = undefined;
      throw error;
    }
  }

  /**
   * For the start: menus of the city that this run has already, or waits for, aren't asked for again. Rejects also while
   * there are none at all.
   */
  async ensureMenus(cityId: Id | null): Promise<void> {
    await (this.lastLoad?.cityId === cityId ? this.lastLoad.menus : this.callApiMainMenu(cityId, true, true));
    const { leftMenuItems, bottomMenuItems } = this.navigation;
    if (leftMenuItems.length || bottomMenuItems.length) return;
    this.lastLoad = undefined;
    throw new Error('The platform has sent no menus');
  }

  /** The city whose menus this device has shown last. */
  async lastCity(): Promise<string | undefined> {
    const { value } = await this.storage.get('cityId');
    return typeof value === 'string' && value ? value : undefined;
  }

  private async load(
    cityId: Id | null | undefined,
    force: boolean,
    isForStart: boolean,
    isNewest: () => boolean,
  ) {
    const reply = await this.api.mainMenu(await this.request(cityId), force);
    if (!isNewest()) return;
    const hasMenus = !!reply.side_menu?.length || !!reply.bottom_menu?.length;
    // A city may have none of its own: the guest keeps those that there are.
    if (hasMenus) this.setSideAndBottomMenu(reply);
    // The start asks until there are some. Each time the page would lose what the guest is filling in there.
    if (hasMenus || !isForStart) this.mainPageUpdate.changeFlagToUpdateNow();
  }

  private setSideAndBottomMenu({ side_menu, bottom_menu }: MainMenuReply) {
    const sideMenu = (side_menu ?? []).filter(
      ({ action }) => !(this.platform.isAndroid && action === 'invite_friend'),
    );
    this.navigation.setLeftMenuItems(this.icons.setSrcForItems(sideMenu));
    this.navigation.setBottomMenuItems(this.icons.setSrcForItems(bottom_menu ?? []));
  }

  private async request(cityId: Id | null | undefined): Promise<{ city_id?: Id }> {
    const city = await this.prepareCityId(cityId);
    return city ? { city_id: city } : {};
  }

  private async prepareCityId(cityId: Id | null | undefined): Promise<Id | undefined> {
    if (!cityId) return this.lastCity();
    this.storage.set('cityId', cityId).catch((error: unknown) => {
      console.warn('The city is not remembered', error);
    });
    return cityId;
  }
}
