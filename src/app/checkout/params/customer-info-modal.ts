/*
 * Edits a copy of the order's contact data and writes it back only when the guest applies a valid
 * form. The copy lives in signals filled on creation, so closing the sheet without saving leaves
 * the order as it was. Saving goes two ways: the order is updated at once and the sheet closes,
 * while a changed name or surname is sent to the buyer's profile in the background. The phone is
 * shown through the mask of the country in force but judged and stored as bare digits.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { MaskitoDirective } from '@maskito/angular';
import { ApiService } from '../../core/api/api-service';
import { buyerIn } from '../../core/buyer/buyer-in';
import { reportVisit } from '../../core/marketing/report-visit';
import { anyNumber, maskedInput } from '../../core/phone/masked-input';
import { digitsOf, fillPhoneMask, phoneMaskPlaceholder } from '../../core/phone/phone-mask';
import { ValidateService } from '../../core/phone/validate-service';
import { SheetHandle } from '../../core/sheets/sheet-handle';
import { VariablesStateService } from '../../core/texts/variables-state-service';
import { VarTextPipe } from '../../core/texts/var-text-pipe';
import { OrderParamsUserInfoStateService } from '../../order/customer/order-params-user-info-state-service';
import { ShopSettingsStore } from '../../order/settings/shop-settings-store';
import { OrderTypeStateService } from '../../order/type/order-type-state-service';
import { AppButton } from '../../ui/button/app-button';
import { AppField } from '../../ui/form/app-field';
import { SheetFrame } from '../../ui/sheet/sheet-frame';

/** Asks for whom the order is. A changed name is the buyer's own, so their profile takes it over. */
@Component({
  selector: 'app-shop-customer-info-modal',
  imports: [AppButton, AppField, MaskitoDirective, SheetFrame, VarTextPipe],
  templateUrl: './customer-info-modal.html',
  styleUrl: './customer-info-modal.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CustomerInfoModal {
  private readonly api = inject(ApiService);
  private readonly customer = inject(OrderParamsUserInfoStateService);
  private readonly sheet = inject<SheetHandle<'ShopCustomerInfoModal'>>(SheetHandle);
  private readonly texts = inject(VariablesStateService);
  private readonly types = inject(OrderTypeStateService);
  private readonly validate = inject(ValidateService);
  protected readonly settings = inject(ShopSettingsStore);

  protected readonly surname = signal(this.customer.getSurname());
  protected readonly name = signal(this.customer.getName());
  protected readonly middleName = signal(this.customer.getMiddleName());
  /** As it stands in the field, with the signs for missing digits. */
  protected readonly phone = signal('');
  /**
   * Set in the constructor, because the mask can be read only after it has been put in force
   * there.
   */
  protected readonly phoneMask;
  protected readonly phonePlaceholder;

  /**
   * Stays empty as long as no order type is chosen, since the wording depends on it.
   */
  protected readonly heading = computed(() => {
    const { type } = this.types;
    return type
      ? this.texts.getVariable(`modal.shop.customer.${type.isTakeAway ? 'yourData' : 'contactTitle'}`)
      : '';
  });
  protected readonly isValid = computed(() => {
    const { settings } = this;
    // Spaces alone count as nothing, in line with the trimming on save.
    const isMissing = (isRequired: boolean, text: string) => isRequired && !text.trim();
    return !(
      isMissing(settings.customer_surname_is_required, this.surname()) ||
      isMissing(settings.customer_name_is_required, this.name()) ||
      isMissing(settings.customer_middle_name_is_required, this.middleName()) ||
      !this.validate.validate(digitsOf(this.phone()))
    );
  });

  constructor() {
    reportVisit('shop-customer-info-modal');
    // Asking for the mask puts the one of the guest's country in force.
    this.validate.getPhoneMask();
    // What comes back serves as the mask pattern for the input and for filling in the number; the
    // placeholder on show is made from it below.
    const mask = this.validate.getPhonePlaceholder();
    const country = this.validate.phoneCountryCode;
    // A country without a mask gets the free rule for numbers, so that nothing is cut to a foreign
    // length.
    this.phoneMask = maskedInput(mask, { guide: true, country }) ?? anyNumber;
    // An empty placeholder, as without a mask, falls back to the general text.
    this.phonePlaceholder = phoneMaskPlaceholder(mask) || this.texts.getVariable('modal.login.phoneText');
    // A number of another country would be shown, and taken over, as somebody else's.
    const phone = this.customer.getPhone();
    if (this.validate.validate(phone)) this.phone.set(fillPhoneMask(phone, mask, country));
  }

  /**
   * A required field gets a star behind its text.
   */
  protected placeholder(name: string, isRequired: boolean): string {
    return this.texts.getVariable(`modal.shop.customer.${name}`) + (isRequired ? ' *' : '');
  }

  protected async save() {
    // A submit event may arrive by another way than the button, so validity is checked here too.
    if (!this.isValid()) return;
    const name = this.name().trim();
    const surname = this.surname().trim();
    // Must come before the setters below, or the new values would be compared with themselves. The
    // middle name and the phone don't count, so changing only these asks the platform nothing.
    if (name !== this.customer.getName() || surname !== this.customer.getSurname()) {
      void this.updateProfile(name, surname);
    }
    this.customer.setName(name);
    this.customer.setSurname(surname);
    this.customer.setMiddleName(this.middleName().trim());
    this.customer.setPhone(digitsOf(this.phone()));
    await this.sheet.close(true);
  }

  /** An emptied or hidden field takes no name away. The order doesn't wait for this, nor fail with it. */
  private async updateProfile(name: string, surname: string) {
    // The caller doesn't await this, so a failure has to end here; otherwise it would become an
    // unhandled rejection.
    try {
      // The profile is read anew and sent back whole with the changes laid over it. If the answer
      // holds no buyer, this step throws and nothing is written.
      const buyer = buyerIn(await this.api.buyerInfo(true));
      // Spreading an empty string adds no key. With Анна and an empty surname only the name is
      // replaced, and the profile's surname stays.
      await this.api.buyerUpdate({ ...buyer, ...(name && { name }), ...(surname && { surname }) });
    } catch (error) {
      console.error("The buyer's profile could not be updated", error);
    }
  }
}
