import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run } from './run.ts';
import { canInstallPackages, installPackages, inTurn } from './system-packages.ts';

/**
 * The first one draws no windows, as the others do even when nobody sees them: tests take half as long. Whoever wants to
 * look on names another one in `CHROMIUM_PATH`.
 */
const names = [
  'chromium-headless-shell',
  'chromium',
  'chromium-browser',
  'google-chrome',
  'google-chrome-stable',
  'chrome',
];
const macApplications = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

/** The Chromium of this machine: `CHROMIUM_PATH`, or the first one found; nothing when there is none. */
export function findChromium(): string | undefined {
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  const onPath = names.flatMap((name) => folders.map((folder) => join(folder, name)));
  return [process.env['CHROMIUM_PATH'], ...onPath, ...macApplications].find(
    (path) => path && existsSync(path),
  );
}

/** Sees to it that there is one: from the system's packages as root, else the browser tool's own build. */
export async function needChromium(): Promise<void> {
  if (findChromium()) return;
  console.log('No Chromium found: installing one.');
  const fonts = ['fonts-liberation', 'fonts-noto-color-emoji'];
  if (await installPackages('chromium-headless-shell', ...fonts)) return;
  // A bare container lacks the libraries of that build.
  const libraries = canInstallPackages() ? ['--with-deps'] : [];
  await inTurn(() => run(['playwright', 'install', ...libraries, 'chromium']));
}
