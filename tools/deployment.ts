/*
 * Turns environment variables into what a build needs: the deployment values, the brand and the
 * organizations on offer. One table, `variables`, serves both the reading of values and the report
 * of what is switched off; its type demands a row for each field of `Deployment`, so a new field
 * without one doesn't compile. Input that can't be used ends the process through `stop`, so
 * callers need no error handling for it.
 */
import type { Deployment } from '../src/app/core/deployment/deployment.ts';
import { organizations, ownBrand, type Brand } from '../src/app/core/deployment/organizations.ts';
import { readJson } from '../src/app/core/outside/read-json.ts';
import type { Organization } from '../src/app/core/records/start.ts';

/**
 * The environment variable of each deployment value, and what the app has to do without while it is empty; `Deployment`
 * tells what each is for.
 */
const variables: Record<keyof Deployment, [variable: string, missing?: string]> = {
  apiProtocol: ['API_PROTOCOL'],
  apiHost: ['API_HOST'],
  directApiAddress: ['DIRECT_API_ADDRESS', 'another way to the platform when its proxy fails'],
  stagingDirectApiAddress: ['STAGING_DIRECT_API_ADDRESS', 'the same for a staging platform'],
  publicApiAddress: [
    'PUBLIC_API_ADDRESS',
    'texts and colours that a brand publishes apart from its settings',
  ],
  marketingEventsAddress: [
    'MARKETING_EVENTS_ADDRESS',
    'reports to the marketing, and the pop-ups they bring',
  ],
  widgetServiceAddress: ['WIDGET_SERVICE_ADDRESS', 'marketing pop-ups'],
  widgetLeadsAddress: ['WIDGET_LEADS_ADDRESS'],
  widgetPictureProxyAddress: ['WIDGET_PICTURE_PROXY_ADDRESS', 'pop-ups shaped by pictures of other servers'],
  pictureServiceAddress: [
    'PICTURE_SERVICE_ADDRESS',
    'pictures in the size of the screen: all come as they are',
  ],
  brandPicturesAddress: ['BRAND_PICTURES_ADDRESS', "the pictures of the brand's balance card"],
  receiptPictureAddress: ['RECEIPT_PICTURE_ADDRESS', 'the invitation to electronic receipts'],
  captchaScriptAddress: ['CAPTCHA_SCRIPT_ADDRESS', 'the login, where the platform asks for a captcha'],
  captchaDevelopmentKey: ['CAPTCHA_DEVELOPMENT_KEY'],
  mapScriptAddress: ['MAP_SCRIPT_ADDRESS', 'maps, and addresses found on them'],
  socialLoginScriptAddress: ['SOCIAL_LOGIN_SCRIPT_ADDRESS', 'the login with VK ID'],
  taxiAddress: ['TAXI_ADDRESS', 'the way to a café by taxi'],
  taxiTrackingId: ['TAXI_TRACKING_ID'],
  galvoriaReservationAddress: ['GALVORIA_RESERVATION_ADDRESS', 'tables for guests of galvoria'],
  galvoriaGiftItemId: ['GALVORIA_GIFT_ITEM_ID', 'the gift for guests of galvoria'],
  socialTaskEndAddress: ['SOCIAL_TASK_END_ADDRESS', 'the end of tasks in social networks by itself'],
  hasFacebookTasks: ['FACEBOOK_TASKS'],
  previewHosts: ['PREVIEW_HOSTS', 'previews'],
};

/**
 * An empty one of these stops the build instead of switching a feature off.
 */
const required: (keyof Deployment)[] = ['apiHost'];

/** The deployment that the environment describes. What is not set stays empty and switches its feature off. */
export function deploymentFromEnvironment(): Deployment {
  const missing = required.map((field) => variables[field][0]).filter((variable) => !process.env[variable]);
  if (missing.length) stop(`Set ${missing.join(', ')} to build for a phone.`);
  // The protocol is a value of its own, `apiProtocol`, so the host must not bring one too.
  if (process.env['API_HOST']?.includes('://')) {
    stop(
      'API_HOST is host and path, without "https://" before them. API_PROTOCOL=http is for a platform without it.',
    );
  }
  const entries = Object.entries(variables).map(([field, [variable]]) => [
    field,
    process.env[variable] ?? '',
  ]);
  const texts = Object.fromEntries(entries) as Record<keyof Deployment, string>;
  // The spread comes first so that the three fields below replace their raw texts. Any protocol
  // but exactly `http`, an empty one included, becomes `https`. `a,,b` gives the hosts `a` and
  // `b`; an empty text splits into one empty string, which the filter removes, leaving an empty
  // list.
  return {
    ...texts,
    apiProtocol: texts.apiProtocol === 'http' ? 'http' : 'https',
    hasFacebookTasks: texts.hasFacebookTasks === 'true',
    previewHosts: texts.previewHosts.split(',').filter(Boolean),
  };
}

/** A line for each variable without which something is switched off. */
export function whatIsSwitchedOff(environment = process.env): string[] {
  // Rows without a second entry, such as `API_PROTOCOL`, are never reported. Unset and empty count
  // alike.
  return Object.values(variables)
    .filter(([variable, missing]) => missing && !environment[variable])
    .map(([variable, missing]) => `${variable.padEnd(30)}${missing}`);
}

/** The brand named in `BRAND`; the build's own one without it. */
export function chosenBrand(environment = process.env): Brand {
  // `||` and not `??`, so that an empty `BRAND` also means the build's own one.
  const name = environment['BRAND'] || ownBrand;
  // Looks at own keys only: with `in`, an inherited name such as `toString` would pass for a
  // brand. The cast below relies on this check.
  if (!Object.hasOwn(organizations, name)) {
    stop(`There is no brand "${name}". Known are: ${Object.keys(organizations).join(', ')}.`);
  }
  return name as Brand;
}

/** Those named in `ORGANIZATIONS`, between which a guest may choose; the brand's own one without it. */
export function offeredOrganizations(brand: Brand): Organization[] {
  const list = process.env['ORGANIZATIONS'];
  if (!list) return [{ id: organizations[brand], name: 'Россия', countryCode: 'RU' }];
  const offered = readJson<Organization[]>(list);
  // The order matters: `every` is reached only for an array, and `?.` copes with a null entry. An
  // empty list is refused too, since `every` alone would accept it.
  const isComplete =
    Array.isArray(offered) &&
    offered.length > 0 &&
    offered.every((one) => one?.id && one.name && one.countryCode);
  return isComplete
    ? offered
    : stop('ORGANIZATIONS is no JSON list of records with id, name and countryCode.');
}

/**
 * The return type `never` lets it stand where a value is expected, as in `offeredOrganizations`,
 * and tells the compiler that nothing after the call runs.
 */
function stop(reason: string): never {
  console.error(reason);
  process.exit(1);
}
