import type { AppPlugin } from '@capacitor/app';
import { AppWeb } from '@capacitor/app/dist/esm/web';
import { registerPlugin } from '@capacitor/core';
import type { NetworkPlugin } from '@capacitor/network';
import { NetworkWeb } from '@capacitor/network/dist/esm/web';
import type { PreferencesPlugin } from '@capacitor/preferences';
import { PreferencesWeb } from '@capacitor/preferences/dist/esm/web';

/**
 * The phone features that every start needs, with their browser forms at hand. The plugins' own entry points would
 * fetch those one after the other while the guest waits.
 */
export const App = registerPlugin<AppPlugin>('App', { web: () => new AppWeb() });
export const Network = registerPlugin<NetworkPlugin>('Network', { web: () => new NetworkWeb() });
export const Preferences = registerPlugin<PreferencesPlugin>('Preferences', {
  web: () => new PreferencesWeb(),
});
