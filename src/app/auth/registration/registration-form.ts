import { computed, inject, Injectable, signal } from '@angular/core';
import type { ChildInfo } from '../../core/buyer/profile-common-service';
import { ValidateService } from '../../core/phone/validate-service';
import type { Gender } from '../../core/records/buyer';
import type { Id } from '../../core/records/common';
import type { AuthRegisterRequest } from '../../core/records/login';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';

/** The platform takes no more. */
const mostChildren = 4;

/**
 * What a new buyer tells about themselves. The settings of this moment say which fields are shown, and which of those
 * have to be filled.
 */
@Injectable()
export class RegistrationForm {
  private readonly settings = inject(AppSettingsStateService);
  private readonly validate = inject(ValidateService);

  readonly isShown = {
    name: this.settings.form_name_enabled,
    surname: this.settings.form_surname_enabled,
    birthDate: this.settings.form_birth_date_enabled,
    gender: this.settings.form_gender_enabled,
    email: this.settings.form_email_enabled,
    city: this.settings.formCityEnabled,
    referralCode: this.settings.show_referral_code && this.settings.form_referral_enabled,
    electronicReceipt: this.settings.form_electronic_receipt_enabled,
    children: this.settings.form_children_enabled,
  };
  readonly isRequired = {
    name: this.isShown.name && this.settings.form_name_required,
    surname: this.isShown.surname && this.settings.form_surname_required,
    birthDate: this.isShown.birthDate && this.settings.form_birth_date_required,
    gender: this.isShown.gender && this.settings.form_gender_required,
    email: this.isShown.email && this.settings.form_email_required,
    city: this.isShown.city && this.settings.formCityRequired,
    referralCode: this.isShown.referralCode && this.settings.form_referral_required,
    children: !!this.isShown.children && this.settings.form_children_required,
  };

  readonly name = signal('');
  readonly surname = signal('');
  readonly birthDate = signal('');
  readonly gender = signal<Gender | null>(null);
  readonly email = signal('');
  readonly city = signal<Id | null>(null);
  /** Null as long as nobody has touched the field. */
  readonly referralCode = signal<string | null>(null);
  readonly isElectronicReceipt = signal(this.isShown.electronicReceipt);
  readonly children = signal<ChildInfo[]>([]);

  /** The guest has begun to fill in the form. */
  readonly hasData = computed(() =>
    [this.name, this.surname, this.birthDate, this.gender, this.email, this.city, this.referralCode].some(
      (field) => field(),
    ),
  );
  readonly isAllowAddChild = computed(() => this.children().length < mostChildren);

  /** Key of the text that tells what is wrong; nothing when the form can be sent. */
  objection(): string | undefined {
    if (this.lacksRequired()) return 'modal.registration.error.requiredFields';
    if (!this.validate.validateEmail(this.email())) return 'modal.registration.error.invalidEmail';
    if (this.isElectronicReceipt() && !this.email()) return 'modal.registration.error.invalidBillsEmail';
    return undefined;
  }

  request(phone: string, code: string): AuthRegisterRequest {
    const [first, second, third, fourth] = this.children();
    return {
      phone,
      code,
      name: this.name(),
      surname: this.surname(),
      gender: this.gender(),
      email: this.email(),
      birthDate: this.birthDate(),
      referralCode: this.referralCode(),
      isElectronicReceipt: this.isElectronicReceipt(),
      firstChildBirthDate: first?.birthDate ?? null,
      firstChildName: first?.name ?? null,
      firstChildGender: first?.gender ?? null,
      secondChildBirthDate: second?.birthDate ?? null,
      secondChildName: second?.name ?? null,
      secondChildGender: second?.gender ?? null,
      thirdChildBirthDate: third?.birthDate ?? null,
      thirdChildName: third?.name ?? null,
      thirdChildGender: third?.gender ?? null,
      fourthChildBirthDate: fourth?.birthDate ?? null,
      fourthChildName: fourth?.name ?? null,
      fourthChildGender: fourth?.gender ?? null,
      cityId: this.city(),
    };
  }

  private lacksRequired(): boolean {
    const fields = Object.keys(this.isRequired) as (keyof typeof this.isRequired)[];
    return fields.some((name) => {
      const value = this[name]();
      const isEmpty = Array.isArray(value) ? !value.length : !value;
      return this.isRequired[name] && isEmpty;
    });
  }
}
