/*
 * Gives one brand its own profile body, built from parts of the common profile. The variant object
 * is provided on the component, so the parts rendered inside it find these settings through
 * PROFILE_VARIANT without being passed them. The class itself holds no logic: it exposes services
 * and an icon to its template.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { chevronForward } from 'ionicons/icons';
import { NavService } from '../../core/navigation/nav-service';
import { MainPageBlockShtampsComponent } from '../../loyalty/stamps/main-page-block-shtamps-component';
import { BuyerStanding } from '../../profile/dashboard/buyer-standing';
import { FittingNumber } from '../../profile/dashboard/fitting-number';
import { WayToNextStatus } from '../../profile/dashboard/way-to-next-status';
import { DefaultSkeletonComponent } from '../../profile/default-skeleton-component';
import { DefaultToggleBoxComponent } from '../../profile/default-toggle-box-component';
import { DefaultUserInfoComponent } from '../../profile/default-user-info-component';
import { OpenSection } from '../../profile/open-section';
import { ProfileSections } from '../../profile/profile-sections';
import { ProfileStateService } from '../../profile/profile-state-service';
import { PROFILE_VARIANT, type ProfileVariant } from '../../profile/profile-variant';
import { styleOfProfile } from '../../profile/purchases/history-style';

/**
 * One constant shared by every instance of the component, so nothing should write to it.
 */
const variant: ProfileVariant = {
  canCancel: true,
  renamesCustomer: false,
  phoneLabel: 'Телефон',
  phoneAsTyped: true,
  takesMissingBirthDate: true,
  history: {
    ordersFirst: true,
    exactPrices: true,
    // The common words are spread first and the two brand texts after them; the other way round,
    // the common ones would win. Words not named here stay as styleOfProfile gives them.
    words: (text) => ({
      ...styleOfProfile.words(text),
      nothingYet: 'Пока заказов не было',
      bought: 'Покупка совершена',
    }),
  },
};

/** The profile of a brand that counts its bonuses in units of its own. */
@Component({
  selector: 'tmq-brulavo-profile',
  imports: [
    DefaultSkeletonComponent,
    DefaultToggleBoxComponent,
    DefaultUserInfoComponent,
    FittingNumber,
    IonIcon,
    MainPageBlockShtampsComponent,
    OpenSection,
    WayToNextStatus,
  ],
  providers: [{ provide: PROFILE_VARIANT, useValue: variant }],
  templateUrl: './brulavo-profile-component.html',
  styleUrl: './brulavo-profile-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrulavoProfileComponent {
  /**
   * The component provides nothing but the variant, so these four services come from an injector
   * outside it and their state is shared with whatever else uses that injector.
   */
  protected readonly nav = inject(NavService);
  protected readonly sections = inject(ProfileSections);
  protected readonly standing = inject(BuyerStanding);
  protected readonly state = inject(ProfileStateService);

  /**
   * Holds the icon's own data, since a template can reach members of the class but not imports of
   * the file.
   */
  protected readonly arrow = chevronForward;
}
