/*
 * Frames the profile with a logout button and shows either an error page or the body that the
 * route passes in. The error page stands only while nothing is known of the buyer and the last try
 * failed; its retry runs the same load as entering the page. ProfileSections is provided here, so
 * the page and the body inside it share one instance that lives as long as the page.
 */
import { ChangeDetectionStrategy, Component, inject, input, type Type } from '@angular/core';
import { VarTextPipe } from '../core/texts/var-text-pipe';
import { PageFrame } from '../ui/page/page-frame';
import { AccountExit } from './account-exit';
import { ErrorPageComponent } from './error-page-component';
import { ProfileContent } from './profile-content';
import { ProfileSections } from './profile-sections';
import { ProfileStateService } from './profile-state-service';

/** The frame of the profile, with the way out of the account. */
@Component({
  selector: 'tmq-profile-view',
  imports: [ErrorPageComponent, PageFrame, ProfileContent, VarTextPipe],
  providers: [ProfileSections],
  template: `
    <app-page-frame
      menuItem="profile"
      [heading]="'profile.header.title' | var_text"
      [headingMark]="{ location: 'profile', text: 'profile-header' }"
    >
      <button
        end
        type="button"
        aria-label="Выйти"
        data-location="profile"
        data-action="logout"
        (click)="exit.logout()"
      >
        <i class="app-icon-logout" aria-hidden="true"></i>
      </button>
      @if (state.isErrorResponse()) {
        <app-error-page (retried)="state.load()" />
      } @else {
        <app-profile-content [body]="body()" />
      }
    </app-page-frame>
  `,
  styles: `
    button {
      display: flex;
      align-items: center;
      justify-content: center;
      width: var(--app-touch-size);
      height: var(--app-touch-size);
      background: none;
      color: inherit;
      font-size: 24px;

      &:active {
        opacity: 0.5;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileViewPage {
  private readonly sections = inject(ProfileSections);
  protected readonly exit = inject(AccountExit);
  protected readonly state = inject(ProfileStateService);

  /** From the route, which knows the brand. */
  readonly body = input.required<Type<unknown>>();

  /**
   * Ionic calls this by its name on each entry, also for a page it has kept, whose constructor
   * doesn't run again.
   */
  ionViewWillEnter() {
    // Counting up gives the effects in ProfileSections a new value per visit. At 0 they load
    // nothing.
    this.sections.visits.update((visits) => visits + 1);
    void this.state.load();
  }
}
