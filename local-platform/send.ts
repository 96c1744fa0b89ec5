/*
 * Writes a reply either as it is or compressed with brotli. What is marked "no-store" is
 * compressed anew for each request, at a lower level; the rest goes through a map kept by content,
 * so equal bytes share one result.
 */
import { createHash } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';

interface Reply {
  status?: number;
  type: string;
  /** "no-store" by default: what the platform says may change with every request. */
  caching?: string;
  content: string | Buffer;
}

const compress = promisify(brotliCompress);
const compressed = new Map<string, Promise<Buffer>>();

/** Answers the way a good web server would: compressed for everybody who can read that. */
export async function send(request: IncomingMessage, response: ServerResponse, reply: Reply) {
  const { status = 200, type, caching = 'no-store' } = reply;
  const content = Buffer.from(reply.content);
  // Counted in bytes, after the conversion to a buffer: 600 Cyrillic letters are 1200 bytes and so
  // not short.
  const isShort = content.length < 1000;
  const headers = { 'content-type': type, 'cache-control': caching };
  if (isShort || !/\bbr\b/.test(String(request.headers['accept-encoding']))) {
    return response.writeHead(status, headers).end(content);
  }
  const smaller = await (caching === 'no-store' ? compress(content, quality(4)) : compressOnce(content));
  return response
    .writeHead(status, { ...headers, 'content-encoding': 'br', vary: 'accept-encoding' })
    .end(smaller);
}

function compressOnce(content: Buffer): Promise<Buffer> {
  const key = createHash('sha1').update(content).digest('hex');
  const known = compressed.get(key) ?? compress(content, quality(6));
  // The promise is stored while the work still runs, so a second request for the same content
  // waits for it instead of compressing again.
  compressed.set(key, known);
  return known;
}

const quality = (level: number) => ({ params: { [constants.BROTLI_PARAM_QUALITY]: level } });
