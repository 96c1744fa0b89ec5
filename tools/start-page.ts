import type { Deployment } from '../src/app/core/deployment/deployment.ts';

export interface StartPageOptions {
  /** The build's own organisation. The app finds what it keeps on a device by it, so it stays from release to release. */
  organizationId: string;
  /** Those between which a guest may choose. */
  organizations: { id: string; name: string; countryCode: string }[];
  deployment: Deployment;
  version: string;
  /** "prod" or "dev"; further globals for a server on this machine. */
  environment: Record<string, string | boolean>;
}

const marker = /<!-- start page globals.*?-->/;

/**
 * Writes what must be known before any code of the app runs into the built start page: the address it was
 * opened with, the organisations of this build, and the deployment.
 */
export function fillStartPage(html: string, options: StartPageOptions): string {
  if (!marker.test(html))
    throw new Error('The start page has no place for its globals, or was filled already.');
  const { organizationId, organizations, deployment, version, environment } = options;
  const globals = [
    `document.head.prepend(Object.assign(document.createElement('base'), { href: location.origin + location.pathname }));`,
    `ORIGINAL_HREF_LOCATION = location.href;`,
    `ORGANIZATIONS = ${literal(JSON.stringify(organizations))};`,
    `ORGANIZATION_ID = ${literal(organizationId)};`,
    `Object.assign(window, ${literal({ ...environment, APP_VERSION: version, DEPLOYMENT: deployment })});`,
  ];
  return html.replace(marker, () => `<script>${globals.join('\n')}</script>`);
}

/** JSON that can't end the script element it stands in. */
const literal = (value: unknown) => JSON.stringify(value).replaceAll('<', '\\u003c');
