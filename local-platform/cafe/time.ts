/** All venues of the café keep Moscow time. */
const venueTime = new Intl.DateTimeFormat('sv-SE', {
  timeZone: 'Europe/Moscow',
  dateStyle: 'short',
  timeStyle: 'medium',
});

/** "2026-05-17 14:30:00", as the clock on the café's wall shows it. */
export const localText = (date: Date): string => venueTime.format(date);

/** An instant, as the app writes it, or what stands on the same clock: "2026-5-17 9:05", or a day alone. */
export const readMoment = (text: string): Date =>
  new Date(text.endsWith('Z') || !text ? text : `${text} GMT+0300`);

export const minutes = (count: number): number => count * 60_000;
export const days = (count: number): number => count * 24 * minutes(60);

export const after = (date: Date, milliseconds: number): Date => new Date(date.getTime() + milliseconds);
