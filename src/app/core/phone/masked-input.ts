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

/** Pasted numbers arrive as `data`, those that the browser fills in as the value of the field. */
function takeWholeNumbers(mask: string): MaskitoPreprocessor {
  return ({ elementState, data }) => {
    const isMasked = elementState.value.startsWith(mask[0]);
    const value = isMasked ? elementState.value : withoutCountryCode(elementState.value, mask);
    return {
      elementState: { ...elementState, value },
      data: withoutCountryCode(data, mask),
    };
  };
}
