/** Reads a stored or received JSON text. Whatever can't be read counts as absent. */
export function readJson<Value>(text: unknown): Value | undefined {
  if (typeof text !== 'string' || !text) return undefined;
  try {
    return (JSON.parse(text) as Value | null) ?? undefined;
  } catch {
    return undefined;
  }
}

/** Reads the JSON text of a list. The platform writes some as records with numbers for keys. */
export function readList<Item>(text: unknown): Item[] {
  const list = readJson<object>(text);
  return typeof list === 'object' ? Object.values(list) : [];
}
