// Everything that must hold. `npm test` runs all of it, `npm test -- lint unit` only what is named.
import { needChromium } from './chromium.ts';
import { environment, run } from './run.ts';

interface Check {
  name: string;
  command: string[];
  /** Checks that must have passed before. */
  after?: string[];
  /** Puts on the machine what the check needs, while others run. */
  install?: () => Promise<void>;
}

const checks: Check[] = [
  { name: 'format', command: ['prettier', '--check', '--log-level', 'warn', '.'] },
  { name: 'lint', command: ['eslint', '.', '--max-warnings', '0'] },
  { name: 'imports', command: ['depcruise', 'src', 'widget-engine', 'local-platform', 'tools', 'e2e'] },
  {
    name: 'types',
    command: ['tsc', '--build', '--noEmit', 'tsconfig.node.json', 'tsconfig.spec.json', 'widget-engine'],
  },
  { name: 'unit', command: ['ng', 'test', '--watch=false'] },
  { name: 'widgets', command: ['vitest', 'run', '--root', 'widget-engine', '--reporter', 'dot'] },
  { name: 'platform', command: ['node', '--test', '--test-reporter', 'dot', 'local-platform/**/*.test.ts'] },
  { name: 'shells', command: ['node', '--test', '--test-reporter', 'dot', 'tools/shells/*.test.ts'] },
  { name: 'build', command: ['node', 'tools/build-app.ts'] },
  { name: 'e2e', command: ['playwright', 'test'], after: ['build'], install: needChromium },
];

// The cafés' zone: on a machine in UTC nobody would notice a local time in place of the one that is sent.
environment['TZ'] = 'Europe/Moscow';

const wanted = process.argv.slice(2);
const unknown = wanted.filter((name) => !checks.some((check) => check.name === name));
if (unknown.length) {
  console.error(
    `There is no check "${unknown.join(', ')}". Known are: ${checks.map(({ name }) => name).join(', ')}.`,
  );
  process.exit(2);
}
const chosen = checks.filter(({ name }) => !wanted.length || wanted.includes(name));

const results = new Map<string, Promise<boolean>>();
for (const check of chosen) results.set(check.name, perform(check));

async function perform({ name, command, after = [], install }: Check): Promise<boolean> {
  const installed = install?.();
  const ready = await Promise.all(after.map((earlier) => results.get(earlier) ?? true));
  await installed;
  if (ready.includes(false)) return false;
  const started = Date.now();
  const output: string[] = [];
  const passed = (await run(command, {}, output)) === 0;
  console.log(`${passed ? '✔' : '✘'} ${name} (${((Date.now() - started) / 1000).toFixed(0)} s)`);
  if (!passed || name === 'e2e' || name === 'unit') console.log(output.join(''));
  return passed;
}

const outcome = await Promise.all(
  [...results].map(async ([name, passed]) => ({ name, passed: await passed })),
);
const failed = outcome.filter(({ passed }) => !passed).map(({ name }) => name);
if (failed.length)
  console.log(`\nFailed: ${failed.join(', ')}. Once more only these: npm test -- ${failed.join(' ')}`);
console.log(`\nchecks: ${outcome.length - failed.length} passed, ${failed.length} failed`);
process.exit(failed.length ? 1 : 0);
