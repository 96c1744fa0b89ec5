const shortest = 11;

/** "79991234567" as "+7 999 123 45 67". A shorter number stays as it is, and of a longer one the end is left out. */
export function spacedPhone(phone: string): string {
  if (typeof phone !== 'string' || phone.length < shortest) return phone;
  return `+${phone.replace(/^(.)(.{3})(.{3})(..)(..).*$/s, '$1 $2 $3 $4 $5')}`;
}
