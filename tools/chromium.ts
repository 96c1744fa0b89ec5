import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';
import { run } from './run.ts';
import { installPackages } from './system-packages.ts';

const names = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable', 'chrome'];
const macApplications = [
  '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
  '/Applications/Chromium.app/Contents/MacOS/Chromium',
];

/** The Chromium of this machine: `CHROMIUM_PATH`, or the first one found; nothing when there is none. */
export function findChromium(): string | undefined {
  const onPath = (process.env['PATH'] ?? '')
    .split(delimiter)
    .flatMap((folder) => names.map((name) => join(folder, name)));
  return [process.env['CHROMIUM_PATH'], ...onPath, ...macApplications].find(
    (path) => path && existsSync(path),
  );
}

/** Sees to it that there is one: from the system's packages as root, else the browser tool's own build. */
export async function needChromium(): Promise<void> {
  if (findChromium()) return;
  console.log('No Chromium found: installing one.');
  const isInstalled = await installPackages('chromium', 'fonts-liberation', 'fonts-noto-color-emoji');
  if (!isInstalled) await run(['playwright', 'install', 'chromium']);
}
