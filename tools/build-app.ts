// The production build of the app, without a deployment: `node tools/build-app.ts`.
import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { build } from 'esbuild';
import { buildWidgetEngine, oldestPhones } from '../widget-engine/build.ts';
import { joinFiles } from './join-files.ts';
import { nameByContent } from './name-by-content.ts';
import { root, run } from './run.ts';

/**
 * Lets a browser compile all functions of a script beside its download instead of one by one as they are called,
 * which a phone would do anew at each start: its web view keeps no compiled code. Only a hint: a copy of the same file
 * without it, from somebody's cache, does the same.
 */
const compileAtOnce = '//# allFunctionsCalledOnLoad\n';

export async function buildApp(): Promise<boolean> {
  await buildWidgetEngine();
  if (await run(['ng', 'build'])) return false;
  const folder = join(root, 'dist/app');
  nameByContent(folder);
  // After that: their names depend on what stands in them.
  const main = join(folder, await joinFiles(folder));
  writeFileSync(main, compileAtOnce + readFileSync(main, 'utf8'));
  const page = join(folder, 'index.html');
  writeFileSync(page, await withScripts(readFileSync(page, 'utf8')));
  return true;
}

/** What runs without the app's own code stands in the start page itself, in the place of `<!-- script: its file -->`. */
async function withScripts(page: string): Promise<string> {
  const files = [...page.matchAll(/<!-- script: (\S+) -->/g)];
  const scripts = await Promise.all(files.map(([, file = '']) => bundle(file)));
  return files.reduce(
    (filled, [marker], index) => filled.replace(marker, () => `<script>${scripts[index]}</script>`),
    page,
  );
}

async function bundle(file: string): Promise<string> {
  const { outputFiles } = await build({
    entryPoints: [join(root, 'src', file)],
    bundle: true,
    minify: true,
    write: false,
    format: 'iife',
    target: oldestPhones,
  });
  return outputFiles[0].text.trim();
}

if (import.meta.main) process.exit((await buildApp()) ? 0 : 1);
