import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { platformAddress } from '../src/app/core/api/platform-request.ts';
import type { Deployment } from '../src/app/core/deployment/deployment.ts';
import { brandOf } from '../src/app/core/deployment/organizations.ts';
import type { Organization } from '../src/app/core/records/start.ts';
import { root } from './run.ts';

export interface StartPageOptions {
  /** The build's own organisation. The app finds what it keeps on a device by it, so it stays from release to release. */
  organizationId: string;
  /** Those between which a guest may choose. */
  organizations: Organization[];
  deployment: Deployment;
  version: string;
  /** "prod" or "dev"; further globals for a server on this machine. */
  environment: Record<string, string | boolean>;
  /** The names of the built files. */
  files: string[];
}

const marker = /<!-- start page globals.*?-->/;

/**
 * Writes what must be known before any code of the app runs into the built start page: the address it was
 * opened with, the organisations of this build, and the deployment. The brand's card is fetched beside `main` and ready
 * before it: a main page that waits for its card waits for a frame more.
 */
export function fillStartPage(html: string, options: StartPageOptions): string {
  if (!marker.test(html))
    throw new Error('The start page has no place for its globals, or was filled already.');
  const { organizationId, organizations, deployment, version, environment, files } = options;
  const globals = [
    `document.head.prepend(Object.assign(document.createElement('base'), { href: location.origin + location.pathname }));`,
    `ORIGINAL_HREF_LOCATION = location.href;`,
    `ORGANIZATIONS = ${literal(JSON.stringify(organizations))};`,
    `ORGANIZATION_ID = ${literal(organizationId)};`,
    `Object.assign(window, ${literal({ ...environment, APP_VERSION: version, DEPLOYMENT: deployment })});`,
  ];
  const card = files.find(isCardOf(organizationId));
  const parts = [
    `<script>${globals.join('\n')}</script>`,
    card && scriptForCard(card, organizationId),
    ...connections(deployment),
  ];
  return html.replace(marker, () => parts.filter(Boolean).join('\n'));
}

const scriptForCard = (
  file: string,
  organizationId: string,
) => `<link rel="modulepreload" href="${file}"><script type="module">
import card from './${file}';
window.BRAND_CARDS = { ${literal(organizationId)}: card };
</script>`;

/** What the first page talks to is called while the app's code is still on its way. */
function connections(deployment: Deployment): string[] {
  const link = (address: string, mode: string) =>
    URL.canParse(address) ? `<link rel="preconnect" href="${new URL(address).origin}"${mode}>` : '';
  return [link(platformAddress(deployment), ' crossorigin'), link(deployment.pictureServiceAddress, '')];
}

/** "lindqor-group-B1z93IzK.js" for the brand `lindqorGroup`: the app's own table names the source of each card. */
function isCardOf(organizationId: string): (file: string) => boolean {
  const table = readFileSync(join(root, 'src/app/brand-cards/brand-cards.ts'), 'utf8');
  const source = new RegExp(`^  ${brandOf(organizationId)}: .*/([\\w-]+)'\\)`, 'm').exec(table)?.[1];
  const built = new RegExp(`^${source}-[\\w-]{8}\\.js$`);
  return (file) => built.test(file);
}

/** JSON that can't end the script element it stands in. */
const literal = (value: unknown) => JSON.stringify(value).replaceAll('<', '\\u003c');
