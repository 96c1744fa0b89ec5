import {
  maskitoInitialCalibrationPlugin,
  type MaskitoOptions,
  type MaskitoPostprocessor,
  type MaskitoPreprocessor,
} from '@maskito/core';
import { maskitoWithPlaceholder } from '@maskito/kit';
import {
  behindCountryCode,
  digitsOf,
  fromFirstDigit,
  phoneMaskPlaceholder,
  phoneMaskSlots,
} from './phone-mask';

interface MaskedInputOptions {
  /**
   * A field in use shows "_" for each missing digit. Its value holds those signs too: take its digits only.
   */
  guide?: boolean;
  /** The code of the country whose numbers the field takes. */
  country?: string;
}

/** For the numbers of a country without a mask. */
export const anyNumber: MaskitoOptions = { mask: /^[+\d ]*$/ };

/**
 * Shapes a field while the guest types: `<input [maskito]="mask" />` with `mask = maskedInput(country.mask)`.
 * Without a mask the field takes any text.
 */
export function maskedInput(
  mask: string | null | undefined,
  { guide = false, country }: MaskedInputOptions = {},
): MaskitoOptions | null {
  if (!mask) return null;
  const missingDigits = guide ? maskitoWithPlaceholder(phoneMaskPlaceholder(mask, '_'), true) : undefined;
  const numbers = takeNumbers(mask, country);
  return {
    ...missingDigits,
    mask: phoneMaskSlots(mask),
    preprocessors: [...(missingDigits?.preprocessors ?? []), numbers.preprocessor],
    postprocessors: [numbers.postprocessor, ...(missingDigits?.postprocessors ?? [])],
    // So that the number with which the field opens is known, too.
    plugins: [...(missingDigits?.plugins ?? []), maskitoInitialCalibrationPlugin()],
  };
}

type FieldState = Parameters<MaskitoPostprocessor>[0];

/**
 * Typed and pasted text arrives as `data`, what the browser fills in as a new value of the field. Both may hold a whole
 * number, with its country's code or without; one of another country changes nothing. The mask itself takes every
 * digit: when the first one is deleted, those behind it move up, whatever they are.
 */
function takeNumbers(mask: string, country?: string) {
  const countryCode = mask.slice(0, mask.indexOf('*'));
  const beginningOfNumber = (text: string) => fromFirstDigit(behindCountryCode(text, mask, country), country);
  let shaped = '';

  const takeValue = (state: FieldState): FieldState => {
    const { value } = state;
    if (value === shaped || countryCode.startsWith(value)) return state;
    const isMasked = value.startsWith(countryCode);
    const number = beginningOfNumber(isMasked ? value.slice(countryCode.length) : value);
    const filled = number ? countryCode + number : shaped;
    if (digitsOf(filled) === digitsOf(value)) return state;
    return { value: filled, selection: [filled.length, filled.length] };
  };

  const takeData = (state: FieldState, data: string): ReturnType<MaskitoPreprocessor> => {
    const { value, selection } = state;
    const [from, to] = selection;
    const isCountryCode = countryCode.startsWith(value.slice(0, from) + data);
    if (!data || isCountryCode) return { elementState: state, data };
    if (from > countryCode.length) {
      return { elementState: state, data: behindCountryCode(data, mask, country) };
    }
    const number = beginningOfNumber(data);
    // Who begins with "8" or "+8" means the country's code.
    if (!number) return { elementState: state, data: countryCode.slice(value.length) };
    return {
      elementState: {
        value: countryCode + value.slice(countryCode.length),
        selection: [countryCode.length, Math.max(to, countryCode.length)],
      },
      data: number,
    };
  };

  const preprocessor: MaskitoPreprocessor = ({ elementState, data }) =>
    takeData(takeValue(elementState), data);
  const postprocessor: MaskitoPostprocessor = (state) => {
    shaped = state.value;
    return state;
  };
  return { preprocessor, postprocessor };
}
