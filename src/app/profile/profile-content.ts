/*
 * Puts the brand's body under a pull-to-refresh, with a notice above it when a pull brought
 * nothing and the app's version below it while no section is open. A pull reloads the profile, and
 * the purchase history too if that is the open section; the outcome decides about the notice.
 */
import { NgComponentOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  type Type,
} from '@angular/core';
import { ProfileTab } from '../core/navigation/nav-service';
import { PlatformService } from '../core/platform/platform-service';
import { VarTextPipe } from '../core/texts/var-text-pipe';
import { RefresherComponent, type RefreshEvent } from '../ui/refresher/refresher-component';
import { ScrollArea } from '../ui/scrolling/scroll-area';
import { ProfileSections } from './profile-sections';
import { ProfileStateService } from './profile-state-service';
import { PurchaseHistory } from './purchases/purchase-history';

/** What scrolls on the profile page: the body that the brand gives it. A pull from the top loads it anew. */
@Component({
  selector: 'app-profile-content',
  imports: [NgComponentOutlet, RefresherComponent, VarTextPipe],
  providers: [ScrollArea],
  template: `
    <app-refresher [allowRefresher]="isAtTop()" (onRefresh)="refresh($event)" />
    @if (isOld()) {
      <p class="notice app-surface" role="status">Профиль не обновился: баланс мог измениться</p>
    }
    <ng-container *ngComponentOutlet="body()" />
    @if (state.data() && !sections.open()) {
      <p class="version" id="buyer-profile-info-app-version">
        {{ 'profile.version.label' | var_text }}: {{ appVersion }}
      </p>
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      box-sizing: border-box;
      min-height: 100%;
      padding: var(--app-space-8) var(--app-space-16) var(--app-space-24);
    }

    .notice {
      margin: 0 0 var(--app-space-16);
      padding: var(--app-space-16);
    }

    .version {
      margin: var(--app-space-24) 0 0;
      color: var(--app-muted-text-color);
      font-size: var(--app-text-small);
      text-align: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileContent {
  private readonly history = inject(PurchaseHistory);
  /**
   * Provided by this component, so the body created in the outlet can inject the same one.
   */
  private readonly scrollArea = inject(ScrollArea);
  protected readonly sections = inject(ProfileSections);
  protected readonly state = inject(ProfileStateService);

  readonly body = input.required<Type<unknown>>();

  protected readonly appVersion = inject(PlatformService).appVersion;
  /** The guest has pulled in vain, and nothing newer has come since. */
  protected readonly isOld = linkedSignal({
    // A new array each time, so a change of either signal resets the flag to false, even after
    // `refresh` has set it.
    source: () => [this.sections.visits(), this.state.data()],
    computation: () => false,
  });
  /**
   * Some browsers report a position below zero while the page bounces at its top.
   */
  protected readonly isAtTop = computed(() => this.scrollArea.position().top <= 0);

  protected async refresh({ target }: RefreshEvent) {
    // Read before waiting, as the guest may change the section meanwhile.
    const isHistoryOpen = this.sections.open() === ProfileTab.HISTORY;
    // Runs alongside the profile's refresh, and the spinner doesn't wait for it.
    if (isHistoryOpen) void this.history.load();
    // The flag is set only after this: a record that arrives during the refresh would reset it,
    // and `isAnswered` has to tell of this load.
    await this.state.refresh();
    // A history says so itself.
    this.isOld.set(!isHistoryOpen && !this.state.isAnswered);
    // Comes last, so that the spinner turns until the profile has settled.
    void target.hideRefresher();
  }
}
