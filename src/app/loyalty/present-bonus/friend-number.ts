import { digitsOf, nationalNumber } from '../../core/phone/phone-mask';

/** Without a mask nobody knows how long a number is. With the code of its country it has at least as many digits. */
const shortestWithCode = 11;

/** The number that was typed or picked, with its country code; nothing while digits are missing. */
export function wholeNumber(text: string, mask: string, country: string): string | null {
  if (/[^\d\s()+-]/.test(text)) return null;
  if (!mask) return digitsOf(text).length < shortestWithCode ? null : digitsOf(text);
  const number = nationalNumber(text, mask, country);
  return number ? digitsOf(mask) + number : null;
}

/** How the field shows it: without the 7 that nobody there says. */
export const localNumber = (number: string, mask: string) =>
  digitsOf(mask) === '7' ? number.replace(/^7/, '') : number;
