/*
 * Checks which phone mask comes into force, and then the rules for phones, e-mail addresses and
 * names. Each test builds its service through `service`, which replaces the country service by a
 * bare signal, so no store is read. The mask is state inside the service: it stays empty until it
 * is set or first asked for, and `validate` is far more lenient until then.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import type { CountryInfo } from '../records/buyer';
import { PhoneCountryService } from './phone-country-service';
import { ValidateService } from './validate-service';

const russia: CountryInfo = { code: 'RU', name: 'Россия', phone_code: '7', mask: '+7 (***) ***-**-**' };
const belarus: CountryInfo = { code: 'BY', name: 'Беларусь', phone_code: '375', mask: '+375 (**) ***-**-**' };

function service(chosenCountry: CountryInfo | null = null) {
  const country = signal(chosenCountry);
  TestBed.configureTestingModule({ providers: [{ provide: PhoneCountryService, useValue: { country } }] });
  return TestBed.inject(ValidateService);
}

describe('ValidateService', () => {
  it.each([
    ['nothing is known', null, [], russia.mask],
    ['the countries are known', null, [belarus, russia], belarus.mask],
    ['the guest has chosen a country', belarus, [russia, belarus], belarus.mask],
    ['the guest has chosen a country without a mask', { ...belarus, mask: '' }, [russia], ''],
  ])('settles the phone mask when %s', (_, chosen, countries, mask) => {
    const validate = service(chosen);
    validate.setCountriesInfo(countries);
    // The order matters: `getPhoneMask` not only returns the slots but also stores the mask, so
    // the placeholder is empty before that call and filled after it.
    expect(validate.getPhonePlaceholder()).toBe('');
    expect(validate.getPhoneMask()).toHaveLength(mask.length);
    expect(validate.getPhonePlaceholder()).toBe(mask);
  });

  // "89991234567" has 11 characters, so cleaning turns its 8 into 7. "8 (999) 123-45-67" is longer
  // and keeps the 8, which is skipped later as the way into the number; ten digits remain and fill
  // the ten slots. Stars survive cleaning and make a number incomplete.
  it.each([
    ['+7 (999) 123-45-67', true],
    ['+7 (999) 123-45-6_', false],
    ['+7 (***) ***-45-67', false],
    ['89991234567', true],
    ['8 (999) 123-45-67', true],
    ['no digits', false],
    ['', false],
    [79991234567, false],
    [undefined, false],
  ])('under a mask, %s is a phone number: %s', (value, expected) => {
    const validate = service();
    validate.setPhoneMask(russia.mask);
    expect(validate.validate(value)).toBe(expected);
  });

  // What follows the country's code decides. "78999555443" leaves "8999555443"; no Russian number
  // begins with 8 there, so it is skipped and nine digits are too few for ten slots. "77011234567"
  // fails in RU but passes in KZ, where a 7 may come first.
  it.each([
    ['RU', '79995554433', true],
    ['RU', '78999555443', false],
    ['RU', '77011234567', false],
    ['KZ', '77011234567', true],
    ['KZ', '78701123456', false],
    ['BY', '375291234567', true],
    ['BY', '375375291234', false],
    ['BY', '998907654321', false],
  ])('in %s, %s can be called: %s', (code, number, expected) => {
    const countries = [russia, { ...russia, code: 'KZ' }, belarus];
    const validate = service(countries.find((country) => country.code === code));
    // Called for its side effect: without a mask in force, any number here would pass.
    validate.getPhoneMask();
    expect(validate.validate(number)).toBe(expected);
  });

  it('without a mask takes whatever begins with a digit', () => {
    const validate = service();
    expect(['+1 23', '12', '*12'].map((value) => validate.validate(value))).toEqual([true, true, false]);
  });

  // Only a text of exactly 11 characters gets its leading 8 replaced, so the same number with
  // blanks keeps it. Empty input gives null, but a text without digits gives an empty string.
  it.each([
    ['89991234567', '79991234567'],
    ['8 999 123-45-67', '89991234567'],
    ['+7 (9**) *', '79***'],
    ['no digits', ''],
    ['', null],
    [null, null],
  ])('cleans %s up to %s', (value, expected) => {
    expect(service().cleanUp(value)).toBe(expected);
  });

  it('knows e-mail addresses', () => {
    const validate = service();
    const good = ['', 'anna@cafe.ru', ' ANNA.p_1-2@mail.cafe.info '];
    // A single blank fails although the empty text passes, because emptiness is tested before
    // trimming. The last part of the domain takes two to six letters.
    const bad = [
      ' ',
      'anna+1@cafe.ru',
      'anna@cafe',
      'anna@cafe.r',
      'anna@cafe.museums',
      'анна@кафе.рф',
      'a..b@c.ru',
    ];
    expect(good.filter((address) => !validate.validateEmail(address))).toEqual([]);
    expect(bad.filter((address) => validate.validateEmail(address))).toEqual([]);
  });

  it('leaves only letters in a name, in the field too', async () => {
    const field = { value: 'Ан-на 1' };
    expect(await service().filterInputOnlyLetters(field.value, field)).toBe('Анна');
    expect(field.value).toBe('Анна');
  });
});
