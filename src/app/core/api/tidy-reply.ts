import { dropOddEntries } from '../outside/drop-odd-entries';
import { rulesOf, type Endpoint } from './endpoints';

type Fields = Record<string, unknown>;

/**
 * The door that every reply comes through, from the platform as well as from the device: behind it lists are lists. The
 * platform also writes them as null, as records with numbers for keys, or not at all.
 */
export function tidyReply<Reply extends object>(endpoint: Endpoint, reply: Reply): Reply {
  const fields = reply as Fields;
  for (const path of rulesOf(endpoint).lists ?? []) {
    const [field = '', ...deeper] = path.split('.');
    if (deeper.length) makeListWithin(fields[field], deeper);
    else fields[field] = listOf(fields[field]);
  }
  return dropOddEntries(reply);
}

/** In what lies deeper a missing list may mean something: it stays away. */
function makeListWithin(value: unknown, [field = '', ...deeper]: string[]) {
  if (typeof value !== 'object') return;
  for (const record of [value].flat() as (Fields | null)[]) {
    if (record?.[field] == null) continue;
    if (deeper.length) makeListWithin(record[field], deeper);
    else record[field] = listOf(record[field]);
  }
}

function listOf(value: unknown): unknown[] {
  if (Array.isArray(value)) return value;
  if (typeof value === 'object') return Object.values(value ?? {});
  return value ? [value] : [];
}
