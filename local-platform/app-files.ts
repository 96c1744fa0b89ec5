import { createHash } from 'node:crypto';
import { existsSync, watch } from 'node:fs';
import { readFile, stat } from 'node:fs/promises';
import type { ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';
import { fillStartPage } from '../tools/start-page.ts';
import { localDeployment } from './deployment.ts';

const folder = process.env['APP_FILES'] ?? join(import.meta.dirname, '../dist/app');
const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.css': 'text/css',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.json': 'application/json',
  '.woff2': 'font/woff2',
};

interface AppOptions {
  organizationId: string;
  reloadAfterBuild?: boolean;
}

/** Serves the built app the way a good web server would: compressed, with lasting caches for hashed names. */
export async function serveApp(url: URL, response: ServerResponse, options: AppOptions) {
  if (url.pathname === '/reload-after-build') return tellBuilds(response);
  const path = normalize(decodeURIComponent(url.pathname));
  const file = join(folder, path.endsWith('/') ? 'index.html' : path);
  if (!file.startsWith(folder) || !(await isFile(file))) return response.writeHead(404).end('Not found');

  const type = types[extname(file)] ?? 'application/octet-stream';
  const content = file.endsWith('index.html') ? await startPage(file, url, options) : await readFile(file);
  const lasting = /-[\w-]{8}\.\w+$/.test(file);
  response.writeHead(200, {
    'content-type': type,
    'content-encoding': 'br',
    'cache-control': lasting ? 'public, max-age=31536000, immutable' : 'no-cache',
  });
  return response.end(await compressed(content));
}

async function startPage(file: string, url: URL, options: AppOptions): Promise<Buffer> {
  const page = fillStartPage(await readFile(file, 'utf8'), {
    organizations: [{ id: options.organizationId, name: 'Россия', countryCode: 'RU' }],
    deployment: localDeployment(url.origin),
    version: '1.0.0',
    environment: { ENV: 'local' },
  });
  const reload = `<script>new EventSource('/reload-after-build').onmessage = () => location.reload();</script>`;
  return Buffer.from(options.reloadAfterBuild ? page.replace('</body>', () => `${reload}</body>`) : page);
}

const isFile = (path: string) =>
  stat(path).then(
    (found) => found.isFile(),
    () => false,
  );

const cache = new Map<string, Promise<Buffer>>();
const compress = promisify(brotliCompress);

function compressed(content: Buffer): Promise<Buffer> {
  const key = createHash('sha1').update(content).digest('hex');
  const known = cache.get(key) ?? compress(content, { params: { [constants.BROTLI_PARAM_QUALITY]: 6 } });
  cache.set(key, known);
  return known;
}

function tellBuilds(response: ServerResponse) {
  response.writeHead(200, { 'content-type': 'text/event-stream', 'cache-control': 'no-cache' });
  if (!existsSync(folder)) return;
  let waiting: NodeJS.Timeout | undefined;
  const watcher = watch(folder, () => {
    clearTimeout(waiting);
    waiting = setTimeout(() => response.write('data: built\n\n'), 300);
  });
  response.on('close', () => watcher.close());
}
