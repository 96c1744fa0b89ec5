import { inject, Pipe, PipeTransform } from '@angular/core';
import { defaultPhoneMask, fillPhoneMask, formatPhone } from './phone-mask';
import { PhoneCountryService } from './phone-country-service';

const shortestComplete = 11;

/**
 * Shows a buyer's phone number in the form of the country chosen at login: `{{ buyer.phone | phone }}`, or with all the
 * blanks that it was typed with: `{{ buyer.phone | phone: true }}`. Not pure, because the form changes with the country
 * while the number stays.
 */
@Pipe({ name: 'phone', pure: false })
export class PhonePipe implements PipeTransform {
  private readonly country = inject(PhoneCountryService).country;

  transform<Value>(phone: Value, asTyped = false): Value | string {
    if (typeof phone !== 'string' || phone.length < shortestComplete) return phone;
    const country = this.country();
    if (country === undefined) return '';
    if (asTyped) return fillPhoneMask(phone, country ? (country.mask ?? '') : defaultPhoneMask);
    return country ? formatPhone(phone, country) : phone;
  }
}
