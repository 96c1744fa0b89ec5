import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  untracked,
} from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward } from 'ionicons/icons';
import { NavService } from '../../core/navigation/nav-service';
import { PlatformService } from '../../core/platform/platform-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { MainPageBlockShtampsComponent } from '../../loyalty/stamps/main-page-block-shtamps-component';
import { ProfileStatusService } from '../../loyalty/status/profile-status-service';
import { PresentService } from '../../order/cart/present-service';
import { SafeHtmlPipe } from '../../ui/html/safe-html-pipe';
import { ProfileStateService } from '../profile-state-service';

/** What the café has for this buyer: bonuses, a status, stamps and presents. */
@Component({
  selector: 'app-default-main-profile',
  imports: [IonIcon, MainPageBlockShtampsComponent, SafeHtmlPipe, VarTextPipe],
  templateUrl: './default-main-profile-component.html',
  styleUrl: './default-main-profile-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultMainProfileComponent {
  private readonly presents = inject(PresentService);
  private readonly state = inject(ProfileStateService);
  private readonly status = inject(ProfileStatusService);
  protected readonly nav = inject(NavService);

  /** How often the page has come into view. */
  readonly visits = input.required<number>();

  protected readonly appVersion = inject(PlatformService).appVersion;
  protected readonly arrow = chevronForward;

  protected readonly balance = computed(() => this.state.data()?.balance_total);
  protected readonly presentsAmount = computed(() => this.presents.localPresentList.length);
  protected readonly shtamps = computed(() => {
    const block = this.state.mainPageData()?.blocks?.findLast(({ type }) => type === 'shtamps');
    return block?.type === 'shtamps' && block.data?.length ? block : undefined;
  });

  protected readonly currentGroup = computed(() => this.state.mainPageData()?.group ?? '');
  private readonly ladder = computed(() => this.state.mainPageData()?.client_group_transition_leftover);
  protected readonly groupsList = computed(() =>
    this.status.createGroups(this.ladder() ?? {}, this.currentGroup()),
  );
  /** How much of the ladder lies behind the buyer, in percent. */
  protected readonly progress = computed(() => {
    const groups = this.groupsList();
    const place = groups.findLastIndex((group) => group.is_current_group) + 1;
    return (100 / groups.length) * place;
  });
  protected readonly nextGroupLeftovers = computed(() => {
    const ladder = this.ladder();
    if (!ladder || ladder.max_level_achieved) return [];
    const isLeadingOn = !!ladder.transition_up?.length;
    return isLeadingOn ? this.status.getNeighbourGroupLeftover(ladder.transition_up) : ['–'];
  });

  constructor() {
    // One may have been used in an order meanwhile.
    effect(() => {
      if (this.visits()) void untracked(() => this.countPresents());
    });
  }

  protected openBonusModal() {
    void this.nav.openModal('ProfileBonusModalComponent', { balanceTotal: this.balance() });
  }

  protected openStatusModal() {
    if (!this.groupsList().length) return;
    void this.nav.openModal('ProfileStatusModal', {
      statusData: this.ladder(),
      statusDataInfo: this.state.statusData(),
      currentGroup: this.currentGroup(),
    });
  }

  protected async openPresentModal() {
    if (!(await this.nav.openModal('ProfilePresentModal'))) await this.countPresents();
  }

  private async countPresents() {
    try {
      await this.presents.loadAndPreparePresentList();
    } catch (error) {
      console.warn('The presents are not known', error);
    }
  }
}
