import { digitsOf } from '../../core/phone/phone-mask';

/**
 * The number that was typed or picked, with its country code; nothing while digits are missing. `mask` is that of the
 * country. A number without the code counts, too, unless the guest seems to be about to write it.
 */
export function wholeNumber(text: string, mask: string, isRussia: boolean): string | null {
  if (/[^\d\s()+-]/.test(text)) return null;
  const digits = digitsOf(text);
  const code = digitsOf(mask);
  const missing = mask.split('*').length - 1;

  if (digits.length === code.length + missing) {
    const number = hasSevenZone(mask) ? digits.replace(/^8/, '7') : digits;
    return number.startsWith(code) ? number : null;
  }
  // Kazakh numbers begin with 7 themselves.
  const beginsWithCode = digits.startsWith(code) && (isRussia || !hasSevenZone(mask));
  const isLocal = !beginsWithCode && !(hasSevenZone(mask) && digits.startsWith('8'));
  return digits.length === missing && isLocal ? code + digits : null;
}

/** How the field shows it: without the 7 that nobody there says. */
export const localNumber = (number: string, mask: string) =>
  hasSevenZone(mask) ? number.replace(/^7/, '') : number;

const hasSevenZone = (mask: string) => digitsOf(mask) === '7';
