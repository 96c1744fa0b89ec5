import { inject, Injectable } from '@angular/core';
import { ValidateService } from '../phone/validate-service';
import { AppSettingsStateService } from '../settings/app-settings-state-service';

type Objection = 'something is missing' | 'invalid e-mail' | 'no e-mail for receipts';

/** The platform takes no more. */
export const mostChildren = 4;

/** What the brand wants to know about its buyers, at the registration and in the profile. */
@Injectable({ providedIn: 'root' })
export class BuyerFormRules {
  private readonly settings = inject(AppSettingsStateService);
  private readonly validate = inject(ValidateService);

  get isShown() {
    return {
      name: this.settings.form_name_enabled,
      surname: this.settings.form_surname_enabled,
      birthDate: this.settings.form_birth_date_enabled,
      gender: this.settings.form_gender_enabled,
      email: this.settings.form_email_enabled,
      city: this.settings.formCityEnabled,
      electronicReceipt: this.settings.form_electronic_receipt_enabled,
      children: !!this.settings.form_children_enabled,
    };
  }

  /** Nobody has to fill in what they don't see. */
  get isRequired() {
    const { isShown, settings } = this;
    return {
      name: isShown.name && settings.form_name_required,
      surname: isShown.surname && settings.form_surname_required,
      birthDate: isShown.birthDate && settings.form_birth_date_required,
      gender: isShown.gender && settings.form_gender_required,
      email: isShown.email && settings.form_email_required,
      city: isShown.city && settings.formCityRequired,
      children: isShown.children && settings.form_children_required,
    };
  }

  /** What keeps the form from being sent. */
  objection<Field extends string>(
    answers: Record<Field, unknown> & { email: string; electronicReceipt: boolean },
    isRequired: Partial<Record<Field, boolean>>,
  ): Objection | undefined {
    const isEmpty = (answer: unknown) => (Array.isArray(answer) ? !answer.length : !answer);
    const required = (Object.keys(isRequired) as Field[]).filter((field) => isRequired[field]);
    if (required.some((field) => isEmpty(answers[field]))) return 'something is missing';
    // Nobody can mend an address that there is no field for.
    if (!this.isShown.email) return undefined;
    if (!this.validate.validateEmail(answers.email)) return 'invalid e-mail';
    if (answers.electronicReceipt && !answers.email) return 'no e-mail for receipts';
    return undefined;
  }
}
