// Builds the script of the marketing pop-ups and its style sheet: `node widget-engine/build.ts`.
import { cpSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { build, type Plugin } from 'esbuild';
import { fontStyles } from './styles/fonts.ts';
import { iconStyles } from './styles/icons.ts';

const folder = import.meta.dirname;

/** The app's build takes the files from here, as a folder of its own. */
const output = join(folder, '../dist/widget-js');

/** What cleans markup is a file of its own beside the script, which fetches it when there is markup to show. */
const cleaner = { source: join(folder, '../src/app/core/outside/clean-html.ts'), file: 'clean-html.js' };

const apart: Plugin = {
  name: 'apart',
  setup: ({ onResolve }) =>
    onResolve({ filter: /\/clean-html\.ts$/ }, ({ kind }) =>
      kind === 'dynamic-import' ? { path: `./${cleaner.file}`, external: true } : undefined,
    ),
};

/** The targets of every build: the lines of `.browserslistrc`, which the app's own build reads by itself. */
export const oldestPhones = readFileSync(join(folder, '../.browserslistrc'), 'utf8')
  .split('\n')
  .filter((line) => line && !line.startsWith('#'))
  .map((line) => line.replace(' ', '').toLowerCase());

export async function buildWidgetEngine(): Promise<void> {
  const common = { bundle: true, minify: true, logLevel: 'warning', target: oldestPhones } as const;
  cpSync(join(folder, 'fonts'), join(output, 'assets/fonts'), { recursive: true });
  await Promise.all([
    build({
      ...common,
      entryPoints: [join(folder, 'main.ts')],
      outfile: join(output, 'bundle.js'),
      format: 'iife',
      plugins: [apart],
    }),
    build({
      ...common,
      entryPoints: [cleaner.source],
      outfile: join(output, cleaner.file),
      format: 'esm',
    }),
    build({
      ...common,
      stdin: {
        contents: [readFileSync(join(folder, 'styles/widget.css'), 'utf8'), iconStyles(), fontStyles()].join(
          '\n',
        ),
        loader: 'css',
        resolveDir: folder,
      },
      outfile: join(output, 'assets/styles/widgetBundle.css'),
      external: ['*.woff2'],
    }),
  ]);
}

if (import.meta.main) await buildWidgetEngine();
