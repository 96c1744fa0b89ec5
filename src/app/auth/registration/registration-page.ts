/*
 * Registers a buyer with the phone number and confirmation code handed in, and logs them in. A tap
 * on the button checks the form, sends it, completes the login and closes the sheet with true, in
 * that order, so the opener hears of success only when the login is done. An objection to the form
 * or a failed request leaves the sheet as it is. The sheet may also be closed while the request
 * runs: the registration then goes on, but the main page is told to update and no congratulation
 * appears.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { ApiService } from '../../core/api/api-service';
import { buyerBirthdays } from '../../core/buyer/birthday-limits';
import { AlertService } from '../../core/dialogs/alert-service';
import { reportVisit } from '../../core/marketing/report-visit';
import { MainPageUpdateService } from '../../core/navigation/main-page-update-service';
import { PhonePipe } from '../../core/phone/phone-pipe';
import { CLOCK } from '../../core/platform/clock';
import type { RegisterReply } from '../../core/records/buyer';
import { BusyAction } from '../../core/requests/guards';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { BirthDateField } from '../../ui/birth-date/birth-date-field';
import { AppButton } from '../../ui/button/app-button';
import { DropdownCityComponent } from '../../ui/city/dropdown-city-component';
import { AppChoice } from '../../ui/form/app-choice';
import { AppField } from '../../ui/form/app-field';
import { CheckRow } from '../../ui/form/check-row';
import { ChildrenField } from '../../ui/form/children-field';
import { ChoiceTray } from '../../ui/form/choice-tray';
import { FormRow } from '../../ui/form/form-row';
import { SheetFrame } from '../../ui/sheet/sheet-frame';
import { LoginCompletion } from '../login/login-completion';
import { RegistrationForm } from './registration-form';

/** Asks a new buyer for what the organisation wants to know. Closes with true when they are registered and logged in. */
@Component({
  selector: 'app-registration-page',
  imports: [
    AppButton,
    AppChoice,
    AppField,
    BirthDateField,
    CheckRow,
    ChildrenField,
    ChoiceTray,
    DropdownCityComponent,
    FormRow,
    PhonePipe,
    SheetFrame,
    VarTextPipe,
  ],
  providers: [RegistrationForm],
  templateUrl: './registration-page.html',
  styleUrl: './registration-page.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RegistrationPage {
  private readonly alert = inject(AlertService);
  private readonly api = inject(ApiService);
  private readonly completion = inject(LoginCompletion);
  private readonly mainPageUpdate = inject(MainPageUpdateService);
  private readonly sheet = inject<SheetHandle<'RegistrationPage'>>(SheetHandle);
  private readonly texts = inject(VarTextPipe);

  readonly phone = input.required<string>();
  /** The confirmation code, which the platform has accepted. */
  readonly code = input.required<string>();

  /**
   * The clock is read once, when the page is created, so the limits stay the same while it is
   * open.
   */
  protected readonly birthdays = buyerBirthdays(inject(CLOCK)());
  /**
   * The component provides the form itself, so what was typed lives and dies with this page.
   */
  protected readonly form = inject(RegistrationForm);
  protected readonly registration = new BusyAction();

  constructor() {
    reportVisit('registration-modal');
  }

  protected readonly clickNext = () =>
    this.registration.run(async () => {
      // An objection is the key of a text. It ends the action before anything is sent.
      const objection = this.form.objection();
      if (objection) return void this.alert.alert('', this.texts.transform(objection));
      let reply: RegisterReply;
      try {
        reply = await this.api.authRegister(this.form.request(this.phone(), this.code()));
      } catch (error) {
        // Nobody is left to read the error once the sheet is closed, so it is dropped then.
        return this.sheet.isClosed ? undefined : void this.alert.error(error);
      }
      await this.completion.complete({ menus: false });
      // This has to be read before the next line closes the sheet, or it couldn't tell who did.
      const wasClosed = this.sheet.isClosed;
      await this.sheet.close(true);
      // Whoever has closed it is back on a main page that was loaded for a guest.
      if (wasClosed) this.mainPageUpdate.changeFlagToUpdateNow();
      else void this.congratulate(reply);
    });

  protected cancelRegistration() {
    void this.sheet.close();
  }

  private async congratulate({ bonus_amount }: RegisterReply) {
    // The amount may come as text. "0.00" becomes 0 and a missing amount NaN, and both skip the
    // message, while "150.00" shows it.
    if (Number(bonus_amount)) {
      await this.alert.alert(
        this.texts.transform('modal.registration.bonusSuccess.header'),
        this.texts.transform('modal.registration.bonusSuccess.text', { bonus_amount }),
      );
    }
    // The second message waits for the first, so the two don't appear together.
    if (this.form.referralCode()) {
      await this.alert.alert('', this.texts.transform('modal.registration.promocodeSuccess'));
    }
  }
}
