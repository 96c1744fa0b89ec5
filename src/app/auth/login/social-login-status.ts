/*
 * Trades the payload of a social login for a login on the platform, as soon as the component
 * starts. On success it runs the completion, shows the sign and closes the sheet with true after a
 * second. On refusal it shows the error, closes with false, ends a session that is still there and
 * makes sure that the guest gets a login page again. Both ways out go through close(), which lifts
 * the lock that ngOnInit puts on the sheet.
 */
import { ChangeDetectionStrategy, Component, inject, input, OnInit, signal } from '@angular/core';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { checkmarkCircle, closeCircle } from 'ionicons/icons';
import { ApiService } from '../../core/api/api-service';
import { NavService } from '../../core/navigation/nav-service';
import type { VkIdAuthPayload } from '../../core/records/login';
import { late } from '../../core/requests/late';
import { AuthService } from '../../core/session/auth-service';
import { VkIdService } from '../../core/session/vk-id-service';
import { ModalCtrlService } from '../../core/sheets/modal-ctrl-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { LoginCompletion } from './login-completion';

/** For how long the guest may look at the sign of success. */
const delayBeforeClosing = 1000;

/** Finishes a social login on the platform and shows how it went. Meanwhile the sheet can't be closed. */
@Component({
  selector: 'app-social-login-status',
  imports: [IonIcon, IonSpinner],
  template: `
    @if (isWaiting()) {
      <ion-spinner name="crescent" />
    } @else if (vkAuthSuccess()) {
      <ion-icon class="success" aria-hidden="true" [icon]="checkmarkCircle" />
    } @else {
      <ion-icon class="failure" aria-hidden="true" [icon]="closeCircle" />
    }
  `,
  styleUrl: './social-login-status.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { role: 'status' },
})
export class SocialLoginStatus implements OnInit {
  private readonly api = inject(ApiService);
  private readonly auth = inject(AuthService);
  private readonly completion = inject(LoginCompletion);
  private readonly nav = inject(NavService);
  /**
   * The handle is that of the LoginConfirmPage sheet, so the value given to close() is what the
   * login page receives from openModal.
   */
  private readonly sheet = inject<SheetHandle<'LoginConfirmPage'>>(SheetHandle);
  private readonly sheets = inject(ModalCtrlService);
  private readonly vkId = inject(VkIdService);

  readonly payload = input.required<VkIdAuthPayload>();

  protected readonly checkmarkCircle = checkmarkCircle;
  protected readonly closeCircle = closeCircle;
  /**
   * False means failure only once the waiting is over; until then the template shows the spinner
   * and does not look at it.
   */
  protected readonly vkAuthSuccess = signal(false);
  private readonly vkIdLoading = signal(true);
  protected readonly isWaiting = late(this.vkIdLoading);

  async ngOnInit() {
    this.sheet.allowClosing(false);
    try {
      await this.api.authSocial(this.payload());
    } catch (error) {
      console.error('The platform refuses the social login', error);
      return this.fail();
    }
    await this.completion.complete();
    this.vkAuthSuccess.set(true);
    this.vkIdLoading.set(false);
    // The second is counted from the end of the completion, not from the platform's reply.
    setTimeout(() => this.close(true), delayBeforeClosing);
  }

  private async fail() {
    this.vkIdLoading.set(false);
    // The sheet stays open and locked until this is done.
    await this.vkId.showError();
    // One that stands below closes together with this sheet.
    const isBegunOnLoginPage = this.sheets.getOpenModals().includes('LoginPage');
    // A login page that waits for this sheet turns false into undefined and closes without a
    // result.
    await this.close(false);
    // The guest can still count as logged in although authSocial has failed. That session ends
    // before a new login page opens.
    if (this.auth.isLogged()) await this.auth.logout();
    if (!isBegunOnLoginPage) void this.nav.openModal('LoginPage');
  }

  /**
   * Lifts the lock before closing, for success and failure alike.
   */
  private close(isLoggedIn: boolean) {
    this.sheet.allowClosing(true);
    return this.sheet.close(isLoggedIn);
  }
}
