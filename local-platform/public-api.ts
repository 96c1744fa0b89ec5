/*
 * Picks one of three builders by what follows the prefix in the path, and runs only that one. The
 * object becomes JSON text first; inTheNameOf then works on this text with the brand, before send
 * writes it out.
 */
import type { IncomingMessage, ServerResponse } from 'node:http';
import { brandOf, inTheNameOf } from './cafe/brands.ts';
import { texts } from './cafe/texts.ts';
import { theme } from './cafe/theme.ts';
import { send } from './send.ts';

const path = '/api/public/';

/** What anybody may ask without being a device: whether the platform is there, and how the café looks and speaks. */
export async function answerPublicApi(url: URL, request: IncomingMessage, response: ServerResponse) {
  const brand = brandOf(url.searchParams.get('organizationId'));
  const answers: Record<string, () => object> = {
    probe: () => ({ status: 'ok' }),
    style: () => ({ data: { value: theme(url.origin, brand) } }),
    lang: () => ({ data: { data: grouped(texts) } }),
  };
  const answer = answers[url.pathname.slice(path.length)];
  if (!answer) return response.writeHead(404).end('Not found');
  const content = inTheNameOf(brand, JSON.stringify(answer()));
  return send(request, response, { type: 'application/json', content });
}

interface TextGroup {
  [name: string]: string | TextGroup;
}

/** "login-confirm.header.title" stands in the groups "loginConfirm" and "header". */
export function grouped(flat: Record<string, string>): TextGroup {
  const all: TextGroup = {};
  for (const [key, text] of Object.entries(flat)) {
    const names = key.replace(/-([a-z])/g, (_, letter: string) => letter.toUpperCase()).split('.');
    const last = names.pop() ?? '';
    let group = all;
    // A group comes into being with the first key that needs it, and later keys join it. No key
    // may be the beginning of another, such as "a.b" beside "a.b.c": one name can't hold both a
    // text and a group.
    for (const name of names) group = (group[name] ??= {}) as TextGroup;
    group[last] = text;
  }
  return all;
}
