import type { CountryInfo } from '../records/buyer';

/**
 * Masks as the platform writes them: each "*" stands for one digit, every other character for itself. The field
 * of the confirmation code has a mask of the same kind.
 */
export const defaultPhoneMask = '+7 (***) ***-**-**';

/** One entry for each character of a mask: a digit slot, or the fixed character. */
export type PhoneMaskSlots = (RegExp | string)[];

export function phoneMaskSlots(mask: string | null | undefined): PhoneMaskSlots {
  return [...(mask ?? '')].map((sign) => (sign === '*' ? /\d/ : sign));
}

/** What a field shows where digits are still missing: "+7 (000) 000-00-00". */
export function phoneMaskPlaceholder(mask: string | null | undefined, sign = '0'): string {
  return (mask ?? '').replaceAll('*', sign);
}

/**
 * What a number may begin with behind the code of its country. Who types anything else there is on the way into the
 * number: with the 8 of calls within Russia and Kazakhstan, with the 80 of Belarus, or with the country's code.
 */
const beginnings: Record<string, RegExp> = { RU: /^[0-69]/, KZ: /^[0-79]/, BY: /^(?!37)[1-79]/ };
const beginningIn = (country = '') => beginnings[country] ?? /^\d/;

/** A text without the way into the number. */
export function fromFirstDigit(text: string, country?: string): string {
  const start = [...text].findIndex((sign) => beginningIn(country).test(sign));
  return start < 0 ? '' : text.slice(start);
}

/** It begins with "+", or with the "00" that is dialled for it in many countries. */
const isInternational = (text: string) => /^\D*(\+|00[1-9])/.test(text);

/**
 * A whole number without the code of its country, however it is written: "8 (029) 123-45-67" and "+375291234567" are
 * "291234567". Undefined while digits are missing, and for a number of another country.
 */
export function nationalNumber(text: string, mask: string, country?: string): string | undefined {
  const code = digitsOf(mask);
  const length = mask.split('*').length - 1;
  const digits = digitsOf(text).replace(/^00(?=[1-9])/, '');
  const hasCode = digits.startsWith(code) && digits.length >= code.length + length;
  const number = fromFirstDigit(hasCode ? digits.slice(code.length) : digits, country);
  const isForeign = isInternational(text) && number === digits;
  return number.length === length && beginningIn(country).test(number) && !isForeign ? number : undefined;
}

/**
 * What of a text belongs behind the country's code in a field. Of another country's number, which its "+" gives away,
 * that is nothing: it would be cut to fit.
 */
export function behindCountryCode(text: string, mask: string, country?: string): string {
  const whole = nationalNumber(text, mask, country);
  if (whole || !isInternational(text)) return whole ?? text;
  const [code, digits] = [digitsOf(mask), digitsOf(text)];
  // "+7 999" is the beginning of a Russian number.
  const begun = digits.startsWith(code) ? digits.slice(code.length) : '';
  return beginningIn(country).test(begun) ? begun : '';
}

/** The mask of a confirmation code: "* * * *". */
export function codeMask(length: number): string {
  return Array(length).fill('*').join(' ');
}

export function digitsOf(text: string): string {
  return text.replace(/\D/g, '');
}

/**
 * A phone number as the platform takes it. An unformatted Russian number may begin with the "8" that is dialled
 * within the country; what begins with "80" is Belarusian. Stars stay, so that a masked number is never taken for a
 * complete one.
 */
export function cleanPhone(value: unknown): string | null {
  const text = String(value ?? '');
  if (!text) return null;
  const international = text.length === 11 ? text.replace(/^8(?!0)/, '7') : text;
  return international.replace(/[^\d*]/g, '');
}

/** A complete number as it was typed: "+7 (999) 123-45-67". */
export function fillPhoneMask(phone: string, mask: string, country?: string): string {
  const digits = [...(nationalNumber(phone, mask, country) ?? '')];
  return digits.length ? mask.replaceAll('*', () => digits.shift() ?? '') : '+' + phone;
}

/** A complete number in the form of its country: "+7(999)123-45-67". */
export function formatPhone(phone: string, { phone_code, mask }: CountryInfo): string {
  if (!mask) return '+' + phone;
  const digits = [...phone.slice(phone_code.length)];
  let text = '+' + phone_code;
  for (const sign of mask) {
    if (!digits.length) break;
    if (sign === '*') text += digits.shift();
    if ('()-'.includes(sign)) text += sign;
  }
  return text;
}
