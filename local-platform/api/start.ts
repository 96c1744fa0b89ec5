/*
 * Sends the app its texts, theme and settings in one reply, and keeps the choices it reports in
 * `device.choices`. Orders later read the type, address and café from there.
 */
import type { AppStartReply } from '../../src/app/core/records/start.ts';
import { openIntervals } from '../cafe/delivery-intervals.ts';
import { appSettings, integrationSettings, signupSettings } from '../cafe/settings.ts';
import { shopSettings } from '../cafe/shop-settings.ts';
import { texts } from '../cafe/texts.ts';
import { theme } from '../cafe/theme.ts';
import { recordOf, type Call, type Handlers, type Payload } from './call.ts';

function appStart({ brand, origin, scenarios }: Call): Payload<AppStartReply> {
  return {
    app_variables: texts,
    style: theme(origin, brand),
    app_settings: appSettings(scenarios),
    shop_settings: shopSettings(scenarios, origin, brand),
    integration_settings: integrationSettings(scenarios),
    signup_settings: signupSettings,
  };
}

function setState({ body, device }: Call) {
  // Merges rather than replaces: keys that weren't sent keep their values, so a choice can be
  // overwritten this way but not removed.
  Object.assign(device.choices, recordOf(body['items']));
  return {};
}

export const startEndpoints = {
  'app-start': appStart,
  'get-state': ({ device }) => device.choices,
  'set-state': setState,
  'delivery-intervals': ({ now }) => ({ intervals: openIntervals(now) }),
} satisfies Handlers;
