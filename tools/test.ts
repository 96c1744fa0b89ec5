// Everything that must hold. `npm test` runs all of it, `npm test -- lint unit` only what is named.
import { needChromium } from './chromium.ts';
import { environment, run } from './run.ts';
import { needWebkit } from './webkit.ts';

interface Check {
  name: string;
  command: string[];
  /** Checks that must have passed before. */
  after?: string[];
  /** Puts on the machine what the check needs, while others run. Where it gives false the check is skipped. */
  install?: () => Promise<boolean | void>;
}

type Outcome = 'passed' | 'failed' | 'skipped';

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
  {
    name: 'webkit',
    command: ['node', 'e2e/webkit/first-order.ts'],
    after: ['build'],
    install: needWebkit,
  },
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

const results = new Map<string, Promise<Outcome>>();
for (const check of chosen) results.set(check.name, perform(check));

async function perform({ name, command, after = [], install }: Check): Promise<Outcome> {
  const installed = install?.();
  const ready = await Promise.all(after.map((earlier) => results.get(earlier)));
  if ((await installed) === false) return 'skipped';
  if (ready.includes('failed')) return 'failed';
  const started = Date.now();
  const output: string[] = [];
  const passed = (await run(command, {}, output)) === 0;
  console.log(`${passed ? '✔' : '✘'} ${name} (${((Date.now() - started) / 1000).toFixed(0)} s)`);
  if (!passed || name === 'e2e' || name === 'unit') console.log(output.join(''));
  return passed ? 'passed' : 'failed';
}

const outcomes = await Promise.all(results.values());
const namesOf = (wanted: Outcome) => [...results.keys()].filter((_name, index) => outcomes[index] === wanted);
const [passed, failed, skipped] = [namesOf('passed'), namesOf('failed'), namesOf('skipped')];
if (failed.length)
  console.log(`\nFailed: ${failed.join(', ')}. Once more only these: npm test -- ${failed.join(' ')}`);
if (skipped.length) console.log(`\nSkipped: ${skipped.join(', ')}. This machine lacks what it needs.`);
console.log(`\nchecks: ${passed.length} passed, ${failed.length} failed, ${skipped.length} skipped`);
process.exit(failed.length ? 1 : 0);
