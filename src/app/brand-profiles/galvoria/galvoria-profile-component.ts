import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MainPageBlockShtampsComponent } from '../../loyalty/stamps/main-page-block-shtamps-component';
import { BuyerStanding } from '../../profile/dashboard/buyer-standing';
import { DefaultSkeletonComponent } from '../../profile/default-skeleton-component';
import { DefaultToggleBoxComponent } from '../../profile/default-toggle-box-component';
import { DefaultUserInfoComponent } from '../../profile/default-user-info-component';
import { OpenSection } from '../../profile/open-section';
import { ProfileSections } from '../../profile/profile-sections';
import { ProfileStateService } from '../../profile/profile-state-service';
import { commonProfile, PROFILE_VARIANT, type ProfileVariant } from '../../profile/profile-variant';
import { ProfileCardsComponent } from './profile-cards-component';

const variant: ProfileVariant = {
  ...commonProfile,
  phoneLabel: 'Телефон',
  phoneAsTyped: true,
  takesMissingBirthDate: true,
};

/** The profile of a brand whose guests spend their bonuses on a menu of their own. */
@Component({
  selector: 'tmq-galvoria-profile',
  imports: [
    DefaultSkeletonComponent,
    DefaultToggleBoxComponent,
    DefaultUserInfoComponent,
    MainPageBlockShtampsComponent,
    OpenSection,
    ProfileCardsComponent,
  ],
  providers: [{ provide: PROFILE_VARIANT, useValue: variant }],
  template: `
    @if (state.data(); as buyer) {
      <app-default-user-info [buyer]="buyer" />
      @if (sections.open()) {
        <app-default-toggle-box withoutIcons />
        <app-open-section />
      } @else {
        <app-profile-cards />
        @if (standing.shtamps(); as block) {
          <main-page-block-shtamps id="main-page-block-shtamps" [block]="block" />
        }
      }
    } @else {
      <app-default-skeleton [tiles]="[{ height: 185 }, { height: 185 }, { height: 90 }, { height: 90 }]" />
    }
  `,
  styles: `
    :host {
      --app-button-background-color: transparent;
      --app-button-text-color: currentcolor;
      --app-button-border: 1px solid;

      display: flex;
      flex-direction: column;
      gap: var(--app-space-16);
      container-type: inline-size;
    }

    /* Pressed, the button is as light as the words beside it. */
    app-default-user-info {
      --app-element-background-color: var(--app-page-text-color);
      --app-element-text-color: var(--app-page-background-color);
    }

    app-default-toggle-box {
      --chosen-tile-color: var(--app-page-text-color);
      --chosen-tile-text-color: var(--app-page-background-color);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GalvoriaProfileComponent {
  protected readonly sections = inject(ProfileSections);
  protected readonly standing = inject(BuyerStanding);
  protected readonly state = inject(ProfileStateService);
}
