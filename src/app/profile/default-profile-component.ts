import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  untracked,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { ProfileTab } from '../core/navigation/nav-service';
import { ShopSettingsStore } from '../order/settings/shop-settings-store';
import { RefresherComponent, type RefreshEvent } from '../ui/refresher/refresher-component';
import { ScrollArea } from '../ui/scrolling/scroll-area';
import { DefaultMainProfileComponent } from './dashboard/default-main-profile-component';
import { DefaultSkeletonComponent } from './default-skeleton-component';
import { DefaultToggleBoxComponent } from './default-toggle-box-component';
import { DefaultUserInfoComponent } from './default-user-info-component';
import { offeredSections } from './offered-sections';
import { DefaultPersonalInfoComponent } from './personal-data/default-personal-info-component';
import { DefaultRemoveProfileComponent } from './personal-data/default-remove-profile-component';
import { ProfileStateService } from './profile-state-service';
import { DefaultPurchasesInfoComponent } from './purchases/default-purchases-info-component';
import { PurchaseHistory } from './purchases/purchase-history';
import { DefaultAddressesInfoComponent } from './saved/default-addresses-info-component';
import { DefaultCardsInfoComponent } from './saved/default-cards-info-component';

/**
 * The buyer's profile. It opens with what the café has for them; a button leads to their data and their history, of
 * which one section is open at a time. The page's address names it.
 */
@Component({
  selector: 'tmq-default-profile',
  imports: [
    DefaultAddressesInfoComponent,
    DefaultCardsInfoComponent,
    DefaultMainProfileComponent,
    DefaultPersonalInfoComponent,
    DefaultPurchasesInfoComponent,
    DefaultRemoveProfileComponent,
    DefaultSkeletonComponent,
    DefaultToggleBoxComponent,
    DefaultUserInfoComponent,
    RefresherComponent,
  ],
  providers: [ScrollArea],
  template: `
    <app-refresher [allowRefresher]="isAtTop()" (onRefresh)="refresh($event)" />
    @if (state.data(); as buyer) {
      <app-default-user-info [buyer]="buyer" [isTurnButton]="!!section()" (openMenu)="toggleSections()" />
      @if (section(); as section) {
        <app-default-toggle-box
          [sections]="sections()"
          [chosen]="section"
          (chosenChange)="openSection($event)"
        />
      }
      @switch (section()) {
        @case ('info') {
          <app-default-personal-info />
          <app-default-remove-profile />
        }
        @case ('addresses') {
          <app-default-addresses-info />
        }
        @case ('cards') {
          <app-default-cards-info />
        }
        @case ('history') {
          <app-default-purchases-info />
        }
        @default {
          <app-default-main-profile [visits]="visits()" />
        }
      }
    } @else {
      <app-default-skeleton />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: flex;
      flex-direction: column;
      gap: var(--app-space-16);
      box-sizing: border-box;
      min-height: 100%;
      padding: var(--app-space-8) var(--app-space-16) var(--app-space-24);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultProfileComponent {
  private readonly history = inject(PurchaseHistory);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly scrollArea = inject(ScrollArea);
  private readonly shop = inject(ShopSettingsStore);
  protected readonly state = inject(ProfileStateService);

  /** The guest has come to fill in their data. */
  readonly isEditProfile = input(false, { transform: booleanAttribute });
  /** How often the page has come into view. */
  readonly visits = input.required<number>();

  private readonly fragment = toSignal(this.route.fragment);
  protected readonly section = computed(
    () => sectionNamed(this.fragment()) ?? (this.isEditProfile() ? ProfileTab.INFO : undefined),
  );
  protected readonly sections = computed(() => offeredSections(this.shop));
  protected readonly isAtTop = computed(() => this.scrollArea.position().top <= 0);

  constructor() {
    effect(() => {
      if (this.visits() && this.section() === ProfileTab.HISTORY) void untracked(() => this.history.load());
    });
  }

  protected toggleSections() {
    this.openSection(this.section() ? undefined : ProfileTab.INFO);
  }

  /** In place of the former address: the way back leads out of the profile, wherever the guest has been in it. */
  protected openSection(section?: ProfileTab) {
    void this.router.navigate([], { relativeTo: this.route, fragment: section, replaceUrl: true });
  }

  protected async refresh({ target }: RefreshEvent) {
    const isHistoryOpen = this.section() === ProfileTab.HISTORY;
    await Promise.all([this.state.load(), isHistoryOpen && this.history.load()]);
    void target.hideRefresher();
  }
}

function sectionNamed(name: string | null | undefined): ProfileTab | undefined {
  return Object.values(ProfileTab).find((section) => section === name);
}
