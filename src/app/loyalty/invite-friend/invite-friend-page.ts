/*
 * Shows the visitor's referral code and hands an invitation containing it to the share dialog of
 * the device. The page data arrives as an input, and the template reads code and friend count from
 * one computed value; a count of 0 hides the friends block. A press of the button builds the text
 * from the app settings, then shares it, or copies it where sharing isn't possible. If copying
 * fails as well, a dialog shows the text.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { Share } from '@capacitor/share';
import { AlertService } from '../../core/dialogs/alert-service';
import { ToastControllerService } from '../../core/dialogs/toast-controller-service';
import type { PageData } from '../../core/page-data/page-data';
import { GLOBAL_WINDOW } from '../../core/platform/global-window';
import type { ReferralCodeInfo } from '../../core/records/buyer';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { AppMetricaIdDirective } from '../../ui/analytics/app-metrica-id-directive';
import { AppButton } from '../../ui/button/app-button';
import { SafeHtmlPipe } from '../../ui/html/safe-html-pipe';
import { MessagesButtonComponent } from '../../ui/messages/messages-button-component';
import { PageFrame } from '../../ui/page/page-frame';

/** The code by which friends become guests, and the way to send it to them. */
@Component({
  selector: 'app-invite-friend',
  imports: [AppButton, AppMetricaIdDirective, MessagesButtonComponent, PageFrame, SafeHtmlPipe, VarTextPipe],
  template: `
    <app-page-frame [heading]="'invite-friend.header.title' | var_text">
      <app-messages-button end appMetricaId="message-button-click" />
      <div class="page">
        <i class="app-icon-gift" aria-hidden="true"></i>
        <div [innerHTML]="'invite-friend.code-note-message.text' | var_text | safeHtml"></div>
        <p class="code">
          <span [style.--signs]="info().referral_code.length">{{ info().referral_code }}</span>
        </p>
        @if (info().amount_referrals; as friends) {
          <div [innerHTML]="'invite-friend.amount-referrs.title' | var_text | safeHtml"></div>
          <p class="friends">{{ friends }}</p>
        }
      </div>
      <button footer type="button" appButton (click)="shareCode()">
        {{ 'inviteFriend.shareCodeLabel' | var_text }}
      </button>
    </app-page-frame>
  `,
  styleUrl: './invite-friend-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InviteFriendPage {
  private readonly alert = inject(AlertService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly notices = inject(ToastControllerService);
  private readonly texts = inject(VariablesStateService);
  private readonly windowRef = inject(GLOBAL_WINDOW);

  /** From the route. */
  readonly data = input.required<PageData<ReferralCodeInfo>>();

  /**
   * Reads the input inside the computation, so new page data from the route changes the code on
   * the screen and in the next invitation.
   */
  protected readonly info = computed(() => this.data().content());

  /**
   * Title and text are ready before the ways part, because both sharing and copying need them.
   */
  protected async shareCode() {
    const title = this.texts.getVariable('inviteFriend.dialogTitle');
    // Every "{{code}}" is filled, not just the first. The replacement is a function, so that a
    // code with "$&" in it would go in unchanged.
    const text = this.appSettings.sms_invite_text.replaceAll('{{code}}', () => this.info().referral_code);
    const { value: canShare } = await Share.canShare();
    // Returning the promise of the copy keeps this method pending until the notice or the dialog
    // has had its turn, and keeps the share call below from running.
    if (!canShare) return this.copy(title, text);
    // Who changes their mind has seen what happened.
    await Share.share({ title, text, dialogTitle: title }).catch((reason: unknown) =>
      console.warn('The invitation was not shared', reason),
    );
  }

  /** Many browsers on a desk have no way to share. */
  private async copy(title: string, text: string) {
    try {
      // Awaited inside the `try`, so that a refused permission ends in the `catch`. So does a
      // browser without `clipboard`, as on pages without a secure connection, where reading
      // `writeText` throws.
      await this.windowRef.navigator.clipboard.writeText(text);
      // Reached only once the text is on the clipboard, so the notice never announces a copy that
      // failed.
      this.notices.showNotice('Приглашение скопировано');
    } catch {
      // The last resort: the invitation itself is the message, so that it can still be read and
      // passed on by hand.
      await this.alert.alert(title, text);
    }
  }
}
