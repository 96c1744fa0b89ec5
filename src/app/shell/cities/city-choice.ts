import { inject, Injectable } from '@angular/core';
import { NavService } from '../../core/navigation/nav-service';
import type { Id } from '../../core/records/common';
import { SingleFlight, waitAtMost } from '../../core/requests/guards';
import { VersionCheck } from '../../core/settings/version-check';
import { MainMenuService } from '../../actions/menus/main-menu-service';
import { OrderSalePointStateService } from '../../order/place/order-sale-point-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { StatefullService } from '../../order/state/statefull-service';

/** Less than a moment: on a slow line a new guest sees nothing before the question, and it closes by itself if need be. */
const patienceWithServer = 1000;
const pauseBeforeAskingAgain = 3000;

/** With several cities the guest chooses one before anything is shown that depends on it. */
@Injectable({ providedIn: 'root' })
export class CityChoice {
  private readonly mainMenu = inject(MainMenuService);
  private readonly nav = inject(NavService);
  private readonly place = inject(OrderSalePointStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly stateful = inject(StatefullService);
  private readonly version = inject(VersionCheck);

  private readonly question = new SingleFlight<void>();
  private finish!: () => void;
  /** Settles when no question for the city is to come, or to be closed, any more: links into the app wait for it. */
  readonly isSettled = new Promise<void>((resolve) => (this.finish = resolve));

  /** The city of the last run: the main page begins with it, and without a connection nobody could choose one. */
  async takeLast(): Promise<void> {
    const last = await this.mainMenu.lastCity();
    if (this.shopSettings.cities.some(({ id }) => id === last)) this.place.setCityId(last ?? null);
  }

  /** Call whenever the settings may have brought other cities. */
  settle(): Promise<void> {
    return this.question.run(() => this.ask().finally(() => this.finish()));
  }

  /** Whether the guest has to choose one first. */
  isMissing(): boolean {
    return this.isNoneOfSeveral(this.place.cityId) && !this.version.isOutdated();
  }

  private async ask() {
    if (this.isMissing()) this.place.setCityId(null);
    const takeover = this.takeOver();
    // Nobody else waits for the answer: a city that it brings changes the menus later.
    const isInTime = this.isMissing() && (await waitAtMost(patienceWithServer, takeover)) !== undefined;
    if (!isInTime) void takeover.then((isNew) => (isNew ? this.loadMenus() : undefined));
    if (this.isMissing()) await this.takeLast();

    const hasCity = () => Promise.resolve(!!this.place.cityId);
    while (this.isMissing()) {
      await this.nav.openModal('CitiesListPage', { isFirstChoice: true }, { canDismiss: hasCity });
      // A page may have taken all sheets away.
      if (!this.place.cityId) await new Promise((resolve) => setTimeout(resolve, pauseBeforeAskingAgain));
    }
  }

  /** The brand may have left a city since the guest has chosen it. */
  private isNoneOfSeveral(cityId: Id | null): boolean {
    const { is_multi_cities_enabled, cities } = this.shopSettings;
    return is_multi_cities_enabled && cities.length > 0 && !cities.some(({ id }) => id === String(cityId));
  }

  /** The city that the platform remembers counts where the device has none. True when it has been taken over. */
  private async takeOver(): Promise<boolean> {
    if (this.place.cityId) return false;
    try {
      const { city_id } = await this.stateful.getAtStart();
      if (!city_id || this.isNoneOfSeveral(city_id) || this.place.cityId) return false;
      this.place.setCityId(city_id);
      return true;
    } catch (error) {
      console.error('The choices kept on the server could not be read', error);
      return false;
    }
  }

  private async loadMenus() {
    try {
      await this.mainMenu.callApiMainMenu(this.place.cityId, true);
    } catch (error) {
      console.warn('The menus of the city could not be loaded', error);
    }
  }
}
