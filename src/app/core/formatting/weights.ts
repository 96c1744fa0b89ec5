const grams: Record<string, number> = { г: 1, кг: 1000, т: 1_000_000 };

/** From the unit with this short name ("г"). A name that is no unit gives NaN. */
export function toKilogram(shortName: string, value: number): number {
  if (!Object.hasOwn(grams, shortName)) console.error(`Invalid unit shortname: ${shortName}`);
  return (value * grams[shortName]) / 1000;
}
