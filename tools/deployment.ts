import type { Deployment } from '../src/app/core/deployment/deployment.ts';
import { organizations, ownBrand, type Brand } from '../src/app/core/deployment/organizations.ts';
import { readJson } from '../src/app/core/outside/read-json.ts';
import type { Organization } from '../src/app/core/records/start.ts';

/** The environment variable of each deployment value; `Deployment` tells what each is for. */
const variables: Record<keyof Deployment, string> = {
  apiProtocol: 'API_PROTOCOL',
  apiHost: 'API_HOST',
  directApiAddress: 'DIRECT_API_ADDRESS',
  stagingDirectApiAddress: 'STAGING_DIRECT_API_ADDRESS',
  publicApiAddress: 'PUBLIC_API_ADDRESS',
  marketingEventsAddress: 'MARKETING_EVENTS_ADDRESS',
  widgetServiceAddress: 'WIDGET_SERVICE_ADDRESS',
  widgetLeadsAddress: 'WIDGET_LEADS_ADDRESS',
  widgetPictureProxyAddress: 'WIDGET_PICTURE_PROXY_ADDRESS',
  pictureServiceAddress: 'PICTURE_SERVICE_ADDRESS',
  brandPicturesAddress: 'BRAND_PICTURES_ADDRESS',
  menuIconsAddress: 'MENU_ICONS_ADDRESS',
  receiptPictureAddress: 'RECEIPT_PICTURE_ADDRESS',
  captchaScriptAddress: 'CAPTCHA_SCRIPT_ADDRESS',
  captchaDevelopmentKey: 'CAPTCHA_DEVELOPMENT_KEY',
  mapScriptAddress: 'MAP_SCRIPT_ADDRESS',
  socialLoginScriptAddress: 'SOCIAL_LOGIN_SCRIPT_ADDRESS',
  taxiAddress: 'TAXI_ADDRESS',
  taxiTrackingId: 'TAXI_TRACKING_ID',
  galvoriaReservationAddress: 'GALVORIA_RESERVATION_ADDRESS',
  galvoriaGiftItemId: 'GALVORIA_GIFT_ITEM_ID',
  socialTaskEndAddress: 'SOCIAL_TASK_END_ADDRESS',
  hasFacebookTasks: 'FACEBOOK_TASKS',
  previewHosts: 'PREVIEW_HOSTS',
};

const required: (keyof Deployment)[] = ['apiHost'];

/** The deployment that the environment describes. What is not set stays empty and switches its feature off. */
export function deploymentFromEnvironment(): Deployment {
  const missing = required.filter((field) => !process.env[variables[field]]);
  if (missing.length) {
    stop(`Set ${missing.map((field) => variables[field]).join(', ')} to build for a phone.`);
  }
  const entries = Object.entries(variables).map(([field, variable]) => [field, process.env[variable] ?? '']);
  const texts = Object.fromEntries(entries) as Record<keyof Deployment, string>;
  return {
    ...texts,
    apiProtocol: texts.apiProtocol === 'http' ? 'http' : 'https',
    hasFacebookTasks: texts.hasFacebookTasks === 'true',
    previewHosts: texts.previewHosts.split(',').filter(Boolean),
  };
}

/** The brand named in `BRAND`; the build's own one without it. */
export function chosenBrand(environment = process.env): Brand {
  const name = environment['BRAND'] ?? ownBrand;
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
  const isComplete = Array.isArray(offered) && offered.every((one) => one?.id && one.name && one.countryCode);
  return isComplete
    ? offered
    : stop('ORGANIZATIONS is no JSON list of records with id, name and countryCode.');
}

function stop(reason: string): never {
  console.error(reason);
  process.exit(1);
}
