import { existsSync } from 'node:fs';
import { installPackages } from './system-packages.ts';

const programs = ['/usr/bin/WebKitWebDriver', '/usr/bin/Xvfb'];
const isThere = () => programs.every((program) => existsSync(program));

/** Sees to it that there is the engine of iPhones, and a screen for it. False where it can't be had. */
export async function needWebkit(): Promise<boolean> {
  if (isThere()) return true;
  console.log('No WebKit found: installing it.');
  await installPackages('webkit2gtk-driver', 'xvfb');
  return isThere();
}
