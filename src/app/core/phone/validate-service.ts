import { Injectable, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BehaviorSubject } from 'rxjs';
import type { CountryInfo } from '../records/buyer';
import { cleanPhone, defaultPhoneMask, type PhoneMaskSlots, phoneMaskSlots } from './phone-mask';

/** The countries of the organisation, the phone mask in force, and the checks of the forms. */
@Injectable({ providedIn: 'root' })
export class ValidateService {
  private readonly countries = new BehaviorSubject<CountryInfo[]>([]);
  private readonly currentCountries = toSignal(this.countries, { requireSync: true });
  private readonly mask = signal('');
  private readonly country = signal('');

  readonly countriesInfo$ = this.countries.asObservable();

  get countryCode(): string {
    return this.country();
  }

  setCountryCode(code: string): void {
    this.country.set(code);
  }

  isCountryRussia(): boolean {
    return this.countryCode === 'RU';
  }

  getCountriesInfo(): CountryInfo[] {
    return this.currentCountries();
  }

  setCountriesInfo(countries: CountryInfo[]): void {
    this.countries.next(countries);
  }

  /** The mask text in force; empty as long as nobody has set or asked for a mask. */
  getPhonePlaceholder(): string {
    return this.mask();
  }

  setPhoneMask(mask: string): void {
    this.mask.set(mask);
  }

  /** The mask in force, for an input. Without one it is that of the first country, from now on. */
  getPhoneMask(): PhoneMaskSlots {
    if (!this.mask()) this.mask.set(this.getCountriesInfo()[0]?.mask || defaultPhoneMask);
    return phoneMaskSlots(this.mask());
  }

  cleanUp(value: unknown): string | null {
    return cleanPhone(value);
  }

  validate(_value: unknown): boolean {
    return false;
  }

  validateEmail(_text: string): boolean {
    return false;
  }

  async filterInputOnlyLetters(text: string, _input: { value?: unknown }): Promise<string> {
    return text;
  }

  validateMaxLength(text: string, maximum: number): string {
    return text.slice(0, maximum);
  }

  isUrl(_text: string): boolean {
    return false;
  }
}
