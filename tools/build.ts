// Builds the app for a phone or a web server: the deployment comes from the environment (see the README).
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { organizations } from '../src/app/core/deployment/organizations.ts';
import {
  chosenBrand,
  deploymentFromEnvironment,
  offeredOrganizations,
  whatIsSwitchedOff,
} from './deployment.ts';
import { buildApp } from './build-app.ts';
import { root } from './run.ts';
import { fillStartPage } from './start-page.ts';

/**
 * These three come before the build because each can end the process over a wrong variable, which
 * then shows at once and not after a whole build.
 */
const brand = chosenBrand();
const deployment = deploymentFromEnvironment();
const offered = offeredOrganizations(brand);
if (!(await buildApp())) process.exit(1);

const folder = join(root, 'dist/app');
const page = join(folder, 'index.html');
const { version } = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8')) as { version: string };
// Has to follow `buildApp`, which gives the scripts their final names and rewrites this page: both
// the text and the list of files are read afterwards.
writeFileSync(
  page,
  fillStartPage(readFileSync(page, 'utf8'), {
    organizationId: organizations[brand],
    organizations: offered,
    deployment,
    version,
    environment: { ENV: 'prod' },
    files: readdirSync(folder),
  }),
);

const switchedOff = whatIsSwitchedOff();
// Only a notice: the exit code stays 0.
if (switchedOff.length) {
  console.log(`\nThe app is built. These variables are empty, and it has to do without:\n`);
  for (const line of switchedOff) console.log(`  ${line}`);
}
