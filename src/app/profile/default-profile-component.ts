import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { DefaultMainProfileComponent } from './dashboard/default-main-profile-component';
import { DefaultSkeletonComponent } from './default-skeleton-component';
import { DefaultToggleBoxComponent } from './default-toggle-box-component';
import { DefaultUserInfoComponent } from './default-user-info-component';
import { OpenSection } from './open-section';
import { ProfileSections } from './profile-sections';
import { ProfileStateService } from './profile-state-service';

/**
 * The buyer's profile. It opens with what the café has for them; a button leads to their data and their history. Brands
 * with a body of their own build it from the same parts.
 */
@Component({
  selector: 'tmq-default-profile',
  imports: [
    DefaultMainProfileComponent,
    DefaultSkeletonComponent,
    DefaultToggleBoxComponent,
    DefaultUserInfoComponent,
    OpenSection,
  ],
  template: `
    @if (state.data(); as buyer) {
      <app-default-user-info [buyer]="buyer" />
      @if (sections.open()) {
        <app-default-toggle-box />
        <app-open-section />
      } @else {
        <app-default-main-profile />
      }
    } @else {
      <app-default-skeleton />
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
export class DefaultProfileComponent {
  protected readonly sections = inject(ProfileSections);
  protected readonly state = inject(ProfileStateService);
}
