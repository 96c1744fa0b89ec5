import type { MaskitoOptions, MaskitoPreprocessor } from '@maskito/core';
import { maskitoWithPlaceholder } from '@maskito/kit';
import { phoneMaskPlaceholder, phoneMaskSlots, withoutCountryCode } from './phone-mask';

interface MaskedInputOptions {
  /**
   * A field in use shows "_" for each missing digit. Its value holds those signs too: take its digits only.
   */
  guide?: boolean;
  /** What the first digit after the country code may be, see `firstDigitIn`. */
  firstDigit?: RegExp;
}

/**
 * Shapes a field while the guest types: `<input [maskito]="mask" />` with `mask = maskedInput(country.mask)`.
 * Without a mask the field takes any text.
 */
export function maskedInput(
  mask: string | null | undefined,
  { guide = false, firstDigit = /\d/ }: MaskedInputOptions = {},
): MaskitoOptions | null {
  if (!mask) return null;
  const slots = phoneMaskSlots(mask);
  slots[mask.indexOf('*')] = firstDigit;
  const missingDigits = guide ? maskitoWithPlaceholder(phoneMaskPlaceholder(mask, '_'), true) : undefined;
  return {
    ...missingDigits,
    mask: slots,
    preprocessors: [...(missingDigits?.preprocessors ?? []), takeWholeNumbers(mask)],
  };
}

/**
 * Pasted numbers arrive as `data`, those that the browser fills in as the value of the field. What comes without the
 * country code belongs behind it, although it may begin with the same digits.
 */
function takeWholeNumbers(mask: string): MaskitoPreprocessor {
  const countryCode = mask.slice(0, mask.indexOf('*'));
  const behindCode = (text: string) => countryCode + text.slice(countryCode.length);
  return ({ elementState, data }) => {
    const { value, selection } = elementState;
    const isMasked = !value || value.startsWith(mask[0]);
    const whole = isMasked ? value : countryCode + withoutCountryCode(value, mask);
    const typed = withoutCountryCode(data, mask);
    const isAtStart = selection[0] === 0 && /^\d/.test(typed);
    return {
      elementState: isAtStart
        ? {
            value: behindCode(whole),
            selection: [countryCode.length, Math.max(selection[1], countryCode.length)],
          }
        : { value: whole, selection },
      data: typed,
    };
  };
}
