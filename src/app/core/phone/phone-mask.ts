/**
 * Phone masks as the platform writes them: "+7 (***) ***-**-**", each "*" standing for one digit and every
 * other character for itself.
 */
export const defaultPhoneMask = '+7 (***) ***-**-**';

/** One entry for each character of a mask: a digit slot or the fixed character. */
export type PhoneMaskSlots = (RegExp | string)[];

export function phoneMaskSlots(mask: string | null | undefined): PhoneMaskSlots {
  return [...(mask ?? '')].map((sign) => (sign === '*' ? /\d/ : sign));
}

export function cleanPhone(value: unknown): string | null {
  const text = String(value ?? '');
  if (!text) return null;
  const withCountryCode = text.length === 11 && text.startsWith('8') ? '7' + text.slice(1) : text;
  return withCountryCode.replace(/[^\d*]/g, '');
}
