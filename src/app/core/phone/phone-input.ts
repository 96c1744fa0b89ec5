import { type MaskitoOptions, type MaskitoPlugin, maskitoUpdateElement } from '@maskito/core';
import { maskitoAddOnFocusPlugin, maskitoCaretGuard, maskitoRemoveOnBlurPlugin } from '@maskito/kit';
import type { CountryInfo } from '../records/buyer';
import { anyNumber, maskedInput } from './masked-input';

/** Shapes the field for a guest's own number. The country code stands there as soon as the field is in use. */
export function phoneInput({ code, mask }: CountryInfo): MaskitoOptions {
  if (!mask) return anyNumber;
  const countryCode = mask.slice(0, mask.indexOf('*'));
  return {
    ...maskedInput(mask, { country: code })!,
    plugins: [
      addWhenFocused(countryCode),
      maskitoAddOnFocusPlugin(countryCode),
      maskitoRemoveOnBlurPlugin(countryCode),
      maskitoCaretGuard((value) => [countryCode.length, value.length]),
    ],
  };
}

/** Another country was chosen while the field was in use. */
function addWhenFocused(countryCode: string): MaskitoPlugin {
  return (field) => {
    if (field.matches(':focus') && !field.value) maskitoUpdateElement(field, countryCode);
  };
}
