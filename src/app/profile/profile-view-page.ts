import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { VarTextPipe } from '../core/texts/var-text-pipe';
import { PageFrame } from '../ui/page/page-frame';
import { AccountExit } from './account-exit';
import { DefaultProfileComponent } from './default-profile-component';
import { ErrorPageComponent } from './error-page-component';
import { ProfileStateService } from './profile-state-service';

/** The frame of the profile, with the way out of the account. */
@Component({
  selector: 'tmq-profile-view',
  imports: [DefaultProfileComponent, ErrorPageComponent, PageFrame, VarTextPipe],
  template: `
    <app-page-frame menuItem="profile" [heading]="'profile.header.title' | var_text">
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
        <tmq-default-profile [isEditProfile]="isEditProfile()" [visits]="visits()" />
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
  protected readonly exit = inject(AccountExit);
  protected readonly state = inject(ProfileStateService);

  /** From the address, as text. */
  readonly isEditProfile = input<string>();

  /** The kit keeps pages: what they show is loaded anew whenever they come into view. */
  protected readonly visits = signal(0);

  ionViewWillEnter() {
    this.visits.update((visits) => visits + 1);
    void this.state.load();
  }
}
