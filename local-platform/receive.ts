import type { IncomingMessage } from 'node:http';
import { Refusal } from './api/call.ts';

/** More than any photo that a guest sends. */
const largestBody = 20_000_000;

/** What a request has brought along. */
export async function bodyOf(request: IncomingMessage): Promise<string> {
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request as AsyncIterable<Buffer>) {
    size += part.length;
    if (size > largestBody) throw new Refusal('Слишком большой запрос');
    parts.push(part);
  }
  return Buffer.concat(parts).toString();
}
