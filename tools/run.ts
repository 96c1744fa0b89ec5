import { spawn, type SpawnOptions } from 'node:child_process';
import { delimiter, join } from 'node:path';

export const root = join(import.meta.dirname, '..');

/** The tools of this project come first, whatever the machine has installed. */
export const environment: NodeJS.ProcessEnv = {
  ...process.env,
  PATH: join(root, 'node_modules/.bin') + delimiter + process.env['PATH'],
};

/** Runs a command and resolves with its exit code; its output is shown, or kept where `output` is given. */
export function run(command: string[], options: SpawnOptions = {}, output?: string[]): Promise<number> {
  return new Promise((resolve, reject) => {
    const [name = '', ...rest] = command;
    const child = spawn(name, rest, {
      cwd: root,
      env: environment,
      stdio: output ? ['ignore', 'pipe', 'pipe'] : 'inherit',
      ...options,
    });
    child.stdout?.on('data', (text) => output?.push(String(text)));
    child.stderr?.on('data', (text) => output?.push(String(text)));
    child.on('error', reject);
    child.on('close', (code) => resolve(code ?? 1));
  });
}
