/*
 * Builds the addresses the app needs out of a single origin, so the API, marketing, pictures and
 * outside scripts are all served by one local server.
 */
import type { Deployment } from '../src/app/core/deployment/deployment.ts';

/** The deployment in which every address leads back to this machine. */
export function localDeployment(origin: string): Deployment {
  const host = new URL(origin).host;
  return {
    apiProtocol: 'http',
    apiHost: `${host}/api/public/v1/proxy`,
    directApiAddress: `${origin}/`,
    stagingDirectApiAddress: `${origin}/`,
    publicApiAddress: `${origin}/api/public`,
    marketingEventsAddress: `${origin}/marketing/events`,
    widgetServiceAddress: `${origin}/marketing/widgets`,
    widgetLeadsAddress: '',
    widgetPictureProxyAddress: '',
    pictureServiceAddress: `${origin}/pictures/`,
    brandPicturesAddress: `${origin}/brand-pictures/`,
    receiptPictureAddress: `${origin}/brand-pictures/receipt.svg`,
    captchaScriptAddress: `${origin}/outside/captcha.js`,
    captchaDevelopmentKey: '',
    mapScriptAddress: `${origin}/outside/map.js`,
    socialLoginScriptAddress: `${origin}/outside/social-login.js`,
    taxiAddress: `${origin}/outside/taxi`,
    taxiTrackingId: '1',
    galvoriaReservationAddress: '',
    galvoriaGiftItemId: '',
    socialTaskEndAddress: `${origin}/outside/task-is-done`,
    hasFacebookTasks: false,
    previewHosts: [host],
  };
}
