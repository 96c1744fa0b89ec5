import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { DefaultPersonalInfoComponent } from './personal-data/default-personal-info-component';
import { DefaultRemoveProfileComponent } from './personal-data/default-remove-profile-component';
import { ProfileSections } from './profile-sections';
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
        <app-default-personal-info [canCancel]="canCancel()" />
        <app-default-remove-profile />
      }
      @case ('addresses') {
        <app-default-addresses-info />
      }
      @case ('cards') {
        <app-default-cards-info />
      }
      @case ('history') {
        <app-default-purchases-info [ordersFirst]="ordersFirst()" />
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
  protected readonly sections = inject(ProfileSections);

  /** Beside the button that saves the personal data stands one that doesn't. */
  readonly canCancel = input(false, { transform: booleanAttribute });
  /** The history begins with the orders of the app and not with everything that was bought. */
  readonly ordersFirst = input(false, { transform: booleanAttribute });
}
