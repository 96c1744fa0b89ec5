import type { FirstReply } from '../../core/api/first-replies-interceptor';
import { platformAddress, platformHeaders } from '../../core/api/platform-request';
import type { Endpoint } from '../../core/api/endpoints';
import { describeDevice } from '../../core/platform/browser';
import { previewNames } from '../../core/platform/preview-names';
import { newGuid } from '../../core/storage/new-guid';
import type { AppStartReply } from '../../core/records/start';
import { mainPageRequest } from '../../main-page/loading/main-page-request';
import { appStartRequest } from './app-start-request';

/*
 * Stands in the start page, before the app's own code. A new device can show nothing without the settings and the main
 * page from the platform, so both are asked for while that code is still on its way, and the menus with them. Where
 * anything is out of the ordinary the app asks by itself.
 */

function askAhead() {
  const { DEPLOYMENT, ORGANIZATIONS, APP_VERSION, location } = window;
  const isOrdinary =
    DEPLOYMENT &&
    !window.API_URL &&
    JSON.parse(ORGANIZATIONS).length === 1 &&
    // Neither a preview, which this tab may remember, nor the phone's own app.
    !previewNames.some((name) => new URLSearchParams(location.search).has(name)) &&
    !sessionStorage.length &&
    !('Capacitor' in window);
  const tokenKey = `${window.ORGANIZATION_ID}_token`;
  // Older versions kept it elsewhere: the app moves it.
  const isKnown = [tokenKey, 'token', '.token'].some((key) => localStorage.getItem(key) !== null);
  if (!isOrdinary || isKnown) return;

  const token = newGuid();
  localStorage.setItem(tokenKey, token);
  const device = describeDevice(window);
  const headers = { ...platformHeaders(token, window, device), 'Content-Type': 'application/json' };
  const replies: FirstReply[] = (window.FIRST_REPLIES = []);
  const ask = (endpoint: Endpoint, request: object, before?: Promise<unknown>) => {
    const url = platformAddress(DEPLOYMENT) + endpoint;
    const body = JSON.stringify(request);
    const response = Promise.resolve(before).then(() => fetch(url, { method: 'POST', headers, body }));
    const reply = response.then(async (answer) => ({
      status: answer.status,
      body: answer.ok ? ((await answer.json()) as unknown) : null,
    }));
    // Whoever takes it hears of a failure.
    reply.catch(() => {});
    replies.push({ url, token, body, reply });
    return { response, reply };
  };
  const settings = ask('app-start', appStartRequest(token, APP_VERSION, device));
  // From its first answer on the platform knows the device.
  const ofLastCity = mainPageRequest(localStorage.getItem('cityId'));
  if (/^(#\/?(main)?)?$/.test(location.hash)) ask('main-page', ofLastCity, settings.response);
  const askForMenus = ({ body }: { body: unknown }) => {
    const hasCities = (body as AppStartReply | null)?.shop_settings?.is_multi_cities_enabled;
    // Of which city the guest may have to say first.
    if (!hasCities) ask('main-menu', ofLastCity);
  };
  settings.reply.then(askForMenus, () => {});
}

try {
  askAhead();
} catch {
  // A browser that keeps nothing for a site.
}
