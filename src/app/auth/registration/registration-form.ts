/*
 * Holds the answers of a registration in signals, judges them and turns them into the request.
 * What is shown and required is settled when the form is created; objection() then passes the
 * current answers to BuyerFormRules and translates its verdict into a text key. request() does not
 * check anything itself, so objection() has to be asked first. The class has no provider of its
 * own, and whoever lists it among the providers gets a separate set of answers.
 */
import { computed, inject, Injectable, signal } from '@angular/core';
import { BuyerFormRules } from '../../core/buyer/buyer-form-rules';
import type { ChildInfo } from '../../core/buyer/profile-common-service';
import type { Gender } from '../../core/records/buyer';
import type { Id } from '../../core/records/common';
import type { AuthRegisterRequest } from '../../core/records/login';
import { AppSettingsStateService } from '../../core/settings/app-settings-state-service';

/**
 * The keys are the verdicts of BuyerFormRules.objection, word for word; a new verdict needs an
 * entry here.
 */
const objections = {
  'something is missing': 'modal.registration.error.requiredFields',
  'invalid e-mail': 'modal.registration.error.invalidEmail',
  'no e-mail for receipts': 'modal.registration.error.invalidBillsEmail',
};

/**
 * What a new buyer tells about themselves. The settings of this moment say which fields are shown, and which of those
 * have to be filled.
 */
@Injectable()
export class RegistrationForm {
  private readonly rules = inject(BuyerFormRules);
  private readonly settings = inject(AppSettingsStateService);

  /**
   * A copy made at creation: settings that change later do not reach a form that is already open.
   * It has to stand above isRequired and isElectronicReceipt, which read it while they are
   * initialized.
   */
  readonly isShown = {
    ...this.rules.isShown,
    referralCode: this.settings.show_referral_code && this.settings.form_referral_enabled,
  };
  /**
   * A referral code that is required but not shown is not asked for, since nobody could enter it.
   */
  readonly isRequired = {
    ...this.rules.isRequired,
    referralCode: this.isShown.referralCode && this.settings.form_referral_required,
  };

  readonly name = signal('');
  readonly surname = signal('');
  readonly birthDate = signal('');
  readonly gender = signal<Gender | null>(null);
  readonly email = signal('');
  readonly city = signal<Id | null>(null);
  /** Null as long as nobody has touched the field. */
  readonly referralCode = signal<string | null>(null);
  /**
   * Starts as true where receipts are offered, without the guest's doing, so hasData leaves it
   * out.
   */
  readonly isElectronicReceipt = signal(this.isShown.electronicReceipt);
  readonly children = signal<ChildInfo[]>([]);

  /** The guest has begun to fill in the form. */
  readonly hasData = computed(() =>
    [this.name, this.surname, this.birthDate, this.gender, this.email, this.city, this.referralCode].some(
      (field) => field(),
    ),
  );

  /** Key of the text that tells what is wrong; nothing when the form can be sent. */
  objection(): string | undefined {
    const answers = {
      name: this.name(),
      surname: this.surname(),
      birthDate: this.birthDate(),
      gender: this.gender(),
      email: this.email(),
      city: this.city(),
      referralCode: this.referralCode(),
      electronicReceipt: this.isElectronicReceipt(),
      children: this.children(),
    };
    const objection = this.rules.objection(answers, this.isRequired);
    // Without a verdict the undefined is passed on; "invalid e-mail", for example, becomes
    // "modal.registration.error.invalidEmail".
    return objection && objections[objection];
  }

  /**
   * Required makes the compiler insist on each property, so an answer that is missing has to be
   * written out as null or as an empty string.
   */
  request(phone: string, code: string): Required<AuthRegisterRequest> {
    // The request has numbered places instead of a list. With two children, third and fourth are
    // undefined and their six properties go out as null.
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
}
