/**
 * What a store takes of a record of settings. An empty field counts as not there: what the brand had set before no longer
 * holds, and its default is back. Numbers may come as texts; which fields are numbers, the defaults tell.
 */
export function readSettings<Settings extends object>(
  received: Partial<Settings> | null | undefined,
  defaults: Settings,
): Partial<Settings> {
  const fields = Object.entries(received ?? {}).map(([name, value]: [string, unknown]) => {
    const usual = (defaults as Record<string, unknown>)[name];
    return [name, isMissing(value, usual) ? usual : typeof usual === 'number' ? Number(value) : value];
  });
  return Object.fromEntries(fields) as Partial<Settings>;
}

function isMissing(value: unknown, usual: unknown): boolean {
  if (value === null || value === undefined) return true;
  return typeof usual === 'number' && (value === '' || !Number.isFinite(Number(value)));
}
