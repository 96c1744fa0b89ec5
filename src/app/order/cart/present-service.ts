/*
 * Loads the presents of the current showcase and keeps them in one signal, sorted by channel. What
 * is available and what is in the cart is derived from that signal and the cart's products, so a
 * load, a forgotten buyer or a changed cart needs no further call. The filter of sale points is
 * held apart from all this and only stored for others to read.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import type { Id } from '../../core/records/common';
import type { Present } from '../../core/records/gifts';
import { NewestWins } from '../../core/requests/guards';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { ForgetService } from '../../core/storage/forget-service';
import { OrderCartStateService } from '../cart-state/order-cart-state-service';
import { ShowcaseService } from '../params/showcase-service';
import { ShopSettingsStore } from '../settings/shop-settings-store';
import { presentFrom, splitPresents, type PresentSalePointFilter } from './present';

const noFilter: PresentSalePointFilter = { id: null, external_id: null, physical_sale_point_ids: null };

/**
 * The guest's presents in the current showcase. Each unit in the cart takes a present of the same product for itself,
 * as long as there is one: both lists follow the cart on their own.
 */
@Injectable({ providedIn: 'root' })
export class PresentService {
  private readonly api = inject(ApiService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly shopSettings = inject(ShopSettingsStore);
  private readonly showcase = inject(ShowcaseService);
  private readonly orderCart = inject(OrderCartStateService);

  private readonly presents = signal<readonly Present[]>([]);
  /**
   * Both lists come from one split, so a present is never in both. It works on a copy, which
   * leaves the full list whole for counting.
   */
  private readonly split = computed(() => splitPresents(this.presents(), this.orderCart.products));
  private readonly requests = new NewestWins();
  /**
   * Starting and cancelling share the same noFilter object, so cancelling when nothing is set
   * notifies nobody.
   */
  private readonly physicalSalePointForPresent = signal(noFilter);

  constructor() {
    inject(ForgetService).onForgetBuyer(() => {
      // Outdates a load that is still under way; otherwise its reply would bring back the presents
      // of the buyer just forgotten.
      this.requests.start();
      this.presents.set([]);
    });
  }

  get fullPresentList(): readonly Present[] {
    return this.presents();
  }

  /** The presents that can still be added. */
  get localPresentList(): readonly Present[] {
    return this.split().available;
  }

  get presentsInCart(): readonly Present[] {
    return this.split().inCart;
  }

  /** Gives nothing and changes nothing where the app has no showcase. */
  async loadAndPreparePresentList(): Promise<readonly Present[]> {
    const product_showcase_id = this.showCaseId();
    if (!product_showcase_id) return [];
    const isNewest = this.requests.start();
    // A failure goes to the caller, and the presents loaded before stay.
    const { list } = await this.api.giftList({ product_showcase_id });
    // The split takes the first match, so the lowest channel is used up first: 2, 1, 0, 1 becomes
    // 0, 1, 1, 2.
    const presents = list
      .map(presentFrom)
      .sort((one, other) => one.realization_channel - other.realization_channel);
    // An overtaken load still returns its own list to its caller, but doesn't store it.
    if (isNewest()) this.presents.set(presents);
    return presents;
  }

  getCountPresentInFullList(productId: Id, cartChannelsOnly = false): number {
    // Counts by id over the full list, whatever the cart has taken. Teas with channels 2, 0 and 1
    // give 3, or 2 with cartChannelsOnly.
    return this.presents().filter(
      ({ id, realization_channel }) => id === productId && !(cartChannelsOnly && realization_channel === 2),
    ).length;
  }

  setSalePointsForPresent(filter: PresentSalePointFilter) {
    this.physicalSalePointForPresent.set(filter);
  }

  getSalePointsForPresent(): PresentSalePointFilter {
    return this.physicalSalePointForPresent();
  }

  cancelSalePointsForPresent() {
    this.physicalSalePointForPresent.set(noFilter);
  }

  private showCaseId(): Id | null {
    const { isMonoShowCase, isMultiShowCase } = this.appSettings;
    if (!isMonoShowCase && !isMultiShowCase) return null;
    // With an empty list of showcases this is undefined, which ends in the warning and null.
    const id = isMonoShowCase ? this.shopSettings.showCases[0]?.id : this.showcase.showCaseId;
    if (!id) {
      const suffix = isMonoShowCase ? ' моновитрине' : '';
      console.warn(`не установлена витрина при активной мультивитрине${suffix}`);
    }
    return id ?? null;
  }
}
