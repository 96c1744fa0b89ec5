import type { Deployment } from '../deployment/deployment';

interface Device {
  platform: string;
  version: string;
}

interface StartPage {
  ORGANIZATION_ID: string;
  APP_VERSION: string;
}

/** The base address of the platform's API: the name of an endpoint follows it. */
export const platformAddress = ({ apiProtocol, apiHost }: Deployment) => `${apiProtocol}://${apiHost}/`;

/** With these the platform knows who asks, from which app. */
export const platformHeaders = (token: string, startPage: StartPage, { platform, version }: Device) => ({
  Authorization: token,
  OrganizationId: startPage.ORGANIZATION_ID ?? '',
  AppVersion: startPage.APP_VERSION ?? '',
  OsPlatform: platform,
  OsVersion: version,
});
