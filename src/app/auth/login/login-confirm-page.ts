/*
 * Takes the code that the guest types, logs them in with it, and counts down until another code
 * may be requested. A login that fails because the number is unknown turns into a registration
 * with the same code, either in a sheet of its own or directly. Other refusals empty the field and
 * show the error. The countdown rests on sentAt, which is set on init and again after each new
 * code, while a ticker makes it recompute. The sheet closes with true once the guest is in.
 */
import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { platformSays } from '../../core/api/platform-words';
import { AlertService } from '../../core/dialogs/alert-service';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import { CLOCK } from '../../core/platform/clock';
import type { ApiError } from '../../core/records/common';
import type { VkIdAuthPayload } from '../../core/records/login';
import { BusyAction } from '../../core/requests/guards';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VarTextReactivePipe } from '../../core/texts/var-text-reactive-pipe';
import { AppButton } from '../../ui/button/app-button';
import { CodeField } from '../../ui/code/code-field';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { AuthRestrictionService } from './auth-restriction-service';
import { CaptchaComponent } from './captcha-component';
import { LoginCompletion } from './login-completion';
import { SocialLoginStatus } from './social-login-status';

/** The sheet is still moving before. */
const delayBeforeFocus = 1000;

/**
 * Completes a login with the code that was sent to the guest's phone; a number that the platform doesn't know yet is
 * registered on the way. With the reply of a social network it only shows how that login goes.
 */
@Component({
  selector: 'app-login-confirm-page',
  imports: [
    AppButton,
    CaptchaComponent,
    CodeField,
    SheetFrame,
    SocialLoginStatus,
    VarTextPipe,
    VarTextReactivePipe,
  ],
  templateUrl: './login-confirm-page.html',
  styleUrl: './login-confirm-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginConfirmPage implements OnInit {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly appSettings = inject(AppSettingsStateService);
  private readonly authRestriction = inject(AuthRestrictionService);
  private readonly clock = inject(CLOCK);
  private readonly completion = inject(LoginCompletion);
  private readonly nav = inject(NavService);
  private readonly sheet = inject<SheetHandle<'LoginConfirmPage'>>(SheetHandle);

  readonly phone = input('');
  /** When the code was sent. */
  readonly authTimeMs = input(0);
  /**
   * While this is 0 the code can't become complete, since an empty passcode doesn't count.
   */
  readonly codeLength = input(0);
  readonly vkIdAuthPayload = input<VkIdAuthPayload>();

  private readonly captcha = viewChild(CaptchaComponent);
  private readonly codeField = viewChild(CodeField);
  /**
   * A copy of authTimeMs that can be written, as an input can't: a new code moves it forward.
   */
  private readonly sentAt = signal(0);
  /**
   * Its value means nothing; only its change every second matters.
   */
  private readonly seconds = signal(0);

  protected readonly login = new BusyAction();
  protected readonly newCode = new BusyAction();
  protected readonly passcode = signal('');
  protected readonly isComplete = computed(
    () => this.passcode().length > 0 && this.passcode().length === this.codeLength(),
  );
  /** Seconds until another code may be asked for. */
  protected readonly intervalCounter = computed(() => {
    // The clock isn't a signal. Without this read the computed value would be kept and the
    // countdown would stand still.
    this.seconds();
    // A code sent 20 s ago gives 40; after 61 s secondsLeft is undefined and the counter shows 0.
    return this.authRestriction.secondsLeft(this.sentAt()) ?? 0;
  });

  constructor() {
    reportVisit('login-confirm-modal');
    const ticker = setInterval(() => this.seconds.update((seconds) => seconds + 1), 1000);
    // The interval would otherwise go on ticking after the page is destroyed.
    inject(DestroyRef).onDestroy(() => clearInterval(ticker));
    // The captcha and the code field are view children, which can't be found before the view is
    // rendered.
    afterNextRender(() => {
      // A failure shows when the guest asks for another code.
      this.captcha()
        ?.init()
        .catch(() => {});
      setTimeout(() => this.codeField()?.focus(), delayBeforeFocus);
    });
  }

  /**
   * The inputs aren't set yet in the constructor, so the start of the countdown is settled here.
   */
  ngOnInit() {
    const isWaiting = this.authRestriction.secondsLeft(this.authTimeMs());
    // With 40 s left the given time is kept. With 0 or undefined the count starts from now, at the
    // full 60.
    this.sentAt.set(isWaiting ? this.authTimeMs() : this.clock().getTime());
  }

  protected readonly loginConfirm = () =>
    this.login.run(async () => {
      // Also stops a call that comes before the last digit.
      if (!this.isComplete()) return;
      const code = this.passcode();
      try {
        await this.api.authLogin(this.phone(), code);
      } catch (error) {
        // The guest has left the sheet, so neither an alert nor a registration should follow.
        if (this.sheet.isClosed) return;
        const isUnknown = platformSays(
          'nobody has registered this number',
          (error as ApiError).error_description,
        );
        return isUnknown ? this.authRegister(code) : this.refuse(error);
      }
      // Comes before closing, so whoever waits for the sheet's true finds the buyer already logged
      // in.
      await this.completion.complete();
      await this.sheet.close(true);
    });

  protected getConfirmCodeHandler() {
    // With the check on, this only starts it: the token arrives later as the captcha's nextEvent,
    // or noToken tells that there is none.
    if (this.captcha()?.isOn) void this.captcha()?.execute();
    else void this.getConfirmCode();
  }

  protected readonly getConfirmCode = (captchaToken?: string) =>
    this.newCode.run(async () => {
      try {
        await this.api.sendRegisterConfirmationCode(this.phone(), captchaToken);
        // Reached only when the code was sent. start stores the request and returns its time,
        // which sets the countdown back to 60; after a failure the old time stays.
        this.sentAt.set(this.authRestriction.start(this.phone()).authTimeMs);
      } catch (error) {
        if (!this.sheet.isClosed) void this.alert.error(error);
      }
    });

  private async authRegister(code: string) {
    // The code is about to be used up by the registration, so the stored request is removed and
    // current no longer leads back to it.
    await this.authRestriction.end();
    if (this.appSettings.show_registration_profile) {
      const isRegistered = await this.nav.openModal('RegistrationPage', { phone: this.phone(), code });
      // Any falsy answer closes this sheet too, but without a result, so it isn't taken for a
      // login.
      await this.sheet.close(isRegistered ? true : undefined);
      return;
    }
    try {
      await this.api.authRegister({ phone: this.phone(), code });
    } catch (error) {
      return this.refuse(error);
    }
    // Skips the new offline order code; the menus are still refreshed.
    await this.completion.complete({ offlineCode: false });
    await this.sheet.close(true);
  }

  /**
   * Empties the field first, which makes the code incomplete again, and returns the focus only
   * after the alert has settled. On a closed sheet it does nothing.
   */
  private refuse(error: unknown) {
    if (this.sheet.isClosed) return;
    this.passcode.set('');
    void this.alert.error(error).then(() => this.codeField()?.focus());
  }
}
