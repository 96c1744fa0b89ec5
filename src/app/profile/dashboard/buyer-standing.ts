import { computed, inject, Injectable } from '@angular/core';
import { NavService } from '../../core/navigation/nav-service';
import { ProfileStatusService } from '../../loyalty/status/profile-status-service';
import { ProfileStateService } from '../profile-state-service';

/** What the buyer has collected so far, for the tiles of the profile: bonuses, a status, stamps. */
@Injectable({ providedIn: 'root' })
export class BuyerStanding {
  private readonly nav = inject(NavService);
  private readonly state = inject(ProfileStateService);
  private readonly status = inject(ProfileStatusService);

  readonly balance = computed(() => this.state.data()?.balance_total);
  readonly shtamps = computed(() => {
    const block = this.state.mainPageData()?.blocks?.findLast(({ type }) => type === 'shtamps');
    return block?.type === 'shtamps' && block.data?.length ? block : undefined;
  });

  /** Empty for a buyer without a status. */
  readonly currentGroup = computed(() => this.state.mainPageData()?.group ?? '');
  private readonly ladder = computed(() => this.state.mainPageData()?.client_group_transition_leftover);
  readonly groupsList = computed(() => this.status.createGroups(this.ladder() ?? {}, this.currentGroup()));
  /** How much of the ladder lies behind the buyer, in percent. */
  readonly progress = computed(() => {
    const groups = this.groupsList();
    const place = groups.findLastIndex((group) => group.is_current_group) + 1;
    return (100 / groups.length) * place;
  });
  /** What is missing for the next level; nothing on the highest one. */
  readonly nextGroupLeftovers = computed(() => {
    const ladder = this.ladder();
    if (!ladder || ladder.max_level_achieved) return [];
    const isLeadingOn = !!ladder.transition_up?.length;
    return isLeadingOn ? this.status.getNeighbourGroupLeftover(ladder.transition_up, true) : ['–'];
  });

  openBonusModal() {
    void this.nav.openModal('ProfileBonusModalComponent', { balanceTotal: this.balance() });
  }

  openStatusModal() {
    if (!this.groupsList().length) return;
    void this.nav.openModal('ProfileStatusModal', {
      statusData: this.ladder(),
      statusDataInfo: this.state.statusData(),
      currentGroup: this.currentGroup(),
    });
  }
}
