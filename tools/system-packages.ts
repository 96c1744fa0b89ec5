import { existsSync } from 'node:fs';
import { run } from './run.ts';

let former: Promise<unknown> = Promise.resolve();

/** False where it can't be done. */
export function installPackages(...packages: string[]): Promise<boolean> {
  return inTurn(() => install(packages));
}

/** Installations go one after the other, as the system wants it. */
export function inTurn<Result>(install: () => Promise<Result>): Promise<Result> {
  const installation = former.then(install);
  former = installation;
  return installation;
}

/** With root, on a system that has these packages. */
export const canInstallPackages = () => process.getuid?.() === 0 && existsSync('/usr/bin/apt-get');

async function install(packages: string[]): Promise<boolean> {
  if (!canInstallPackages()) return false;
  await run(['apt-get', 'update', '-qq']);
  // What else packages recommend is for desktops.
  return (await run(['apt-get', 'install', '-y', '-qq', '--no-install-recommends', ...packages])) === 0;
}
