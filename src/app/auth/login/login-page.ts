import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  OnInit,
  signal,
  viewChild,
} from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { AppStateService } from '../../core/app-state/app-state-service';
import { AlertService } from '../../core/dialogs/alert-service';
import { reportVisit } from '../../core/marketing/report-visit';
import { NavService } from '../../core/navigation/nav-service';
import { digitsOf } from '../../core/phone/phone-mask';
import { ValidateService } from '../../core/phone/validate-service';
import type { ApiError } from '../../core/records/common';
import type { VkIdAuthPayload } from '../../core/records/login';
import { BusyAction } from '../../core/requests/guards';
import { late } from '../../core/requests/late';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import type { SheetInputs, SheetSize } from '../../core/sheets/sheet-table';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { AppButton } from '../../ui/button/app-button';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { AuthRestriction, AuthRestrictionService } from './auth-restriction-service';
import { CaptchaComponent } from './captcha-component';
import { PhoneField } from './phone-field';
import { SocialLoginBlock } from './social-login-block';

/** For how long no other code can be asked for after a request, whatever became of it. */
const lockMilliseconds = 5000;

/**
 * Where every login begins: with a phone number, to which the platform sends a code, or with a social network. Closes
 * with true when the guest is logged in.
 */
@Component({
  selector: 'app-login-page',
  imports: [AppButton, CaptchaComponent, PhoneField, SheetFrame, SocialLoginBlock, VarTextPipe],
  templateUrl: './login-page.html',
  styleUrl: './login-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoginPage implements OnInit {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly appState = inject(AppStateService);
  private readonly authRestriction = inject(AuthRestrictionService);
  private readonly nav = inject(NavService);
  private readonly sheet = inject<SheetHandle<'LoginPage'>>(SheetHandle);
  private readonly texts = inject(VariablesStateService);
  private readonly validate = inject(ValidateService);

  /** Whether an order asks for the login. It looks the same then. */
  readonly isFromOrder = input(false);

  private readonly captcha = viewChild.required(CaptchaComponent);
  private readonly phoneField = viewChild(PhoneField);
  private readonly authSettingsLoading = signal(true);
  private readonly isLocked = signal(false);
  private readonly confirmation = new BusyAction();

  protected readonly request = new BusyAction();
  protected readonly isLoading = late(this.authSettingsLoading);
  /** Nobody types a number on the way back to a code. The field would put another country in force. */
  protected readonly asksForPhone = signal(false);
  protected readonly inputPhone = signal('');
  protected readonly canGoOn = computed(
    () => !this.isLocked() && !this.request.busy() && this.validate.validate(this.inputPhone()),
  );
  protected readonly agreementMessage = computed(() =>
    this.texts.getVariable('modal.login.agreement.message', 'Нажимая на кнопку "Далее", вы принимаете'),
  );

  constructor() {
    reportVisit('login-page-modal');
    afterRenderEffect(() => {
      if (!this.confirmation.busy()) this.phoneField()?.focus();
    });
  }

  ngOnInit() {
    void this.initAuthSettings();
    void this.returnToCodeEntry();
  }

  protected clickNext() {
    if (!this.canGoOn()) return;
    this.isLocked.set(true);
    if (this.captcha().isOn) void this.captcha().execute();
    else void this.sendConfirmationCode();
  }

  protected unlock() {
    this.isLocked.set(false);
  }

  protected readonly sendConfirmationCode = (captchaToken?: string) =>
    this.request.run(async () => {
      const phone = digitsOf(this.inputPhone());
      this.isLocked.set(true);
      setTimeout(() => this.unlock(), lockMilliseconds);
      try {
        await this.api.sendRegisterConfirmationCode(phone, captchaToken);
        // The guest may have corrected it meanwhile.
        if (phone === digitsOf(this.inputPhone())) void this.enterCode(this.authRestriction.start(phone));
      } catch (error) {
        if (!this.sheet.isClosed) void this.alert.error(error);
      }
    });

  protected confirmSocialLogin(vkIdAuthPayload: VkIdAuthPayload) {
    void this.confirm({ vkIdAuthPayload }, 'small-height');
  }

  protected openAgreement(event: Event) {
    event.preventDefault();
    void this.nav.openModal('AgreementPage');
  }

  /** Without the settings, or without a captcha that is on, no code can be had. */
  private async initAuthSettings() {
    try {
      this.appState.setConfirmationCodeSettings(await this.api.getConfirmationCodeSettings());
      this.authSettingsLoading.set(false);
      await this.captcha().init();
    } catch (error) {
      console.error('The login could not be prepared', error);
      // Whoever is entering a code already needs neither.
      if (this.confirmation.busy() || this.sheet.isClosed) return;
      const { error_description } = error as ApiError;
      await this.alert.error(error_description ?? this.texts.getVariable('apiHelper.checkConnectionWarning'));
      await this.sheet.close();
    }
  }

  /** A guest who has left the code entry, to look for the message for example, comes back to it. */
  private async returnToCodeEntry() {
    const restriction = await this.authRestriction.current();
    if (restriction && this.codeLength) await this.enterCode(restriction);
    else this.asksForPhone.set(true);
  }

  private async enterCode({ phone, authTimeMs }: AuthRestriction) {
    const { codeLength } = this;
    if (codeLength && !this.sheet.isClosed) await this.confirm({ phone, authTimeMs, codeLength });
  }

  private get codeLength(): number | undefined {
    return this.appState.getConfirmationCodeSettings()?.code_length;
  }

  private confirm(inputs: SheetInputs<'LoginConfirmPage'>, cssClass?: SheetSize) {
    return this.confirmation.run(async () => {
      const isLoggedIn = await this.nav.openModal('LoginConfirmPage', inputs, { cssClass });
      await this.sheet.close(isLoggedIn ? true : undefined);
    });
  }
}
