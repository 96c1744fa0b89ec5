/*
 * Lets the buyer edit their record through a `ProfileForm` and saves it with `saveInfo`. The form
 * is provided by this component, so each opening starts without edits, while the record beneath
 * them comes from `ProfileStateService`. A save goes through the form's check, the request, the
 * names in the cart and a notice, in that order, and an objection or an error ends it with an
 * alert.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { buyerBirthdays } from '../../core/buyer/birthday-limits';
import { AlertService } from '../../core/dialogs/alert-service';
import { DatexPipe } from '../../core/formatting/datex-pipe';
import { PhonePipe } from '../../core/phone/phone-pipe';
import { CLOCK } from '../../core/platform/clock';
import { BusyAction } from '../../core/requests/guards';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { OrderParamsUserInfoStateService } from '../../order/customer/order-params-user-info-state-service';
import { BirthDateField } from '../../ui/birth-date/birth-date-field';
import { AppButton } from '../../ui/button/app-button';
import { DropdownCityComponent } from '../../ui/city/dropdown-city-component';
import { AppChoice } from '../../ui/form/app-choice';
import { AppField } from '../../ui/form/app-field';
import { CheckRow } from '../../ui/form/check-row';
import { ChildrenField } from '../../ui/form/children-field';
import { ChoiceTray } from '../../ui/form/choice-tray';
import { FormRow } from '../../ui/form/form-row';
import { ProfileSections } from '../profile-sections';
import { ProfileStateService } from '../profile-state-service';
import { PROFILE_VARIANT } from '../profile-variant';
import { ProfileForm } from './profile-form';

/** What the buyer has told about themselves, to be changed. */
@Component({
  selector: 'app-default-personal-info',
  imports: [
    AppButton,
    AppChoice,
    AppField,
    BirthDateField,
    CheckRow,
    ChildrenField,
    ChoiceTray,
    DatexPipe,
    DropdownCityComponent,
    FormRow,
    PhonePipe,
    VarTextPipe,
  ],
  providers: [ProfileForm],
  templateUrl: './default-personal-info-component.html',
  styleUrl: './default-personal-info-component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DefaultPersonalInfoComponent {
  private readonly alert = inject(AlertService);
  private readonly customer = inject(OrderParamsUserInfoStateService);
  /**
   * The pipe serves as a service here, for the alerts that are worded outside the template.
   */
  private readonly texts = inject(VarTextPipe);
  protected readonly form = inject(ProfileForm);
  protected readonly sections = inject(ProfileSections);
  protected readonly settings = inject(AppSettingsStateService);
  protected readonly state = inject(ProfileStateService);
  protected readonly variant = inject(PROFILE_VARIANT);

  /**
   * Reckoned once, from the clock at the time the component is made.
   */
  protected readonly birthdays = buyerBirthdays(inject(CLOCK)());
  /**
   * The labels are keys of texts, not the texts themselves.
   */
  protected readonly genders = [
    { value: 'male', label: 'global.male' },
    { value: 'female', label: 'global.female' },
  ] as const;
  protected readonly saving = new BusyAction();

  /**
   * An arrow function in a field, so that it keeps `this` when it is handed on as a value.
   */
  protected readonly saveInfo = () =>
    this.saving.run(async () => {
      // Checked before anything is sent; what comes back is the key of a text.
      const objection = this.form.objection();
      if (objection) return void this.alert.alert('', this.texts.transform(objection));
      let bonuses: number;
      try {
        bonuses = await this.form.save();
      } catch (error) {
        // Returning here keeps the names in the cart as they were and skips the congratulation.
        // Besides a failed request, the error can be the form's own about too many children.
        return void this.alert.error(error);
      }
      if (this.variant.renamesCustomer) this.updateNamesInCart();
      // Not awaited, so `saving` doesn't stay busy until the notice is closed.
      void this.congratulate(bonuses);
    });

  /** Orders are for this buyer, unless they say otherwise. */
  private updateNamesInCart() {
    // Taken from the record, not from the form. An empty name or surname leaves the one in the
    // cart alone.
    const { name, surname } = this.state.data() ?? {};
    if (name) this.customer.setName(name);
    if (surname) this.customer.setSurname(surname);
  }

  /**
   * With 50 bonuses the text is `bonusWriteOnAlert` and gets the 50; with 0 it is
   * `updateSuccessAlert`. The parameter's name is also the key under which the text receives the
   * number.
   */
  private congratulate(bonus_amount: number) {
    const notice = bonus_amount ? 'bonusWriteOnAlert' : 'updateSuccessAlert';
    return this.alert.alert(
      this.texts.transform(`profile.${notice}.header`),
      this.texts.transform(`profile.${notice}.message`, { bonus_amount }),
    );
  }
}
