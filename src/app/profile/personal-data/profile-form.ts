import { computed, inject, Injectable, signal } from '@angular/core';
import { BuyerFormRules, mostChildren } from '../../core/buyer/buyer-form-rules';
import {
  type ChildInfo,
  ProfileCommonService,
  type ProfileInfo,
} from '../../core/buyer/profile-common-service';
import type { BuyerInfo } from '../../core/records/buyer';
import type { ApiError } from '../../core/records/common';
import { ProfileStateService } from '../profile-state-service';
import { PROFILE_VARIANT } from '../profile-variant';
import { type ChildEdit, childEditsBetween, withChildEdit } from './child-edits';

const objections = {
  'something is missing': 'profile.formValid.requiredFieldsMessage',
  'invalid e-mail': 'profile.formValid.invalidEmailMessage',
  'no e-mail for receipts': 'profile.formValid.emptyEmailMessage',
};

const places = [1, 2, 3, 4] as const;

const tooManyChildren: ApiError = {
  error_description:
    'В профиле может быть не больше четырёх детей. Пока вы заполняли анкету, в нём появились другие: удалите лишних и сохраните ещё раз.',
};

/**
 * What the buyer tells about themselves. Whatever they haven't touched follows the platform's record, so that nothing
 * old is ever sent back.
 */
@Injectable()
export class ProfileForm {
  private readonly profile = inject(ProfileCommonService);
  private readonly rules = inject(BuyerFormRules);
  private readonly state = inject(ProfileStateService);
  private readonly variant = inject(PROFILE_VARIANT);
  private readonly edits = signal<Partial<ProfileInfo>>({});
  /** Not the list that comes of them: on another phone or in the café children may come and go meanwhile. */
  private readonly childEdits = signal<ChildEdit[]>([]);

  private readonly known = computed(() =>
    this.profile.setInputData(this.state.data() ?? { success: true, phone: '' }),
  );
  readonly info = computed<ProfileInfo>(() => ({
    ...this.known(),
    ...this.edits(),
    // A new list each time: given the one of before, the field would go on showing a child that is added twice.
    children: [...this.childEdits().reduce(withChildEdit, this.known().children)],
  }));
  readonly isShown = computed(() => this.rules.isShown);
  readonly isRequired = computed(() => this.rules.isRequired);
  readonly canChangeBirthDate = computed(() => {
    const { birthDate, canChangeBirthDate } = this.info();
    return canChangeBirthDate || (this.variant.takesMissingBirthDate && !birthDate);
  });
  /** Whoever has agreed to receipts by e-mail can't take it back here. */
  readonly isForbiddenChangeElectronicReceipt = computed(() => this.known().isAgreedReceiveElectronicReceipt);

  change(edits: Partial<Omit<ProfileInfo, 'children'>>) {
    this.edits.update((others) => ({ ...others, ...edits }));
  }

  changeChildren(children: ChildInfo[]) {
    const further = childEditsBetween(this.info().children, children);
    this.childEdits.update((edits) => [...edits, ...further]);
  }

  /** Key of the text that tells what is wrong; nothing when the form can be sent. */
  objection(): string | undefined {
    const { cityId, isAgreedReceiveElectronicReceipt, ...info } = this.info();
    const isRequired = this.isRequired();
    const objection = this.rules.objection(
      {
        ...info,
        city: cityId,
        electronicReceipt: this.isShown().electronicReceipt && isAgreedReceiveElectronicReceipt,
      },
      { ...isRequired, birthDate: isRequired.birthDate && this.canChangeBirthDate() },
    );
    return objection && objections[objection];
  }

  /** Settles with the bonuses that the buyer gets for it; rejects when nothing was saved. */
  async save(): Promise<number> {
    const sent: Partial<ProfileInfo> = this.edits();
    const sentChildEdits = this.childEdits().length;
    const bonuses = await this.state.buyerUpdate(() => this.getSaveInfoPayload());
    // What the buyer has typed meanwhile is still to be saved.
    this.edits.update((edits) => omitSame(edits, sent));
    this.childEdits.update((edits) => edits.slice(sentChildEdits));
    return bonuses;
  }

  /** Throws when there are more children than the platform takes. */
  getSaveInfoPayload(): Partial<BuyerInfo> {
    const info = this.info();
    return {
      name: info.name,
      surname: info.surname,
      gender: info.gender,
      email: info.email,
      birth_date: withoutTime(info.birthDate) || null,
      is_refused_receive_messages: info.isRefusedReceiveMessages,
      is_agreed_receive_electronic_receipt: info.isAgreedReceiveElectronicReceipt,
      ...this.childFields(),
      city_id: info.cityId,
    };
  }

  /** All four places: the platform has to lose a child who was taken away, too. */
  private childFields(): Partial<BuyerInfo> {
    const { children } = this.info();
    if (children.length > mostChildren) throw tooManyChildren;
    const fields = places.flatMap((place, index) => [
      [`child${place}_name`, children[index]?.name || null],
      [`child${place}_birth_date`, children[index]?.birthDate || null],
      [`child${place}_gender`, children[index]?.gender || null],
    ]);
    return Object.fromEntries(fields) as Partial<BuyerInfo>;
  }
}

/**
 * The platform may send a birthday with a time, and wants the day alone. With a zone it is a moment, which is another day
 * elsewhere: that one goes back as it came.
 */
const withoutTime = (date: string) => date.replace(/[T ]\d\d:\d\d[\d:.]*$/, '');

function omitSame<Fields extends object>(fields: Fields, others: Fields): Partial<Fields> {
  const isOther = ([name, value]: [string, unknown]) => value !== others[name as keyof Fields];
  return Object.fromEntries(Object.entries(fields).filter(isOther)) as Partial<Fields>;
}
