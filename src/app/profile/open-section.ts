/*
 * Renders the section that `ProfileSections.open()` names, and nothing for a value without a case.
 * Changing the section destroys the components of the old one with all they hold: edits not yet
 * saved in the personal data go with the `ProfileForm` provided there.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DefaultPersonalInfoComponent } from './personal-data/default-personal-info-component';
import { DefaultRemoveProfileComponent } from './personal-data/default-remove-profile-component';
import { ProfileSections } from './profile-sections';
import { PROFILE_VARIANT } from './profile-variant';
import { DefaultPurchasesInfoComponent } from './purchases/default-purchases-info-component';
import { DefaultAddressesInfoComponent } from './saved/default-addresses-info-component';
import { DefaultCardsInfoComponent } from './saved/default-cards-info-component';

/** The section of the profile that the guest has opened. */
@Component({
  selector: 'app-open-section',
  imports: [
    DefaultAddressesInfoComponent,
    DefaultCardsInfoComponent,
    DefaultPersonalInfoComponent,
    DefaultPurchasesInfoComponent,
    DefaultRemoveProfileComponent,
  ],
  template: `
    @switch (sections.open()) {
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
        <app-default-purchases-info [look]="variant.history" [(chosenType)]="sections.historyType" />
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--app-space-16);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OpenSection {
  /**
   * The history writes the chosen type back into `historyType`, which therefore has to stay
   * writable. Kept there, the choice outlives the history component, which is made anew at each
   * opening.
   */
  protected readonly sections = inject(ProfileSections);
  /**
   * Only the history takes its look from here.
   */
  protected readonly variant = inject(PROFILE_VARIANT);
}
