/** Takes out of lists of records whatever is no record, at every depth: an odd entry costs only itself. */
export function dropOddEntries<Value>(value: Value): Value {
  if (!isRecord(value)) return value;
  Object.values(value).forEach(dropOddEntries);
  if (Array.isArray(value) && value.some(isRecord) && !value.every(isRecord)) {
    const records = value.filter(isRecord);
    value.splice(0, value.length, ...records);
  }
  return value;
}

export const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null;
