import { inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject } from 'rxjs';
import type { CountryInfo } from '../records/buyer';
import { PhoneCountryService } from './phone-country-service';
import {
  cleanPhone,
  defaultPhoneMask,
  nationalNumber,
  type PhoneMaskSlots,
  phoneMaskSlots,
} from './phone-mask';

const label = '[a-z0-9_-]+';
const email = new RegExp(`^${label}(\\.${label})*@${label}(\\.${label})*\\.[a-z]{2,6}$`);
const notLetters = /[^A-Za-zА-Яа-яЁё]/g;

/** The countries of the organisation, the phone mask in force, and the checks of the forms. */
@Injectable({ providedIn: 'root' })
export class ValidateService {
  private readonly phoneCountry = inject(PhoneCountryService);
  private readonly countries = new BehaviorSubject<CountryInfo[]>([]);
  private readonly currentCountries = toSignal(this.countries, { requireSync: true });
  private mask = '';

  readonly countriesInfo$ = this.countries.asObservable();
  countryCode = '';

  getCountriesInfo(): CountryInfo[] {
    return this.currentCountries();
  }

  setCountriesInfo(countries: CountryInfo[]) {
    this.countries.next(countries);
  }

  setCountryCode(code: string) {
    this.countryCode = code;
  }

  /** The mask in force as text; empty as long as nobody has set or asked for a mask. */
  getPhonePlaceholder(): string {
    return this.mask;
  }

  setPhoneMask(mask: string) {
    this.mask = mask;
  }

  /**
   * When no mask is in force, the one of the guest's country is from now on, or else that of the first country. The
   * guest's country may have none: another one's would cut its numbers to fit.
   */
  getPhoneMask(): PhoneMaskSlots {
    const chosen = this.phoneCountry.country();
    this.mask ||= chosen ? (chosen.mask ?? '') : this.getCountriesInfo()[0]?.mask || defaultPhoneMask;
    return phoneMaskSlots(this.mask);
  }

  /** The code of the country whose numbers the guest types. */
  get phoneCountryCode(): string {
    const [country] = this.getCountriesInfo();
    return this.phoneCountry.country()?.code || this.countryCode || country?.code || 'RU';
  }

  cleanUp(value: unknown): string | null {
    return cleanPhone(value);
  }

  validate(value: unknown): boolean {
    const phone = typeof value === 'string' && cleanPhone(value);
    if (!phone) return false;
    if (!this.mask) return /^\d/.test(phone);
    const isWhole = /^\d+$/.test(phone) && phone.length === cleanPhone(this.mask)?.length;
    return isWhole && nationalNumber(phone, this.mask, this.phoneCountryCode) !== undefined;
  }

  /** No address at all is fine: where one is needed, the form says so. */
  validateEmail(text: string): boolean {
    return text === '' || email.test(text.trim().toLowerCase());
  }

  /** For the names in forms: takes everything but letters out of the text, and of the field it was typed into. */
  async filterInputOnlyLetters(text: string, input: { value?: unknown }): Promise<string> {
    const letters = text.replace(notLetters, '');
    if (input.value !== letters) input.value = letters;
    return letters;
  }

  validateMaxLength(text: string, maximum: number): string {
    return text.slice(0, maximum);
  }
}
