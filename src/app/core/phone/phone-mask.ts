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
 * What a number may begin with behind the code of its country. Russian ones begin with neither 7 nor 8, Kazakh ones not
 * with 8: who types one of these is on the way into the number, with the 8 of calls within the country or the code itself.
 */
export function firstDigitIn(countryCode: string): RegExp {
  return { RU: /[0-69]/, KZ: /[0-79]/ }[countryCode] ?? /\d/;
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
 * within the country. Stars stay, so that a masked number is never taken for a complete one.
 */
export function cleanPhone(value: unknown): string | null {
  const text = String(value ?? '');
  if (!text) return null;
  const international = text.length === 11 && text.startsWith('8') ? '7' + text.slice(1) : text;
  return international.replace(/[^\d*]/g, '');
}

/**
 * A number that came as a whole, from the browser or the clipboard, without its country code, which the mask
 * supplies: "89991234567" and "+7 999 123-45-67" become "9991234567". Anything else stays as it is.
 */
export function withoutCountryCode(text: string, mask: string): string {
  const digits = digitsOf(text);
  const slots = mask.split('*').length - 1;
  const codeLength = digitsOf(mask).length;
  const isWhole = codeLength > 0 && digits.length === codeLength + slots;
  return isWhole ? digits.slice(codeLength) : text;
}

/** A complete number as it was typed: "+7 (999) 123-45-67". */
export function fillPhoneMask(phone: string, mask: string): string {
  const digits = [...withoutCountryCode(phone, mask)];
  const isComplete = digits.length === mask.split('*').length - 1;
  return isComplete ? mask.replaceAll('*', () => digits.shift() ?? '') : '+' + phone;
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
