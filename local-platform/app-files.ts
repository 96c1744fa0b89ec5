import { existsSync, watch } from 'node:fs';
import { readdir, readFile, stat } from 'node:fs/promises';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { fillStartPage } from '../tools/start-page.ts';
import { localDeployment } from './deployment.ts';
import { send } from './send.ts';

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

/** Serves the built app, with lasting caches for hashed names. */
export async function serveApp(
  url: URL,
  request: IncomingMessage,
  response: ServerResponse,
  options: AppOptions,
) {
  if (url.pathname === '/reload-after-build') return tellBuilds(response);
  const path = normalize(decodeURIComponent(url.pathname));
  const file = join(folder, path.endsWith('/') ? 'index.html' : path);
  if (!file.startsWith(folder) || !(await isFile(file))) return response.writeHead(404).end('Not found');

  const type = types[extname(file)] ?? 'application/octet-stream';
  const content = file.endsWith('index.html') ? await startPage(file, url, options) : await readFile(file);
  const lasting = /-[\w-]{8}\.\w+$/.test(file);
  const caching = lasting ? 'public, max-age=31536000, immutable' : 'no-cache';
  return send(request, response, { type, content, caching });
}

async function startPage(file: string, url: URL, options: AppOptions): Promise<Buffer> {
  const page = fillStartPage(await readFile(file, 'utf8'), {
    organizationId: options.organizationId,
    organizations: [{ id: options.organizationId, name: 'Россия', countryCode: 'RU' }],
    deployment: localDeployment(url.origin),
    version: '1.0.0',
    environment: { ENV: 'local' },
    files: await readdir(folder),
  });
  const reload = `<script>new EventSource('/reload-after-build').onmessage = () => location.reload();</script>`;
  return Buffer.from(options.reloadAfterBuild ? page.replace('</body>', () => `${reload}</body>`) : page);
}

const isFile = (path: string) =>
  stat(path).then(
    (found) => found.isFile(),
    () => false,
  );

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
