import { booleanAttribute, computed, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { ProfileTab } from '../core/navigation/nav-service';
import { ShopSettingsStore } from '../order/settings/shop-settings-store';
import { offeredSections } from './offered-sections';
import type { DisplayType } from './purchases/default-purchases-info-component';
import { PurchaseHistory } from './purchases/purchase-history';

/**
 * The buyer's data and history, of which one section is open at a time, or none. The page's address names it. Provided
 * by the profile page, for whatever body a brand gives it.
 */
@Injectable()
export class ProfileSections {
  private readonly history = inject(PurchaseHistory);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly shop = inject(ShopSettingsStore);

  private readonly fragment = toSignal(this.route.fragment);
  private readonly query = toSignal(this.route.queryParamMap);

  /** How often the page has come into view: the kit keeps pages, and what they show is loaded anew each time. */
  readonly visits = signal(0);
  /** Which list of the history the guest has chosen: it waits for them while they look at other sections. */
  readonly historyType = signal<DisplayType | undefined>(undefined);
  readonly offered = computed(() => offeredSections(this.shop));
  readonly open = computed(() => {
    const isToBeFilledIn = booleanAttribute(this.query()?.get('isEditProfile'));
    return sectionNamed(this.fragment()) ?? (isToBeFilledIn ? ProfileTab.INFO : undefined);
  });

  constructor() {
    effect(() => {
      if (this.visits() && this.open() === ProfileTab.HISTORY) void untracked(() => this.history.load());
    });
  }

  /** For what may have changed while the guest was elsewhere. Called by a component while it is made, and ends with it. */
  loadWithEachVisit(load: () => Promise<void>) {
    effect(() => {
      if (this.visits()) void untracked(load);
    });
  }

  toggle() {
    this.show(this.open() ? undefined : ProfileTab.INFO);
  }

  /** In place of the former address: the way back leads out of the profile, wherever the guest has been in it. */
  show(section?: ProfileTab) {
    void this.router.navigate([], { relativeTo: this.route, fragment: section, replaceUrl: true });
  }
}

function sectionNamed(name: string | null | undefined): ProfileTab | undefined {
  return Object.values(ProfileTab).find((section) => section === name);
}
