import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { NavService } from '../../core/navigation/nav-service';
import { BuyerStanding } from '../../profile/dashboard/buyer-standing';
import { FittingNumber } from '../../profile/dashboard/fitting-number';
import { WayToNextStatus } from '../../profile/dashboard/way-to-next-status';

/** The category whose articles are what can be had for bonuses. */
const bonusMenu = '454a8eed-4141-83b0-756c-c777b39423d4';

/** What the buyer has, what it is good for, and how to get more. */
@Component({
  selector: 'app-profile-cards',
  imports: [FittingNumber, WayToNextStatus],
  template: `
    <button type="button" class="app-surface with-icon" (click)="presentContentGalvoria()">
      <span class="icon"><i class="app-icon-gift" aria-hidden="true"></i></span>
      <b>Потратить<br />бонусы</b>
    </button>
    @if (standing.currentGroup()) {
      <button type="button" class="app-surface" (click)="standing.openStatusModal()">
        Текущий статус
        <b>{{ standing.currentGroup() }}</b>
        <app-way-to-next-status />
      </button>
    }
    <button type="button" class="app-surface with-icon" (click)="nav.inviteFriend()">
      <span class="icon"><i class="app-icon-add-user" aria-hidden="true"></i></span>
      <b>Пригласить<br />друга</b>
    </button>
    <button type="button" class="app-surface" (click)="standing.openBonusModal()">
      Бонусов
      <app-fitting-number [value]="standing.balance()" />
    </button>
  `,
  styleUrl: './profile-cards-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileCardsComponent {
  protected readonly nav = inject(NavService);
  protected readonly standing = inject(BuyerStanding);

  protected presentContentGalvoria() {
    void this.nav.contentList(bonusMenu);
  }
}
