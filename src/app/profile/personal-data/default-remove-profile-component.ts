/*
 * Shows a text about removing the profile and a button that leaves the whole removal to
 * `AccountExit`. The message is bound as HTML, so markup in it is rendered, while the label of the
 * button is plain text.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { SafeHtmlPipe } from '../../ui/html/safe-html-pipe';
import { AccountExit } from '../account-exit';

/** For whoever wants to leave for good. */
@Component({
  selector: 'app-default-remove-profile',
  imports: [SafeHtmlPipe, VarTextPipe],
  template: `
    <span [innerHTML]="'profile.removeProfile.message' | var_text | safeHtml"></span>
    <button type="button" (click)="exit.removeAccount()">
      {{ 'profile.removeProfile.btnLabel' | var_text }}
    </button>
  `,
  styles: `
    :host {
      color: var(--app-muted-text-color);
      font-size: var(--app-text-small);
      text-align: center;
    }

    button {
      display: block;
      min-height: var(--app-touch-size);
      margin: 0 auto;
      background: none;
      color: var(--app-danger-color);
      font: inherit;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultRemoveProfileComponent {
  /**
   * The template ignores what `removeAccount()` returns, so its outcome has to be dealt with
   * there.
   */
  protected readonly exit = inject(AccountExit);
}
