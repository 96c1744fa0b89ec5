/*
 * Brings together what the profile's first view shows and keeps the number of presents current.
 * The standing derives its values from state held elsewhere, whereas the presents are requested
 * here: with the visits of the profile, and again after their sheet closes without a result. Both
 * routes go through countPresents, and the number follows the list in PresentService.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward } from 'ionicons/icons';
import { NavService } from '../../core/navigation/nav-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { MainPageBlockShtampsComponent } from '../../loyalty/stamps/main-page-block-shtamps-component';
import { PresentService } from '../../order/cart/present-service';
import { SafeHtmlPipe } from '../../ui/html/safe-html-pipe';
import { ProfileSections } from '../profile-sections';
import { BuyerStanding } from './buyer-standing';
import { WayToNextStatus } from './way-to-next-status';

/** What the café has for this buyer: bonuses, a status, stamps and presents. */
@Component({
  selector: 'app-default-main-profile',
  imports: [IonIcon, MainPageBlockShtampsComponent, SafeHtmlPipe, VarTextPipe, WayToNextStatus],
  templateUrl: './default-main-profile-component.html',
  styleUrl: './default-main-profile-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultMainProfileComponent {
  private readonly presents = inject(PresentService);
  protected readonly nav = inject(NavService);
  protected readonly standing = inject(BuyerStanding);

  protected readonly arrow = chevronForward;
  /**
   * Follows the service's list, so countPresents has no result to pass on.
   */
  protected readonly presentsAmount = computed(() => this.presents.localPresentList.length);

  constructor() {
    // One may have been used in an order meanwhile.
    inject(ProfileSections).loadWithEachVisit(() => this.countPresents());
  }

  protected async openPresentModal() {
    // A truthy result from the sheet skips the recount.
    if (!(await this.nav.openModal('ProfilePresentModal'))) await this.countPresents();
  }

  /**
   * A failure ends here with a warning, so a failed count doesn't reject the opening of the sheet.
   */
  private async countPresents() {
    try {
      await this.presents.loadAndPreparePresentList();
    } catch (error) {
      console.warn('The presents are not known', error);
    }
  }
}
