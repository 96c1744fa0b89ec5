/** Reads a stored or received JSON text. Whatever can't be read counts as absent. */
export function readJson<Value>(text: unknown): Value | undefined {
  if (typeof text !== 'string' || !text) return undefined;
  try {
    return (JSON.parse(text) as Value | null) ?? undefined;
  } catch {
    return undefined;
  }
}
