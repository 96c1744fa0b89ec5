import { existsSync } from 'node:fs';
import { run } from './run.ts';

let former: Promise<unknown> = Promise.resolve();

/** False where it can't be done: without root, or on another system. */
export function installPackages(...packages: string[]): Promise<boolean> {
  return inTurn(() => install(packages));
}

/** Installations go one after the other, as the system wants it. */
export function inTurn<Result>(install: () => Promise<Result>): Promise<Result> {
  const installation = former.then(install);
  former = installation;
  return installation;
}

async function install(packages: string[]): Promise<boolean> {
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) return false;
  await run(['apt-get', 'update', '-qq']);
  // What else packages recommend is for desktops.
  return (await run(['apt-get', 'install', '-y', '-qq', '--no-install-recommends', ...packages])) === 0;
}
